namespace Fieldora;

/// <summary>One state of the footballer's animator, with the animation it belongs to and the motion it plays.</summary>
public sealed record AnimatorStateRecord(string Name, AnimStates Animation, string MotionName, float MotionLength)
{
    public const string LayerName = "Base Layer";
    public const int LayerIndex = 0;

    /// <summary>A state that play asks for by name.</summary>
    public AnimatorStateRecord(AnimStates animation, string motionName, float motionLength)
        : this("State" + animation, animation, motionName, motionLength)
    {
    }

    public int Id { get; } = Animator.Hash($"{LayerName}.{Name}");

    public string Tag { get; init; } = "";

    public float Speed { get; init; } = 1;

    public bool FootIK { get; init; }

    public bool Mirror { get; init; }

    public override string ToString() =>
        FormattableString.Invariant($"[State '{Name}' id={Id}, layer({LayerIndex})='{LayerName}']");
}
