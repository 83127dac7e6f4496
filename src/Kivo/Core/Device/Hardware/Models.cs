/*
 * Lists the reference models and works out what each can do. DeviceCapsPerfLevel ranks a model,
 * and MetricsOf builds on that rank to decide on Metal, adding haptics and the device type from
 * the model itself. The order of the iDevice members is not a ranking: iPad1 comes after iPhone7
 * but has level 0, so speed must be compared through DeviceCapsPerfLevel.
 */
using static Kivo.Hardware.iDevice;

namespace Kivo;

public sealed partial class Hardware
{
    public enum BuildTargets
    {
        None,
        StandaloneWindows,
        StandaloneOSX,
        Android,
        iPhone,
        WSA,
    }

    public enum DeviceType
    {
        None,
        Phone,
        Pad,
    }

    /// <summary>The reference models against which a device's performance is measured.</summary>
    public enum iDevice
    {
        None,
        iPhone3GS,
        iPhone4,
        iPhone4S,
        iPhone5,
        iPhone5C,
        iPhone5S,
        iPhone6,
        iPhone6Plus,
        iPhoneSE1,
        iPhone6S,
        iPhone6SPlus,
        iPhone7,
        iPhone7Plus,
        /// <summary>
        /// MetricsOf recognises a pad by the range from iPad1 to iPadMini4, so pads must stay
        /// between these two members and nothing else may be put there.
        /// </summary>
        iPad1,
        iPad2,
        iPad3,
        iPad4,
        iPad5,
        iPadAir1,
        iPadAir2,
        iPadPro1,
        iPadPro2,
        iPadPro10Inch1,
        iPadPro10Inch2,
        iPadMini1,
        iPadMini2,
        iPadMini3,
        iPadMini4,
        iPodTouch3,
        iPodTouch4,
        iPodTouch5,
        iPodTouch6,
    }

    /// <summary>
    /// Metal begins at FirstMetalLevel, 7: iPadMini2 at 7 has it, iPad4 at 6 does not. Whatever
    /// lies outside the pad range counts as a phone, the iPods included, and the constructor deals
    /// with None before it calls this.
    /// </summary>
    private static iHardwareMetrics MetricsOf(iDevice model) => new(
        DeviceCapsPerfLevel(model),
        metal: DeviceCapsPerfLevel(model) >= FirstMetalLevel,
        haptic: model is iPhone7 or iPhone7Plus,
        deviceType: model is >= iPad1 and <= iPadMini4 ? DeviceType.Pad : DeviceType.Phone);

    /// <summary>A model's performance level from 0 to 9; every model not named here is at the top.</summary>
    public static int DeviceCapsPerfLevel(iDevice dev) => dev switch
    {
        iPhone3GS or iPhone4 or iPodTouch3 or iPodTouch4 or iPad1 => 0,
        iPad2 => 1,
        iPhone4S => 2,
        iPadMini1 or iPodTouch5 => 3,
        iPad3 => 4,
        iPhone5 or iPhone5C => 5,
        iPad4 => 6,
        iPadMini2 or iPadMini3 => 7,
        iPhone5S or iPadAir1 => 8,
        _ => TopPerfLevel,
    };

    /// <summary>What a model can do.</summary>
    public readonly record struct iHardwareMetrics(int devCapsPerfLevel, bool metal, bool haptic, DeviceType deviceType);
}
