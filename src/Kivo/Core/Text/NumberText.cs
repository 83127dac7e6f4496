using System.Globalization;

namespace Kivo;

/// <summary>Writes whole numbers the same way in every culture.</summary>
public static class NumberText
{
    public static string Digits<T>(this T number)
        where T : IBinaryInteger<T> => number.ToString(null, CultureInfo.InvariantCulture);
}
