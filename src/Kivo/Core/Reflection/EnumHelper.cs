/*
 * Answers lookups between the names and integer values of an enumeration from a Table built by
 * reflection on the first request for its type. TableOf is the single way in and throws an
 * ArgumentException for a type that is not an enum.
 */
using System.Globalization;

namespace Kivo;

/// <summary>The names and values of enumerations, worked out once per type.</summary>
public static class EnumHelper
{
    private static readonly Dictionary<Type, Table> tables = [];

    /// <summary>
    /// Returns the cached list itself, so a caller that changes it changes later answers.
    /// </summary>
    public static List<string> EnumNames(Type enumType) => TableOf(enumType).Names;

    public static List<int> EnumIntValues(Type enumType) => TableOf(enumType).Values;

    /// <summary>
    /// Throws for a value without a name, such as 3 where only 1 and 2 are declared.
    /// </summary>
    public static string EnumName(Type enumType, int enumVal) => TableOf(enumType).NameByValue[enumVal];

    public static int EnumIntValue(Type enumType, string enumName) => TableOf(enumType).ValueByName[enumName];

    public static int EnumIntValue(Type enumType, string enumName, int defaultVal, bool debug = false) =>
        TableOf(enumType).ValueByName.GetValueOrDefault(enumName, defaultVal);

    public static bool Contains(Type enumType, string enumName) => TableOf(enumType).ValueByName.ContainsKey(enumName);

    public static bool Contains<T>(string enumName) => Contains(typeof(T), enumName);

    private static Table TableOf(Type type) =>
        !type.IsEnum ? throw new ArgumentException("Type is not an enum type")
        : tables.TryGetValue(type, out Table? table) ? table
        : tables[type] = new Table(type);

    private sealed class Table
    {
        public Table(Type type)
        {
            Names = [.. Enum.GetNames(type)];
            // Kept parallel to Names; a value beyond the range of int throws here.
            Values = Names.ConvertAll(name => Convert.ToInt32(Enum.Parse(type, name), CultureInfo.InvariantCulture));
            ValueByName = Names.Zip(Values).ToDictionary();
            // Two names may share a value, and Distinct keeps that from being a duplicate key.
            NameByValue =
                Values.Distinct().ToDictionary(value => value, value => Enum.GetName(type, Enum.ToObject(type, value))!);
        }

        public List<string> Names { get; }

        public List<int> Values { get; }

        public Dictionary<string, int> ValueByName { get; }

        public Dictionary<int, string> NameByValue { get; }
    }
}
