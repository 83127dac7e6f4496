namespace Fieldora.Scenes;

/// <summary>Gathers the moves of one member into curves that hold still between them.</summary>
internal sealed class TrackKeys(AnimatedMember member)
{
    private const int MostSegments = 48;

    // Changes of pose are keyed this much early, so that rounding cannot leave a seek on the wrong side of one.
    private const float Lead = 0.0005f;

    private readonly List<Move> moves = [];

    /// <summary>The value is given the progress from 0 to 1; a straight move is keyed by its ends alone.</summary>
    public void Add(float stretchStart, float start, float seconds, Func<float, Vector4> value, bool straight) =>
        moves.Add(new Move(stretchStart, start, seconds, value, straight));

    public TimelineAnimationProperty ToProperty()
    {
        List<(float Time, Vector4 Value)> points = Sample();
        (int first, int count) = member.Animated.GetOffsetAndLength(member.ChannelCount);
        KeyCurve CurveOf(int channel) => channel >= first && channel < first + count
            ? KeyCurve.Linear([.. points.Select(point => (point.Time, point.Value[channel - first]))])
            : new KeyCurve();

        return new TimelineAnimationProperty
        {
            propertyObject = member.Target,
            propertyName = member.Path,
            propertyReflectedType = member.Kind,
            curves = [.. Enumerable.Range(0, member.ChannelCount)
                .Select(channel => new TimelineAnimationCurve(CurveOf(channel)))],
            yieldsAtRest = true,
        };
    }

    private List<(float Time, Vector4 Value)> Sample()
    {
        List<(float Time, Vector4 Value)> points = [];
        Move? previous = null;
        foreach (Move move in moves.OrderBy(move => move.Start))
        {
            if (previous != null)
            {
                if (move.Start < previous.End - Lead)
                {
                    throw new InvalidOperationException($"Two moves of {member.Target}.{member.Path} overlap at {move.Start} s.");
                }

                // A stretch is entered by seeking, so its first move shows its opening value from the stretch's start.
                float change = move.StretchStart == previous.StretchStart ? move.Start : move.StretchStart - Lead;
                change = MathF.Max(change, points[^1].Time);
                points.AddRange((change, points[^1].Value), (change, move.Value(0f)));
            }

            int segments = move.Straight
                ? 1
                : Maths.Clamp(Maths.CeilToInt(move.Seconds * Clock.FramesPerSecond), 1, MostSegments);
            float earliest = points.Count > 0 ? points[^1].Time : 0f;
            points.AddRange(Enumerable.Range(0, segments + 1)
                .Select(i => (float)i / segments)
                .Select(progress => (MathF.Max(move.Start + progress * move.Seconds, earliest), move.Value(progress))));
            previous = move;
        }

        return points;
    }

    private sealed record Move(float StretchStart, float Start, float Seconds, Func<float, Vector4> Value, bool Straight)
    {
        public float End => Start + Seconds;
    }
}
