namespace Fieldora.Scenes;

/// <summary>The cameras of a match, their tuning, and the ways they shake.</summary>
public static class CameraRig
{
    /// <summary>The shake of a prompt slamming in.</summary>
    public const string SlamShake = "Game:Slam";

    private static readonly (string Id, float Duration, float Speed, float Magnitude, float Sleep)[] Shakes =
    [
        ("Game:HitPost", 0.35f, 6, 0.5f, 0),
        ("Game:Tackle", 0.3f, 5, 0.4f, 0.05f),
        ("Game:Jostle", 0.15f, 4, 0.15f, 0),
        ("Game:JostleSteal", 0.25f, 5, 0.3f, 0.03f),
        (SlamShake, 0.3f, 6, 0.4f, 0),
    ];

    public static void Build(GameManager match, Camera overlay)
    {
        var mount = new SceneObject("CameraRig");
        GameCameraManager rig = mount.AddComponent<GameCameraManager>();
        match.gameCamera = rig.cam = AddCamera(mount.Transform, "Main Camera", DrawOrder.Match);
        rig.cam.SceneObject.Tag = Camera.MainTag;
        rig.overlayCam = overlay;
        rig.ApplyStyle();
        Tune(rig);
        AddGoalCameras(rig);
        mount.AddComponent<CameraMatrixBlender>().cam = rig.cam;
        AddShakes(mount);
    }

    /// <summary>These values count, not the fallbacks in the camera manager's Zoom.cs and Following.cs.</summary>
    private static void Tune(GameCameraManager rig)
    {
        (rig.smoothTime, rig.ballSmoothTime) = (0.3f, 0.15f);
        (rig.orthographicSize, rig.orthographicSizeMin) = (rig.cam.OrthographicSize, 5);

        // Zoomed right out, the stands at the foot of the view are further behind the camera than its style allows.
        rig.cam.NearClip = -30;

        // Slow enough that a run down the wing or into the area is a glide, not a cut.
        (rig.goalWingZoom, rig.goalWingOrthoInterp) = (30, 0.04f);
        (rig.goalOrthoInterp, rig.orthSizeInterp) = (0.05f, 0.06f);

        // Closing in ends the look ahead, so it must wait until the goal would be in the picture without it. From the wings
        // it takes a wider view to show the goal.
        (rig.goalNearRadius, rig.goalFarRadius, rig.orthoSizeGoal) = (6, 12, 12);
        (rig.goalWingNormX, rig.goalWingNormZ) = (0.2f, 0.62f);

        // A celebration is followed from a little further off, and its closing move from close by.
        (rig.orthoSizeCelebration, rig.orthoInterpCelebration) = (11, 0.03f);
        (rig.orthoSizeCelebration2, rig.orthoInterpCelebration2) = (5.5f, 0.06f);

        // Far enough to show the tunnel, the nets and the first rows of the crowd.
        (rig.clampXIncr, rig.clampZMaxIncr, rig.clampZMinIncr) = (17, 11, 9);
    }

    private static void AddGoalCameras(GameCameraManager rig)
    {
        rig.goalTopCam = GoalCamera("GoalTopCam", 1, new Vector3(0, 9, 30), 16);
        rig.goalBotCam = GoalCamera("GoalBotCam", -1, new Vector3(0, 9, 30), 16);
        rig.goalPenaltyTopCam = GoalCamera("GoalPenaltyTopCam", 1, new Vector3(0, 4, 36), 10);
        rig.goalPenaltyBotCam = GoalCamera("GoalPenaltyBotCam", -1, new Vector3(0, 4, 36), 10);

        Camera GoalCamera(string name, int end, Vector3 topEndPlace, float tilt)
        {
            Camera camera = AddCamera(rig.Transform, name, DrawOrder.Match + 1);
            camera.Transform.LocalPosition = topEndPlace * new Vector3(1, 1, end);
            camera.Transform.LocalEulerAngles = new Vector3(tilt, end > 0 ? 0 : 180, 0);
            return camera;
        }
    }

    private static Camera AddCamera(Transform mount, string name, float drawOrder)
    {
        Camera camera = new SceneObject(name, mount).AddComponent<Camera>();
        camera.CullingMask = Layers.Mask(Layers.Default, Layers.Game, Layers.GoalColTest, Layers.Players);
        (camera.Depth, camera.Background) = (drawOrder, Stadium.Backdrop);
        return camera;
    }

    private static void AddShakes(SceneObject mount)
    {
        mount.AddComponent<Shake>();
        foreach (var shake in Shakes)
        {
            ShakeDefine preset = mount.AddComponent<ShakeDefine>();
            (preset.id, preset.duration, preset.speed, preset.magnitude, preset.sleep) = shake;
        }
    }
}
