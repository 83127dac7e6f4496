/*
 * Hands buffers to LZ4Ash and adds the reading and writing of whole files. A refusal shows as a
 * buffer that is still null, and Write turns that into an InvalidDataException.
 */
namespace Kivo;

/// <summary>Packs and unpacks whole files. Data that is refused raises an error, and no file is written.</summary>
public static class AssetCompressor
{
    public static uint Pack(byte[] src, ref byte[]? dst) => LZ4Ash.Pack(src, ref dst);

    public static uint Unpack(byte[] src, ref byte[]? dst) => LZ4Ash.Unpack(src, ref dst);

    public static void CompressFile(string sourcePath, string destinationPath)
    {
        byte[]? frame = null;
        Pack(KivoSystem.IO.File.ReadAllBytes(sourcePath), ref frame);
        Write(destinationPath, frame);
    }

    public static void DecompressFile(string sourcePath, string destinationPath) =>
        DecompressBytes(KivoSystem.IO.File.ReadAllBytes(sourcePath), destinationPath);

    public static void DecompressBytes(byte[] frame, string destinationPath) => Write(destinationPath, DecompressBytes(frame));

    /// <summary>Null when the frame is refused.</summary>
    public static byte[]? DecompressBytes(byte[] frame)
    {
        // Unpack leaves the buffer alone when it refuses a frame, so starting from null makes null
        // mean refusal.
        byte[]? unpacked = null;
        Unpack(frame, ref unpacked);
        return unpacked;
    }

    /// <summary>
    /// The throw comes before WriteAllBytes is entered, so a file already at the path is untouched.
    /// </summary>
    private static void Write(string path, byte[]? bytes) =>
        KivoSystem.IO.File.WriteAllBytes(path, bytes ?? throw new InvalidDataException($"The data for '{path}' was refused."));
}
