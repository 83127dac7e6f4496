/*
 * Exposes an Android device's display metrics and build fields as typed properties over one shared
 * dictionary. Each property hands its platform key and a default to Read, which looks the key up
 * on every call, so nothing is cached here. Replacing Fields therefore changes what all the
 * properties return at once.
 */
namespace Kivo;

/// <summary>The display metrics and build fields of an Android device; all empty or 0 on any other platform.</summary>
public static class AndroidSystemInfo
{
    /// <summary>The platform's fields by their own names, read once by an Android host.</summary>
    public static IReadOnlyDictionary<string, object> Fields { get; set; } = new Dictionary<string, object>();

    public static float Density => Read("density", 0f);
    public static int DensityDPI => Read("densityDpi", 0);
    public static int HeightPixels => Read("heightPixels", 0);
    public static int WidthPixels => Read("widthPixels", 0);
    public static float ScaledDensity => Read("scaledDensity", 0f);
    public static float XDPI => Read("xdpi", 0f);
    public static float YDPI => Read("ydpi", 0f);

    public static string Board => Read("BOARD", "");
    public static string BootLoader => Read("BOOTLOADER", "");
    public static string Brand => Read("BRAND", "");
    public static string CPU_ABI => Read("CPU_ABI", "");
    public static string CPU_ABI2 => Read("CPU_ABI2", "");
    public static string Device => Read("DEVICE", "");
    public static string Display => Read("DISPLAY", "");
    public static string FingerPrint => Read("FINGERPRINT", "");
    public static string Hardware => Read("HARDWARE", "");
    public static string Host => Read("HOST", "");
    public static string ID => Read("ID", "");
    public static string Manufacturer => Read("MANUFACTURER", "");
    public static string Model => Read("MODEL", "");
    public static string Product => Read("PRODUCT", "");
    public static string Serial => Read("SERIAL", "");
    public static string Tags => Read("TAGS", "");
    public static string Type => Read("TYPE", "");
    public static string User => Read("USER", "");

    /// <summary>
    /// The pattern tests the type of the boxed value and does not convert it: a densityDpi of 480
    /// stored as an int is returned, while 480 stored as a long or a float gives the fallback 0. A
    /// missing key or a null value gives the fallback too.
    /// </summary>
    private static T Read<T>(string name, T fallback) => Fields.GetValueOrDefault(name) is T value ? value : fallback;
}
