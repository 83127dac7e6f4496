/*
 * Lays out debug labels and the current system dialog on three sheets: frames, display text and
 * body text. Draw first lets the layout methods fill the sheets, then flushes each into a mesh for
 * the painter. A dialog with a countdown becomes a full card with a television, and any other
 * becomes a titled panel with buttons and perhaps an entry line. Layout runs with y growing
 * upwards, so YMin is a lower edge.
 */
using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>Lays out what the host shows over the game: the message box, prompt or card, and debug labels.</summary>
internal sealed class Overlay
{
    private const float Margin = Kit.Margin;
    private const float RibbonHeight = Kit.ButtonHeight;
    private const float RibbonInset = 40;
    private const float FacePadding = 10;
    private const float FaceLip = 8;
    private const float PressedShade = 0.8f;
    private const float EntryHeight = 56;
    private const float LineHeight = 36;
    private const float TitleScale = 1.17f;
    private const float LabelScale = 0.67f;
    private const float CountdownScale = 5;

    private static readonly Vector2 TelevisionSize = new(400, 288);

    private readonly OverlayFrames frames = new(BakedArt.UIAtlas);
    private readonly OverlayText display = new(BakedArt.DisplayFont);
    private readonly OverlayText body = new(BakedArt.BodyFont);

    public static bool IsNeeded => SystemDialogs.Current is not null || DebugLabels.Current.Count > 0;

    public void Draw(Painter painter)
    {
        for (int i = 0; i < DebugLabels.Current.Count; i++)
        {
            (Rect area, string text, Colour colour) = DebugLabels.Current[i];
            // Labels measure y from the top of the screen. On a screen 960 high, a label with Y 10
            // and height 20 ends at 30, so its lower edge goes to 930.
            body.FlushLeft(text, area with { Y = Screen.Height - area.YMax }, LabelScale, colour);
        }

        // Zero seconds left is still a countdown; only a missing value leads to the plain dialog.
        if (SystemDialogs.Current is { SecondsLeft: { } seconds } card)
        {
            Card(card, seconds);
        }
        else if (SystemDialogs.Current is { } dialog)
        {
            Dialog(dialog);
        }

        // The order matters: frames go first so that the text lies over them.
        foreach (OverlaySheet sheet in (ReadOnlySpan<OverlaySheet>)[frames, display, body])
        {
            if (sheet.Flush() is { VertexCount: > 0 } mesh)
            {
                painter.Draw(mesh, sheet.Material, View.Flat);
            }
        }
    }

    private static Rect Inset(Rect area, float by) => Inset(area, by, by);

    /// <summary>
    /// A negative amount grows the area instead.
    /// </summary>
    private static Rect Inset(Rect area, float x, float y) =>
        Rect.FromEdges(area.XMin + x, area.YMin + y, area.XMax - x, area.YMax - y);

    /// <summary>What is left of a bevelled face within its rim and above its lip.</summary>
    private static Rect Within(Rect face) => Inset(face, FacePadding + (FaceLip / 2), FacePadding) with
    {
        YMin = face.YMin + FacePadding + FaceLip,
    };

    private void Dialog(SystemDialog dialog)
    {
        frames.Fill(new Rect(Vector2.Zero, Screen.Size), Palette.Ink.WithAlpha(0.72f));
        Rect room = TitledPanel(dialog.Title, dialog.Panel);
        for (int i = 0; i < dialog.Buttons.Count; i++)
        {
            // The last button stands out in green, which includes a button that is alone.
            Colour colour = i == dialog.Buttons.Count - 1 ? Palette.Green : Palette.Blue;
            Face(dialog.Buttons[i], dialog.ButtonArea(i), i == dialog.PressedButton ? colour.Shaded(PressedShade) : colour, 1);
            // Lifts the floor of the room above the button. Each button replaces the value, so the
            // last one decides where the room begins.
            room.YMin = dialog.ButtonArea(i).YMax + Margin;
        }

        if (dialog.Entry is { } entry)
        {
            // The entry takes the lowest strip of the room, and the message is then centred in
            // what remains above.
            Entry(entry.Text, room with { Height = EntryHeight });
            room.YMin += EntryHeight;
        }

        body.Centred(dialog.Message, room, 1, Colour.White);
    }

