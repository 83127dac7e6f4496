namespace Fieldora;

/// <summary>Restarts the card-pack timers when the wall clock has been put forward further than the device has run.</summary>
internal static class ClockJumpGuard
{
    private const string WallClockKey = "lft";
    private const string UptimeKey = "lfut";
    private const string BootKey = "lfboot";
    private const long ToleranceTicks = 60 * TimeSpan.TicksPerMinute;

    public static void Check()
    {
        try
        {
            long now = Clock.UtcNow.Ticks;
            if (RecordFocus(now, KivoNativePlugin.GetUptime() * TimeSpan.TicksPerMicrosecond))
            {
                RestartPackTimers(now);
            }
        }
        catch (Exception error)
        {
            Log.Warning("The clock could not be checked: " + error.Message);
        }
    }

    /// <summary>Stores both clocks and tells whether the wall clock has jumped since they were last stored.</summary>
    private static bool RecordFocus(long now, long uptime)
    {
        long lastFocusTicks = Prefs.GetLong(WallClockKey);
        long lastFocusUpTicks = Prefs.GetLong(UptimeKey);
        string lastBoot = Prefs.GetString(BootKey);
        string boot = Clock.Uptime?.Boot ?? "";
        Prefs.SetLong(WallClockKey, now);
        Prefs.SetLong(UptimeKey, uptime);
        Prefs.SetString(BootKey, boot);

        // A longer uptime alone does not prove the same boot, and a night switched off would pass for a jump.
        bool comparable = boot == lastBoot && lastFocusTicks > 0 && lastFocusUpTicks >= 0 && uptime > lastFocusUpTicks;
        return comparable && (now - lastFocusTicks) - (uptime - lastFocusUpTicks) > ToleranceTicks;
    }

    private static void RestartPackTimers(long now)
    {
        if (FEManager.CurrentSceneName == FEManager.CardPackMenuName)
        {
            FEManager.GotoMenu(FEManager.MainMenuName, false, true);
        }

        if (KivoNotificationManager.ValidInstance(true))
        {
            KivoNotificationManager.Instance.CancelAllScheduledLocalNotifications();
        }

        GameMenuGacha2.ResetSave(now);
        GameMenuGacha2.CheckScheduleNotification();
    }
}
