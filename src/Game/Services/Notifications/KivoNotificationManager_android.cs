/*
 * Collects scheduled messages in a list ordered by due time and sends them to the plug-in once the
 * manager reports that the pause's tasks are done. Each message gets a number for cancelling, and
 * each request a reference that travels in its extra data. When the plug-in reports a
 * notification, that data is parsed, repeats are filtered by the reference, and the rest go to the
 * manager's queue. Subscribing must come before the first check for notifications, which the
 * manager ensures by doing it in OnCreate.
 */
using System.Globalization;
using static Fieldora.KivoNotificationManager;

namespace Fieldora;

/// <summary>Numbers notifications, keeps the two soonest and hands them to the platform's plug-in when the game pauses.</summary>
internal sealed class KivoNotificationManager_android(KivoNotificationManager mgr, string smallIcon, string largeIcon, Colour32 accent)
    : INotificationHandler
{
    private const int MaxPending = 2;
    private const string GroupKey = "GAME";
    private const string ScheduleRefKey = "SCHEDREF";
    private const int NoColour = -1;

    private readonly NID nidFactory = new();
    private readonly List<PendingNotifData> pendingNotifications = [];
    /// <summary>
    /// Packs the colour as red, green, blue and ignores alpha: (255, 128, 0) gives 16744448. Opaque
    /// white stands for no colour and gives -1 instead of 16777215.
    /// </summary>
    private readonly int accentColour =
        accent is { R: 255, G: 255, B: 255, A: 255 } ? NoColour : (accent.R << 16) | (accent.G << 8) | accent.B;

    private int scheduleRef = 1;
    /// <summary>
    /// Starts at -1 because references count up from 1, so the first one received is not taken for
    /// a repeat.
    /// </summary>
    private int lastReceivedScheduleRef = -1;

    private static INotificationPlugin Plugin => PlatformServices.Notifications;

    public void RegisterPluginListeners() => Plugin.NotificationReceived += OnLocalNotificationReceived;

    public void OnStart() => Plugin.CheckForNotifications();

    public void OnApplicationResumed() => Plugin.CheckForNotifications();

    public void OnUpdate() { }

    public void OnApplicationPaused() { }

    public void OnSchedulingEnabled() { }

    public bool HasUserPermission() => true;

    public int ScheduleLocalNotification(Message message, double secondsFromNow)
    {
        var added = new PendingNotifData(message, Clock.UtcNow.AddSeconds(secondsFromNow), nidFactory.Next());
        // Counting the entries due no later gives the insert position that keeps the list sorted,
        // with equal times in order of arrival. With entries due in 10 and 20 seconds, a new one
        // at 15 goes to index 1 and the one at 20 is dropped.
        pendingNotifications.Insert(pendingNotifications.Count(pending => pending.Due <= added.Due), added);
        if (pendingNotifications.Count > MaxPending)
        {
            pendingNotifications.RemoveAt(MaxPending);
        }

        // The number is returned even when the new message was itself the latest and has just been
        // dropped.
        return added.Nid;
    }

    public void OnScheduledNotificationTasksDone()
    {
        foreach ((int index, PendingNotifData pending) in pendingNotifications.Index())
        {
            // The delay is worked out again, since time may have passed since the message was
            // added. An overdue one becomes 0, and the cast below cuts fractions, so 59.9 is sent
            // as 59.
            double secondsLeft = Math.Max((pending.Due - Clock.UtcNow).TotalSeconds, 0);
            INotificationPlugin.Request request = RequestFor(pending.Message, pending.Nid);
            Trace(
                $"ScheduleNotification {{title={request.Title}; secondsFromNow={secondsLeft}; "
                + $"extraData={request.ExtraData}nid={pending.Nid}}}");
            // Only the second entry is marked as the group's summary, so a lone notification has
            // none.
            Plugin.Schedule(request with { SecondsFromNow = (long)secondsLeft, GroupKey = GroupKey, IsGroupSummary = index == 1 });
        }

        // Without this the next pause would send the same notifications again.
        pendingNotifications.Clear();
    }

    public void ScheduleLocalNotificationNow(Message message)
    {
        // Bypasses the pending list and its limit of two, and keeps the request's delay of 0 and
        // its lack of a group.
        INotificationPlugin.Request request = RequestFor(message, nidFactory.Next());
        Trace($"ScheduleNotificationNow {{title={request.Title}; extraData={request.ExtraData}nid={request.RequestCode}}}");
        Plugin.Schedule(request);
    }

    public void CancelScheduledLocalNotification(int id)
    {
        Trace($"CancelNotification ({id})");
        Plugin.Cancel(id);
    }

    /// <summary>
    /// Both ends are included, and a range whose end is below its start cancels nothing.
    /// </summary>
    public void CancelNotifications(int fromId, int toId)
    {
        for (int id = fromId; id <= toId; id++)
        {
            CancelScheduledLocalNotification(id);
        }
    }

    public void CancelAllScheduledLocalNotifications()
    {
        Trace("CancelAllNotifications");
        if (mgr.androidCancelPolicy == AndroidCancelPolicy.CancelAllCall)
        {
            Plugin.CancelAll();
        }
        else
        {
            // The last number is read from the stored preferences, so this also covers an earlier
            // run. If it is 3, numbers 0 to 3 are cancelled; if it is -1, none are.
            CancelNotifications(0, NID.LastUsed);
        }

        // Must follow the cancelling, because it sets the stored last number to -1 and restarts
        // numbering at 1.
        nidFactory.Reset();
    }

    private static string? OrNone(string icon) => icon.Length > 0 ? icon : null;

    private INotificationPlugin.Request RequestFor(Message message, int nid)
    {
        // The body is translated only if it is a known text key and not marked as localised;
        // otherwise it is shown as written.
        bool isKey = !message.textAlreadyLocalised && TextManager.GetHasMessage(message.bodyText);
        // Works on a copy, so the caller's dictionary stays unchanged. The three entries set here
        // replace any the caller gave under the same keys.
        var userInfo = new Dictionary<string, string>(message.userInfo ?? new Dictionary<string, string>())
        {
            [KivoNotification.IdKey] = message.userId,
            ["NID"] = nid.Digits(),
            [ScheduleRefKey] = (scheduleRef++).Digits(),
        };
        return new INotificationPlugin.Request(
            SecondsFromNow: 0,
            string.IsNullOrEmpty(message.titleText) ? TextManager.Msg(mgr.defaultTitleText) : message.titleText,
            isKey ? TextManager.Msg(message.bodyText) : message.bodyText,
            KivoJson.ToJson(userInfo),
            OrNone(smallIcon),
            OrNone(largeIcon),
            nid,
            accentColour);
    }

    private void OnLocalNotificationReceived(string? userInfoJson)
    {
        // Data that is empty, unreadable or without a numeric reference is ignored, as is a
        // reference equal to the last one accepted.
        if (ReadUserInfo(userInfoJson) is { } userInfo
            && int.TryParse(userInfo.GetValueOrDefault(ScheduleRefKey), CultureInfo.InvariantCulture, out int reference)
            && reference != lastReceivedScheduleRef)
        {
            lastReceivedScheduleRef = reference;
            Trace($"Received Notification: resumedApp={false}; userInfo={userInfoJson}");
            mgr.EnqueueKivoNotification(KivoNotification.Type.Local, false, userInfo);
        }
    }

    private Dictionary<string, string>? ReadUserInfo(string? json)
    {
        try
        {
            return string.IsNullOrEmpty(json) ? null : KivoJson.ToObject<Dictionary<string, string>>(json);
        }
        catch (System.Text.Json.JsonException error)
        {
            Trace("!! Exception !! ConvertJsonToUserInfo : " + error.Message);
            return null;
        }
    }

    private void Trace(string line)
    {
        if (mgr.androidVerboseDebugLog)
        {
            Log.Info("[AND] " + line);
        }
    }

    /// <summary>
    /// Due is in UTC, so a change of time zone does not shift the remaining delay.
    /// </summary>
    private sealed record PendingNotifData(Message Message, DateTime Due, int Nid);
}
