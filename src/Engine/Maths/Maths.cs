/*
 * Supplies scalar, vector, colour and angle arithmetic. The Lerp overloads clamp t and hand on to
 * LerpUnclamped or, for rotations, to the library; PingPong and DeltaAngle reduce their input with
 * Repeat, and LerpAngle turns by DeltaAngle. No state is kept here: SmoothDamp leaves its velocity
 * with the caller and reads Clock only when no time step is given.
 */
namespace Engine;

/// <summary>Number helpers in the engine's conventions: degrees, clamped interpolation, halves rounded to even.</summary>
public static class Maths
{
    public const float Deg2Rad = MathF.PI / 180f;
    public const float Rad2Deg = 180f / MathF.PI;

    private const float ShortestSmoothTime = 0.0001f;

    /// <summary>Unlike the system's clamp this accepts crossed limits; the lower one is tested first.</summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;

    public static float Clamp01(float value) => Clamp(value, 0f, 1f);

    /// <summary>The sign of zero is +1.</summary>
    public static float Sign(float value) => value >= 0f ? 1f : -1f;

    public static int RoundToInt(float value) => (int)MathF.Round(value);

    public static int FloorToInt(float value) => (int)MathF.Floor(value);

    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);

    /// <summary>Relative equality, so a comparison with zero is nearly exact.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8f);

    public static float Lerp(float from, float to, float t) => LerpUnclamped(from, to, Clamp01(t));

    public static Vector2 Lerp(Vector2 from, Vector2 to, float t) => LerpUnclamped(from, to, Clamp01(t));

    public static Vector3 Lerp(Vector3 from, Vector3 to, float t) => LerpUnclamped(from, to, Clamp01(t));

    public static Colour Lerp(Colour from, Colour to, float t) => LerpUnclamped(from, to, Clamp01(t));

    public static Quaternion Lerp(Quaternion from, Quaternion to, float t) => Quaternion.Lerp(from, to, Clamp01(t));

    public static float LerpUnclamped(float from, float to, float t) => from + (to - from) * t;

    public static Vector2 LerpUnclamped(Vector2 from, Vector2 to, float t) => from + (to - from) * t;

    public static Vector3 LerpUnclamped(Vector3 from, Vector3 to, float t) => from + (to - from) * t;

    public static Colour LerpUnclamped(Colour from, Colour to, float t) => from + (to - from) * t;

    /// <summary>
    /// Equal limits give 0 instead of a division by zero. Falling limits work too: 7.5 between 10
    /// and 0 gives 0.25.
    /// </summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0f : Clamp01((value - from) / (to - from));

    public static float SmoothStep(float from, float to, float t)
    {
        t = Clamp01(t);
        return LerpUnclamped(from, to, t * t * (3f - 2f * t));
    }

    /// <summary>
    /// Floor makes negative values wrap upwards: Repeat(-1, 4) is 3. The clamp catches rounding
    /// that would leave the range, and the length must not be zero.
    /// </summary>
    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0f, length);

    /// <summary>
    /// Folds a period of twice the length: for length 4, value 5 gives 4 - |5 - 4| = 3.
    /// </summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2f) - length);

    public static float MoveTowards(float current, float target, float maxStep) =>
        MathF.Abs(target - current) <= maxStep ? target : current + Sign(target - current) * maxStep;

    /// <summary>The shortest signed turn from one angle to another.</summary>
    public static float DeltaAngle(float from, float to)
    {
        // From 350 to 10, Repeat(-340, 360) gives 20; from 10 to 350 it gives 340, which becomes
        // -20. Exactly half a turn stays +180.
        float turn = Repeat(to - from, 360f);
        return turn > 180f ? turn - 360f : turn;
    }

    /// <summary>
    /// The result is not wrapped: from 350 to 10 at t = 1 it is 370.
    /// </summary>
    public static float LerpAngle(float from, float to, float t) => from + DeltaAngle(from, to) * Clamp01(t);

    public static Vector3 LerpAngle(Vector3 from, Vector3 to, float t) =>
        new(LerpAngle(from.X, to.X, t), LerpAngle(from.Y, to.Y, t), LerpAngle(from.Z, to.Z, t));

    /// <summary>A critically damped spring; without a time step of its own it runs on the scaled clock.</summary>
    public static Vector3 SmoothDamp(
        Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime,
        float maxSpeed = float.PositiveInfinity, float? deltaTime = null)
    {
        float step = deltaTime ?? Clock.DeltaTime;
        if (step <= 0f)
        {
            return current;
        }

        // Keeps the division below finite when the smooth time is zero or negative.
        smoothTime = MathF.Max(ShortestSmoothTime, smoothTime);
        float stiffness = 2f / smoothTime;
        float decay = MathF.Exp(-stiffness * step);
        // A limited stretch makes the spring pull towards a nearer goal, current - stretch, which
        // holds down the speed.
        Vector3 stretch = Vector3.ClampLength(current - target, maxSpeed * smoothTime);
        Vector3 drift = (velocity + stiffness * stretch) * step;
        velocity = (velocity - stiffness * drift) * decay;
        // From 0 to 1 at rest, with smooth time 1 and step 0.5, decay is 0.368, drift is -1 and
        // the result is 0.264.
        Vector3 result = current - stretch + (stretch + drift) * decay;

        // A positive product means the result lies beyond the target as seen from the start;
        // stopping there keeps the spring from swinging back.
        bool overshot = Vector3.Dot(target - current, result - target) > 0f;
        if (overshot)
        {
            velocity = Vector3.Zero;
            return target;
        }

        return result;
    }
}
