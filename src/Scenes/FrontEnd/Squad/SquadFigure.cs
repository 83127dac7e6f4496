using static Fieldora.SquadPlayer;

namespace Fieldora.Scenes;

/// <summary>Assembles the squad screen's figures and their landing effects.</summary>
internal static class SquadFigure
{
    public const float PitchSize = 1.15f;
    public const float StripSize = 0.95f;

    private const float ImpactSeconds = 1.1f;

    public static SquadPlayer Build(Transform parent, string name, float size)
    {
        Transform root = parent.Place(name);
        var figure = root.SceneObject.AddComponent<SquadPlayer>();
        figure.collider = root.SceneObject.AddComponent<BoxCollider>(
            box => (box.Centre, box.Size) = (new Vector3(0, 0.6f, -0.1f), new Vector3(1.7f, 2.6f, 1.7f)));

        Transform stand = root.Place("Stand");
        stand.LocalEulerAngles = new Vector3(0, 180, 0);
        Kit.Footballer(stand, turn: 180).Transform.LocalScale = new Vector3(size);

        figure.rarityPlatforms = [.. RarityArt.All.Select(rarity => Platform(root, rarity))];
        figure.boosterGo = Booster(root);
        return figure;
    }

    /// <summary>A ring and a spray of cubes for each rarity, of which the screen switches one on.</summary>
    public static SceneObject Impact(Transform parent, string prefix, int cubes)
    {
        Transform effect = parent.Place("Impact");
        foreach (Stickers.Rarity rarity in RarityArt.All)
        {
            Transform impact = effect.Place(prefix + rarity);
            RarityArt.Burst(impact, RarityArt.ColourOf(rarity), cubes, 8);
            MeshRenderer ring = RarityArt.Glow("Ring", impact, RarityArt.Ring, RarityArt.ColourOf(rarity), new Vector3(2.4f));
            Timeline.Once(impact.SceneObject, ImpactSeconds, spread => spread
                .Arrive(Track.Scale(ring.Transform), new Vector3(0.8f), seconds: 0.5f)
                .FadeOut(ring, at: 0.1f, seconds: 0.4f));
            impact.SceneObject.SetActive(false);
        }

        return effect.SceneObject;
    }

    private static SceneObject Platform(Transform figure, Stickers.Rarity rarity)
    {
        Colour colour = RarityArt.ColourOf(rarity);
        Transform platform = figure.Place($"Platform:{rarity}");
        Shapes.Show("Base", platform, RarityArt.Platform(rarity));

        Transform target = platform.Place(nameof(States.CarryHighlighted));
        RarityArt.Glow("Beam", target, RarityArt.Beam, Colour.White.WithAlpha(0.6f), new Vector3(0.8f, 2.8f, 0.8f));
        Transform ring = RarityArt.Glow("Ring", target, RarityArt.Ring, Colour.White, new Vector3(1.1f)).Transform;
        Timeline.Loop(target.SceneObject, 0.5f, beat => beat.Pulse(ring, 1.2f));

        RarityArt.Motes(platform.Place(nameof(States.Carried)), colour, perSecond: 24, width: 0.9f).WorldSpace = true;
        if (rarity >= Stickers.Rarity.Epic)
        {
            RarityArt.Motes(platform.Place(nameof(States.PitchSelectable)), colour, perSecond: 4, width: 1.3f);
            RarityArt.Motes(platform.Place(nameof(States.ScrollSelectable)), colour, perSecond: 4, width: 1.3f);
        }

        RarityArt.Glow(BoostedMarkerName, platform, RarityArt.Beam, Palette.Green.WithAlpha(0.8f), new Vector3(0.82f, 1, 0.82f));
        Helper.SetChildrenActive(platform, false);
        platform.SceneObject.SetActive(false);
        return platform.SceneObject;
    }

    /// <summary>A green arrow that hovers beside the player who lifts the others.</summary>
    private static SceneObject Booster(Transform figure)
    {
        Transform booster = figure.Place("Booster");
        RarityArt.Glow("Ring", booster, RarityArt.Ring, Palette.Green, new Vector3(1.05f));
        Transform arrow = new BoxModel()
            .Prism(Vector3.Up * 0.45f, 0.3f, 0.36f, 4, Palette.Green, topRadius: 0)
            .Box(Vector3.Up * 0.1f, new Vector3(0.18f, 0.36f, 0.18f), Palette.Green)
            .Show("Arrow", booster).Transform;
        arrow.LocalPosition = new Vector3(-0.95f, 0.9f, 0);
        Timeline.Loop(booster.SceneObject, 2, hover => hover.Bob(arrow, Vector3.Up * 0.35f, cycles: 2).Spin(arrow, new Vector3(0, 360, 0)));
        booster.SceneObject.SetActive(false);
        return booster.SceneObject;
    }
}
