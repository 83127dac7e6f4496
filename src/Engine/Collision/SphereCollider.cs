namespace Engine;

/// <summary>A sphere, scaled by the largest scale of its transform.</summary>
public sealed class SphereCollider : RoundCollider
{
    internal override (Vector3 Start, Vector3 End, float Radius) WorldShape()
    {
        Matrix4x4 pose = Transform.LocalToWorld;
        Vector3 centre = Vector3.Transform(Centre, pose);
        return (centre, centre, Radius * MathF.Max(pose.X.Length(), MathF.Max(pose.Y.Length(), pose.Z.Length())));
    }
}
