using static Fieldora.Stickers;

namespace Fieldora.Scenes;

/// <summary>The platform of each card rarity, and the rings and beams that play on it.</summary>
internal static class RarityArt
{
    public const float PlatformRadius = 0.8f;
    public const float PlatformHeight = 0.24f;

    private const int Sides = 8;

    private static readonly Mesh[] platforms = [.. RarityEffects.All.Select(BuildPlatform)];

    /// <summary>A white band on the ground, of radius 1.</summary>
    public static Mesh Ring => field ??= new BoxModel().Lathe(3 * Sides, Colour.White, (1, 0), (0.84f, 0)).ToMesh("Ring");

    /// <summary>A white tube of radius and height 1 that fades upwards.</summary>
    public static Mesh Beam => field ??= BuildBeam();

    /// <summary>An eight-sided stand whose top is at y = 0.</summary>
    public static Mesh Platform(Rarity rarity) => platforms[(int)rarity];

    /// <summary>Shows one of the white meshes above in a colour, unlit.</summary>
    public static MeshRenderer Glow(string name, Transform parent, Mesh mesh, Colour colour, Vector3 scale, Vector3 position = default)
    {
        MeshRenderer glow = Shapes.Show(name, parent, mesh, Materials.Tinted(colour));
        (glow.Transform.LocalScale, glow.Transform.LocalPosition) = (scale, position);
        return glow;
    }

    private static Mesh BuildPlatform(Rarity rarity)
    {
        Colour colour = RarityEffects.ColourOf(rarity);
        return new BoxModel()
            .Prism(Vector3.Down * PlatformHeight * 0.75f, PlatformRadius, PlatformHeight / 2, Sides, colour.Shaded(0.6f))
            .Prism(Vector3.Down * PlatformHeight * 0.3f, PlatformRadius, PlatformHeight * 0.4f, Sides, colour, PlatformRadius * 0.92f)
            .Prism(Vector3.Down * PlatformHeight * 0.1f, PlatformRadius * 0.72f, PlatformHeight * 0.2f, Sides,
                Maths.Lerp(colour, Colour.White, 0.15f))
            .ToMesh($"Platform:{rarity}");
    }

    private static Mesh BuildBeam()
    {
        Mesh beam = new BoxModel().Lathe(Sides, Colour.White, (1, 0), (1, 1)).ToMesh("Beam");
        beam.Colours = Array.ConvertAll(beam.Vertices.ToArray(), corner => Colour.White.WithAlpha(1 - corner.Y));
        return beam;
    }
}
