using System.Globalization;

namespace Fieldora;

/// <summary>Hands out the fields of a tournament's record in turn, and throws at a missing or unfit one.</summary>
internal sealed class RecordReader(string text)
{
    private readonly string[] fields = text.Split(RecordWriter.Separator);
    private int taken;

    public string Text() => taken < fields.Length ? fields[taken++] : throw Fault("the record ends early");

    public int Int() => int.TryParse(Text(), CultureInfo.InvariantCulture, out int number) ? number : throw Fault("not a number");

    /// <summary>A number from 0 up to but not including <paramref name="count"/>.</summary>
    public int Index(int count) => Int() is >= 0 and int index && index < count ? index : throw Fault("out of range");

    public void Expect(int number) => Require(Int() == number, $"{number} expected");

    public bool Flag() => Int() != 0;

    public bool TrueOrFalse() => bool.TryParse(Text(), out bool value) ? value : throw Fault("neither true nor false");

    public void Require(bool sound, string problem)
    {
        if (!sound)
        {
            throw Fault(problem);
        }
    }

    public FormatException Fault(string problem) => new($"field {taken}: {problem}");
}
