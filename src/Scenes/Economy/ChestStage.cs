/*
 * Builds the 3D objects of the chest-opening screen under one "World" object on the UI3D layer.
 * The constructor hands the prizes, the player and the rarity effects to the screen component, and
 * exposes as properties the transforms that the pull's timeline moves or switches. Loops for the
 * lamps and prizes run on their own objects, apart from that timeline.
 */
namespace Fieldora.Scenes;

/// <summary>The 3D part of the chest-opening screen: the plinth under its floodlights, the ball and the prizes.</summary>
internal sealed class ChestStage
{
    private const float BallSize = 2.2f;
    private const float PrizeSize = 1.75f;

    public ChestStage(Transform parent, Gacha2ChestOpen screen)
    {
        Transform world = new SceneObject("World", parent) { Layer = Layers.UI3D }.Transform;
        // The rig must exist before AddCamera, which hangs the camera on it.
        Rig = world.Place("Rig");
        AddCamera(world);
        Floodlights = world.Place("Floodlights");
        AddFloodlights(Floodlights);
        Shapes.Show("Plinth", world, Props.Plinth).Transform.LocalScale = new Vector3(1.25f, 1, 1.25f);

        Ball = world.Place("Ball");
        // The model is raised by its scaled radius, so the origin of Ball is the point where it
        // touches the ground. Scaling Ball therefore squashes it against the plinth and not about
        // its middle.
        Transform ball = Shapes.Show("Football", Ball, BallModel.Mesh).Transform;
        (ball.LocalPosition, ball.LocalScale) = (Vector3.Up * BallModel.Radius * BallSize, new Vector3(BallSize));
        // Holds the parent of the glow, so the timeline can scale it from nothing without touching
        // the glow's own transform.
        Halo = Sparkle.Glow(world.Place("Halo", new Vector3(0, 0.8f, 0.9f)), 1, Colour.White).Parent!;

        screen.playerPositionGo = world.Place("PlayerPosition").SceneObject;
        screen.playerPositionGo.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        screen.fePlayer = Kit.Footballer(world, FEPlayer.Usage.None);
        screen.CoinPrefabGo = Prize(world.Place("Coins"), Props.CoinPile(4), turn: 180);
        screen.worldTrophyPrefabGo = Prize(world, Props.Trophy);
        screen.leagueCupPrefabGo = Prize(world, Props.LeagueCup);
        screen.coinDoublerPrefabGo = Prize(world, Props.Doubler);
        // The reveals keep the order of RarityEffects.All, so an index into this array is a place
        // in that list.
        screen.rarityTimelineGos = [.. RarityEffects.All.Select(rarity => RarityEffects.Reveal(world, rarity))];
    }

    /// <summary>Carries the camera.</summary>
    public Transform Rig { get; }

    /// <summary>Stands on the plinth; its child turns round the ball's middle.</summary>
    public Transform Ball { get; }

    public Transform Halo { get; }

    /// <summary>They light the stage until a rarity's own light takes over.</summary>
    public Transform Floodlights { get; }

    private static void AddFloodlights(Transform world)
    {
        Sparkle.Glow(world.Place("Sky", new Vector3(0, 0.5f, 6)), 11, Palette.Blue.WithAlpha(0.55f));
        foreach (int side in (int[])[-1, 1])
        {
            // The lamps mirror each other at x = -2.3 and 2.3. Their loops last 5 - 1 = 4 and 5 +
            // 1 = 6 seconds, so the beams drift apart and meet again every 12 seconds.
            Transform lamp = world.Place("Floodlight", new Vector3(side * 2.3f, -3, 4));
            Sparkle.Rays(lamp, count: 1, radius: 9, Palette.Sky.WithAlpha(0.5f), width: 14);
            Timeline.Loop(lamp.SceneObject, 5 + side, sweep =>
                sweep.Wave(Track.Angles(lamp), new Vector3(0, 0, side * 2), new Vector3(0, 0, side * 32)));
        }

        Sparkle.Motes(world.Place("Dust", new Vector3(0, 0.5f, 2)), Palette.Sky, perSecond: 8, new Vector3(4, 5, 1));
    }

    /// <summary>
    /// Two nested objects keep the movements apart: the outer one pops in and makes a full turn
    /// once, while the model inside sways 25 degrees to each side of its turn, from 155 to 205 for
    /// the coins.
    /// </summary>
    private static SceneObject Prize(Transform parent, Mesh mesh, float turn = 0)
    {
        Transform prize = parent.Place(mesh.Name);
        Transform model = Shapes.Show("Model", prize, mesh).Transform;
        (model.LocalEulerAngles, model.LocalScale) = (new Vector3(0, turn, 0), new Vector3(PrizeSize));
        Timeline.Loop(model.SceneObject, 4,
            sway => sway.Wave(Track.Angles(model), new Vector3(0, turn - 25, 0), new Vector3(0, turn + 25, 0)));
        Timeline.Once(prize.SceneObject, 0.7f,
            arrive => arrive.PopIn(prize, seconds: 0.4f).Arrive(Track.Angles(prize), Vector3.Up * 360));
        return prize.SceneObject;
    }

    private void AddCamera(Transform world)
    {
        // From 1.98 up and 8.6 back, a downward tilt of 8.4 degrees aims at about 0.71 above the
        // origin, near the ball. The depth puts the picture just below the chest's UI.
        Camera camera = Rig.Place("Camera", new Vector3(0, 1.98f, -8.6f)).SceneObject.AddComponent<Camera>();
        camera.Transform.LocalEulerAngles = new Vector3(8.4f, 0, 0);
        (camera.FieldOfView, camera.Depth, camera.Scope) = (30, DrawOrder.Chest - 1, world);
        (camera.Clear, camera.Background) = (CameraClear.Colour, Palette.Ink);
        world.Place("Light").SceneObject.AddComponent<Light>().Transform.LocalEulerAngles = new Vector3(35, 25, 0);
    }
}
