/*
 * Maps keys to values held by weak references, so that being stored here does not keep a value
 * alive. An entry outlives its collected value until a sweep removes it, and the members treat
 * such an entry as absent, apart from Count and Keys. Add, Remove and TryGetValue report their
 * work to AutoCleanup, which now and then asks CleanupIfCollected for a sweep; a full enumeration
 * that meets many dead entries sweeps as well.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Kivo;

public static partial class Utilities
{
    /// <summary>A dictionary whose collected values count as absent and are swept out now and then.</summary>
    public sealed class WeakValueDictionary<TKey, TValue> : IDictionary<TKey, TValue>
        where TKey : notnull
        where TValue : class
    {
        private const int MinRehashInterval = 100;

        private static bool firstCleanup = true;

        private readonly Dictionary<TKey, WeakReference<TValue>> entries = [];
        /// <summary>
        /// Counts work in steps, two for an addition and one for a lookup or removal. The distance
        /// to cleanVersion decides when a sweep is considered.
        /// </summary>
        private int version;
        private int cleanVersion;
        private int cleanGeneration;

        /// <summary>Counts collected entries too, until they are swept.</summary>
        public int Count => entries.Count;

        public ICollection<TKey> Keys => entries.Keys;

        public ICollection<TValue> Values => throw new NotImplementedException();

        public bool IsReadOnly => false;

        [MaybeNull]
        public TValue this[TKey key]
        {
#pragma warning disable CS8766 // A collected value reads as null, which the interface cannot express.
            // A key without an entry throws, while an entry whose value was collected gives null.
            get => entries[key].Target;
#pragma warning restore CS8766
            set => entries[key] = new WeakReference<TValue>(value);
        }

        public void Add(TKey key, TValue value)
        {
            AutoCleanup(2);
            if (entries.GetValueOrDefault(key)?.IsAlive == true)
            {
                throw new ArgumentException("An element with the same key already exists in this WeakValueDictionary");
            }

            // Goes through the indexer because a dead entry may still occupy the key, and the
            // dictionary's own Add would throw on it.
            this[key] = value;
        }

        public void Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);

        public bool ContainsKey(TKey key) => TryGetValue(key, out _);

        public bool Remove(TKey key)
        {
            AutoCleanup(1);
            // The entry goes either way, but the result is true only if its value was still alive.
            return entries.Remove(key, out WeakReference<TValue>? entry) && entry.IsAlive;
        }

        public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
        {
            AutoCleanup(1);
            // Target is read once into a strong reference; testing IsAlive first would leave a gap
            // in which the value could be collected.
            value = entries.GetValueOrDefault(key)?.Target;
            return value != null;
        }

        public void Clear()
        {
            entries.Clear();
            version = cleanVersion = cleanGeneration = 0;
        }

        public bool Contains(KeyValuePair<TKey, TValue> item) => throw new NotImplementedException();

        public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => throw new NotImplementedException();

        public bool Remove(KeyValuePair<TKey, TValue> item) => throw new NotImplementedException();

        public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
        {
            int collected = 0;
            foreach ((TKey key, WeakReference<TValue> entry) in entries)
            {
                if (entry.Target is { } value)
                {
                    yield return KeyValuePair.Create(key, value);
                }
                else
                {
                    collected++;
                }
            }

            // Reached only when the caller enumerates to the end. With 10 entries, 10 / 4 is 2, so
            // three dead ones cause a sweep.
            if (collected > Count / 4)
            {
                Cleanup();
            }
        }

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        private void AutoCleanup(int step)
        {
            version += step;
            // The allowance grows with the size, so large dictionaries are swept less often: with
            // 50 entries, it takes more than 150 steps.
            if (version - cleanVersion > Count + MinRehashInterval)
            {
                CleanupIfCollected();
            }
            else if (firstCleanup)
            {
                firstCleanup = false;
                EventManager.AddListener("OnSceneReady", (_, _) => Cleanup());
            }
        }

        private void CleanupIfCollected()
        {
            int generation = GC.CollectionCount(0);
            // Without a garbage collection since the last sweep, no further value can have died,
            // so a scan would find nothing new.
            if (generation == cleanGeneration)
            {
                // Moving the mark on by 100 puts off the next check; otherwise each further call
                // would come back here.
                cleanVersion += MinRehashInterval;
                return;
            }

            cleanGeneration = generation;
            cleanVersion = version;
            Cleanup();
        }

        private void Cleanup()
        {
            foreach ((TKey key, WeakReference<TValue> entry) in entries)
            {
                if (!entry.IsAlive)
                {
                    // Removing during the loop is allowed by the modern .NET Dictionary, whose
                    // enumerator survives Remove but not an addition.
                    entries.Remove(key);
                }
            }
        }
    }
}
