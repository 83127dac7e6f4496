namespace Kivo;

/// <summary>One column of a grid. Editing it tells nobody: invalidate the grid afterwards.</summary>
public sealed class UIGridColumn : UIGridLayout
{
    public UIGridLength Width { get; set; } = new(1, UIGridUnitType.Star);

    public float MinWidth { get; set; }

    public float MaxWidth { get; set; } = float.PositiveInfinity;

    public override UIGridLength UserSize => Width;

    public override float UserMinSize => MinWidth;

    public override float UserMaxSize => MaxWidth;
}
