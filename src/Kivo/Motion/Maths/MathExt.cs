/*
 * Offers short vector extensions that return a new vector and leave their argument as it was;
 * MathMisc uses some of them to drop the height or to pass between 3D and the ground plane.
 */
namespace Kivo;

/// <summary>Vector helpers for the pitch, which is the x-z plane.</summary>
public static class MathExt
{
    public static Vector3 Y0(this Vector3 vec) => new(vec.X, 0f, vec.Z);

    public static Vector3 Z0(this Vector3 vec) => new(vec.X, vec.Y, 0f);

    public static Vector3 Abs(this Vector3 vec) => Vector3.Abs(vec);

    public static Vector3 AbsZ(this Vector3 vec) => new(vec.X, vec.Y, MathF.Abs(vec.Z));

    /// <summary>
    /// Forces z to be zero or negative and does not flip it: both 3 and -3 give -3.
    /// </summary>
    public static Vector3 NegZ(this Vector3 vec) => new(vec.X, vec.Y, -MathF.Abs(vec.Z));

    public static Vector3 Add(this Vector3 vec, Vector3 vec2) => vec + vec2;

    public static Vector3 Sub(this Vector3 vec, Vector3 vec2) => vec - vec2;

    public static Vector3 Div(this Vector3 vec, Vector3 vec2) => vec / vec2;

    public static float Sqrd(this float f) => f * f;

    /// <summary>
    /// The second component becomes z, and Vector2XZ reverses this.
    /// </summary>
    public static Vector3 Vector3XZ(this Vector2 v) => new(v.X, 0f, v.Y);

    public static Vector2 Vector2XZ(this Vector3 vec) => new(vec.X, vec.Z);

    public static Vector2 Vector2XY(this Vector3 vec) => new(vec.X, vec.Y);

    /// <summary>A quarter turn clockwise, seen from above.</summary>
    public static Vector3 PerpXZCW(this Vector3 vec) => new(vec.Z, vec.Y, -vec.X);

    /// <summary>
    /// Turns (0, 0, 1) into (-1, 0, 0) and keeps the height.
    /// </summary>
    public static Vector3 PerpXZCCW(this Vector3 vec) => new(-vec.Z, vec.Y, vec.X);
}
