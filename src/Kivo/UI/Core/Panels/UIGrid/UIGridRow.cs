namespace Kivo;

/// <summary>One row of a grid. Editing it tells nobody: invalidate the grid afterwards.</summary>
public sealed class UIGridRow : UIGridLayout
{
    public UIGridLength Height { get; set; } = new(1, UIGridUnitType.Star);

    public float MinHeight { get; set; }

    public float MaxHeight { get; set; } = float.PositiveInfinity;

    public override UIGridLength UserSize => Height;

    public override float UserMinSize => MinHeight;

    public override float UserMaxSize => MaxHeight;
}
