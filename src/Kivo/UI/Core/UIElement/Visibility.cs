/*
 * Carries a change of Visibility to the renderers and collision planes below an element, and asks
 * for the new layout. OnVisibilityChanged picks the direction, the recursive method walks the
 * children, and the parent is told last that its content may need another size.
 */
namespace Kivo;

public partial class UIElement
{
    public bool GetIsVisibleInHierarchy()
    {
        for (var element = this; element != null; element = element.Parent)
        {
            if (element.Visibility != VisibilityType.Visible)
            {
                return false;
            }
        }

        return true;
    }

    public void OnCastShadowsChanged(bool cast) => GetComponent<Renderer>()?.CastShadows = cast;

    public void OnReceiveShadowsChanged(bool receive) => GetComponent<Renderer>()?.ReceiveShadows = receive;

    private void OnVisibilityChanged()
    {
        if (Visibility != VisibilityType.Visible)
        {
            // Hiding needs no look at the ancestors, but showing does: under a hidden parent the
            // element must stay switched off.
            OnVisibilityChangedRecursive(false);
        }
        else if (GetIsVisibleInHierarchy())
        {
            OnVisibilityChangedRecursive(true);
        }

        if (Parent != null)
        {
            Parent.OnChildDesiredSizeChanged(this);
        }

        Invalidate(InvalidateFlags.Render | InvalidateFlags.ParentMeasure);
    }

    private void OnVisibilityChangedRecursive(bool shown)
    {
        if (shown)
        {
            // A child hidden in its own right stops the walk, so everything below it stays off.
            if (Visibility != VisibilityType.Visible)
            {
                return;
            }

            Invalidate(InvalidateFlags.Mesh | InvalidateFlags.Render);
        }

        foreach (var child in Children)
        {
            if (child != null)
            {
                child.OnVisibilityChangedRecursive(shown);
            }
        }

        if (HasMesh)
        {
            GetComponent<Renderer>()?.Enabled = shown;
        }

        GetComponent<UICollisionPlane>()?.Enabled = shown;
    }
}
