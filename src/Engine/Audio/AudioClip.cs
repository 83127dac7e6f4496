using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A sound of 16-bit mono samples. They are read only when a device first plays them.</summary>
public sealed class AudioClip(int sampleCount, int sampleRate, Func<short[]> readSamples) : EngineObject
{
    private const int WaveHeaderLength = 44;
    private const int WaveRateOffset = 24;

    public int SampleRate => sampleRate;

    /// <summary>In seconds.</summary>
    public float Length => (float)sampleCount / sampleRate;

    public short[] Samples => field ??= readSamples();

    /// <summary>From an asset file with the plain 44-byte header.</summary>
    public static AudioClip FromWave(string path)
    {
        using FileStream file = File.OpenRead(AssetFiles.FullPath(path));
        Span<byte> header = stackalloc byte[WaveHeaderLength];
        file.ReadExactly(header);
        int count = (int)(file.Length - WaveHeaderLength) / sizeof(short);
        return new AudioClip(count, BinaryPrimitives.ReadInt32LittleEndian(header[WaveRateOffset..]), ReadSamples)
        {
            Name = Path.GetFileNameWithoutExtension(path),
        };

        short[] ReadSamples() => MemoryMarshal.Cast<byte, short>(AssetFiles.ReadBytes(path).AsSpan(WaveHeaderLength)).ToArray();
    }
}
