/*
 * Starts a headless engine for each test and offers helpers to add elements and measure what they
 * draw. The constructor calls Start, which builds the atlas and font and then the Root and Page
 * that Add uses as the default parent. Add runs one frame, after which MeshOf, BoxOf and AreaOf
 * can read the geometry. Log lines from LogLevel.Missing upwards gather in Problems, and Dispose
 * fails the test if any remain, so a test that provokes one has to clear the list.
 */
namespace Kivo.Tests;

/// <summary>A running engine with one UI root, a small atlas and a font whose glyphs are all 10 wide and 20 high.</summary>
public abstract class DrawingTest : IDisposable
{
    /// <summary>
    /// Sprite regions are fractions of this side: a quarter of it makes a sprite 32 pixels wide.
    /// </summary>
    protected const int AtlasSide = 128;

    protected DrawingTest() => Start(new HeadlessHost());

    protected List<string> Problems { get; } = [];

    protected UIRoot Root { get; private set; } = null!;

    protected UIGrid Page { get; private set; } = null!;

    protected UIAtlas Atlas { get; private set; } = null!;

    protected UIFontStyle Font { get; private set; } = null!;

    public void Dispose() => Assert.Empty(Problems);

    /// <summary>
    /// An element without a mesh yields an empty one, so a test can assert zero vertices without a
    /// null check.
    /// </summary>
    protected static Mesh MeshOf(UIElement element) => element.GetComponent<MeshHolder>()?.Mesh ?? new Mesh();

    protected static Material? MaterialOf(UIElement element) => element.GetComponent<MeshRenderer>()?.SharedMaterial;

