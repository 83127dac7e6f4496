/*
 * Lets a child be dragged to a new place in the stack while its siblings slide aside. OnFrame
 * remembers the drag control being held and looks for its target among the children. While that
 * target is found, MakeWayFor works out newChildIndex and eases the siblings along; once the
 * control is released, Drop moves the child there. observedDragControl outlives the release so
 * that the dropped child is still known, and checkForReorder makes each release count only once.
 */
namespace Kivo;

public partial class UIStackPanel
{
    /// <summary>The share of the remaining distance, per second, by which children slide out of the way.</summary>
    private const float SlideRate = 10;

    private UIDragControl? observedDragControl;

    /// <summary>Where the dragged child would land if let go now; -1 when no child of this panel is dragged.</summary>
    private int newChildIndex = -1;

    private bool checkForReorder;

    /// <summary>Lets children that are drag controls be carried to another place in the stack.</summary>
    public bool DragToReorder { get; set => Set(ref field, value); }

    public override void ForceUpdate()
    {
        if (!IsDestroyed)
        {
            OnFrame();
        }
    }

    protected override void OnFrame()
    {
        if (!DragToReorder || Root == null)
        {
            return;
        }

        var held = Root.InputControl as UIDragControl;
        if (held != null)
        {
            observedDragControl = held;
            checkForReorder = true;
        }

        int draggedIndex = observedDragControl != null ? Array.IndexOf(Children, observedDragControl.DragTarget) : -1;
        if (draggedIndex < 0)
        {
            newChildIndex = -1;
        }
        else if (held == null && checkForReorder && newChildIndex >= 0)
        {
            Drop(draggedIndex);
        }
        else
        {
            MakeWayFor(draggedIndex);
        }
    }

    /// <summary>
    /// RenderOffset is in device pixels and Offset in layout units, so Offset is scaled before the
    /// two are added.
    /// </summary>
    private static Vector2 VisualPosition(UIElement child) => child.RenderOffset + (child.Offset * UIManager.DefinitionScalar);

    private float Length(UIElement child) => Along(child.RenderSize.ToVector());

    private float LeadingMargin(UIElement child) => Along(child.MarginOrigin);

    private float TrailingMargin(UIElement child) => Along(child.MarginSize.ToVector()) - LeadingMargin(child);

    private void MakeWayFor(int draggedIndex)
    {
        var dragged = Children[draggedIndex];
        float start = Along(VisualPosition(dragged));
        newChildIndex = draggedIndex;
        for (int i = 0; i < Children.Length; i++)
        {
            var child = Children[i];
            if (i == draggedIndex || child == null)
            {
                continue;
            }

            // Siblings are judged by their resting place, without Offset, so their own sliding
            // cannot flip the result from frame to frame. With three 100-pixel children and no
            // margins, dragging the last up to 40 passes the middles at 50 and 150, and
            // newChildIndex becomes 0.
            float middle = Along(child.RenderOffset) + (Length(child) * 0.5f);
            float shift = 0;
            if (i < draggedIndex && start < middle)
            {
                newChildIndex = int.Min(newChildIndex, i);
                shift = Length(dragged) + TrailingMargin(dragged);
            }
            else if (i > draggedIndex && start + Length(dragged) > middle)
            {
                newChildIndex = i;
                shift = -(Length(dragged) + LeadingMargin(dragged));
            }

            // A sibling that is not passed has a shift of 0, so the same step brings it back home.
            // A frame of 0.02 s covers a fifth of the remaining distance.
            var target = Direction * shift / UIManager.DefinitionScalar;
            child.Offset = Maths.Lerp(child.Offset, target, UIManager.GetDeltaTime() * SlideRate);
        }
    }

    private void Drop(int draggedIndex)
    {
        var dragged = Children[draggedIndex];
        if (newChildIndex != draggedIndex)
        {
            InsertChild(newChildIndex, dragged);
        }

        // Has to follow InsertChild, because it adds up positions in the new order, and to precede
        // the next line, which hands on the corrected offset.
        KeepChildrenWhereTheyAreShown();
        observedDragControl!.ReleaseOffset = dragged.Offset;
        checkForReorder = false;
        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Arrange);
        if (newChildIndex != draggedIndex)
        {
            SceneObject.Send("OnReordered");
        }
    }

    /// <summary>Offsets every child by the jump that the coming layout will give it, from which it then slides home.</summary>
    private void KeepChildrenWhereTheyAreShown()
    {
        float start = 0;
        foreach (var child in LiveChildren)
        {
            // A child resting at 100 that will land at 0 has a jump of -100, so its Offset grows
            // by as much and it stays put on screen.
            float jump = start + LeadingMargin(child) - Along(child.RenderOffset);
            child.Offset -= Direction * jump / UIManager.DefinitionScalar;
            start += Length(child) + Along(child.MarginSize.ToVector());
        }
    }
}
