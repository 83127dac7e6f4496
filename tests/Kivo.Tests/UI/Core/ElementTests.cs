/*
 * Runs a headless engine frame by frame and checks where an element ends up, what a copy shares
 * with its source, and what an idle tree costs. The base class has already started a 640 by 960
 * screen with Root and Page before a test body runs. Most tests add elements under Page, call Step
 * so that layout happens, and compare places in layout units; a later edit needs another Step
 * before it shows. Layers, bindings and property events are checked without a frame, since they
 * answer at once.
 */
using static Kivo.UIElement;

namespace Kivo.Tests;

/// <summary>The size and place of a single element.</summary>
public sealed class ElementTests : ScreenTest
{
    /// <summary>
    /// The expected sizes follow from the smaller of width / 640 and height / 960. For 1080 by 1920
    /// these are 1.6875 and 2, so the layout is 640 by 1137.78, and the scalar of 2 makes the root
    /// 1280 by 2275.56. RenderSize therefore includes the scalar, unlike the places that PlaceOf
    /// returns.
    /// </summary>
    [Theory]
    [InlineData(640, 960, 1, 640, 960)]
    [InlineData(960, 1280, 1, 720, 960)]
    [InlineData(640, 1136, 1, 640, 1136)]
    [InlineData(1080, 1920, 2, 1280, 2275.56f)]
    public void TheScreenDecidesDefinitionAndRootSize(int width, int height, int scalar, float rootWidth, float rootHeight)
    {
        Runtime.Start(new HeadlessHost { ScreenWidth = width, ScreenHeight = height });
        UIManager.Create();
        var root = AddScreen();
        Step();

        Assert.Equal(scalar, UIManager.DefinitionScalar);
        AssertNear(new Vector2(rootWidth, rootHeight), root.RenderSize.ToVector());
    }

    /// <summary>
    /// Inset takes left, right, top and bottom, so the 640 wide page leaves a slot from 10 to 610.
    /// A 100 wide box starts at 10 on the left, at 610 - 100 = 510 on the right and at 10 + (600 -
    /// 100) / 2 = 260 in the centre. Stretch cannot widen a fixed width, so it centres as well. The
    /// top is the margin of 20 plus the offset of 5.
    /// </summary>
    [Theory]
    [InlineData(1, HorizontalAlignmentType.Left, 10)]
    [InlineData(1, HorizontalAlignmentType.Stretch, 260)]
    [InlineData(2, HorizontalAlignmentType.Center, 260)]
    [InlineData(2, HorizontalAlignmentType.Right, 510)]
    public void MarginsAlignmentAndOffsetActAlikeInBothDefinitions(int scalar, HorizontalAlignmentType alignment, float x)
    {
        Start(scalar);
        var box = AddBox(Page, 100, 40);
        (box.Margin, box.HorizontalAlignment, box.Offset) = (new Inset(10, 30, 20, 0), alignment, new Vector2(0, 5));
        // The pivot must not move a box that is not scaled, so the expected places ignore it.
        box.Pivot = new Vector2(0.2f, 1);
        Step();

        AssertAt(box, x, 25, 100, 40);
    }

    [Fact]
    public void TheMinimumWinsOverAFixedSizeAndTheMaximumStopsStretching()
    {
        var small = Add<UIElement>(Page, box => (box.Width, box.MinWidth, box.MaxHeight) = (100, 150, 80));
        Step();

        Assert.Equal(new Size(150, 80), small.RenderSize);
    }

    [Fact]
    public void AChildKeepsItsPlaceWhenOnlyItsParentGrows()
    {
        var frame = Add<UIDecorator>(Page, new Rect(0, 0, 100, 100));
        var box = AddBox(frame, 20, 20);
        Step();
        // The first Step gave the child a valid place, so this edit tests that the place survives,
        // not that it is found for the first time.
        frame.Width = 300;
        Step();

        AssertAt(box, 0, 0, 20, 20);
    }

