namespace Fieldora;

/// <summary>Geometry and quaternion helpers shared by the ball and the footballers.</summary>
public static class PhysicsUtils
{
    /// <summary>The ball turns at half its true rolling rate, which would strobe at 60 frames a second.</summary>
    private const float RollRateScale = 0.5f;

    public static Vector3 Delta2d(Vector3 vFrom, Vector3 vTo) => To2d(vTo - vFrom);

    public static Vector3 To2d(Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>The turn of a ball whose surface moves along <paramref name="rollVec"/> for a time.</summary>
    public static Quaternion RollRotation(Vector3 rollVec, float dt)
    {
        var axis = new Vector3(rollVec.Z, 0, -rollVec.X);
        if (axis.LengthSquared() <= 1e-5f)
        {
            return Quaternion.Identity;
        }

        float length = axis.Length();
        return Quaternion.AngleAxis(length / Globals.ballColRadius * RollRateScale * dt * Maths.Rad2Deg, axis / length);
    }

    /// <summary>Where two half-lines meet on the pitch plane; the point lies on the first.</summary>
    public static bool IntersectRays(Vector3 ray0Org, Vector3 ray0Dir, Vector3 ray1Org, Vector3 ray1Dir, out Vector3 intersectPos)
    {
        intersectPos = Vector3.Zero;
        float determinant = ray0Dir.Z * ray1Dir.X - ray0Dir.X * ray1Dir.Z;
        if (MathF.Abs(determinant) < 1e-6f)
        {
            return false;
        }

        Vector3 between = ray1Org - ray0Org;
        float along0 = (ray1Dir.X * between.Z - ray1Dir.Z * between.X) / determinant;
        float along1 = (ray0Dir.X * between.Z - ray0Dir.Z * between.X) / determinant;
        if (along0 < 0 || along1 < 0)
        {
            return false;
        }

        intersectPos = ray0Org + ray0Dir * along0;
        return true;
    }

    public static Vector3 ClosestPointOnLineSeg(Vector3 segP0, Vector3 segP1, Vector3 pt)
    {
        Vector3 segment = segP1 - segP0;
        float lengthSq = segment.LengthSquared();
        return lengthSq > 1e-7f ? segP0 + segment * Maths.Clamp01(Vector3.Dot(pt - segP0, segment) / lengthSq) : segP0;
    }

    /// <summary>The rotation matrix of a quaternion, laid out for column vectors.</summary>
    public static Matrix4x4 fromq(Quaternion q) => Matrix4x4.Transpose(Matrix4x4.CreateFromQuaternion(q));

    public static Quaternion qconj(Quaternion q) => Quaternion.Conjugate(q);

    public static Quaternion qmulv(Quaternion q, Vector3 v) => q * new Quaternion(v, 0);

    public static Quaternion qrotate(Quaternion p, Quaternion q) => p * q * qconj(p);

    public static Vector3 qvrotate(Quaternion q, Vector3 v)
    {
        Quaternion rotated = qmulv(q, v) * qconj(q);
        return new Vector3(rotated.X, rotated.Y, rotated.Z);
    }

    public static float qmag(Quaternion q) => q.Length();

    public static Quaternion qaddq(Quaternion q0, Quaternion q1) => q0 + q1;

    public static Quaternion qmulf(Quaternion q, float f) => q * f;
}
