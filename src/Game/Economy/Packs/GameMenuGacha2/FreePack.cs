/*
 * Runs the free pack from its taking to the notice that the next is ready. TakeFreePack gives the
 * pack, starts the new wait and then tries an advert; onAdShown reveals the pack, straight away if
 * there is no advert. CheckScheduleNotification plans the notice, and if it can't, leaves a flag
 * on which RetryNotification tries again when the focus changes or the screen is left.
 */
using Types = Fieldora.Gacha2.Types;

namespace Fieldora;

public sealed partial class GameMenuGacha2
{
    public const string FreePackNotification = "Gacha2.FreePack";

    private const int PermissionAskID = 1;
    private const float SoonestNotification = 10;

    private static bool hasAskedForNotificationPermission;
    private static bool deferScheduleNotification;

    /// <summary>A free pack that has been taken, until the advert before its reveal is over.</summary>
    private static ChestOpening? packAwaitingAdvert;

    private static bool MayNotify => KivoNotificationManager.Instance.HasUserPermission();

    /// <summary>
    /// Null until the screen has started, as the card is reached through Instance.
    /// </summary>
    public static Gacha2Card? ActiveFreePackCard() => Instance?.activeCardFromType(Types.FreePack);

    /// <summary>
    /// With <paramref name="tick"/> the answer comes from the wall clock, and otherwise from the card's last update.
    /// </summary>
    public static bool IsFreePackAvailable(bool tick)
    {
        if (ActiveFreePackCard() is not { } card)
        {
            return false;
        }

        if (tick)
        {
            refreshTimer(card);
        }

        // The card notes its expiry only while its screen shows.
        return card.Expired || card.Timer <= 0;
    }

    public static void CheckScheduleNotification()
    {
        if (!MayNotify)
        {
            deferScheduleNotification = true;
        }
        else if (ActiveFreePackCard() is { } card && Elapsed(Types.FreePack) is { } elapsed)
        {
            // A wait of 14400 seconds that has run for 3600 gives a delay of 10800. A pack that is
            // ready, or has under 10 seconds to go, gives 10.
            float delay = Math.Max(card.Expired ? 0 : card.Duration - elapsed, SoonestNotification);
            int id = KivoNotificationManager.Instance.ScheduleLocalNotification(
                FreePackNotification, delay, "TXT_Notification_[Free Pack Ready]", "TXT_CoinReward_[FREE GIFT BUTTON]", null, 0, false);
            // A negative id counts as a failure, to be tried again later.
            deferScheduleNotification = id < 0;
        }
    }

    protected override void OnAppFocus(bool focusStatus)
    {
        if (!OnStarted)
        {
            return;
        }

        if (focusStatus)
        {
            // No frame has counted them down while the window was minimised.
            activeCards.ForEach(static card => refreshTimer(card));
        }

        RetryNotification();
    }

    private static void RetryNotification()
    {
        if (deferScheduleNotification)
        {
            CheckScheduleNotification();
        }
    }

    private static void AskForNotificationsOnce()
    {
        // The flag is static and not saved, so the question comes at most once in a run of the
        // game.
        if (!MayNotify && !hasAskedForNotificationPermission)
        {
            hasAskedForNotificationPermission = true;
            NotificationManager.ShowAskPermissionNativeDialog(PermissionAskID, null);
        }
    }

    private static void onChangeLanguage() => ActiveFreePackCard()?.ResetFreePackButttonText();

    private static void onAdShown()
    {
        if (packAwaitingAdvert is { } pack)
        {
            // Cleared before the reveal, so that a second call finds nothing to show again.
            packAwaitingAdvert = null;
            Gacha2ChestOpen.Reveal(pack, false);
        }
    }

    private void TakeFreePack(Gacha2Card card, Gacha2 pack)
    {
        packAwaitingAdvert = ChestOpening.Give(pack);
        StartFreePackWait(card);
        if (!AdManager.CheckShowAd(AdManager.Zone.FreePack, onAdShown))
        {
            onAdShown();
        }
    }

    /// <summary>
    /// The order matters. While FirstFreePack is set or no start time is stored, durationFromOffer
    /// gives no wait at all, so both are settled before StartTimer asks for it.
    /// </summary>
    private void StartFreePackWait(Gacha2Card card)
    {
        if (GameOptions.FirstFreePack)
        {
            GameOptions.FirstFreePack = false;
            _Global.StoreOptions();
        }

        // Overwrites the last start, because StartTimer keeps one that is already set and would
        // count the new wait from the old moment.
        offerStartTicks[(int)Types.FreePack] = Clock.UtcNow.Ticks;
        StartTimer(card, nextOffer(Types.FreePack, 1));
        card.Init(this, card.Offer);
        Save();
    }
}
