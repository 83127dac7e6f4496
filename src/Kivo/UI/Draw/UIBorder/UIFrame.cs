/*
 * Gives frames their shared layout, shadow properties and mesh surface. Measuring takes the border
 * and padding off the constraint and adds them to the child's size; arranging hands the child what
 * the two leave. Enabling and disabling form a pair: disabling releases the surface's components
 * without doing so immediately, and enabling cancels a pending destruction before asking for a new
 * mesh.
 */
namespace Kivo;

/// <summary>A decorator that draws round its child, which it keeps inside its border and padding.</summary>
public abstract class UIFrame : UIDecorator
{
    [field: Authored]
    public bool CastShadows { get; set => Set(ref field, value); }

    [field: Authored]
    public bool ReceiveShadows { get; set => Set(ref field, value); }

    /// <summary>How much thicker borders are under a root that stands in the 3D world.</summary>
    internal static float BorderScaleOf(UIElement element) => element.Root is { Is3DUI: true } root ? root.ZIndexScale : 1;

    /// <summary>
    /// Created at first use and then kept for the life of the frame.
    /// </summary>
    private protected UIMeshSurface Surface => field ??= new UIMeshSurface(this);

    public static Rect DeflateRect(Rect rt, Inset thick) => Deflate(rt, thick, 1);

    public void CleanUp(bool releaseComponents, bool immediate) => Surface.CleanUp(releaseComponents, immediate);

    protected static void SubscribeToShadows<T>()
        where T : UIFrame
    {
        Subscribe<T>(frame => frame.OnCastShadowsChanged(frame.CastShadows), nameof(CastShadows));
        Subscribe<T>(frame => frame.OnReceiveShadowsChanged(frame.ReceiveShadows), nameof(ReceiveShadows));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UIMeshSurface.ForgetCopiedMesh(this);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UIManager.CancelMeshComponentDestruction(this);
        Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    protected override void OnDisable()
    {
        CleanUp(true, false);
        base.OnDisable();
    }

    protected override Size MeasureOverride(Size constraint)
    {
        float scale = UIManager.DefinitionScalar * BorderScaleOf(this);
        // A border of 5 and padding of 10 on each side, at a scale of 2, add 60 to the width.
        var insets = new Size((Border.Horizontal + Padding.Horizontal) * scale, (Border.Vertical + Padding.Vertical) * scale);
        var content = base.MeasureOverride(constraint.Deflate(insets));
        return new Size(content.Width + insets.Width, content.Height + insets.Height);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        var inner = Deflate(new Rect(0, 0, arrangeSize.Width, arrangeSize.Height), Border, UIManager.DefinitionScalar);
        Child?.Arrange(Deflate(inner, Padding, UIManager.DefinitionScalar));
        return arrangeSize;
    }

    /// <summary>
    /// The size stops at zero while the corner still moves: a width of 10 less 8 on either side
    /// gives a width of 0 at an offset of 8.
    /// </summary>
    private static Rect Deflate(Rect rect, Inset by, float scale) => new(
        rect.X + by.Left * scale,
        rect.Y + by.Top * scale,
        MathF.Max(0, rect.Width - by.Horizontal * scale),
        MathF.Max(0, rect.Height - by.Vertical * scale));
}
