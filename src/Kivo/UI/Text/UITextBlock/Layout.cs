/*
 * Breaks the text into lines, fits them to the space on offer and reports the size to the layout
 * system. Measuring and arranging both go through CalculateRequiredSize, which reads the code
 * points if need be and refills lineInfo through BreakLines and LineBreaker. The lines,
 * calculatedScale and fitScale left by the latest call are what drawing and decomposition use, so
 * they always belong together.
 */
namespace Kivo;

public partial class UITextBlock
{
    private readonly List<TextLineInfo> lineInfo = [];

    /// <summary>Device pixels per glyph unit, before any markup scale.</summary>
    private float calculatedScale = 1;

    /// <summary>The factor by which a single line was scaled after it had been laid out.</summary>
    private float fitScale = 1;

    public IReadOnlyList<TextLineInfo> Lines => lineInfo;

    /// <summary>The width of the last line and the height of all.</summary>
    public Vector2 LastCharacterExtents => new(lineInfo.Count == 0 ? 0 : lineInfo[^1].width, MeasureLines().Height);

    private bool IsSideways => TextOrientation is TextOrientationType.Right or TextOrientationType.Left;

    /// <summary>How far italic glyphs lean, in device pixels per glyph unit of height.</summary>
    private float ItalicScale => FontStyle!.font.italicStyle * 0.01f * calculatedScale;

    /// <summary>Breaks the text into lines that suit a constraint, and gives the size they take.</summary>
    public Size CalculateRequiredSize(Size constraintSize)
    {
        EnsureCodepoints();
        // Lines are laid out as if upright: for sideways text, width and height are swapped on the
        // way in and back again on the way out.
        UpdateLineInfo(TurnIfSideways(constraintSize));
        return DecomposeMethod == DecomposeMethodType.Callback ? Size.Zero : TurnIfSideways(MeasureLines());
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // The copy inside the grid takes up the space instead of this text.
        if (decomposedGrid != null)
        {
            return Size.Zero;
        }

        var required = CalculateRequiredSize(constraint);
        if (DecomposeMethod == DecomposeMethodType.Callback)
        {
            PopulateDecomposedStackPanel();
        }

        return required;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        if (decomposedGrid != null)
        {
            return Size.Zero;
        }

        // The final size may differ from the one measured with, so the lines are broken again.
        var required = CalculateRequiredSize(arrangeSize);
        MeshDirty = true;
        if (DecomposeMethod == DecomposeMethodType.Callback)
        {
            return required;
        }

        if (DecomposeMethod == DecomposeMethodType.Native)
        {
            PopulateDecomposedGrid();
        }

        return new Size(
            HorizontalAlignment == HorizontalAlignmentType.Stretch ? arrangeSize.Width : MathF.Min(arrangeSize.Width, required.Width),
            VerticalAlignment == VerticalAlignmentType.Stretch ? arrangeSize.Height : MathF.Min(arrangeSize.Height, required.Height));
    }

    private Size TurnIfSideways(Size size) => IsSideways ? new Size(size.Height, size.Width) : size;

    private Size MeasureLines()
    {
        var size = Size.Zero;
        foreach (var line in lineInfo)
        {
            size = new Size(MathF.Max(size.Width, line.width), size.Height + line.height);
        }

        return size;
    }

    private void UpdateLineInfo(Size constraint)
    {
        BreakLines(constraint.Width, 1);

        // Several lines are fitted by width alone, since scaling them changes where they wrap.
        var size = MeasureLines();
        // A space of 200 for a text 400 wide gives 0.5. Empty text or unlimited space gives NaN or
        // infinity, which ShouldScaleBy rejects.
        float factor = constraint.Width / size.Width;
        if (SingleLine)
        {
            // MinNumber passes over NaN, so one undefined ratio does not spoil the other.
            factor = float.MinNumber(factor, constraint.Height / size.Height);
        }

        if (!ShouldScaleBy(factor))
        {
            return;
        }

        if (SingleLine)
        {
            // Nothing wraps in this mode, so the finished lines can simply be scaled.
            ScaleLines(factor);
        }
        else
        {
            BreakLines(constraint.Width, factor);
        }
    }

    private bool ShouldScaleBy(float factor) => float.IsFinite(factor) && ScaleToFit switch
    {
        ScaleToFitType.Down => factor < 1,
        ScaleToFitType.Up => factor > 1,
        ScaleToFitType.Both => factor != 1,
        _ => false,
    };

    private void BreakLines(float width, float fit)
    {
        // Cleared even when there is nothing to lay out, so that empty text has no lines and
        // measures zero.
        lineInfo.Clear();
        if (codepoints.Count > 0 && FontStyle != null)
        {
            calculatedScale = fit * FontScale * FontStyle.font.ScaleAdjustment;
            fitScale = 1;
            new LineBreaker(this, width).Run();
        }
    }

    private void ScaleLines(float factor)
    {
        calculatedScale *= factor;
        fitScale = factor;
        for (int i = 0; i < lineInfo.Count; i++)
        {
            lineInfo[i] = lineInfo[i] with { width = lineInfo[i].width * factor, height = lineInfo[i].height * factor };
        }
    }
}
