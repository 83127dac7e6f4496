/*
 * Runs one wipe at a time and keeps track of how far it has got. StartWipe ends the wipe in
 * progress, resolves a random type to a concrete one, switches its object on and sets its clock
 * going. Timeline callbacks then move lastEvent on, and may hold the clock once the screen is
 * covered; PauseWipe(false) releases it, and Finish switches the object off. The static methods
 * that start, cancel or pause go straight to instance, so Init must have run before them.
 */
namespace Fieldora;

/// <summary>Plays the full-screen wipes behind which scenes, restarts and replays are switched.</summary>
public sealed partial class ScreenWiper : Behaviour
{
    /// <summary>
    /// The values from 0 up to _Max_ are indexes into wipeGos, so their order must match that
    /// array; Random1 and RandomFast lie beyond it and are resolved before use.
    /// </summary>
    public enum Type
    {
        None = -1,
        Wipe01,
        Wipe02,
        Wipe03,
        Wipe01Goal,
        Wipe01_3x,
        Wipe02_3x,
        Wipe03_3x,
        _Max_,
        Random1,
        RandomFast,
        _Randoms_ = Random1,
    }

    private const float HeldTimeScale = 0.0001f;

    /// <summary>The concrete wipes, indexed by type.</summary>
    public SceneObject?[] wipeGos = [];

    /// <summary>
    /// A candidate must also be in wipeGos: PickFrom looks up its index there, and a miss gives -1,
    /// which is None.
    /// </summary>
    public SceneObject[] random1Gos = [];
    public SceneObject[] randomFastGos = [];

    /// <summary>The speed of each concrete wipe; when left empty it is read from the wipes' clocks.</summary>
    public float[] wipeTimeScales = [];

    private static ScreenWiper instance = null!;

    private Type activeType = Type.None;
    private ScreenWipeEvent.Type lastEvent = ScreenWipeEvent.Type.None;
    private int lastRandomIndex = -1;
    private bool pauseOnObscured;
    private bool pauseHandled;
    private bool finishedWhilstPaused;
    private int overrunUpdates = -1;

    public static bool IsPaused => instance != null && instance.IsHeld;

    private SceneObject? ActiveWipe => WipeOf(activeType);

    private bool IsHeld => ActiveWipe?.GetComponent<TimeModifier>() is { TimeScale: < HeldTimeScale };

    public static void Init(ScreenWiper inst) => instance = inst;

    public static ScreenWipeEvent.Type CheckLastEvent() => instance != null ? instance.lastEvent : ScreenWipeEvent.Type.None;

    /// <summary>
    /// Whether a wipe is under way; one that has covered the screen counts only if <paramref name="obscuredIsTrue"/>.
    /// </summary>
    public static bool IsWipeInProgress(bool obscuredIsTrue) => CheckLastEvent() switch
    {
        ScreenWipeEvent.Type.Started => true,
        ScreenWipeEvent.Type.ScreenObscured => obscuredIsTrue,
        _ => false,
    };

    public static bool StartWipe(Type type, bool pauseOnObscured)
    {
        if (type is Type.Wipe01_3x or Type.Wipe02_3x or Type.Wipe03_3x or Type.RandomFast)
        {
            AudioEvents.Post("UI/ScreenWipe_Ball_Fast");
        }

        return instance.Play(type, pauseOnObscured);
    }

    public static void CancelWipe(Type type) => instance.Cancel(type);

    public static void PauseWipe(bool pause) => instance.Hold(pause);

    protected override void OnStart()
    {
        if (instance != null && instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        // Read before a wipe is held, as Hold overwrites the clock's speed with 0 and needs these
        // values to restore it.
        if (wipeTimeScales.Length == 0)
        {
            wipeTimeScales = [.. wipeGos.Select(wipe => wipe?.GetComponent<TimeModifier>()?.TimeScale ?? 0f)];
        }

        foreach (TimelineController timeline in wipeGos.Select(wipe => wipe?.GetComponent<TimelineController>())
            .OfType<TimelineController>())
        {
            timeline.RangeCallback = OnRange;
            timeline.EventCallback = OnEvent;
        }
    }

    private SceneObject? WipeOf(Type type) => type >= 0 && (int)type < wipeGos.Length ? wipeGos[(int)type] : null;

    private Type Resolve(Type type) => type switch
    {
        Type.Random1 => PickFrom(random1Gos),
        Type.RandomFast => PickFrom(randomFastGos),
        _ => type,
    };

    private Type PickFrom(SceneObject[] candidates)
    {
        if (candidates.Length == 0)
        {
            return Type.None;
        }

        int index;
        // Draws again until the index differs from the last one, which both random lists share. A
        // list of one is exempt, or the loop might never end.
        do
        {
            index = Rng.Range(0, candidates.Length);
        }
        while (candidates.Length > 1 && index == lastRandomIndex);

        lastRandomIndex = index;
        return (Type)Array.IndexOf(wipeGos, candidates[index]);
    }

    private bool Play(Type type, bool holdWhenCovered)
    {
        Cancel(activeType);
        type = Resolve(type);
        if (WipeOf(type) is not { } wipe)
        {
            return false;
        }

        wipe.SetActiveRecursively(true);
        activeType = type;
        lastEvent = ScreenWipeEvent.Type.Started;
        pauseOnObscured = holdWhenCovered;
        // Must be cleared before Hold(false) below, which would otherwise finish the new wipe at
        // once instead of setting its speed.
        finishedWhilstPaused = false;
        pauseHandled = false;
        overrunUpdates = -1;
        Hold(false);
        return true;
    }

    private void Cancel(Type type)
    {
        type = Resolve(type);
        WipeOf(type)?.SetActiveRecursively(false);
        // Cancelling another wipe switches that object off but leaves the state of the active one
        // alone.
        if (type != Type.None && type == activeType)
        {
            activeType = Type.None;
            lastEvent = ScreenWipeEvent.Type.None;
            overrunUpdates = -1;
        }
    }

    private void Finish()
    {
        Cancel(activeType);
        // Written after Cancel, which sets None; Finished then stays until the next wipe starts.
        lastEvent = ScreenWipeEvent.Type.Finished;
    }

    private void Hold(bool hold)
    {
        if (ActiveWipe?.GetComponent<TimeModifier>() is not { } clock)
        {
            return;
        }

        if (hold)
        {
            clock.TimeScale = 0f;
        }
        else if (finishedWhilstPaused)
        {
            Finish();
        }
        else
        {
            clock.TimeScale = wipeTimeScales[(int)activeType];
            // A released wipe counts as under way again, so IsWipeInProgress(false) goes back to
            // true.
            if (lastEvent == ScreenWipeEvent.Type.ScreenObscured)
            {
                lastEvent = ScreenWipeEvent.Type.Started;
            }
        }
    }
}
