/*
 * Computes easing curves as stateless functions with one shared signature, so that EaseValue can
 * keep them in a table and Join can combine them. Out curves mostly mirror the In curves, and most
 * InOut and OutIn curves come from Join, which plays two curves at double speed over half the
 * change. The private helpers give the shapes on a scale where the full time is 1. Time is not
 * clamped and d is not checked; a d of 0 divides by zero, which in float arithmetic gives infinity
 * or NaN and no exception.
 */
namespace Kivo;

/// <summary>Easing equations: each gives the value at time t of a change from b by c that lasts d.</summary>
public static partial class EasingFunctions
{
    /// <summary>
    /// Makes PullBack dip to about -0.1, near x = 0.42, so the curve backs off by a tenth of the
    /// change.
    /// </summary>
    private const float BackOvershoot = 1.70158f;
    /// <summary>
    /// In BackEaseInOut a half covers only half the change, so its dip must be about 0.2 to remain
    /// a tenth of the whole.
    /// </summary>
    private const float BackInOutOvershoot = BackOvershoot * 1.525f;
    private const float ElasticPeriod = 0.3f;
    /// <summary>
    /// Measured in half durations, unlike ElasticPeriod, which is a share of the full duration.
    /// </summary>
    private const float ElasticInOutPeriod = 0.45f;
    /// <summary>
    /// Bounce divides the time into 2.75 units: the first fall takes 1, and the bounces take 1, 0.5
    /// and 0.25.
    /// </summary>
    private const float BounceSpan = 2.75f;
    /// <summary>
    /// The square of the span makes the first parabola reach exactly 1 after one unit.
    /// </summary>
    private const float BounceGravity = BounceSpan * BounceSpan;

    internal delegate float Equation(float t, float b, float c, float d);

    public static float Linear(float t, float b, float c, float d) => c * t / d + b;

    public static float QuadEaseOut(float t, float b, float c, float d) => b + c * (1f - Power(1f - t / d, 2));

    public static float QuadEaseIn(float t, float b, float c, float d) => b + c * Power(t / d, 2);

    public static float QuadEaseInOut(float t, float b, float c, float d) => Join(QuadEaseIn, QuadEaseOut, t, b, c, d);

    public static float QuadEaseOutIn(float t, float b, float c, float d) => Join(QuadEaseOut, QuadEaseIn, t, b, c, d);

    /// <summary>
    /// At the end the formula would give only 1 - 1/1024 of the change, so t == d returns the exact
    /// target. Join passes d on unchanged at its own end, so ExpoEaseInOut lands exactly too.
    /// </summary>
    public static float ExpoEaseOut(float t, float b, float c, float d) => t == d ? b + c : b + c * (1f - Growth(-t / d));

    /// <summary>
    /// The formula would start 1/1024 of the change above b, hence the exact case for 0.
    /// </summary>
    public static float ExpoEaseIn(float t, float b, float c, float d) => t == 0f ? b : b + c * Growth(t / d - 1f);

    public static float ExpoEaseInOut(float t, float b, float c, float d) => Join(ExpoEaseIn, ExpoEaseOut, t, b, c, d);

    public static float ExpoEaseOutIn(float t, float b, float c, float d) => Join(ExpoEaseOut, ExpoEaseIn, t, b, c, d);

    public static float CubicEaseOut(float t, float b, float c, float d) => b + c * (1f - Power(1f - t / d, 3));

    public static float CubicEaseIn(float t, float b, float c, float d) => b + c * Power(t / d, 3);

    public static float CubicEaseInOut(float t, float b, float c, float d) => Join(CubicEaseIn, CubicEaseOut, t, b, c, d);

    public static float CubicEaseOutIn(float t, float b, float c, float d) => Join(CubicEaseOut, CubicEaseIn, t, b, c, d);

    public static float QuartEaseOut(float t, float b, float c, float d) => b + c * (1f - Power(1f - t / d, 4));

    public static float QuartEaseIn(float t, float b, float c, float d) => b + c * Power(t / d, 4);

    public static float QuartEaseInOut(float t, float b, float c, float d) => Join(QuartEaseIn, QuartEaseOut, t, b, c, d);

    public static float QuartEaseOutIn(float t, float b, float c, float d) => Join(QuartEaseOut, QuartEaseIn, t, b, c, d);

    public static float QuintEaseOut(float t, float b, float c, float d) => b + c * (1f - Power(1f - t / d, 5));

    public static float QuintEaseIn(float t, float b, float c, float d) => b + c * Power(t / d, 5);

    public static float QuintEaseInOut(float t, float b, float c, float d) => Join(QuintEaseIn, QuintEaseOut, t, b, c, d);

    public static float QuintEaseOutIn(float t, float b, float c, float d) => Join(QuintEaseOut, QuintEaseIn, t, b, c, d);

    public static float CircEaseOut(float t, float b, float c, float d) => b + c * Arc(t / d - 1f);

    public static float CircEaseIn(float t, float b, float c, float d) => b + c * (1f - Arc(t / d));

    public static float CircEaseInOut(float t, float b, float c, float d) => Join(CircEaseIn, CircEaseOut, t, b, c, d);

    public static float CircEaseOutIn(float t, float b, float c, float d) => Join(CircEaseOut, CircEaseIn, t, b, c, d);

    public static float SineEaseOut(float t, float b, float c, float d) => b + c * MathF.Sin(t / d * Math.HALFPI);

    public static float SineEaseIn(float t, float b, float c, float d) => b + c * (1f - MathF.Cos(t / d * Math.HALFPI));

    /// <summary>Fast at both ends and slow in the middle, unlike the other in-out curves.</summary>
    public static float SineEaseInOut(float t, float b, float c, float d) => SineEaseOutIn(t, b, c, d);

