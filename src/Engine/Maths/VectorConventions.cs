/*
 * Adds named axes, unit vectors, comparisons and projections to the vector types. Lengths are
 * tested before they are divided by, so a vector too short to have a direction gives zero from
 * Normalised. Other code builds on that zero: Quaternion.AngleAxis returns no rotation for it, and
 * Angle returns 90 degrees.
 */
namespace Engine;

/// <summary>Our axes (x right, y up, z away) and the vector operations that never give a non-number.</summary>
public static class VectorConventions
{
    private const float ShortestLength = 0.00001f;
    /// <summary>
    /// Squared, so vectors closer than 0.00001 count as equal; the limit is absolute, unlike the
    /// relative one in Maths.
    /// </summary>
    private const float EqualSquaredDistance = 1e-10f;

    extension(Vector3 vector)
    {
        public static Vector3 Up => Vector3.UnitY;

        public static Vector3 Down => new(0f, -1f, 0f);

        public static Vector3 Right => Vector3.UnitX;

        public static Vector3 Left => new(-1f, 0f, 0f);

        public static Vector3 Forward => Vector3.UnitZ;

        public static Vector3 Back => new(0f, 0f, -1f);

        /// <summary>The unit vector, or zero for a vector of no length.</summary>
        public Vector3 Normalised => vector.Length() is var length and > ShortestLength ? vector / length : Vector3.Zero;

        public Vector2 XY => new(vector.X, vector.Y);

        public Vector2 XZ => new(vector.X, vector.Z);

        public bool AllFinite => float.IsFinite(vector.X) && float.IsFinite(vector.Y) && float.IsFinite(vector.Z);

        public Vector3 WithX(float x) => new(x, vector.Y, vector.Z);

        public Vector3 WithY(float y) => new(vector.X, y, vector.Z);

        public Vector3 WithZ(float z) => new(vector.X, vector.Y, z);

        public bool Approximately(Vector3 other) => Vector3.DistanceSquared(vector, other) < EqualSquaredDistance;

        /// <summary>The unsigned angle in degrees; 90 when either vector is zero.</summary>
        public static float Angle(Vector3 from, Vector3 to) => AngleOfCosine(Vector3.Dot(from.Normalised, to.Normalised));

        // An infinite limit lets finite values through unchanged, which SmoothDamp relies on by
        // default.
        public static Vector3 ClampLength(Vector3 value, float maxLength) =>
            value.LengthSquared() > maxLength * maxLength ? value.Normalised * maxLength : value;

        public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
        {
            float distance = Vector3.Distance(current, target);
            // The second test covers a negative step at the target, where the first one fails and
            // the division would be by zero.
            return distance <= maxStep || distance == 0f ? target : current + (target - current) / distance * maxStep;
        }

        // Dividing by the squared length means onto need not be a unit vector: (3, 4, 0) onto (2,
        // 0, 0) gives 2 * 6 / 4 = 3 along x.
        public static Vector3 Project(Vector3 value, Vector3 onto) =>
            onto.LengthSquared() is var squared and > float.Epsilon ? onto * (Vector3.Dot(value, onto) / squared) : Vector3.Zero;

        // A zero normal leaves the value as it is.
        public static Vector3 ProjectOnPlane(Vector3 value, Vector3 normal) => value - Vector3.Project(value, normal);
    }

    extension(Vector2 vector)
    {
        /// <summary>The unit vector, or zero for a vector of no length.</summary>
        public Vector2 Normalised => vector.Length() is var length and > ShortestLength ? vector / length : Vector2.Zero;

        public bool Approximately(Vector2 other) => Vector2.DistanceSquared(vector, other) < EqualSquaredDistance;
    }

    extension(Vector4 vector)
    {
        public bool Approximately(Vector4 other) => Vector4.DistanceSquared(vector, other) < EqualSquaredDistance;
    }

    /// <summary>
    /// Rounding can push the cosine of parallel unit vectors just past 1, where Acos gives a
    /// non-number.
    /// </summary>
    private static float AngleOfCosine(float cosine) => MathF.Acos(Maths.Clamp(cosine, -1f, 1f)) * Maths.Rad2Deg;
}
