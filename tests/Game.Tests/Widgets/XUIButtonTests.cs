/*
 * Presses one button in different states and compares the handlers called, the sounds posted and
 * the colour of its frame. The constructor gives each handler a word to append to calls, so a
 * single list shows both which handlers ran and in what order. Hold starts a press and leaves it
 * open for the test to lift, slide or interrupt.
 */
namespace Fieldora.Tests;

/// <summary>How a button looks, sounds and answers while it is pressed or disabled.</summary>
public sealed class XUIButtonTests : ControlTest
{
    private readonly List<string> calls = [];
    private readonly XUIButton button;

    public XUIButtonTests()
    {
        button = AddButton(Page, "Play", 100);
        button.SetPressHandler(_ => calls.Add("press"));
        button.SetReleaseHandler(_ => calls.Add("release"));
        button.SetTapHandler(_ => calls.Add("tap"));
        button.SetTapDisabledHandler(_ => calls.Add("refusal"));
    }

    private Colour FrameColour => button.GetComponentInChildren<UIBorder>()!.Colour;

    [Fact]
    public void ATapTintsThenSoundsAndSlidingOffDoesNotTap()
    {
        Hold();
        Assert.Equal(Colour.Grey, FrameColour);
        Lift();
        Hold();
        Move(200, 0);
        Lift();

        // A completed tap ends in "tap" without "release". Sliding by 200 leaves the button, which
        // is 100 wide, so the second press ends in "release" and posts no sound.
        Assert.Equal(["press", "tap", "press", "release"], calls);
        Assert.Equal(["UI_Select"], Sounds);
        Assert.Equal(Colour.White, FrameColour);
    }

    [Fact]
    public void AButtonDisabledBeforeItStartsIsFadedAndRefuses()
    {
        button.Enable(false);
        Hold();
        Lift();

        Assert.Equal(["refusal"], calls);
        Assert.Equal(Colour.White.WithAlpha(0.5f), FrameColour);
    }

    [Fact]
    public void TheFadeFollowsTheButtonWhenItsFrameIsSwapped()
    {
        var tint = button.GetTintHandler()!;
        var (first, second) = (tint.uiBorder, Add<UIBorder>(Page, frame => frame.Colour = Colour.Grey));
        button.Enable(false);
        tint.uiBorder = second;
        // The new frame fades from its own grey, not from the white of the first.
        Assert.Equal(Colour.Grey.WithAlpha(0.5f), second.Colour);

        button.Enable(true);
        tint.uiBorder = first;
        // FrameColour still reads the first frame, because the second hangs under Page and not
        // under the button.
        Assert.Equal(Colour.White, FrameColour);
    }

    [Fact]
    public void DisablingAHeldButtonTapsItAndAHandlerCanSilenceItsTap()
    {
        // The assigned value is also what goes into calls, so one expression both silences the tap
        // and records it.
        button.SetTapHandler(_ => calls.Add(XUIButton.nextTapSound = ""));
        Hold();
        // No Lift follows: disabling alone has to complete the tap.
        button.Enable(false);

        Assert.Equal(["press", ""], calls);
        Assert.Empty(Sounds);
    }

    [Theory]
    [InlineData("gate", 0)]
    [InlineData("gate", 200)]
    [InlineData("screen", 0)]
    public void AnInterruptedPressEndsWithoutATap(string interruption, float slide)
    {
        Hold();
        if (interruption == "gate")
        {
            CloseInputGate();
        }
        else
        {
            Root.SceneObject.SetActive(false);
        }

        // The pointer still moves and lifts after the interruption, which must add neither a tap
        // nor a second release.
        Move(slide, 0);
        Lift();

        Assert.Equal(["press", "release"], calls);
        Assert.Equal(Colour.White, FrameColour);
        Assert.False(button.GetTintHandler()!.IsHeld);
    }

    private void Hold()
    {
        // The step lets a newly added button start before it is pressed.
        Step();
        Press(ElementOf(button));
    }
}
