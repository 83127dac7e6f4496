/*
 * Pays a finished challenge in two steps. OnVisible stores the coin amount in earnings, credits
 * the stars at once and starts the reveal; creditEarnings pays the stored coins when the panel
 * exits or the app quits, whichever comes first. calcEarnings therefore has to run before
 * creditEarnings. Stars and coins both go by IsNewlyCompleted: met now and not before.
 */
namespace Fieldora;

/// <summary>Closes a challenge: pays the stars and coins of the objectives met for the first time, and offers a retry.</summary>
public sealed partial class Dlg_ChallengeAward : Dlg_AwardBase
{
    public CoinDisplay totalCoinDisplay = null!;
    public UIButton skipBtn = null!;

    /// <summary>Coins that are won but not yet paid.</summary>
    private int earnings;

    public static Dlg_ChallengeAward? Instance { get; private set; }

    public static bool IsActive => Instance != null && Instance.isActive;

    private static IEnumerable<int> Objectives => Enumerable.Range(0, Challenge.NumObjectives);

    public static void Show(bool visible) => Instance?.show(visible);

    public static void ForceHide() => Instance?.forceHide();

    /// <summary>
    /// Filters before it takes, so a tutorial pays the first newly met objective, whichever index
    /// that is. Two new objectives worth 100 and 200 coins give 300, or 600 with the doubler. The
    /// result replaces earnings, so a repeated call does not add up.
    /// </summary>
    public int calcEarnings()
    {
        Challenge challenge = ChallengeManager.ActiveChallenge!;
        int coins = Objectives.Where(IsNewlyCompleted)
            .Take(challenge.IsTutorial ? 1 : Challenge.NumObjectives)
            .Sum(index => challenge.GetObjective(index).Coins);
        return earnings = Currency.HasCoinDoubler ? coins * 2 : coins;
    }

    public void creditEarnings()
    {
        if (earnings > 0)
        {
            Currency.Credit(Currency.Denom.Coin, (uint)earnings, "showObjectiveResults", true);
            ShowCoins(earnings);
        }

        // Zero marks the amount as paid, so a quit after OnExit credits nothing more.
        earnings = 0;
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnStart()
    {
        base.OnStart();
        skipBtn.onReleaseEvent += _ => onTapSkip();
    }

    // The objectives are saved as completed by now, so their coins could never be won again.
    protected override void OnAppQuit() => creditEarnings();

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    protected override void OnVisible()
    {
        Challenge challenge = ChallengeManager.ActiveChallenge!;
        ClearResults(challenge.IsTutorial);
        calcEarnings();
        CreditStars();
        StartRoutine(showObjectiveResults(challenge));
    }

    protected override void OnExit()
    {
        onTapSkip();
        creditEarnings();
    }

    private static bool IsNewlyCompleted(int index) =>
        !ChallengeManager.WasActiveObjectiveAlreadyCompleted(index) && ChallengeManager.ActiveObjectiveCompleted(index);

    private static void CreditStars()
    {
        int newStars = Objectives.Count(IsNewlyCompleted);
        if (newStars > 0)
        {
            Currency.Credit(Currency.Denom.Star, (uint)newStars, "ChallengeAward", true);
            // The right side is true if no objective had been met before this result; |= keeps a
            // reward that was already due.
            ChallengeManager.LaunchOpts.giveChallengeReward |= !Objectives.Any(ChallengeManager.WasActiveObjectiveAlreadyCompleted);
        }
    }

    private void ShowCoins(int amount)
    {
        totalCoinDisplay.Show(true);
        totalCoinDisplay.SetAmount((uint)amount, amount, true);
    }
}
