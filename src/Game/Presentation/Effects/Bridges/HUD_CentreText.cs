/*
 * Compares the rendered widths of both texts on each frame and moves the grid's margins by half
 * their difference.
 */
namespace Fieldora;

/// <summary>Shifts its grid so that two texts of different widths, side by side, are centred as one.</summary>
public sealed class HUD_CentreText : Behaviour
{
    private static readonly UIGridLength NoGap = new(0);

    public UITextBlock? TextBlock1;
    public UITextBlock? TextBlock2;

    protected override void OnStart() => OnFrame();

    protected override void OnFrame()
    {
        UIGrid grid = GetComponent<UIGrid>()!;
        (float first, float second) = (TextBlock1?.RenderSize.Width ?? 0, TextBlock2?.RenderSize.Width ?? 0);
        // An empty text needs no gap, so the middle of three columns is closed, once.
        if ((first == 0 || second == 0) && grid.ColumnDefinitions is [_, var gap, _] && gap.Width != NoGap)
        {
            gap.Width = NoGap;
            grid.InvalidateGrid(arrange: true);
        }

        // Widths of 100 and 60 at a scalar of 1 give 20, which moves the grid right by 20.
        int shift = (int)((first - second) / 2 / UIManager.DefinitionScalar);
        if (grid.Margin.Left != shift || grid.Margin.Right != -shift)
        {
            grid.Margin = new Inset(shift, -shift, grid.Margin.Top, grid.Margin.Bottom);
        }
    }
}
