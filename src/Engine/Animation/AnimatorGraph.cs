namespace Engine;

/// <summary>The states that animators of one kind share. The first state added is the default; add all before playing.</summary>
public sealed class AnimatorGraph : EngineObject
{
    public const string LayerName = "Base Layer";

    private readonly List<AnimatorState> states = [];
    private readonly Dictionary<int, AnimatorState> byHash = [];
    private string[]? bones;

    public IReadOnlyList<AnimatorState> States => states;

    /// <summary>The bone that stands for <see cref="BodyPart.Body"/>.</summary>
    public string BodyBone { get; init; } = "Root";

    /// <summary>A hand's bone; the bone two levels above it is the one that reaches for goals.</summary>
    public string LeftHandBone { get; init; } = "L_Wrist";

    public string RightHandBone { get; init; } = "R_Wrist";

    /// <summary>Every bone that some clip moves; the animator never touches others.</summary>
    internal string[] Bones => bones ??=
        [.. states.SelectMany(state => state.Clips).SelectMany(clip => clip.Turns.Keys.Concat(clip.Shifts.Keys)).Distinct()];

    public AnimatorState Add(string name, AnimationClip clip) => AddBlend(name, "", (0, clip));

    /// <summary>Adds a state that blends clips, given by rising threshold, along a float parameter.</summary>
    public AnimatorState AddBlend(string name, string parameter, params (float Threshold, AnimationClip Clip)[] motions)
    {
        var state = new AnimatorState(this, name, parameter, motions);
        states.Add(state);
        byHash.Add(state.ShortNameHash, state);
        byHash.Add(state.FullPathHash, state);
        return state;
    }

    /// <summary>The state with that short-name or full-path hash.</summary>
    public AnimatorState? Find(int hash) => byHash.GetValueOrDefault(hash);
}
