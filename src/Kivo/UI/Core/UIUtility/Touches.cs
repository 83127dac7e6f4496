/*
 * Routes touch subscriptions from scene objects to the UI tree and answers which element lies
 * under the current touches. The add and remove calls go through RootOf, which climbs to the
 * nearest element and hands back that element's root; if either is absent, the call does nothing.
 * Removal resolves the object afresh, so after a move to another parent it may address a different
 * element from the one that received the handler.
 */
namespace Kivo;

// The touch handlers go to the element that owns the object, in that element's root.
public static partial class UIUtility
{
    public static void AddClickEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.AddClickEvent(element, handler);

    public static void AddReleaseEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.AddReleaseEvent(element, handler);

    public static void AddLeaveEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.AddLeaveEvent(element, handler);

    public static void AddDragEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.AddDragEvent(element, handler);

    public static void RemoveClickEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.RemoveClickEvent(element, handler);

    public static void RemoveReleaseEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.RemoveReleaseEvent(element, handler);

    public static void RemoveLeaveEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.RemoveLeaveEvent(element, handler);

    public static void RemovDragEvent(SceneObject? sceneObject, UIRoot.TouchEventHandler handler) =>
        RootOf(sceneObject, out var element)?.RemoveDragEvent(element, handler);

    /// <summary>The nearest element under the present touches. The touches give the place; the point is not consulted.</summary>
    public static UIElement? GetVisibleUIAtScreenPoint(Vector2 point) => TouchedElements().FirstOrDefault();

    /// <summary>
    /// Takes the first hit whose object lies on exactly this layer: the number is compared for
    /// equality, not used as a bit mask.
    /// </summary>
    public static UIElement? GetVisibleUIAtScreenPoint(Vector2 point, int layer) =>
        TouchedElements().FirstOrDefault(element => element.SceneObject.Layer == layer);

    private static IEnumerable<UIElement> TouchedElements()
    {
        var hits = new List<UIRaycastHit>();
        // Callers take the first match as the nearest, so the order set here must survive.
        UIRoot.CollectSortedHits(hits);
        return hits.Select(hit => hit.element);
    }

    /// <summary>
    /// A root implies an element; without a root, ?. skips the forwarded call and its arguments.
    /// </summary>
    private static UIRoot? RootOf(SceneObject? sceneObject, out UIElement? element)
    {
        element = FindParentElement(sceneObject);
        return element?.Root;
    }
}
