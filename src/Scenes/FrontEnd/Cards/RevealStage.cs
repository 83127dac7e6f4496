using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;
using static Kivo.TimelineRange;

namespace Fieldora.Scenes;

/// <summary>
/// The full-screen setting in which a falling ball turns into a footballer or a prize, on a platform of its rarity.
/// It takes the two draw orders from the one given; the screen's own UI goes above them.
/// </summary>
public sealed class RevealStage
{
    private const string ArriveRange = "Range:Arrive";
    private const float FallSeconds = 0.3f;
    private const float FlashSeconds = 0.3f;
    private const float PlatformScale = 1.3f;

    private readonly Transform ball;
    private readonly ParticleEmitter splash;

    public RevealStage(SceneObject root, float drawOrder)
    {
        Backdrop = Solid("Border:Black", Palette.Ink, Stretched("Image:Light", "Glow", Palette.Slate).Spaced(-240, -120, -240, 120));
        Screen(root.Transform, "UIRoot:Backdrop", drawOrder, Layers.KivoUI3, Backdrop).CameraUI!.CullingMask = Layers.AllMask;

        World = new SceneObject("Stage", root.Transform) { Layer = Layers.UI3D }.Transform;
        Camera camera = World.Place("Camera", new Vector3(0, 2.3f, -10)).SceneObject.AddComponent<Camera>();
        camera.Transform.LocalEulerAngles = new Vector3(11.5f, 0, 0);
        (camera.FieldOfView, camera.Clear, camera.Scope, camera.Depth) = (30, CameraClear.Depth, World, drawOrder + 1);

        Spot = World.Place("Spot").SceneObject;
        Spot.Transform.LocalEulerAngles = new Vector3(0, 192, 0);
        Player = Footballer(World, FEPlayer.Usage.None);
        Presentations = [.. RarityArt.All.Select(Presentation)];

        ball = Shapes.Show("Ball", World, BallModel.Mesh).Transform;
        (ball.LocalScale, ball.LocalPosition) = (new Vector3(2), Vector3.Up * BallModel.Radius * 2);
        splash = RarityArt.Burst(World, Palette.Gold, 40, 9);
    }

    public UIBorder Backdrop { get; }

    public Transform World { get; }

    /// <summary>Where the footballer stands, turned so that he faces the camera. His feet are 540 down the screen.</summary>
    public SceneObject Spot { get; }

    public FEPlayer Player { get; }

    /// <summary>One inactive object for each rarity, whose timeline plays when it is switched on and has a level-up range.</summary>
    public SceneObject[] Presentations { get; }

    /// <summary>A white sheet to lay over the screen's own UI.</summary>
    public UIBorder Flash { get; } = Solid("Border:Flash", Colour.White);

    /// <summary>
    /// A presentation by itself: a "Plinth" with its top at the origin, before turning rays that reach
    /// <paramref name="rayLength"/>, among rising motes. It starts inactive.
    /// </summary>
    public static SceneObject Presentation(Transform parent, Stickers.Rarity rarity, float rayLength)
    {
        Colour colour = RarityArt.ColourOf(rarity);
        Transform root = parent.Place($"Rarity:{rarity}");
        Transform plinth = Shapes.Show("Plinth", root, RarityArt.Platform(rarity)).Transform;
        plinth.LocalScale = new Vector3(PlatformScale);
        RarityArt.Motes(root, colour, perSecond: 4 + (6 * (int)rarity), width: 3);

        Transform halo = root.Place("Halo", new Vector3(0, 0.7f, 2.5f));
        Transform rays = RarityArt.Glow("Rays", halo, RarityArt.Rays, colour.WithAlpha(0.7f), new Vector3(rayLength)).Transform;
        Shapes.Show("Shine", halo, Shapes.Quad, Materials.Additive(colour.WithAlpha(0.55f), Shapes.Glow)).Transform.LocalScale = new Vector3(rayLength);
        Timeline.Loop(halo.SceneObject, 24, turn => turn.Spin(rays, new Vector3(0, 0, -360)));

        Transform levelUp = root.Place("LevelUp");
        RarityArt.Burst(levelUp, colour, 70, 10);
        MeshRenderer beam = RarityArt.Glow("Beam", levelUp, RarityArt.Beam, colour.WithAlpha(0.8f), new Vector3(1, 5, 1));

        Timeline.On(root.SceneObject)
            .Range(ArriveRange, 0.5f, EndAction.Continue, arrive => arrive.PopIn(plinth, seconds: 0.25f).PopIn(halo, at: 0.1f), then: Timeline.Default)
            .Range(Timeline.Default, 3, EndAction.Loop, idle => idle.Pulse(halo))
            .Range(BigPlayerView.LevelUpRange, 1.5f, EndAction.Continue, LevelUp, then: Timeline.Default)
            .StartWith(ArriveRange)
            .Build();
        root.SceneObject.SetActive(false);
        return root.SceneObject;

        void LevelUp(Stretch stretch) => stretch
            .Show(levelUp.SceneObject, seconds: stretch.Seconds)
            .Arrive(Track.Scale(beam.Transform), new Vector3(1, 0, 1), seconds: 0.25f)
            .FadeOut(beam, at: 0.25f, seconds: 0.8f)
            .Pulse(halo, 1.6f);
    }

    /// <summary>Drops the ball so that it lands with a flash, raising "Event:Flash". The timeline must be on the stage's root.</summary>
    public Stretch LandBall(Stretch stretch, float at) => stretch
        .Show(ball.SceneObject, at - FallSeconds, FallSeconds)
        .SlideIn(ball, Vector3.Up * 4, at - FallSeconds, FallSeconds, EaseType.QuadEaseIn)
        .Spin(ball, new Vector3(0, 0, 200), at - FallSeconds, FallSeconds)
        .Show(splash.SceneObject, at)
        .Show(Flash.SceneObject, at, FlashSeconds)
        .FadeOut(Flash, at, FlashSeconds)
        .Event("Event:Flash", at);

    private SceneObject Presentation(Stickers.Rarity rarity) => Presentation(World, rarity, rayLength: 5);
}
