/*
 * Keeps one combined delegate for each event name, so handlers run in the order they were added,
 * and one added twice runs twice.
 */
namespace Kivo;

/// <summary>Handlers filed under event names.</summary>
public sealed class EventSet
{
    private readonly Dictionary<string, EventDelegate> eventSet = [];

    public delegate void EventDelegate(object? eventSource, EventArgs? eventArgs);

    public void AddListener(string eventID, EventDelegate handler) =>
        eventSet[eventID] = eventSet.GetValueOrDefault(eventID) + handler;

    public void RemoveListener(string eventID, EventDelegate handler)
    {
        // Subtraction takes away one occurrence of the handler and gives null when none is left;
        // the entry is then removed.
        if (eventSet.GetValueOrDefault(eventID) - handler is { } remaining)
        {
            eventSet[eventID] = remaining;
        }
        else
        {
            eventSet.Remove(eventID);
        }
    }

    /// <summary>
    /// Delegates are immutable, so a handler that adds or removes listeners affects only later
    /// broadcasts. An exception in one handler stops those after it.
    /// </summary>
    public void BroadcastEvent(string eventID, object? eventSource = null, EventArgs? eventArgs = null) =>
        eventSet.GetValueOrDefault(eventID)?.Invoke(eventSource, eventArgs);
}
