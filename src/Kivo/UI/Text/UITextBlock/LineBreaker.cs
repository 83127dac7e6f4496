namespace Kivo;

public partial class UITextBlock
{
    /// <summary>Walks a text's code points and ends a line at each line end, and after the last word that fits.</summary>
    private ref struct LineBreaker(UITextBlock block, float width)
    {
        /// <summary>Lets a text fit the very width it was measured to have, whatever the rounding.</summary>
        private const float Tolerance = 0.01f;

        private readonly ReadOnlySpan<TextCodepoint> codepoints = block.Codepoints;
        private readonly float limit = block.SingleLine ? float.PositiveInfinity : width + Tolerance;

        private bool afterSpace = true;
        private int lineStart;
        private int words;
        private float pen;
        private float extent;
        private float startAdjust;
        private BreakPoint? breakPoint;

        public void Run()
        {
            int index = 0;
            while (index < codepoints.Length)
            {
                NoteBreakPoint(index);
                if (codepoints[index].IsLineEnd)
                {
                    block.AddLineInfo(lineStart, breakPoint?.LastIndex ?? lineStart, words, extent, false);
                    afterSpace = true;
                    index = StartLine(index + 1);
                }
                else
                {
                    Measure(index);
                    index = extent > limit && breakPoint is { } point ? Wrap(point) : index + 1;
                }
            }

            // A final line feed stands for an empty last line, whereas a final space that wrapped opens none.
            int last = codepoints.Length - 1;
            if (lineStart <= last || codepoints[last].IsLineEnd)
            {
                block.AddLineInfo(int.Min(lineStart, last), last, words + 1, extent, true);
            }
        }

        private void NoteBreakPoint(int index)
        {
            ref readonly var codepoint = ref codepoints[index];
            bool isSpace = codepoint.IsWhiteSpace || codepoint.IsLineEnd;
            if (isSpace && !afterSpace && !codepoint.IsNoBreakSpace)
            {
                words++;
                breakPoint = new BreakPoint(index - 1, index + 1, extent);
            }
            else if (codepoint.IsLineEnd && index > lineStart)
            {
                // Words joined by no-break spaces before a trailing one still belong to the line.
                breakPoint = new BreakPoint(index - 1, index + 1, extent);
            }
            else if (index > lineStart && CanLineBreak(codepoint.scriptInfo, codepoint.character, codepoints[index - 1].character))
            {
                breakPoint = new BreakPoint(index - 1, index, extent);
            }

            afterSpace = isSpace;
        }

        private void Measure(int index)
        {
            ref readonly var codepoint = ref codepoints[index];
            if (index == lineStart)
            {
                startAdjust = block.StartAdjust(codepoint);
            }

            pen += block.Advance(codepoint, index == lineStart ? default : codepoints[index - 1]);
            extent = MathF.Max(extent, pen + block.EndAdjust(codepoint) - startAdjust);
        }

        private int Wrap(BreakPoint point)
        {
            block.AddLineInfo(lineStart, point.LastIndex, words, point.Extent, lastLine: point.NextIndex == codepoints.Length);
            return StartLine(point.NextIndex);
        }

        private int StartLine(int index)
        {
            (words, pen, extent, breakPoint) = (0, 0, 0, null);
            return lineStart = index;
        }

        /// <summary>A place where the line may end: its last code point and width then, and where the next line starts.</summary>
        private readonly record struct BreakPoint(int LastIndex, int NextIndex, float Extent);
    }
}
