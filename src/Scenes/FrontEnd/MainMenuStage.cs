/*
 * Builds the 3D models of the main menu and returns the two roots that the menu's transitions
 * slide. Build sets up the camera, then the title and the team, each under its own root. The
 * looping animations act on objects below those roots, so a slide and a loop can run together
 * without overwriting each other's positions.
 */
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The main menu's 3D part: the rippling title, and the club's footballers warming up round a bouncing ball.</summary>
internal static class MainMenuStage
{
    private const float RippleSeconds = 3.2f;
    private const float BounceSeconds = 0.9f;

    public static (Transform Title, Transform Team) Build(MenuScene scene)
    {
        scene.StageCamera();
        return (Title(scene.World), Team(scene.World));
    }

    private static Transform Title(Transform world)
    {
        Transform title = world.Place("Title", new Vector3(0, 3.05f, 0));
        Transform word = title.Place("Word");
        (word.LocalEulerAngles, word.LocalScale) = (new Vector3(10, 0, 3), new Vector3(1, 1.3f, 1));
        Transform[] letters = BlockLetters.GameTitle(word, 4.4f);
        // Letter n starts its hop at n * 0.1 s and lands 0.6 s later, so index 5 moves from 0.5 to
        // 1.1 s. Index 26 ends exactly at 3.2 s; a longer title would overrun the loop.
        Timeline.Loop(word.SceneObject, RippleSeconds, ripple =>
        {
            ripple.Wave(Track.Angles(word), word.LocalEulerAngles.WithY(-4), word.LocalEulerAngles.WithY(4));
            foreach ((int index, Transform letter) in letters.Index())
            {
                ripple.Wave(Track.Position(letter), letter.LocalPosition, letter.LocalPosition + Vector3.Up * 0.1f,
                    at: index * 0.1f, seconds: 0.6f);
            }
        });
        return title;
    }

    /// <summary>
    /// The camera looks along +z, so the pair at z 1.6 stands behind the third figure, with the
    /// ball in front.
    /// </summary>
    private static Transform Team(Transform world)
    {
        Transform team = world.Place("Team");
        Member(team, slot: 0, new Vector3(-1.6f, 0, 1.6f), turn: -18);
        Member(team, slot: 5, new Vector3(1.6f, 0, 1.6f), turn: 18);
        Member(team, slot: 9, new Vector3(0, 0, -0.2f), turn: 0);
        BouncingBall(team.Place("Ball", new Vector3(0.85f, 0, -0.5f)));
        return team;
    }

    private static void Member(Transform team, int slot, Vector3 position, float turn) =>
        Kit.Footballer(team.Place($"Slot:{slot}", position), FEPlayer.Usage.WarmupAndIdle, turn)
            .SceneObject.AddComponent<ClubFootballer>().slot = slot;

    private static void BouncingBall(Transform spot)
    {
        const float half = BounceSeconds / 2;
        Transform shadow = BlobShadow.Add(spot, 0.6f).Transform;
        Transform ball = Shapes.Show("Football", spot, BallModel.Mesh).Transform;
        (Vector3 ground, Vector3 peak) = (Vector3.Up * BallModel.Radius, Vector3.Up * 0.8f);
        // One loop holds four bounces, 3.6 s in all, in which the ball spins through whole turns
        // and so restarts without a jump.
        Timeline.Loop(spot.SceneObject, BounceSeconds * 4, play =>
        {
            play.Spin(ball, new Vector3(360, 360, 0)).Pulse(shadow, 0.7f, cycles: 4);
            for (int bounce = 0; bounce < 4; bounce++)
            {
                // Easing out on the way up and in on the way down imitates gravity. Bounce 2 rises
                // from 1.8 to 2.25 s and lands at 2.7 s.
                play.Tween(Track.Position(ball), ground, peak, bounce * BounceSeconds, half, EaseType.QuadEaseOut)
                    .Tween(Track.Position(ball), peak, ground, bounce * BounceSeconds + half, half, EaseType.QuadEaseIn);
            }
        });
    }
}
