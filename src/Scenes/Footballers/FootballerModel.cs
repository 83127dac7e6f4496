namespace Fieldora.Scenes;

/// <summary>Assembles footballers: the template that matches copy, and the model that menus show.</summary>
public sealed class FootballerModel : IContentModule
{
    public const string TemplateName = "PrefabPlayer3";

    private const float BodyRadius = 0.5f;
    private const float BodyHeight = 2;
    private const float ShadowWidth = 1.2f;

    /// <summary>
    /// Makes an animated menu footballer named "PLAY_A" on its parent's layer: 1.9 tall, feet at the origin, facing +z.
    /// His clips' events go to components on the returned object.
    /// </summary>
    public static SceneObject ForMenu(Transform? parent)
    {
        SceneObject model = BuildModel(parent);
        model.AddComponent<Animator>().Graph = MenuAnimator.Graph;
        BlobShadow.Add(model.Transform, ShadowWidth);
        return model;
    }

    public void Register()
    {
        Resources.RegisterTemplate(TemplateName, BuildMatchFootballer);
        Resources.RegisterTemplate("StickerAttribs", AttributeTuning.Build);
    }

    private static void BuildMatchFootballer(SceneObject footballer)
    {
        footballer.Layer = Layers.Players;
        Transform hips = BuildModel(footballer.Transform).Transform.Find(Skeleton.Hips)!;
        CapsuleCollider body = hips.SceneObject.AddComponent<CapsuleCollider>();
        (body.Radius, body.Height) = (BodyRadius, BodyHeight);
        BlobShadow.Follow(hips, footballer.Transform, ShadowWidth);
        footballer.AddComponent<Animator>().Graph = MatchAnimator.Graph;
        footballer.AddComponent<PlayerAnimatorAccess>();
        footballer.AddComponent<Player>().capsuleColl = body;
    }

    private static SceneObject BuildModel(Transform? parent)
    {
        var model = new SceneObject(Skeleton.ModelName, parent);
        Body.Figure.Show(model.Transform, Rig.Build(model.Transform), Array.ConvertAll(Rig.Bones, bone => bone.BindPose));
        return model;
    }
}
