/*
 * Adds light and cube effects to a place in a scene: additive meshes for glows and rays, particle
 * emitters for specks and cubes. Motes goes straight to Emitter, which adds the component with its
 * material and colours. Cubes and Burst go through Tumbling, which also sets the cube look and
 * chooses between one throw and a steady flow, and then they set their own speeds, sizes and fall.
 * TurningRays puts a looping timeline on the object that Rays makes.
 */
namespace Fieldora.Scenes;

/// <summary>Light effects for prizes on show, seen by a camera that looks along +z.</summary>
internal static class Sparkle
{
    public static Transform Glow(Transform parent, float size, Colour colour)
    {
        Transform glow = Shapes.Show("Glow", parent, Shapes.Quad, Materials.Additive(colour, Shapes.Glow)).Transform;
        // The shared quad is one unit across, so the scale is the width of the glow in its
        // parent's units.
        glow.LocalScale = new Vector3(size);
        return glow;
    }

    /// <summary>
    /// The material is white because the mesh carries the colour in its corners, opaque at the
    /// middle and clear at the rim.
    /// </summary>
    public static Transform Rays(Transform parent, int count, float radius, Colour colour, float width) =>
        Shapes.Show("Rays", parent, Shapes.Rays(count, radius, colour, width), Materials.Additive(Colour.White)).Transform;

    public static void TurningRays(Transform parent, int count, float radius, Colour colour, float secondsPerTurn)
    {
        // Beams stand 360 / count degrees apart, and half of that leaves gaps as wide as the
        // beams: 12 beams are 15 degrees wide with 15 between them. A count of 0 is not provided
        // for.
        Transform rays = Rays(parent, count, radius, colour, 180f / count);
        // The size of secondsPerTurn sets the pace and its sign the direction: -8 gives a loop of
        // 8 seconds that turns by -360 degrees.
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
        ParticleEmitter cubes = Tumbling(place, burst, perSecond, colour, colour.Shaded(0.8f), Colour.White);
        (cubes.StartSpeed, cubes.Lifetime, cubes.StartSize) = (new(3.5f, 7), new(1.4f, 2), new(0.05f, 0.11f));
        (cubes.Spread, cubes.Gravity, cubes.Spin) = (spread, Vector3.Down * 6, new(-400, 400));
    }

    /// <summary>Large cubes that fly up and shrink away, once each time their object is switched on.</summary>
    public static void Burst(Transform parent, Colour colour, int count, float speed)
    {
        ParticleEmitter cubes = Tumbling(parent.Place("Burst"), count, perSecond: 0, colour, colour, Colour.White);
        (cubes.StartSpeed, cubes.Lifetime, cubes.StartSize) = (new(speed / 2, speed), new(0.6f, 1), new(0.14f, 0.26f));
        (cubes.Spread, cubes.Gravity, cubes.Spin, cubes.EndScale) = (55, Vector3.Down * 12, new(-300, 300), 0);
    }

    /// <summary>
    /// The emitter loops if perSecond is above 0. At 0, as Burst has it, the burst is all there is.
    /// </summary>
    private static ParticleEmitter Tumbling(Transform place, int burst, float perSecond, params Colour[] colours)
    {
        ParticleEmitter cubes = Emitter(place, Materials.Particles, colours);
        (cubes.Look, cubes.EndTint) = (ParticleLook.Cube, Colour.White);
        (cubes.Burst, cubes.EmissionRate, cubes.Loops) = (burst, perSecond, perSecond > 0);
        return cubes;
    }

    private static ParticleEmitter Emitter(Transform place, Material material, params Colour[] colours) =>
        place.SceneObject.AddComponent<ParticleEmitter>(
            emitter => (emitter.SharedMaterial, emitter.StartColours) = (material, colours));
}
