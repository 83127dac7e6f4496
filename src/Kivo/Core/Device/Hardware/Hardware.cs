namespace Kivo;

/// <summary>The device that the game runs on. A desktop is none of the reference models and as fast as the best of them.</summary>
public sealed partial class Hardware
{
    public const BuildTargets BuildTarget = BuildTargets.Android;

    private const int TopPerfLevel = 9;
    private const int FirstMetalLevel = 7;

    private readonly iHardwareMetrics metrics;

    public Hardware(iDevice forcedDevice)
    {
        iosDevice = forcedDevice != iDevice.None ? forcedDevice : ReportedModel();
        metrics = iosDevice != iDevice.None ? MetricsOf(iosDevice) : new(TopPerfLevel, false, false, DeviceType.None);
    }

    public iDevice iosDevice { get; }

    public bool iosIsMetalDevice => metrics.metal;

    public bool iosIsHapticDevice => metrics.haptic;

    public DeviceType iosDeviceType => metrics.deviceType;

    public int DevCapsPerfLevel => metrics.devCapsPerfLevel;

    private static iDevice ReportedModel() => Enum.TryParse(Device.Model, out iDevice model) ? model : iDevice.None;
}
