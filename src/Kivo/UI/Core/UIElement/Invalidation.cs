/*
 * Tracks what is out of date in an element and asks its root to redo it. Invalidating sets a bit
 * in one shared field, puts the element in the root's measure or arrange queue where that applies,
 * and raises RequiresUpdate on the root. Measure and Arrange clear their bits and take the element
 * out of the queue again. Render and mesh requests use no queue, only the bit and the root's
 * update flag.
 */
namespace Kivo;

public partial class UIElement
{
    private CoreFlags coreFlags;

    public bool MeasureDirty { get => ReadFlag(CoreFlags.MeasureDirty); set => WriteFlag(CoreFlags.MeasureDirty, value); }

    public bool ArrangeDirty { get => ReadFlag(CoreFlags.ArrangeDirty); set => WriteFlag(CoreFlags.ArrangeDirty, value); }

    public bool RenderDirty { get => ReadFlag(CoreFlags.RenderDirty); set => WriteFlag(CoreFlags.RenderDirty, value); }

    public bool NeverMeasured { get => ReadFlag(CoreFlags.NeverMeasured); set => WriteFlag(CoreFlags.NeverMeasured, value); }

    public bool NeverArranged { get => ReadFlag(CoreFlags.NeverArranged); set => WriteFlag(CoreFlags.NeverArranged, value); }

    public bool MeasureInProgress
    {
        get => ReadFlag(CoreFlags.MeasureInProgress);
        set => WriteFlag(CoreFlags.MeasureInProgress, value);
    }

    public bool ArrangeInProgress
    {
        get => ReadFlag(CoreFlags.ArrangeInProgress);
        set => WriteFlag(CoreFlags.ArrangeInProgress, value);
    }

    public bool MeshDirty
    {
        get => ReadFlag(CoreFlags.MeshDirty);
        // While the element has no mesh a write is ignored, also one that would clear the bit.
        set
        {
            if (HasMesh)
            {
                WriteFlag(CoreFlags.MeshDirty, value);
            }
        }
    }

    public bool IsMeasureValid => !MeasureDirty;

    public bool IsArrangeValid => !ArrangeDirty;

    public bool IsRenderValid => !RenderDirty;

    /// <summary>The element's entry in its root's measure queue, while it is queued.</summary>
    [Transient]
    public LinkedListNode<UIElement>? MeasureQueueNode { get; set; }

    [Transient]
    public LinkedListNode<UIElement>? ArrangeQueueNode { get; set; }

    /// <summary>
    /// True when at least one of the given bits is set, not only when all are; Measure relies on
    /// this to test for dirty or never measured in one call.
    /// </summary>
    public bool ReadFlag(CoreFlags flags) => (coreFlags & flags) != 0;

    public void WriteFlag(CoreFlags flags, bool on) => coreFlags = on ? coreFlags | flags : coreFlags & ~flags;

    public void InvalidateMeasure()
    {
        if (!NeverMeasured && Root != null)
        {
            // An element has at most one entry in the queue. Enqueue returns null for an inactive
            // element, so a later call tries again.
            MeasureQueueNode ??= Enqueue(Root.MeasureQueue);
            Root.RequiresUpdate = true;
        }

        // Set even when nothing was queued, so that the next Measure does not return early because
        // its constraint is unchanged.
        MeasureDirty = true;
    }

    public void InvalidateArrange()
    {
        if (!NeverArranged && Root != null)
        {
            ArrangeQueueNode ??= Enqueue(Root.ArrangeQueue);
            Root.RequiresUpdate = true;
        }

        ArrangeDirty = true;
    }

    public void InvalidateRender()
    {
        RenderDirty = true;
        RequestUpdate();
    }

    public void InvalidateMesh()
    {
        MeshDirty = true;
        RequestUpdate();
    }

    /// <summary>
    /// Marks this element alone and leaves the root's update flag untouched; Invalidate raises that
    /// flag after calling it.
    /// </summary>
    public virtual void InvalidateRenderRecursive() => RenderDirty = true;

    public void Invalidate(InvalidateFlags flags)
    {
        if ((flags & InvalidateFlags.Measure) != 0)
        {
            InvalidateMeasure();
        }

        if ((flags & InvalidateFlags.Arrange) != 0)
        {
            InvalidateArrange();
        }

        // Combined with the old value, since a plain assignment would drop an earlier request
        // whenever this flag is absent.
        RenderDirty |= (flags & InvalidateFlags.Render) != 0;
        if ((flags & InvalidateFlags.RenderRecursive) != 0)
        {
            InvalidateRenderRecursive();
        }

        MeshDirty |= (flags & InvalidateFlags.Mesh) != 0;
        InvalidateParent(flags);
        RequestUpdate();
    }

    /// <summary>Invalidates in full under a clipping container; elsewhere only the render bit counts.</summary>
    public void InvalidateIfClipped(InvalidateFlags flags)
    {
        // With no clipping ancestor, Measure and Render together shrink to Render, and Arrange
        // alone shrinks to nothing.
        var needed = HasClippingAncestor() ? flags : flags & InvalidateFlags.Render;
        // Invalidate requests an update from the root even when it is given no flags, so an empty
        // request must stop here.
        if (needed != 0)
        {
            Invalidate(needed);
        }
    }

    /// <summary>Invalidates every element on and below this one's object, inactive ones included.</summary>
    public void InvalidateRecursive(InvalidateFlags flags, bool refreshRelationships = false) =>
        ForEachElement(Transform, (flags, refreshRelationships), static (element, request) =>
        {
            element.Invalidate(request.flags);
            if (request.refreshRelationships)
            {
                element.RefreshParentChildRelationships();
            }
        });

    private static void Dequeue(LinkedListNode<UIElement>? node)
    {
        if (node is not null)
        {
            LinkedListPool<UIElement>.Push(node);
        }
    }

    private void InvalidateParent(InvalidateFlags flags)
    {
        if (Parent == null)
        {
            return;
        }

        if ((flags & InvalidateFlags.ParentMeasure) != 0)
        {
            Parent.InvalidateMeasure();
        }

        if ((flags & InvalidateFlags.ParentArrange) != 0)
        {
            Parent.InvalidateArrange();
        }

        if ((flags & InvalidateFlags.ParentRender) != 0)
        {
            Parent.InvalidateRender();
        }
    }

    private bool HasClippingAncestor()
    {
        // The search starts above this element, so its own ClipContents does not count.
        for (var above = FindElementAbove(); above != null; above = above.FindElementAbove())
        {
            if (above.ClipContents)
            {
                return true;
            }

            // Tested after ClipContents, so a passthrough root that clips still counts, but
            // nothing above it does.
            if (above is UIRoot { Passthrough: true })
            {
                break;
            }
        }

        return false;
    }

    private void RequestUpdate()
    {
        if (Root != null)
        {
            Root.RequiresUpdate = true;
        }
    }

    private LinkedListNode<UIElement>? Enqueue(LinkedList<UIElement> queue)
    {
        if (!ReadFlag(CoreFlags.ActiveInHierarchy))
        {
            return null;
        }

        var node = LinkedListPool<UIElement>.Pop(this);
        queue.AddLast(node);
        return node;
    }

    private void LeaveMeasureQueue()
    {
        Dequeue(MeasureQueueNode);
        // The node now belongs to the pool. If it stayed here, the next InvalidateMeasure would
        // take the element for queued and not add it.
        MeasureQueueNode = null;
    }

    private void LeaveArrangeQueue()
    {
        Dequeue(ArrangeQueueNode);
        ArrangeQueueNode = null;
    }
}
