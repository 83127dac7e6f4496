namespace Kivo;

/// <summary>The formulas of one uniform Catmull-Rom segment, which runs from v1 to v2.</summary>
public static class Curve_CatmullRom
{
    public static Vector3 Position(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t)
    {
        (Vector3 linear, Vector3 square, Vector3 cube) = Coefficients(v0, v1, v2, v3);
        return v1 + t * (linear + t * (square + t * cube));
    }

    public static Vector3 Velocity(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t)
    {
        (Vector3 linear, Vector3 square, Vector3 cube) = Coefficients(v0, v1, v2, v3);
        return linear + t * (2f * square + 3f * t * cube);
    }

    public static float Speed(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) => Velocity(v0, v1, v2, v3, t).Length();

    public static Vector3 Acceleration(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t)
    {
        (_, Vector3 square, Vector3 cube) = Coefficients(v0, v1, v2, v3);
        return 2f * square + 6f * t * cube;
    }

    // Built from differences, so that coincident points give exactly zero however far they are from the origin.
    internal static (Vector3 Linear, Vector3 Square, Vector3 Cube) Coefficients(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3)
    {
        Vector3 before = v1 - v0;
        Vector3 span = v2 - v1;
        Vector3 after = v3 - v2;
        return (0.5f * (before + span), 1.5f * span - before - 0.5f * after, 0.5f * (before + after) - span);
    }
}
