using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Kivo;

public static partial class Utils
{
    private const char Quote = '"';
    private const string EmptyQuotes = "\"\"";
    private const string EmptyQuotesStandIn = "~!~";
    private const string DefaultDelims = " \t,";
    private const string LoneSurrogate = @"[\uD800-\uDBFF](?![\uDC00-\uDFFF])|(?<![\uD800-\uDBFF])[\uDC00-\uDFFF]";

    private static readonly StringBuilder StrBuf0 = new(4096);

    /// <summary>The one shared text builder, emptied. Finish with it before anything else can ask for it.</summary>
    public static StringBuilder GetStrBuf() => StrBuf0.Clear();

    public static bool IsValidFloat(string? str) => float.TryParse(str, CultureInfo.InvariantCulture, out _);

    public static bool IsValidInt(string? str) => int.TryParse(str, CultureInfo.InvariantCulture, out _);

    public static bool IsValidIdentifier(string str) => Regex.Match(str, "[_A-Za-z][_A-Za-z0-9]*").Value == str;

    public static bool IsValidString(string str) => !str.AsSpan().ContainsAny('/', Quote);

    /// <summary>Removes unpaired surrogates.</summary>
    public static string StripInvalidUnicodeCharacters(string str) => Regex.Replace(str, LoneSurrogate, "");

    /// <summary>Splits a command line at spaces, tabs, commas and the extra delimiters, except inside double quotes.</summary>
    public static string[] SplitArgString(string commandLine, char[]? extraDelims = null, bool preserveEmptyStrings = false)
    {
        char[] line = (preserveEmptyStrings ? commandLine.Replace(EmptyQuotes, EmptyQuotesStandIn) : commandLine).ToCharArray();
        for (int i = 0; i < line.Length; i++)
        {
            if (IsDelim(line[i], extraDelims))
            {
                line[i] = '\n';
            }
            else if (line[i] == Quote && (i == 0 || line[i - 1] == '\n'))
            {
                i = CutOutQuoted(line, i, extraDelims);
            }
        }

        string[] arguments = new string(line).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(
            arguments, argument => preserveEmptyStrings && argument == EmptyQuotesStandIn ? EmptyQuotes : argument);
    }

    /// <summary>The units of a surrogate pair, or of a character with its marks; the mask gets a bit per category looked at.</summary>
    public static int GetNextTextElementLength(string str, int index, ref int unicodeCategorys)
    {
        unicodeCategorys = 0;
        if (NoteIsMark(str[index], ref unicodeCategorys))
        {
            return 1;
        }

        if (char.IsSurrogate(str[index]))
        {
            return char.IsSurrogatePair(str, index) ? 2 : 1;
        }

        int end = index + 1;
        while (end < str.Length && NoteIsMark(str[end], ref unicodeCategorys))
        {
            end++;
        }

        return end - index;
    }

    private static bool NoteIsMark(char unit, ref int categories)
    {
        UnicodeCategory category = char.GetUnicodeCategory(unit);
        categories |= 1 << (int)category;
        return category is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;
    }

    private static bool IsDelim(char c, char[]? extraDelims) => DefaultDelims.Contains(c) || extraDelims?.Contains(c) == true;

    /// <summary>Turns the quotes round an argument into breaks, and returns where the argument ends.</summary>
    private static int CutOutQuoted(char[] line, int opening, char[]? extraDelims)
    {
        int quotes = 1;
        for (int i = opening + 1; i < line.Length; i++)
        {
            if (line[i] == Quote && int.IsEvenInteger(++quotes) && (i == line.Length - 1 || IsDelim(line[i + 1], extraDelims)))
            {
                line[opening] = line[i] = '\n';
                return i;
            }
        }

        return line.Length;
    }
}
