/*
 * Measuring and arranging both walk the live children in order, each docked child taking its strip
 * from the space left by those before it, so reordering children changes the layout. Measuring
 * adds up the strips to find the size wanted; arranging then cuts slots from the real size, using
 * the DesiredSize each child got from measuring.
 */
namespace Kivo;

/// <summary>Docks its children against its edges in turn, and lets the last one fill what remains.</summary>
public class UIDockPanel : UIPanel
{
    public enum DockType
    {
        Left,
        Top,
        Right,
        Bottom,
    }

    public bool LastChildFill { get; set => Set(ref field, value); } = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIDockPanel))
        {
            InvalidateOn<UIDockPanel>(InvalidateFlags.Arrange, nameof(LastChildFill));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // The docked strips consume used, while wanted keeps the largest extent reached across
        // them. A Left child of 100 by 50 and then a Top child of 80 by 30 give used 100 by 30 and
        // wanted 180 by 50, so the panel asks for 180 by 50.
        var (used, wanted) = (Size.Zero, Size.Zero);
        foreach (var child in LiveChildren)
        {
            child.Measure(constraint.Deflate(used));
            var size = child.DesiredSize;
            if (child.Dock is DockType.Left or DockType.Right)
            {
                wanted.Height = MathF.Max(wanted.Height, used.Height + size.Height);
                used.Width += size.Width;
            }
            else
            {
                wanted.Width = MathF.Max(wanted.Width, used.Width + size.Width);
                used.Height += size.Height;
            }
        }

        return new Size(MathF.Max(wanted.Width, used.Width), MathF.Max(wanted.Height, used.Height));
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        var filler = LastChildFill ? Array.FindLast(Children, child => child != null) : null;
        float left = 0, top = 0, right = 0, bottom = 0;
        foreach (var child in LiveChildren)
        {
            var (size, free) = (child.DesiredSize, arrangeSize.Deflate(new Size(left + right, top + bottom)));
            switch (child.Dock)
            {
                // Tested before the docks, so the filler's own Dock is ignored here.
                case var _ when child == filler:
                    child.Arrange(new Rect(left, top, free.Width, free.Height));
                    break;
                case DockType.Left:
                    child.Arrange(new Rect(left, top, size.Width, free.Height));
                    left += size.Width;
                    break;
                case DockType.Top:
                    child.Arrange(new Rect(left, top, free.Width, size.Height));
                    top += size.Height;
                    break;
                case DockType.Right:
                    right += size.Width;
                    // The clamp keeps an overflowing child from starting left of the panel: with a
                    // width of 200 and right at 250, x is 0, not -50.
                    child.Arrange(new Rect(MathF.Max(0, arrangeSize.Width - right), top, size.Width, free.Height));
                    break;
                case DockType.Bottom:
                    bottom += size.Height;
                    child.Arrange(new Rect(left, MathF.Max(0, arrangeSize.Height - bottom), free.Width, size.Height));
                    break;
            }
        }

        return arrangeSize;
    }
}
