/*
 * Builds the set-piece cursor, two aim arcs, two ball streaks, the pass ring and the offside line
 * under one object on the game layer. Build hands the arcs and the line to the match through its
 * fields; the other pieces are only given names here. The arcs start with empty meshes, which
 * their AimArc component fills and reshapes in every late frame.
 */
namespace Fieldora.Scenes;

/// <summary>What is drawn while a set piece is aimed, and the offside line. The match tints it.</summary>
public static class AimingArt
{
    private const float ArcWidth = 0.42f;

    public static void Build(GameManager match)
    {
        Transform parent = new SceneObject("AimingArt") { Layer = Layers.Game }.Transform;
        var marker = new SceneObject("SetPieceMarker", parent);
        BuildCursor(marker.Transform);
        // The hand is hung on the marker's parent, so the marker has to be in place under it
        // first.
        AimHand.Build(match, marker);
        match.newSpBallTrail = BuildArc("SetPieceArc", parent);
        match.newSpHeldBallTrail = BuildArc("SetPieceHeldArc", parent);
        BuildStreak("SetPieceBallTrail0", parent);
        BuildStreak("SetPieceBallTrail1", parent);

        var passRing = new BoxModel().RimmedBand(FlatShapes.Circle, 0.8f, 1, Colour.White);
        passRing.Show("PassMarker", parent, Materials.Tinted(Palette.Gold)).Transform.LocalEulerAngles = FlatShapes.LyingDown;

        var line = new BoxModel().Panel(Vector3.Zero, Vector3.Right * 30, Vector3.Up * 0.2f, Vector3.Back, Colour.White);
        match.offsideLineGo = line.Show("OffsideLine", parent, Materials.Tinted(Palette.Red.WithAlpha(0.85f))).SceneObject;
    }

    /// <summary>
    /// Neither shape is laid down here, unlike the pass ring, so both face whichever way the marker
    /// is turned.
    /// </summary>
    private static void BuildCursor(Transform marker)
    {
        var ring = new BoxModel()
            .Band(FlatShapes.Circle, 0, 0.34f, Colour.White.WithAlpha(0.1f))
            .RimmedBand(FlatShapes.Circle, 0.34f, 0.42f, Colour.White)
            .RimmedBand(FlatShapes.Circle, 0, 0.07f, Colour.White);
        var star = new BoxModel()
            .Band(FlatShapes.Star, 0, 0.46f, Colour.White.WithAlpha(0.1f))
            .RimmedBand(FlatShapes.Star, 0.46f, 0.58f, Colour.White);
        ring.Show("Ring", marker, Materials.Tinted(Colour.White)).Transform.LocalScale = FlatShapes.Roundness;
        star.Show("Star", marker, Materials.Tinted(Colour.White)).Transform.LocalScale = FlatShapes.Roundness;
    }

    private static SceneObject BuildArc(string name, Transform parent)
    {
        var arc = new SceneObject(name, parent);
        // AimArc's strip widens from 0.4 at the ball to 1 at the far end, so this makes it 0.168
        // to 0.42 wide.
        arc.Transform.LocalScale = new Vector3(ArcWidth, 1, 1);
        arc.AddComponent<AimArc>();
        // AimArc finds its meshes by child index, so the flight must stay first and the ground
        // track second.
        Shapes.Show("Flight", arc.Transform, new Mesh("Flight"), Materials.Tinted(Colour.White));
        Shapes.Show("Ground", arc.Transform, new Mesh("Ground"), Materials.Tinted(Colour.White));
        return arc;
    }

    private static void BuildStreak(string name, Transform parent)
    {
        TrailRenderer streak = new SceneObject(name, parent).AddComponent<TrailRenderer>();
        streak.SharedMaterial = Materials.Particles;
        streak.StartWidth = 0.34f;
        streak.StartColour = Colour.White.WithAlpha(0.9f);
    }
}
