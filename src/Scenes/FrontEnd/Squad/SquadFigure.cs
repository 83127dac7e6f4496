/*
 * Builds a squad figure from a clickable root, a footballer, one platform per rarity and a booster
 * bolt, and separately the effects for a landing. Build hands the parts to the SquadPlayer
 * component it adds to the root. Everything optional is created up front and switched off, so a
 * change of state only has to toggle objects. Names taken from SquadPlayer's states tie the
 * platform's children to that component.
 */
using static Fieldora.SquadPlayer;

namespace Fieldora.Scenes;

/// <summary>Assembles the squad screen's figures and their landing effects.</summary>
internal static class SquadFigure
{
    public const float PitchSize = 0.94f;
    public const float StripSize = 0.8f;

    private const float PlatformScale = 0.82f;
    private const float ImpactSeconds = 1.1f;

    private static readonly Colour BoostColour = Colour.Hex(0xD6FF5C);
    /// <summary>
    /// Seven rows of five cells; at 0.11 a cell the bolt is 0.55 wide and 0.77 high. Only '#' has a
    /// colour.
    /// </summary>
    private static readonly string[] Bolt = ["..###", ".###.", "###..", "#####", "..##.", ".##..", "##..."];

    /// <summary>
    /// The size scales the footballer alone. Platform and collider keep their measures, so figures
    /// on the pitch and on the strip are equally easy to hit; the collider spans y -0.36 to 1.6.
    /// </summary>
    public static SquadPlayer Build(Transform parent, string name, float size)
    {
        Transform root = parent.Place(name);
        var figure = root.SceneObject.AddComponent<SquadPlayer>();
        figure.collider = root.SceneObject.AddComponent<BoxCollider>(
            box => (box.Centre, box.Size) = (new Vector3(0, 0.62f, -0.1f), new Vector3(1.7f, 1.96f, 1.6f)));

        Transform stand = root.Place("Stand");
        stand.LocalEulerAngles = new Vector3(0, 180, 0);
        Kit.Footballer(stand, turn: 180).Transform.LocalScale = new Vector3(size);

        // The array follows the order of RarityEffects.All, so an index into one fits the other.
        figure.rarityPlatforms = [.. RarityEffects.All.Select(rarity => Platform(root, rarity))];
        figure.boosterGo = Booster(root);
        return figure;
    }

    /// <summary>A ring and a spray of cubes for each rarity, of which the screen switches one on.</summary>
    public static SceneObject Impact(Transform parent, string prefix, int cubes)
    {
        Transform effect = parent.Place("Impact");
        foreach (Stickers.Rarity rarity in RarityEffects.All)
        {
            Transform impact = effect.Place(prefix + rarity);
            Sparkle.Burst(impact, RarityEffects.ColourOf(rarity), cubes, 8);
            MeshRenderer ring = RarityArt.Glow("Ring", impact, RarityArt.Ring, RarityEffects.ColourOf(rarity), new Vector3(2.4f));
            // The ring has faded by 0.5 s, leaving 0.6 s of the timeline after it.
            Timeline.Once(impact.SceneObject, ImpactSeconds, spread => spread
                .Arrive(Track.Scale(ring.Transform), new Vector3(0.8f), seconds: 0.5f)
                .FadeOut(ring, at: 0.1f, seconds: 0.4f));
            // The parent stays active, so switching on one child is enough to show its effect.
            impact.SceneObject.SetActive(false);
        }

        return effect.SceneObject;
    }

    private static SceneObject Platform(Transform figure, Stickers.Rarity rarity)
    {
        Colour colour = RarityEffects.ColourOf(rarity);
        Transform platform = figure.Place($"Platform:{rarity}");
        platform.LocalScale = new Vector3(PlatformScale);
        Shapes.Show("Base", platform, RarityArt.Platform(rarity));

        // Using nameof and ToString keeps child names in step with the enum when a state is
        // renamed.
        Transform target = platform.Place(nameof(States.CarryHighlighted));
        RarityArt.Glow("Beam", target, RarityArt.Beam, Colour.White.WithAlpha(0.4f), new Vector3(0.8f, 2.8f, 0.8f));
        Transform ring = RarityArt.Glow("Ring", target, RarityArt.Ring, Colour.White, new Vector3(1.1f)).Transform;
        Timeline.Loop(target.SceneObject, 0.5f, beat => beat.Pulse(ring, 1.2f));

        Glitter(States.Carried, perSecond: 24);
        // This relies on the rarities being declared in ascending order. Lower ones get no child
        // for the two selectable states, so a lookup by those names can find nothing.
        if (rarity >= Stickers.Rarity.Epic)
        {
            Glitter(States.PitchSelectable, perSecond: 6);
            Glitter(States.ScrollSelectable, perSecond: 6);
        }

        RarityArt.Glow(BoostedMarkerName, platform, RarityArt.Ring, BoostColour, new Vector3(1.08f), Vector3.Down * 0.2f);
        // This must follow the creation of all children, or later ones would stay on. Showing a
        // platform takes two steps: the platform itself and the children wanted.
        Helper.SetChildrenActive(platform, false);
        platform.SceneObject.SetActive(false);
        return platform.SceneObject;

        void Glitter(States state, float perSecond) =>
            Sparkle.Motes(platform.Place(state.ToString()), colour, perSecond, new Vector3(1.4f, 0.4f, 1.4f));
    }

    /// <summary>A bolt that hovers beside the player who lifts the others.</summary>
    private static SceneObject Booster(Transform figure)
    {
        Transform booster = figure.Place("Booster");
        Transform bolt = new BoxModel()
            .Voxels(Bolt, cell: 0.11f, depth: 0.14f, new Dictionary<char, Colour> { ['#'] = BoostColour })
            .Show("Bolt", booster).Transform;
        (bolt.LocalPosition, bolt.LocalEulerAngles) = (new Vector3(-0.95f, 0.7f, 0), new Vector3(SquadView.Pitch, 0, 0));
        Timeline.Loop(booster.SceneObject, 1.2f, hover => hover.Bob(bolt, Vector3.Up * 0.3f).Pulse(bolt, 1.2f, cycles: 2));
        booster.SceneObject.SetActive(false);
        return booster.SceneObject;
    }
}
