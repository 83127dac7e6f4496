/*
 * Holds the device's performance level in static properties, mirrored in Prefs, and derives the
 * quality level and drawing profile from it. OnSingletonCreated builds the Hardware first, then
 * loads the level, then makes the profile, and each step needs the one before. Other code asks
 * PerfIsAtLeast or PerfIsLessThan, which rank a reference model by its level.
 */
namespace Kivo;

/// <summary>Keeps the device's performance level, compares it with reference models and sets the engine's quality from it.</summary>
public sealed class DeviceSettings : MonoSingletonAuto<DeviceSettings>
{
    public const string deviceCapsMemLevelPreferenceKey = "DS_DeviceCapsMemLevel";
    public const string deviceCapsPerfLevelPreferenceKey = "DS_DeviceCapsPerfLevel";

    public Hardware.iDevice forcedGameDevice;

    /// <summary>
    /// A name's position here is the engine's quality level, so Android is level 0.
    /// </summary>
    private static readonly string[] QualityLevelNames = [nameof(Hardware.BuildTargets.Android)];

    private Hardware.BuildTargets currentBuildTarget;

    public static int DeviceCapsMemLevel { get; private set; }

    public static int DeviceCapsPerfLevel { get; private set; }

    public static bool UseSmallMemoryModel => PerfIsLessThan(Hardware.iDevice.iPad3);

    public Hardware hardware { get; private set; } = null!;

    public QualityProfile Profile { get; private set; } = null!;

    /// <summary>
    /// Without a valid instance this is false whatever level is stored, and PerfIsLessThan is then
    /// true, so callers get the slow device's answer.
    /// </summary>
    public static bool PerfIsAtLeast(Hardware.iDevice dev) =>
        ValidInstance() && DeviceCapsPerfLevel >= Hardware.DeviceCapsPerfLevel(dev);

    public static bool PerfIsLessThan(Hardware.iDevice dev) => !PerfIsAtLeast(dev);

    public static bool IsIPhone() => Instance.hardware.iosDeviceType == Hardware.DeviceType.Phone;

    public static bool IsIPad() => Instance.hardware.iosDeviceType == Hardware.DeviceType.Pad;

    /// <summary>
    /// Takes the level from the hardware again and overwrites the saved one.
    /// </summary>
    public static void SetDeviceCaps()
    {
        DeviceCapsMemLevel = 0;
        DeviceCapsPerfLevel = Instance.hardware.DevCapsPerfLevel;
        Prefs.SetInt(deviceCapsMemLevelPreferenceKey, DeviceCapsMemLevel);
        Prefs.SetInt(deviceCapsPerfLevelPreferenceKey, DeviceCapsPerfLevel);
    }

    /// <summary>
    /// IndexOf gives -1 for a build target that is not listed, and Max turns that into level 0.
    /// </summary>
    public void SetQualityLevel() =>
        Quality.Level = System.Math.Max(Array.IndexOf(QualityLevelNames, currentBuildTarget.ToString()), 0);

    protected override void OnSingletonCreated()
    {
        hardware = new Hardware(forcedGameDevice);
        currentBuildTarget = Hardware.BuildTarget;
        DeviceCapsMemLevel = Prefs.GetInt(deviceCapsMemLevelPreferenceKey);
        // A saved level wins over the hardware's own, which serves only as the default when none
        // is saved.
        DeviceCapsPerfLevel = Prefs.GetInt(deviceCapsPerfLevelPreferenceKey, hardware.DevCapsPerfLevel);
        SetQualityLevel();
        // These tests read the level loaded above: level 0 gives a texture limit of 1, level 1 a
        // limit of 0, and level 2 or more also turns on anisotropic filtering.
        Profile = new QualityProfile(
            MasterTextureLimit: PerfIsAtLeast(Hardware.iDevice.iPad2) ? 0 : 1,
            AnisotropicFiltering: PerfIsAtLeast(Hardware.iDevice.iPhone4S));
        Clock.PhysicsStep = Clock.FrameTime;
        Clock.TimeScale = 1f;
    }

    protected override void OnEnable() => SetQualityLevel();

    protected override void OnDisable() => Quality.Level = 0;
}
