/*
 * Drives a scroll viewer with simulated presses, moves and frames, then compares where its content
 * comes to rest. Tests that drag call Grab first, so that the viewer owns the touch before Move
 * starts to count, and then Step until glides, springs and snaps have run out. Vertical positions
 * go from 0 at the top into negative numbers, while horizontal ones grow positive. Items are 100
 * high in a window of 400, so ten of them give a range of 600.
 */
namespace Kivo.Tests;

/// <summary>Dragging, gliding and springing back in a scroll viewer.</summary>
public sealed class ScrollingTests : ScreenTest
{
    private static readonly Rect Window = new(0, 0, 300, 400);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheContentFollowsTheFingerAndGlidesOn(int scalar)
    {
        Start(scalar);
        var list = AddList(Page, Window, 20);
        Grab(list, 0, -30);
        Move(0, -100, frames: 5);
        // The third item starts at 200 and has moved by the 100 of Move; the 30 spent in Grab is
        // not scrolled.
        AssertAt(list.Child!.Children[2], 0, 100, 300, 100);

        Lift();
        Assert.True(list.Moving);
        // Shrinking by a tenth a frame, a speed of 20 sums to 20 / 0.1 = 200. With the 100 already
        // dragged the list rests at -300, after division by the scalar because the position is in
        // pixels.
        Step(200);

        // Twenty a frame, a tenth less in each frame after.
        AssertNear(new Vector2(0, -300), list.ScrollPosition / scalar, tolerance: 1);
    }

    [Theory]
    [InlineData(10, 200)]
    [InlineData(3, 100)]
    public void PulledPastItsEndTheContentStopsAndSpringsBack(int items, float farthest)
    {
        var list = AddList(Page, Window, items);
        Grab(list, 0, 30);
        Move(0, 300, frames: 10);
        // The finger is still down, so the content holds its stretched place and does not return
        // yet. The same pull of 300 reaches 200 with ten items but 100 with three, which do not
        // fill the window.
        Step(10);
        Assert.Equal(farthest, list.ScrollPosition.Y, 1);

        Lift();
        Step(200);
        Assert.Equal(0, list.ScrollPosition.Y);
    }

    [Fact]
    public void AViewerSwitchedOffInMidDragComesToRestInsideItsRange()
    {
        var list = AddList(Page, Window, 10);
        Grab(list, 0, 30);
        Move(0, 150, frames: 3);
        list.Enabled = false;
        // The finger leaves while the viewer is disabled and its content is pulled past the top,
        // so the return to 0 has to happen once it is enabled again.
        Lift();
        list.Enabled = true;
        Step(200);

        Assert.Equal(0, list.ScrollPosition.Y);
    }

    [Fact]
    public void WithNoButtonHeldTheContentNeverFollowsTheMouse()
    {
        var list = AddList(Page, Window, 10);
        Tap(list);
        // Calling the handler directly delivers a click while no button is down, which must not
        // leave the viewer focused or capturing the mouse.
        list.OnClick(Vector2.Zero);
        Move(0, -100, frames: 5);

        Assert.False(list.HasFocus || list.GetMouseCaptured());
        Assert.Equal(Vector2.Zero, list.ScrollPosition);
    }

    [Fact]
    public void ScrollingClipsEverythingInTheContentAgainWithoutALayout()
    {
        var list = AddList(Page, Window, 10);
        var labels = Array.ConvertAll(list.Child!.Children, item => Add<UIElement>(item));
        Step();
        list.SetTargetPosition(new Vector3(0, -250, 0), immediate: true);
        // Empty queues show that the scroll asked for neither a measure nor an arrange, so the new
        // clip states below come from the scroll itself.
        Assert.Empty(Root.MeasureQueue.Concat(Root.ArrangeQueue));

        Step();
        // The window now shows 250 to 650 of the content: items 0 and 1 are gone (T), item 2 at
        // 200 to 300 is cut (P), items 3 to 5 are whole (N) and item 6 at 600 to 700 is cut again.
        Assert.Equal("TTPNNNP", string.Concat(labels[..7].Select(label => label.PreviousClipStatus.ToString()[0])));
    }

    [Fact]
    public void TargetsAreHeldToTheRangeAndItsLimits()
    {
        var list = AddList(Page, Window, 10);
        list.SetTargetPosition(new Vector3(50, -5000, 0), immediate: true);
        // The list has no sideways range, so 50 becomes 0, and -5000 stops at the end, 400 - 1000
        // = -600.
        Assert.Equal(new Vector2(0, -600), list.ScrollPosition);

        list.VerticalLimitMax = 800;
        list.SetTargetPosition(Vector3.Zero, immediate: false);
        Step(22);
        // Without the immediate flag the list is still on its way after 22 frames, having covered
        // 360 to 365 of the 600.
        Assert.InRange(list.ScrollPosition.Y, -240, -235);
    }

    [Theory]
    [InlineData(-30, 0)]
    [InlineData(-70, -100)]
    public void ASlowDragSnapsToTheNearestChild(float drag, float rest)
    {
        var list = AddList(Page, Window, 10);
        list.SnapToNearestChild = true;
        Grab(list, 0, -30);
        Move(0, drag);
        // Two frames without movement come before the lift, so the resting place depends on
        // distance: 30 is nearer to item 0, and 70 is nearer to item 1 at -100.
        Step(2);
        Lift();
        Step(200);

        Assert.Equal(rest, list.ScrollPosition.Y);
    }