    /// <summary>
    /// The top of the last child tells how much room the ones before it take. The first is 40 high:
    /// hidden it still holds 40, collapsed it holds 0. A 25 high child put in front makes 65, and
    /// destroying the first leaves 25.
    /// </summary>
    [Fact]
    public void AStackFollowsChildrenThatHideCollapseArriveAndAreDestroyed()
    {
        var stack = Add<UIStackPanel>(Page);
        var (first, last) = (AddBox(stack, 50, 40), AddBox(stack, 50, 60));
        Assert.Equal(40, TopAfter(() => first.Visibility = VisibilityType.Hidden));
        Assert.Equal(0, TopAfter(() => first.Visibility = VisibilityType.Collapsed));
        Assert.Equal(40, TopAfter(() => first.Visibility = VisibilityType.Visible));

        var added = AddBox(stack, 50, 25);
        Assert.Equal(65, TopAfter(() => stack.InsertChild(0, added)));
        Assert.Equal([added, first, last], stack.Children);
        Assert.Equal(25, TopAfter(first.SceneObject.Destroy));
        Assert.Equal(0, TopAfter(() => stack.ReOrderChildren([2, 0])));

        float TopAfter(Action change)
        {
            change();
            Step(2);
            return PlaceOf(last).Y;
        }
    }

    [Fact]
    public void AnEmptyElementAddedLateStillFillsItsCell()
    {
        var late = Add<UIElement>(Page);
        Step();

        AssertAt(late, 0, 0, 640, 960);
    }

    /// <summary>
    /// The copied row is the second one in the stack, so its button lies at x = 200 + 10 and y = 80
    /// + 10 + 3, and measures 640 - 200 - 20 by 80 - 20. The source button has its handlers before
    /// the copy is made, so the empty list at the end proves that they did not come along.
    /// </summary>
    [Fact]
    public void ACopyOfALiveTreeIsLaidOutAndTouchedOnItsOwn()
    {
        var stack = Add<UIStackPanel>(Page);
        var row = Add<UIGrid>(stack, grid => (grid.Height, grid.ColumnDefinitions) = (80, [new() { Width = new(200) }, new()]));
        var button = Add<UIButton>(row, made => (made.Column, made.Offset, made.Margin) = (1, new Vector2(0, 3), new Inset(10)));
        var original = Record(button);
        Step();

        var copy = row.SceneObject.Instantiate(stack.Transform).GetComponentInChildren<UIButton>()!;
        var copied = Record(copy);
        Step();
        Tap(copy);

        AssertAt(copy, 210, 93, 420, 60);
        Assert.NotSame(button.RenderTransform, copy.RenderTransform);
        Assert.NotSame(row.ColumnDefinitions[0], ((UIGrid)copy.Parent!).ColumnDefinitions[0]);
        Assert.Equal(["click", "release"], copied);
        Assert.Empty(original);
    }

    [Fact]
    public void AnUnchangingTreeDoesNoLayoutAndAllocatesNothing()
    {
        var list = AddList(Page, new Rect(0, 0, 300, 400), 10);
        list.SnapToNearestChild = true;
        var probe = Add<Probe>(list.Child!.Children[0]);
        Add<UIDragControl>(Page, new Rect(400, 0, 50, 50));
        Press(list);
        Move(0, -30, frames: 3);
        Lift();
        // The drag leaves the list to settle on a child, and this wait lets the movement end
        // before anything is counted.
        Step(400);

        probe.Passes = 0;
        // The counter is read directly around the frames, and the difference is taken before the
        // first assertion runs, so the test's own garbage stays out of it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(60);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(0, probe.Passes);
        Assert.False(Root.RequiresUpdate);
    }

