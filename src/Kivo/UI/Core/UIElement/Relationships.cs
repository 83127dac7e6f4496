namespace Kivo;

public partial class UIElement
{
    /// <summary>The child elements in layout order. One may have been destroyed since it was listed.</summary>
    public virtual UIElement[] Children => [];

    public virtual bool HasChild(UIElement? element) => false;

    /// <summary>Finds the element's parent and root, and for a container its children, from the scene tree.</summary>
    public virtual void RefreshParentChildRelationships()
    {
        if (this is UIRoot { Passthrough: false } self)
        {
            Parent = null;
            MoveToRoot(self);
            return;
        }

        MeasureDirty = true;
        Parent = FindElementAbove();
        var root = Parent != null && Parent.Root != null ? Parent.Root : FindRootAbove();
        if (root == null)
        {
            Parent = null;
        }

        MoveToRoot(root ?? this as UIRoot);
    }

    /// <summary>Links a child whose node a container has already put under its own.</summary>
    public virtual void AddChild(UIElement? child)
    {
        if (child == null)
        {
            return;
        }

        ForEachElement(child.Transform, 0, static (element, _) => element.RefreshParentChildRelationships());
        child.ResetPrevPosition();
        child.TraverseApplyLayer();
        child.Invalidate(InvalidateFlags.RenderRecursive);
        RefreshParentChildRelationships();
        InvalidateMeasure();
    }

    /// <summary>Moves a child to the top level of the scene, as active as it looked here.</summary>
    public virtual void RemoveChild(UIElement? child)
    {
        if (child == null)
        {
            return;
        }

        child.SceneObject.SetActive(child.SceneObject.ActiveInHierarchy);
        child.Parent = null;
        child.Transform.SetParent(null);
        RefreshParentChildRelationships();
    }

    public virtual void DestroyChild(UIElement? child)
    {
        if (child != null)
        {
            RemoveChild(child);
            child.SceneObject.Destroy();
        }
    }

    public virtual void ReOrderChildren(IReadOnlyList<int>? order) => InvalidateArrange();

    public virtual void OnChildDesiredSizeChanged(UIElement child) => InvalidateMeasure();

    /// <summary>This element or its nearest ancestor element of the given class.</summary>
    public T? FindSelfOrAncestor<T>()
        where T : UIElement
    {
        for (var element = this; element != null; element = element.Parent)
        {
            if (element is T found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Visits every element on and below a node, depth first, inactive ones included, without allocating.</summary>
    internal static void ForEachElement<TState>(Transform node, TState state, Action<UIElement, TState> visit)
    {
        if (node.GetComponent<UIElement>() is { } element)
        {
            visit(element, state);
        }

        for (int i = 0; i < node.ChildCount; i++)
        {
            ForEachElement(node.GetChild(i), state, visit);
        }
    }

    internal UIElement? FindElementAbove() => UIUtility.FindParentElement(Transform.Parent?.SceneObject);

    private UIRoot? FindRootAbove()
    {
        for (var above = Parent; above != null; above = above.FindElementAbove())
        {
            if (above is UIRoot root && !(root.Passthrough && root.Parent != null))
            {
                return root;
            }
        }

        return null;
    }

    private void MoveToRoot(UIRoot? root)
    {
        if (ReferenceEquals(Root, root))
        {
            return;
        }

        // An entry left in the old root's queues would keep the element out of the new one's.
        LeaveMeasureQueue();
        LeaveArrangeQueue();
        Root = root;
    }
}
