namespace Engine;

/// <summary>Our axes (x right, y up, z away) and the vector operations that never give a non-number.</summary>
public static class VectorConventions
{
    private const float ShortestLength = 0.00001f;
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

        public static Vector3 ClampLength(Vector3 value, float maxLength) =>
            value.LengthSquared() > maxLength * maxLength ? value.Normalised * maxLength : value;

        public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
        {
            float distance = Vector3.Distance(current, target);
            return distance <= maxStep || distance == 0f ? target : current + (target - current) / distance * maxStep;
        }

        public static Vector3 Project(Vector3 value, Vector3 onto) =>
            onto.LengthSquared() is var squared and > float.Epsilon ? onto * (Vector3.Dot(value, onto) / squared) : Vector3.Zero;

        public static Vector3 ProjectOnPlane(Vector3 value, Vector3 normal) => value - Vector3.Project(value, normal);

        /// <summary>Turns the direction along the arc while the length changes evenly.</summary>
        public static Vector3 Slerp(Vector3 from, Vector3 to, float t)
        {
            if (from.Length() <= ShortestLength || to.Length() <= ShortestLength)
            {
                return Maths.Lerp(from, to, t);
            }

            Quaternion turn = Maths.Slerp(Quaternion.Identity, Quaternion.FromTo(from, to), t);
            return turn * from.Normalised * Maths.Lerp(from.Length(), to.Length(), t);
        }

        public static Vector3 RotateTowards(Vector3 current, Vector3 target, float maxRadians, float maxLengthChange)
        {
            if (current.Length() <= ShortestLength || target.Length() <= ShortestLength)
            {
                return Vector3.MoveTowards(current, target, maxLengthChange);
            }

            var turn = Quaternion.RotateTowards(Quaternion.Identity, Quaternion.FromTo(current, target), maxRadians * Maths.Rad2Deg);
            return turn * current.Normalised * Maths.MoveTowards(current.Length(), target.Length(), maxLengthChange);
        }
    }

    extension(Vector2 vector)
    {
        /// <summary>The unit vector, or zero for a vector of no length.</summary>
        public Vector2 Normalised => vector.Length() is var length and > ShortestLength ? vector / length : Vector2.Zero;

        public Vector2 WithX(float x) => new(x, vector.Y);

        public Vector2 WithY(float y) => new(vector.X, y);

        public Vector3 WithZ(float z) => new(vector, z);

        public bool Approximately(Vector2 other) => Vector2.DistanceSquared(vector, other) < EqualSquaredDistance;

        public static float Angle(Vector2 from, Vector2 to) => AngleOfCosine(Vector2.Dot(from.Normalised, to.Normalised));

        public static Vector2 ClampLength(Vector2 value, float maxLength) => Vector3.ClampLength(value.WithZ(0f), maxLength).XY;

        public static Vector2 MoveTowards(Vector2 current, Vector2 target, float maxStep) =>
            Vector3.MoveTowards(current.WithZ(0f), target.WithZ(0f), maxStep).XY;
    }

    extension(Vector4 vector)
    {
        public bool Approximately(Vector4 other) => Vector4.DistanceSquared(vector, other) < EqualSquaredDistance;
    }

    private static float AngleOfCosine(float cosine) => MathF.Acos(Maths.Clamp(cosine, -1f, 1f)) * Maths.Rad2Deg;
}
