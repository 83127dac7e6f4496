/*
 * Holds the player's balances in a static array indexed by denomination and changes them through
 * one path. Credit and Debit both call Transact, which clamps the result, applies it through
 * ChangeBalance and posts an analytics event. ChangeBalance saves on request and passes coin
 * changes to the current menu's counter. The instance registers for menu events, and OnStartMenu
 * records each menu's counter by scene name so that it can be found later. Until Init has run
 * there are no accounts: balances read 0 and transactions do nothing.
 */
namespace Fieldora;

/// <summary>The player's coins, coin doubler and stars. Its one instance keeps the menus' coin counters up to date.</summary>
public sealed partial class Currency : IFEMenuNotify
{
    /// <summary>
    /// The net change for each denomination while the program runs; Reset does not clear it.
    /// </summary>
    private static readonly int[] sessionTransactions = new int[(int)Denom._Max];
    private static readonly Dictionary<string, CoinDisplay> coinDisplays = new(FEManager.NumPreloadScenes);

    private static uint[] account = [];

    public Currency() => FEMenu.RegisterNotify(this);

    public static bool Initialised { get; private set; }

    public static bool HasCoinDoubler => Balance(Denom.CoinDoubler) != 0;

    public static void Init(bool load)
    {
        if (Initialised)
        {
            return;
        }

        account = new uint[(int)Denom._Max];
        if (load)
        {
            Load();
        }

        // Set before the offer is refreshed, so code called from there already sees the accounts
        // as ready.
        Initialised = true;
        RefreshActiveOffer();
    }

    public static void Reset(bool save, bool load)
    {
        if (!Initialised)
        {
            return;
        }

        // Init returns at once while this is set, so it has to be cleared first. Without load the
        // new accounts stay at zero, and a save then stores those zeros.
        Initialised = false;
        Init(load);
        if (save)
        {
            Save();
        }
    }

    public static void Update()
    {
    }

    /// <summary>
    /// Gives -1 for anything outside Coin up to but not including _Max, which HasAccount uses to
    /// reject it.
    /// </summary>
    public static int accountArrayIndex(Denom denom) => denom is >= Denom.Coin and < Denom._Max ? (int)denom : -1;

    public static uint Balance(Denom denom) => HasAccount(denom) ? account[(int)denom] : 0;

    public static bool CanAfford(Denom denom, uint amount) => Balance(denom) >= amount;

    /// <summary>
    /// Returns the balance afterwards, not the amount added, and 0 if there is no such account.
    /// </summary>
    public static uint Credit(Denom denom, uint amount, string src, bool save) => Transact(denom, amount, debit: false, src, save);

    /// <summary>Takes an amount, emptying the account if it holds less; a seller asks <see cref="CanAfford"/> first.</summary>
    public static uint Debit(Denom denom, uint amount, string src, bool save) => Transact(denom, amount, debit: true, src, save);

    public static uint CreditCoins(CoinsEarned earned, bool applyCoinDoubler)
    {
        int amount = earned.ToInt(applyCoinDoubler);
        return Credit(Denom.Coin, (uint)amount, amount.Digits(), true);
    }

    public static CoinDisplay? MenuCoinDisplay(FEMenu menu) => coinDisplays.GetValueOrDefault(menu.Scene.SceneObject.Name);

    public static void UpdateCoinDisplayAmount(FEMenu? menu, int incr, bool resetScl)
    {
        // A menu without a registered counter is skipped, so callers need not check.
        if (menu == null || MenuCoinDisplay(menu) is not { } display)
        {
            return;
        }

        display.SetAmount(Balance(Denom.Coin), incr, false);
        // SetAmount may have begun with scales left from before, so the reset comes after it.
        if (resetScl)
        {
            display.ResetAmountScales();
        }
    }

    public void OnStartMenu(FEMenu menu)
    {
        if (menu.Scene.GetComponentInChildren<CoinDisplay>(true) is { } display)
        {
            coinDisplays[menu.Scene.SceneObject.Name] = display;
            display.Init(menu);
        }
    }

    /// <summary>
    /// A change of 0 refreshes the text without animation or sound.
    /// </summary>
    public void OnActivateMenu(FEMenu menu) => UpdateCoinDisplayAmount(menu, 0, true);

    private static bool HasAccount(Denom denom) => account.Length > 0 && accountArrayIndex(denom) >= 0;

    private static uint Transact(Denom denom, uint amount, bool debit, string src, bool save)
    {
        if (!HasAccount(denom))
        {
            return 0;
        }

        uint start = Balance(denom);
        // Long arithmetic lets the result leave the uint range before it is clamped: 30 less 50 is
        // -20 and becomes 0, and a credit past the maximum stops there.
        uint end = (uint)Math.Clamp(debit ? (long)start - amount : (long)start + amount, 0, uint.MaxValue);
        // The unsigned difference wraps and the cast restores its sign, so going from 30 to 0
        // gives -30. This is the change that took effect, not the amount requested.
        int transaction = unchecked((int)(end - start));
        // An unchanged balance is neither saved nor shown, even if save is true, but the event
        // below is still posted.
        if (end != start)
        {
            ChangeBalance(denom, end, transaction, save);
        }

        Anal.Post(debit ? Anal.Event.Currency_Debit : Anal.Event.Currency_Credit, new Dictionary<string, string>
        {
            ["Src"] = src,
            ["Denom"] = denom.ToString(),
            ["Amount"] = amount.Digits(),
            ["StartBalance"] = start.Digits(),
            ["EndBalance"] = end.Digits(),
            ["Transaction"] = transaction.Digits(),
            ["SessionTransaction"] = sessionTransactions[(int)denom].Digits(),
            ["Save"] = save.ToString(),
        });
        return end;
    }

    private static void ChangeBalance(Denom denom, uint balance, int transaction, bool save)
    {
        account[(int)denom] = balance;
        sessionTransactions[(int)denom] += transaction;
        // The OR only ever turns this on here, so spending the doubler later does not clear it.
        GameOptions.HasPurchased |= HasCoinDoubler;
        if (save)
        {
            Save();
        }

        if (denom == Denom.Coin)
        {
            // The signed change selects the earning or spending animation.
            UpdateCoinDisplayAmount(FEManager.CurrentMenu, transaction, false);
        }
    }

    /// <summary>What an offer holds depends on whether the doubler is owned, which a load may have changed.</summary>
    private static void RefreshActiveOffer()
    {
        if (OfferManager.ActiveUid == 0)
        {
            return;
        }

        OfferManager.InitAssets();
        if (Dlg_Offer.IsVisible)
        {
            // An open dialog is closed and shown again so that it picks up the refreshed offer.
            Dlg_Offer.HideImmed();
            Dlg_Offer.Show();
        }
    }
}
