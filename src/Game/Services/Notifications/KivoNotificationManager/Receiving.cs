/*
 * Queues received notifications and delivers them to listeners from the frame loop. Two flags
 * steer this: one holds delivery while the queue keeps filling, the other also discards what
 * arrives. Discarding is only ever on while delivery is held, and resuming clears both.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class KivoNotificationManager
{
    private readonly Queue<KivoNotification> notifications = new();
    private NotificationReceivedDelegate? notificationListeners;
    private bool suppressNotificationDispatch;
    private bool dropIncoming;

    /// <summary>Any dictionary as one of texts; null for anything else.</summary>
    public static Dictionary<string, string>? ConvertToKivoUserInfo(object? data) =>
        data is IDictionary source ? source.Keys.Cast<object>().ToDictionary(key => $"{key}", key => $"{source[key]}") : null;

    public void AddNotificationListener(NotificationReceivedDelegate? d) => notificationListeners += d;

    public void RemoveNotificationListener(NotificationReceivedDelegate? d) => notificationListeners -= d;

    /// <summary>
    /// With false, held notifications are kept for later; with true, those already queued are lost
    /// as well as new ones.
    /// </summary>
    public void StopNotificationDispatch(bool killIncomingNotifications)
    {
        suppressNotificationDispatch = true;
        dropIncoming = killIncomingNotifications;
        if (dropIncoming)
        {
            notifications.Clear();
        }
    }

    public void ResumeNotificationDispatch() => suppressNotificationDispatch = dropIncoming = false;

    public void EnqueueKivoNotification(KivoNotification.Type type, bool didResumeApp, IReadOnlyDictionary<string, string>? userInfo)
    {
        if (!dropIncoming)
        {
            notifications.Enqueue(new KivoNotification(type, didResumeApp, userInfo));
        }
    }

    private void Dispatch()
    {
        // The flag is read again before each item, so a listener that stops dispatch leaves the
        // rest queued. An item is removed before it is checked, so one that may not be dispatched,
        // or that finds no listener, is gone.
        while (!suppressNotificationDispatch && notifications.TryDequeue(out KivoNotification? notification))
        {
            if (notification.CanBeDispatched())
            {
                notificationListeners?.Invoke(notification);
            }
        }
    }
}
