namespace Fieldora.Playtest;

/// <summary>Prints results as "name: value" lines, the same in every locale.</summary>
internal static class Figures
{
    public static void Print(string name, double value) => Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.##}"));
}
