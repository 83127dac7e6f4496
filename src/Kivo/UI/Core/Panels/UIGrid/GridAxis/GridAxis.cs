using System.Runtime.InteropServices;
using static Kivo.UIGrid;

namespace Kivo;

/// <summary>The rows or the columns of a grid, and the sharing out of space among them.</summary>
internal sealed partial class GridAxis
{
    /// <summary>Sizes and weights below this count as nothing.</summary>
    private const float Epsilon = 1e-5f;

    /// <summary>Star weights and maximums are cut to this, so that their sums and ratios stay finite.</summary>
    private const float StarClip = 1e30f;

    private readonly List<UIGridLayout> tracks = [];
    private readonly List<UIGridLayout> sorted = [];

    public int Count => tracks.Count;

    /// <summary>Whether the last measure had no end to the space along this axis.</summary>
    public bool SizesToContent { get; private set; }

    public float DesiredSize => Sum(new TrackRange(0, Count), static track => track.MinSize);

    /// <summary>Starts a measure over the given definitions. An empty list gains one star.</summary>
    public void Begin<T>(List<T> definitions, float available)
        where T : UIGridLayout, new()
    {
        if (definitions.Count == 0)
        {
            definitions.Add(new T());
        }

        SizesToContent = float.IsPositiveInfinity(available);
        tracks.Clear();
        foreach (var track in definitions)
        {
            track.OnBeforeLayout(treatStarAsAuto: SizesToContent);
            tracks.Add(track);
        }
    }

    /// <summary>The tracks that a child asking for these would occupy.</summary>
    public TrackRange Place(int index, int span)
    {
        int start = int.Clamp(index, 0, Count - 1);
        return new TrackRange(start, int.Min(span, Count - start));
    }

    public LayoutTimeSizeType SizeType(TrackRange range)
    {
        var type = LayoutTimeSizeType.None;
        foreach (var track in Tracks(range))
        {
            type |= track.SizeType;
        }

        return type;
    }

    /// <summary>What a child in the range is offered when measured.</summary>
    public float MeasureSize(TrackRange range) =>
        (SizeType(range) & (LayoutTimeSizeType.Auto | LayoutTimeSizeType.Star)) == LayoutTimeSizeType.Auto
            ? float.PositiveInfinity
            : Sum(range, static track => track.SizeType == LayoutTimeSizeType.Auto ? track.MinSize : track.MeasureSize);

    public float FinalOffset(int index) => tracks[index].FinalOffset;

    public float FinalSize(TrackRange range) => Sum(range, static track => track.FinalSize);

    /// <summary>Gives the stars their measure sizes from what the other tracks leave.</summary>
    public void ResolveStars(float available)
    {
        sorted.Clear();
        foreach (var track in tracks)
        {
            if (track.SizeType == LayoutTimeSizeType.Star)
            {
                sorted.Add(track);
            }
            else
            {
                available -= track.SizeType == LayoutTimeSizeType.Pixel ? track.MeasureSize : track.MinSize;
            }
        }

        ShareAmongStars(available, static (track, size) => track.MeasureSize = size);
    }

    public void SetFinalSizes(float available)
    {
        float free = available;
        sorted.Clear();
        foreach (var track in tracks)
        {
            if (track.UserSize.IsStar)
            {
                sorted.Add(track);
            }
            else
            {
                free -= track.FinalSize = track.MinSize;
            }
        }

        ShareAmongStars(free, static (track, size) => track.FinalSize = size);
        Shrink(FinalSize(new TrackRange(0, Count)) - available);

        float offset = 0;
        foreach (var track in tracks)
        {
            track.FinalOffset = offset;
            offset += track.FinalSize;
        }
    }

    private static float Weight(UIGridLayout star) =>
        MathF.Abs(star.UserSize.Value) >= Epsilon ? MathF.Min(star.UserSize.Value, StarClip) : 0;

    private Span<UIGridLayout> Tracks(TrackRange range) => CollectionsMarshal.AsSpan(tracks).Slice(range.Start, range.Count);

    private float Sum(TrackRange range, Func<UIGridLayout, float> size)
    {
        float sum = 0;
        foreach (var track in Tracks(range))
        {
            sum += size(track);
        }

        return sum;
    }

    /// <summary>Orders the selected tracks. Equal keys keep their order, so that a layout always comes out the same.</summary>
    private void SortBy(Func<UIGridLayout, float> key)
    {
        for (int i = 0; i < sorted.Count; i++)
        {
            sorted[i].SortKey = key(sorted[i]);
            for (int j = i; j > 0 && sorted[j - 1].SortKey > sorted[j].SortKey; j--)
            {
                (sorted[j - 1], sorted[j]) = (sorted[j], sorted[j - 1]);
            }
        }
    }

    /// <summary>Shares space by weight among the selected stars, those that reach their maximum soonest going first.</summary>
    private void ShareAmongStars(float free, Action<UIGridLayout, float> assign)
    {
        SortBy(static star => Weight(star) == 0 ? 0 : MathF.Min(star.MaxSize, StarClip) / Weight(star));
        for (int i = 0; i < sorted.Count; i++)
        {
            // Summed afresh each time: subtracting from a total would lose a small weight beside a huge one.
            float remainingWeight = 0;
            for (int j = sorted.Count - 1; j >= i; j--)
            {
                remainingWeight += Weight(sorted[j]);
            }

            var star = sorted[i];
            float share = Weight(star) == 0 ? 0 : float.MaxNumber(free, 0) * (Weight(star) / remainingWeight);
            float size = float.MaxNumber(star.MinSize, MathF.Min(share, star.MaxSize));
            assign(star, size);
            free -= size;
        }
    }

    /// <summary>Takes an excess evenly from the tracks, none going below its minimum.</summary>
    private void Shrink(float excess)
    {
        if (excess is not >= Epsilon)
        {
            return;
        }

        sorted.Clear();
        sorted.AddRange(tracks);
        SortBy(static track => track.FinalSize - track.MinSize);
        for (int i = 0; i < sorted.Count; i++)
        {
            var track = sorted[i];
            float cut = MathF.Min(excess / (sorted.Count - i), track.FinalSize - track.MinSize);
            track.FinalSize -= cut;
            excess -= cut;
        }
    }

    /// <summary>A run of neighbouring rows or columns.</summary>
    public readonly record struct TrackRange(int Start, int Count);
}
