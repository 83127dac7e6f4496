using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A sound of 16-bit mono samples. They are read on the game's thread, and only if there is a device to hear them.</summary>
public sealed class AudioClip(int sampleCount, int sampleRate, Func<short[]> readSamples) : EngineObject
{
    private const int WaveHeaderLength = 44;
    private const int WaveRateOffset = 24;

    private short[]? samples;

    public int SampleRate => sampleRate;

    /// <summary>In seconds.</summary>
    public float Length => (float)sampleCount / sampleRate;

    /// <summary>Empty until they have been loaded, and if that failed.</summary>
    public ReadOnlySpan<short> Samples => samples;

    /// <summary>From an asset file with the plain 44-byte header; one that cannot be read is reported and gives none.</summary>
    public static AudioClip? FromWave(string path) => TryRead(path, () =>
    {
        using FileStream file = File.OpenRead(AssetFiles.FullPath(path));
        Span<byte> header = stackalloc byte[WaveHeaderLength];
        file.ReadExactly(header);
        int count = (int)(file.Length - WaveHeaderLength) / sizeof(short);
        return new AudioClip(count, BinaryPrimitives.ReadInt32LittleEndian(header[WaveRateOffset..]), () => ReadWave(path, count))
        {
            Name = Path.GetFileNameWithoutExtension(path),
        };
    });

    internal void Load()
    {
        if (AudioMixer.HasDevice)
        {
            samples ??= TryRead(Name, readSamples) ?? [];
        }
    }

    private static short[] ReadWave(string path, int count)
    {
        using FileStream file = File.OpenRead(AssetFiles.FullPath(path));
        short[] read = new short[count];
        file.Position = WaveHeaderLength;
        file.ReadExactly(MemoryMarshal.AsBytes(read.AsSpan()));
        return read;
    }

    private static T? TryRead<T>(string name, Func<T> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Missing("sound file", name);
            return null;
        }
    }
}
