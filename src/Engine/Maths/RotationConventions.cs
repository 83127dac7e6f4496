/*
 * Builds rotations from angles, axes and directions, and reads angles back, on top of the
 * library's quaternions. LookRotation falls back on FromTo where it finds no sideways axis, and
 * FromTo on AngleAxis for opposite directions. Zero and parallel vectors thus still end in a
 * rotation.
 */
namespace Engine;

/// <summary>Rotations in degrees. Euler angles apply z, then x, then y; a positive yaw turns +z toward +x.</summary>
public static class RotationConventions
{
    private const float StraightUpSine = 0.99999f;
    private const float ParallelSquaredSine = 1e-12f;

    extension(Quaternion rotation)
    {
        /// <summary>The angles in 0..360.</summary>
        public Vector3 EulerAngles
        {
            get
            {
                Vector3 forward = rotation * Vector3.Forward;
                Vector3 right = rotation * Vector3.Right;
                float pitch = MathF.Atan2(-forward.Y, forward.XZ.Length());
                // Within about 0.26 degrees of vertical, yaw and roll turn about the same axis and
                // forward has almost no horizontal part. Yaw is then read from the right vector
                // and roll is set to 0.
                bool locked = MathF.Abs(forward.Y) > StraightUpSine;
                float yaw = locked ? MathF.Atan2(-right.Z, right.X) : MathF.Atan2(forward.X, forward.Z);
                float roll = locked ? 0f : MathF.Atan2(right.Y, (rotation * Vector3.Up).Y);
                return new Vector3(FullTurnDegrees(pitch), FullTurnDegrees(yaw), FullTurnDegrees(roll));
            }
        }

        public static Vector3 operator *(Quaternion turn, Vector3 vector) => Vector3.Transform(vector, turn);

        public static Quaternion Euler(float x, float y, float z) =>
            Quaternion.CreateFromYawPitchRoll(y * Maths.Deg2Rad, x * Maths.Deg2Rad, z * Maths.Deg2Rad);

        public static Quaternion Euler(Vector3 angles) => Quaternion.Euler(angles.X, angles.Y, angles.Z);

        public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
            axis.Normalised is var unit && unit != Vector3.Zero
                ? Quaternion.CreateFromAxisAngle(unit, degrees * Maths.Deg2Rad)
                : Quaternion.Identity;

        public static Quaternion LookRotation(Vector3 forward) => Quaternion.LookRotation(forward, Vector3.Up);

        /// <summary>Looking along a zero vector is no rotation.</summary>
        public static Quaternion LookRotation(Vector3 forward, Vector3 up)
        {
            Vector3 z = forward.Normalised;
            Vector3 x = Vector3.Cross(up, z).Normalised;
            // True for a zero forward, and for one parallel to up, where the cross product gives
            // no sideways axis.
            if (x == Vector3.Zero)
            {
                return Quaternion.FromTo(Vector3.Forward, z);
            }

            Vector3 y = Vector3.Cross(z, x);
            return Quaternion.CreateFromRotationMatrix(
                new Matrix4x4(x.X, x.Y, x.Z, 0f, y.X, y.Y, y.Z, 0f, z.X, z.Y, z.Z, 0f, 0f, 0f, 0f, 1f));
        }

        /// <summary>The shortest turn that takes one direction to another.</summary>
        public static Quaternion FromTo(Vector3 from, Vector3 to)
        {
            from = from.Normalised;
            to = to.Normalised;
            Vector3 axis = Vector3.Cross(from, to);
            float cosine = Vector3.Dot(from, to);
            if (axis.LengthSquared() > ParallelSquaredSine)
            {
                // This is the half-angle form without trigonometry: at 90 degrees (axis, 1)
                // normalises to 0.707 and 0.707, the sine and cosine of 45.
                return Quaternion.Normalize(new Quaternion(axis, 1f + cosine));
            }

            // A zero vector gives cosine 0 and ends here as no turn.
            if (cosine >= 0f)
            {
                return Quaternion.Identity;
            }

            // Opposite directions leave the axis open; the projection makes one at right angles to
            // from, and Right serves when from is nearly vertical.
            Vector3 across = MathF.Abs(from.Y) < StraightUpSine ? Vector3.Up : Vector3.Right;
            return Quaternion.AngleAxis(180f, Vector3.ProjectOnPlane(across, from));
        }

        // A quaternion and its negative are the same rotation, hence the absolute value; the
        // result lies in 0..180.
        public static float Angle(Quaternion a, Quaternion b) =>
            MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1f)) * 2f * Maths.Rad2Deg;
    }

    private static float FullTurnDegrees(float radians)
    {
        const float roundingNoise = 0.0001f;
        float degrees = radians * Maths.Rad2Deg;
        // Tiny negatives from rounding become 0 rather than almost 360, while -90 becomes 270.
        return degrees < -roundingNoise ? degrees + 360f : MathF.Max(degrees, 0f);
    }
}
