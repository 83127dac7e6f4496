/*
 * Draws children in array order, between a push and a pop of clipping info when clipping is on.
 * Derived classes supply the Children array, call Adopt when they take a child in, and call
 * InvalidateOnClipping so that a changed clipping property redraws the whole subtree.
 */
namespace Kivo;

/// <summary>An element with children, which it can clip to its own rectangle.</summary>
public abstract class UIContainer : UIElement
{
    public override bool ClipContents { get; set => Set(ref field, value); }

    public override UIClipper.ClipMethod ClipMethod { get; set => Set(ref field, value); }

    public override bool HasChild(UIElement? element) => element != null && Array.IndexOf(Children, element) >= 0;

    public override void InvalidateRenderRecursive()
    {
        base.InvalidateRenderRecursive();
        foreach (var child in Children)
        {
            child.InvalidateRenderRecursive();
        }
    }

    protected static void InvalidateOnClipping<T>()
        where T : UIContainer => InvalidateOn<T>(InvalidateFlags.RenderRecursive, nameof(ClipContents), nameof(ClipMethod));

    protected override void RenderOverride()
    {
        // Decided once, so that push and pop stay paired even if ClipContents or Children changes
        // while the children render.
        bool clips = ClipContents && Children.Length > 0;
        if (clips)
        {
            var area = UIClipper.MergeClipAreas(UIClipper.GetClipPolygon(), UIClipper.CalculateClipRect(this, true));
            UIClipper.PushClippingInfo(area, ClipMethod);
        }

        foreach (var child in Children)
        {
            child.Render();
        }

        if (clips)
        {
            UIClipper.PopClippingInfo();
        }
    }

    /// <summary>Puts a child's node under this one's, keeping its local scale.</summary>
    protected void Adopt(UIElement child)
    {
        // Reparenting may rewrite the local scale, so it is saved first and put back afterwards.
        var scale = child.Transform.LocalScale;
        child.Transform.SetParent(Transform);
        child.Transform.LocalScale = scale;
        child.InvalidateMeasure();
    }
}
