/*
 * Builds the picture's mesh from the source that ResolveSource returns. BuildMesh clears the
 * surface when nothing can be drawn; otherwise it fills the shared mesh data in one of three ways,
 * skews it and shows it. Radial fills are built as pie slices, an unclipped solid sprite may use
 * its tight mesh, and the rest become rectangles cut at the mirror lines. Texture coordinates come
 * from PictureSource.UVsOf, except for the tight mesh, which has its own.
 */
namespace Kivo;

// Parts of the picture are given as fractions of it: (0, 0) is its top left and (1, 1) its bottom right.
public partial class UIImage
{
    private const float TightMeshExtent = 100;

    private static readonly Vector2 Centre = new(0.5f);

    /// <summary>The picture's edge in eighths, clockwise from twelve o'clock.</summary>
    private static readonly Vector2[] Perimeter =
        [new(0.5f, 0), new(1, 0), new(1, 0.5f), new(1, 1), new(0.5f, 1), new(0, 1), new(0, 0.5f), new(0, 0), new(0.5f, 0)];

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (clipStatus == UIClipper.ClipStatus.Total || !GetIsVisibleInHierarchy())
        {
            Surface.CleanUp();
            return;
        }

        if (ResolveSource() is not { } source)
        {
            Surface.CleanUp();
            Atlas?.ReportIfMissing(AtlasSprite);
            return;
        }

        if (Surface.Material == null)
        {
            Initialise();
        }

        var data = UIMeshData.Shared.Begin(this, clipStatus);
        if (FillType is FillDirectionType.Radial or FillDirectionType.RadialReverse)
        {
            AddRadialFill(data, source);
        }
        else if (FillType == FillDirectionType.Solid && source.TightMesh != null && !data.IsClipped)
        {
            AddTightMesh(data, source.TightMesh);
        }
        else
        {
            AddLinearFill(data, source);
        }

        data.ApplySkew(this);
        Surface.Show(data);
    }

    /// <summary>Where a sweep that has covered some of an eighth meets the edge.</summary>
    private static Vector2 PointOnEdge(int eighth, float covered)
    {
        // Equal angles do not cover equal lengths of edge, so the tangent converts them. Halfway
        // through an eighth that starts mid-edge the point is 0.41 along; through one that starts
        // at a corner, 0.59.
        bool startsMidEdge = eighth % 2 == 0;
        float along = startsMidEdge ? MathF.Tan(covered * MathF.PI / 4) : 1 - MathF.Tan((1 - covered) * MathF.PI / 4);
        return Maths.Lerp(Perimeter[eighth], Perimeter[eighth + 1], along);
    }

    private void AddTightMesh(UIMeshData data, UIAtlas.SpriteMeshInfo mesh)
    {
        var rectangle = Quad.Around(this);
        // AddMesh lays down the vertices first; the loop then overwrites them from index 0, which
        // needs the data to have been empty.
        data.AddMesh(mesh.vertices, mesh.uvs, mesh.indices, VertexColour.Halved());
        for (int i = 0; i < mesh.vertices.Length; i++)
        {
            // Stored y runs upward, so it is flipped: (25, 75) becomes the fraction (0.25, 0.25).
            var fraction = mesh.vertices[i] / TightMeshExtent;
            data.meshVertices[i] = Quad.ToMeshSpace(rectangle.At(new Vector2(fraction.X, 1 - fraction.Y))).WithZ(fraction.Z);
        }
    }

    private void AddLinearFill(UIMeshData data, in PictureSource source)
    {
        float amount = Maths.Clamp01(FillAmount);
        var (from, to) = FillType switch
        {
            FillDirectionType.LeftToRight => (Vector2.Zero, new Vector2(amount, 1)),
            FillDirectionType.RightToLeft => (new Vector2(1 - amount, 0), Vector2.One),
            FillDirectionType.TopToBottom => (Vector2.Zero, new Vector2(1, amount)),
            FillDirectionType.BottomToTop => (new Vector2(0, 1 - amount), Vector2.One),
            _ => (Vector2.Zero, Vector2.One),
        };

        // An unmirrored axis folds at 1, its far edge. Clamping keeps the fold inside the filled
        // part: mirrored in x and filled to 0.75 from the left, sections run 0 to 0.5 and 0.5 to
        // 0.75; filled to 0.25, the fold is 0.25 and the second is empty.
        var fold = Vector2.Clamp(new Vector2(source.MirrorsX ? Centre.X : 1, source.MirrorsY ? Centre.Y : 1), from, to);
        AddSection(data, source, from, fold);
        AddSection(data, source, new Vector2(fold.X, from.Y), new Vector2(to.X, fold.Y));
        AddSection(data, source, new Vector2(from.X, fold.Y), new Vector2(fold.X, to.Y));
        AddSection(data, source, fold, to);
    }

    private void AddSection(UIMeshData data, in PictureSource source, Vector2 from, Vector2 to)
    {
        if (to.X > from.X && to.Y > from.Y)
        {
            data.AddQuad(Quad.Around(this).Section(from, to), source.UVsOf(from, to), VertexColour.Halved());
        }
    }

    /// <summary>Adds the pie slice by slice, as each slice is convex and lies on one side of any mirror line.</summary>
    private void AddRadialFill(UIMeshData data, in PictureSource source)
    {
        var rectangle = Quad.Around(this);
        if (rectangle.Diagonal is not { X: > 0, Y: > 0 })
        {
            return;
        }

        // A fill of 0.3 makes 2.4 eighths: two whole slices and one covered by 0.4.
        float eighths = Maths.Clamp01(FillAmount) * (Perimeter.Length - 1);
        for (int eighth = 0; eighth < eighths; eighth++)
        {
            var start = InSweepDirection(Perimeter[eighth]);
            var end = InSweepDirection(PointOnEdge(eighth, MathF.Min(1, eighths - eighth)));
            // Odd entries of Perimeter are the corners, so eighths 0 and 1 share entry 1; centre
            // and corner span the quarter holding the slice.
            var corner = InSweepDirection(Perimeter[eighth | 1]);
            data.AddConvex(
                [rectangle.At(Centre), rectangle.At(start), rectangle.At(end)],
                rectangle.Section(Centre, corner),
                source.UVsOf(Centre, corner),
                VertexColour.Halved());
        }
    }

    private Vector2 InSweepDirection(Vector2 point) =>
        FillType == FillDirectionType.RadialReverse ? new Vector2(1 - point.X, point.Y) : point;
}
