/*
 * Extends lists and dictionaries with searches, bulk edits and removals that work directly on the
 * caller's collection. The list versions of Pop and PopRandom share one path, in which an index is
 * chosen, wrapped into range, and its element removed and returned. AddUnique and TrueForAny
 * likewise build on the simpler methods here.
 */
namespace Kivo;

/// <summary>Small operations on lists and dictionaries.</summary>
public static class CollectionExtensionMethods
{
    /// <summary>
    /// Searches the whole list on each call, so the cost grows with its length. The result tells
    /// whether the item was added.
    /// </summary>
    public static bool AddUnique<T>(this IList<T> list, T val)
    {
        if (list.Contains(val))
        {
            return false;
        }

        list.Add(val);
        return true;
    }

    public static void AddUnique<T>(this IList<T> list, IEnumerable<T> items)
    {
        foreach (T item in items)
        {
            // Each item is checked against the list as it grows, so repeats within items are
            // dropped too: [1] with 2, 2, 1 becomes [1, 2].
            list.AddUnique(item);
        }
    }

    public static bool TrueForAny<T>(this IList<T> list, Predicate<T> match) => list.FindIndex(0, match) >= 0;

    /// <summary>
    /// Gives -1 when nothing matches, and also when startIndex lies past the end.
    /// </summary>
    public static int FindIndex<T>(this IList<T> source, int startIndex, Predicate<T> match)
    {
        for (int i = startIndex; i < source.Count; i++)
        {
            if (match(source[i]))
            {
                return i;
            }
        }

        return -1;
    }

    public static void Apply<T>(this IList<T> list, Func<T, T> fn)
    {
        for (int i = 0; i < list.Count; i++)
        {
            // Writing while looping is why this goes by index; a foreach gives no way to replace
            // an element.
            list[i] = fn(list[i]);
        }
    }

    public static void Map<T>(this IList<T> list, Action<T> fn)
    {
        for (int i = 0; i < list.Count; i++)
        {
            fn(list[i]);
        }
    }

    public static void Swap<T>(this IList<T> list, int idx0, int idx1)
    {
        // The cast turns a negative index into a huge number, so one comparison covers both ends
        // of the range.
        if ((uint)idx0 >= list.Count || (uint)idx1 >= list.Count)
        {
            throw new InvalidOperationException();
        }

        (list[idx0], list[idx1]) = (list[idx1], list[idx0]);
    }

    /// <summary>The element at an index that wraps round, so that -1 is the last.</summary>
    public static T Get<T>(this IList<T> list, int index) => list[Math.Wrap(index, 0, list.Count)];

    public static T Pop<T>(this IList<T> list, int index)
    {
        // Wrapped once up front because the read and the removal must use the same index: in a
        // list of three, -1 becomes 2.
        index = Math.Wrap(index, 0, list.Count);
        T item = list[index];
        list.RemoveAt(index);
        return item;
    }

    public static T GetRandom<T>(this IList<T> list) => list[Rng.Range(0, list.Count)];

    public static T PopRandom<T>(this IList<T> list) => list.Pop(Rng.Range(0, list.Count));

    public static T PopRandom<T>(this IList<T> list, Rand.RandClass rf) => list.Pop(rf.RandomInt(0, list.Count));

    public static TValue Pop<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key)
    {
        // With a Dictionary, a missing key throws here, before anything is removed.
        TValue value = dict[key];
        dict.Remove(key);
        return value;
    }
}
