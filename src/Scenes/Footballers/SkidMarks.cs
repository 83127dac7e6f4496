/*
 * Builds a fixed set of skid marks under one "Skids" object and returns the component that heads
 * it. A mark carries a flat streak emitter and a Skid, with a second emitter for the turf on a
 * child object. Both emitters go through LayByDistance, so they give off particles by the distance
 * they are moved and none while they stand still.
 */
namespace Fieldora.Scenes;

/// <summary>The match scene's pool of skid marks: a muddy streak with turf flying up from it.</summary>
public static class SkidMarks
{
    private const int PoolSize = 6;

    public static Skids Build(Transform parent)
    {
        var pool = new SceneObject("Skids", parent);
        for (int i = 0; i < PoolSize; i++)
        {
            var mark = new SceneObject($"Skid{i}", pool.Transform);
            mark.AddComponent<ParticleEmitter>(Streak);
            mark.AddComponent<Skid>();
            new SceneObject("Turf", mark.Transform).AddComponent<ParticleEmitter>(Turf);
        }

        // Added last, when the marks are already in place beneath it.
        return pool.AddComponent<Skids>();
    }

    private static void Streak(ParticleEmitter streak)
    {
        // Twelve a metre puts the patches about 0.083 apart; at 0.25 or more across they overlap
        // into one streak.
        LayByDistance(streak, perMetre: 12, ParticleLook.Flat);
        streak.SpawnBox = new Vector3(0.25f, 0, 0.25f);
        streak.StartColours = [Colour.Hex(0x5B4423, 0.55f), Colour.Hex(0x3F5A1E, 0.55f)];
        streak.StartSize = (0.25f, 0.42f);
        streak.Lifetime = 2;

        // Rising a hair's breadth keeps the streak from flickering against the grass.
        (streak.StartSpeed, streak.Spread, streak.Drag) = (0.6f, 0, 20);
    }

    private static void Turf(ParticleEmitter turf)
    {
        LayByDistance(turf, perMetre: 6, ParticleLook.Cube);
        turf.StartColours = [Colour.Hex(0x8BE05A), Colour.Hex(0x4FB53A), Colour.Hex(0x7A5A30)];
        turf.StartSize = (0.09f, 0.17f);
        turf.StartSpeed = (2.5f, 4.5f);
        turf.Spread = 40;
        // Drag apart, a clod thrown straight up at 4.5 peaks after 0.28 seconds at about 0.63, and
        // its half-second life ends just before it is down again.
        turf.Gravity = Vector3.Down * 16;
        turf.Lifetime = 0.5f;
        (turf.EndTint, turf.EndScale) = (Colour.White, 0.3f);
    }

    private static void LayByDistance(ParticleEmitter emitter, float perMetre, ParticleLook look)
    {
        (emitter.EmissionRate, emitter.EmissionPerDistance) = (0, perMetre);
        (emitter.WorldSpace, emitter.Look, emitter.SharedMaterial) = (true, look, Materials.Particles);
    }
}
