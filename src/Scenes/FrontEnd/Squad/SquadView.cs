namespace Fieldora.Scenes;

/// <summary>The squad screen's point of view, which lets things on the ground be placed by where they appear.</summary>
internal static class SquadView
{
    public const float FieldOfView = 50;
    public const float Pitch = 45;

    /// <summary>The strip runs through the origin, this far along the line of sight.</summary>
    public const float StripDistance = 14;

    public const float StripFeetY = 806;
    public const float PitchEdgeY = 676;

    private static readonly Vector2 Middle = new(320, 480);

    public static Vector3 CameraPosition => -SightLine(Middle.X, StripFeetY) * StripDistance;

    /// <summary>The ground at a screen point, counted from the top left.</summary>
    public static Vector3 GroundAt(float x, float y)
    {
        Vector3 sight = SightLine(x, y);
        return CameraPosition - (sight * CameraPosition.Y / sight.Y);
    }

    private static Vector3 SightLine(float x, float y)
    {
        float focalLength = Middle.Y / MathF.Tan(FieldOfView / 2 * Maths.Deg2Rad);
        return Quaternion.Euler(Pitch, 0, 0) * new Vector3((x - Middle.X) / focalLength, (Middle.Y - y) / focalLength, 1);
    }
}
