/*
 * Builds the 3D side of the player card and writes its parts into the BigPlayerView it is given:
 * backdrop, footballer, his position and one presentation per rarity. The backdrop draws first,
 * the stage camera one step above it, and PlayerCard puts its texts a step above that. The ball
 * and the flash stay here, and PlayerCard weaves them into its own timeline through LandBall.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;
using static Kivo.TimelineRange;

namespace Fieldora.Scenes;

/// <summary>What lies behind the player card's texts: a falling ball that turns into a footballer on his rarity's platform.</summary>
internal sealed class CardStage
{
    private const string ArriveRange = "Range:Arrive";
    private const float FallSeconds = 0.3f;
    private const float FlashSeconds = 0.3f;
    private const float PlatformScale = 1.2f;

    private readonly Transform ball;

    public CardStage(BigPlayerView card)
    {
        card.borderBlack = Solid("Border:Black", Palette.Ink, Stretched("Image:Light", "Glow", Palette.Navy));
        Screen(card.Transform, "UIRoot:Backdrop", DrawOrder.PlayerCard, Layers.KivoUI3, card.borderBlack)
            .CameraUI!.CullingMask = Layers.AllMask;

        Transform world = new SceneObject("Stage", card.Transform) { Layer = Layers.UI3D }.Transform;
        Camera camera = world.Place("Camera", new Vector3(0, 2.3f, -10)).SceneObject.AddComponent<Camera>();
        // From 2.3 up and 10 back, a tilt of 12.4 degrees aims at a height of about 2.3 - 2.2 =
        // 0.1 over the origin, just above the platform's top. Clearing depth alone keeps the
        // backdrop visible behind the stage.
        camera.Transform.LocalEulerAngles = new Vector3(12.4f, 0, 0);
        (camera.FieldOfView, camera.Clear, camera.Scope, camera.Depth) = (30, CameraClear.Depth, world, DrawOrder.PlayerCard + 1);

        card.playerPositionGo = world.Place("PlayerPosition").SceneObject;
        // A half turn brings him round to the camera at negative z, and the other 12 degrees set
        // him slightly aside.
        card.playerPositionGo.Transform.LocalEulerAngles = new Vector3(0, 192, 0);
        card.fePlayer = Footballer(world, FEPlayer.Usage.None);
        card.rarityTimelineGos = [.. RarityEffects.All.Select(rarity => Presentation(world, rarity))];

        // At double size the ball's radius doubles too, so its centre sits two model radii up and
        // it rests on y = 0.
        ball = Shapes.Show("Ball", world, BallModel.Mesh).Transform;
        (ball.LocalScale, ball.LocalPosition) = (new Vector3(2), Vector3.Up * BallModel.Radius * 2);
    }

    /// <summary>A white sheet to lay over the card's texts.</summary>
    public UIBorder Flash { get; } = Solid("Border:Flash", Colour.White);

    /// <summary>
    /// The ball falls from 4 above its resting place, covering a quarter of the way in the first
    /// half of the time. At 0.3 the flash starts at full white and the event is raised, so a change
    /// made on that event is hidden; the sheet has faded by 0.6.
    /// </summary>
    public Stretch LandBall(Stretch stretch) => stretch
        .Show(ball.SceneObject, 0, FallSeconds)
        .SlideIn(ball, Vector3.Up * 4, 0, FallSeconds, EaseType.QuadEaseIn)
        .Spin(ball, new Vector3(0, 0, 200), 0, FallSeconds)
        .Show(Flash.SceneObject, FallSeconds, FlashSeconds)
        .FadeOut(Flash, FallSeconds, FlashSeconds)
        .Event("Event:Flash", FallSeconds);

    private static SceneObject Presentation(Transform world, Stickers.Rarity rarity)
    {
        Colour colour = RarityEffects.ColourOf(rarity);
        Transform root = world.Place($"Rarity:{rarity}");
        Transform platform = Shapes.Show("Platform", root, RarityArt.Platform(rarity)).Transform;
        platform.LocalScale = new Vector3(PlatformScale);
        Transform light = root.Place("Light");
        RarityEffects.Reveal(light, rarity);

        Transform levelUp = root.Place("LevelUp");
        Sparkle.Burst(levelUp, colour, 70, 10);
        MeshRenderer beam = RarityArt.Glow("Beam", levelUp, RarityArt.Beam, colour.WithAlpha(0.5f), new Vector3(0.9f, 4, 0.9f));

        // Both ranges pause at their end. In the level-up the beam grows from zero height by 0.25
        // and has faded by 0.95, before its parent's 1.1 seconds are up.
        Timeline.On(root.SceneObject)
            .Range(ArriveRange, 0.5f, EndAction.Pause, arrive => arrive
                .PopIn(platform, seconds: 0.25f).Show(light.SceneObject, FallSeconds))
            .Range(BigPlayerView.LevelUpRange, 1.2f, EndAction.Pause, rise => rise
                .Show(levelUp.SceneObject, seconds: 1.1f)
                .Arrive(Track.Scale(beam.Transform), beam.Transform.LocalScale.WithY(0), seconds: 0.25f)
                .FadeOut(beam, at: 0.25f, seconds: 0.7f)
                .Pulse(light, 1.4f))
            .StartWith(ArriveRange)
            .Build();
        // Left inactive, so that no platform shows until one is switched on.
        root.SceneObject.SetActive(false);
        return root.SceneObject;
    }
}
