namespace Kivo;

/// <summary>The platforms that content can be built for.</summary>
public enum RuntimePlatform
{
    MacEditor,
    Mac,
    WindowsEditor,
    Windows,
    Linux,
    IOS,
    Android,
    WindowsStoreArm,
    WindowsStoreX64,
    WindowsStoreX86,
    PlayStationVita,
    PlayStation4,
    XboxOne,
    SamsungTelevision,
}
