namespace Kivo;

// Snapping and paging work on the children of the first stack panel in the content.
public sealed partial class UIScrollViewer
{
    private const float LongestSwipeSeconds = 0.5f;
    private const float ShortestSwipe = 25;

    /// <summary>A swipe moves on by as many pages as its speed would cover in this time.</summary>
    private const float SwipeCarrySeconds = 0.25f;

    private UIElement? nearestChildElement;

    public bool SnapToNearestChild { get; set; }

    /// <summary>With snapping, a quick swipe moves by whole pages.</summary>
    public bool DetectSwipeSnap { get; set; }

    public SnapLocationType SnapLocation { get; set => Set(ref field, value); }

    /// <summary>The point of the viewer and of a child that snapping brings together, as a fraction of each one's size.</summary>
    private Vector2 SnapAnchor => SnapLocation switch
    {
        SnapLocationType.VerticalCenter => new Vector2(0, 0.5f),
        SnapLocationType.VerticalBottom => Vector2.UnitY,
        SnapLocationType.HorizontalCenter => new Vector2(0.5f, 0),
        SnapLocationType.HorizontalRight => Vector2.UnitX,
        _ => Vector2.Zero,
    };

    /// <summary>How far the view stands to the right of the nearest child, in widths of that child.</summary>
    public float nearestChildDistance() => nearestChildElement == null
        ? 0
        : (ScrollPosition.X - nearestChildElement.RenderOffset.X) / UIUtility.AdjustForDefinition(nearestChildElement.Width);

    public void FindNearestChildElement(bool setTargetPos)
    {
        if (GetComponentInChildren<UIStackPanel>() is not { } stack)
        {
            return;
        }

        nearestChildElement = NearestChildOf(stack);
        if (!setTargetPos || nearestChildElement == null)
        {
            return;
        }

        // A fast fling runs free; snapping takes over once the content has nearly caught up with its target.
        float lag = Vector2.Distance(ScrollPosition, new Vector2(targetPos.X, targetPos.Y));
        if (lag < stack.Along(nearestChildElement.RenderSize.ToVector()) * 0.5f)
        {
            SetTargetPosition(new Vector3(SnapPosition(nearestChildElement), 0), immediate: false);
        }
    }

    private static float PageAfterSwipe(float startPage, float distance, float seconds, float pageSize) =>
        MathF.Round(startPage) - (MathF.Sign(distance) * MathF.Round(MathF.Abs(distance) / seconds * SwipeCarrySeconds / pageSize));

    /// <summary>The scroll position at which a child is snapped.</summary>
    private Vector2 SnapPosition(UIElement child)
    {
        var corner = child.RenderOffset - ((RenderSize.ToVector() - child.RenderSize.ToVector()) * SnapAnchor);
        return new Vector2(corner.X, -corner.Y);
    }

    private UIElement? NearestChildOf(UIStackPanel stack)
    {
        UIElement? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var child in new LiveElements(stack.Children))
        {
            float distance = Vector2.DistanceSquared(ScrollPosition, SnapPosition(child));
            if (distance < least && child.SceneObject.ActiveSelf && child.Visibility != VisibilityType.Collapsed)
            {
                (nearest, least) = (child, distance);
            }
        }

        return nearest;
    }

    private Vector2? FindSwipeTarget(Vector2 swipe)
    {
        float seconds = (float)(Clock.UtcNow - startInputTime).TotalSeconds;
        float distance = SnapLocation >= SnapLocationType.HorizontalLeft ? swipe.X : swipe.Y;
        if (seconds is <= 0 or >= LongestSwipeSeconds ||
            !(MathF.Abs(distance) >= UIUtility.AdjustForDefinition(ShortestSwipe)) ||
            GetComponentInChildren<UIStackPanel>() is not { Children: [var first, ..] } stack)
        {
            return null;
        }

        var (item, width, start) = (first.FinalRect, FinalRect.Width, startingScrollPos);
        switch (SnapLocation)
        {
            case SnapLocationType.VerticalTop when item.Height > 0:
                float page = PageAfterSwipe(-start.Y / item.Height, distance, seconds, item.Height);
                return ScrollPosition with { Y = -item.Height * page };
            case >= SnapLocationType.HorizontalLeft when stack.Paginate && width > 0:
                return ScrollPosition with { X = width * (MathF.Round(start.X / width) - MathF.Sign(distance)) };
            case SnapLocationType.HorizontalCenter when item.Width > 0:
                float origin = width - item.Width;
                float index = PageAfterSwipe((start.X - origin) / item.Width, distance, seconds, item.Width);
                return ScrollPosition with { X = origin + (item.Width * index) };
            default:
                return null;
        }
    }
}
