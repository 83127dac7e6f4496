namespace Engine;

/// <summary>A line of <see cref="DebugDraw"/> and the real time until which it shows.</summary>
public readonly record struct DebugLine(Vector3 From, Vector3 To, Colour Colour, float Until);
