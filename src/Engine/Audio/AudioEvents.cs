/*
 * Keeps the table of defined sounds and steers the voices that AudioMixer plays. Post announces
 * the request, then either starts a sound through Play or applies the action to the voices that
 * answer to the name. Starting a sound also makes those it replaces give way. Actions only set
 * flags and fade rates on a voice; Advance then moves each voice on with its group volume and
 * retires the finished ones.
 */
namespace Engine;

/// <summary>Plays and controls sounds by event name. An unknown name is silent, and is reported as missing.</summary>
public static class AudioEvents
{
    private const float GiveWaySeconds = 0.15f;

    private static readonly Dictionary<string, AudioEvent> events = [];
    private static readonly Dictionary<string, float> volumes = [];
    private static readonly HashSet<string> groups = [];

    // Variants and detuning count plays instead of drawing, so sound never disturbs the seeded random sequence.
    private static int plays;

    public static event Action<string, AudioAction>? Posted;

    public static IReadOnlyCollection<AudioEvent> Defined => events.Values;

    /// <summary>Loads the sound's clips now, so that playing it never waits for a file.</summary>
    public static void Define(AudioEvent sound)
    {
        // Throws for a name that is already defined, before the groups are touched.
        events.Add(sound.Name, sound);
        groups.UnionWith(sound.Groups);
        foreach (AudioClip clip in sound.Clips)
        {
            clip.Load();
        }
    }

    public static bool IsDefined(string name) => events.ContainsKey(name) || groups.Contains(name);

    public static void Post(string name, AudioAction action = AudioAction.Play)
    {
        Posted?.Invoke(name, action);
        // Nothing is reported while no sound is defined at all, nor for an empty name.
        if (events.Count > 0 && name.Length > 0 && !IsDefined(name))
        {
            Log.Missing("sound", name);
        }

        // A name that is only a group's falls through to the loop: FadeIn then makes its members
        // rise, while Play, for which Apply has no case, changes nothing.
        if (action is AudioAction.Play or AudioAction.FadeIn && events.TryGetValue(name, out AudioEvent? sound))
        {
            Play(sound, fadeIn: action == AudioAction.FadeIn);
            return;
        }

        foreach (Voice voice in AudioMixer.Voices)
        {
            if (voice.Event.AnswersTo(name))
            {
                Apply(action, voice);
            }
        }
    }

    /// <summary>For an event or a group; a paused sound still counts.</summary>
    public static bool IsPlaying(string name) => FindPlaying(name, orGroup: true) is not null;

    public static void SetGroupVolume(string group, float volume) => volumes[group] = Maths.Clamp01(volume);

    public static float GetGroupVolume(string group) => volumes.GetValueOrDefault(group, 1f);

    internal static void Advance()
    {
        foreach (Voice voice in AudioMixer.Voices)
        {
            // Group volumes multiply: a sound in groups at 0.5 and 0.8 gets 0.4, and one without
            // groups gets 1.
            float volume = 1f;
            for (int i = 0; i < voice.Event.Groups.Count; i++)
            {
                volume *= GetGroupVolume(voice.Event.Groups[i]);
            }

            voice.Advance(volume);
        }

        AudioMixer.RetireFinished();
    }

    internal static void Reset()
    {
        events.Clear();
        volumes.Clear();
        groups.Clear();
        Posted = null;
        AudioMixer.RetireFinished(all: true);
    }

    private static void Play(AudioEvent sound, bool fadeIn)
    {
        if (sound.Loop && FindPlaying(sound.Name, orGroup: false) is { } running)
        {
            // Undoes a pause and turns a fade-out round from where it stands, since Fade itself is
            // left alone.
            running.IsPaused = false;
            Apply(AudioAction.FadeIn, running);
        }
        else if (sound.Clips.Count > 0)
        {
            const float goldenStep = 0.618034f;
            // Golden-ratio steps, wrapped below 1, scatter successive plays: counts 1 and 2 give
            // 0.618 and 0.236, which become 0.236 and -0.528 of PitchSpread.
            float detune = (++plays * goldenStep % 1f * 2f - 1f) * sound.PitchSpread;
            Voice voice = AudioMixer.Start(sound, sound.Clips[plays % sound.Clips.Count], 1f + detune);
            voice.Fade = fadeIn ? 0f : 1f;
            Apply(AudioAction.FadeIn, voice);
        }

        // Runs even when the sound has no clips, so a silent event can still make others give way.
        MakeWayFor(sound);
    }

    private static void MakeWayFor(AudioEvent sound)
    {
        foreach (Voice voice in AudioMixer.Voices)
        {
            for (int i = 0; i < sound.Replaces.Count; i++)
            {
                // A sound may belong to a group that it replaces, so voices of its own name are
                // spared.
                if (voice.Event.Name != sound.Name && voice.Event.AnswersTo(sound.Replaces[i]))
                {
                    // A paused voice is stopped outright; the rate below ignores the event's own
                    // FadeSeconds.
                    voice.IsStopped |= voice.IsPaused;
                    voice.FadeRate = -1f / GiveWaySeconds;
                }
            }
        }
    }

    private static void Apply(AudioAction action, Voice voice)
    {
        switch (action)
        {
            case AudioAction.Stop:
                voice.IsStopped = true;
                break;
            case AudioAction.Pause or AudioAction.Unpause:
                voice.IsPaused = action == AudioAction.Pause;
                break;
            case AudioAction.FadeIn or AudioAction.FadeOut:
                // The rate is per second: a fade time of 0.5 s gives 2 upwards or -2 downwards.
                voice.FadeRate = (action == AudioAction.FadeIn ? 1f : -1f) / voice.Event.FadeSeconds;
                break;
        }
    }

    private static Voice? FindPlaying(string name, bool orGroup)
    {
        foreach (Voice voice in AudioMixer.Voices)
        {
            if (voice.IsPlaying && (orGroup ? voice.Event.AnswersTo(name) : voice.Event.Name == name))
            {
                return voice;
            }
        }

        return null;
    }
}
