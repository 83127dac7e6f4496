using static Fieldora.Stickers;

namespace Fieldora.Scenes;

/// <summary>The colours, platforms and sparkle that tell the five card rarities apart.</summary>
public static class RarityArt
{
    public const float PlatformRadius = 0.8f;
    public const float PlatformHeight = 0.24f;

    private const int Sides = 8;

    private static readonly int[] colours = [0xE0653A, 0xAEB7C8, 0x7FE6FF, 0xFFC933, 0xB455FF];
    private static readonly Mesh[] platforms = [.. All.Select(BuildPlatform)];

    public static IEnumerable<Rarity> All => Enumerable.Range(0, (int)Rarity._Max_).Select(rarity => (Rarity)rarity);

    /// <summary>A white band on the ground, of radius 1.</summary>
    public static Mesh Ring => field ??= new BoxModel().Lathe(3 * Sides, Colour.White, (1, 0), (0.84f, 0)).ToMesh("Ring");

    /// <summary>A white tube of radius and height 1 that fades upwards.</summary>
    public static Mesh Beam => field ??= Faded(new BoxModel().Lathe(Sides, Colour.White, (1, 0), (1, 1)).ToMesh("Beam"), corner => 1 - corner.Y);

    /// <summary>White rays of length 1 in the x-y plane that fade outwards.</summary>
    public static Mesh Rays => field ??= BuildRays();

    public static Colour ColourOf(Rarity rarity) => Colour.Hex(colours[(int)rarity]);

    /// <summary>An eight-sided stand whose top is at y = 0.</summary>
    public static Mesh Platform(Rarity rarity) => platforms[(int)rarity];

    /// <summary>Shows one of the white meshes above in a colour, unlit.</summary>
    public static MeshRenderer Glow(string name, Transform parent, Mesh mesh, Colour colour, Vector3 scale, Vector3 position = default)
    {
        MeshRenderer glow = Shapes.Show(name, parent, mesh, Materials.Tinted(colour));
        (glow.Transform.LocalScale, glow.Transform.LocalPosition) = (scale, position);
        return glow;
    }

    /// <summary>Motes that keep rising from a square of ground.</summary>
    public static ParticleEmitter Motes(Transform parent, Colour colour, float perSecond, float width)
    {
        ParticleEmitter motes = Cubes("Motes", parent, colour);
        (motes.EmissionRate, motes.SpawnBox, motes.Spread) = (perSecond, new Vector3(width, 0, width), 4);
        (motes.StartSpeed, motes.Lifetime, motes.StartSize) = (new FloatRange(0.7f, 1.5f), new FloatRange(1, 2), new FloatRange(0.05f, 0.1f));
        return motes;
    }

    /// <summary>Cubes that fly up once each time their object is switched on.</summary>
    public static ParticleEmitter Burst(Transform parent, Colour colour, int count, float speed)
    {
        ParticleEmitter burst = Cubes("Burst", parent, colour);
        (burst.Loops, burst.EmissionRate, burst.Burst, burst.Spread, burst.Gravity) = (false, 0, count, 55, Vector3.Down * 12);
        (burst.StartSpeed, burst.Lifetime, burst.StartSize) = (new FloatRange(speed / 2, speed), new FloatRange(0.6f, 1), new FloatRange(0.1f, 0.2f));
        return burst;
    }

    private static ParticleEmitter Cubes(string name, Transform parent, Colour colour)
    {
        ParticleEmitter cubes = new SceneObject(name, parent).AddComponent<ParticleEmitter>();
        (cubes.Look, cubes.SharedMaterial, cubes.StartColours) = (ParticleLook.Cube, Materials.Particles, [colour, colour, Colour.White]);
        (cubes.Spin, cubes.EndTint, cubes.EndScale) = (new FloatRange(-300, 300), Colour.White, 0);
        return cubes;
    }

    private static Mesh BuildPlatform(Rarity rarity)
    {
        Colour colour = ColourOf(rarity);
        return new BoxModel()
            .Prism(Vector3.Down * PlatformHeight * 0.75f, PlatformRadius, PlatformHeight / 2, Sides, colour.Shaded(0.6f))
            .Prism(Vector3.Down * PlatformHeight * 0.3f, PlatformRadius, PlatformHeight * 0.4f, Sides, colour, PlatformRadius * 0.92f)
            .Prism(Vector3.Down * PlatformHeight * 0.1f, PlatformRadius * 0.72f, PlatformHeight * 0.2f, Sides, Maths.Lerp(colour, Colour.White, 0.3f))
            .ToMesh($"Platform:{rarity}");
    }

    private static Mesh BuildRays()
    {
        const int count = 14;
        var model = new BoxModel();
        for (int ray = 0; ray < count; ray++)
        {
            model.Face(Colour.White, Vector3.Zero, Rim(ray), Rim(ray + 0.5f));
        }

        return Faded(model.ToMesh("Rays"), corner => 1 - corner.Length());

        static Vector3 Rim(float ray) => Quaternion.AngleAxis(-ray * 360 / count, Vector3.UnitZ) * Vector3.Up;
    }

    private static Mesh Faded(Mesh mesh, Func<Vector3, float> alphaAt)
    {
        mesh.Colours = Array.ConvertAll(mesh.Vertices.ToArray(), corner => Colour.White.WithAlpha(Maths.Clamp01(alphaAt(corner))));
        return mesh;
    }
}
