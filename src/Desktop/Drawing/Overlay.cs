using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>Lays out what the host shows over the game: the message box, prompt or card, and debug labels.</summary>
internal sealed class Overlay
{
    private const float Margin = 24;
    private const float Bevel = 6;
    private const float TitleHeight = 72;
    private const float EntryHeight = 56;
    private const float CountdownCell = 16;
    private const float LargeCell = 4;
    private const float NormalCell = 3;
    private const float SmallCell = 2;
    private const int LineCells = PixelFont.Height + (2 * PixelFont.AccentRows);

    private static readonly Vector2 TelevisionSize = new(400, 280);
    private static readonly Colour Dim = Colour.Hex(0x050A18, 0.7f);
    private static readonly Colour Navy = Colour.Hex(0x14213D);
    private static readonly Colour Rim = Colour.Hex(0x34508C);
    private static readonly Colour Gold = Colour.Hex(0xFFC933);
    private static readonly Colour Green = Colour.Hex(0x3DDC5A);
    private static readonly Colour Blue = Colour.Hex(0x2D8CFF);

    private readonly QuadBuffer quads = new();
    private readonly Mesh mesh = new("Overlay");

    public Material Material { get; } = new("Kivo/Unlit/Overlay");

    /// <summary>The overlay as it is now, in screen pixels.</summary>
    public Mesh Build()
    {
        for (int i = 0; i < DebugLabels.Current.Count; i++)
        {
            (Rect area, string text, Colour colour) = DebugLabels.Current[i];
            Paragraph(text, area with { Y = Screen.Height - area.YMax }, SmallCell, colour, centred: false);
        }

        if (SystemDialogs.Current is { SecondsLeft: { } seconds } card)
        {
            Card(card, seconds);
        }
        else if (SystemDialogs.Current is { } dialog)
        {
            Dialog(dialog);
        }

        return quads.Flush(mesh);
    }

    private static Rect Inset(Rect area, float by) => Rect.FromEdges(area.XMin + by, area.YMin + by, area.XMax - by, area.YMax - by);

    /// <summary>Takes the words that fit on one line off the front of a text.</summary>
    private static ReadOnlySpan<char> TakeLine(ref ReadOnlySpan<char> text, float cells)
    {
        int room = Math.Max(1, (int)(cells + 1) / PixelFont.Advance);
        ReadOnlySpan<char> line = text.IndexOf('\n') is >= 0 and int end ? text[..end] : text;
        if (line.Length > room)
        {
            line = line[..(line[..(room + 1)].LastIndexOf(' ') is > 0 and int gap ? gap : room)];
        }

        text = text[line.Length..];
        text = text is [' ' or '\n', ..] ? text[1..] : text;
        return line;
    }

    private static float HeightOf(ReadOnlySpan<char> text, float width, float cell)
    {
        int lines = 0;
        for (; !text.IsEmpty; lines++)
        {
            TakeLine(ref text, width / cell);
        }

        return ((lines * (float)LineCells) - (LineCells - PixelFont.Height)) * cell;
    }

    private void Dialog(SystemDialog dialog)
    {
        Rect panel = dialog.Panel;
        Fill(new Rect(Vector2.Zero, Screen.Size), Dim);
        Fill(panel, Rim);
        Fill(Inset(panel, Bevel), Navy);

        Rect body = Inset(panel, Margin);
        body.YMax -= TitleHeight;
        Paragraph(dialog.Title, body with { Y = body.YMax, Height = TitleHeight }, LargeCell, Gold);
        for (int i = 0; i < dialog.Buttons.Count; i++)
        {
            Button(dialog.Buttons[i], dialog.ButtonArea(i), i == dialog.Buttons.Count - 1 ? Green : Blue, i == dialog.PressedButton);
            body.YMin = dialog.ButtonArea(i).YMax + Margin;
        }

        if (dialog.Entry is { } entry)
        {
            Entry(entry.Text, body with { Height = EntryHeight });
            body.YMin += EntryHeight;
        }

        Paragraph(dialog.Message, body, NormalCell, Colour.White);
    }

