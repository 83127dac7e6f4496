/*
 * Steps emitters and trails through a known number of frames and compares how many particles or
 * points are left, or where they lie. Expected counts come from rate, lifetime and a frame of 1/60
 * second.
 */
namespace Engine.Tests;

/// <summary>Emitters and trails over time.</summary>
public sealed class ParticleTests : EngineTest
{
    [Fact]
    public void BurstPlaysOutAndStartsAgainOnActivation()
    {
        ParticleEmitter emitter =
            Emitter(added => (added.Loops, added.EmissionRate, added.Burst, added.Lifetime) = (false, 0, 12, 0.5f));
        // The lifetime of 0.5 seconds is 30 frames, so all 12 are alive at frame 20 and gone by
        // frame 80.
        Step(20);
        Assert.Equal(12, emitter.ParticleCount);

        Step(60);
        Assert.False(emitter.IsPlaying);
        emitter.SceneObject.SetActive(false);
        emitter.SceneObject.SetActive(true);
        Step();
        Assert.Equal(12, emitter.ParticleCount);
    }

    [Fact]
    public void EmissionSwitchAndPauseHoldTheCount()
    {
        ParticleEmitter emitter = Emitter(added => (added.EmissionRate, added.Lifetime) = (30, 1));
        // 21 frames at 30 a second make 10.5, so 10 whole particles. They are at most 41 frames
        // old when paused, and the 120 paused frames must not age them past their 60.
        Step(21);
        emitter.EmissionEnabled = false;
        Step(20);
        emitter.Pause();
        Step(120);
        Assert.Equal(10, emitter.ParticleCount);

        emitter.Play();
        Step(60);
        Assert.Equal(0, emitter.ParticleCount);
    }

    [Fact]
    public void WorldSpaceParticlesAreLaidAlongTheWayButNotAlongAJump()
    {
        ParticleEmitter emitter =
            Emitter(added => (added.WorldSpace, added.EmissionRate, added.EmissionPerDistance, added.StartSpeed) = (true, 0, 2, 0));
        foreach (float x in new float[] { 0, 2, 50 })
        {
            emitter.Transform.Position = new Vector3(x, 0, 0);
            Step();
        }

        var particles = new Particle[10];
        // Two per unit over the first move of 2 gives four particles, half a unit apart and listed
        // from the far end. The move of 48 adds none.
        Assert.Equal([2, 1.5f, 1, 0.5f], particles[..emitter.GetParticles(particles)].Select(particle => particle.Position.X));
    }

    [Fact]
    public void TrailKeepsItsLastSecondsAndTimeZeroClearsIt()
    {
        TrailRenderer trail = new SceneObject().AddComponent<TrailRenderer>(added => added.Time = 0.16f);
        for (int frame = 0; frame < 30; frame++)
        {
            trail.Transform.Position += Vector3.Right;
            Step();
        }

        // A point nine frames old has aged 0.15 seconds and one of ten frames 0.167, so ages 0 to
        // 9 remain within 0.16.
        Assert.Equal(10, trail.PointCount);
        // Setting the time clears the points at once, without a step.
        trail.Time = 0;
        Assert.Equal(0, trail.PointCount);
    }

    private static ParticleEmitter Emitter(Action<ParticleEmitter> author) => new SceneObject().AddComponent(author);
}
