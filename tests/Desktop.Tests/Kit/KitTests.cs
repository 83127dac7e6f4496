/*
 * Works the controls of KitSheet through simulated taps, typing, drags and swipes. The same
 * routine runs once in a window and once at double definition without one, so its distances are
 * multiplied by the definition scalar. A separate test reads pixels to see that the scrolled list
 * is clipped.
 */
using Fieldora.Playtest;
using Kivo;

namespace Fieldora.Desktop.Tests;

/// <summary>Every part of the UI kit, worked in a real window.</summary>
public class KitTests
{
    [WindowFact]
    public void ThePointerAndKeyboardWorkEveryPartInTheWindow() => Sandbox.Play(WorkEveryPart, new SessionOptions { Window = true });

    [Fact]
    public void EveryPartWorksInHighDefinitionToo() => Sandbox.Play(WorkEveryPart, new SessionOptions { Scale = 2 });

    [WindowFact]
    public void AScrolledListIsClippedToItsPanel() => Sandbox.Play(game =>
    {
        KitSheet.Open(game);
        Vector2 list = Driver.PointOf(game.Find("Scroll:List"));
        // The probe sits 6 pixels above the list's top edge. After a drag of 130 an unclipped list
        // would paint a row there, while row 1, which ends at 88, has left the view.
        Vector2 aboveList = list + new Vector2(0, game.Find("Scroll:List").RenderSize.Height / 2 + 6);
        Colour Above() => game.Window!.Screenshot().GetPixel((int)aboveList.X, (int)aboveList.Y);
        Colour before = Above();

        game.Drag(list, list + new Vector2(0, 130));

        Assert.False(Driver.Shows("Row:1"));
        Assert.Equal(before, Above());
    }, new SessionOptions { Window = true });

    private static void WorkEveryPart(Driver game)
    {
        var sheet = KitSheet.Open(game);
        float unit = UIManager.DefinitionScalar;

        game.Tap("Button:Play");
        game.Tap("Button:Previous");
        Assert.Equal((1, "LARGE"), (sheet.Taps, game.TextOf("TextBlock:Value")));

        game.Tap("Button:Edit");
        game.Type("rovers");
        game.PressKey(Key.Enter);
        Assert.Equal("ROVERS", sheet.Field.GetText());

        var slider = (UIDragControl)game.Find("Drag:Slider");
        // The drag goes well past the end of the slider, so the position must stop at 0, its upper
        // end.
        game.Drag(Driver.PointOf(slider), Driver.PointOf(slider) + new Vector2(0, 300 * unit));
        Assert.Equal(0f, slider.NormalisedPosition.Y, 0.01f);

        var list = (UIScrollViewer)game.Find("Scroll:List");
        game.Swipe(Driver.PointOf(list), Driver.PointOf(list) + new Vector2(0, 80 * unit));
        float atRelease = list.ScrollPosition.Y;
        game.Wait(1f);
        // Scrolling up the list lowers ScrollPosition.Y. It has to fall by over 40 more units
        // after release, which shows that the swipe's momentum carries on.
        Assert.True(list.ScrollPosition.Y < atRelease - 40 * unit, $"{atRelease} then {list.ScrollPosition.Y}");
        game.StepDrawn();
    }
}
