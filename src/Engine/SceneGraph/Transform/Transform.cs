/*
 * Stores position, rotation and scale relative to the parent, and derives the world matrix and
 * rotation from them on demand. Each change to the local pose calls MarkStale, which flags this
 * transform and its descendants; the next read of a world value calls Refresh, which brings the
 * ancestors up to date first. World setters convert to local values and go through the local
 * setters. The rule behind it is that below a stale transform everything is stale too.
 */
namespace Engine;

/// <summary>An object's place in the hierarchy and its pose. World values are worked out when asked for, and kept.</summary>
public sealed partial class Transform : Component
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    /// <summary>
    /// Kept because a quaternion cannot give back the angles it was made from, such as 370 degrees.
    /// Null once the rotation is set another way.
    /// </summary>
    private Vector3? writtenEulerAngles;
    private Matrix4x4 localToWorld;
    private Quaternion worldRotation;
    private bool stale = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkStale();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            // A quaternion of almost no length cannot be normalized, so it becomes the identity.
            localRotation = value.LengthSquared() > float.Epsilon ? Quaternion.Normalize(value) : Quaternion.Identity;
            writtenEulerAngles = null;
            MarkStale();
        }
    }

    /// <summary>Reads back as written; after the rotation was set any other way, in 0..360.</summary>
    public Vector3 LocalEulerAngles
    {
        get => writtenEulerAngles ?? localRotation.EulerAngles;
        set
        {
            LocalRotation = Quaternion.Euler(value);
            // Must follow the line above, whose setter clears this field.
            writtenEulerAngles = value;
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkStale();
        }
    }

    public Vector3 Position
    {
        get => parent is null ? localPosition : LocalToWorld.Translation;
        // The parent's inverse works from local values, so no matrix is refreshed. With an
        // unrotated parent at x = 10 and scale 2, a world x of 14 is stored as (14 - 10) / 2 = 2.
        set => LocalPosition = parent is null ? value : parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }

        // World rotation is the parent's times the local one, so the parent's is undone from the
        // left. The conjugate is the inverse because rotations are kept at unit length.
        set => LocalRotation = parent is null ? value : Quaternion.Conjugate(parent.Rotation) * value;
    }

    public Vector3 EulerAngles { get => Rotation.EulerAngles; set => Rotation = Quaternion.Euler(value); }

    /// <summary>The scale along this object's own axes; a skew from a rotated, stretched parent is left out.</summary>
    public Vector3 WorldScale => parent is null
        ? localScale
        : new Vector3(
            Vector3.Dot(TransformVector(Vector3.Right), Right),
            Vector3.Dot(TransformVector(Vector3.Up), Up),
            Vector3.Dot(TransformVector(Vector3.Forward), Forward));

    public Vector3 Forward { get => Rotation * Vector3.Forward; set => Rotation = Quaternion.LookRotation(value); }

    public Vector3 Right { get => Rotation * Vector3.Right; set => Rotation = Quaternion.FromTo(Vector3.Right, value); }

    public Vector3 Up { get => Rotation * Vector3.Up; set => Rotation = Quaternion.FromTo(Vector3.Up, value); }

    /// <summary>For row vectors, as everywhere in System.Numerics.</summary>
    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return ref localToWorld;
        }
    }

    /// <summary>Sets both at the cost of one; the rotation must have unit length.</summary>
    public void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        localPosition = position;
        localRotation = rotation;
        writtenEulerAngles = null;
        MarkStale();
    }

    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 TransformVector(Vector3 vector) => Vector3.TransformNormal(vector, LocalToWorld);

    /// <summary>An axis scaled to 0 gives 0 on that axis.</summary>
    public Vector3 InverseTransformPoint(Vector3 point) =>
        Unscale(Quaternion.Conjugate(localRotation) * ((parent?.InverseTransformPoint(point) ?? point) - localPosition), localScale);

    /// <summary>
    /// Unlike for a point, the position is not subtracted: a vector has direction and length but no
    /// place.
    /// </summary>
    public Vector3 InverseTransformVector(Vector3 vector) =>
        Unscale(Quaternion.Conjugate(localRotation) * (parent?.InverseTransformVector(vector) ?? vector), localScale);

    public void Rotate(Vector3 localAxis, float degrees) => LocalRotation *= Quaternion.AngleAxis(degrees, localAxis);

    public void CopyLocalPoseFrom(Transform source)
    {
        SetLocalPose(source.localPosition, source.localRotation);
        // SetLocalPose has already marked this transform stale, so the scale can go straight into
        // its field.
        localScale = source.localScale;
        // Copied last, because SetLocalPose clears it.
        writtenEulerAngles = source.writtenEulerAngles;
    }

    /// <summary>
    /// Divides axis by axis and puts 0 where the scale is 0, in place of an infinity or NaN: (6, 4,
    /// 2) by (2, 0, 1) gives (3, 0, 2).
    /// </summary>
    private static Vector3 Unscale(Vector3 value, Vector3 scale) =>
        Vector3.ConditionalSelect(Vector3.Equals(scale, Vector3.Zero), Vector3.Zero, value / scale);

    private void MarkStale()
    {
        // Stopping here is sound because the descendants of a stale transform are stale already: a
        // child cannot be refreshed without refreshing its parent. It makes repeated changes
        // within a frame cheap.
        if (stale)
        {
            return;
        }

        stale = true;
        foreach (Transform child in children)
        {
            child.MarkStale();
        }
    }

    private void Refresh()
    {
        if (!stale)
        {
            return;
        }

        stale = false;
        Matrix4x4 local = Matrix4x4.CreateFromQuaternion(localRotation);
        // X, Y and Z are the rows of the matrix. With row vectors, scaling the rows applies the
        // scale before the rotation.
        local.X *= localScale.X;
        local.Y *= localScale.Y;
        local.Z *= localScale.Z;
        local.Translation = localPosition;
        // Reading the parent's LocalToWorld refreshes the parent, and the next line relies on that
        // when it takes the parent's worldRotation field directly.
        localToWorld = parent is null ? local : local * parent.LocalToWorld;
        worldRotation = parent is null ? localRotation : parent.worldRotation * localRotation;
    }
}
