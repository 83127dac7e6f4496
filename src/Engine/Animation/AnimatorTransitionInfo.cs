namespace Engine;

/// <summary>A running fade: a hash of its two states, its progress from 0 to 1 and its seconds; all zeros for none.</summary>
public readonly record struct AnimatorTransitionInfo(int Hash, float NormalisedTime, float Duration);
