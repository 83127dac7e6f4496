namespace Fieldora.Scenes;

/// <summary>Light effects for prizes on show, seen by a camera that looks along +z.</summary>
internal static class Sparkle
{
    public static Transform Glow(Transform parent, float size, Colour colour)
    {
        Transform glow = Shapes.Show("Glow", parent, Shapes.Quad, Materials.Additive(colour, Shapes.Glow)).Transform;
        glow.LocalScale = new Vector3(size);
        return glow;
    }

    public static Transform Rays(Transform parent, int count, float radius, Colour colour, float width) =>
        Shapes.Show("Rays", parent, Shapes.Rays(count, radius, colour, width), Materials.Additive(Colour.White)).Transform;

    public static void TurningRays(Transform parent, int count, float radius, Colour colour, float secondsPerTurn)
    {
        Transform rays = Rays(parent, count, radius, colour, 180f / count);
        Timeline.Loop(rays.SceneObject, MathF.Abs(secondsPerTurn),
            turn => turn.Spin(rays, Vector3.UnitZ * 360 * MathF.Sign(secondsPerTurn)));
    }

    /// <summary>Specks of light that drift up out of a box.</summary>
    public static void Motes(Transform place, Colour colour, float perSecond, Vector3 box)
    {
        ParticleEmitter motes = Emitter(place, Materials.Sparks, colour, Colour.White);
        (motes.EmissionRate, motes.SpawnBox, motes.Spread) = (perSecond, box, 10);
        (motes.StartSpeed, motes.Lifetime, motes.StartSize) = (new(0.3f, 0.9f), new(1.2f, 2.4f), new(0.06f, 0.2f));
    }

    /// <summary>Cubes thrown up in one go, and then at a steady rate if one is given.</summary>
    public static void Cubes(Transform place, Colour colour, int burst, float perSecond, float spread)
    {
        ParticleEmitter cubes = Emitter(place, Materials.Particles, colour, colour.Shaded(0.8f), Colour.White);
        (cubes.Look, cubes.Burst, cubes.EmissionRate, cubes.Loops) = (ParticleLook.Cube, burst, perSecond, perSecond > 0);
        (cubes.StartSpeed, cubes.Lifetime, cubes.StartSize) = (new(3.5f, 7), new(1.4f, 2), new(0.05f, 0.11f));
        (cubes.Spread, cubes.Gravity, cubes.Spin, cubes.EndTint) = (spread, Vector3.Down * 6, new(-400, 400), Colour.White);
    }

    private static ParticleEmitter Emitter(Transform place, Material material, params Colour[] colours) =>
        place.SceneObject.AddComponent<ParticleEmitter>(
            emitter => (emitter.SharedMaterial, emitter.StartColours) = (material, colours));
}
