namespace Fieldora;

/// <summary>The timed special offers: one at a time runs for some hours, expires, and is followed by a rest without any.</summary>
public static partial class OfferManager
{
    public const uint WelcomeOfferUid = 0xF000;

    private const string FirstTimeKey = "Offer:FirstTime";
    private const string ExpiredKey = "Offer:Expired";
    private const string UidKey = "Offer:Uid";
    private const string StartKey = "Offer:Start";
    private const string EndCooldownKey = "Offer:EndCooldown";
    private const double SecondsPerHour = TimeSpan.SecondsPerHour;

    private static ShopItem[]? ShopItems;
    private static List<int> ExpiredUids = [];

    public static long FirstTimeTicks { get; private set; }

    public static long StartTicks { get; private set; }

    /// <summary>No offer starts until this moment has passed.</summary>
    public static long EndCooldownTicks { get; private set; }

    public static ShopItem? ActiveShopItem { get; private set; }

    public static uint ActiveUid => (uint)(ActiveShopItem?.uid ?? 0);

    private static long Now => Clock.UtcNow.Ticks;

    public static void Init(ShopItem[] offerItems)
    {
        ShopItems = offerItems;
        Load();
        CheckDeferredFuseConfig();
    }

    public static bool IsExpired(uint uid) => ExpiredUids.Contains((int)uid);

    public static ShopItem? FindShopItem(uint uid) => ShopItems?.FirstOrDefault(item => item.uid >= 0 && item.uid == uid);

    /// <summary>Starts an offer in place of the active one, which ends even if the new one cannot start.</summary>
    public static bool ActivateOffer(uint uid)
    {
        ActiveShopItem = uid != 0 && Now > EndCooldownTicks ? FindShopItem(uid) : null;
        StartTicks = ActiveShopItem != null ? Now : 0;
        if (ActiveShopItem != null)
        {
            RefreshTimer();
            InitAssets();
            EndCooldownTicks = HoursFromNow(ActiveShopItem.duration + Cooldown);
            RefreshOfferButton();
        }

        Save();
        return ActiveShopItem != null;
    }

    public static bool CheckActivateConditionalOffer() =>
        ActiveShopItem == null
        && ShopItems?.FirstOrDefault(item => !IsExpired((uint)item.uid) && CheckCondition(item)) is { } due
        && ActivateOffer((uint)due.uid);

    /// <summary>Sets the active item's timer by the wall clock; true while time is left.</summary>
    public static bool RefreshTimer()
    {
        if (ActiveShopItem is not { } item)
        {
            return false;
        }

        // Left by a clock that has been put back, this would keep the offer up for longer than its time.
        if (StartTicks > Now)
        {
            StartTicks = Now;
            Save();
        }

        item.Timer = (float)(item.duration * SecondsPerHour - (double)(Now - StartTicks) / TimeSpan.TicksPerSecond);
        return item.Timer > 0;
    }

    public static void ExpireOffer()
    {
        ExpireOffer(ActiveUid);
        RefreshOfferButton();
    }

    /// <summary>Retires an offer for good; true when it was the active one.</summary>
    public static bool ExpireOffer(uint uid)
    {
        if (uid != 0 && !IsExpired(uid))
        {
            ExpiredUids.Add((int)uid);
            Save();
        }

        if (ActiveShopItem is not { } item || uid != ActiveUid)
        {
            return false;
        }

        // The rest counts from the moment the offer ran out, not from when that was noticed.
        RefreshTimer();
        EndCooldownTicks = HoursFromNow(GetCooldown(item) + Math.Min(item.Timer, 0) / SecondsPerHour);
        ActivateOffer(0);
        InitAssets();
        Dlg_Offer.Hide();
        return true;
    }

    public static void UnexpireOffer(uint uid)
    {
        if (uid != 0 && ExpiredUids.Remove((int)uid))
        {
            Save();
        }
    }

    public static bool ShowDlg() => Dlg_Offer.Show();

    public static void ResetSave()
    {
        (FirstTimeTicks, StartTicks, ActiveShopItem, ExpiredUids) = (0, 0, null, []);
        Save();
    }

    public static void Debug_ForceOffer(uint uid)
    {
        if (Dlg_Offer.IsVisible)
        {
            ExpireOffer();
        }

        if (FindShopItem(uid) == null)
        {
            return;
        }

        Dlg_Offer.HideImmed();
        EndCooldownTicks = 0;
        ActivateOffer(uid);
        GameMenuOffer.DestMenuName = FEManager.CurrentSceneName;
        FEMenu.GotoMenu(FEManager.OfferMenuName);
    }

    private static long HoursFromNow(double hours) => Now + (long)Math.Min(hours * TimeSpan.TicksPerHour, DateTime.MaxValue.Ticks);

    private static void RefreshOfferButton() => (FEManager.GetMenu(FEManager.MainMenuName) as GameMenuMain)?.CheckShowOfferButton();

    private static void Load()
    {
        FirstTimeTicks = Prefs.GetLong(FirstTimeKey);
        ExpiredUids = [.. Prefs.GetArray<int>(ExpiredKey)];
        EndCooldownTicks = Prefs.GetLong(EndCooldownKey);
        uint uid = (uint)Prefs.GetInt(UidKey);
        ActiveShopItem = uid != 0 ? FindShopItem(uid) : null;
        StartTicks = ActiveShopItem != null ? Prefs.GetLong(StartKey) : 0;
        if (FirstTimeTicks == 0)
        {
            FirstTimeTicks = Now;
            Save();
        }

        if (RefreshTimer())
        {
            InitAssets();
        }
        else
        {
            ExpireOffer(ActiveUid);
        }
    }

    private static void Save()
    {
        Prefs.SetLong(FirstTimeKey, FirstTimeTicks);
        Prefs.SetArray(ExpiredKey, ExpiredUids);
        Prefs.SetInt(UidKey, (int)ActiveUid);
        Prefs.SetLong(StartKey, StartTicks);
        Prefs.SetLong(EndCooldownKey, EndCooldownTicks);
        Prefs.Flush();
    }
}
