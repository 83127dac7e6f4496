namespace Fieldora;

/// <summary>Closes an ordinary match with its result, and pays the coins for it.</summary>
public sealed class Dlg_CoinAward : Dlg_AwardBase
{
    public CoinDisplay totalCoinDisplay = null!;
    public CoinDisplay bonusCoinDisplay = null!;

    private uint shownBalance;

    public static Dlg_CoinAward? Instance { get; private set; }

    public static bool IsActive => Instance != null && Instance.isActive;

    /// <summary>The balance without the coins of a chest that is still to be revealed.</summary>
    private static uint KnownBalance =>
        (uint)Math.Max(0, Currency.Balance(Currency.Denom.Coin) - (GameManager.launchOpts?.wonChest?.Coins ?? 0));

    // The amounts share their values with other ways of earning, so they cannot name themselves.
    private static string Source => coinsEarned switch
    {
        Currency.CoinsEarned.MatchWin => nameof(Currency.CoinsEarned.MatchWin),
        Currency.CoinsEarned.MatchLoss => nameof(Currency.CoinsEarned.MatchLoss),
        _ => nameof(Currency.CoinsEarned.MatchDraw),
    };

    public static void Show(bool visible) => Instance?.show(visible);

    public static void ForceHide() => Instance?.forceHide();

    /// <summary>Pays for the result; the panel shows it later.</summary>
    public static void Pay() => Currency.Credit(Currency.Denom.Coin, (uint)coinsEarned.ToInt(true), Source, save: true);

    /// <summary>Pays what an award panel left for the return to the menus.</summary>
    public static void CheckAwardPendingEarned()
    {
        PayPending(Currency.Denom.Coin, ref pendingCoinsAward);
        PayPending(Currency.Denom.Star, ref pendingStarsAward);
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    protected override void OnEndOfFrame() => ShowEarned(coinsEarned);

    protected override void OnFrame()
    {
        base.OnFrame();

        // A video that is watched from the panel pays in a chest, which opens over it.
        if (isActive && !Gacha2ChestOpen.Active && KnownBalance != shownBalance)
        {
            ShowBalance((int)(KnownBalance - shownBalance));
        }
    }

    protected override void onAwardFreeGift(Currency.CoinsEarned gift) => ShowEarned(gift);

    private static void PayPending(Currency.Denom denom, ref uint amount)
    {
        if (amount != 0)
        {
            Currency.Credit(denom, amount, "AwardPending", true);
            amount = 0;
        }
    }

    private void ShowEarned(Currency.CoinsEarned earned)
    {
        int amount = earned.ToInt(true);
        bonusCoinDisplay.SetAmount((uint)amount, amount, true);
        ShowBalance(amount);
    }

    private void ShowBalance(int change)
    {
        shownBalance = KnownBalance;
        totalCoinDisplay.SetAmount(shownBalance, change, false);
    }
}
