using static Kivo.EasingFunctions;

namespace Kivo;

/// <summary>One easing curve, chosen by its kind.</summary>
public sealed class EaseValue
{
    private static readonly Equation[] Equations =
    [
        Linear,
        QuadEaseOut, QuadEaseIn, QuadEaseInOut, QuadEaseOutIn,
        ExpoEaseOut, ExpoEaseIn, ExpoEaseInOut, ExpoEaseOutIn,
        CubicEaseOut, CubicEaseIn, CubicEaseInOut, CubicEaseOutIn,
        QuartEaseOut, QuartEaseIn, QuartEaseInOut, QuartEaseOutIn,
        QuintEaseOut, QuintEaseIn, QuintEaseInOut, QuintEaseOutIn,
        CircEaseOut, CircEaseIn, CircEaseInOut, CircEaseOutIn,
        SineEaseOut, SineEaseIn, SineEaseInOut, SineEaseOutIn,
        ElasticEaseOut, ElasticEaseIn, ElasticEaseInOut, ElasticEaseOutIn,
        BounceEaseOut, BounceEaseIn, BounceEaseInOut, BounceEaseOutIn,
        BackEaseOut, BackEaseIn, BackEaseInOut, BackEaseOutIn,
        FlickerIn,
    ];

    public EaseType easeType;

    public EaseValue(EaseType type = EaseType.Linear) => SetType(type);

    public void SetType(EaseType type) => easeType = type;

    /// <summary>The value at time t of a change from b by c that lasts d; 1 for an unknown kind.</summary>
    public float Calculate(float t, float b, float c, float d) =>
        (uint)easeType < Equations.Length ? Equations[(int)easeType](t, b, c, d) : 1f;

    /// <summary>The progress, nominally 0 to 1, at time t of a change that lasts d.</summary>
    public float Calculate(float t, float d) => Calculate(t, 0f, 1f, d);
}