    /// <summary>
    /// Zero, negative and infinite sizes go through layout with clipping on, and then through a
    /// press, a drag and a lift. At the end no control may still hold the input.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    [InlineData(float.PositiveInfinity)]
    public void OddSizesNeitherThrowNorHang(float size)
    {
        UIElement[] panels =
        [
            Add<UIGrid>(Page), Add<UIStackPanel>(Page), Add<UIWrapPanel>(Page), Add<UIDockPanel>(Page),
            Add<UIUniformGrid>(Page), Add<UITabPanel>(Page), Add<UICanvas>(Page), Add<UIScrollViewer>(Page),
        ];
        foreach (var panel in panels)
        {
            panel.ClipContents = true;
            Add<UIButton>(panel, new Rect(0, 0, size, size));
            AddBox(panel, size, 10);
        }

        Step(3);
        Press(new Vector2(5, 5));
        Move(50, 50);
        Lift();

        Assert.Null(Root.InputControl);
    }

    /// <summary>
    /// Setting 10 again is no change, so it stays silent. The change to 20 reaches "any" and
    /// "once", and 30 reaches "any" alone. The box is no UIButton, so "button" hears nothing, and
    /// by 40 the subscribers are disposed.
    /// </summary>
    [Fact]
    public void SubscribersHearOnlyRealChangesOfTheirClassUntilDisposed()
    {
        var (box, heard) = (AddBox(Page, 10, 10), new List<string>());
        using (new PropertyChangedSubscriber<UIElement>(nameof(UIElement.Height)).Do(_ => heard.Add("any")))
        using (new PropertyChangedSubscriber<UIElement>(nameof(UIElement.Height)).DoOnce(_ => heard.Add("once")))
        using (new PropertyChangedSubscriber<UIButton>(nameof(UIElement.Height)).Do(_ => heard.Add("button")))
        {
            box.Height = 10;
            box.Height = 20;
            box.Height = 30;
        }

        box.Height = 40;
        Assert.Equal(["any", "once", "any"], heard);
    }

    [Fact]
    public void MeshComponentsOutliveTheirUseBySixFrames()
    {
        var box = AddBox(Page, 10, 10);
        var renderer = UIManager.ObtainMeshRenderer(box, 0);
        UIManager.ReleaseMeshInfo(box, immediate: false);
        Step(5);
        Assert.Same(renderer, UIManager.ObtainMeshRenderer(box, 0));

        // Obtaining the renderer took it back into use, so it has to be released again before the
        // wait for its destruction can begin.
        UIManager.ReleaseMeshInfo(box, immediate: false);
        Step(6);
        Assert.True(renderer.IsDestroyed);
    }

    [Fact]
    public void ChangingTheRootsLayerMovesOnlyWhatWasOnItsOldOne()
    {
        var (moved, kept) = (AddBox(Page, 10, 10), AddBox(Page, 10, 10));
        kept.SceneObject.Layer = 3;
        Root.Layer = 5;

        Assert.Equal((5, 3), (moved.SceneObject.Layer, kept.SceneObject.Layer));
    }

    [Fact]
    public void ARootFindsBoundElementsAndSkipsDestroyedOnes()
    {
        var (gone, living) = (AddBox(Page, 10, 10), Add<UIButton>(Page));
        Page.SceneObject.AddComponent<UIBinding>(made =>
            made.bindings = [new() { id = "Go", element = gone }, new() { id = "Go", element = living }]);
        // DestroyNow takes effect without a frame, so the lookups below meet a binding whose
        // element is already gone.
        gone.SceneObject.DestroyNow();

        Assert.Equal([living], Root.GetBinding("Go")!);
        Assert.Same(living, Root.GetFirstBinding<UIButton>("Go"));
        Assert.Null(Root.GetBinding("Stop"));
    }

    /// <summary>
    /// Counts measuring, arranging and rendering in one number, so zero passes means that none of
    /// the three ran. It asks for no room of its own.
    /// </summary>
    private sealed class Probe : UIElement
    {
        public int Passes { get; set; }

        protected override Size MeasureOverride(Size constraint) => Count(Size.Zero);

        protected override Size ArrangeOverride(Size arrangeSize) => Count(arrangeSize);

        protected override void RenderOverride() => Passes++;

        private Size Count(Size result)
        {
            Passes++;
            return result;
        }
    }
}
