namespace Engine;

/// <summary>Plays one clip under direct control, for timelines that keep a sound in step with their playhead.</summary>
public sealed class AudioSource : Component
{
    private AudioEvent? playing;
    private Voice? voice;
    private float startTime;

    public AudioClip? Clip { get; set; }

    public bool Loop { get; set; }

    public float Volume { get; set; } = 1f;

    public bool IsPlaying => Voice is not null;

    /// <summary>The place in the clip; set while stopped, it is where the next play starts.</summary>
    public float Time
    {
        get => Voice is { } current ? current.Time % current.Clip.Length : startTime;
        set
        {
            startTime = value;
            Voice?.Seek(value);
        }
    }

    // Voices are reused, so ours is only ours while it still plays our event.
    private Voice? Voice => voice is { IsPlaying: true } && ReferenceEquals(voice.Event, playing) ? voice : null;

    public void Play()
    {
        Stop();
        if (Clip != null && IsActiveAndEnabled)
        {
            playing = new AudioEvent(Name) { Loop = Loop, Volume = Volume };
            voice = AudioMixer.Start(playing, Clip, 1f);
            voice.Seek(startTime);
        }
    }

    public void Stop() => Voice?.IsStopped = true;

    protected override void OnDisable() => Stop();
}
