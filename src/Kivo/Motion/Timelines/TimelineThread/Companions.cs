/*
 * Keeps the emitter, sound, animator and nested timeline of a thread in step with its clock.
 * BuildHasComponentsList records which of them exist, and AnimateThreadComponents goes by those
 * flags, so a component added later is ignored until the list is built again. The positions of
 * particles and sound are corrected only when they drift beyond MostDrift, which avoids restarting
 * them on every step.
 */
namespace Kivo;

public sealed partial class TimelineThread
{
    private const float MostDrift = 0.25f;

    private HasComponentTypes hasComponents;

    /// <summary>The components on a thread's object that it keeps in step with its clock.</summary>
    [Flags]
    public enum HasComponentTypes
    {
        HasAnimator = 1,
        HasAudioSource = 2,
        HasParticleSystem = 4,
        HasObjectReference = 8,
    }

    /// <summary>
    /// The thread's speed relative to the frame clock: 0.01 s of thread time in a 0.02 s frame
    /// gives 0.5. Running backwards also gives a positive speed, and a frame of zero length gives 0
    /// instead of a division by zero.
    /// </summary>
    private float PlaybackSpeed => Clock.DeltaTime == 0f ? 0f : MathF.Min(MathF.Abs(DeltaTime / Clock.DeltaTime), float.MaxValue);

    public void Stop()
    {
        GetComponent<ParticleEmitter>()?.Stop();
        GetComponent<AudioSource>()?.Stop();
        GetComponent<Animator>()?.Play(0, 0f);
    }

    public void BuildHasComponentsList() => hasComponents =
        (GetComponent<Animator>() != null ? HasComponentTypes.HasAnimator : 0)
        | (GetComponent<AudioSource>() != null ? HasComponentTypes.HasAudioSource : 0)
        | (GetComponent<ParticleEmitter>() != null ? HasComponentTypes.HasParticleSystem : 0)
        | (timelineObjectReference != null ? HasComponentTypes.HasObjectReference : 0);

    public void AnimateThreadComponents(float objectTime, bool isSeeking)
    {
        if (Has(HasComponentTypes.HasParticleSystem) && GetComponent<ParticleEmitter>() is { } particles)
        {
            SyncParticles(particles, objectTime, isSeeking);
        }

        if (Has(HasComponentTypes.HasAudioSource) && GetComponent<AudioSource>() is { } source)
        {
            SyncSound(source, objectTime, isSeeking);
        }

        if (inheritMethod != InheritMethods.CombineParent)
        {
            return;
        }

        if (Has(HasComponentTypes.HasAnimator))
        {
            GetComponent<Animator>()?.Speed = PlaybackSpeed;
        }

        if (Has(HasComponentTypes.HasObjectReference))
        {
            // Writing Time seeks, so the nested timeline has any held event or jump released on
            // each step.
            timelineObjectReference?.ObjectInstance?.GetComponent<TimelineController>()?.Time = Time;
        }
    }

    private static void SyncSound(AudioSource source, float objectTime, bool isSeeking)
    {
        if (source.Clip is not { } clip)
        {
            return;
        }

        float clipTime = source.Loop ? Math.Wrap(objectTime, 0f, clip.Length) : objectTime;
        // With a source playing at 2.0 s, a wanted 2.2 s is left alone, while 2.3 s exceeds the
        // tolerance of 0.25 and restarts the clip there.
        if (source.IsPlaying && MathF.Abs(source.Time - clipTime) <= MostDrift)
        {
            return;
        }

        source.Stop();
        source.Time = Math.Limit(clipTime, 0f, clip.Length - Clock.FrameTime);
        if (!isSeeking && clipTime < clip.Length)
        {
            source.Play();
        }
    }

    private bool Has(HasComponentTypes type) => (hasComponents & type) != 0;

    private void SyncParticles(ParticleEmitter particles, float objectTime, bool isSeeking)
    {
        particles.SimulationSpeed = PlaybackSpeed;
        // Without this, an emitter that does not loop and lasts 2 s would be started again at 2.5
        // s.
        if (isSeeking || (!particles.Loops && objectTime >= particles.Duration))
        {
            return;
        }

        float cycleTime = Math.Wrap(objectTime, 0f, particles.Duration);
        if (!particles.IsPlaying)
        {
            particles.Play();
            particles.Time = cycleTime;
        }
        else if (MathF.Abs(particles.Time - cycleTime) > MostDrift)
        {
            particles.Time = cycleTime;
        }
    }
}
