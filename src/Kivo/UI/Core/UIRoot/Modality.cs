/*
 * Keeps a modal root in front of the other active roots and reports touches that miss its child.
 * CalculateModalZIndex, run on enable and when Modal changes, derives the depth from the other
 * trees, and each layout pass of a modal root then places the blocking plane. OnClick and
 * OnRelease raise the cancel events.
 */
namespace Kivo;

public partial class UIRoot
{
    /// <summary>A modal root stands this far in front of everything else, with its blocking plane in between.</summary>
    private const int ModalClearance = 2;

    private const float ModalPlaneDepth = 1;

    public event Action<UIRoot>? onModalCancelClickEvent;

    public event Action<UIRoot>? onModalCancelReleaseEvent;

    public static bool IsModalActive() => ActiveRoots.Exists(root => root.Modal);

    public static List<UIRoot> GetActiveModalRoots() => ActiveRoots.FindAll(root => root.Modal);

    public static UIRoot? GetTopActiveModalRoot() => GetActiveModalRoots().MaxBy(root => root.ZIndex);

    /// <summary>
    /// Raises <paramref name="max"/> to the largest sum of z indices along any chain of elements from the node down.
    /// </summary>
    public static void CalculateZRange(Transform node, int current, ref int max)
    {
        // A node without a UIElement, or with an excluded one, ends the walk here, so nothing
        // below it counts either.
        if (node.GetComponent<UIElement>() is not { ZIndexExcludedFromCalculateModalZ: false } element)
        {
            return;
        }

        current += element.ZIndex;
        max = int.Max(max, current);
        for (int i = 0; i < node.ChildCount; i++)
        {
            CalculateZRange(node.GetChild(i), current, ref max);
        }
    }

    public void CalculateModalZIndex()
    {
        // If the other trees reach 3, this root gets 5. Other modal roots count too, so one
        // enabled on top of that gets at least 7.
        ZIndex = Modal ? NearestDepthOfOtherRoots() + ModalClearance : 0;
        InvalidateRender();
    }

    public virtual void OnClick(Vector2 clickPosition) => RaiseIfOutsideChild(onModalCancelClickEvent, clickPosition);

    public virtual void OnRelease(Vector2 releasePosition) => RaiseIfOutsideChild(onModalCancelReleaseEvent, releasePosition);

    public override void ResetAllEvents()
    {
        base.ResetAllEvents();
        onModalCancelClickEvent = null;
        onModalCancelReleaseEvent = null;
    }

    private int NearestDepthOfOtherRoots()
    {
        int max = 0;
        foreach (var other in ActiveRoots)
        {
            if (other != this && !other.ExcludeFromModalDepth)
            {
                CalculateZRange(other.Transform, 0, ref max);
            }
        }

        return max;
    }

    private void RaiseIfOutsideChild(Action<UIRoot>? handlers, Vector2 position)
    {
        // Tests the child's whole rectangle, regardless of clipping; without a child neither event
        // is raised.
        if (Modal && Child != null && !IsPointInsideControl(position, Child))
        {
            handlers?.Invoke(this);
        }
    }

    private void PlaceModalPlane()
    {
        var plane = Helper.GetOrAddComponent<UICollisionPlane>(this);
        // Cover has to come first, because the next two lines enlarge and push back the area it
        // sets.
        plane.Cover(this);
        plane.Extents *= 2;
        plane.Center += new Vector3(0, 0, ModalPlaneDepth);
    }
}
