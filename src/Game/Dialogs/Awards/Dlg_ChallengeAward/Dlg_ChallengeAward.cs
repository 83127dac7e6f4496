/*
 * Separates paying from showing: Pay credits stars, coins and a possible chest, and OnVisible
 * later only plays the result back. The two meet in earnings, which creditEarnings sets and the
 * reveal reads, so Pay has to run before the panel is shown. Leaving the panel early just cuts the
 * reveal short. Pay does nothing while no panel is registered in Instance.
 */
namespace Fieldora;

/// <summary>Closes a challenge: pays the stars and coins of the objectives met for the first time, and offers a retry.</summary>
public sealed partial class Dlg_ChallengeAward : Dlg_AwardBase
{
    public CoinDisplay totalCoinDisplay = null!;
    public UIButton skipBtn = null!;

    /// <summary>The coins that the latest result has paid.</summary>
    private int earnings;

    public static Dlg_ChallengeAward? Instance { get; private set; }

    public static bool IsActive => Instance != null && Instance.isActive;

    private static IEnumerable<int> Objectives => Enumerable.Range(0, Challenge.NumObjectives);

    public static void Show(bool visible) => Instance?.show(visible);

    public static void ForceHide() => Instance?.forceHide();

    /// <summary>Pays for a result whose objectives have just been saved; the panel shows it later.</summary>
    public static void Pay() => Instance?.creditEarnings();

    protected override void OnCreate() => Instance = this;

    protected override void OnStart()
    {
        base.OnStart();
        skipBtn.onReleaseEvent += _ => onTapSkip();
    }

    /// <summary>
    /// An older panel that is destroyed late leaves a newer one registered.
    /// </summary>
    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    protected override void OnVisible()
    {
        Challenge challenge = ChallengeManager.ActiveChallenge!;
        ClearResults(challenge.IsTutorial);
        StartRoutine(showObjectiveResults(challenge));
    }

    protected override void OnExit() => onTapSkip();

    /// <summary>
    /// The indices in completed ascend, and a tutorial pays for the first of them alone. With new
    /// objectives worth 50 and 100 coins, a normal challenge gives 150, or 300 with the doubler.
    /// </summary>
    private static int calcEarnings(Challenge challenge, int[] completed)
    {
        int coins = completed
            .Take(challenge.IsTutorial ? 1 : Challenge.NumObjectives)
            .Sum(index => challenge.GetObjective(index).Coins);
        return Currency.HasCoinDoubler ? coins * 2 : coins;
    }

    private void creditEarnings()
    {
        Challenge challenge = ChallengeManager.ActiveChallenge!;
        int[] completed = [.. Objectives.Where(ChallengeManager.IsNewlyCompleted)];
        // Set before the early return, so a result without new objectives shows 0 and not the
        // previous amount.
        earnings = calcEarnings(challenge, completed);
        // Guards the chest too: if no objective has ever been met, firstSuccess below would be
        // true.
        if (completed.Length == 0)
        {
            return;
        }

        Currency.Credit(Currency.Denom.Star, (uint)completed.Length, "ChallengeAward", true);
        Currency.Credit(Currency.Denom.Coin, (uint)earnings, "showObjectiveResults", true);
        bool firstSuccess = !Objectives.Any(ChallengeManager.WasActiveObjectiveAlreadyCompleted);
        if (firstSuccess && ShopStore.FindChallengeRewardGacha2(challenge.Hash) is { } chest)
        {
            ChallengeManager.LaunchOpts.wonChest = ChestOpening.Give(chest);
        }
    }

    private void ShowCoins(int amount)
    {
        totalCoinDisplay.Show(true);
        totalCoinDisplay.SetAmount((uint)amount, amount, true);
    }
}
