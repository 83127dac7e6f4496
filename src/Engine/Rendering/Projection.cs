/*
 * Builds matrices that take eye space to clip space, where depth runs from -1 at the near plane to
 * 1 at the far one.
 */
namespace Engine;

/// <summary>OpenGL's projection matrices (the eye looks along -z), laid out for row vectors like every matrix here.</summary>
public static class Projection
{
    /// <summary>
    /// The edges are measured on the near plane. The -1 puts -z into w, so dividing by w shrinks
    /// distant things.
    /// </summary>
    public static Matrix4x4 Frustum(float left, float right, float bottom, float top, float near, float far) => new(
        2 * near / (right - left), 0, 0, 0,
        0, 2 * near / (top - bottom), 0, 0,
        (right + left) / (right - left), (top + bottom) / (top - bottom), -(far + near) / (far - near), -1,
        0, 0, -2 * far * near / (far - near), 0);

    public static Matrix4x4 Perspective(float verticalDegrees, float aspect, float near, float far)
    {
        // Half the height of the near plane: 90 degrees at near 1 gives 1.
        float top = near * MathF.Tan(verticalDegrees * Maths.Deg2Rad / 2);
        return Frustum(-top * aspect, top * aspect, -top, top, near, far);
    }

    /// <summary>
    /// W stays 1, so distance does not change size.
    /// </summary>
    public static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far) => new(
        2 / (right - left), 0, 0, 0,
        0, 2 / (top - bottom), 0, 0,
        0, 0, -2 / (far - near), 0,
        -(right + left) / (right - left), -(top + bottom) / (top - bottom), -(far + near) / (far - near), 1);
}
