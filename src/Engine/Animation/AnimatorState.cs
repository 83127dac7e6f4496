namespace Engine;

/// <summary>A state of an <see cref="AnimatorGraph"/>: one clip, or several blended along a parameter.</summary>
public sealed class AnimatorState
{
    public const float DefaultBlendSeconds = 0.25f;

    private const float LongestExitShare = 0.4f;

    private readonly AnimatorGraph graph;
    private readonly (float Threshold, AnimationClip Clip)[] motions;
    private readonly SampledClip?[] sampled;

    internal AnimatorState(AnimatorGraph graph, string name, string parameter, (float, AnimationClip)[] motions)
    {
        this.graph = graph;
        this.motions = motions;
        sampled = new SampledClip?[motions.Length];
        Name = name;
        ShortNameHash = Animator.Hash(name);
        FullPathHash = Animator.Hash($"{AnimatorGraph.LayerName}.{name}");
        ParameterHash = Animator.Hash(parameter);
    }

    public string Name { get; }

    public int ShortNameHash { get; }

    public int FullPathHash { get; }

    /// <summary>The length of the first clip, in seconds.</summary>
    public float Length => motions[0].Clip.Length;

    public bool Loops => motions[0].Clip.Loops;

    public IEnumerable<AnimationClip> Clips => motions.Select(motion => motion.Clip);

    /// <summary>
    /// How long the pose before a cut to this state lingers. It is only a look: states and events switch at once.
    /// </summary>
    public float SettleSeconds { get; set; }

    /// <summary>
    /// When cut short before this many seconds, the state plays on until then underneath its successor; also only a look.
    /// </summary>
    public float FollowThroughSeconds { get; set; }

    public List<ClipEvent> Events { get; } = [];

    public List<AnimatorTransition> Transitions { get; } = [];

    internal int ParameterHash { get; }

    /// <summary>Calls a method taking an <see cref="AnimationEvent"/> at a normalised time, on every loop.</summary>
    public AnimatorState Raise(float time, string method, string text = "")
    {
        Events.Add(new ClipEvent(time, method, text));
        return this;
    }

    /// <summary>Leaves for another state with a fade that is over when the clip ends, and spares most of a short clip.</summary>
    public AnimatorState ExitTo(string target, float seconds = DefaultBlendSeconds)
    {
        float fade = MathF.Min(seconds, Length * LongestExitShare);
        Transitions.Add(new AnimatorTransition(target, fade, 1 - (fade / Length), null));
        return this;
    }

    /// <summary>Leaves for another state once a flag is set, but not before a normalised time.</summary>
    public AnimatorState ExitOn(string flag, string target, float seconds = DefaultBlendSeconds, float notBefore = 0)
    {
        Transitions.Add(new AnimatorTransition(target, seconds, notBefore, flag));
        return this;
    }

    internal float LengthAt(float parameter)
    {
        (int lower, int upper, float share) = Locate(parameter);
        return Maths.Lerp(motions[lower].Clip.Length, motions[upper].Clip.Length, share);
    }

    internal void AddTo(Span<BonePose> pose, float parameter, float time, float weight)
    {
        (int lower, int upper, float share) = Locate(parameter);
        Sampled(lower).AddTo(pose, time, weight * (1 - share));
        Sampled(upper).AddTo(pose, time, weight * share);
    }

    private SampledClip Sampled(int motion) => sampled[motion] ??= new SampledClip(motions[motion].Clip, graph.Bones);

    private (int Lower, int Upper, float Share) Locate(float parameter)
    {
        int lower = 0;
        while (lower + 1 < motions.Length && motions[lower + 1].Threshold <= parameter)
        {
            lower++;
        }

        return lower + 1 < motions.Length && parameter > motions[lower].Threshold
            ? (lower, lower + 1, Maths.InverseLerp(motions[lower].Threshold, motions[lower + 1].Threshold, parameter))
            : (lower, lower, 0);
    }
}
