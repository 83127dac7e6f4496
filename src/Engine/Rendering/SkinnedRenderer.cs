namespace Engine;

/// <summary>Draws a mesh whose vertices follow bones. The part on an inactive or destroyed bone is not drawn.</summary>
public sealed class SkinnedRenderer : Renderer
{
    private const float FleshAroundBones = 1;

    public Mesh? Mesh { get; set; }

    public Transform[] Bones { get; set; } = [];

    public bool UpdateWhenOffscreen { get; set; }

    public override Bounds Bounds
    {
        get
        {
            (Vector3 min, Vector3 max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (Transform bone in Bones)
            {
                if (IsShown(bone))
                {
                    Matrix4x4 pose = bone.LocalToWorld;
                    var reach = new Vector3(pose.Y.Length() * FleshAroundBones);
                    min = Vector3.Min(min, pose.Translation - reach);
                    max = Vector3.Max(max, pose.Translation + reach);
                }
            }

            return min.X <= max.X ? Bounds.FromCorners(min, max) : (Mesh?.Bounds ?? default).Transformed(MeshToWorld);
        }
    }

    public override Mesh? MeshFor(Camera camera) => Mesh;

    /// <summary>Takes the bones as they stand now to be the mesh's rest pose.</summary>
    public void Bind(Mesh mesh, params Transform[] bones)
    {
        mesh.BindPoses = Array.ConvertAll(bones, bone =>
            Matrix4x4.Invert(bone.LocalToWorld, out Matrix4x4 toBone) ? Transform.LocalToWorld * toBone : Matrix4x4.Identity);
        Mesh = mesh;
        Bones = bones;
    }

    /// <summary>Writes each bone's matrix from the mesh's space to the world; a hidden bone gets all zeros.</summary>
    public void WriteSkinMatrices(Span<Matrix4x4> matrices)
    {
        ReadOnlySpan<Matrix4x4> bindPoses = Mesh is null ? [] : Mesh.BindPoses;
        for (int i = 0; i < Bones.Length; i++)
        {
            matrices[i] = i < bindPoses.Length && IsShown(Bones[i]) ? bindPoses[i] * Bones[i].LocalToWorld : default;
        }
    }

    private static bool IsShown(Transform bone) =>
        bone != null && bone.SceneObject.ActiveInHierarchy && Boxes.IsInWorld(bone.Position);
}
