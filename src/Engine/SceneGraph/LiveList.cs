/*
 * Items stand in slots in the order they were added, and slotOf gives each one's index, so Remove
 * blanks a slot without searching or shifting. Gaps are closed only while no walk is open, because
 * a walk holds a plain index into slots. Each walk must therefore be disposed, as foreach does.
 */
namespace Engine;

/// <summary>An ordered list that may change while it is walked: a walk skips removed items and stops short of added ones.</summary>
public sealed class LiveList<T>
    where T : class
{
    private readonly List<T?> slots = [];
    private readonly Dictionary<T, int> slotOf = new(ReferenceEqualityComparer.Instance);
    private int walks;

    public int Count => slotOf.Count;

    public void Add(T item)
    {
        // Closes gaps once more than half the slots are blank, as with 9 slots and 4 items.
        if (walks == 0 && slots.Count > 2 * Count)
        {
            CloseGaps();
        }

        // A duplicate is ignored and keeps its first place.
        if (slotOf.TryAdd(item, slots.Count))
        {
            slots.Add(item);
        }
    }

    public void Remove(T item)
    {
        if (slotOf.Remove(item, out int slot))
        {
            slots[slot] = null;
        }
    }

    public void Clear()
    {
        foreach (T item in this)
        {
            Remove(item);
        }
    }

    public Walk GetEnumerator()
    {
        if (walks == 0 && slots.Count > Count)
        {
            CloseGaps();
        }

        walks++;
        return new Walk(this);
    }

    private void CloseGaps()
    {
        int kept = 0;
        for (int slot = 0; slot < slots.Count; slot++)
        {
            if (slots[slot] is not { } item)
            {
                continue;
            }

            if (slot != kept)
            {
                slots[kept] = item;
                slotOf[item] = kept;
            }

            kept++;
        }

        slots.RemoveRange(kept, slots.Count - kept);
    }

    /// <summary>One pass over the items that were present when it began.</summary>
    public struct Walk(LiveList<T> list) : IDisposable
    {
        /// <summary>
        /// Fixed at the start, so an item removed and added again during the walk lies past the
        /// end.
        /// </summary>
        private readonly int end = list.slots.Count;
        private int next;

        public T Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (next < end)
            {
                if (list.slots[next++] is { } item)
                {
                    Current = item;
                    return true;
                }
            }

            return false;
        }

        public readonly void Dispose() => list.walks--;
    }
}
