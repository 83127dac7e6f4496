namespace Fieldora;

/// <summary>What only the operating system knows or can do.</summary>
public interface ISystemBridge
{
    /// <summary>Microseconds since the device started, sleep included; always 0 where that is not known.</summary>
    long Uptime { get; }

    int CpuType { get; }

    int SdkLevel { get; }

    PackageInfo Package { get; }

    /// <summary>The maker's own plug-in object, on a platform that has one.</summary>
    object? FindNativePlugin();

    bool IsAppInstalled(string packageName);

    void OpenAppSettings();

    void StartActivityIndicator(float x, float y, int style, float scale);

    void StopActivityIndicator();
}

/// <summary>The installed game; its times are milliseconds since 1970.</summary>
public sealed record PackageInfo(string? Name, string? VersionName, int VersionCode, long FirstInstallTime, long LastUpdateTime);
