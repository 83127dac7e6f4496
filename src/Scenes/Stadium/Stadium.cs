using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>Everything in the match scene that stands still, and the parts of it that the game needs a hold on.</summary>
public sealed record Stadium(SceneObject Pitch, SceneObject[] Goals, Light Light)
{
    /// <summary>What the match camera clears to.</summary>
    public static readonly Colour Backdrop = Palette.Navy;

    private static readonly (string Name, Vector3 Position)[] Markers =
    [
        ("MarkerCorner", new(-HalfWidth, 0, -HalfLength)),
        ("Marker6Yard0", new(-GoalAreaHalfWidth, 0, -GoalAreaEdge)),
        ("Marker6Yard1", new(-GoalAreaHalfWidth, 0, -HalfLength)),
        ("Marker18Yard0", new(-AreaHalfWidth, 0, -AreaEdge)),
        ("Marker18Yard1", new(-AreaHalfWidth, 0, -HalfLength)),
        ("MarkerPenaltySpot", new(0, 0, -PenaltySpot)),
        ("MarkerPost0", new(GoalHalfWidth, GoalHeight, -HalfLength)),
        ("MarkerPost1", new(-GoalHalfWidth, GoalHeight, -HalfLength)),
        ("MarkerBoundary", new(-SideBoundary, 0, -EndBoundary)),
        ("MarkerTunnel", new(32, 0, 0)),
        ("MarkerTunnelEnd", new(47, 0, 0)),
    ];

    /// <summary>One per mowing pattern.</summary>
    public Material[] PitchMaterials => [.. Turf.Grass];

    /// <summary>The same patterns in the shade of the nets.</summary>
    public Material[] GoalShadowMaterials => [.. Turf.ShadedGrass];

    /// <summary>Builds the stadium under a parent that stands at the origin, unturned and unscaled.</summary>
    public static Stadium Build(Transform? parent)
    {
        Transform root = new SceneObject("Stadium", parent) { Layer = Layers.Game }.Transform;
        SceneObject pitch = Turf.Build(root);
        foreach ((string name, Vector3 position) in Markers)
        {
            Mark(name, pitch.Transform, position);
        }

        Mark("BallPitchExtents", root, new(36, 30, 65));
        Mark("PlayerPitchExtents", root, new(32.5f, 10, 57.5f));
        Hoardings.Build(root);
        Stands.Build(root);
        Touchline.Build(root);
        return new Stadium(
            pitch, [GoalFrame.Build("PrefabGoal0", root, -1), GoalFrame.Build("PrefabGoal1", root, 1)], BuildSun(root));
    }

    private static void Mark(string name, Transform parent, Vector3 position) =>
        new SceneObject(name, parent).Transform.Position = position;

    private static Light BuildSun(Transform root)
    {
        var sun = new SceneObject("Sun", root);
        sun.Transform.LocalEulerAngles = new Vector3(52, 40, 0);
        return sun.AddComponent<Light>(light =>
        {
            light.Shadows = ShadowMode.Hard;
            light.CullingMask = Layers.Mask(Layers.Game, Layers.GoalColTest, Layers.Players);
        });
    }
}
