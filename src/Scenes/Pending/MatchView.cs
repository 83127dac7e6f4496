/*
 * Builds the objects a match needs around its GameManager: a camera on a rig, the in-game screen
 * with a pause button, the HUD with its countdown, the radar and the replay manager. Build makes
 * them in one pass and hands the camera and the tackle indicator's template to the match.
 */
namespace Fieldora.Scenes;

public static class MatchView
{
    public static void Build(GameManager match)
    {
        var rig = new SceneObject("CameraRig").AddComponent<GameCameraManager>();
        Camera camera = new SceneObject("Main Camera", rig.Transform) { Tag = Camera.MainTag }.AddComponent<Camera>();
        // Twelve up and twelve back with a tilt of 45 degrees puts the rig's own origin in the
        // middle of the picture, so change place and tilt together.
        camera.Transform.LocalPosition = new Vector3(0, 12, -12);
        camera.Transform.LocalEulerAngles = new Vector3(45, 0, 0);
        (camera.Orthographic, camera.OrthographicSize, camera.NearClip, camera.FarClip) = (true, 13.7f, -10, 200);
        camera.CullingMask = Layers.Mask(Layers.Default, Layers.Game, Layers.GoalColTest, Layers.Players);
        camera.Background = Stadium.Backdrop;
        // One camera fills all three references, so whatever moves or tunes one of them affects
        // the others.
        match.gameCamera = rig.cam = rig.activeCam = camera;

        var ui = new SceneObject("InGameUI");
        ui.AddComponent<GameMenu>();
        Kit.Screen(ui.Transform, "UIRoot:Game", DrawOrder.Hud, Layers.KivoUI, Kit.Layered("Grid:Game", Kit.IconButton("Button:Pause", "Pause").At(Anchor.Top | Anchor.Left)));
        Hud hud = new SceneObject("Hud").AddComponent<Hud>();
        hud.alert54321 = new SceneObject("Countdown", hud.Transform);
        new SceneObject("Timeline", hud.alert54321.Transform).AddComponent<TimeModifier>();
        new SceneObject("Radar").AddComponent<Radar>();
        new SceneObject("ReplayManager").AddComponent<ReplayManager>();
        match.tackleIndicatorGo = Template.Build("TackleIndicator", root => root.AddComponent<TackleIndicator>());
    }
}
