/*
 * Starts an engine without a window, builds a screen with a camera, a root and a page grid, and
 * offers helpers to add elements, run frames and play a finger. The constructor calls Start, so a
 * test begins with a tree that is already laid out, and it may call Start again for another
 * definition. Places are given in layout units and turned into screen pixels only when input is
 * fed. Input helpers each run a frame, so their effect is visible when they return. Errors logged
 * along the way are collected and fail the test in Dispose.
 */
namespace Kivo.Tests;

/// <summary>A running engine with one filmed screen and a finger. Places are layout units from the screen's top left.</summary>
public abstract class ScreenTest : IDisposable
{
    /// <summary>
    /// Outlives a second Start, so errors from before a restart still count.
    /// </summary>
    private readonly List<string> problems = [];
    private Vector2 finger;

    /// <summary>
    /// Start is virtual and runs here before the constructor body of a derived class, so an
    /// override must not rely on anything set there.
    /// </summary>
    protected ScreenTest() => Start(scalar: 1);

    protected UIRoot Root { get; private set; } = null!;

    protected UIGrid Page { get; private set; } = null!;

    public void Dispose() => Assert.Empty(problems);

    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            FrameLoop.Step();
        }
    }

    /// <summary>Where an element is drawn.</summary>
    protected static Rect PlaceOf(UIElement element)
    {
        // Dividing by the scalar lets a test expect the same numbers in both definitions.
        var area = UIUtility.CalculateRenderRect(element, uiSpace: true);
        return new Rect(area.Position / UIManager.DefinitionScalar, area.Size / UIManager.DefinitionScalar);
    }

    protected static void AssertAt(UIElement element, float x, float y, float width, float height)
    {
        AssertNear(new Vector2(x, y), PlaceOf(element).Position);
        AssertNear(new Vector2(width, height), PlaceOf(element).Size);
    }

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = 0.02f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"Expected {expected} but got {actual}.");

    /// <summary>Adds an element as a scene does: values first, then the object's place in the tree.</summary>
    protected static T Add<T>(UIElement parent, Action<T>? setUp = null, string name = "Element")
        where T : UIElement, new() => new SceneObject(name, parent.Transform).AddComponent<T>(element => setUp?.Invoke(element));

    /// <summary>Adds an element of a fixed size, at a distance from the top left of its slot.</summary>
    protected static T Add<T>(UIElement parent, Rect place, Action<T>? setUp = null, string name = "Element")
        where T : UIElement, new() => Add<T>(parent, element =>
        {
            (element.Width, element.Height) = (place.Width, place.Height);
            element.Margin = new Inset((int)place.X, 0, (int)place.Y, 0);
            element.HorizontalAlignment = UIElement.HorizontalAlignmentType.Left;
            element.VerticalAlignment = UIElement.VerticalAlignmentType.Top;
            setUp?.Invoke(element);
        }, name);

    protected static UIElement AddBox(UIElement parent, float width, float height) =>
        Add<UIElement>(parent, new Rect(0, 0, width, height));

    protected static UIRoot AddScreen(bool modal = false)
    {
        // Camera and root are siblings under one object, so copying or moving that object takes
        // both along. No frame is run here; the caller has to Step before reading places.
        var screen = new SceneObject("Screen").Transform;
        var camera = new SceneObject("Camera", screen).AddComponent<Camera>();
        return new SceneObject("Root", screen).AddComponent<UIRoot>(root => (root.CameraUI, root.Modal) = (camera, modal));
    }

    /// <summary>A scrolling list of buttons, each 100 long.</summary>
    protected static UIScrollViewer AddList(UIElement parent, Rect place, int items, bool horizontal = false)
    {
        var (scrolls, fixedAxis) = (UIScrollViewer.ScrollBarVisibilityType.Hidden, UIScrollViewer.ScrollBarVisibilityType.Disabled);
        var viewer = Add<UIScrollViewer>(Add<UIDecorator>(parent, place), made =>
        {
            made.HorizontalScrollBarVisibility = horizontal ? scrolls : fixedAxis;
            made.VerticalScrollBarVisibility = horizontal ? fixedAxis : scrolls;
            made.ZIndex = 1;
        });
        var stack = Add<UIStackPanel>(viewer, made =>
        {
            made.Orientation = horizontal ? UIStackPanel.OrientationType.Horizontal : UIStackPanel.OrientationType.Vertical;
            made.ZIndex = 1;
        });
        for (int i = 0; i < items; i++)
        {
            Add<UIButton>(stack, item => (item.Width, item.Height) = horizontal ? (100, float.NaN) : (float.NaN, 100f));
        }

        // Gives the items their places, so that a caller can press them straight away.
        Step();
        return viewer;
    }

    /// <summary>The events that a button raises from now on.</summary>
    protected static List<string> Record(UIElement element)
    {
        var (button, events) = ((UIButton)element, new List<string>());
        button.onClickEvent += _ => events.Add("click");
        button.onReleaseEvent += _ => events.Add("release");
        button.onLeaveEvent += _ => events.Add("leave");
        return events;
    }

    /// <summary>Starts afresh in standard (1) or high (2) definition.</summary>
    protected virtual void Start(int scalar)
    {
        // The screen grows with the scalar, so the layout stays 640 by 960 in either definition.
        Runtime.Start(new HeadlessHost { ScreenWidth = 640 * scalar, ScreenHeight = 960 * scalar });
        Log.Written += (level, line) => problems.AddRange(level >= LogLevel.Error ? [line] : []);
        UIManager.Create();
        Root = AddScreen();
        Page = Add<UIGrid>(Root);
        Step();
    }

    protected void Press(Vector2 place)
    {
        // The finger is remembered in layout units, so that Move and Lift carry on from here.
        InputFeed.MouseButton(ToScreen(finger = place), down: true);
        Step();
    }

    protected void Move(float x, float y, int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            // Each frame covers an equal part of the distance: -30 over 3 frames is three moves of
            // -10.
            InputFeed.MouseMove(ToScreen(finger += new Vector2(x, y) / frames));
            Step();
        }
    }

    protected void Lift()
    {
        InputFeed.MouseButton(ToScreen(finger), down: false);
        Step();
    }

    /// <summary>
    /// Uses the centre from the latest layout, so an element just added or changed needs a Step
    /// first.
    /// </summary>
    protected void Press(UIElement element) => Press(PlaceOf(element).Centre);

    protected void Tap(UIElement element)
    {
        Press(element);
        Lift();
    }

    /// <summary>
    /// Screen pixels count up from the bottom, so y is turned over within the layout height of 960
    /// that Start sets up. The place (110, 120) becomes (110, 840) in standard and (220, 1680) in
    /// high definition.
    /// </summary>
    private static Vector2 ToScreen(Vector2 place) => new Vector2(place.X, 960 - place.Y) * UIManager.DefinitionScalar;
}
