/*
 * Keeps an ordered array of children that can differ from the order of the scene nodes. Insertion,
 * removal and reordering each build a new array, and RefreshParentChildRelationships reconciles it
 * with the scene tree. Walks through LiveChildren skip destroyed entries and hold on to the array
 * they started with.
 */
namespace Kivo;

/// <summary>Holds any number of children in order; the classes derived from it lay them out.</summary>
public class UIPanel : UIContainer
{
    /// <summary>
    /// Scratch space shared by all panels: it must be empty when a refresh starts filling it, hence
    /// the Clear at the end.
    /// </summary>
    private static readonly List<UIElement> ReusableList = [];

    // Replaced, never edited, so that a walk in progress keeps its own array.
    private UIElement[] children = [];

    public override UIElement[] Children => children;

    protected LiveElements LiveChildren => new(children);

    public override void AddChild(UIElement? child) => InsertChild(children.Length, child);

    public void InsertChild(int insertIndex, UIElement? childToAdd)
    {
        if (childToAdd != null)
        {
            // A child that wakes under the panel lists itself, and must not end up in two places.
            Adopt(childToAdd);
            var others = Without(childToAdd);
            // The index counts places after the child is taken out: with A, B, C, inserting A at 2
            // gives B, C, A. The limit also covers AddChild with a child already listed, whose
            // index is then one too high.
            int index = int.Min(insertIndex, others.Length);
            children = [.. others.AsSpan(0, index), childToAdd, .. others.AsSpan(index)];
        }

        base.AddChild(childToAdd);
    }

    public override void RemoveChild(UIElement? child)
    {
        children = Without(child);
        InvalidateMeasure();
        base.RemoveChild(child);
    }

    public void DestroyChildElements()
    {
        foreach (var child in LiveChildren)
        {
            DestroyChild(child);
        }
    }

    /// <summary>Puts the child that had index <c>order[i]</c> at index i. The scene nodes keep their order.</summary>
    public override void ReOrderChildren(IReadOnlyList<int>? order)
    {
        if (order is not null)
        {
            int[] oldIndices = [.. Enumerable.Range(0, children.Length)];
            // Swapping keeps the array a permutation, so no child is lost or doubled, and unknown
            // indices are ignored. For A, B, C the order 2, 0, 1 turns 0, 1, 2 into 2, 1, 0, then
            // 2, 0, 1, giving C, A, B. A short order can also move the rest: 2 alone gives C, B,
            // A.
            for (int i = 0; i < int.Min(order.Count, oldIndices.Length); i++)
            {
                if (Array.IndexOf(oldIndices, order[i]) is >= 0 and var found)
                {
                    (oldIndices[i], oldIndices[found]) = (oldIndices[found], oldIndices[i]);
                }
            }

            children = Array.ConvertAll(oldIndices, oldIndex => children[oldIndex]);
        }

        base.ReOrderChildren(order);
    }

    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        foreach (var child in LiveChildren)
        {
            // A child with no element found above it stays listed; only one that now belongs to
            // another element is dropped.
            if (child.FindElementAbove() is not { } owner || owner == this)
            {
                ReusableList.Add(child);
            }
        }

        for (int i = 0; i < Transform.ChildCount; i++)
        {
            // Newly found elements go after those already listed, whatever their place among the
            // nodes.
            if (Transform.GetChild(i).GetComponent<UIElement>() is { } found && !HasChild(found))
            {
                ReusableList.Add(found);
            }
        }

        if (!ReusableList.SequenceEqual(children))
        {
            children = [.. ReusableList];
        }

        ReusableList.Clear();
    }

    public override void OnChildDesiredSizeChanged(UIElement child)
    {
        foreach (var sibling in LiveChildren)
        {
            // The child itself is left out of the measure pass, as its size is what has just
            // changed, but it is redrawn with the others.
            if (sibling != child)
            {
                sibling.InvalidateMeasure();
            }

            sibling.InvalidateRender();
        }

        base.OnChildDesiredSizeChanged(child);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIPanel))
        {
            InvalidateOnClipping<UIPanel>();
        }
    }

    protected override void OnDestroy()
    {
        children = [];
        base.OnDestroy();
    }

    private UIElement[] Without(UIElement? child) => Array.FindAll(children, listed => listed != child);
}
