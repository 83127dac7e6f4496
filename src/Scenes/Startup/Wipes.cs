/*
 * Builds the wipes as switched-off objects under one ScreenWiper, each with its own camera and
 * timeline. Wipe sets up those shared parts and lets a Design function add the coloured pieces,
 * then puts a spinning ball on top. Pieces close over the screen, an event reports that it is
 * covered, and the pieces open again. Slashes, Stripes and Tiles take their timing from Stagger,
 * which keeps them in step with that event.
 */
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The full-screen wipes: three designs at two speeds, and a golden one for goals.</summary>
public static class Wipes
{
    /// <summary>
    /// In script time, pieces close from 0 to 0.5, the event comes at 0.55, and they open from 0.7
    /// to 1.2, which is exactly the end.
    /// </summary>
    private const float Seconds = 1.2f;
    private const float CloseSeconds = 0.5f;
    private const float CoveredAt = 0.55f;

    // A fast wipe runs a twentieth of a second past its event before it can be held, and must still cover the screen then.
    private const float OpenAt = 0.7f;
    /// <summary>
    /// At this speed a twentieth of a second is 0.15 of script time, which takes a wipe from 0.55
    /// to 0.7, right at OpenAt.
    /// </summary>
    private const float FastSpeed = 3f;

    // The camera shows 6.4 by 9.6 units.
    private const float HalfHeight = 4.8f;
    private const float HalfWidth = 3.2f;

    private static readonly Colour[] Grass = [Colour.Hex(0x4CBF3F), Colour.Hex(0x3CA536)];
    private static readonly Colour[] Blues = [Palette.Blue, Palette.Navy];
    private static readonly Colour[] Golds = [Palette.Gold, Colour.Hex(0xFFA51F)];
    private static readonly Colour[] Skies = [Palette.Sky, Palette.Blue];

    /// <summary>
    /// A design must cover the whole view from CloseSeconds to OpenAt and be gone by Seconds. It
    /// gets two colours to alternate.
    /// </summary>
    private delegate void Design(Transform stage, Stretch script, Colour[] colours);

    public static SceneObject Build(Transform parent)
    {
        var holder = new SceneObject("ScreenWiper", parent) { Layer = Layers.Backdrop };
        (Design Design, Colour[] Colours)[] looks = [(Slashes, Blues), (Stripes, Grass), (Tiles, Skies)];
        SceneObject[] Set(float speed) => [.. looks.Select(look => Wipe(holder.Transform, look.Design, look.Colours, speed))];

        ScreenWiper wiper = holder.AddComponent<ScreenWiper>();
        (wiper.random1Gos, wiper.randomFastGos) = (Set(1), Set(FastSpeed));
        // The order must match ScreenWiper.Type, because the index is cast to it for the name
        // below. The lists share the same objects, so no wipe is built twice. The golden one is in
        // neither random list, so a random pick from those can't return it.
        wiper.wipeGos = [.. wiper.random1Gos, Wipe(holder.Transform, Slashes, Golds, 1), .. wiper.randomFastGos];
        foreach ((int index, SceneObject? wipe) in wiper.wipeGos.Index())
        {
            wipe!.Name = ((ScreenWiper.Type)index).ToString();
        }

        return holder;
    }

    private static SceneObject Wipe(Transform parent, Design design, Colour[] colours, float speed)
    {
        var root = new SceneObject("Wipe", parent);
        Camera camera = new SceneObject("Camera", root.Transform).AddComponent<Camera>();
        (camera.Transform.LocalPosition, camera.Orthographic, camera.OrthographicSize) = (Vector3.Back * 10, true, HalfHeight);
        (camera.Clear, camera.Scope, camera.Depth) = (CameraClear.Depth, root.Transform, DrawOrder.Wipe);

        Timeline.On(root).Range(Timeline.Default, Seconds, TimelineRange.EndAction.Continue, script =>
        {
            design(root.Transform, script, colours);
            Ball(root.Transform, script);
            script.Event("Event:Obscured", CoveredAt, marker => marker.AddComponent<ScreenWipeEvent>());
        }).StartWith(Timeline.Default).Speed(speed).Build();
        // Switched off last, so that it stays out of sight until someone switches it on.
        root.SetActive(false);
        return root;
    }

