/*
 * Collects fields in the order they are added, which must be the order RecordReader takes them in.
 */
namespace Fieldora;

/// <summary>Gathers the comma-separated fields of a tournament's record.</summary>
internal sealed class RecordWriter
{
    public const char Separator = ',';

    private readonly List<string> fields = [];

    public RecordWriter Add(string text)
    {
        // A comma inside a text would split it into two fields on reading.
        fields.Add(text.Replace(Separator, ' '));
        return this;
    }

    public RecordWriter Add(params IEnumerable<int> numbers)
    {
        fields.AddRange(numbers.Select(NumberText.Digits));
        return this;
    }

    public RecordWriter Add(bool flag) => Add(flag ? 1 : 0);

    public override string ToString() => string.Join(Separator, fields);
}
