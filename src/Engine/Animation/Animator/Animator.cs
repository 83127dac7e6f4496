/*
 * Tracks what an object is playing with two playheads: current, and next while a fade runs; one
 * without a state means none. Play, CrossFade and the graph's own transitions set them. AdvanceAll
 * then has each enabled animator move them, finish a fade that is due, pose the bones and raise
 * events. Time is a fraction of the state's length and is not wrapped here, so it passes 1 when a
 * state goes on.
 */
namespace Engine;

/// <summary>Plays the states of a graph on the bones below its object. While inactive it ignores requests.</summary>
public sealed partial class Animator : Component
{
    /// <summary>As a start time: a state already playing goes on, any other starts at 0.</summary>
    public const float KeepTime = float.NegativeInfinity;

    private static readonly LiveList<Animator> Live = new();

    private Playhead current;
    private Playhead next;
    private float fadeSeconds;
    private float fadeElapsed;

    public AnimatorGraph? Graph { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>During a fade this is still the state being left.</summary>
    public AnimatorStateInfo CurrentState => IsReady() ? Describe(current) : default;

    public AnimatorStateInfo NextState => Describe(next);

    public bool IsInTransition => next.State is not null;

    /// <summary>
    /// The hash depends on the order of the two states, so a fade from one to the other is told
    /// apart from the way back; overflow simply wraps.
    /// </summary>
    public AnimatorTransitionInfo Transition => next.State is { } target
        ? new AnimatorTransitionInfo(unchecked((current.State!.FullPathHash * 31) + target.FullPathHash), FadeProgress, fadeSeconds)
        : default;

    /// <summary>How far the running fade has come, from 0 to 1. Setting it poses a halted animator in mid-fade.</summary>
    public float FadeProgress
    {
        // A fade without length counts as finished, which also avoids dividing by zero. At Speed 0
        // Advance adds nothing to fadeElapsed, so a value set here stays.
        get => fadeSeconds > 0 ? Maths.Clamp01(fadeElapsed / fadeSeconds) : 1;
        set => fadeElapsed = value * fadeSeconds;
    }

    /// <summary>The signed CRC-32 by which states and parameters are addressed.</summary>
    public static int Hash(string name)
    {
        const uint Polynomial = 0xEDB88320;
        const int MostBytesPerChar = 3;
        // Three bytes per char are enough for UTF-8: a surrogate pair takes four bytes but is two
        // chars. Only the bytes written are hashed.
        Span<byte> bytes = stackalloc byte[name.Length * MostBytesPerChar];
        uint crc = uint.MaxValue;
        foreach (byte value in bytes[..System.Text.Encoding.UTF8.GetBytes(name, bytes)])
        {
            crc ^= value;
            for (int bit = 0; bit < 8; bit++)
            {
                // Works from the lowest bit up; the multiplication applies the polynomial only
                // when the bit shifted out is 1.
                crc = (crc >> 1) ^ ((crc & 1) * Polynomial);
            }
        }

        return unchecked((int)~crc);
    }

    public void Play(string state, float normalisedTime = KeepTime) => Play(Hash(state), normalisedTime);

    /// <summary>Switches at once. Hash 0 means the current state, and with no start time changes nothing.</summary>
    public void Play(int stateHash, float normalisedTime = KeepTime)
    {
        bool keepsTime = float.IsNegativeInfinity(normalisedTime);
        if ((stateHash == 0 && keepsTime) || Resolve(stateHash) is not { } state)
        {
            return;
        }

        // Only a state that plays alone and is asked for again without a start time goes on
        // undisturbed.
        if (!keepsTime || IsInTransition || state != current.State)
        {
            BeginSettling(keepsTime ? state.SettleSeconds : 0);
        }

        // Playing a fade's target without a start time keeps its progress: at 0.3 it goes on from
        // 0.3. Playing the state being left matches neither branch, so it keeps its time and only
        // the fade is dropped.
        if (keepsTime && state == next.State)
        {
            current = next;
        }
        else if (!keepsTime || state != current.State)
        {
            current = new Playhead(state, keepsTime ? 0 : normalisedTime);
            matching = null;
        }

        next = default;
    }

    public void CrossFade(string state, float fraction, float normalisedTime = KeepTime) =>
        CrossFade(Hash(state), fraction, normalisedTime);

    /// <summary>Fades to a state over a fraction of the length of the state being left.</summary>
    public void CrossFade(int stateHash, float fraction, float normalisedTime = KeepTime)
    {
        bool keepsTime = float.IsNegativeInfinity(normalisedTime);
        // Asking again for the state already being entered is ignored, so a caller may repeat the
        // request each frame without restarting the fade.
        if (stateHash == 0 || Resolve(stateHash) is not { } state || (keepsTime && state == (next.State ?? current.State)))
        {
            return;
        }

        // A fade has room for one state to leave, so the nearer of the two is kept: at 0.7 that is
        // the old target, at 0.5 or less still the state being left.
        if (IsInTransition && FadeProgress > 0.5f)
        {
            current = next;
        }

        // A fraction of 0.25 from a state 2 seconds long gives a fade of 0.5 seconds.
        BeginFade(new Playhead(state, keepsTime ? 0 : normalisedTime), fraction * LengthOf(current.State!));
    }

    /// <summary>Advances by some seconds, raises the events passed and poses the bones. The frame loop calls this.</summary>
    public void Advance(float seconds)
    {
        if (!IsReady())
        {
            return;
        }

        float step = seconds * Speed;
        // Runs before the playheads move, so exits are judged by the time reached in the last step
        // and a state entered here already moves in this one.
        TakeOwnTransition();
        (Playhead leftFrom, Playhead enteredFrom) = (current, next);
        current = Moved(current, step);
        next = Moved(next, step);
        (Playhead leftTo, Playhead enteredTo) = (current, next);
        fadeElapsed += step;
        settleElapsed += step;
        followingThrough = Moved(followingThrough, step);
        MoveTowardsTarget(leftFrom.Time, leftTo.Time);
        if (IsInTransition && fadeElapsed >= fadeSeconds)
        {
            (current, next, matching) = (next, default, null);
        }

        // Bones are posed before events are raised, so event methods find this step's pose. The
        // events use the copies taken above, as the end of a fade has replaced current and next by
        // now, and an event method may do so too.
        PoseBones();
        ReachForGoals();
        RaiseEvents(leftTo, leftFrom.Time);
        RaiseEvents(enteredTo, enteredFrom.Time);
    }

    internal static void AdvanceAll(float seconds)
    {
        foreach (Animator animator in Live)
        {
            animator.Advance(seconds);
        }
    }

    /// <summary>
    /// Forgets states, fade and parameters, so that once active again the animator starts from the
    /// graph's first state.
    /// </summary>
    internal override void ObjectDeactivated()
    {
        (current, next, matching) = (default, default, null);
        (shownPose, settleSeconds) = ([], 0);
        parameters.Clear();
    }

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);

