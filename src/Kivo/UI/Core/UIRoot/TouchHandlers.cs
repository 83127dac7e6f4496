/*
 * Holds the root's touch handlers in four tables, one for each kind of event, and sends positions
 * to them by element. The routing code picks the table: a press sends a click, a held touch sends
 * drags, and its end sends either a release or a leave.
 */
namespace Kivo;

public partial class UIRoot
{
    /// <summary>
    /// Sent as soon as a press is taken, not after a completed tap, and also to a scroll viewer
    /// that takes over a held touch.
    /// </summary>
    private readonly TouchHandlerTable onClickEvents = new();
    private readonly TouchHandlerTable onReleaseEvents = new();
    /// <summary>
    /// Sent instead of a release when the finger lifts away from its element, and to the old holder
    /// when a scroll viewer takes over.
    /// </summary>
    private readonly TouchHandlerTable onLeaveEvents = new();
    /// <summary>
    /// The point lies on the plane fixed when the touch was taken, so it can fall outside the
    /// element.
    /// </summary>
    private readonly TouchHandlerTable onDragEvents = new();

    /// <summary>Receives a point measured from the element's top-left corner, y down, in device pixels.</summary>
    public delegate void TouchEventHandler(Vector2 position);

    public void InstallTouchEventsForElement(
        UIElement? element,
        TouchEventHandler? onClick,
        TouchEventHandler? onRelease,
        TouchEventHandler? onLeave,
        TouchEventHandler? onDrag)
    {
        AddClickEvent(element, onClick);
        AddReleaseEvent(element, onRelease);
        AddLeaveEvent(element, onLeave);
        AddDragEvent(element, onDrag);
    }

    public void RemoveTouchEventsForElement(
        UIElement? element,
        TouchEventHandler? onClick,
        TouchEventHandler? onRelease,
        TouchEventHandler? onLeave,
        TouchEventHandler? onDrag)
    {
        RemoveClickEvent(element, onClick);
        RemoveReleaseEvent(element, onRelease);
        RemoveLeaveEvent(element, onLeave);
        RemoveDragEvent(element, onDrag);
    }

    public void AddClickEvent(UIElement? element, TouchEventHandler? handler) => onClickEvents.Add(element, handler);

    public void AddReleaseEvent(UIElement? element, TouchEventHandler? handler) => onReleaseEvents.Add(element, handler);

    public void AddLeaveEvent(UIElement? element, TouchEventHandler? handler) => onLeaveEvents.Add(element, handler);

    public void AddDragEvent(UIElement? element, TouchEventHandler? handler) => onDragEvents.Add(element, handler);

    public void RemoveClickEvent(UIElement? element, TouchEventHandler? handler) => onClickEvents.Remove(element, handler);

    public void RemoveReleaseEvent(UIElement? element, TouchEventHandler? handler) => onReleaseEvents.Remove(element, handler);

    public void RemoveLeaveEvent(UIElement? element, TouchEventHandler? handler) => onLeaveEvents.Remove(element, handler);

    public void RemoveDragEvent(UIElement? element, TouchEventHandler? handler) => onDragEvents.Remove(element, handler);

    /// <summary>
    /// Goes straight to the table: ProcessControlEvents is checked by the routing code for a press
    /// or release, not here.
    /// </summary>
    public void SendClickEvent(UIElement element, Vector2 touchPosition) => onClickEvents.Send(element, touchPosition);

    public void SendReleaseEvent(UIElement element, Vector2 touchPosition) => onReleaseEvents.Send(element, touchPosition);

    public void SendLeaveEvent(UIElement element, Vector2 touchPosition) => onLeaveEvents.Send(element, touchPosition);

    public void SendDragEvent(UIElement element, Vector2 touchPosition) => onDragEvents.Send(element, touchPosition);
}
