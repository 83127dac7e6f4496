/*
 * Gives each content test its own temporary data folder and an engine restarted on it. Archive
 * builds zip bytes in memory, Install writes them below the data root, and Describe writes the
 * JSON that announces a package. Bind joins these steps for the usual package and insists on
 * success, while BindPackages returns the outcome for tests that expect failure. Dispose deletes
 * the folder before the base class cleans up.
 */
using System.IO.Compression;
using System.Text;

namespace Kivo.Tests;

/// <summary>An engine with a data folder on disk, and ways to put packages into it.</summary>
public abstract class ContentTest : FrameworkTest
{
    protected const string Package = "pack";

    protected ContentTest()
    {
        // Folder already exists here, because property initialisers run before constructor bodies.
        Restart(new HeadlessHost { DataFolder = Folder });
        SingletonGlobals.Init();
    }

    protected static AssetManager Manager => AssetManager.Instance;

    protected string Folder { get; } = Directory.CreateTempSubdirectory().FullName;

    protected string[] FilesOnDisk => Directory.GetFiles(Folder, "*", SearchOption.AllDirectories);

    public override void Dispose()
    {
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
    }

    protected static AssetInfo Entry(string name, string bundle, params string[] needs) =>
        new(bundle, $"assets/{name}", name, Package, $"id-{name}", needs, deployedAsset: true);

    protected static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    protected static byte[] Picture(int width) => new Texture(width, 2).EncodePng();

    protected static byte[] Archive(params (string Name, byte[] Content)[] objects)
    {
        using var bytes = new MemoryStream();
        // The zip's directory is written when the archive is disposed, so this block must close
        // before the bytes are taken. ToArray still works on the stream that this closes.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach ((string name, byte[] content) in objects)
            {
                using Stream entry = zip.CreateEntry(name).Open();
                entry.Write(content);
            }
        }

        return bytes.ToArray();
    }

    protected static void Install(string path, byte[] bytes)
    {
        // GetFullPath resolves any ".." in the path, which lets a test place a file outside the
        // data root.
        string file = Path.GetFullPath(Manager.ResolveDataPathRoot() + path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    protected static AssetManager.ContentUpdateResult BindPackages(params string[] ids)
    {
        AssetManager.ContentUpdateResult result = default;
        // The result is read straight after the routine starts, so this relies on the binding
        // ending within the call; otherwise the default value would be returned.
        Manager.StartRoutine(Manager.BindContent(ids, Manager.ResolveContentPlatform(), local: false, outcome => result = outcome));
        return result;
    }

    protected static void Describe(string folder, string json) =>
        Install($"{Manager.ResolveContentPlatform()}/{folder}/contentinfo.txt", Bytes(json));

    protected static void Bind(params AssetInfo[] entries)
    {
        var list = new AssetList();
        list.assetInfo.AddRange(entries);
        Describe(Package, $$"""{"packageID": "{{Package}}", "assetList": {{AssetList.Serialize(list)}}}""");
        Assert.Equal(AssetManager.ContentUpdateResult.successComplete, BindPackages(Package));
    }

    /// <summary>Steps slowly enough for a transfer to end before the game's own time limit does.</summary>
    protected static void StepUntil(Func<bool> condition)
    {
        for (int frame = 0; !condition(); frame++)
        {
            Assert.True(frame < 900, "The wait never ended.");
            // The pause grows by a millisecond per frame: the first 100 frames wait about 5
            // seconds in total, and all 900 nearly 7 minutes.
            Thread.Sleep(frame);
            Step();
        }
    }
}
