/*
 * Declares the contracts and data that link the manager, its platform handler and the code that
 * adds notifications. At a pause the manager runs the willing tasks, then the scheduler listeners,
 * then tells the handler that the batch is complete.
 */
namespace Fieldora;

public sealed partial class KivoNotificationManager
{
    public delegate void NotificationReceivedDelegate(KivoNotification notification);

    public delegate void NotificationSchedulerDelegate(KivoNotificationManager manager);

    public enum iOSBadgeStyle
    {
        AlwaysZero,
        AlwaysOne,
        AutoCount,
    }

    public enum iOSPermissionControl
    {
        RequestLocal,
        RequestRemote,
        OtherSDK,
    }

    /// <summary>
    /// Individually cancels each number from 0 to the last one stored; CancelAllCall makes a single
    /// call to the plug-in.
    /// </summary>
    public enum AndroidCancelPolicy
    {
        Individually,
        CancelAllCall,
    }

    /// <summary>One platform's way of scheduling and receiving notifications.</summary>
    public interface INotificationHandler
    {
        void RegisterPluginListeners();

        void OnStart();

        void OnUpdate();

        void OnApplicationPaused();

        void OnApplicationResumed();

        void OnSchedulingEnabled();

        /// <summary>
        /// Marks the end of a pause's batch; a handler that collects notifications passes them on
        /// here.
        /// </summary>
        void OnScheduledNotificationTasksDone();

        /// <summary>
        /// Returns the number that CancelScheduledLocalNotification takes.
        /// </summary>
        int ScheduleLocalNotification(Message message, double secondsFromNow);

        void ScheduleLocalNotificationNow(Message message);

        void CancelScheduledLocalNotification(int id);

        void CancelAllScheduledLocalNotifications();

        bool HasUserPermission();
    }

    /// <summary>Work that is done each time the application pauses, just before notifications are handed over.</summary>
    public interface INotificationTask
    {
        void OnTaskAdded(KivoNotificationManager manager);

        /// <summary>
        /// Asked anew at each pause, while scheduling is enabled, before any task of that pause has
        /// scheduled.
        /// </summary>
        bool CanBeScheduled();

        void Schedule(KivoNotificationManager manager);
    }

    /// <summary>What a notification says and carries.</summary>
    public sealed record Message(
        string userId,
        string? titleText,
        string bodyText,
        string actionText,
        IReadOnlyDictionary<string, string>? userInfo,
        int badgeCount,
        bool textAlreadyLocalised);
}
