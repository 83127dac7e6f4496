namespace Fieldora.Scenes;

/// <summary>The "Game" scene, in which a match is played.</summary>
public sealed class MatchScene : IContentModule
{
    public void Register() => SceneLoader.Register(FEManager.MatchSceneName, Build);

    private static void Build()
    {
        GameManager match = BuildMatchObject();
        BuildStadium(match);
        Transform field = new SceneObject("Field") { Layer = Layers.Game }.Transform;
        MatchBall.Build(field);
        Celebrations.Build(field);
        SkidMarks.Build(field);
        FormationLayouts.Build();
        CameraRig.Build(match, MatchHud.Build());
        TackleWarning.Build(match);
        new SceneObject("ReplayManager").AddComponent<ReplayManager>();
        AimingArt.Build(match);
        PlayerMarkers.Build(match);
        TouchControls.Build();
        TackleMeter.Build();
        MatchPanels.Build();
        TutorialCourse.Build(match);
        GatherUnderOneRoot(match.SceneObject.Scene);
    }

    private static void GatherUnderOneRoot(Scene scene)
    {
        SceneObject[] parts = [.. scene.Roots];
        Transform root = new SceneObject(FEManager.MatchRootName).Transform;
        foreach (SceneObject part in parts)
        {
            part.Transform.SetParent(root);
        }
    }

    private static GameManager BuildMatchObject()
    {
        GameManager match = new SceneObject("GameManager") { Layer = Layers.Game }.AddComponent<GameManager>();
        Tune(match);

        // While the ball is being placed this is the only thing it may touch, so it is kept well out of the way.
        var decoy = new SceneObject("DontCollide", match.Transform);
        decoy.Transform.LocalPosition = Vector3.Down * 100;
        decoy.AddComponent<CapsuleCollider>(capsule => (capsule.Radius, capsule.Height) = (0.1f, 0.2f));
        return match;
    }

    /// <summary>These values count, not the fallbacks in GameManager/Tuning.cs.</summary>
    private static void Tune(GameManager match)
    {
        match.setPieceWipeUser = true;
        match.setPieceWipeOpposition = true;
        match.spBallTrailAnimSpeed = 1;
        match.slideTackleMaxPlrStickySpeed = 20;
        match.maxPassAng = 45;
        match.minPassDist = 3;
        match.minLongPassDist = 20;

        // A tackler waits this long twice, stalking and then under his warning, and few dribbles last much longer.
        match.tackleAIWarnDuration = 0.8f;

        // Within this reach, and faster than a dribbler runs, a slide gets to the ball.
        (match.TackleAIA_minSlideDist, match.TackleAIA_maxDistSq, match.slideTackleMaxSpeedScale) = (1.5f, 49, 1.5f);
    }

    private static void BuildStadium(GameManager match)
    {
        Stadium stadium = Stadium.Build(new SceneObject("Stadium") { Layer = Layers.Game }.Transform);
        match.pitchMaterials = stadium.PitchMaterials;
        match.pitchGoalShadowMaterials = stadium.GoalShadowMaterials;
        match.disableLightForSkerrow = stadium.Light;
        stadium.Light.SceneObject.AddComponent<HardwareController>();
        foreach (SceneObject goal in stadium.Goals)
        {
            goal.AddComponent<AnimatedGoalNet>();
        }
    }
}
