namespace Kivo;

// A child that spans several tracks raises their minimum sizes together, once the children in single tracks have had theirs.
internal sealed partial class GridAxis
{
    private readonly Dictionary<TrackRange, float> pendingSpans = [];

    /// <summary>Notes that a child needs this much of a range; a span takes effect at <see cref="ResolveSpans"/>.</summary>
    public void Require(TrackRange range, float size)
    {
        if (range.Count == 1)
        {
            tracks[range.Start].UpdateMinSize(size);
        }
        else
        {
            pendingSpans[range] = MathF.Max(size, pendingSpans.GetValueOrDefault(range));
        }
    }

    public void ResolveSpans()
    {
        foreach (var (range, size) in pendingSpans)
        {
            if (size >= Epsilon && size > Sum(range, static track => track.MinSize))
            {
                EnsureMinSize(range, size);
            }
        }

        pendingSpans.Clear();
    }

    private void EnsureMinSize(TrackRange range, float requested)
    {
        float preferred = Sum(range, static track => track.PreferredSize);
        if (requested <= preferred)
        {
            GrowTowardsPreferred(range, requested);
        }
        else if (requested <= Sum(range, static track => track.MaxSize))
        {
            float extra = GrowTowardsMax(range, requested - preferred, auto: false);
            GrowTowardsMax(range, extra, auto: true);
        }
        else
        {
            GrowBeyondMax(range, requested);
        }
    }

    private void Select(TrackRange range, bool auto)
    {
        sorted.Clear();
        foreach (var track in Tracks(range))
        {
            if (track.UserSize.IsAuto == auto)
            {
                sorted.Add(track);
            }
        }
    }

    /// <summary>Auto tracks keep their size; the others share the rest evenly, each up to its preferred size.</summary>
    private void GrowTowardsPreferred(TrackRange range, float requested)
    {
        requested -= Sum(range, static track => track.UserSize.IsAuto ? track.MinSize : 0);
        Select(range, auto: false);
        SortBy(static track => track.PreferredSize);
        for (int i = 0; i < sorted.Count; i++)
        {
            float size = MathF.Min(requested / (sorted.Count - i), sorted[i].PreferredSize);
            sorted[i].UpdateMinSize(size);
            requested -= size;
        }
    }

    /// <summary>Shares extra space evenly among one kind of track, each up to its maximum; returns what is left.</summary>
    private float GrowTowardsMax(TrackRange range, float extra, bool auto)
    {
        Select(range, auto);
        SortBy(static track => track.MaxSize);
        for (int i = 0; i < sorted.Count; i++)
        {
            var track = sorted[i];
            float before = track.PreferredSize;
            track.UpdateMinSize(MathF.Min(before + (extra / (sorted.Count - i)), track.MaxSize));
            extra -= track.MinSize - before;
        }

        return extra;
    }

    /// <summary>The maximums cannot hold the child: the smaller tracks grow faster, until all are equal.</summary>
    private void GrowBeyondMax(TrackRange range, float requested)
    {
        float total = Sum(range, static track => track.MaxSize);
        float largest = 0;
        foreach (var track in Tracks(range))
        {
            largest = MathF.Max(largest, track.MaxSize);
        }

        float equalShare = requested / range.Count;
        foreach (var track in Tracks(range))
        {
            track.UpdateMinSize(largest - equalShare >= Epsilon
                ? track.MaxSize + ((requested - total) * (largest - track.MaxSize) / ((range.Count * largest) - total))
                : equalShare);
        }
    }
}
