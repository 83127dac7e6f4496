using System.Globalization;
using System.Reflection;

namespace Kivo;

/// <summary>Odds and ends: random numbers, number texts, files and the product's version.</summary>
public static partial class Utils
{
    private const double BytesPerMegabyte = 1024 * 1024;
    private const int SecondsPerRevision = 2;

    private static readonly DateTime BuildEpoch = new(2000, 1, 1);
    private static readonly Rand.RandClass randomGenerator = new((ulong)Clock.UtcNow.Ticks);

    public static void Nop()
    {
    }

    public static void Swap<T>(ref T lhs, ref T rhs) => (lhs, rhs) = (rhs, lhs);

    public static int RandomInt() => randomGenerator.Random31();

    public static int RandomInt(int maxVal) => randomGenerator.RandomInt(maxVal);

    public static int RandomInt(int minVal, int maxVal) => randomGenerator.RandomInt(minVal, maxVal);

    public static double RandomDouble() => RandomInt() / (double)Rand.RandMaxFloat;

    public static string SizeAsMb(long size) => TwoDecimals(size / BytesPerMegabyte);

    public static string AsPercent(long num, long den) => TwoDecimals((double)num / den * 100.0);

    public static string GetProductName() =>
        Path.GetFileNameWithoutExtension(Assembly.GetEntryAssembly()?.ManifestModule.Name ?? "");

    /// <summary>The framework's version, whose last two numbers encode the time of the build.</summary>
    public static Version GetProductVersion(ref string timeStamp)
    {
        Version version = typeof(Utils).Assembly.GetName().Version!;
        DateTime built = BuildEpoch.AddDays(version.Build).AddSeconds(version.Revision * SecondsPerRevision);
        timeStamp = built.ToString(CultureInfo.InvariantCulture);
        return version;
    }

    public static byte[] ReadBinaryFile(string fileName) => File.ReadAllBytes(fileName);

    public static string DeviceUniqueIdentifier() => "";

    private static string TwoDecimals(double value) => value.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Orders integers from largest to smallest.</summary>
    public sealed class ReverseComparer : IComparer<int>
    {
        public int Compare(int x, int y) => y.CompareTo(x);
    }

    /// <summary>A list in which each text stands once.</summary>
    public sealed class UniqueStringList : List<string>
    {
        /// <summary>Returns the text's index, adding it only when it is new.</summary>
        public new int Add(string str)
        {
            this.AddUnique(str);
            return IndexOf(str);
        }
    }
}
