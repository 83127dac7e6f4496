/*
 * Builds the elements that stand in for a decomposed text, in one of two ways. With Callback,
 * measuring fills a stack panel with text pieces and with elements from TokenHandler. With Native,
 * arranging makes a grid that holds a full copy of the text and an image for each sprite that has
 * an atlas. Both are inserted into the parent panel and kept until DestroyDecomposition runs,
 * after which the next layout can build them anew.
 */
namespace Kivo;

// A decomposed text draws nothing itself: elements made beside it show its words and its sprites.
public partial class UITextBlock
{
    private UIStackPanel? decomposedStackPanel;
    private UIGrid? decomposedGrid;

    /// <summary>Makes the element for a sprite tag, given the tag's content and the line's height.</summary>
    public Func<string, float, UIElement?>? TokenHandler { private get; set; }

    private string GridName => $"Grid:{Name} (Decomposed)";

    protected override void RenderOverride()
    {
        if (RenderDirty)
        {
            decomposedStackPanel?.InvalidateRender();
            decomposedGrid?.InvalidateRender();
        }
    }

    /// <summary>
    /// Called on each measure, but builds only while no panel exists. It needs the lines to be
    /// broken already, since it makes its rows from lineInfo.
    /// </summary>
    private void PopulateDecomposedStackPanel()
    {
        if (!IsActiveAndEnabled || decomposedStackPanel != null || Parent is not UIPanel parent)
        {
            return;
        }

        // Several lines give a vertical panel of horizontal rows; a single line goes straight into
        // the outer panel, which is then horizontal itself.
        bool hasRows = lineInfo.Count > 1;
        decomposedStackPanel = MakeStackPanel("Decomposed", isVertical: hasRows);
        ShareVisibility();
        parent.AddChild(decomposedStackPanel);
        foreach (var line in lineInfo)
        {
            var row = hasRows ? MakeStackPanel("Line", isVertical: false) : decomposedStackPanel;
            if (hasRows)
            {
                decomposedStackPanel.AddChild(row);
            }

            FillRow(row, line);
        }
    }

    private UIStackPanel MakeStackPanel(string role, bool isVertical)
    {
        var panel = MakeAligned<UIStackPanel>($"StackPanel:{Name} ({role})");
        panel.Orientation = isVertical ? UIStackPanel.OrientationType.Vertical : UIStackPanel.OrientationType.Horizontal;
        return panel;
    }

    private void FillRow(UIStackPanel row, TextLineInfo line)
    {
        // A line without code points still keeps its height, converted from device pixels to
        // element units.
        if (line.endIndex < line.startIndex)
        {
            row.Height = line.height / UIManager.DefinitionScalar;
            return;
        }

        // Each token cuts the line in two. With code points 0 to 6 and a token at 3, the row gets
        // the text 0 to 2, the token's element, then the text 4 to 6.
        int pieceStart = line.startIndex;
        for (int i = line.startIndex; i <= line.endIndex; i++)
        {
            if (codepoints[i].token is { } token)
            {
                AddPiece(row, pieceStart, i - 1);
                pieceStart = i + 1;
                token.Element = TokenHandler?.Invoke(token.Token, line.height);
                token.Element?.SceneObject.Layer = SceneObject.Layer;
                row.AddChild(token.Element);
            }
        }

        AddPiece(row, pieceStart, line.endIndex);
    }

    private void AddPiece(UIStackPanel row, int startIndex, int endIndex)
    {
        // The range is empty when a token starts or ends the line or follows another token, and
        // then no piece is made.
        if (startIndex <= endIndex)
        {
            var piece = MakeLookalike("TextBlock", ConvertCodePointToString(codepoints, startIndex, endIndex));
            // The markup has been read already, so nothing in the piece may be taken for a tag
            // again.
            piece.RichTextFormat = false;
            row.AddChild(piece);
        }
    }

    private void PopulateDecomposedGrid()
    {
        // The copy has the same name as this text, so it computes the same GridName and recognises
        // its parent by it. Without this test the copy, which is decomposed natively too, would
        // make a grid of its own, and so on without end.
        if (IsActiveAndEnabled && Parent is UIPanel parent && parent.Name != GridName)
        {
            CreateDecomposedGrid(parent);
        }

        if (Parent == null)
        {
            return;
        }

        // The copy inside the grid finds the same images in the same order, and moves them as it places its glyphs.
        var images = new List<UIImage>((decomposedGrid ?? Parent).Children.OfType<UIImage>());
        // Tokens are matched to images by name in text order, and a matched image leaves the list.
        // For the sprites a, b, a the second a therefore takes the second image of that name
        // rather than sharing the first.
        var tokens = codepoints.Select(codepoint => codepoint.token).OfType<TextTokenInfo>();
        foreach (var token in tokens.Where(token => token.Atlas != null))
        {
            token.Element = images.Find(image => image.Name == "Image:" + token.Token);
            images.RemoveAll(image => image == token.Element);
            // Only the text that owns the grid makes missing images; the copy inside has no grid
            // and just looks them up.
            if (token.Element == null && decomposedGrid != null)
            {
                decomposedGrid.AddChild(token.Element = MakeImage(token));
            }
        }
    }

