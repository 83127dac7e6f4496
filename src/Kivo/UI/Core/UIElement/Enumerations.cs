/*
 * Holds the layout choices of an element and the bit sets behind its invalidation. CoreFlags is
 * the state an element keeps about itself, while InvalidateFlags is what a caller asks Invalidate
 * to do. The two number similar ideas differently, so one must not be cast to the other: 16 is
 * Mesh in a request but NeverMeasured in the state.
 */
namespace Kivo;

public partial class UIElement
{
    /// <summary>A hidden element keeps its place in the layout; a collapsed one takes none.</summary>
    public enum VisibilityType
    {
        Visible,
        Hidden,
        Collapsed,
    }

    public enum HorizontalAlignmentType
    {
        Left,
        Center,
        Right,
        /// <summary>
        /// Fills the slot up to the maximum size and is centred in the rest: 100 offered with a
        /// maximum of 60 leaves an offset of 20.
        /// </summary>
        Stretch,
    }

    public enum VerticalAlignmentType
    {
        Top,
        Center,
        Bottom,
        Stretch,
    }

    public enum HorizontalOffsetType
    {
        Left,
        Right,
    }

    public enum VerticalOffsetType
    {
        Top,
        Bottom,
    }

    /// <summary>
    /// Selects whether the layout reads Margin or MarginFloat; the other one is ignored.
    /// </summary>
    public enum MarginModeType
    {
        Integer,
        FloatingPoint,
    }

    public enum FillDirectionType
    {
        Solid,
        LeftToRight,
        RightToLeft,
        TopToBottom,
        BottomToTop,
        Radial,
        RadialReverse,
    }

    [Flags]
    public enum CoreFlags
    {
        None = 0,
        MeasureDirty = 1,
        ArrangeDirty = 2,
        RenderDirty = 4,
        MeshDirty = 8,
        NeverMeasured = 16,
        NeverArranged = 32,
        MeasureInProgress = 64,
        ArrangeInProgress = 128,
        /// <summary>
        /// Without this bit an element is marked dirty but not queued.
        /// </summary>
        ActiveInHierarchy = 256,
        DebugOverlapZ = 1 << 28,
    }

    [Flags]
    public enum InvalidateFlags
    {
        Measure = 1,
        Arrange = 2,
        Render = 4,
        RenderRecursive = 8,
        Mesh = 16,
        ParentMeasure = 32,
        ParentArrange = 64,
        ParentRender = 128,
        /// <summary>
        /// Includes the parent bits, so the parent is invalidated as well.
        /// </summary>
        All = ~0,
    }

    /// <summary>One bit for each element class that has registered its property handlers.</summary>
    [Flags]
    public enum PropertyChangedSubscriberFlags
    {
        UIElement = 1,
        UIBorder = 2,
        UIControl = 4,
        UIDecorator = 8,
        UIDockPanel = 16,
        UIGrid = 32,
        UIImage = 64,
        UIPanel = 128,
        UIRoot = 256,
        UIScrollViewer = 512,
        UIStackPanel = 2048,
        UISystemText = 4096,
        UITabPanel = 8192,
        UITextBlock = 16384,
        UIUniformGrid = 32768,
        UIViewport3D = 65536,
        UIWrapPanel = 131072,
        UIProceduralBorder = 262144,
        UIViewport = 524288,
    }
}
