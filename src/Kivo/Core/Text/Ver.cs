using System.Globalization;

namespace Kivo;

/// <summary>The version id at the head of a save record: a prefix and a number of at least two digits.</summary>
public sealed class Ver
{
    public Ver(string prefix, int number) => (Prefix, Number, ID) = (prefix, number, CalcID(prefix, number));

    /// <summary>Reads a stored id; the result is invalid when it is not the prefix followed by a number.</summary>
    public Ver(string prefix, string? value)
    {
        if (ParseNumber(prefix, value, out int number))
        {
            (Prefix, Number, ID) = (prefix, number, CalcID(prefix, number));
        }
    }

    public string Prefix { get; set; } = "";

    public int Number { get; set; }

    public string ID { get; set; } = "";

    public bool IsValid => !string.IsNullOrEmpty(ID);

    public static string CalcID(string prefix, int number) =>
        prefix + number.ToString(number < 0 ? "D" : "D2", CultureInfo.InvariantCulture);

    public static bool ParseNumber(string prefix, string? value, out int number)
    {
        number = -1;
        return value != null
            && value.StartsWith(prefix, StringComparison.Ordinal)
            && int.TryParse(value.AsSpan(prefix.Length), CultureInfo.InvariantCulture, out number);
    }
}
