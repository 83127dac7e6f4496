/*
 * Switches a thread's object on and off by time and animates it while on. Animate compares the
 * time with the window in the thread's entry, lets the controller's callback refuse a switch,
 * notes the change, sets the clock, and only then animates properties and components, which are
 * given that clock's time. Controller and entry are cached together and count only while
 * linkedInstanceId matches InstanceId. The field isLocalActive is the thread's own switch, whereas
 * IsActiveInHierarchy depends on its ancestors as well.
 */
namespace Kivo;

/// <summary>One track of a timeline. Its object is on within its window, and its clock reads the time since that began.</summary>
public sealed partial class TimelineThread : TimeModifier
{
    public int threadID;

    [Transient]
    public TimelineEvent? eventObject;

    [Transient]
    public TimelineObjectReference? timelineObjectReference;

    private TimelineController? controllerObject;
    private TimelineThreadAnimation? threadAnimation;
    private bool isLocalActive;

    // A copy made before the thread woke inherits its cached links, which are right only for the original.
    private int linkedInstanceId;

    public TimelineThreadAnimation? ThreadAnimation => GetThreadAnimation();

    public float StartTime => ThreadAnimation?.startTime ?? 0f;

    public float EndTime => ThreadAnimation?.endTime ?? 0f;

    /// <summary>As the last step saw it.</summary>
    public bool IsActiveInHierarchy { get; private set; }

    public int ThreadID
    {
        get => threadID;
        set
        {
            threadID = value;
            // ValidateThreadID may replace the id just written: if 3 already belongs to another
            // thread, this one gets a copy of that entry under a new id of at least 4.
            threadAnimation = GetTimelineController()?.ValidateThreadID(ref threadID, this);
        }
    }

    public TimelineController? GetTimelineController()
    {
        if (controllerObject != null && linkedInstanceId == InstanceId)
        {
            return controllerObject;
        }

        if (IsDestroyed)
        {
            Transform? parent = Transform.Parent;
            Log.Error($"GetTimelineController: null Transform reference. {Name} : {parent?.Name} : {parent?.Parent?.Name}");
            return null;
        }

        // Ancestors come first, then the branches below each ancestor on the way up, and last the
        // whole scene.
        TimelineController? found = Transform.Parent?.GetComponentInParent<TimelineController>(true)
            ?? FindInNeighbouringBranch(Transform.Parent)
            ?? SceneObject.FindComponent<TimelineController>();
        (threadAnimation, linkedInstanceId) = (null, InstanceId);
        // A timeline whose parent lies under this thread, such as one nested in a copied object,
        // cannot be its controller. A null result is not remembered, so the next call searches
        // again.
        return controllerObject = found?.Transform.Parent?.IsChildOf(Transform) == true ? null : found;
    }

    public TimelineThreadAnimation? GetThreadAnimation() => threadAnimation != null && linkedInstanceId == InstanceId
        ? threadAnimation
        : threadAnimation = GetTimelineController()?.ValidateThreadID(ref threadID, this);

    public void SetActive(bool active)
    {
        SceneObject.SetActive(active);
        // Written after the object is switched, because OnCreate or OnDisable may run inside that
        // call and both reset this flag to false.
        isLocalActive = active;
    }

    /// <summary>Brings the thread to a time of its timeline; returns whether its window holds that time.</summary>
    public bool Animate(float time, bool isSeeking)
    {
        if (IsDestroyed || GetThreadAnimation() is not { } entry)
        {
            return false;
        }

        // The end is exclusive: a window from 2 to 5 holds 2 but not 5, so a thread that starts at
        // 5 does not overlap it.
        bool active = !entry.isHidden && entry.startTime <= time && time < entry.endTime;
        if (active != isLocalActive && !TrySwitch(entry, active))
        {
            return false;
        }

        NoteActivity(entry, active && SceneObject.ActiveInHierarchy);
        if (!active)
        {
            return false;
        }

        if (inheritMethod == InheritMethods.CombineParent)
        {
            // A parent that is already set is kept; the controller's clock is only the default.
            parentTimeModifier = parentTimeModifier != null ? parentTimeModifier : controllerObject?.GetTimeModifierComponent();
            SetLocalTime(time - entry.startTime);
        }

        AnimateThread(entry, Time);
        AnimateThreadComponents(Time, isSeeking);
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ForgetActivity();
    }

    protected override void OnDisable()
    {
        Stop();
        ForgetActivity();
    }

    protected override void OnDestroy()
    {
        (controllerObject, eventObject, timelineObjectReference, threadAnimation) = (null, null, null, null);
        base.OnDestroy();
    }

    private static TimelineController? FindInNeighbouringBranch(Transform? ancestor) =>
        ancestor == null ? null : ancestor.GetComponentInChildren<TimelineController>()
            ?? FindInNeighbouringBranch(ancestor.Parent);

    private bool TrySwitch(TimelineThreadAnimation entry, bool active)
    {
        var change = active
            ? TimelineThreadCallbackData.CallbackTypes.OnEnable
            : TimelineThreadCallbackData.CallbackTypes.OnDisable;
        // Only an explicit false refuses, and a missing callback lets the switch go ahead. After a
        // refusal isLocalActive is unchanged, so the next step inside the same window asks again.
        if (controllerObject?.ThreadCallback?.Invoke(new TimelineThreadCallbackData(controllerObject, entry, change)) == false)
        {
            return false;
        }

        SetActive(active);
        return true;
    }

    private void NoteActivity(TimelineThreadAnimation entry, bool activeInHierarchy)
    {
        if (activeInHierarchy == IsActiveInHierarchy)
        {
            return;
        }

        IsActiveInHierarchy = activeInHierarchy;
        // Built again on each change, because ForgetActivity clears the flags and components may
        // have come or gone since.
        BuildHasComponentsList();
        Array.ForEach(entry.animationProperties, static property => property.Wake());
        if (Has(HasComponentTypes.HasObjectReference) && isLocalActive)
        {
            timelineObjectReference!.OnEnableReferencePlayMode();
        }
        else if (Has(HasComponentTypes.HasObjectReference))
        {
            timelineObjectReference!.OnDisableReference();
        }
    }

    private void ForgetActivity() => (hasComponents, isLocalActive, IsActiveInHierarchy) = (0, false, false);
}
