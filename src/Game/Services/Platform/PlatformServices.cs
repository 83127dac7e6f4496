namespace Fieldora;

/// <summary>The outside services. This edition is offline: each is a local stand-in that sends nothing anywhere.</summary>
public static class PlatformServices
{
    public static IGameServices Games { get => field ??= new LocalGameServices(); set; }

    /// <summary>
    /// The first read also creates Games and hands that instance over, so a replacement for Games
    /// must be set before Cloud is first read.
    /// </summary>
    public static ICloudSave Cloud { get => field ??= new LocalCloudSave(Games); set; }

    public static IVideoAdClient Adverts { get => field ??= new LocalAdClient(); set; }

    public static ISocialClient Social { get => field ??= new LocalSocialClient(); set; }

    public static INotificationPlugin Notifications { get => field ??= new LocalNotifications(); set; }

    public static INativeFeatures Native { get => field ??= new LocalNativeFeatures(); set; }

    public static ISystemBridge System { get => field ??= new LocalSystemBridge(); set; }

    public static IExpansionDownloader Expansion { get => field ??= new LocalExpansionDownloader(); set; }

    public static ICrashLog CrashLog { get; set; } = new LocalCrashLog();

    public static IAnalyticsClient? Analytics { get; set; } = new LocalAnalytics();
}
