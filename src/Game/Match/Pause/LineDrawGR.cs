/*
 * Turns rectangles, straight lines and lists of points into quads of a single mesh. The Create
 * methods copy their arguments into the fields and then build through BuildPath, or directly
 * through AddQuad for a filled rectangle, and finish in Commit, which uploads the result. Passing
 * false for newMesh adds to the quads already there, but the colour belongs to the material, so
 * the latest one tints the whole mesh. The object needs a parent, whose position and scale enter
 * into the conversion of points.
 */
namespace Fieldora;

/// <summary>Draws lines, rectangles and polylines of one colour as a mesh of quads.</summary>
public sealed class LineDrawGR : Behaviour
{
    public Shader shader = null!;
    public float x;
    public float y;
    public float w = 30;
    public float h = 30;
    public float thickness = 10;
    public Colour color = Colour.Red;

    private readonly Mesh ml = new("Lines");
    /// <summary>
    /// Kept between calls, so that a later call can append and Commit can upload the whole set
    /// again.
    /// </summary>
    private readonly List<Vector3> vertices = [];
    private readonly List<int> triangles = [];
    /// <summary>
    /// Null until the first Commit, which is how OnStart tells whether anything has been drawn or
    /// cleared.
    /// </summary>
    private Material? lmat;

    public void CreateRect(RectParams rp, bool worldSpace, bool newMesh)
    {
        (x, y, w, h, thickness, color) = (rp.x, rp.y, rp.w, rp.h, rp.thickness, rp.color);
        BuildFromFields(worldSpace, newMesh);
    }

    /// <summary>
    /// The extent that does not apply is set to -1, which makes BuildFromFields choose a line over
    /// a rectangle.
    /// </summary>
    public void CreateLine(LineParams lp, bool worldSpace, bool newMesh)
    {
        (x, y, thickness, color) = (lp.x, lp.y, lp.thickness, lp.color);
        (w, h) = lp.horizontal ? (lp.len, -1f) : (-1f, lp.len);
        BuildFromFields(worldSpace, newMesh);
    }

    public void CreateFilledRect(RectParams rp, bool worldSpace, bool newMesh)
    {
        (x, y, w, h, thickness, color) = (rp.x, rp.y, rp.w, rp.h, 0, rp.color);
        Begin(newMesh);
        Vector3[] corners = [.. RectCorners().Select(corner => ToWorld(corner, worldSpace))];
        // Reorders the clockwise corners into the two pairs that AddQuad expects: top right and
        // top left, then bottom right and bottom left.
        AddQuad(corners[1], corners[0], corners[2], corners[3]);
        Commit();
    }

    public void CreatePoly(IReadOnlyList<Vector3> verts, float thickness, Colour color, bool worldSpace, bool loop, bool newMesh)
    {
        (x, y, w, h, this.thickness, this.color) = (0, 0, 0, 0, thickness, color);
        BuildPath(verts, worldSpace, loop, newMesh);
    }

    public void Clear()
    {
        // Committing the emptied lists also creates the material, so an OnStart that comes later
        // does not draw the default shape.
        Begin(newMesh: true);
        Commit();
    }

    protected override void OnStart()
    {
        // Its owner may have drawn or cleared it before it started.
        if (lmat == null)
        {
            BuildFromFields(worldSpace: false, newMesh: true);
        }
    }

    /// <summary>Clockwise from the top left.</summary>
    private Vector3[] RectCorners() =>
        [new(x - w / 2, y + h / 2, 0), new(x + w / 2, y + h / 2, 0), new(x + w / 2, y - h / 2, 0), new(x - w / 2, y - h / 2, 0)];

    private void BuildFromFields(bool worldSpace, bool newMesh)
    {
        // Without two positive extents the shape is a single segment, horizontal if w is positive
        // and otherwise vertical by h.
        bool isRect = w > 0 && h > 0;
        Vector3[] path = isRect ? RectCorners() : [new(x, y, 0), w > 0 ? new(x + w, y, 0) : new(x, y + h, 0)];
        BuildPath(path, worldSpace, isRect, newMesh);
    }

    private void BuildPath(IReadOnlyList<Vector3> path, bool worldSpace, bool loop, bool newMesh)
    {
        Begin(newMesh);
        // A loop has one segment per point, the last leading back to point 0, and an open path has
        // one fewer: four points give four or three.
        for (int i = 0; i < path.Count - (loop ? 0 : 1); i++)
        {
            Vector3 start = ToWorld(path[i], worldSpace);
            Vector3 end = ToWorld(path[(i + 1) % path.Count], worldSpace);
            // At right angles to the segment, half the thickness to either side. It is added after
            // the conversion, so the parent's scale does not divide the thickness.
            Vector3 side = Vector3.Cross(Transform.Forward, end - start).Normalised * (thickness / 2);
            AddQuad(start + side, start - side, end + side, end - side);
        }

        Commit();
    }

    /// <summary>In world-space mode a point is given in the space that the parent is placed in.</summary>
    private Vector3 ToWorld(Vector3 point, bool worldSpace)
    {
        // Dividing by the parent's scale offsets the scaling that TransformPoint applies: with the
        // parent at 10 and a scale of 2, a world-space 14 becomes 2. No component of that scale
        // may be zero.
        Transform parent = Transform.Parent!;
        return Transform.TransformPoint((worldSpace ? point - parent.LocalPosition : point) / parent.LocalScale);
    }

    private void Begin(bool newMesh)
    {
        if (newMesh)
        {
            vertices.Clear();
            triangles.Clear();
        }
    }

    private void AddQuad(params ReadOnlySpan<Vector3> corners)
    {
        // Expects exactly four corners, as a start pair and an end pair with matching sides. The
        // triangles share the second and third corner: after four existing vertices the indices
        // are 4, 5, 6 and 5, 7, 6.
        int first = vertices.Count;
        triangles.AddRange([first, first + 1, first + 2, first + 1, first + 3, first + 2]);
        foreach (Vector3 corner in corners)
        {
            // The corners arrive in world space, but mesh vertices are relative to this object.
            vertices.Add(Transform.InverseTransformPoint(corner));
        }
    }

    private void Commit()
    {
        if (lmat == null)
        {
            lmat = new Material(shader);
            MeshRenderer.AddTo(SceneObject, ml, lmat);
        }

        lmat.SetColour("_TintColor", color);
        // Emptied first, so that old triangles do not refer to vertices that a shorter array no
        // longer has.
        ml.Clear();
        ml.Vertices = vertices.ToArray();
        ml.Triangles = triangles.ToArray();
        ml.RecalculateNormals();
    }

    /// <summary>A rectangle by its centre and size.</summary>
    public sealed class RectParams
    {
        public float x;
        public float y;
        public float w = 30;
        public float h = 30;
        public float thickness = 10;
        public Colour color = Colour.White;
    }

    /// <summary>A horizontal or vertical line by its start and length.</summary>
    public sealed class LineParams
    {
        public float x;
        public float y;
        /// <summary>
        /// Runs from the start towards positive x or y. It must be above zero, because a horizontal
        /// line is recognised by its positive width.
        /// </summary>
        public float len = 30;
        public bool horizontal = true;
        public float thickness = 10;
        public Colour color = Colour.White;
    }
}
