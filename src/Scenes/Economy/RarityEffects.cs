/*
 * Builds the coloured light for a rarity, in a grand form that bursts (Reveal) and a small steady
 * one on a plinth (Decoration). Both take the rarity's number as a grade and compute counts, sizes
 * and speeds from it, so a higher number gives a richer effect. Each puts its parts under one new
 * object and returns that, so a caller can switch the whole effect at once.
 */
using Rarity = Fieldora.Stickers.Rarity;

namespace Fieldora.Scenes;

/// <summary>The light that surrounds a card's footballer: each rarity has its colour, and the rarer the grander.</summary>
internal static class RarityEffects
{
    public static readonly Rarity[] All = [Rarity.Common, Rarity.Uncommon, Rarity.Rare, Rarity.Epic, Rarity.Legendary];

    /// <summary>
    /// ColourOf uses the rarity's number as the index, so the entries must follow the enum's
    /// numbering from 0. A rarity numbered 5 or higher would throw until a colour is added for it.
    /// </summary>
    private static readonly Colour[] colours =
        [Colour.Hex(0xF5702C), Colour.Hex(0xAEB8CC), Colour.Hex(0x3CCBFF), Colour.Hex(0xFFAE1A), Colour.Hex(0xAE4DFF)];

    public static Colour ColourOf(Rarity rarity) => colours[(int)rarity];

    /// <summary>Bursts each time it is switched on, round a figure that stands at the parent's origin.</summary>
    public static SceneObject Reveal(Transform parent, Rarity rarity)
    {
        (Colour colour, int grade) = (ColourOf(rarity), (int)rarity);
        Transform effect = parent.Place($"Timeline:{rarity}");
        Transform aura = effect.Place("Aura", new Vector3(0, 0.9f, 2));
        Sparkle.Glow(aura, 8 + grade, colour.WithAlpha(0.75f));
        // From grade 0 to grade 4 the rays go from 8 to 16 and a turn shortens from 24 to 12
        // seconds. The time would reach zero at grade 8.
        Sparkle.TurningRays(aura, 8 + 2 * grade, 4 + 0.7f * grade, colour.WithAlpha(0.45f), secondsPerTurn: 24 - 3 * grade);
        // A single burst, 20 cubes at grade 0 and 120 at grade 4, with no stream after it.
        Sparkle.Cubes(effect.Place("Burst", new Vector3(0, 0.8f, 0.8f)), colour, 20 + 25 * grade, perSecond: 0, spread: 70);
        // The conditions add up: an epic card gets motes and fountains, a legendary one both of
        // these and the golden rays.
        if (rarity >= Rarity.Rare)
        {
            Sparkle.Motes(effect.Place("Motes", new Vector3(0, 0.6f, 0.6f)), colour, 10 * grade, new Vector3(2.6f, 1.6f, 1));
        }

        if (rarity >= Rarity.Epic)
        {
            Fountains(effect, colour, perSecond: 12 * grade);
        }

        if (rarity == Rarity.Legendary)
        {
            // The negative time turns these rays against the first set.
            Sparkle.TurningRays(aura, 6, 4, Palette.Gold.WithAlpha(0.35f), secondsPerTurn: -9);
        }

        Timeline.Sequence(effect.SceneObject, 0.5f, burst => burst.PopIn(aura));
        return effect.SceneObject;
    }

    /// <summary>A "Plinth" with a halo of the rarity's colour behind it, for a small view.</summary>
    public static SceneObject Decoration(Transform parent, Rarity rarity)
    {
        (Colour colour, int grade) = (ColourOf(rarity), (int)rarity);
        Transform decoration = parent.Place($"Timeline:{rarity}");
        Shapes.Show("Plinth", decoration, Props.Plinth);
        Transform aura = decoration.Place("Aura", new Vector3(0, 0.9f, 1.5f));
        Sparkle.Glow(aura, 6, colour.WithAlpha(0.8f));
        Sparkle.TurningRays(aura, 8 + 2 * grade, 3, colour.WithAlpha(0.45f), secondsPerTurn: 24 - 3 * grade);
        return decoration.SceneObject;
    }

    /// <summary>
    /// One fountain on each side, at x -1.35 and 1.35. They have no burst, so their cubes come only
    /// as a stream.
    /// </summary>
    private static void Fountains(Transform effect, Colour colour, float perSecond)
    {
        foreach (int side in (int[])[-1, 1])
        {
            Sparkle.Cubes(effect.Place("Fountain", new Vector3(side * 1.35f, -0.6f, 1)), colour, burst: 0, perSecond, spread: 9);
        }
    }
}