    public static float SineEaseOutIn(float t, float b, float c, float d) => Join(SineEaseOut, SineEaseIn, t, b, c, d);

    /// <summary>
    /// At t = 0 Growth is 1 and Wobble is -1, which cancels c and leaves b. At t = d a swing of
    /// about 0.0005 c would remain, so the end is set exactly.
    /// </summary>
    public static float ElasticEaseOut(float t, float b, float c, float d) =>
        t == d ? b + c : b + c + c * Growth(-t / d) * Wobble(t / d, ElasticPeriod);

    public static float ElasticEaseIn(float t, float b, float c, float d) =>
        t == d ? b + c : b - c * Growth(t / d - 1f) * Wobble(t / d - 1f, ElasticPeriod);

    public static float ElasticEaseInOut(float t, float b, float c, float d)
    {
        // Runs from -1 to 1. At 0 the swing is -c / 2, so both branches give b + c / 2 and the
        // halves meet.
        float fromMiddle = t / (d / 2f) - 1f;
        float swing = 0.5f * c * Growth(-MathF.Abs(fromMiddle)) * Wobble(fromMiddle, ElasticInOutPeriod);
        return fromMiddle switch
        {
            1f => b + c,
            < 0f => b - swing,
            _ => b + c + swing,
        };
    }

    public static float ElasticEaseOutIn(float t, float b, float c, float d) => Join(ElasticEaseOut, ElasticEaseIn, t, b, c, d);

    public static float BounceEaseOut(float t, float b, float c, float d) => b + c * Bounce(t / d);

    /// <summary>
    /// Plays the bounce backwards in time and subtracts it from the target.
    /// </summary>
    public static float BounceEaseIn(float t, float b, float c, float d) => b + c - c * Bounce((d - t) / d);

    public static float BounceEaseInOut(float t, float b, float c, float d) => Join(BounceEaseIn, BounceEaseOut, t, b, c, d);

    public static float BounceEaseOutIn(float t, float b, float c, float d) => Join(BounceEaseOut, BounceEaseIn, t, b, c, d);

    public static float BackEaseOut(float t, float b, float c, float d) => b + c * (1f - PullBack(1f - t / d, BackOvershoot));

    public static float BackEaseIn(float t, float b, float c, float d) => b + c * PullBack(t / d, BackOvershoot);

    public static float BackEaseInOut(float t, float b, float c, float d)
    {
        // Runs from 0 to 2, with the second half mirrored about the middle; at 1 PullBack is 1 on
        // both sides, giving b + c / 2. Join is not used because the overshoot differs from that
        // of BackEaseIn.
        float halves = t / (d / 2f);
        return b + c / 2f * (halves < 1f ? PullBack(halves, BackInOutOvershoot) : 2f - PullBack(2f - halves, BackInOutOvershoot));
    }

    public static float BackEaseOutIn(float t, float b, float c, float d) => Join(BackEaseOut, BackEaseIn, t, b, c, d);

    /// <summary>Up, down, up, down and finally up, like a tube light coming on.</summary>
    public static float FlickerIn(float t, float b, float c, float d)
    {
        float tenths = t / (d / 10f);
        // The switch binds tighter than the product, so c scales its result. The share is 0, 1, 0,
        // 1, 0, 1 at tenths 0, 1, 2, 4, 6 and 10; at 3 it is 0.5.
        return b + c * tenths switch
        {
            < 1f => tenths,
            < 2f => 2f - tenths,
            < 4f => (tenths - 2f) / 2f,
            < 6f => (6f - tenths) / 2f,
            _ => (tenths - 6f) / 4f,
        };
    }

    /// <summary>
    /// At exactly d / 2 the second curve takes over at its time 0. For QuadEaseInOut with b = 0, c
    /// = 1, d = 1 and t = 0.75, the second curve gets t = 0.5, b = 0.5, c = 0.5 and returns 0.875.
    /// </summary>
    private static float Join(Equation first, Equation second, float t, float b, float c, float d) =>
        t < d / 2f ? first(2f * t, b, c / 2f, d) : second(2f * t - d, b + c / 2f, c / 2f, d);

    /// <summary>
    /// The exponent must be at least 1, since the recursion stops only there.
    /// </summary>
    private static float Power(float x, int exponent) => exponent == 1 ? x : x * Power(x, exponent - 1);

    /// <summary>
    /// Gives 1 at x = 0 and 1/1024 at x = -1.
    /// </summary>
    private static float Growth(float x) => MathF.Pow(2f, 10f * x);

    /// <summary>
    /// An x beyond -1 to 1 gives NaN, so CircEaseIn needs a t no greater than d.
    /// </summary>
    private static float Arc(float x) => MathF.Sqrt(1f - x * x);

    /// <summary>
    /// The quarter-period offset makes this -1 at x = 0, on which the elastic curves rely to meet
    /// their end values.
    /// </summary>
    private static float Wobble(float x, float period) => MathF.Sin((x - period / 4f) * Math.TWOPI / period);

    private static float PullBack(float x, float overshoot) => x * x * ((overshoot + 1f) * x - overshoot);

    /// <summary>
    /// Each arc is a parabola with its lowest point at apex, and floor is the height there. Floor
    /// is 1 minus the square of the arc's half width in units, so that arcs meet at 1: the second
    /// has half width 0.5 and floor 0.75, and at x = 2 / 2.75 it gives 0.25 + 0.75 = 1.
    /// </summary>
    private static float Bounce(float x)
    {
        (float apex, float floor) = x switch
        {
            < 1f / BounceSpan => (0f, 0f),
            < 2f / BounceSpan => (1.5f, 0.75f),
            < 2.5f / BounceSpan => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return BounceGravity * (x - apex / BounceSpan).Sqrd() + floor;
    }
}
