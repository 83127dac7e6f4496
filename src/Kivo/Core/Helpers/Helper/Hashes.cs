using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Kivo;

public static partial class Helper
{
    public static bool ArraysEqual<T>(T[]? a1, T[]? a2) =>
        a1 == a2 || (a1 != null && a2 != null && Enumerable.SequenceEqual(a1, a2));

    public static bool ArraysEqual(Vector2[]? a1, Vector2[]? a2) =>
        a1 == a2 || (a1 != null && a1.Length == a2?.Length && a1.Zip(a2).All(pair => pair.First.Approximately(pair.Second)));

    /// <summary>
    /// The first four bytes of an MD5 digest, never 0. A character counts as one byte, so only the first half of a text
    /// is hashed; saved seeds depend on that.
    /// </summary>
    public static int GenerateHash<T>(T[] array)
        where T : unmanaged
    {
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes(array.AsSpan());
        int hash =
            BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(typeof(T) == typeof(char) ? bytes[..array.Length] : bytes));
        return hash == 0 ? 1 : hash;
    }

    /// <summary>The 32-bit MurmurHash3 of the first <paramref name="cbSize"/> words.</summary>
    public static uint GenerateHash32(ReadOnlySpan<uint> array, int cbSize, uint seed)
    {
        uint hash = seed;
        for (int i = 0; i < cbSize; i++)
        {
            MM3AddHash(array[i], ref hash);
        }

        return MM3Finalization(hash, sizeof(uint) * cbSize);
    }

    public static void MM3AddHash(uint k1, ref uint h1) =>
        h1 = uint.RotateLeft(h1 ^ (uint.RotateLeft(k1 * 0xcc9e2d51, 15) * 0x1b873593), 13) * 5 + 0xe6546b64;

    public static uint MM3Finalization(uint h, int len) => MM3FMix(h ^ (uint)len);

    private static uint MM3FMix(uint h)
    {
        h = (h ^ (h >> 16)) * 0x85ebca6b;
        h = (h ^ (h >> 13)) * 0xc2b2ae35;
        return h ^ (h >> 16);
    }
}
