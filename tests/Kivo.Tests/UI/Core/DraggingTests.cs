/*
 * Drags controls with a simulated finger and checks where they are during the drag, on release and
 * after settling. Each test lays out its elements, takes a step so that they have a place to be
 * pressed at, and then goes through Press, Move and Lift. Further steps leave time for easing,
 * reordering or scrolling.
 */
namespace Kivo.Tests;

/// <summary>Sliders and children that are carried about.</summary>
public sealed class DraggingTests : ScreenTest
{
    /// <summary>
    /// The expected places are the same for both scalars, so movement has to be converted to layout
    /// units.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ASliderFollowsTheFingerAlongItsTrack(int scalar)
    {
        Start(scalar);
        // The track is 300 high and the handle 100, which leaves 200 of travel. Moving by 50 is
        // therefore 0.25, and the sideways 25 is ignored by the Y axis.
        var track = Add<UIDecorator>(Page, new Rect(100, 100, 40, 300));
        var handle = Add<UIDragControl>(track, new Rect(0, 0, 40, 100), made =>
            (made.DragAxis, made.ReleaseReset, made.DragRootElement) = (UIDragControl.DragAxisType.Y, false, made));
        Step();
        Press(handle);
        Move(25, 50, frames: 2);
        AssertAt(handle, 100, 150, 40, 100);
        Assert.Equal(0.25f, handle.NormalisedPosition.Y, 3);

        // The finger goes far beyond the track, but the handle stops at 100 + 200 = 300 and stays
        // there on release.
        Move(0, 400);
        Lift();
        AssertAt(handle, 100, 300, 40, 100);

        handle.NormalisedPosition = new Vector2(0, 0.5f);
        Step();
        AssertAt(handle, 100, 200, 40, 100);
    }

    [Fact]
    public void ALetGoControlEasesHomeAndSinksBack()
    {
        var card = Add<UIDragControl>(Page, new Rect(100, 100, 50, 50), made => (made.ZIndex, made.DragZOffset) = (2, 5));
        Step();
        Press(card);
        Move(200, 0);
        Lift();
        // Part of the way home the card still has its raised index of 2 + 5, so it does not sink
        // below its neighbours while moving. The index falls back only on arrival.
        Step(14);
        AssertNear(new Vector2(100, 0), card.Offset);
        Assert.Equal(7, card.ZIndex);

        Step(16);
        Assert.Equal((Vector2.Zero, 2), (card.Offset, card.ZIndex));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ACarriedChildTakesItsNewPlaceInAStack(int scalar)
    {
        Start(scalar);
        var stack = Add<UIStackPanel>(Page, made => made.DragToReorder = true);
        UIElement[] cards = [.. Enumerable.Range(0, 3).Select(_ => Add<UIDragControl>(stack, new Rect(0, 0, 200, 100)))];
        Step();
        Press(cards[2]);
        // The third card starts at 200 and is carried to 30, so the first one makes room by moving
        // to 100.
        Move(0, -170);
        Step(90);
        AssertAt(cards[0], 0, 100, 200, 100);

        Lift();
        // Letting go must not make the card jump: it starts from where the finger left it and then
        // settles at 0.
        AssertNear(new Vector2(0, 30), PlaceOf(cards[2]).Position, tolerance: 1);
        Step(90);
        Assert.Equal([cards[2], cards[0], cards[1]], stack.Children);
        AssertAt(cards[2], 0, 0, 200, 100);
        AssertAt(cards[1], 0, 200, 200, 100);
    }

    [Fact]
    public void HeldAtTheEdgeOfAListAControlScrollsItAndStaysUnderTheFinger()
    {
        var list = AddList(Page, new Rect(0, 0, 300, 400), 9);
        // The card is placed first, so it starts at the top, and moving it by 290 brings its lower
        // edge to 390, close to the list's edge at 400.
        var card = Add<UIDragControl>(list.Child!, new Rect(0, 0, 300, 100));
        ((UIPanel)list.Child!).InsertChild(0, card);
        Step();
        Press(card);
        Move(0, 290);
        Step(59);
        Assert.InRange(list.ScrollPosition.Y, -330, -250);

        Step(200);
        // Scrolling stops at the end of the content. The card still shows at 290, so its offset
        // has to make up for the whole distance scrolled.
        Assert.Equal(-600, list.ScrollPosition.Y);
        AssertAt(card, 0, 290, 300, 100);
    }
}
