namespace Kivo;

// Sizes, margins and offsets are in layout units, which the passes multiply by the definition scalar.
public partial class UIElement
{
    [Authored]
    private float offsetX;

    [Authored]
    private float offsetY;

    /// <summary>A root that may take touches on this element although another root encloses it.</summary>
    public UIRoot? UIRootOverride { get; set; }

    public VisibilityType Visibility { get; set => Set(ref field, value); }

    public HorizontalAlignmentType HorizontalAlignment { get; set => Set(ref field, value); } = HorizontalAlignmentType.Stretch;

    public VerticalAlignmentType VerticalAlignment { get; set => Set(ref field, value); } = VerticalAlignmentType.Stretch;

    /// <summary>Depth relative to the parent element; larger is nearer the camera.</summary>
    public int ZIndex { get; set => Set(ref field, value); }

    /// <summary>Modal roots do not rise above this element or anything below it.</summary>
    public bool ZIndexExcludedFromCalculateModalZ { get; set; }

    /// <summary>NaN sizes the element to its content.</summary>
    public float Width { get; set => Set(ref field, value); } = float.NaN;

    /// <summary>NaN sizes the element to its content.</summary>
    public float Height { get; set => Set(ref field, value); } = float.NaN;

    public float MinWidth { get; set => Set(ref field, value); }

    public float MinHeight { get; set => Set(ref field, value); }

    public float MaxWidth { get; set => Set(ref field, value); } = float.PositiveInfinity;

    public float MaxHeight { get; set => Set(ref field, value); } = float.PositiveInfinity;

    public MarginModeType MarginMode { get; set => Set(ref field, value); }

    public Inset Margin { get; set => Set(ref field, value); } = new();

    /// <summary>The minimum corner holds the left and top margins, the maximum corner the right and bottom ones.</summary>
    public Rect MarginFloat { get; set => Set(ref field, value); }

    public HorizontalOffsetType HorizontalOffset { get; set => Set(ref field, value); }

    public VerticalOffsetType VerticalOffset { get; set => Set(ref field, value); }

    public UIDockPanel.DockType Dock { get; set => Set(ref field, value); } = UIDockPanel.DockType.Top;

    public int Row { get; set => Set(ref field, value); }

    public int Column { get; set => Set(ref field, value); }

    public int RowSpan { get; set => SetSpan(ref field, value); } = 1;

    public int ColumnSpan { get; set => SetSpan(ref field, value); } = 1;

    public bool ContributeToMeasure { get; set => Set(ref field, value); } = true;

    public float OffsetX { get => offsetX; set => Set(ref offsetX, value); }

    public float OffsetY { get => offsetY; set => Set(ref offsetY, value); }

    /// <summary>The place in a canvas.</summary>
    public Vector2 OffsetXY
    {
        get => new(offsetX, offsetY);
        set
        {
            if (value != OffsetXY)
            {
                (offsetX, offsetY) = (value.X, value.Y);
                NotifyPropertyChanged(nameof(OffsetXY));
            }
        }
    }

    [Authored]
    public UITransform RenderTransform { get; } = new();

    public float Angle { get => RenderTransform.angle; set => Set(ref RenderTransform.angle, value); }

    public Vector3 Rotation { get => RenderTransform.rotation; set => Set(ref RenderTransform.rotation, value); }

    public Vector2 Pivot { get => RenderTransform.pivot; set => Set(ref RenderTransform.pivot, value); }

    public Vector2 Scale { get => RenderTransform.scale; set => Set(ref RenderTransform.scale, value); }

    public Vector2 Offset { get => RenderTransform.offset; set => Set(ref RenderTransform.offset, value); }

    public Vector2 Skew { get => RenderTransform.skew; set => Set(ref RenderTransform.skew, value); }

    /// <summary>Only containers clip; other elements ignore the value.</summary>
    public virtual bool ClipContents { get => false; set { } }

    public virtual UIClipper.ClipMethod ClipMethod { get => UIClipper.ClipMethod.Simple; set { } }
}
