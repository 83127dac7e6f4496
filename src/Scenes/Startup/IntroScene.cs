/*
 * Registers and builds the title scene in three layers: the stadium scenery, a 3D stage with its
 * own camera, and a flat screen with rays, tagline and busy sign. The title and ball animate from
 * the start, while the footballers stay hidden until CoverStar finds the teams ready. Intro is
 * added last and receives the busy sign and StaySeconds as its exit delay.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>
/// The title screen: the game's name, two footballers and a bouncing ball in front of the stadium, while everything loads.
/// </summary>
public sealed class IntroScene : IContentModule
{
    private const float StaySeconds = 1.5f;
    private const float BounceSeconds = 0.8f;
    private const float BallRadius = 0.62f;
    private const float GrassHeight = -4.7f;

    public void Register() => SceneLoader.Register(Intro.SceneName, Build);

    private static void Build()
    {
        var root = new SceneObject(FEScene.RootPrefix + Intro.SceneName);
        root.AddComponent<FEScene>();
        Backdrop.BuildScenery(new SceneObject("Scenery", root.Transform));

        // The stage camera draws one step after the menu screen and clears depth alone, so the
        // letters, ball and players appear in front of the rays without wiping them out.
        Transform stage = new SceneObject("Stage", root.Transform) { Layer = Layers.UI3D }.Transform;
        Camera camera = new SceneObject("Camera", stage).AddComponent<Camera>();
        (camera.Transform.LocalPosition, camera.FieldOfView) = (Vector3.Back * 24, 30);
        (camera.Clear, camera.Scope, camera.Depth) = (CameraClear.Depth, stage, DrawOrder.Menu + 1);
        AddTitle(stage);
        AddBall(stage);
        AddStar(stage, "BRA", slot: 9, side: -1);
        AddStar(stage, "ESP", slot: 8, side: 1);

        Screen(root.Transform, "UIRoot:Intro", DrawOrder.Menu, Layers.KivoUI,
            Image("Image:Rays", "Rays", Colour.White.WithAlpha(0.4f))
                .Sized(620, 620).At(Anchor.Top | Anchor.CentreX).Shifted(0, -120).Keep(out UIImage rays),
            Plate("Border:Tagline", Palette.Ink,
                Plate("Border:TaglineFace", Palette.Red, Title("TextBlock:Tagline", "TXT_Intro_[TAGLINE]")), 4)
                .Sized(416, 56).At(Anchor.Top | Anchor.CentreX).Spaced(top: 288).Set(tagline => tagline.Angle = -3),
            Plate("Border:Busy", Palette.Ink.WithAlpha(0.7f),
                Strip("Stack:Busy", Gap, Spinner("Timeline:Busy", 40), Title("TextBlock:Busy", "TXT_Intro_[LOADING]", 0.75f)), Gap)
                .At(Anchor.Bottom | Anchor.CentreX).Spaced(bottom: Margin).Keep(out UIBorder busy));
        Timeline.Loop(rays.SceneObject, 30, turn => turn.Spin(rays));

        // This has to follow Screen, which is where busy gets its value.
        Intro intro = root.AddComponent<Intro>();
        (intro.busyGo, intro.waitExitDelay) = (busy.SceneObject, StaySeconds);
    }

    private static void AddTitle(Transform stage)
    {
        Transform title = new SceneObject("Title", stage).Transform;
        (title.LocalPosition, title.LocalEulerAngles) = (Vector3.Up * 3.9f, new Vector3(6, 0, 3));
        title.LocalScale = new Vector3(1, 1.45f, 1);
        Transform[] letters = BlockLetters.GameTitle(title, 7.7f);
        Timeline.Once(title.SceneObject, 0.8f, script =>
        {
            foreach ((int index, Transform letter) in letters.Index())
            {
                // Letters start 0.05 seconds apart and take 0.4 each, so the timeline of 0.8
                // seconds has room for nine: the ninth starts at 0.4 and ends at 0.8. A longer
                // title needs a longer timeline.
                script.PopIn(letter, at: index * 0.05f, 0.4f);
            }
        }, TimeModifier.DeltaTimeModes.Clamp);
    }

    private static void AddStar(Transform stage, string team, int slot, float side)
    {
        Transform spot = new SceneObject("Star:" + team, stage).Transform;
        (spot.LocalPosition, spot.LocalScale) = (new Vector3(side * 2.3f, GrassHeight, 0), new Vector3(2.4f));
        Shapes.Show("Shadow", spot, Shapes.GroundQuad, Materials.BlobShadow).Transform.LocalScale = new Vector3(1.2f);

        // CoverStar sits on the stage and not on the spot, because the spot is switched off below
        // and a component there would get no frames to wake it. It switches on the figure's
        // parent, so the figure must stay a direct child of the spot.
        CoverStar star = stage.SceneObject.AddComponent<CoverStar>();
        (star.figure, star.teamCode, star.slot) = (Footballer(spot, turn: side * 25), team, slot);
        Timeline.Once(spot.SceneObject, 0.35f, script => script.PopIn(spot), TimeModifier.DeltaTimeModes.Clamp);
        // Hidden until the teams are built; the pop-in belongs to this object, so it waits for the
        // same moment.
        spot.SceneObject.SetActive(false);
    }

    private static void AddBall(Transform stage)
    {
        Transform spot = new SceneObject("BallSpot", stage).Transform;
        spot.LocalPosition = Vector3.Up * GrassHeight;
        Transform shadow = Shapes.Show("Shadow", spot, Shapes.GroundQuad, Materials.BlobShadow).Transform;
        shadow.LocalScale = new Vector3(2.6f * BallRadius);
        // Dividing by the model's own radius gives the ball a radius of BallRadius, and raising it
        // by the same amount rests it on the grass.
        Transform ball = Shapes.Show("Ball", spot, BallModel.Mesh).Transform;
        (ball.LocalPosition, ball.LocalScale) = (Vector3.Up * BallRadius, new Vector3(BallRadius / BallModel.Radius));

        (Vector3 low, Vector3 high) = (ball.LocalPosition, ball.LocalPosition + Vector3.Up * 2.6f);
        // The ball slows as it rises for 0.4 seconds and speeds up as it falls for 0.4, like a
        // real bounce. It ends at the height where it began, so the loop has no jump.
        Timeline.Loop(spot.SceneObject, BounceSeconds, bounce => bounce
            .Tween(Track.Position(ball), low, high, 0, BounceSeconds / 2, EaseType.QuadEaseOut)
            .Tween(Track.Position(ball), high, low, BounceSeconds / 2, BounceSeconds / 2, EaseType.QuadEaseIn)
            .Pulse(shadow, 0.6f));
        // Whole turns bring the ball back to its first pose when the loop restarts. The spin has
        // its own timeline because it lasts 4 seconds, not 0.8.
        Timeline.Loop(ball.SceneObject, 4, spin => spin.Spin(ball, new Vector3(360, 360, 0)));
    }
}
