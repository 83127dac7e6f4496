namespace Kivo;

/// <summary>
/// Shows part of a larger content element and moves it under the finger. Scroll positions are device pixels: x grows from 0
/// at the content's left edge, and y falls from 0 at its top.
/// </summary>
public sealed partial class UIScrollViewer : UIControl
{
    /// <summary><c>Disabled</c> does not scroll; <c>Hidden</c> scrolls without a bar.</summary>
    public enum ScrollBarVisibilityType
    {
        Disabled,
        Auto,
        Hidden,
        Visible,
    }

    public enum ScrollBarLocationType
    {
        Bottom,
        Top,
    }

    public enum SnapLocationType
    {
        VerticalTop,
        VerticalCenter,
        VerticalBottom,
        HorizontalLeft,
        HorizontalCenter,
        HorizontalRight,
    }

    public ScrollBarVisibilityType VerticalScrollBarVisibility { get; set => Set(ref field, value); } =
        ScrollBarVisibilityType.Visible;

    public ScrollBarVisibilityType HorizontalScrollBarVisibility { get; set => Set(ref field, value); } =
        ScrollBarVisibilityType.Auto;

    [Transient]
    public Vector2 ScrollPosition { get; set => Set(ref field, value); }

    /// <summary>The vertical limits count upwards from the content's bottom edge. NaN is no limit.</summary>
    public float VerticalLimitMin { get; set => Set(ref field, value); } = float.NaN;

    public float VerticalLimitMax { get; set => Set(ref field, value); } = float.NaN;

    public float HorizontalLimitMin { get; set => Set(ref field, value); } = float.NaN;

    public float HorizontalLimitMax { get; set => Set(ref field, value); } = float.NaN;

    /// <summary>How near an edge, in layout units, a dragged element begins to scroll the viewer.</summary>
    public float DragPushDistance { get; set => Set(ref field, value); } = 50;

    public float DragPushSpeed { get; set => Set(ref field, value); } = 500;

    /// <summary>Takes effect only when the viewer is enabled outside any root.</summary>
    public bool ResetScrollOnEnable { get; set; } = true;

    /// <summary>Movement along an axis that does not scroll never takes a touch from a control in the content.</summary>
    public bool IgnoreDisabledScrollTolerance { get; set; }

    public bool ScrollsHorizontally => HorizontalScrollBarVisibility != ScrollBarVisibilityType.Disabled;

    public bool ScrollsVertically => VerticalScrollBarVisibility != ScrollBarVisibilityType.Disabled;

    public override void ForceUpdate()
    {
        if (!IsDestroyed)
        {
            OnFrame();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        RegisterPropertyChangedSubscribers();
        RecalculateScrollBarSizes();
        UIMeshSurface.ForgetCopiedMesh(this);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Root != null)
        {
            ClipContents |= Root.CameraUI != null && Root.DisplayMode == UIRoot.DisplayModeType.Perspective;
        }
        else if (ResetScrollOnEnable)
        {
            currentPos = targetPos = Vector3.Zero;
        }

        EndMouseCapture();
    }

    protected override void OnFrame()
    {
        UpdateViewExtents();
        UpdateCapture();

        // While a press is being handled, the router's drags run the motion.
        if (!HasFocus && GetIsVisibleInHierarchy())
        {
            FollowWheel();
            UpdateViewPosition();
        }
    }

    protected override void OnDestroy()
    {
        mesh?.Destroy();
        dotMaterial?.Destroy();
        base.OnDestroy();
    }

    private static void RegisterPropertyChangedSubscribers()
    {
        if (!ClaimSubscribers(PropertyChangedSubscriberFlags.UIScrollViewer))
        {
            return;
        }

        InvalidateOn<UIScrollViewer>(
            InvalidateFlags.Measure | InvalidateFlags.Mesh,
            nameof(HorizontalScrollBarVisibility), nameof(VerticalScrollBarVisibility), nameof(HorizontalScrollBarLocation));
        InvalidateOn<UIScrollViewer>(InvalidateFlags.Mesh, nameof(PageIndicator), nameof(PageIndicatorAdjust));
        InvalidateOn<UIScrollViewer>(InvalidateFlags.Arrange, nameof(SnapLocation));
        Subscribe<UIScrollViewer>(
            viewer => viewer.RecalculateScrollBarSizes(),
            nameof(Atlas),
            nameof(VerticalBackground), nameof(VerticalBackgroundAdjust),
            nameof(VerticalSlider), nameof(VerticalSliderAdjust),
            nameof(HorizontalBackground), nameof(HorizontalBackgroundAdjust),
            nameof(HorizontalSlider), nameof(HorizontalSliderAdjust));
        Subscribe<UIScrollViewer>(viewer => viewer.InvalidateScrollPosition(), nameof(ScrollPosition), nameof(Scale));
        Subscribe<UIScrollViewer>(
            viewer => viewer.UpdateViewPosition(),
            nameof(VerticalLimitMin), nameof(VerticalLimitMax), nameof(HorizontalLimitMin), nameof(HorizontalLimitMax));
        Subscribe<UIScrollViewer>(viewer => viewer.VisibilityChanged(), nameof(Visibility));
    }
}
