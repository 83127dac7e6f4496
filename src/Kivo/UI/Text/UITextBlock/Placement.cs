/*
 * Builds the text's mesh from the lines that layout left in lineInfo. BuildMesh makes sure that
 * layout has run, chooses the material and hands over to PlaceLines, which stacks the lines and
 * finds where each one starts. PlaceLine then moves a pen along the line, setting sprite elements
 * and adding glyphs, with SpaceRound giving the pen's steps. calculatedScale and lineInfo come
 * from layout, so they must belong to the current text and size.
 */
namespace Kivo;

// Glyphs are placed in the text's own frame, along the line and down from the first, whichever way it is turned.
public partial class UITextBlock
{
    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        bool isDecomposed = DecomposeMethod == DecomposeMethodType.Callback || decomposedGrid != null;
        if (isDecomposed || FontStyle == null || !GetIsVisibleInHierarchy())
        {
            Surface.CleanUp();
            return;
        }

        // Placement reads the code points and lines that measuring produces, so a text not yet
        // measured is measured here at its final size.
        if (!hasCodepoints)
        {
            CalculateRequiredSize(RenderSize);
        }

        // An empty or wholly clipped text still goes on to Show, but with no glyphs placed, so the
        // surface is given the new state too.
        var data = UIMeshData.Shared.Begin(this, clipStatus);
        if (clipStatus != UIClipper.ClipStatus.Total && lineInfo.Count > 0)
        {
            Initialise();
            PlaceLines(data);
            data.ApplySkew(this);
        }

        Surface.Show(data);
    }

    private void PlaceLines(UIMeshData data)
    {
        var room = TurnIfSideways(RenderSize);
        // Alignment values 0, 1 and 2 give shares of 0, 0.5 and 1: with 30 pixels to spare, the
        // first line starts 0, 15 or 30 down.
        float verticalShare = (int)TextVerticalAlignment / 2f;
        float top = (room.Height - MeasureLines().Height) * verticalShare;
        foreach (var line in lineInfo)
        {
            // AddLineInfo has already multiplied a packed line's yAdjust by lineScale, so using
            // lineScale again would count the markup's scale twice.
            float scale = VerticalPack ? calculatedScale : line.lineScale * calculatedScale;
            float baseline = top + scale * line.yAdjust;
            if (DecomposeMethod == DecomposeMethodType.Native && TextOrientation == TextOrientationType.Normal)
            {
                // Sprites may have made the line higher than its glyphs need.
                baseline += (line.height - scale * FontStyle!.font.FontInfo!.lineHeight) * verticalShare;
            }

            float slack = room.Width - line.width;
            var start = new Vector2(slack * HorizontalShare() + ItalicOffset(line), top);
            // Four words have three gaps, so 30 pixels of slack add 10 to each. A line of one word
            // has no gap, and the test also keeps the division from meeting zero.
            bool isJustified = TextHorizontalAlignment == TextHorizontalAlignmentType.Justify && line.words > 1;
            PlaceLine(data, line, start, baseline, isJustified ? slack / (line.words - 1) : 0);
            top += line.height;
        }
    }

    /// <summary>How much of a line's spare width goes before it.</summary>
    private float HorizontalShare() => TextHorizontalAlignment switch
    {
        TextHorizontalAlignmentType.Right => 1,
        TextHorizontalAlignmentType.Center => 0.5f,
        TextHorizontalAlignmentType.CenterAsianLeft when !LanguageManager.Instance.GameIsAsianLanguage => 0.5f,
        _ => 0,
    };

    /// <summary>
    /// Makes up for the leftward lean that StartAdjust counts for the first glyph, so that an
    /// italic letter does not stick out before the line. On an empty line startIndex is still a
    /// valid index, that of the line end.
    /// </summary>
    private float ItalicOffset(in TextLineInfo line)
    {
        ref readonly var first = ref Codepoints[line.startIndex];
        return first.characterInfo is { } glyph ? (glyph.h + glyph.offsetY) * LeanOf(first) : 0;
    }

    /// <summary>
    /// Positions depend on what came before, because kerning, digit runs and word gaps look at the
    /// previous code point; the loop has to run in order and update previous after sprites as well.
    /// </summary>
    private void PlaceLine(UIMeshData data, in TextLineInfo line, Vector2 start, float baseline, float wordGap)
    {
        float pen = start.X;
        TextCodepoint previous = default;
        for (int i = line.startIndex; i <= line.endIndex; i++)
        {
            ref readonly var codepoint = ref Codepoints[i];
            bool isFirst = i == line.startIndex;
            if (codepoint.token is { } token)
            {
                // The pen counts device pixels while the element's offset is in definition units,
                // hence the division.
                token.Element?.Offset = new Vector2(pen, start.Y) / UIManager.DefinitionScalar;
                pen += token.Width * fitScale;
            }
            else if (codepoint.characterInfo is { } glyph)
            {
                var (before, after) = SpaceRound(glyph, codepoint, previous, isFirst);
                if (!codepoint.IsWhiteSpace)
                {
                    AddGlyph(data, glyph, codepoint, new Vector2(pen + before, baseline), line, start);
                }

                // Only the first space after a word is widened, so two spaces in a row get one
                // share of the slack, and spaces at the start of a line get none.
                bool endsWord = codepoint.IsWhiteSpace && !isFirst && !previous.IsWhiteSpace;
                pen += before + after + (endsWord ? wordGap : 0);
            }

            previous = codepoint;
        }
    }

    /// <summary>How far the pen moves before a glyph is drawn, and after.</summary>
    private (float Before, float After) SpaceRound(
        UIFont.CharInformation glyph, in TextCodepoint codepoint, in TextCodepoint previous, bool isFirst)
    {
        var metrics = FontStyle!.font.FontInfo!;
        float scale = calculatedScale * codepoint.format.scale;
        float lead = isFirst ? -glyph.offsetX * calculatedScale : 0;
        if (FontSpacing == UIFont.FontSpacing.ForcedProportional)
        {
            return (lead, scale * metrics.maxCharacterWidth);
        }

        if (IsInDigitCell(codepoint))
        {
            // A run of digits is pulled back once, at its first digit; later digits follow on
            // without a further shift.
            float runStart = previous.IsDigit ? 0 : calculatedScale * metrics.maxNumericOffsetX;
            // In a cell 10 wide, a digit 6 wide at scale 1 gets 2 before and 8 after: it sits in
            // the middle, and the pen still moves 10 whatever the digit's width.
            return (scale * (metrics.maxNumericWidth - glyph.w) / 2 - runStart, scale * (metrics.maxNumericWidth + glyph.w) / 2);
        }

        // For the first glyph previous is the default value, so Kerning receives a null there.
        return (lead + scale * codepoint.format.fontStyle!.font.Kerning(previous.characterInfo, glyph.charID), scale * glyph.advanceX);
    }

    /// <summary>Takes a point of the text's frame into the element's: from its pivot, y down.</summary>
    private Vector2 ToElement(Vector2 point) => TextOrientation switch
    {
        TextOrientationType.Right => new Vector2(RenderSize.Width - point.Y, point.X),
        TextOrientationType.Left => new Vector2(point.Y, RenderSize.Height - point.X),
        TextOrientationType.UpsideDown => RenderSize.ToVector() - point,
        _ => point,
    } - PivotPoint;
}
