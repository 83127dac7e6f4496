namespace Kivo;

/// <summary>Plays a timeline: follows the clock on its object, and switches and animates the threads below it.</summary>
[UpdateOrder(UpdateOrder.Timelines)]
public sealed partial class TimelineController : Behaviour, IPoolRecycleable
{
    /// <summary>The playhead never rests closer than this to the end.</summary>
    public const float endtimeClampTolerance = 0.0001f;

    private const float BeforeAnyStep = -1f;

    public float startTime;
    public float endTime = 30f;
    public string? defaultRangeIdentifer;
    public OnEndActionType onEndAction;
    public int nextFreeThreadID = 1;
    public TimelineThreadAnimation[] threadAnimations = [];

    /// <summary>While set, threads start neither particles nor sounds.</summary>
    public bool isSeeking;

    private TimeModifier? ownClock;
    private List<TimelineThreadAnimation>? activeThreads;
    private float prevTime = BeforeAnyStep;
    private int prevIncrements;

    // The clock marks a seek too, but its own step clears that mark and may come first.
    private bool seekPending;

    public enum OnEndActionType
    {
        None,
        Destroy,
        Disable,
    }

    /// <summary>The playhead. Writing it seeks.</summary>
    public float Time
    {
        get => TimeModifier.UpToDate(OwnClock).Time;
        set => SetLocalTime(value);
    }

    // Added on demand, so that seeking a timeline that was never active cannot move an ancestor's clock.
    private TimeModifier OwnClock => ownClock != null ? ownClock : ownClock = this.GetOrAddComponent<TimeModifier>();

    public TimeModifier GetTimeModifierComponent() => OwnClock;

    /// <summary>Seeks. This releases a held event or jump, and completes a range that does not hold the new time.</summary>
    public void SetLocalTime(float localTime)
    {
        OwnClock.SetLocalTime(localTime - OwnClock.clampStartTime);
        seekPending = true;
        prevIncrements = OwnClock.Increments;
        ReleaseHeldEvent();
        ReleaseHeldJump();
        if (ActiveRange?.Contains(localTime) == false)
        {
            CompleteActiveRange();
        }
    }

    public int GetThreadAnimationCount() => threadAnimations.Length;

    public int GetThreadAnimationIndex(int threadID) => Array.FindIndex(threadAnimations, entry => entry.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(int threadID) =>
        Array.Find(threadAnimations, entry => entry.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(TimelineThread? threadComponent) =>
        Array.Find(threadAnimations, entry => entry.threadComponent == threadComponent);

    public int GetNextFreeThreadID()
    {
        int id = threadAnimations.Select(entry => entry.threadID + 1).Append(nextFreeThreadID).Max();
        nextFreeThreadID = id + 1;
        return id;
    }

    /// <summary>The thread's entry. An unknown thread gets a new one, and a duplicated thread a copy, each under a new id.</summary>
    public TimelineThreadAnimation ValidateThreadID(ref int threadID, TimelineThread threadComponent)
    {
        TimelineThreadAnimation? found = GetThreadAnimation(threadID);
        if (found != null && found.threadComponent == threadComponent)
        {
            return found;
        }

        TimelineThreadAnimation entry = found?.DeepClone(threadComponent) ?? new() { startTime = startTime, endTime = endTime };
        entry.threadComponent = threadComponent;
        entry.threadID = threadID = GetNextFreeThreadID();
        ArrayHelper.Add(ref threadAnimations, entry);
        return entry;
    }

    public void PoolObject_Warmup()
    {
    }

    public void PoolObject_Start()
    {
        OnCreate();
        defaultRange = null;
    }

    public void PoolObject_OnDestroy() => CleanupArrays();

    protected override void OnCreate()
    {
        (OwnClock.clampStartTime, OwnClock.clampEndTime) = (startTime, endTime);
        DeactivateThreads();

        // A copy of a timeline that has played would otherwise go on animating the original's materials.
        foreach (TimelineAnimationProperty property in threadAnimations.SelectMany(entry => entry.animationProperties))
        {
            property.Unbind();
        }
    }

    protected override void OnEnable()
    {
        (prevTime, prevIncrements) = (BeforeAnyStep, 0);
        BuildCmdList();
        OwnClock.UpdateMethod = TimeModifier.UpdateMethods.SetLocal;
        seekPending = true;
        DeactivateThreads();
        if (ActiveRange == null && DefaultRange is { identifier: { } identifier })
        {
            PlayRange(identifier);
        }
    }

    protected override void OnFrame() => Step();

    protected override void OnDisable()
    {
        List<TimelineThreadAnimation> wereActive = activeThreads ?? [];
        (activeThreads, ActiveRange, prevTime, prevIncrements) = (null, null, BeforeAnyStep, 0);
        foreach (TimelineThreadAnimation entry in wereActive)
        {
            if (entry.threadComponent != null)
            {
                entry.threadComponent.GetComponent<TimelineObjectReference>()?.OnDisableReference();
                entry.threadComponent.SetActive(false);
            }
        }
    }

    protected override void OnDestroy()
    {
        CleanupArrays();
        threadAnimations = [];
    }

    private void DeactivateThreads()
    {
        foreach (TimelineThreadAnimation entry in threadAnimations)
        {
            if (entry.threadComponent != null)
            {
                entry.threadComponent.SetActive(false);
            }
        }
    }
}
