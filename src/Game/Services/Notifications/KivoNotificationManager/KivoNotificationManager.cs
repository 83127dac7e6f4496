/*
 * Controls when local notifications are scheduled, cancelled and delivered, and leaves the
 * platform work to a handler built in OnCreate. On a pause, tasks and then listeners add their
 * notifications, after which the handler is told to pass the batch on. On start and on return,
 * scheduled notifications are cancelled if cancelNotificationsOnResume is set. Received
 * notifications wait in a queue that OnFrame empties. Until OnCreate has run there is no handler,
 * so scheduling is refused and cancelling does nothing.
 */
namespace Fieldora;

/// <summary>
/// Local notifications. They exist only while the game is away: handed over at each pause, cancelled on each return.
/// </summary>
public sealed partial class KivoNotificationManager : MonoSingleton<KivoNotificationManager>
{
    public bool enableFromStart = true;
    public bool dispatchFromStart = true;
    public bool cancelNotificationsOnResume = true;
    public iOSBadgeStyle badgeStyle = iOSBadgeStyle.AlwaysOne;
    public bool iOSSound = true;
    public iOSPermissionControl iOSPermissions = iOSPermissionControl.OtherSDK;
    /// <summary>
    /// A text key, not the title itself; the handler looks it up when a message has no title.
    /// </summary>
    public string defaultTitleText = "NOTIF_Default_Title";
    /// <summary>
    /// Both icons and the accent colour are given to the handler in OnCreate, so changing them
    /// later has no effect. An empty name means no icon.
    /// </summary>
    public string smallIcon = "";
    public string largeIcon = "";
    public Colour32 colourAccent = new(255, 255, 255, 255);
    public AndroidCancelPolicy androidCancelPolicy;
    public bool androidVerboseDebugLog;

    private const string Tag = "[KivoNotificationManager] ";
    /// <summary>
    /// 730 days, which is 63,072,000 seconds; a delay of exactly that length is still accepted.
    /// </summary>
    private const double FurthestSeconds = 730 * TimeSpan.SecondsPerDay;
    private const int Refused = -1;

    private readonly List<INotificationTask> tasks = [];
    private INotificationHandler? impl;
    private NotificationSchedulerDelegate? schedulerListeners;
    /// <summary>
    /// Remembers the last pause state so that quitting while already paused does not run the pause
    /// work a second time.
    /// </summary>
    private bool appSuspended;

    public bool SchedulingEnabled { get; private set; }

    public void EnableScheduling(bool enable)
    {
        // The handler hears only of a change from off to on, so repeated calls with true are
        // harmless.
        bool switchedOn = enable && !SchedulingEnabled;
        SchedulingEnabled = enable;
        if (switchedOn)
        {
            impl?.OnSchedulingEnabled();
        }
    }

    public bool HasUserPermission() => impl?.HasUserPermission() ?? false;

    /// <summary>
    /// Passes an empty title, which makes the handler use the default one.
    /// </summary>
    public int ScheduleLocalNotification(
        string userId,
        double secondsFromNow,
        string bodyText,
        string actionText,
        IReadOnlyDictionary<string, string>? userInfo,
        int badgeCount,
        bool textAlreadyLocalised) =>
        ScheduleLocalNotification(userId, secondsFromNow, "", bodyText, actionText, userInfo, badgeCount, textAlreadyLocalised);

    /// <summary>Returns the notification's number, or -1 when it is refused.</summary>
    public int ScheduleLocalNotification(
        string userId,
        double secondsFromNow,
        string titleText,
        string bodyText,
        string actionText,
        IReadOnlyDictionary<string, string>? userInfo,
        int badgeCount,
        bool textAlreadyLocalised) =>
        secondsFromNow > 0 && SchedulingEnabled
            ? Schedule(new Message(userId, titleText, bodyText, actionText, userInfo, badgeCount, textAlreadyLocalised),
                secondsFromNow)
            : Refused;

