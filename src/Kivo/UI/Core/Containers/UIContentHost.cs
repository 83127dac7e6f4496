/*
 * Keeps at most one child in a slot array that doubles as Children. AddChild and RemoveChild
 * change the slot directly, while RefreshParentChildRelationships fills it from the scene tree
 * through FindChild. Derived classes decide through Discard how a replaced child goes, and through
 * Accepts which elements qualify.
 */
namespace Kivo;

/// <summary>A container with room for one child, which fills it.</summary>
public abstract class UIContentHost : UIContainer
{
    private UIElement[] slot = [];

    public UIElement? Child
    {
        // A destroyed element compares equal to null, so it reads as no child even while the slot
        // still holds it.
        get => slot.Length > 0 && slot[0] != null ? slot[0] : null;
        set
        {
            if (value != Child)
            {
                slot = value == null ? [] : [value];
            }
        }
    }

    public override UIElement[] Children => slot;

    public override void AddChild(UIElement? child)
    {
        if (child != null)
        {
            // Adding the present child again must not discard it; only a different, live one is
            // replaced.
            if (Child is { } replaced && replaced != child)
            {
                Discard(replaced);
            }

            Adopt(child);
            Child = child;
        }

        base.AddChild(child);
    }

    public override void RemoveChild(UIElement? child)
    {
        if (child == Child)
        {
            Child = null;
        }

        InvalidateMeasure();
        base.RemoveChild(child);
    }

    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        Child = FindChild();
    }

    /// <summary>Gets rid of a child whose place another has taken.</summary>
    protected abstract void Discard(UIElement replaced);

    /// <summary>Whether an element directly below may be the child.</summary>
    protected virtual bool Accepts(UIElement candidate) => true;

    protected override Size MeasureOverride(Size constraint)
    {
        Child?.Measure(constraint);
        return Child?.DesiredSize ?? Size.Zero;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        Child?.Arrange(new Rect(0, 0, arrangeSize.Width, arrangeSize.Height));
        return arrangeSize;
    }

    private UIElement? FindChild()
    {
        // The present child keeps its place while it is still directly below and accepted, even if
        // another acceptable element precedes it. Otherwise the first acceptable one in node order
        // is taken.
        if (Child is { } current && current.Transform.Parent == Transform && Accepts(current))
        {
            return current;
        }

        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).GetComponent<UIElement>() is { } candidate && Accepts(candidate))
            {
                return candidate;
            }
        }

        return null;
    }
}
