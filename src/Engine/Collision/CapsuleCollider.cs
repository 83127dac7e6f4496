namespace Engine;

/// <summary>A capsule along one of its transform's axes.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    /// <summary>From tip to tip.</summary>
    public float Height { get; set; } = 2;

    /// <summary>0 for x, 1 for y, 2 for z.</summary>
    public int Axis { get; set; } = 1;

    internal override (Vector3 Start, Vector3 End, float Radius) WorldShape()
    {
        Matrix4x4 pose = Transform.LocalToWorld;
        Vector3 axis = pose[Axis].AsVector3();
        float radius = Radius * MathF.Max(pose[(Axis + 1) % 3].Length(), pose[(Axis + 2) % 3].Length());
        Vector3 half = axis.Normalised * MathF.Max(0, (Height * axis.Length() / 2) - radius);
        Vector3 centre = Vector3.Transform(Centre, pose);
        return (centre - half, centre + half, radius);
    }
}
