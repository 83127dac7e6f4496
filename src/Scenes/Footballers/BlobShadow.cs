namespace Fieldora.Scenes;

/// <summary>The round shadow under a footballer or the ball.</summary>
internal static class BlobShadow
{
    private const float AboveGround = 0.015f;

    public static SceneObject Add(Transform parent, float width)
    {
        MeshRenderer blob = Shapes.Show("PF_MSC_ShadowPlane", parent, Shapes.GroundQuad, Materials.BlobShadow);
        blob.CastShadows = false;
        blob.Transform.LocalPosition = Vector3.Up * AboveGround;
        blob.Transform.LocalScale = new Vector3(width);
        return blob.SceneObject;
    }

    /// <summary>Adds a shadow that stays on the ground under something that jumps, where the light casts none.</summary>
    public static void Follow(Transform caster, Transform parent, float width)
    {
        ShadowPlane plane = Add(parent, width).AddComponent<ShadowPlane>();
        (plane.casterTransform, plane.size) = (caster, width);
    }

    /// <summary>Adds a shadow that is straight below its caster on every device, and so tells where that is.</summary>
    public static void Beneath(Transform caster, Transform parent, float width)
    {
        // On a child, because the follower takes its own mesh away where the light casts shadows.
        var follower = new SceneObject($"Shadow:{caster.Name}", parent);
        follower.AddComponent<ShadowPlane>().casterTransform = caster;
        Add(follower.Transform, width);
    }
}