    private static void Slashes(Transform stage, Stretch script, Colour[] colours)
    {
        const int count = 8;
        const float thickness = 1.5f;
        Transform tilt = new SceneObject("Tilt", stage).Transform;
        tilt.LocalEulerAngles = new Vector3(0, 0, 24);
        for (int i = 0; i < count; i++)
        {
            // Eight slashes make a band 12 by 11, enough to cover the view of 6.4 by 9.6 even when
            // tilted by 24 degrees. Even ones come from the left and odd ones from the right.
            Transform slash = Patch(
                tilt, new Vector2(0, (i - (count - 1) / 2f) * thickness), new Vector2(11, thickness), colours[i % 2]);
            Sweep(script, slash, (i % 2 == 0 ? Vector3.Left : Vector3.Right) * 11, i / (count - 1f));
        }
    }

    private static void Stripes(Transform stage, Stretch script, Colour[] colours)
    {
        const int count = 7;
        const float width = 2 * HalfWidth / count;
        for (int i = 0; i < count; i++)
        {
            Transform stripe = Patch(
                stage, new Vector2((i + 0.5f) * width - HalfWidth, 0), new Vector2(width, 2 * HalfHeight), colours[i % 2]);
            // The distance is 10.08 against a stripe height of 9.6, so a stripe starts wholly
            // above the view and leaves wholly below it.
            Sweep(script, stripe, Vector3.Up * 2.1f * HalfHeight, i / (count - 1f));
        }
    }

    private static void Tiles(Transform stage, Stretch script, Colour[] colours)
    {
        const int columns = 4;
        const int rows = 6;
        const float size = 2 * HalfWidth / columns;
        for (int i = 0; i < columns * rows; i++)
        {
            (int row, int column) = Math.DivRem(i, columns);
            var centre = new Vector2((column + 0.5f) * size - HalfWidth, HalfHeight - (row + 0.5f) * size);
            // The sum of row and column gives a chequered pattern and also the turn, so the wave
            // runs diagonally from the top left (0) to the bottom right (8 / 8 = 1).
            Transform tile = Patch(stage, centre, new Vector2(size), colours[(row + column) % 2]);
            (float delay, float seconds) = Stagger((row + column) / (rows + columns - 2f));
            script.Arrive(Track.Scale(tile), Vector3.Zero, delay, seconds)
                .Leave(Track.Scale(tile), Vector3.Zero, OpenAt + delay, seconds);
        }
    }

    private static void Ball(Transform stage, Stretch script)
    {
        Transform badge = new SceneObject("Badge", stage).Transform;
        // Three units nearer to the camera than the stage, so the ball and its ring stay in front
        // of the patches.
        badge.LocalPosition = Vector3.Back * 3;
        new BoxModel()
            .Prism(Vector3.Forward * 2, 1.62f, 0.1f, 32, Colour.White, degrees: Vector3.Right * 90)
            .Prism(Vector3.Forward * 1.8f, 1.46f, 0.1f, 32, Palette.Ink, degrees: Vector3.Right * 90)
            .Show("Ring", badge, Flat);
        Transform ball = Shapes.Show("Ball", badge, BallModel.Mesh).Transform;
        ball.LocalScale = new Vector3(1.3f / BallModel.Radius);
        script.PopIn(badge, at: 0.15f, CloseSeconds - 0.15f).PopOut(badge, OpenAt, 0.3f).Spin(ball, new Vector3(0, -300, -120));
    }

    private static Material Flat => field ??= new Material("Kivo/Unlit/Opaque");

    /// <summary>Patches overlap a little, so that no seam shows the screen behind.</summary>
    private static Transform Patch(Transform parent, Vector2 centre, Vector2 size, Colour colour)
    {
        Vector2 reach = size / 2 + new Vector2(0.01f);
        Transform patch = new BoxModel().Panel(Vector3.Zero, Vector3.Right * reach.X, Vector3.Up * reach.Y, Vector3.Back, colour)
            .Show("Patch", parent, Flat).Transform;
        // The child count grows with each patch, so each lies 0.01 behind the one before. Without
        // this, the overlapping edges would flicker.
        patch.LocalPosition = new Vector3(centre, parent.ChildCount * 0.01f);
        return patch;
    }

    private static void Sweep(Stretch script, Transform patch, Vector3 from, float turn)
    {
        (float delay, float seconds) = Stagger(turn);
        // Leaving towards -from carries a patch on in the direction it came. The last one, with
        // turn 1, has a delay of 0.2 and moves for 0.3, so it arrives at 0.5 and is gone at 1.2.
        script.SlideIn(patch, from, delay, seconds, EaseType.QuadEaseOut)
            .SlideOut(patch, -from, OpenAt + delay, seconds, EaseType.QuadEaseIn);
    }

    /// <summary>When a piece starts and how long it moves, given its turn from 0 (first) to 1 (last).</summary>
    private static (float Delay, float Seconds) Stagger(float turn) => (turn * CloseSeconds * 0.4f, CloseSeconds * 0.6f);
}
