/*
 * Supplies stateless scalar helpers: limits, wrapping, rounding, plane lengths and angles in
 * radians. The angle functions build on each other: AngleDiff brings both angles into one turn and
 * then picks the shorter way, and InterpAngle follows that turn. Inside this namespace the plain
 * name Math means this class, not System.Math.
 */
namespace Kivo;

/// <summary>Number helpers, and angle helpers that work in radians.</summary>
public static class Math
{
    public const float PI = MathF.PI;
    public const float TWOPI = 2f * PI;
    public const float HALFPI = 0.5f * PI;
    public const float QUARTERPI = 0.25f * PI;
    public const float EIGHTHPI = 0.125f * PI;

    private const int IdentityPrecision = 5;

    /// <summary>Wraps an angle into [-π, π).</summary>
    public static float MakeAngleBiPolar(float x)
    {
        // The remainder keeps the sign of x and is smaller than one turn, so a single shift is
        // enough: 1.5π becomes -0.5π.
        float remainder = x % TWOPI;
        return remainder switch
        {
            >= PI => remainder - TWOPI,
            < -PI => remainder + TWOPI,
            _ => remainder,
        };
    }

    /// <summary>Wraps an angle into [0, 2π].</summary>
    public static float MakeAnglePolar(float x) => x >= 0f ? x % TWOPI : x % TWOPI + TWOPI;

    /// <summary>The signed shortest turn from one angle to another.</summary>
    public static float AngleDiff(float angleFrom, float angleTo) =>
        MakeAngleBiPolar(MakeAnglePolar(angleTo) - MakeAnglePolar(angleFrom));

    /// <summary>
    /// Goes through zero where that is shorter: from 0.1 to 2π - 0.1 the turn is -0.2, so halfway
    /// is 0 and not π. The fraction is not clamped.
    /// </summary>
    public static float InterpAngle(float angleFrom, float angleTo, float t) =>
        MakeAngleBiPolar(angleFrom + AngleDiff(angleFrom, angleTo) * t);

    public static float DegToRad(float degrees) => TWOPI / 360f * degrees;

    public static float RadToDeg(float radians) => 360f / TWOPI * radians;

    public static float Atanf(float x) => MathF.Atan(x);

    public static float Atan2f(float y, float x) => MathF.Atan2(y, x);

    public static float Sqrtf(float x) => MathF.Sqrt(x);

    public static int Abs(int x) => x < 0 ? -x : x;

    public static float Abs(float x) => MathF.Abs(x);

    public static int Min(int x1, int x2) => x1 < x2 ? x1 : x2;

    public static uint Min(uint x1, uint x2) => x1 < x2 ? x1 : x2;

    /// <summary>
    /// A comparison with NaN is false, so the second argument is then returned.
    /// </summary>
    public static float Min(float x1, float x2) => x1 < x2 ? x1 : x2;

    public static int Max(int x1, int x2) => x1 > x2 ? x1 : x2;

    public static uint Max(uint x1, uint x2) => x1 > x2 ? x1 : x2;

    public static float Max(float x1, float x2) => x1 > x2 ? x1 : x2;

    /// <summary>Clamps without complaining when the bounds are the wrong way round.</summary>
    public static int Limit(int x, int min, int max) => x < min ? min : Min(x, max);

    /// <summary>
    /// The order of the arguments to Min matters: a NaN in x comes back as NaN and not as max.
    /// </summary>
    public static float Limit(float x, float min, float max) => x < min ? min : Min(max, x);

    /// <summary>
    /// With reversed bounds this gives max, whereas the int and float forms give min for an x below
    /// min.
    /// </summary>
    public static uint Limit(uint x, uint min, uint max) => Min(Max(x, min), max);

    /// <summary>
    /// The sign follows x, so Mod(-1, 5) is -1; Wrap(-1, 0, 5) gives 4. A zero y throws for
    /// integers and gives NaN for floats.
    /// </summary>
    public static int Mod(int x, int y) => x % y;

    public static uint Mod(uint x, uint y) => x % y;

    public static float Mod(float x, float y) => x % y;

    /// <summary>Wraps a number into [min, max).</summary>
    public static int Wrap(int x, int min, int max)
    {
        // An empty range has no valid result but min, and would otherwise lead to a remainder by
        // zero.
        if (min >= max)
        {
            return min;
        }

        int remainder = (x - min) % (max - min);
        // A negative remainder counts back from max: for Wrap(-1, 0, 5) it is 5 - 1 = 4.
        return (remainder < 0 ? max : min) + remainder;
    }

    public static float Wrap(float x, float min, float max)
    {
        if (min >= max)
        {
            return min;
        }

        // The remainder is shifted into the range before min is added: Wrap(-30, 0, 360) is -30 +
        // 360 = 330.
        float remainder = (x - min) % (max - min);
        return (remainder < 0f ? remainder + (max - min) : remainder) + min;
    }

    /// <summary>Rounds to a number of decimals, halves away from zero.</summary>
    public static float Round(float num, int precision)
    {
        // The extreme values pass through unchanged, since scaling them would overflow.
        if (num is float.MaxValue or float.MinValue)
        {
            return num;
        }

        float scale = 1f;
        for (int i = 0; i < precision; i++)
        {
            scale *= 10f;
        }

        // The cast cuts towards zero, so half a unit is added away from zero first: -2.25 at one
        // decimal becomes -22.5, then -23, then -2.3. The scaled number must fit in an int.
        return (int)(scale * num + (num > 0f ? 0.5f : -0.5f)) / scale;
    }

    /// <summary>Rounds to a multiple of the interval, halves to the even multiple.</summary>
    public static float Snap(float val, float interval) => interval > 0f ? MathF.Round(val / interval) * interval : val;

    /// <summary>
    /// A negative number counts the bits of its two's complement, so -1 gives 32.
    /// </summary>
    public static int NumberOfBitsSet(int val) => BitOperations.PopCount((uint)val);

    /// <summary>
    /// To compare lengths, the squared forms give the same order without the root.
    /// </summary>
    public static float magnitudeXY(Vector3 v) => MathF.Sqrt(sqrMagnitudeXY(v));

    public static float magnitudeXZ(Vector3 v) => MathF.Sqrt(sqrMagnitudeXZ(v));

    public static float magnitudeYZ(Vector3 v) => MathF.Sqrt(sqrMagnitudeYZ(v));

    public static float sqrMagnitudeXY(Vector3 v) => v.X * v.X + v.Y * v.Y;

    public static float sqrMagnitudeXZ(Vector3 v) => v.X * v.X + v.Z * v.Z;

    public static float sqrMagnitudeYZ(Vector3 v) => v.Y * v.Y + v.Z * v.Z;

    /// <summary>
    /// Cuts towards zero, so -1.29 at one digit gives -1.2. The scaling is done in double to lose
    /// less precision than float would.
    /// </summary>
    public static float Truncate(float val, int digits)
    {
        double scale = double.Pow(10.0, digits);
        return (float)(double.Truncate(val * scale) / scale);
    }

    public static bool IsApproximatelyIdentity(Matrix4x4 matrix)
    {
        for (int row = 0; row < 4; row++)
        {
            for (int column = 0; column < 4; column++)
            {
                // Rounding comes first, so the exact comparison tolerates errors below about
                // 0.000005 in each element.
                if (Round(matrix[row, column], IdentityPrecision) != (row == column ? 1f : 0f))
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <summary>Closes the fraction <paramref name="t"/> of the remaining gap, <paramref name="step"/> times over.</summary>
    public static float Interp(float from, float to, float t, float step) => (from - to) * MathF.Pow(1f - t, step) + to;
}
