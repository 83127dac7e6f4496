/*
 * Exercises the static helpers of UIUtility on small trees: rectangles and offsets, finding the
 * element at a point, touch handlers on plain scene objects, and debug outlines. Most tests step a
 * frame after building, so that layout has placed the elements before a helper reads them.
 */
namespace Kivo.Tests;

/// <summary>Rectangles, look-ups and touch handlers by scene object.</summary>
public sealed class UtilityTests : ScreenTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void RectanglesAreInPixelsAndOffsetsInLayoutUnits(int scalar)
    {
        Start(scalar);
        var box = Add<UIElement>(Page, new Rect(30, 70, 100, 40));
        Step();

        // This rectangle is relative to the middle of the box, hence minus half of 100 and of 40.
        // Its height is negative, as in CalculateRenderRect, while CalculateRenderRect2 returns a
        // positive one.
        Assert.Equal(Scaled(-50, -20, 100, -40), UIUtility.CalculateRenderRectNoTransform(box));
        Assert.Equal(Scaled(30, 70, 100, -40), UIUtility.CalculateRenderRect(box, uiSpace: false));
        Assert.Equal(Scaled(30, 70, 100, 40), UIUtility.CalculateRenderRect2(box, uiSpace: false));
        // Offsets stay at 30 and 70 for both scalars, and a null ancestor gives zero.
        Assert.Equal((new Vector2(30, 70), Vector2.Zero), (UIUtility.Offset(box, Page), UIUtility.Offset(box, null)));

        Rect Scaled(float x, float y, float width, float height) => new(x * scalar, y * scalar, width * scalar, height * scalar);
    }

    [Fact]
    public void LookUpsFindWhatIsDrawnTouchedAndScrolled()
    {
        var list = AddList(Page, new Rect(0, 0, 300, 400), 3);
        var item = list.Child!.Children[1];
        var frame = Add<UIBorder>(item);
        var fragment = Add<UIRoot>(frame, root => root.Passthrough = true);
        Step();
        Press(item);

        Assert.Same(frame, UIUtility.GetVisibleUIAtUIPoint(Root, new Vector2(150, 150)));
        Assert.Null(UIUtility.GetVisibleUIAtUIPoint(Root, new Vector2(150, 50)));
        // The default point is the top left corner, outside the item, yet the item is found: the
        // answer follows the press made above.
        Assert.Same(item, UIUtility.GetVisibleUIAtScreenPoint(default));
        Assert.Null(UIUtility.GetVisibleUIAtScreenPoint(default, layer: 5));
        // The fragment has a root of its own, so the search for a viewer has to go on beyond that
        // root.
        Assert.Equal((true, false), (UIUtility.GetIsInScrollViewer(fragment), UIUtility.GetIsInScrollViewer(Page)));

        frame.Visibility = UIElement.VisibilityType.Hidden;
        Assert.Null(UIUtility.GetVisibleUIAtUIPoint(Root, new Vector2(150, 150)));
    }

    [Fact]
    public void AnObjectHearsTheTouchesOfTheElementAroundItUntilItStopsListening()
    {
        var button = Add<UIButton>(Page, new Rect(100, 100, 100, 100));
        // The model is a plain scene object under the button, so its handlers must be attached to
        // the element found among its parents.
        var model = new SceneObject("Model", button.Transform);
        HashSet<string> heard = [];
        UIUtility.AddClickEvent(model, Click);
        UIUtility.AddDragEvent(model, Drag);
        UIUtility.AddLeaveEvent(model, Leave);
        UIUtility.AddReleaseEvent(model, Release);
        Step();
        Assert.Equal(["click", "drag", "leave", "release"], TapAndSlideOff());

        UIUtility.RemoveClickEvent(model, Click);
        UIUtility.RemovDragEvent(model, Drag);
        UIUtility.RemoveLeaveEvent(model, Leave);
        UIUtility.RemoveReleaseEvent(model, Release);
        Assert.Empty(TapAndSlideOff());

        void Click(Vector2 point) => heard.Add("click");
        void Drag(Vector2 point) => heard.Add("drag");
        void Leave(Vector2 point) => heard.Add("leave");
        void Release(Vector2 point) => heard.Add("release");

        IEnumerable<string> TapAndSlideOff()
        {
            heard.Clear();
            Tap(button);
            Press(button);
            // From the middle of a button 100 wide, 200 sideways ends well outside it, giving
            // drags and then a leave.
            Move(200, 0, frames: 10);
            Lift();
            // The set folds repeated drags into one entry, and sorting removes any dependence on
            // event order. Order is lazy, so the result must be read before the next call clears
            // the set.
            return heard.Order();
        }
    }

    [Fact]
    public void DebugOutlinesAreClosedLoopsJustInFront()
    {
        var box = AddBox(Page, 100, 40);
        Vector2[] triangle = [new(1, 2), new(3, 4), new(5, 0)];
        Step();

        // Four starting points for four corners mean that the last line runs back to the first
        // corner. Y is negated because layout counts downwards, and Z is -1.
        Assert.Equal(
            [new(0, -40, -1), new(100, -40, -1), new(100, 0, -1), new(0, 0, -1)],
            DebugLines.DrawnBy(() => UIUtility.DebugOutlineElement(box, Colour.Red)).Select(line => line.From));
        Assert.Equal(
            [new(3, -4, -1), new(5, 0, -1), new(1, -2, -1)],
            DebugLines.DrawnBy(() => UIUtility.DebugOutlinePoints(triangle, Colour.Red)).Select(line => line.To));
    }
}
