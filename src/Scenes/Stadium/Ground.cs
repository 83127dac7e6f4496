namespace Fieldora.Scenes;

/// <summary>The measures of the ground in world units, for the end at +z and the side at +x.</summary>
public static class Ground
{
    public const float HalfWidth = 29.573204f;
    public const float HalfLength = 54.295143f;

    /// <summary>Lengthens the pitch by as much as the camera's tilt shortens it, so that circles look round.</summary>
    public const float PitchStretch = 1.4142135f;

    public const float AreaHalfWidth = 17.5f;
    public const float AreaEdge = 37.836f;
    public const float GoalAreaHalfWidth = 9;
    public const float GoalAreaEdge = 48.809f;
    public const float PenaltySpot = 43.322f;
    public const float CircleRadius = 6.5f;

    public const float GoalHalfWidth = 4.6f;
    public const float GoalHeight = 2.8f;
    public const float GoalDepth = 2.5f;

    public const float SideBoundary = 33;
    public const float EndBoundary = 58.5f;
    public const float TunnelHalfWidth = 3;

    internal static readonly float[] Signs = [-1, 1];
}