    /// <summary>A television that counts down, between the title and the message.</summary>
    private void Card(SystemDialog card, float seconds)
    {
        Rect panel = card.Panel;
        var set = new Rect(panel.Centre - TelevisionSize / 2, TelevisionSize);
        Rect screen = Inset(set, Margin);
        Rect column = Inset(panel, 2 * Margin);
        Fill(panel, Navy);
        Fill(new Rect(set.Centre.X - TitleHeight, set.Y - Margin, 2 * TitleHeight, Margin), Rim.Shaded(0.7f));
        Fill(set, Rim);
        Fill(screen, Blue);
        Fill(screen with { Width = screen.Width * (1 - seconds % 1), Height = 2 * Bevel }, Green);
        Countdown(Maths.CeilToInt(seconds), screen);
        Paragraph(card.Title, column with { Y = set.YMax + Margin, Height = 2 * TitleHeight }, LargeCell, Gold);
        Paragraph(card.Message, column with { Y = set.Y - Margin - 2 * TitleHeight, Height = 2 * TitleHeight },
            NormalCell, Colour.White);
    }

    private void Button(string caption, Rect area, Colour colour, bool pressed)
    {
        Fill(area, colour.Shaded(0.55f));
        area.YMin += pressed ? 0 : Bevel;
        Fill(area, colour.Shaded(pressed ? 0.8f : 1));
        Paragraph(caption, Inset(area, Bevel), NormalCell, Colour.White);
    }

    private void Entry(ReadOnlySpan<char> typed, Rect area)
    {
        const float Step = PixelFont.Advance * NormalCell;
        Fill(area, Navy.Shaded(0.45f));
        Rect inner = Inset(area, (EntryHeight - (PixelFont.Height * NormalCell)) / 2);
        ReadOnlySpan<char> shown = typed[Math.Max(0, typed.Length - (int)(inner.Width / Step))..];
        Line(shown, new Vector2(inner.X, inner.YMax), NormalCell, Colour.White);
        if (Clock.RealTime % 1 < 0.5f)
        {
            Fill(inner with { X = inner.X + (shown.Length * Step), Width = NormalCell }, Gold);
        }
    }

    private void Countdown(int seconds, Rect area)
    {
        Span<char> digits = stackalloc char[16];
        seconds.TryFormat(digits, out int length, provider: System.Globalization.CultureInfo.InvariantCulture);
        Paragraph(digits[..length], area, CountdownCell, Colour.White);
    }

    /// <summary>Wraps a text into an area; a centred one shrinks until it fits.</summary>
    private void Paragraph(ReadOnlySpan<char> text, Rect area, float cell, Colour colour, bool centred = true)
    {
        while (centred && cell > 1 && HeightOf(text, area.Width, cell) > area.Height)
        {
            cell--;
        }

        float top = centred ? area.Centre.Y + (HeightOf(text, area.Width, cell) / 2) : area.YMax;
        for (; !text.IsEmpty; top -= LineCells * cell)
        {
            ReadOnlySpan<char> line = TakeLine(ref text, area.Width / cell);
            var corner = Vector2.Round(new Vector2(centred ? area.Centre.X - (PixelFont.Measure(line) * cell / 2) : area.X, top));
            Line(line, corner - new Vector2(0, cell), cell, Dim);
            Line(line, corner, cell, colour);
        }
    }

    private void Line(ReadOnlySpan<char> text, Vector2 topLeft, float cell, Colour colour)
    {
        for (int row = -PixelFont.AccentRows; row < PixelFont.Height + PixelFont.AccentRows; row++)
        {
            int end = 0;
            while (PixelFont.NextRun(text, row, out int start, ref end))
            {
                Fill(new Rect(topLeft.X + (start * cell), topLeft.Y - ((row + 1) * cell), (end - start) * cell, cell), colour);
            }
        }
    }

    private void Fill(Rect area, Colour colour) =>
        quads.AddQuad(new Vector3(area.Centre, 0), Vector3.UnitX * area.Width / 2, Vector3.UnitY * area.Height / 2, colour);
}
