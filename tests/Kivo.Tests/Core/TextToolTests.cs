/*
 * Checks the text helpers: the command script parser, version ids, argument splitting, hashes,
 * Unicode handling and JSON. These are plain functions that need no running framework, so the
 * class stands without the base class that the scene tests use. Most cases are rows of input and
 * expected output, with lists joined into one string to keep them readable.
 */
using System.Globalization;

namespace Kivo.Tests;

/// <summary>Command scripts, versions, hashes and Unicode.</summary>
public sealed class TextToolTests
{
    /// <summary>
    /// Commands and unquoted parameters are lowered, a closing bracket ends a command even without
    /// a semicolon, and rem is dropped. Quotes hold a parameter together only for commands listed
    /// in QuoteCmds: say keeps "a, b" whole, while other splits it. A dash stands for a null
    /// parameter.
    /// </summary>
    [Theory]
    [InlineData("a(1,2);b;c(3)", "a 1|2; b -; c 3")]
    [InlineData("A(1, X)", "a 1| x")]
    [InlineData("REM(any note);;x(5);rem;y", "x 5; y -")]
    [InlineData("a()b(2)", "a -; b 2")]
    [InlineData("say(0,\"a, b\",1);other(\"a,b\")", "say 0|a, b|1; other \"a|b\"")]
    [InlineData("say(0,\"a, b);say(a,b\")", "say 0|a, b; say a|b\"")]
    public void ScriptsSplitIntoCommandsAndParameters(string script, string expected)
    {
        var output = new CmdParser.Output { QuoteCmds = ["say"] };
        CmdParser.Parse(script, ref output, reset: false);
        IEnumerable<string> commands =
            output.cmds.Zip(output.prams, (name, prams) => $"{name} {string.Join('|', prams.Select(pram => pram ?? "-"))}");
        Assert.Equal(expected, string.Join("; ", commands));
    }

    [Fact]
    public void ScriptsReadTheSameInEveryCulture()
    {
        CultureInfo original = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("tr-TR");
        CmdParser.Output output = CmdParser.Parse("IDLE(0.5,x)");
        (string?, float, int) read = (output.Cmd(0), output.ParsePramFloat(0, 0), output.ParsePramInt(0, 1, 7));
        // Restored before the assertion, so a failure can't leave the Turkish culture behind.
        CultureInfo.CurrentCulture = original;
        Assert.Equal(("idle", 0.5f, 7), read);
    }

    /// <summary>
    /// Numbers are padded to two digits and longer ones kept. A wrong prefix or a missing number
    /// gives an empty id.
    /// </summary>
    [Theory]
    [InlineData("WC3", "WC03")]
    [InlineData("WC100", "WC100")]
    [InlineData("WC-3", "WC-3")]
    [InlineData("WL03", "")]
    [InlineData("WCx", "")]
    public void VersionIdsAreNormalisedOrInvalid(string stored, string id) => Assert.Equal(id, new Ver("WC", stored).ID);

    /// <summary>
    /// Spaces and commas both separate, and runs of them count once. Only a quote at the start of
    /// an argument groups; one inside x"y is an ordinary character.
    /// </summary>
    [Theory]
    [InlineData(" a,, \"b c\" d", false, "a|b c|d")]
    [InlineData("a \"\" b", true, "a|\"\"|b")]
    [InlineData("a \"\" b", false, "a|b")]
    [InlineData("x\"y \"open, ended", false, "x\"y|\"open, ended")]
    public void CommandLinesSplitOutsideQuotes(string line, bool keepEmpty, string expected) =>
        Assert.Equal(expected, string.Join('|', Utils.SplitArgString(line, null, keepEmpty)));

    [Fact]
    public void HashesMatchTheirStoredValues()
    {
        Assert.Equal(511261354, Helper.GenerateHash("abcd".ToCharArray()));
        Assert.Equal(-1142815665, Helper.GenerateHash([1, 2]));
        Assert.Equal(0x43ed676aU, Helper.GenerateHash32([0x64636261], 1, 0));
        // Each step multiplies by 31 and adds the next character: 97 * 31 + 98 = 3105.
        Assert.Equal(3105, "ab".GetHashCodeMonoMethod());
    }

    [Fact]
    public void UnicodeIsMeasuredAndCleaned()
    {
        int categories = 0;
        Assert.Equal(3, Utils.GetNextTextElementLength("e\u0301\u0302 ", 0, ref categories));
        // The bits are numbered by UnicodeCategory: lowercase letter 1, non-spacing mark 5, space
        // separator 11. The space is included because it was examined to find the end, though it
        // isn't part of the length.
        Assert.Equal((1 << 1) | (1 << 5) | (1 << 11), categories);
        // Lone surrogate halves are dropped, while the complete pair stays.
        Assert.Equal("a\U0001F600b", Utils.StripInvalidUnicodeCharacters("\uDC00a\uD83D\U0001F600b\uD83D"));
        Assert.Equal("HTML Parser Test", "HTMLParserTest".CamelCaseToWords());
    }

    [Fact]
    public void EachJsonStyleReadsWhatItShould()
    {
        string json = KivoJson.ToJson(new Wrapper { data = [1, 2], Label = "x" }, KivoJson.JsonLib.MapperJson);
        Assert.Equal("x", KivoJson.ToObject<Wrapper>(json)!.Label);
        // This style fills the public field but not the property, so Label stays null.
        Assert.Null(KivoJson.ToObject<Wrapper>(json, KivoJson.JsonLib.VantorJson)!.Label);
        // With two type arguments the text is read as a Wrapper and its array is handed back.
        Assert.Equal([1, 2], KivoJson.ToObject<Wrapper, int[]>(json, KivoJson.JsonLib.VantorJson)!);
        Assert.Equal([1L, 1.5f, null], KivoJson.ToObject<List<object?>>("[1, 1.5, null]", KivoJson.JsonLib.TreeJson));
        Assert.Null(KivoJson.ToObject<Dictionary<string, object?>>("[]", KivoJson.JsonLib.TreeJson));
        Assert.Equal("", KivoJson.ToJson(1, (KivoJson.JsonLib)7));
    }

    private sealed class Wrapper
    {
        public int[] data = [];

        public string? Label { get; set; }
    }
}