    /// <summary>The box round an element's mesh, from the element's top left with y down.</summary>
    protected static (Vector2 Min, Vector2 Max) BoxOf(UIElement element)
    {
        // Vertices have y up and are relative to the pivot. With the pivot at (50, 50), the vertex
        // (-50, 50) becomes (-50, -50) and then (0, 0), the top left. An empty mesh makes the
        // unseeded Aggregate throw, so this needs an element that has drawn something.
        var points = MeshOf(element).Vertices.ToArray().Select(vertex => new Vector2(vertex.X, -vertex.Y) + element.PivotPoint);
        return (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    protected static float AreaOf(UIElement element)
    {
        var points = MeshOf(element).Vertices.ToArray();
        // Half the length of the cross product is a triangle's area, so a 10 by 20 glyph counts
        // 100 + 100 = 200. Collapsed triangles add nothing, and overlapping ones count twice.
        return MeshOf(element).Triangles.ToArray().Chunk(3)
            .Sum(corner => Vector3.Cross(points[corner[1]] - points[corner[0]], points[corner[2]] - points[corner[0]]).Length() / 2);
    }

    /// <summary>
    /// A NaN coordinate fails as well, because a comparison with NaN is false.
    /// </summary>
    protected static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"Expected {expected} but got {actual}.");

    protected static void AssertBox(UIElement element, float left, float top, float right, float bottom)
    {
        AssertNear(new Vector2(left, top), BoxOf(element).Min);
        AssertNear(new Vector2(right, bottom), BoxOf(element).Max);
    }

    /// <summary>Adds an element at the top left of its parent and runs a frame.</summary>
    protected T Add<T>(float width, float height, Action<T>? setUp = null, UIElement? parent = null)
        where T : UIElement, new()
    {
        var element = new SceneObject(typeof(T).Name, (parent ?? Page).Transform).AddComponent<T>(made =>
        {
            (made.Width, made.Height) = (width, height);
            made.HorizontalAlignment = UIElement.HorizontalAlignmentType.Left;
            made.VerticalAlignment = UIElement.VerticalAlignmentType.Top;
            // Runs after the size and alignment are set, so a caller can override them, for
            // instance to stretch the element.
            setUp?.Invoke(made);
        });
        FrameLoop.Step();
        return element;
    }

    protected UIImage AddImage(Action<UIImage>? setUp = null, UIElement? parent = null) => Add<UIImage>(100, 100, image =>
    {
        (image.Atlas, image.AtlasSprite, image.Stretch) = (Atlas, "Panel", UIContent.Stretch.Fill);
        setUp?.Invoke(image);
    }, parent);

    /// <summary>
    /// NaN leaves both sides open, so the block takes the size of its text, as tests on RenderSize
    /// expect.
    /// </summary>
    protected UITextBlock AddText(string text, Action<UITextBlock>? setUp = null, UIElement? parent = null) =>
        Add<UITextBlock>(float.NaN, float.NaN, block =>
        {
            (block.FontStyle, block.Text) = (Font, text);
            setUp?.Invoke(block);
        }, parent);

    /// <summary>A panel that shows only its own rectangle of whatever its children draw.</summary>
    protected UICanvas AddWindow(float width, float height, UIClipper.ClipMethod method = default, UIElement? parent = null) =>
        Add<UICanvas>(width, height, window => (window.ClipContents, window.ClipMethod) = (true, method), parent);

    /// <summary>
    /// Replaces Root, Page, Atlas and Font, so call it before adding elements. Sizes in the font
    /// and the element scale double at this resolution.
    /// </summary>
    protected void RestartInHighDefinition() => Start(new HeadlessHost { ScreenWidth = 1280, ScreenHeight = 1920 });

    protected void Start(HeadlessHost host)
    {
        Runtime.Start(host);
        // Subscribed before the managers and assets are set up, so problems they log also fail the
        // test.
        Log.Written += (level, line) => Problems.AddRange(level >= LogLevel.Missing ? [line] : []);
        UIManager.Create();
        TextManager.Init();
        Atlas = MakeAtlas();
        Font = MakeFont();
        Root = new SceneObject("Root").AddComponent<UIRoot>();
        Page = new SceneObject("Page", Root.Transform).AddComponent<UIGrid>();
    }

    private static UIAtlas MakeAtlas()
    {
        Resources.Register("Sheet", () => new Material(UIMaterialManager.TransparentShaderName)
        {
            Name = "Sheet",
            MainTexture = new Texture(AtlasSide, AtlasSide),
        });
        // Regions stand in the order of the sprites below. Both definitions share this level, so
        // Panel is 0.25 * 128 = 32 pixels square in either.
        var level = new UIAtlas.UILOD
        {
            materialResourcePath = "Sheet",
            spriteUVs = [new() { left = 0.25f, right = 0.5f, top = 0.5f, bottom = 0.75f }, new() { right = 0.25f, bottom = 0.5f }],
        };
        return new UIAtlas
        {
            Name = "Sheet",
            lodInfoSD = level,
            lodInfoHD = level,
            sprites =
            [
                new() { name = "Panel", borderLeft = 0.2f, borderRight = 0.2f, borderTop = 0.2f, borderBottom = 0.2f },
                new() { name = "Half", mirrorHorizontally = true },
            ],
        };
    }

    private static UIFontStyle MakeFont()
    {
        Resources.Register("Glyphs", () => new Texture(AtlasSide, AtlasSide));
        // The same name serves a texture and a material; the type asked for tells them apart.
        Resources.Register("Glyphs", () => new Material(UIFont.TextShaderName) { Name = "Glyphs" });
        var font = new UIFont { missingCharacterID = '?', fontInfoSD = MakeGlyphs(1), fontInfoHD = MakeGlyphs(2) };
        font.imageResourceSD = font.imageResourceHD = font.materialResourceSD = font.materialResourceHD = "Resources/UI/Glyphs.png";
        return new UIFontStyle { font = font };
    }

    /// <summary>
    /// The glyphs run from space to underscore, plus the no-break space, so lower-case letters and
    /// '~' have none. At scale 1 a glyph's top lies at 25 - 20 = 5 and its bottom at 25 within a
    /// line of 30, which explains the 5 and 25 in many expected boxes. Spaces advance by 10 but
    /// have no width to draw. V followed by W is drawn 3 closer.
    /// </summary>
    private static UIFont.FontInformation MakeGlyphs(int scale) => new()
    {
        lineHeight = 30 * scale,
        ascent = 25 * scale,
        scaleW = AtlasSide,
        scaleH = AtlasSide,
        maxNumericWidth = 16 * scale,
        characterInfo =
        [
            .. Enumerable.Range(' ', '`' - ' ').Append('\u00A0').Select(id => new UIFont.CharInformation
            {
                charID = id,
                uvX = id,
                w = id is ' ' or '\u00A0' ? 0 : 10 * scale,
                h = 20 * scale,
                offsetY = -20 * scale,
                advanceX = 10 * scale,
                kerningKeys = id == 'V' ? ['W'] : [],
                kerningValues = [-3 * scale],
            }),
        ],
    };
}
