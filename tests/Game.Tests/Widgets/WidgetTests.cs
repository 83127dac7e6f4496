/*
 * Drives three controls through simulated presses, drags and typing. Each test lays out named
 * elements on Page, binds a control to them, then advances frames and reads the control back. The
 * stepper and the wheel are polled through Update, while the text field gets its result through
 * callbacks.
 */
namespace Fieldora.Tests;

/// <summary>The option stepper, the colour wheel and the text field.</summary>
public sealed class WidgetTests : ControlTest
{
    [Theory]
    [InlineData(true, new[] { 0, 30, 45, 53, 59, 65 })]
    [InlineData(false, new[] { 0, 30 })]
    public void AHeldArrowStepsFasterAndFasterUntilTheListEnds(bool loops, int[] expectedFrames)
    {
        AddButton(Page, "Previous", 0);
        AddButton(Page, "Value", 100);
        var next = AddButton(Page, "Next", 200);
        var option = new XUIOption { AllowLoop = loops };
        option.Bind(Page.SceneObject, 0, ["A", "B", "C"]);
        Step();

        Press(ElementOf(next));
        var frames = new List<int>();
        for (int frame = 0; frame < 70; frame++)
        {
            // C# evaluates left to right, so GetIndex is read before Update runs and a frame is
            // listed when its Update moved the index. Without looping, three options allow two
            // moves: A to B at 0 and B to C at 30.
            frames.AddRange(option.GetIndex() != option.Update() ? [frame] : []);
            Step();
        }

        // A step that falls exactly on a frame may be rounded into the next.
        Assert.Equal(expectedFrames.Length, frames.Count);
        Assert.All(expectedFrames.Zip(frames), pair => Assert.InRange(pair.Second - pair.First, 0, 3));
        Assert.Equal(frames.Count, Sounds.Count(sound => sound == "UI_Toggle"));
        Assert.Equal(loops, next.IsHandlerEnabled);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheColourWheelFollowsThePointerThroughAnyNumberOfTurns(int scalar)
    {
        Start(scalar);
        Add<UIImage>(Add<UIButton>(Page, new Rect(100, 100, 400, 400), name: "Button:Colour0"), name: "Image:HueWheel");
        Add<UIBorder>(Add<UIButton>(Page, new Rect(200, 200, 200, 200), name: "Button:Colour1"), name: "Border:SVSwatch");
        var wheel = new XUIHSVWheel();
        wheel.Bind(Page.SceneObject);
        wheel.SetColour(Colour.Red);
        Step();

        var colour = Colour.Clear;
        for (int drag = 0; drag < 5; drag++)
        {
            // A quarter turn across the bottom of the ring, from right to left.
            Press(new Vector2(450, 450));
            // The ring's centre is (300, 300), so going from (450, 450) to (150, 450) spans 90
            // degrees. Each drag adds to the hue left by the one before: five make 450, which
            // wraps to 90.
            Move(-300, 0);
            colour = wheel.Update();
            Lift();
        }

        Assert.Equal(90, new ColourHSV(colour).h, 1);

        Press(new Vector2(350, 250));
        var picked = new ColourHSV(wheel.Update());
        // The swatch spans 200 to 400. An x of 350 gives s = 150 / 200 = 0.75, and a y of 250, a
        // quarter of the way down, gives v = 0.75.
        AssertNear(new Vector2(0.75f), new Vector2(picked.s, picked.v));
        Lift();
        Assert.False(wheel.GetIsActive());
    }

    [Theory]
    [InlineData("é1b2c3", false, Key.Enter, "A?1B")]
    [InlineData("é1b2c3", true, Key.Enter, "1")]
    [InlineData("xyz", false, Key.Escape, "OLD")]
    public void TappingATextFieldEditsItOnceThroughTheFilter(string typed, bool digitsOnly, Key last, string expected)
    {
        var button = AddButton(Page, "Text", 100);
        var (field, results) = (new XUITextOption(), new List<string>());
        field.Bind(Page.SceneObject, "A");
        // Typing continues after the starting text A. Characters that the filter drops still count
        // towards the limit of 4: A, é, 1 and b fill it, so digits alone leave 1 and not 123.
        field.SetPressEditHandler(_ => OSKHelper.Instance.BeginEdit("A", "OLD", true, digitsOnly, 4, field.SetText, results.Add));
        Step();
        Tap(ElementOf(button));
        Step();
        Assert.Matches(@"^A<#\w{6}>\*</>$", field.GetText());

        InputFeed.Text(typed);
        InputFeed.Key(last, down: true);
        Step(3);
        Assert.Equal([expected], results);
        Assert.Equal(expected, field.GetText());
        Assert.False(OSKHelper.Instance.IsActive);
    }
}
