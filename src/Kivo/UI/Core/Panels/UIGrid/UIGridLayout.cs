namespace Kivo;

/// <summary>A row or column of a grid, with the values that the layout works out for it in device pixels.</summary>
public abstract class UIGridLayout
{
    public abstract UIGridLength UserSize { get; }

    public abstract float UserMinSize { get; }

    public abstract float UserMaxSize { get; }

    /// <summary>How the present measure treats it: a star counts as auto when there is no end to the space.</summary>
    public UIGrid.LayoutTimeSizeType SizeType { get; private set; }

    /// <summary>The least that the content measured so far needs.</summary>
    public float MinSize { get; private set; }

    /// <summary>What children are offered when measured.</summary>
    public float MeasureSize { get; internal set; }

    public float FinalSize { get; internal set; }

    public float FinalOffset { get; internal set; }

    public float PreferredSize => SizeType == UIGrid.LayoutTimeSizeType.Auto ? MinSize : MathF.Max(MinSize, MeasureSize);

    /// <summary>The most it may take: its maximum, unless its content needs more.</summary>
    internal float MaxSize => MathF.Max(MinSize, UIUtility.AdjustForDefinition(UserMaxSize));

    /// <summary>The key by which a distribution in progress orders the rows or columns.</summary>
    internal float SortKey { get; set; }

    public void UpdateMinSize(float size) => MinSize = float.MaxNumber(MinSize, size);

    internal void OnBeforeLayout(bool treatStarAsAuto)
    {
        float wanted = UserSize.IsAbsolute ? UserSize.Value : float.PositiveInfinity;
        SizeType = UserSize.GridUnitType switch
        {
            UIGridUnitType.Pixel => UIGrid.LayoutTimeSizeType.Pixel,
            UIGridUnitType.Star when !treatStarAsAuto => UIGrid.LayoutTimeSizeType.Star,
            _ => UIGrid.LayoutTimeSizeType.Auto,
        };
        MeasureSize = UIUtility.AdjustForDefinition(float.MaxNumber(UserMinSize, MathF.Min(wanted, UserMaxSize)));
        MinSize = MathF.Max(0, UserSize.IsAbsolute ? MeasureSize : UIUtility.AdjustForDefinition(UserMinSize));
    }
}