    private void CreateDecomposedGrid(UIPanel parent)
    {
        decomposedGrid = MakeAligned<UIGrid>(GridName);
        decomposedGrid.ZIndex = ZIndex;
        ShareVisibility();
        CopyCellTo(decomposedGrid);
        // Placed right behind this text, so that the grid takes the same position among the
        // parent's children.
        parent.InsertChild(Array.IndexOf(parent.Children, this) + 1, decomposedGrid);

        // The copy gets the text with its markup, because it has to read the formats and sprite
        // tags itself.
        var copy = MakeLookalike(Name, ShownText);
        CopyCellTo(copy);
        (copy.Width, copy.Height, copy.Margin) = (Width, Height, Margin);
        (copy.Angle, copy.Offset, copy.Pivot, copy.Scale, copy.Skew) = (Angle, Offset, Pivot, Scale, Skew);
        (copy.SingleLine, copy.ScaleToFit, copy.VerticalPackSpacing) = (SingleLine, ScaleToFit, VerticalPackSpacing);
        (copy.DecomposeMethod, copy.BatchingGroup) = (DecomposeMethod, BatchingGroup);
        decomposedGrid.AddChild(copy);
        // Now that the grid exists, MeasureOverride returns zero for this text, so its former size
        // must be given up.
        InvalidateMeasure();
    }

    private void CopyCellTo(UIElement other) =>
        (other.Row, other.RowSpan, other.Column, other.ColumnSpan) = (Row, RowSpan, Column, ColumnSpan);

    private UIImage MakeImage(TextTokenInfo token)
    {
        // PopulateDecomposedGrid finds the image by this very name, so the two must stay alike.
        var image = MakeAligned<UIImage>("Image:" + token.Token);
        // The fit factor makes the sprite follow lines that were scaled after layout: a token 30
        // wide, fitted by 0.5 with a definition scalar of 1.5, gives 10.
        image.Width = fitScale * token.Width / UIManager.DefinitionScalar;
        image.Height = fitScale * token.Height / UIManager.DefinitionScalar;
        (image.Atlas, image.AtlasSprite) = (token.Atlas, token.SpriteName);
        (image.HorizontalAlignment, image.VerticalAlignment) = (HorizontalAlignmentType.Left, VerticalAlignmentType.Top);
        image.ContributeToMeasure = false;
        return image;
    }

    private UITextBlock MakeLookalike(string name, string text)
    {
        var other = MakeAligned<UITextBlock>(name);
        (other.MinWidth, other.MaxWidth, other.MinHeight, other.MaxHeight) = (MinWidth, MaxWidth, MinHeight, MaxHeight);
        (other.TextHorizontalAlignment, other.TextVerticalAlignment) = (TextHorizontalAlignment, TextVerticalAlignment);
        (other.FontStyle, other.FontScale, other.FontSpacing) = (FontStyle, FontScale, FontSpacing);
        (other.FontColour, other.FontSecondaryColour, other.FontTertiaryColour) =
            (FontColour, FontSecondaryColour, FontTertiaryColour);
        (other.TextOrientation, other.MaterialOutline, other.Text) = (TextOrientation, MaterialOutline, text);
        return other;
    }

    private T MakeAligned<T>(string name)
        where T : UIElement, new()
    {
        var element = new SceneObject(name) { Layer = SceneObject.Layer }.AddComponent<T>();
        (element.HorizontalAlignment, element.VerticalAlignment) = (HorizontalAlignment, VerticalAlignment);
        return element;
    }

    /// <summary>
    /// Runs when a decomposition is made and again whenever this text's Visibility changes, as the
    /// elements beside it are not its children.
    /// </summary>
    private void ShareVisibility()
    {
        decomposedStackPanel?.Visibility = Visibility;
        decomposedGrid?.Visibility = Visibility;
    }

    /// <summary>
    /// Clearing the fields matters as much as destroying the elements: a field that is still set
    /// stops a new panel from being built, or keeps this text at size zero.
    /// </summary>
    private void DestroyDecomposition()
    {
        Discard(decomposedStackPanel);
        Discard(decomposedGrid);
        (decomposedStackPanel, decomposedGrid) = (null, null);
    }

    private static void Discard(UIElement? decomposition)
    {
        // A parent has to remove its child itself; an element without one is destroyed through its
        // scene object, and null is ignored.
        if (decomposition?.Parent is { } parent)
        {
            parent.DestroyChild(decomposition);
        }
        else
        {
            decomposition?.SceneObject.Destroy();
        }
    }
}
