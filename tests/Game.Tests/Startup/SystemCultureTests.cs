using System.Globalization;
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The game under other cultures' numbers and letter case.</summary>
public class SystemCultureTests
{
    /// <summary>German writes a decimal comma, and Turkish has two letters i: both trip up careless parsing and casing.</summary>
    [Fact]
    public void TheGameRunsTheSameWhateverTheCultureOfTheProcess()
    {
        Assert.Equal("İ 0,5", string.Format(new CultureInfo("tr-TR"), "{0} {1}", "i".ToUpper(new CultureInfo("tr-TR")), 0.5));

        var expected = PlayAFriendly("en-GB");

        Assert.Equal(expected, PlayAFriendly("de-DE"));
        Assert.Equal(expected, PlayAFriendly("tr-TR"));
    }

    /// <summary>The figures of the match and the content of each saved file, by name.</summary>
    private static SortedDictionary<string, string> PlayAFriendly(string culture)
    {
        using var sandbox = new Sandbox();
        Dictionary<string, double> figures = [];
        CultureInfo usual = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try
        {
            sandbox.Run(game => figures = new Friendlies(game, UserKind.Cpu).Play(1).Values);
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }

        var outcome = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (string path in Directory.GetFiles(sandbox.DataFolder, "*", SearchOption.AllDirectories))
        {
            outcome[Path.GetRelativePath(sandbox.DataFolder, path)] = File.ReadAllText(path);
        }

        Assert.NotEmpty(outcome);
        Assert.Equal((1, 0), (figures["finished"], figures["errors"]));
        foreach ((string name, double value) in figures)
        {
            outcome[name] = value.ToString(CultureInfo.InvariantCulture);
        }

        return outcome;
    }
}
