using System.IO.Compression;

namespace Engine;

/// <summary>
/// A zip file of named objects, whose extensions tell their kinds: see <see cref="ArchiveFormats"/>.
/// While it is open its scenes load by name, and objects of other archives can refer to its objects.
/// </summary>
public sealed class AssetArchive : EngineObject
{
    public const string SceneExtension = ".vantor";

    private const int MostObjectBytes = 64 << 20;

    private static readonly List<AssetArchive> open = [];

    private readonly ZipArchive zip;
    private readonly Dictionary<string, EngineObject?> loaded = [];
    private readonly List<string> registeredScenes = [];

    private AssetArchive(ZipArchive zip)
    {
        this.zip = zip;
        ScenePaths = [.. zip.Entries.Select(entry => entry.FullName).Where(path => Path.GetExtension(path) == SceneExtension)];
        Array.ForEach(ScenePaths, RegisterScene);
        open.Add(this);
    }

    public string[] ScenePaths { get; }

    /// <summary>Null when the file cannot be read or is no archive.</summary>
    public static AssetArchive? Open(string path)
    {
        try
        {
            return Open(File.ReadAllBytes(ContentPaths.Locate(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Null when the bytes are no archive.</summary>
    public static AssetArchive? Open(byte[] bytes)
    {
        try
        {
            return new AssetArchive(new ZipArchive(new MemoryStream(bytes)));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>
    /// The same object for as long as the archive is open; null when it is absent or, with an error line, damaged.
    /// </summary>
    public EngineObject? Load(string name)
    {
        // The empty place is taken first, so that objects which refer to each other in a circle come to an end.
        if (zip.GetEntry(name) is { } entry && loaded.TryAdd(name, null))
        {
            try
            {
                loaded[name] = ArchiveFormats.Read(name, Read(entry), Resolve);
            }
            catch (Exception error)
            {
                Log.Error($"The archived object '{name}' is damaged: {error.Message}");
            }
        }

        return loaded.GetValueOrDefault(name);
    }

    public void Unload(bool destroyLoadedObjects)
    {
        if (destroyLoadedObjects)
        {
            foreach (EngineObject? each in loaded.Values)
            {
                each?.DestroyNow();
            }
        }

        DestroyNow();
    }

    internal static void Reset() => open.Clear();

    protected override void Release()
    {
        open.Remove(this);
        registeredScenes.ForEach(SceneLoader.Deregister);
        zip.Dispose();
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        if (entry.Length is < 0 or > MostObjectBytes)
        {
            throw new InvalidDataException($"It claims to hold {entry.Length} bytes.");
        }

        byte[] bytes = new byte[entry.Length];
        using Stream stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    private EngineObject? Resolve(string name) =>
        open.Prepend(this).Select(each => each.Load(name)).FirstOrDefault(found => found != null);

    private void RegisterScene(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        if (!SceneLoader.Exists(name))
        {
            SceneLoader.Register(name, () => ArchiveFormats.BuildScene(Read(zip.GetEntry(path)!), Resolve));
            registeredScenes.Add(name);
        }
    }
}
