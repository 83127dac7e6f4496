namespace Fieldora.Desktop;

/// <summary>The graphics card's copies of engine objects, given up when those are destroyed or long unused.</summary>
internal sealed class GpuCache<TSource, TCopy>(Func<TSource, TCopy> make, int idleLimit = 1800) : IDisposable
    where TSource : EngineObject
    where TCopy : IDisposable
{
    private readonly Dictionary<TSource, Entry> entries = [];

    public TCopy this[TSource source] => Use(source).Copy;

    /// <summary>Gives a copy that stays however long it goes unused.</summary>
    public TCopy Keep(TSource source)
    {
        Entry entry = Use(source);
        entry.IsKept = true;
        return entry.Copy;
    }

    /// <summary>Call once per picture.</summary>
    public void Sweep()
    {
        foreach ((TSource source, Entry entry) in entries)
        {
            if (source.IsDestroyed || (!entry.IsKept && ++entry.IdlePictures > idleLimit))
            {
                entry.Copy.Dispose();
                entries.Remove(source);
            }
        }
    }

    public void Dispose()
    {
        foreach (Entry entry in entries.Values)
        {
            entry.Copy.Dispose();
        }

        entries.Clear();
    }

    private Entry Use(TSource source)
    {
        if (!entries.TryGetValue(source, out Entry? entry))
        {
            entries[source] = entry = new Entry(make(source));
        }

        entry.IdlePictures = 0;
        return entry;
    }

    private sealed record Entry(TCopy Copy)
    {
        public int IdlePictures { get; set; }

        public bool IsKept { get; set; }
    }
}
