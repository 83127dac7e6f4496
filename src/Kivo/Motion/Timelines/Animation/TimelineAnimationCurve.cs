namespace Kivo;

/// <summary>One channel's curve, with a hash of its keys by which identical curves find each other.</summary>
[Shared]
public sealed class TimelineAnimationCurve(KeyCurve curve)
{
    private const int MostUnsharedKeys = 8;

    private static readonly Utilities.WeakValueDictionary<int, KeyCurve> animationCurveDictionary = [];

    public KeyCurve curve = curve;

    private int hashcode;

    public static int GenerateHashCode(KeyCurve curve) => Helper.GenerateHash<int>(
    [
        curve.KeyCount,
        .. curve.Keys.SelectMany(key => new[] { key.InTangent, key.OutTangent, key.Value, key.Time, 0f })
            .Select(BitConverter.SingleToInt32Bits),
    ]);

    public static KeyCurve? CloneAnimationCurve(KeyCurve? curve) => curve?.Copy();

    public override int GetHashCode() => hashcode != 0 ? hashcode : GenerateHashCode();

    public int GenerateHashCode() => hashcode = GenerateHashCode(curve);

    public void SetHashCode(int hash) => hashcode = hash;

    public TimelineAnimationCurve DeepClone() => new(curve.Copy());

    /// <summary>Swaps the curve for an identical one: its neighbour's or, for a long curve, any timeline's.</summary>
    internal KeyCurve Share(KeyCurve? neighbour)
    {
        if (neighbour != null && IsIdenticalTo(neighbour))
        {
            return curve = neighbour;
        }

        if (curve.KeyCount <= MostUnsharedKeys)
        {
            return curve;
        }

        if (!animationCurveDictionary.TryGetValue(GetHashCode(), out KeyCurve? known))
        {
            return animationCurveDictionary[GetHashCode()] = curve;
        }

        return curve = IsIdenticalTo(known) ? known : curve;
    }

    private bool IsIdenticalTo(KeyCurve other) =>
        curve.WrapBefore == other.WrapBefore && curve.WrapAfter == other.WrapAfter
            && curve.Keys.AsSpan().SequenceEqual(other.Keys);
}
