/*
 * Checks components that steer page elements: a test adds an element and its driving component,
 * calls Step and compares the layout with worked numbers. Start takes the screen's scalar, which
 * the pose and particle tests vary. The classes of one xUnit collection do not run in parallel
 * with each other, which matters here because static state such as AudioEvents.Posted is shared.
 */
using Kivo.Tests;

namespace Fieldora.Tests;

/// <summary>The effects that drive elements of a screen.</summary>
[Collection(InProcess.Collection)]
public sealed class HudEffectTests : ScreenTest
{
    [Theory]
    [InlineData(1, true, false)]
    [InlineData(2, false, true)]
    public void AnElementTakesTheChosenAxesOfAnObjectsPose(int scalar, bool x, bool y)
    {
        Start(scalar);
        // Starting values of 7 and 5 differ from anything the driver gives, so an axis that was
        // not chosen can be recognised by them.
        var element = Add<UIElement>(Page, made => (made.Offset, made.Scale) = (new Vector2(7), new Vector2(5)));
        var driver = new SceneObject("Driver");
        (driver.Transform.LocalPosition, driver.Transform.LocalScale) = (new Vector3(0.5f, 0.25f, 0), new Vector3(2, 3, 4));
        driver.Transform.LocalEulerAngles = new Vector3(10, 20, 30);
        driver.AddComponent<HUD_OffsetController>(made => (made.useX, made.useY) = (x, y)).SetNewElement(element);
        driver.AddComponent<HUD_ScaleController>(made => (made.useX, made.useY) = (x, y)).SetNewElement(element);
        driver.AddComponent<HUD_RotationController>().SetNewGO(element);
        Step();

        // Positions are fractions of a screen 640 by 960: 0.5 across gives 320 and 0.25 down gives
        // 240. Scales are taken over as they are, and rotation has no choice of axes.
        Assert.Equal(x ? (new(320, 7), new(2, 5)) : (new Vector2(7, 240), new Vector2(5, 3)), (element.Offset, element.Scale));
        Assert.Equal(new Vector3(10, 20, 30), element.Rotation);
    }

    [Theory]
    [InlineData(100, 41, 29, 20)]
    [InlineData(0, 60, -30, 0)]
    public void TwoTextsAreCentredAsOneAndAnEmptyOneClosesTheGap(float first, float second, int shift, float gap)
    {
        Start(scalar: 2);
        var grid = Add<UIGrid>(Page, made => made.ColumnDefinitions = [new(), new() { Width = new UIGridLength(20) }, new()]);
        UITextBlock[] texts = Array.ConvertAll([first, second], width => Add<UITextBlock>(grid, made => made.Width = width));
        Step();
        grid.SceneObject.AddComponent<HUD_CentreText>(made => (made.TextBlock1, made.TextBlock2) = (texts[0], texts[1]));
        Step();

        // The shift is half the difference of the widths without its fraction: (100 - 41) / 2 =
        // 29.5 gives 29, and (0 - 60) / 2 gives -30. Opposite margins move the grid without
        // changing its width. The gap column falls from 20 to 0 when a text is empty.
        Assert.Equal((shift, -shift, gap), (grid.Margin.Left, grid.Margin.Right, grid.ColumnDefinitions[1].Width.Value));
    }

    /// <summary>
    /// Each case names a moment, the first and last of the 49 rows that are open then, and the last
    /// sound posted by that time.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 24, 47, "Play Load_Tone")]
    [InlineData(1.2f, 48, 48, "Stop Load_Data")]
    [InlineData(1.6f, 24, 24, "Play Load_Tone")]
    [InlineData(2.5f, 24, 47, "Play Load_Tone")]
    [InlineData(4f, 0, 23, "Play Load_Data")]
    public void TheLoadingTapeRunsThroughItsStripesAndSounds(float seconds, int firstRow, int lastRow, string lastSound)
    {
        List<string> sounds = [];
        // Listening starts before the tape is added, so that its first sound is in the list as
        // well.
        AudioEvents.Posted += (name, action) => sounds.Add($"{action} {name}");
        var grid = Add<UIGrid>(Page, made => made.RowDefinitions = [.. Enumerable.Range(0, 49).Select(_ => new UIGridRow())]);
        var tape = grid.SceneObject.AddComponent<HUD_SpecturmLoad>();
        Step((int)(seconds * Clock.FramesPerSecond));

        // The open rows must form one unbroken block, both ends included: 24 to 47 is 24 rows.
        Assert.Equal(
            Enumerable.Range(firstRow, lastRow - firstRow + 1),
            Enumerable.Range(0, 49).Where(row => grid.RowDefinitions[row].Height.Value > 0));
        Assert.Equal(lastSound, sounds[^1]);

        tape.Enabled = false;
        // Switching the tape off has to stop its own sound first and then start the music and the
        // crowd, so the last three entries are read from the end.
        Assert.Equal(["Play Music", "Play Crowd/Loop_Neutral"], sounds[^2..]);
        Assert.StartsWith("Stop", sounds[^3]);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void OnlyTheParticlesForTheScreensDefinitionAreOn(int scalar, bool high)
    {
        Start(scalar);
        (SceneObject fine, SceneObject coarse) = (new("Fine"), new("Coarse"));
        new SceneObject("Switch").AddComponent<RetinaParticleDisable>(
            made => (made.RetinaParticles, made.NonRetinaParticles) = (fine, coarse));
        Step();

        // One of the two must be on and the other off: the fine particles at scalar 2, the coarse
        // ones at 1.
        Assert.Equal((high, !high), (fine.ActiveSelf, coarse.ActiveSelf));
    }
}
