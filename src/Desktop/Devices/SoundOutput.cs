/*
 * Plays the engine's mix through an SDL audio stream that asks for samples by calling Feed on its
 * own thread. TryOpen sets this up and tells the mixer whether a device exists, SetPaused starts
 * and stops the device, and Dispose closes it.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>Feeds the engine's mix to the default sound device, on that device's thread.</summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    /// <summary>
    /// Counts single floats, so 256 moments of sound for all channels together.
    /// </summary>
    private const int ChunkSamples = 256 * AudioMixer.Channels;

    private readonly SDL_AudioStream* stream;
    /// <summary>
    /// SDL opens the device paused, so this matches it from the start, and sound begins with the
    /// first SetPaused(false).
    /// </summary>
    private bool paused = true;

    private SoundOutput(SDL_AudioStream* stream) => this.stream = stream;

    /// <summary>None where there is no sound device; the game then plays silently.</summary>
    public static SoundOutput? TryOpen()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = AudioMixer.Channels, freq = AudioMixer.SampleRate };
        SDL_AudioStream* stream = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0)
            : null;
        AudioMixer.HasDevice = stream is not null;
        return stream is null ? null : new SoundOutput(stream);
    }

    public void SetPaused(bool wanted)
    {
        // Only a change reaches SDL, so repeating the same wish costs nothing.
        if (paused != wanted)
        {
            paused = wanted;
            _ = wanted ? SDL_PauseAudioStreamDevice(stream) : SDL_ResumeAudioStreamDevice(stream);
        }
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(stream);
        AudioMixer.HasDevice = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint userData, SDL_AudioStream* stream, int bytesNeeded, int bytesAsked)
    {
        float* chunk = stackalloc float[ChunkSamples];
        // Whole chunks are sent until the need is met: a need of one and a half chunks sends two,
        // and the stream holds the surplus. SDL copies the data, so one buffer serves every round.
        for (; bytesNeeded > 0; bytesNeeded -= ChunkSamples * sizeof(float))
        {
            AudioMixer.Mix(new Span<float>(chunk, ChunkSamples));
            SDL_PutAudioStreamData(stream, (nint)chunk, ChunkSamples * sizeof(float));
        }
    }
}
