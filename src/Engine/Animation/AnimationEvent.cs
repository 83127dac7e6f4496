namespace Engine;

/// <summary>The argument of a clip event's method; the animator reuses it, so do not keep it.</summary>
public sealed class AnimationEvent
{
    public string Text { get; set; } = "";

    /// <summary>The state that raised the event, which during a fade may be either of the two.</summary>
    public AnimatorStateInfo State { get; set; }
}
