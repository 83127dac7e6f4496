namespace Fieldora;

/// <summary>Closes an ordinary match with its result, and pays the coins for it.</summary>
public sealed class Dlg_CoinAward : Dlg_AwardBase
{
    public CoinDisplay totalCoinDisplay = null!;
    public CoinDisplay bonusCoinDisplay = null!;

    /// <summary>The balance with the match coins in it, but not yet those of a chest that is still to be revealed.</summary>
    private uint balanceWhenPaid;

    public static Dlg_CoinAward? Instance { get; private set; }

    public static bool IsActive => Instance != null && Instance.isActive;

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
    public static void Pay() =>
        Instance?.balanceWhenPaid = Currency.Credit(Currency.Denom.Coin, (uint)coinsEarned.ToInt(true), Source, save: true);

    /// <summary>Pays what an award panel left for the return to the menus.</summary>
    public static void CheckAwardPendingEarned()
    {
        PayPending(Currency.Denom.Coin, ref pendingCoinsAward);
        PayPending(Currency.Denom.Star, ref pendingStarsAward);
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    protected override void OnEndOfFrame() => ShowEarned(coinsEarned, balanceWhenPaid);

    protected override void onAwardFreeGift(Currency.CoinsEarned gift) => ShowEarned(gift, Currency.Balance(Currency.Denom.Coin));

    private static void PayPending(Currency.Denom denom, ref uint amount)
    {
        if (amount != 0)
        {
            Currency.Credit(denom, amount, "AwardPending", true);
            amount = 0;
        }
    }

    private void ShowEarned(Currency.CoinsEarned earned, uint balance)
    {
        int amount = earned.ToInt(true);
        bonusCoinDisplay.SetAmount((uint)amount, amount, true);
        totalCoinDisplay.SetAmount(balance, amount, false);
    }
}
