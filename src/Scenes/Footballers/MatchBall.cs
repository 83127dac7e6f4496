namespace Fieldora.Scenes;

/// <summary>The match scene's ball with its trails and shadow, and the collision proxy that follows it.</summary>
public static class MatchBall
{
    private const float ShadowWidth = 0.8f;
    private const float RimScale = 1.26f;

    public static Ball Build(Transform parent)
    {
        // Dribbled up the screen, the ball is wholly behind its footballer.
        SceneObject model = Shapes.Show("Ball", parent, BallModel.Mesh, Materials.Ghost(Colour.White)).SceneObject;
        model.Layer = Layers.Game;
        model.Transform.LocalPosition = Vector3.Up * BallModel.Radius;
        model.AddComponent<TrailRenderer>(Streak);
        var flames = new SceneObject("FlamingTrail", model.Transform);
        flames.AddComponent<ParticleEmitter>(Flames);
        AddRim(model.Transform);
        BlobShadow.Beneath(model.Transform, parent, ShadowWidth);
        BuildProxy(parent);
        return model.AddComponent<Ball>(ball =>
        {
            ball.flamingTrailParticlesGo = flames;
            Tune(ball);
        });
    }

    /// <summary>A larger, dark ball drawn just before the real one, which sets it off from a shirt or a line.</summary>
    private static void AddRim(Transform ball)
    {
        Material ink = Materials.Ghost(Palette.Ink);
        ink.RenderQueue--;
        Shapes.Show("Rim", ball, BallModel.Mesh, ink).Transform.LocalScale = new Vector3(RimScale);
    }

    private static void BuildProxy(Transform parent)
    {
        var proxy = new SceneObject("BallCol", parent) { Layer = Layers.Game };
        proxy.AddComponent<SphereCollider>().Radius = BallModel.Radius;
        proxy.AddComponent<ContactProbe>();
        proxy.AddComponent<BallDontGoThroughThings>().layerMask = Layers.Mask(Layers.GoalColTest);
        proxy.AddComponent<BallCol>();
    }

    /// <summary>These values count, not the fallbacks in the ball's own files.</summary>
    private static void Tune(Ball ball)
    {
        ball.flamingTrailParticlesMinSpeedFromInactive = 38;
        ball.flamingTrailParticlesMinSpeedFromActive = 20;
        ball.increasedCollideStealRadius = 1.5f;
        ball.dontCollideWithKickerTeamAboveSpeed = 12;

        // A mouse starts a flick with one-pixel steps, which would otherwise aim the shot.
        ball.curveMinFirstStepDist = 400;

        // It ends one by springing back, which would turn the shot round.
        ball.curveTRange = new Vector2(0, 0.75f);
    }

    private static void Streak(TrailRenderer trail)
    {
        trail.SharedMaterial = Materials.Particles;
        trail.StartWidth = BallModel.Radius * 1.6f;
        trail.StartColour = Colour.White.WithAlpha(0.55f);
    }

    private static void Flames(ParticleEmitter flames)
    {
        flames.SharedMaterial = Materials.Particles;
        (flames.Look, flames.WorldSpace, flames.EmissionEnabled) = (ParticleLook.Cube, true, false);
        (flames.EmissionRate, flames.EmissionPerDistance) = (0, 9);
        flames.StartColours = [Colour.Hex(0xFFF27A), Colour.Hex(0xFFC933), Colour.Hex(0xFF8A1F)];
        (flames.EndTint, flames.EndScale) = (new Colour(1, 0.2f, 0.1f, 1), 0.1f);
        flames.StartSize = (0.2f, 0.34f);
        flames.StartSpeed = (0.8f, 2.6f);
        flames.Lifetime = (0.18f, 0.4f);
        flames.Spread = 180;
        flames.Gravity = Vector3.Up * 5;
    }
}
