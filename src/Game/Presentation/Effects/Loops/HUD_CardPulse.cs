namespace Fieldora;

/// <summary>Makes the outer rows and columns of a three by three grid throb.</summary>
public sealed class HUD_CardPulse : Behaviour
{
    private const int MeanWidth = 13;
    private const int Swing = 5;
    private const float RadiansPerSecond = 8;

    // The grid's lengths are objects, so one is kept for each whole width.
    private static readonly UIGridLength[] Widths =
        [.. Enumerable.Range(0, MeanWidth + Swing + 1).Select(width => new UIGridLength(width))];

    protected override void OnFrame()
    {
        UIGrid grid = GetComponent<UIGrid>()!;
        UIGridLength width = Widths[Maths.RoundToInt(MeanWidth + (Swing * MathF.Cos(RadiansPerSecond * Clock.RealTime)))];
        if (grid.RowDefinitions[0].Height != width && IsAnyPartShown())
        {
            grid.RowDefinitions[0].Height = grid.RowDefinitions[2].Height = width;
            grid.ColumnDefinitions[0].Width = grid.ColumnDefinitions[2].Width = width;
            grid.InvalidateGrid(arrange: true);
        }
    }

    private bool IsAnyPartShown()
    {
        foreach (Transform part in Transform.Children)
        {
            if (part.SceneObject.ActiveSelf)
            {
                return true;
            }
        }

        return false;
    }
}