    /// <summary>Whether requests can be taken; enters the default state when none is playing yet.</summary>
    private bool IsReady()
    {
        if (Graph is not { States.Count: > 0 } || !SceneObject.ActiveInHierarchy)
        {
            return false;
        }

        if (current.State is null)
        {
            current = new Playhead(Graph.States[0], 0);
        }

        return true;
    }

    private AnimatorState? Resolve(int hash)
    {
        if (!IsReady())
        {
            return null;
        }

        // IsReady has made sure that current has a state, so hash 0 finds one.
        AnimatorState? state = hash == 0 ? current.State : Graph!.Find(hash);
        if (state is null)
        {
            Log.Missing("animation state", $"{hash:X8} of {Name}");
        }

        return state;
    }

    private void BeginFade(Playhead target, float seconds) => (next, fadeSeconds, fadeElapsed) = (target, seconds, 0);

    private void TakeOwnTransition()
    {
        // A running fade must end before another exit is taken, and a halted animator stays where
        // it is.
        if (IsInTransition || Speed == 0)
        {
            return;
        }

        foreach (AnimatorTransition exit in current.State!.Transitions)
        {
            // The first exit that is due wins. An exit time of 2 is reached after two whole
            // passes, as time is not wrapped.
            if (current.Time >= exit.ExitTime
                && (exit.Flag is null || GetFlag(exit.FlagHash)) && Resolve(exit.TargetHash) is { } target)
            {
                // The flag is used up, so setting it once causes one transition; it is kept if the
                // target is not found.
                parameters.Remove(exit.FlagHash);
                BeginFade(new Playhead(target, 0), exit.Seconds);
                return;
            }
        }
    }

    /// <summary>
    /// The length follows a parameter and is read afresh each step. As time is a fraction, a change
    /// alters the pace and not the position.
    /// </summary>
    private float LengthOf(AnimatorState state) => state.LengthAt(GetFloat(state.ParameterHash));

    /// <summary>
    /// Half a second in a state 2 seconds long adds 0.25. An empty playhead is returned as it is,
    /// so Advance can move next without checking for a fade.
    /// </summary>
    private Playhead Moved(Playhead head, float seconds) =>
        head.State is null ? head : head with { Time = head.Time + (seconds / LengthOf(head.State)) };

    private AnimatorStateInfo Describe(Playhead head) => head.State is { } state
        ? new AnimatorStateInfo(state.ShortNameHash, state.FullPathHash, head.Time, LengthOf(state), state.Loops)
        : default;

    private readonly record struct Playhead(AnimatorState? State, float Time);
}
