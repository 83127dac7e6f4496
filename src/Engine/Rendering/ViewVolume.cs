/*
 * Tests a world box against the six clip planes of a matrix, two for each of X, Y and Z, and
 * rejects it once it lies wholly behind one.
 */
namespace Engine;

/// <summary>The region of the world that a view-projection matrix shows.</summary>
public readonly struct ViewVolume(Matrix4x4 worldToClip)
{
    /// <summary>
    /// Transposed, each row dotted with a world point gives one clip coordinate.
    /// </summary>
    private readonly Matrix4x4 axes = Matrix4x4.Transpose(worldToClip);

    public bool Touches(Bounds box)
    {
        var centre = new Vector4(box.Centre, 1);
        var reach = new Vector4(box.Size / 2, 0);
        return Boxes.IsInWorld(box.Centre)
            && Spans(axes.X, centre, reach) && Spans(axes.Y, centre, reach) && Spans(axes.Z, centre, reach);
    }

    /// <summary>
    /// Adding the reach along the plane's absolute normal tests the corner furthest in front, so a
    /// box that straddles the plane passes.
    /// </summary>
    private static bool Reaches(Vector4 plane, Vector4 centre, Vector4 reach) =>
        Vector4.Dot(plane, centre) + Vector4.Dot(Vector4.Abs(plane), reach) >= 0;

    /// <summary>
    /// Holds the box to -w &lt;= axis &lt;= w.
    /// </summary>
    private bool Spans(Vector4 axis, Vector4 centre, Vector4 reach) =>
        Reaches(axes.W + axis, centre, reach) && Reaches(axes.W - axis, centre, reach);
}
