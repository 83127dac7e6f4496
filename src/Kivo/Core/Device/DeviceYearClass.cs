namespace Kivo;

/// <summary>Dates a device by the year in which its cores, clock speed and memory were typical.</summary>
public sealed class DeviceYearClass : MonoSingletonAuto<DeviceYearClass>
{
    public const int CLASS_UNKNOWN = -1;
    public const int CLASS_2008 = 2008;
    public const int CLASS_2009 = 2009;
    public const int CLASS_2010 = 2010;
    public const int CLASS_2011 = 2011;
    public const int CLASS_2012 = 2012;
    public const int CLASS_2013 = 2013;
    public const int CLASS_2014 = 2014;

    private const long BytesPerMegabyte = 1 << 20;

    // The most that a device of each year from 2008 on had.
    private static readonly int[] CoresByYear = [1, 1, 1, 3];
    private static readonly int[] MegahertzByYear = [528, 620, 1020, 1220, 1520, 2020];
    private static readonly int[] MegabytesByYear = [192, 290, 512, 1024, 1536, 2048];

    /// <summary>The runtime does not tell the clock speed, so this device is dated by its cores and memory.</summary>
    public static int CategorizeByYear() =>
        CategorizeByYear(Environment.ProcessorCount, 0, (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesPerMegabyte));

    /// <summary>The median of the years that the known figures suggest.</summary>
    public static int CategorizeByYear(int cores, int megahertz, int megabytes)
    {
        int[] suggested = [YearOf(cores, CoresByYear), YearOf(megahertz, MegahertzByYear), YearOf(megabytes, MegabytesByYear)];
        int[] years = [.. suggested.Where(year => year != CLASS_UNKNOWN).Order()];
        return years.Length == 0 ? CLASS_UNKNOWN : (years[(years.Length - 1) / 2] + years[years.Length / 2]) / 2;
    }

    private static int YearOf(int figure, int[] limits) =>
        figure <= 0 ? CLASS_UNKNOWN : CLASS_2008 + limits.Count(limit => figure > limit);
}
