namespace Kivo;

public sealed partial class AssetManager
{
    private const int MostDeleteAttempts = 50;
    private const int DeletePauseMilliseconds = 50;

    /// <summary>Removes all downloaded content.</summary>
    public static void CleanDataFolder() => DeleteDirectory(ContentPaths.PersistentData + InstalledFolder);

    /// <summary>
    /// Blocks for a moment per folder, so it is not for use during play. What cannot be deleted is logged and left.
    /// </summary>
    public static void DeleteDirectory(string path)
    {
        var folder = new DirectoryInfo(path);
        if (!folder.Exists)
        {
            return;
        }

        // A link is removed without following it out of the folder.
        if (folder.LinkTarget is null)
        {
            Array.ForEach(folder.GetFiles(), file => KeepTrying("file", file.FullName, file.Delete));
            DeleteSleep();
            Array.ForEach(folder.GetDirectories(), inner => DeleteDirectory(inner.FullName));
        }

        KeepTrying("directory", path, () => folder.Delete(recursive: true));
    }

    public static void DeleteSleep() => Thread.Sleep(DeletePauseMilliseconds);

    private static void KeepTrying(string kind, string path, Action delete)
    {
        for (int attempt = 0; attempt < MostDeleteAttempts; attempt++)
        {
            try
            {
                delete();
                return;
            }
            catch (DirectoryNotFoundException)
            {
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Engine.Log.Warning($"Delete {kind} exception : {error.Message}");
                DeleteSleep();
            }
        }

        Engine.Log.Warning($"Delete {kind} failed {path}");
    }
}
