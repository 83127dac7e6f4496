/*
 * Maps the running platform to an OSType, and an OSType to a log folder, so the result of
 * GetOperatingSystem can be passed to GetLogDirectory. The paths are only composed from
 * environment variables, system folders and the application's own folders. No folder is created.
 */
namespace Kivo;

/// <summary>Which operating system this is, and where it keeps log files.</summary>
public static class OSHelpers
{
    private const string AppFolder = $"{ProjectGlobals.CompanyName}_{ProjectGlobals.ProjectName}";
    private const string BundleDataFolder = "/Data";

    public enum OSType
    {
        WebPlayer,
        WindowsXP,
        WindowsVista7,
        MacOS,
        Unix,
        IOS,
        Android,
        WP8Player,
        WSAPlayer,
    }

    private static string Home => Variable("HOME") ?? Variable("TMP") ?? ".";

    /// <summary>
    /// The mobile and macOS tests come first because those systems also report PlatformID.Unix. On
    /// Windows, version 5.1 gives WindowsXP and 10.0 gives WindowsVista7.
    /// </summary>
    public static OSType GetOperatingSystem() => Environment.OSVersion.Platform switch
    {
        _ when OperatingSystem.IsIOS() => OSType.IOS,
        _ when OperatingSystem.IsAndroid() => OSType.Android,
        _ when OperatingSystem.IsMacOS() => OSType.MacOS,
        PlatformID.Win32NT => Environment.OSVersion.Version.Major < 6 ? OSType.WindowsXP : OSType.WindowsVista7,
        PlatformID.Unix => OSType.Unix,
        _ => OSType.WebPlayer,
    };

    /// <summary>
    /// For iOS the length of "/Data" is cut from the end of the asset root, then the last folder:
    /// /a/x.app/Data gives /a/Documents/Logs.
    /// </summary>
    public static string GetLogDirectory(OSType type) => type switch
    {
        OSType.WindowsXP or OSType.WP8Player or OSType.WSAPlayer => Under(Environment.SpecialFolder.ApplicationData),
        OSType.WindowsVista7 => Under(Environment.SpecialFolder.LocalApplicationData),
        OSType.MacOS => $"{Home}/Library/Logs/{AppFolder}",
        OSType.IOS => $"{ParentOf(AssetFiles.Root[..^BundleDataFolder.Length])}/Documents/Logs",
        OSType.Android => $"{ParentOf(DataFiles.Folder ?? ".")}/Logs",
        _ => $"{Home}/.{AppFolder}",
    };

    /// <summary>
    /// An empty variable counts as unset, so Home goes on to its next choice.
    /// </summary>
    private static string? Variable(string name) =>
        Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    private static string Under(Environment.SpecialFolder folder) => $"{Environment.GetFolderPath(folder)}/{AppFolder}/Logs";

    private static string ParentOf(string path) => path.Contains('/') ? path[..path.LastIndexOf('/')] : path;
}
