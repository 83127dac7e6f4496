/*
 * Evaluates a value over time from keys joined by cubic segments. Evaluate brings the time into
 * the span of the keys with Wrap, then searches from the start for the segment that holds it and
 * blends its two keys. The keys must already be in order of time, as nothing here sorts them.
 */
namespace Engine;

/// <summary>A keyframed curve with cubic segments. An empty one is zero everywhere.</summary>
public sealed class KeyCurve(params CurveKey[] keys)
{
    /// <summary>The keys in order of time.</summary>
    public CurveKey[] Keys { get; set; } = keys;

    public CurveWrap WrapBefore { get; set; }

    public CurveWrap WrapAfter { get; set; }

    public int KeyCount => Keys.Length;

    public CurveKey this[int index] => Keys[index];

    public static KeyCurve Constant(float value) => new(new CurveKey(0f, value));

    /// <summary>Straight lines through the points.</summary>
    public static KeyCurve Linear(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            // An end point is paired with itself, for which Slope gives 0; that tangent faces
            // outwards and Interpolate does not read it.
            float slopeIn = Slope(points[Math.Max(i - 1, 0)], points[i]);
            float slopeOut = Slope(points[i], points[Math.Min(i + 1, keys.Length - 1)]);
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slopeIn, slopeOut);
        }

        return new KeyCurve(keys);
    }

    public KeyCurve Copy() => new([.. Keys]) { WrapBefore = WrapBefore, WrapAfter = WrapAfter };

    public float Evaluate(float time)
    {
        CurveKey[] keys = Keys;
        if (keys.Length == 0)
        {
            return 0f;
        }

        time = Wrap(time, keys[0].Time, keys[^1].Time);
        for (int i = 1; i < keys.Length; i++)
        {
            // Strict, so of two keys at one time the later one counts, and the chosen segment has
            // a span above zero.
            if (time < keys[i].Time)
            {
                return Interpolate(keys[i - 1], keys[i], time);
            }
        }

        return keys[^1].Value;
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        to.Time == from.Time ? 0f : (to.Value - from.Value) / (to.Time - from.Time);

    private static float Interpolate(in CurveKey from, in CurveKey to, float time)
    {
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent))
        {
            return from.Value;
        }

        float span = to.Time - from.Time;
        float t = (time - from.Time) / span;
        float rest = 1f - t;
        // With both tangents equal to the slope the curved terms cancel into a straight line,
        // which Linear relies on.
        return from.Value + (to.Value - from.Value) * t * t * (3f - 2f * t)
            + span * t * rest * (from.OutTangent * rest - to.InTangent * t);
    }

    private float Wrap(float time, float first, float last)
    {
        // Only times outside the keys wrap: with keys from 0 to 2, time 2.5 loops to 0.5 and
        // ping-pongs to 1.5, while 2 stays 2. A single key clamps, which keeps a zero length out
        // of Repeat.
        CurveWrap wrap = last <= first ? CurveWrap.Clamp : time < first ? WrapBefore : time > last ? WrapAfter : CurveWrap.Clamp;
        return wrap switch
        {
            CurveWrap.Loop => first + Maths.Repeat(time - first, last - first),
            CurveWrap.PingPong => first + Maths.PingPong(time - first, last - first),
            _ => Maths.Clamp(time, first, last),
        };
    }
}
