/*
 * Maps each property name to one combined delegate, which CallFunc runs with the changed element
 * as sender; a name without handlers is ignored.
 */
namespace Kivo;

public partial class UIElement
{
    /// <summary>The handlers of every property name, shared by all elements.</summary>
    public sealed class PropertyChangedEventSet
    {
        private readonly Dictionary<string, Action<object>?> events = new(StringComparer.Ordinal);

        public int EventCount => events.Count;

        public void Add(string eventKey, Action<object> handler) => events[eventKey] = events.GetValueOrDefault(eventKey) + handler;

        public void Remove(string eventKey, Action<object> handler)
        {
            if (events.TryGetValue(eventKey, out var handlers))
            {
                // Removing the last handler leaves null under the name, hence the null check in
                // CallFunc, and the name still counts in EventCount.
                events[eventKey] = handlers - handler;
            }
        }

        public void CallFunc(string eventKey, object sender)
        {
            if (events.TryGetValue(eventKey, out var handlers))
            {
                handlers?.Invoke(sender);
            }
        }
    }
}
