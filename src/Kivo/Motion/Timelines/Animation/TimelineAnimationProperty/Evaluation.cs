namespace Kivo;

public sealed partial class TimelineAnimationProperty
{
    private const int MostChannels = 4;

    private static readonly EaseValue staticEaseValueObject = new();

    private Vector4? lastApplied;

    /// <summary>The curves in use, which may be shared with other channels and timelines.</summary>
    public KeyCurve[] animcurves { get; private set; } = [];

    /// <summary>A bit for each channel that has keys; the others keep the member's current value.</summary>
    public int animcurvesValidKeys { get; private set; }

    internal PropertyBinding? Binding { get; set; }

    public float EvaluateCurve(int index, float time) =>
        curveType == CurveTypes.EasingFunction ? EvaluateEaseValue(index, time) : curves[index].curve.Evaluate(time);

    /// <summary>Returns whether the value changed.</summary>
    public bool EvaluateCurve(int index, float time, ref float refValue)
    {
        float before = refValue;
        refValue = EvaluateCurve(index, time);
        return refValue != before;
    }

    public float EvaluateEaseValue(int index, float time)
    {
        CurveKey[] keys = curves[index].curve.Keys;
        if (keys is not [var from, { Time: > 0f } to, ..])
        {
            return keys.Length == 0 ? 0f : keys[Math.Min(1, keys.Length - 1)].Value;
        }

        staticEaseValueObject.SetType((EasingFunctions.EaseType)curvePropertyValue);
        return staticEaseValueObject.Calculate(Math.Limit(time, 0f, to.Time), from.Value, to.Value - from.Value, to.Time);
    }

    /// <summary>Evaluates the channels that have keys into a value, and returns whether any changed.</summary>
    public bool EvaluateCurveValue(float time, ref Vector4 value)
    {
        Vector4 before = value;
        for (int channel = 0; channel < Math.Min(animcurves.Length, MostChannels); channel++)
        {
            if ((animcurvesValidKeys & (1 << channel)) != 0)
            {
                value[channel] = EvaluateCurve(channel, time);
            }
        }

        return value != before;
    }

    internal void BuildCurveArray()
    {
        (animcurves, animcurvesValidKeys) = (curves.Length == 0 ? [] : new KeyCurve[curves.Length], 0);
        for (int channel = 0; channel < curves.Length; channel++)
        {
            animcurves[channel] = curves[channel].Share(channel > 0 ? animcurves[channel - 1] : null);
            animcurvesValidKeys |= animcurves[channel].KeyCount > 0 ? 1 << channel : 0;
        }
    }

    internal void Apply(float time)
    {
        if (Binding == null || animcurvesValidKeys == 0 || (yieldsAtRest && IsAtRest(time)))
        {
            return;
        }

        Vector4 value = Binding.Read();
        if (EvaluateCurveValue(time, ref value) || animcurves.Length == 1)
        {
            Binding.Write(value);
        }
    }

    /// <summary>Makes the next step write the member even though the curves have not moved.</summary>
    internal void Wake() => lastApplied = null;

    internal void Unbind() => (Binding, lastApplied) = (null, null);

    private bool IsAtRest(float time)
    {
        Vector4 value = lastApplied ?? default;
        bool atRest = !EvaluateCurveValue(time, ref value) && lastApplied != null;
        lastApplied = value;
        return atRest;
    }
}
