using System.Runtime.InteropServices;

namespace Kivo;

// The viewer draws one mesh of its own: page dots under paginated content, otherwise its scroll bars.
public sealed partial class UIScrollViewer
{
    private const float DotDepth = -20;
    private const float FarDotFade = 0.5f;

    private Mesh? mesh;
    private Material? dotMaterial;

    /// <summary>Holds the sprites of the bars and the page dots; without it neither is drawn.</summary>
    public UIAtlas? Atlas { get; set => Set(ref field, value); }

    public string PageIndicator { get; set => Set(ref field, value); } = "";

    /// <summary>The height of the page dots above the viewer's bottom edge, in layout units.</summary>
    public float PageIndicatorAdjust { get; set => Set(ref field, value); }

    public override bool HasMesh => true;

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (Child is not { } content || Atlas == null)
        {
            mesh?.Clear();
            return;
        }

        var output = UIMeshData.Shared.Begin(this, clipStatus);
        var material = Atlas.GetActiveMaterial();
        if (content is UIStackPanel { Paginate: true } pages)
        {
            material = DotMaterialFrom(material);
            if (clipStatus != UIClipper.ClipStatus.Total && Atlas.GetNamedSpriteUVs(PageIndicator) is { } dot)
            {
                AddPageDots(output, pages, dot);
            }
        }
        else
        {
            AddBars(output, content.DesiredSize, clipStatus);
        }

        output.CopyTo(mesh ??= new Mesh());
        Helper.GetOrAddComponent<MeshHolder>(this).Mesh = mesh;
        Helper.GetOrAddComponent<MeshRenderer>(this).SharedMaterial = material;
    }

    private void AddBars(UIMeshData output, Size content, UIClipper.ClipStatus clipStatus)
    {
        if (showsHorizontalBar)
        {
            AddHorizontalBar(output, content, clipStatus);
        }

        if (showsVerticalBar)
        {
            AddVerticalBar(output, content, clipStatus);
        }
    }

    /// <summary>One dot a page, a dot's width apart. They follow where the content is going, not where it is.</summary>
    private void AddPageDots(UIMeshData output, UIStackPanel pages, UIAtlas.SpriteUVs dot)
    {
        int count = pages.Children.Length;
        float page = count * pages.Along(new Vector2(targetPos.X, -targetPos.Y)) / MathF.Max(1, pages.Along(ExtentSize.ToVector()));
        var size = new Vector2(dot.sourceWidth, dot.sourceHeight);
        var corner = new Vector2(
            (RenderSize.Width - (((2 * count) - 1) * size.X)) / 2,
            RenderSize.Height - UIUtility.AdjustForDefinition(PageIndicatorAdjust) - size.Y) - PivotPoint;
        for (int i = 0; i < count; i++)
        {
            float alpha = 1 - (FarDotFade * Maths.Clamp01(MathF.Abs(i - page)));
            output.AddQuad(Quad.Between(corner, corner + size), dot.Corners, Colour.White.WithAlpha(alpha).Halved());
            corner.X += 2 * size.X;
        }

        foreach (ref var vertex in CollectionsMarshal.AsSpan(output.meshVertices))
        {
            vertex.Z = DotDepth;
        }
    }

    private Material? DotMaterialFrom(Material? atlasMaterial)
    {
        if (atlasMaterial != null && dotMaterial?.Name != atlasMaterial.Name)
        {
            dotMaterial?.Destroy();
            dotMaterial = new Material(atlasMaterial);
            dotMaterial.UseVertexColours(true);
        }

        return dotMaterial;
    }
}
