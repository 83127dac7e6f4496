using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using SkiaSharp;

namespace Fieldora.Baker;

/// <summary>Turns one folder of sources into one folder of baked files, unless nothing has changed since last time.</summary>
internal abstract class BakeStep(string sourceName, string outputName)
{
    /// <summary>Pages hold two texels for each logical one, so that they stay sharp in a large window.</summary>
    protected const int Oversampling = 2;

    public void RunIfStale(string sourceRoot, string outputRoot)
    {
        string source = Path.Combine(sourceRoot, sourceName);
        var output = new DirectoryInfo(Path.Combine(outputRoot, outputName));
        string stamp = output.FullName + ".stamp";
        string fingerprint = Fingerprint(source);
        if (output.Exists && File.Exists(stamp) && File.ReadAllText(stamp) == fingerprint)
        {
            return;
        }

        // A bake that fails half way must not pass for a finished one once its sources have been put back.
        Directory.CreateDirectory(outputRoot);
        File.Delete(stamp);
        if (output.Exists)
        {
            output.Delete(recursive: true);
        }

        output.Create();
        Bake(source, output.FullName);
        File.WriteAllText(stamp, fingerprint);
    }

    protected static IEnumerable<string> InOrder(string[] paths) => paths.Order(StringComparer.Ordinal);

    protected static void WriteJson(string path, object value) =>
        File.WriteAllText(path, JsonSerializer.Serialize(value, JsonSerializerOptions.Web));

    protected static void WritePng(string path, SKBitmap page)
    {
        using FileStream file = File.Create(path);
        page.Encode(file, SKEncodedImageFormat.Png, quality: 100);
    }

    protected abstract void Bake(string source, string output);

    /// <summary>The files that the baked ones are made from.</summary>
    protected virtual string[] Inputs(string source) => Directory.GetFiles(source, "*", SearchOption.AllDirectories);

    private string Fingerprint(string source)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(BakeStep).Module.ModuleVersionId.ToByteArray());
        foreach (string file in InOrder(Inputs(source)))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(File.ReadAllBytes(file));
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