    [Fact]
    public void ASwipeTurnsOnePageAndTheDotsFollow()
    {
        var list = AddList(Page, Window, 3, horizontal: true);
        list.SnapToNearestChild = list.DetectSwipeSnap = true;
        list.SnapLocation = UIScrollViewer.SnapLocationType.HorizontalLeft;
        (list.Atlas, list.PageIndicator) = (MakeAtlas(), "Bar");
        ((UIStackPanel)list.Child!).Paginate = true;
        Step(2);
        Grab(list, -30, 0);
        // A move of 40 is far less than half of a 300 page, so snapping to the nearest child would
        // go back to 0; swipe detection is what carries it on to 300.
        Move(-40, 0);
        Step(2);
        Lift();
        Step(200);

        Assert.Equal(300, list.ScrollPosition.X);
        // Each dot has four vertices, hence the chunks. The second dot has twice the alpha of its
        // neighbours because the second page is showing.
        var dots = list.GetComponent<MeshHolder>()!.Mesh!;
        Assert.Equal([0.25f, 0.5f, 0.25f], dots.Colours.ToArray().Chunk(4).Select(dot => dot[0].A));
        // Vertices are measured from the pivot with Y upwards. From the middle of the window, -184
        // lies 384 below the top, which leaves 16 for the dot above the lower edge.
        Assert.Equal(new Vector3(-40, -184, -20), dots.Vertices[0]);
    }

    [Fact]
    public void TheWheelScrollsOnlyTheForemostListUnderThePointer()
    {
        var outer = AddList(Page, Window, 8, horizontal: true);
        var inner = AddList(outer.Child!.Children[0], Window with { Width = 100 }, 10);
        var beside = AddList(Page, Window with { X = 320 }, 10);
        Move(50, 50);
        InputFeed.Wheel(-2);
        Step(200);

        AddScreen(modal: true);
        // The modal screen now covers the lists, so this notch must be lost. Two notches gave
        // -240, and a third getting through would show in that number.
        InputFeed.Wheel(-1);
        Step(200);

        Assert.Equal(new Vector2(0, -240), inner.ScrollPosition);
        Assert.Equal(Vector2.Zero, outer.ScrollPosition);
        Assert.Equal(Vector2.Zero, beside.ScrollPosition);
    }

    [Fact]
    public void ASidewaysDragPassesToTheViewerBehind()
    {
        var outer = AddList(Page, Window, 8, horizontal: true);
        var inner = AddList(outer.Child!.Children[0], Window with { Width = 100 }, 10);
        Grab(inner, -30, 0);
        Move(-11, 0);
        Step();
        Move(-5, 0);

        Assert.Same(outer, Root.InputControl);
        // The inner list scrolls vertically, so the sideways movement goes to the outer one. The
        // 30 and the 11 are used up in handing over, and the last 5 is what scrolls.
        AssertNear(new Vector2(5, 0), outer.ScrollPosition);
    }

    [Fact]
    public void EachBarPieceIsDrawnInItsPlaceAndTheContentStaysClearOfTheTopBar()
    {
        var list = AddList(Page, Window, 8);
        list.Atlas = MakeAtlas();
        list.VerticalBackground = list.VerticalSlider = list.HorizontalBackground = "Bar";
        list.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Auto;
        list.HorizontalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Visible;
        Step();
        list.SetTargetPosition(new Vector3(0, -200, 0), immediate: true);
        Step();

        var mesh = list.GetComponent<MeshHolder>()!.Mesh!;
        var corners = mesh.Vertices.ToArray().Select(vertex => new Vector2(vertex.X, -vertex.Y) + list.PivotPoint).Chunk(16);
        // The pieces are the top bar, the side bar and its slider, 16 vertices each. With 384 of
        // 800 in view, the slider is 384 * 384 / 800 = 184 long and starts at 200 / 800 * 384 =
        // 96.
        Assert.Equal(
            [new Rect(0, 0, 284, 16), new Rect(284, 0, 16, 384), new Rect(284, 96, 16, 184)],
            corners.Select(piece => new Rect(piece[0], Vector2.Round(piece[^1] - piece[0]))));
        Assert.Equal(Enumerable.Range(0, 48), mesh.Triangles.ToArray().Distinct().Order());
        Assert.Equal(16 - 200, list.Child!.FinalRect.Y);
    }

    private static UIAtlas MakeAtlas()
    {
        // The atlas names its material by this resource path, so the path must be registered
        // before the atlas is used. The 16 by 16 source size is the bar thickness and dot size the
        // tests count on.
        Resources.Register("Bars", () => new Material("Kivo/GUI/Transparent") { Name = "Bars", MainTexture = new Texture(16, 16) });
        var level = new UIAtlas.UILOD { materialResourcePath = "Bars" };
        level.spriteUVs.Add(new() { sourceWidth = 16, sourceHeight = 16 });
        return new UIAtlas { lodInfoSD = level, sprites = [new() { name = "Bar" }] };
    }

    /// <summary>Presses an item and moves far enough for the viewer to take the touch.</summary>
    private void Grab(UIScrollViewer viewer, float x, float y)
    {
        // The centre of a 400 window is at 200, on the seam between two items; adding 7 puts the
        // press clearly inside one.
        Press(PlaceOf(viewer).Centre + new Vector2(7));
        Move(x, y);
    }
}
