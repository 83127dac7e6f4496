/*
 * Translates platforms into the folder names that content is stored under and into build target
 * names. The running system goes through RunningPlatform and ContentFolder to give the folder that
 * callers pass on as the platform when binding.
 */
using static Kivo.RuntimePlatform;

namespace Kivo;

public sealed partial class AssetManager
{
    public const string StandaloneOSXFolder = "OSX";
    public const string StandaloneWindowsFolder = "Windows";
    public const string StandaloneLinuxFolder = "Linux";
    public const string iOSFolder = "ios";
    public const string AndroidFolder = "android";
    public const string WP8Folder = "WP8";
    public const string WSAFolder = "WSA";

    /// <summary>
    /// Whatever is neither Windows nor macOS counts as Linux, so the running system resolves to one
    /// of three folders.
    /// </summary>
    private static RuntimePlatform RunningPlatform =>
        OperatingSystem.IsWindows() ? RuntimePlatform.Windows : OperatingSystem.IsMacOS() ? Mac : Linux;

    public static string ContentFolder(RuntimePlatform platform) => platform switch
    {
        MacEditor or Mac => StandaloneOSXFolder,
        WindowsEditor or RuntimePlatform.Windows => StandaloneWindowsFolder,
        Linux => StandaloneLinuxFolder,
        IOS => iOSFolder,
        Android => AndroidFolder,
        WindowsStoreArm or WindowsStoreX64 or WindowsStoreX86 => WSAFolder,
        _ => throw new ArgumentOutOfRangeException(nameof(platform), platform, "The platform has no content folder."),
    };

    /// <summary>
    /// On macOS this gives "OSX"; the result is a folder name and not a build target name.
    /// </summary>
    public string PackagePlatformSuffix() => ContentFolder(RunningPlatform);

    public string ResolveContentPlatform() => PackagePlatformSuffix();

    /// <summary>
    /// Target names differ from folder names: IOS gives "iPhone" here but "ios" in ContentFolder.
    /// Linux and the listed consoles and television return question marks where other unlisted
    /// platforms throw.
    /// </summary>
    public string RuntimePlatformToBuiltPlatform(RuntimePlatform platform) => platform switch
    {
        MacEditor or Mac => "StandaloneOSX",
        WindowsEditor or RuntimePlatform.Windows => "StandaloneWindows",
        IOS => "iPhone",
        Android => "Android",
        WindowsStoreArm or WindowsStoreX64 or WindowsStoreX86 => "WSAPlayer",
        Linux or PlayStationVita or PlayStation4 or XboxOne or SamsungTelevision => "??????",
        _ => throw new ArgumentOutOfRangeException(nameof(platform), platform, "The platform has no build target."),
    };
}
