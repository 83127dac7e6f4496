/*
 * Sends presses, drags and lifts through the input feed and checks which button receives them and
 * which events it raises. Record collects the event names, while Root.InputControl tells who holds
 * the press. A Step before the first press gives the buttons a place to be hit. The tests cover
 * the competitors for a press: overlapping buttons, modal roots, and scrolling lists that take
 * over or clip.
 */
namespace Kivo.Tests;

/// <summary>Which element a press goes to.</summary>
public sealed class RoutingTests : ScreenTest
{
    private static readonly Rect Place = new(100, 100, 100, 60);

    /// <summary>
    /// The button ends at x = 200 and the press is at 199. A slide of 4 leaves the button but stays
    /// near the start, and one of -60 goes far but stays on the button, so both still release. A
    /// slide of 30 does neither.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "release")]
    [InlineData(1, 4, "release")]
    [InlineData(2, 4, "release")]
    [InlineData(1, -60, "release")]
    [InlineData(2, 30, "leave")]
    public void APressEndsInAReleaseNearItsStartOrOnTheButton(int scalar, float slide, string end)
    {
        Start(scalar);
        var events = Record(Add<UIButton>(Page, Place));
        Step();
        Press(new Vector2(199, 120));
        Move(slide, 0);
        Lift();

        Assert.Equal(["click", end], events);
    }

    [Fact]
    public void ThePressPointIsMeasuredFromTheCornerWhateverThePivot()
    {
        var button = Add<UIButton>(Page, Place, made => made.Pivot = new Vector2(0, 1));
        var points = new List<Vector2>();
        Root.AddClickEvent(button, points.Add);
        // The same handler is added twice but must be called once, which Assert.Single checks
        // below.
        Root.AddClickEvent(button, points.Add);
        Step();
        Press(new Vector2(110, 120));

        AssertNear(new Vector2(10, 20), Assert.Single(points));
    }

    /// <summary>
    /// The changes add up from one press to the next. With equal order the later button is in
    /// front, then a higher ZIndex brings the back one forward, and a scale of zero takes it out
    /// again.
    /// </summary>
    [Fact]
    public void TheButtonInFrontTakesThePressUnlessHiddenOrScaledAway()
    {
        var (back, front) = (Add<UIButton>(Page, Place), Add<UIButton>(Page, Place));
        Assert.Same(front, Pressed(() => { }));
        Assert.Same(back, Pressed(() => back.ZIndex = 1));
        Assert.Same(front, Pressed(() => back.Scale = Vector2.Zero));
        Assert.Null(Pressed(() => Page.Visibility = UIElement.VisibilityType.Hidden));

        UIElement? Pressed(Action change)
        {
            change();
            Step();
            Press(Place.Centre);
            // The holder is read before the lift, which ends the press and leaves the next one a
            // clean start.
            var holder = Root.InputControl;
            Lift();
            return holder;
        }
    }

    [Fact]
    public void AModalRootStandsInFrontAndBlocksTheRest()
    {
        var covered = Add<UIButton>(Page, Place, made => made.ZIndex = 12);
        var events = Record(covered);
        var dialog = AddScreen(modal: true);
        // The answer button lies below the covered one without overlapping it, so it is the modal
        // root itself that blocks the first tap.
        var answer = Add<UIButton>(dialog, Place with { Y = 500 });
        answer.onReleaseEvent += _ => dialog.SceneObject.SetActive(false);
        Step();

        Tap(covered);
        Assert.Equal(14, dialog.ZIndex);
        Assert.Empty(events);

        Tap(answer);
        Tap(covered);
        Assert.Equal(["click", "release"], events);
    }

    /// <summary>
    /// The limit lies between 24 and 26 layout units and grows with the definition. The press
    /// starts in the middle of a 100 high item, so even 26 stays on the button, and the "leave" can
    /// only come from the list taking over.
    /// </summary>
    [Theory]
    [InlineData(1, 24, "release")]
    [InlineData(2, 24, "release")]
    [InlineData(1, 26, "leave")]
    public void AListTakesOverATouchThatMovesFarEnough(int scalar, float slide, string end)
    {
        Start(scalar);
        var item = AddList(Page, new Rect(0, 0, 300, 400), 10).Child!.Children[1];
        var events = Record(item);
        Press(item);
        Move(0, -slide);
        Lift();

        Assert.Equal(["click", end], events);
    }

    /// <summary>
    /// Item 5 covers 500 to 600, entirely below the 400 high view.
    /// </summary>
    [Fact]
    public void WhatAListClipsAwayCannotBePressed()
    {
        var item = AddList(Page, new Rect(0, 0, 300, 400), 10).Child!.Children[5];
        Press(item);

        Assert.Null(Root.InputControl);
        Assert.Equal(UIClipper.ClipStatus.Total, item.PreviousClipStatus);
    }

    [Fact]
    public void ALongPressFiresOnceAndTheFocusMovesWithinAPanel()
    {
        var (first, second) = (Add<UIButton>(Page, Place), Add<UIButton>(Page, Place with { X = 300 }));
        int longPresses = 0;
        second.onLongClickEvent += _ => longPresses++;
        Step();
        Tap(first);
        Press(second);
        // Together with the frame inside Press this makes 56 frames, which is still too short for
        // a long press. The 100 that follow are enough, and must not fire it twice.
        Step(55);
        Assert.Equal(0, longPresses);

        Step(100);
        Lift();
        Assert.Equal((1, UIControl.StateType.Normal, UIControl.StateType.Focus), (longPresses, first.State, second.State));
    }

    /// <summary>
    /// Values reach properties by name, and the number 1 becomes the enum value Hidden. The
    /// "Flavour" entry must not log an error, or Dispose would fail the test.
    /// </summary>
    [Fact]
    public void AModifierWritesItsValuesWhenTheStateChanges()
    {
        var button = Add<UIButton>(Page, Place);
        var face = AddBox(button, 10, 10);
        face.SceneObject.AddComponent<UIControlStateModifier>().Modifiers =
        [
            new(UIControl.StateType.Pressed, "Width", new(30f)),
            new(UIControl.StateType.Pressed, "Visibility", new(1)),
            new(UIControl.StateType.Pressed, "Flavour", new("Mint")),
        ];
        Step();
        Assert.Equal(10, face.Width);

        Press(button);
        Assert.Equal((30, UIElement.VisibilityType.Hidden), (face.Width, face.Visibility));
    }
}
