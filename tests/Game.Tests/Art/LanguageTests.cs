/*
 * Compares each language's text table with the English one and checks its wording against layout
 * rules and the fonts' character sets. Most tests run once per entry in Languages, reading the
 * table through Texts.Read after the constructor has registered the content. A failure therefore
 * points to a translation, or to a font that lacks a letter.
 */
using System.Text.RegularExpressions;
using Fieldora.Scenes;

namespace Fieldora.Tests;

/// <summary>The translations against the English texts and the fonts.</summary>
[Collection(InProcess.Collection)]
public class LanguageTests
{
    private const int PromptWords = 3;

    public LanguageTests() => GameContent.Register(new HeadlessHost());

    public static TheoryData<string> Languages => [.. Texts.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void ALanguageHasEachEnglishKeyOnceWithTheSamePlaceholders(string language)
    {
        var english = Texts.Read("en");
        var table = Texts.Read(language);
        string[] lines = AssetFiles.ReadText($"text/{language}.txt").Split('\n');

        Assert.Empty(english.Keys.Except(table.Keys));
        Assert.Empty(table.Keys.Except(english.Keys));
        // A finished table can hold a key only once, so duplicates show up only when each line is
        // parsed by itself.
        Assert.Distinct(lines.SelectMany(line => Texts.Parse(language, line).Keys));
        // Placeholders are compared sorted, so a translation may reorder {0} and {1} but not drop
        // or repeat one.
        Assert.DoesNotContain(
            table, entry => entry.Value.Length == 0 || Placeholders(entry.Value) != Placeholders(english[entry.Key]));
    }

    /// <summary>
    /// The pattern matches ordinary spaces, as in "5 @" or "{0} *". A non-breaking space passes,
    /// since no line can break there.
    /// </summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void NoLineCanBreakBeforeAPunctuationMarkOrBetweenAnAmountAndItsSign(string language) =>
        Assert.DoesNotContain(Texts.Read(language), entry => Regex.IsMatch(entry.Value, @" [!?:;]|[\d}] [@*]"));

    [Fact]
    public void BothFontsHaveEveryLetterOfEveryLanguage()
    {
        UIManager.Create();
        char[] letters = [.. Texts.Languages.SelectMany(language => Texts.Read(language).Values).SelectMany(text => text).Distinct()];

        foreach (UIFontStyle style in new[] { BakedArt.BodyFont, BakedArt.DisplayFont })
        {
            style.EnsureInitialised();
            // A line break is laid out and not drawn, so it needs no glyph.
            Assert.DoesNotContain(letters, letter => letter != '\n' && !style.font.FontInfo!.characterMap.ContainsKey(letter));
        }
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void APromptIsAtMostThreePlainWordsInCapitals(string language)
    {
        // Prompts are recognised by key: HUD texts except those starting with CLICK, and tutorial
        // titles.
        var prompts = Texts.Read(language)
            .Where(entry => Regex.IsMatch(entry.Key, @"^TXT_(HUD_\[(?!CLICK )|TutorialManager_\[TITLE )"));

        // Without this, renamed keys would leave nothing to check and the test would still pass.
        Assert.NotEmpty(prompts);
        // Words are counted by ordinary spaces. Lowercase letters, markup and line breaks are
        // refused.
        Assert.DoesNotContain(
            prompts, entry => entry.Value.Split(' ').Length > PromptWords || Regex.IsMatch(entry.Value, @"[\p{Ll}<\n]"));
    }

    /// <summary>Arguments, stray braces, and the signs for coin and star, in any order.</summary>
    private static string Placeholders(string text) =>
        string.Concat(Regex.Matches(text, @"\{\d\}|[{}@*]").Select(match => match.Value).Order(StringComparer.Ordinal));
}