    /// <summary>A television that counts down, between the title and the message.</summary>
    private void Card(SystemDialog card, float seconds)
    {
        Rect window = card.Panel;
        var set = new Rect(window.Centre - (TelevisionSize / 2), TelevisionSize);
        Rect column = Inset(window, 4 * Margin) with { Height = 4 * LineHeight };
        frames.Fill(window, Palette.Navy);
        // An empty area at the centre, grown by half the window's height on each side, makes a
        // square: a window 600 high gives 600 by 600.
        frames.Draw("Rays", Inset(new Rect(window.Centre, Vector2.Zero), -window.Height / 2), Palette.Slate);
        Television(set, seconds);
        display.Centred(card.Title, column with { Y = set.YMax + Margin }, TitleScale, Palette.Gold);
        // The column's height is taken off as well, so that its top, not its bottom, ends two
        // margins below the set.
        body.Centred(card.Message, column with { Y = set.YMin - (2 * Margin) - column.Height }, 1, Colour.White);
    }

    private void Television(Rect set, float seconds)
    {
        Rect picture = Inset(Within(set), FacePadding);
        Rect bar = Inset(picture, Margin) with { Height = 2 * FaceLip };
        // The foot is half as wide as the set and reaches one margin below it. Its upper half is
        // covered by the set, drawn next.
        frames.Draw("Button", Inset(set, set.Width / 4, 0) with { Y = set.Y - Margin, Height = 2 * Margin }, Palette.Slate);
        frames.Draw("Button", set, Palette.Blue);
        frames.Draw("Panel_Inset", picture, Colour.White);
        frames.Fill(bar, Palette.Slate);
        // The bar fills once in each second: with 2.75 seconds left it is a quarter full, with
        // 2.25 three quarters.
        frames.Fill(bar with { Width = bar.Width * (1 - (seconds % 1)) }, Palette.Green);

        Span<char> digits = stackalloc char[16];
        // Rounding up shows 3 while 2.1 seconds remain, and 0 only when the time is out. Any int
        // fits in 16 characters.
        Maths.CeilToInt(seconds).TryFormat(digits, out int length, provider: System.Globalization.CultureInfo.InvariantCulture);
        display.Centred(digits[..length], picture with { YMin = bar.YMax }, CountdownScale, Colour.White);
    }

    /// <summary>A panel with a ribbon across its top edge; answers the room inside.</summary>
    private Rect TitledPanel(string title, Rect area)
    {
        // The ribbon takes the top of the area and the panel ends at the ribbon's middle, so the
        // ribbon stands half above it.
        Rect ribbon = Inset(area, RibbonInset, 0) with { YMin = area.YMax - RibbonHeight };
        frames.Draw("Panel_Main", area with { YMax = ribbon.Centre.Y }, Colour.White);
        Face(title, ribbon, Palette.Blue, TitleScale);
        return Inset(area with { YMax = ribbon.YMin }, Margin);
    }

    private void Face(string caption, Rect area, Colour colour, float scale)
    {
        frames.Draw("Button", area, colour);
        display.Centred(caption, Within(area), scale, Colour.White);
    }

    private void Entry(ReadOnlySpan<char> typed, Rect area)
    {
        const float caretWidth = 3;
        frames.Draw("Panel_Inset", area, Colour.White);
        Rect line = Inset(area, Kit.Gap, (EntryHeight - LineHeight) / 2);
        // Drops characters from the front until the rest fits, so the end, where typing goes on,
        // stays in view.
        while (body.WidthOf(typed) > line.Width)
        {
            typed = typed[1..];
        }

        body.FlushLeft(typed, line, 1, Colour.White);
        // The caret shows for the first half of each second. After text 100 wide it covers 103 to
        // 106, one caret's width clear of the last letter.
        if (Clock.RealTime % 1 < 0.5f)
        {
            frames.Fill(line with { X = line.X + body.WidthOf(typed) + caretWidth, Width = caretWidth }, Palette.Gold);
        }
    }
}
