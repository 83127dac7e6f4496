/*
 * Feeds raw mouse, key and text events through InputFeed and checks what recognizers, text entry
 * and system dialogs make of them once frames are stepped. The constructor adds one tap, one long
 * press and one pinch recognizer to Gestures for each test, so they all see the same pointer. Fed
 * events take effect in a later Step, and holding a button means stepping frames between press and
 * release.
 */
namespace Engine.Tests;

/// <summary>Gestures, typing and system dialogs, from fed events.</summary>
public class InputTests : EngineTest
{
    private static readonly Vector2 spot = new(100f, 200f);

    private readonly LongPressRecognizer longPress = new(minDuration: 0.5f, allowableMovement: 16f);
    private readonly PinchRecognizer pinch = new();
    private int taps;

    public InputTests()
    {
        var tap = new TapRecognizer(maxDuration: 0.4f, maxMovement: 32f);
        tap.Recognized += _ => taps++;
        Array.ForEach<GestureRecognizer>([tap, longPress, pinch], Gestures.Add);
    }

    /// <summary>
    /// The limits are 0.4 seconds, which is 24 frames, and 32 units of movement. Ten frames and 20
    /// units pass, 40 units is too far and 40 frames is too long. With zero frames, press and
    /// release arrive before the same step and must still count.
    /// </summary>
    [Theory]
    [InlineData(0, 0f, 1)]
    [InlineData(10, 20f, 1)]
    [InlineData(10, 40f, 0)]
    [InlineData(40, 0f, 0)]
    public void OnlyAShortStillClickIsATapHoweverInstant(int heldFrames, float moved, int expectedTaps)
    {
        InputFeed.MouseButton(spot, down: true);
        Step(heldFrames);
        InputFeed.MouseButton(spot + new Vector2(moved, 0f), down: false);
        Step(2);

        Assert.Equal(expectedTaps, taps);
    }

    [Fact]
    public void ALongPressNeedsOnlyTimeAndLosingFocusLetsGoOfIt()
    {
        InputFeed.MouseButton(spot, down: true);
        Step(35);
        Assert.Equal(GestureState.RecognizedAndStillRecognizing, longPress.State);

        App.SetFocus(false);
        Step();

        // Losing focus ends the press as a release would, but the last location stays readable.
        Assert.Equal((GestureState.Idle, spot), (longPress.State, longPress.LastTouchLocation));
        Assert.True(RawInput.MouseReleased());
    }

    [Fact]
    public void TheWheelAndAnAltDragBothPinch()
    {
        InputFeed.Wheel(-2f);
        Step();
        Assert.Equal(28.8f, pinch.DistanceChange, 0.01f);
        // A wheel has no release event, so the pinch has to end by itself once the wheel is quiet.
        Step(20);
        Assert.Equal(GestureState.Idle, pinch.State);

        InputFeed.Key(Key.LeftAlt, down: true);
        InputFeed.MouseButton(new Vector2(120f, 480f), down: true);
        InputFeed.MouseMove(new Vector2(170f, 480f));
        Step(2);
        // The pointer moved 50 but the distance changed by 100, as it does when a second touch
        // mirrors the first.
        Assert.Equal((GestureState.RecognizedAndStillRecognizing, 100f), (pinch.State, pinch.DistanceChange));
    }

    [Fact]
    public void TheEscapeThatCancelsTypingIsNotAlsoTheBackKey()
    {
        var entry = TextEntry.Open("Clu");
        InputFeed.Text("bş");
        InputFeed.Key(Key.Backspace, down: true);
        InputFeed.Key(Key.Escape, down: true);
        Step();

        // The events apply in the order fed: "Clu" becomes "Clubş", Backspace leaves "Club", and
        // Escape cancels without undoing the text. The entry uses up the Escape, so RawInput does
        // not show it.
        Assert.Equal(("Club", true, false), (entry.Text, entry.WasCancelled, RawInput.KeyPressed(Key.Escape)));
    }

    [Fact]
    public void SystemDialogsTakeThePointerAndAnswerInTurn()
    {
        List<string?> answers = [];
        SystemDialogs.ShowMessage("Title", "Sure?", ["No", "Yes"], answers.Add);
        SystemDialogs.ShowPrompt("Title", "Name?", "Cancel", "OK", answers.Add);
        SystemDialogs.ShowCard("Title", "Wait", 0.5f, ranOut => answers.Add($"{ranOut}"));

        Vector2 yes = SystemDialogs.Current!.ButtonArea(1).Centre;
        InputFeed.MouseButton(yes, down: true);
        InputFeed.MouseButton(yes, down: false);
        InputFeed.Text("Ada");
        InputFeed.Key(Key.Enter, down: true);
        // The card's half second takes 30 frames and must run only after the two earlier dialogs
        // are answered; 40 frames leave room for all three.
        Step(40);

        Assert.Equal(["Yes", "Ada", "True"], answers);
        // The click on the button was a short still one, so a tap here would mean that the dialog
        // let the pointer through.
        Assert.Equal(0, taps);
    }
}
