namespace Kivo;

/// <summary>
/// Places each child at an offset from its edges: device pixels from the left and top, layout units from the others.
/// </summary>
public class UICanvas : UIPanel
{
    protected override Size MeasureOverride(Size constraint)
    {
        foreach (var child in LiveChildren)
        {
            child.Measure(Size.Infinite);
        }

        return Size.Zero;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        foreach (var child in LiveChildren)
        {
            var size = child.DesiredSize;
            float x = child.HorizontalOffset == HorizontalOffsetType.Right
                ? arrangeSize.Width - size.Width - UIUtility.AdjustForDefinition(child.OffsetX)
                : child.OffsetX;
            float y = child.VerticalOffset == VerticalOffsetType.Bottom
                ? arrangeSize.Height - size.Height - UIUtility.AdjustForDefinition(child.OffsetY)
                : child.OffsetY;

            // A child that has only moved is not arranged again.
            var slot = new Rect(x, y, size.Width, size.Height);
            if (child.NeverArranged || child.ArrangeDirty || child.FinalRect.Size != slot.Size)
            {
                child.Arrange(slot);
            }

            child.FinalRect = slot;
            child.RenderOffset = new Vector2(x, y);
            child.InvalidateRender();
        }

        return arrangeSize;
    }
}
