namespace Fieldora.Desktop;

/// <summary>Keeps a second copy of the game away from a data folder. The system lets go of it however the game ends.</summary>
public static class FolderLock
{
    private const int BusyOnLinux = 11;
    private const int BusyOnMac = 35;
    private const int BusyOnWindows = unchecked((int)0x80070020);

    /// <summary>
    /// Holds the folder until the result is disposed; none for a folder that cannot be written, which needs no lock.
    /// </summary>
    /// <exception cref="StartException">Another copy holds the folder.</exception>
    public static IDisposable? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (error.HResult is BusyOnLinux or BusyOnMac or BusyOnWindows)
        {
            throw new StartException($"FIELDORA is already running with the data folder {folder}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
