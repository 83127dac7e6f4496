namespace Engine;

/// <summary>A state's own way out: at a normalised time, or when a flag is set, which it then clears.</summary>
public sealed record AnimatorTransition(string Target, float Seconds, float ExitTime, string? Flag)
{
    internal int TargetHash { get; } = Animator.Hash(Target);

    internal int FlagHash { get; } = Flag is null ? 0 : Animator.Hash(Flag);
}
