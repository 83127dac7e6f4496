/*
 * Shares one static EventSet with the whole program. Listeners belong to that field and not to the
 * singleton's instance, so they stay registered until RemoveListener is called.
 */
namespace Kivo;

/// <summary>The global event bus.</summary>
public sealed class EventManager : MonoSingletonAuto<EventManager>
{
    private static readonly EventSet eventSet = new();

    public static void AddListener(string eventID, EventSet.EventDelegate handler) => eventSet.AddListener(eventID, handler);

    public static void RemoveListener(string eventID, EventSet.EventDelegate handler) =>
        eventSet.RemoveListener(eventID, handler);

    public static void BroadcastEvent(string eventID, object? eventSource = null, EventArgs? eventArgs = null) =>
        eventSet.BroadcastEvent(eventID, eventSource, eventArgs);
}
