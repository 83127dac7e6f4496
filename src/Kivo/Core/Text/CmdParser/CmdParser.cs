/*
 * Cuts a script at parentheses and semicolons, then reads the pieces as a command name followed by
 * its parameter text. The parsing entry points differ in which Output they fill and whether it is
 * reset first; AddCommand stores the result, using SplitOutsideQuotes for commands whose
 * parameters may hold commas. The number helpers ignore the machine's culture and return the given
 * default when a text does not parse.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Kivo;

/// <summary>Parses small scripts such as <c>run(1,2);rem(a note);wave</c> into lower-case commands with parameters.</summary>
public static partial class CmdParser
{
    private const string CommentCmd = "rem";
    private const char pramDelim = ',';
    private const char Quote = '"';
    private const char ProtectedComma = '\u00AC';

    private static readonly char[] cmdDelim = ['(', ')', ';'];
    private static readonly string?[] nullStrArr = [null];
    private static readonly Output sOutput = new();

    public static Output Parse(string? input) => Parse(input, new Output(), false);

    public static Output Parse(string? input, ref Output output, bool reset) => Parse(input, output, reset);

    /// <summary>Parses into one shared output, which the next call reuses.</summary>
    public static Output ParseStatic(string? input, bool reset = true) => Parse(input, sOutput, reset);

    [return: NotNullIfNotNull(nameof(output))]
    public static Output? Parse(string? input, Output? output, bool reset)
    {
        if (output == null)
        {
            Log.Error("CmdParser.doParse: null output param");
            return null;
        }

        if (reset)
        {
            output.Reset(true);
        }

        // Doubling ";" puts an empty parameter text after a bare command, so the next name is not taken for one.
        var tokens = new Queue<string>((input ?? "").Replace(";", ";;").ToLowerInvariant().Split(cmdDelim));
        // For run(1,2);wave the pieces are "run", "1,2", two empty ones and "wave". The first
        // command takes "1,2", the empty pieces are skipped as names, and wave, with nothing after
        // it, gets an empty text.
        while (tokens.TryDequeue(out string? name))
        {
            if (name.Length > 0)
            {
                AddCommand(output, name, tokens.TryDequeue(out string? pramText) ? pramText : "");
            }
        }

        return output;
    }

    public static int ParseInt(string? input, int defaultVal = 0) =>
        int.TryParse(input, CultureInfo.InvariantCulture, out int value) ? value : defaultVal;

    public static float ParseFloat(string? input, float defaultVal = 0f) =>
        float.TryParse(input, CultureInfo.InvariantCulture, out float value) ? value : defaultVal;

    /// <summary>
    /// Takes bare digits only: ff gives 255, while 0xff gives the default.
    /// </summary>
    public static uint ParseHexUint(string? input, uint defaultVal = 0) =>
        uint.TryParse(input, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value) ? value : defaultVal;

    private static void AddCommand(Output output, string name, string pramText)
    {
        if (name == CommentCmd)
        {
            return;
        }

        output.cmds.Add(name);
        // Each stored name needs exactly one entry here, so that both lists share an index. A
        // command without parameters gets an array holding one null, so its first parameter can
        // still be read.
        output.prams.Add(
            pramText.Length == 0 ? nullStrArr
            : output.QuoteCmds?.Contains(name) == true ? SplitOutsideQuotes(pramText)
            : pramText.Split(pramDelim));
    }

    /// <summary>
    /// Quotes shield commas only, since parentheses and semicolons have already been cut at.
    /// </summary>
    private static string[] SplitOutsideQuotes(string text)
    {
        int firstQuote = text.IndexOf(Quote);
        if (firstQuote < 0 || firstQuote == text.Length - 1)
        {
            return text.Split(pramDelim);
        }

        // Every other piece is quoted. An unclosed quote runs up to, but not including, the last character.
        string[] pieces = text[..^1].Split(Quote);
        // For "a,b",c the pieces are empty, a,b and a comma. The odd-numbered one has its comma
        // swapped out, so the split below yields a,b and c.
        string guarded =
            string.Concat(pieces.Select((piece, i) => i % 2 == 1 ? piece.Replace(pramDelim, ProtectedComma) : piece));
        // The last character is put back here; if it is a closing quote, TrimEnd drops it.
        return Array.ConvertAll(
            (guarded + text[^1]).TrimEnd(Quote).Split(pramDelim), pram => pram.Replace(ProtectedComma, pramDelim));
    }
}
