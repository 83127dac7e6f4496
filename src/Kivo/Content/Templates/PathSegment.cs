using System.Globalization;

namespace Kivo;

/// <summary>One step of a member path: "name" is the member, "name[2]" an element of it and "name$" its size.</summary>
internal readonly record struct PathSegment(string Name, int? Element, bool IsSize)
{
    public bool IsPlain => Element is null && !IsSize;

    public static PathSegment Parse(string text)
    {
        if (text.EndsWith(']'))
        {
            int bracket = text.IndexOf('[');
            return new(text[..bracket], int.Parse(text[(bracket + 1)..^1], CultureInfo.InvariantCulture), false);
        }

        return text.EndsWith('$') ? new(text[..^1], null, true) : new(text, null, false);
    }
}