    /// <summary>
    /// Goes straight to the handler without waiting for a pause, and returns no number by which to
    /// cancel it.
    /// </summary>
    public void ScheduleLocalNotificationNow(Message message)
    {
        if (SchedulingEnabled)
        {
            Log.Info($"{Tag}ScheduleLocalNotificationNow({message.userId}) <{message.bodyText}>");
            impl?.ScheduleLocalNotificationNow(message);
        }
    }

    public void CancelScheduledLocalNotification(int id) => impl?.CancelScheduledLocalNotification(id);

    public void CancelAllScheduledLocalNotifications() => impl?.CancelAllScheduledLocalNotifications();

    public void AddPreScheduleNotificationListener(NotificationSchedulerDelegate? d) => schedulerListeners += d;

    public void RemovePreScheduleNotificationListener(NotificationSchedulerDelegate? d) => schedulerListeners -= d;

    /// <summary>
    /// Null is ignored. The task is in the list before it is told so, and a task added twice runs
    /// twice at each pause.
    /// </summary>
    public void AddTask(INotificationTask? task)
    {
        if (task != null)
        {
            tasks.Add(task);
            task.OnTaskAdded(this);
        }
    }

    public void CreateDeferredNotificationTasks() { }

    protected override void OnCreate()
    {
        impl = new KivoNotificationManager_android(this, smallIcon, largeIcon, colourAccent);
        // Holds delivery before the handler starts listening, so that anything received early
        // stays queued until listeners have had time to register.
        StopNotificationDispatch(killIncomingNotifications: false);
        impl.RegisterPluginListeners();
    }

    protected override void OnStart()
    {
        if (enableFromStart)
        {
            EnableScheduling(true);
        }

        // Asks for received notifications first; they are only queued here and reach listeners in
        // a later frame, once dispatch has been resumed.
        impl?.OnStart();
        if (dispatchFromStart)
        {
            ResumeNotificationDispatch();
        }

        CancelOnReturn();
    }

    protected override void OnFrame()
    {
        impl?.OnUpdate();
        Dispatch();
    }

    protected override void OnAppPause(bool paused)
    {
        appSuspended = paused;
        if (paused)
        {
            impl?.OnApplicationPaused();
            ScheduleNotificationTasks();
        }
        else
        {
            CancelOnReturn();
            impl?.OnApplicationResumed();
        }
    }

    protected override void OnAppQuit()
    {
        if (!appSuspended)
        {
            // Quitting without a prior pause runs the pause path, otherwise this session's
            // notifications would not be handed over.
            OnAppPause(true);
        }
    }

    /// <summary>
    /// Callers have already checked that the delay is positive and scheduling is on. A delay that
    /// is too long, a missing handler or an exception gives -1, so no failure here reaches the
    /// caller.
    /// </summary>
    private int Schedule(Message message, double secondsFromNow)
    {
        string call = $"{Tag}ScheduleLocalNotification({message.userId})";
        if (secondsFromNow > FurthestSeconds)
        {
            Log.Error($"{call} Rejected : too far ahead; secondsFromNow={secondsFromNow}");
            return Refused;
        }

        try
        {
            Log.Info($"{call} <{message.bodyText}> @ {Clock.Now.AddSeconds(secondsFromNow):s}");
            return impl?.ScheduleLocalNotification(message, secondsFromNow) ?? Refused;
        }
        catch (Exception error)
        {
            Log.Error($"{call} secondsFromNow={secondsFromNow}; Exception Caught: {error}");
            return Refused;
        }
    }

    private void CancelOnReturn()
    {
        if (cancelNotificationsOnResume)
        {
            CancelAllScheduledLocalNotifications();
        }
    }

    private void ScheduleNotificationTasks()
    {
        if (SchedulingEnabled)
        {
            // FindAll builds a separate list, so every task is asked before the first one
            // schedules, and a task may add another while scheduling; the new one waits for the
            // next pause.
            tasks.FindAll(task => task.CanBeScheduled()).ForEach(task => task.Schedule(this));
            schedulerListeners?.Invoke(this);
            // Comes last, because the handler passes on what it has collected and then empties its
            // list.
            impl?.OnScheduledNotificationTasksDone();
        }
    }
}
