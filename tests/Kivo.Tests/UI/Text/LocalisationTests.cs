/*
 * Checks text look-up through the static TextManager and the choice of language by
 * LanguageManager. Most tests load the small database below and then read messages back after
 * changing the language, the key remaps or the database itself. Remaps and token delegates are
 * removed at the end of the test that sets them.
 */
namespace Kivo.Tests;

/// <summary>Looking texts up by language.</summary>
public class LocalisationTests : DrawingTest
{
    /// <summary>
    /// German has no "Hi", which lets a test tell a missing key from a translated one.
    /// </summary>
    private const string Database = """{"en": {"Rank": "Rank {0}", "Hi": "Hi [me], [me]"}, "de": {"Rank": "Platz {0}"}}""";

    [Fact]
    public void AppendingReadsOnlyTheSelectedLanguage()
    {
        TextManager.Load(Database);
        // The number under "version" would be malformed as a language, but it is passed over
        // because English is selected. Keys that are not appended keep their text.
        TextManager.Append("""{"version": 3, "en": {"Rank": "Place"}}""");

        Assert.Equal(("Place", "Hi [me], [me]"), (TextManager.Msg("Rank"), TextManager.Msg("Hi")));
    }

    [Fact]
    public void MessagesComeFromTheSelectedLanguageAndUnknownKeysPassThrough()
    {
        TextManager.Load(Database);
        TextManager.SetLanguage("de");
        // An unknown language is refused and German stays. A key it lacks then comes back as
        // itself, not as the English text, and placeholders in such a key are still filled.
        TextManager.SetLanguage("xx");

        Assert.Equal("Platz 1.5", TextManager.Msg("Rank", 1.5f));
        Assert.Equal("Hi", TextManager.Msg("Hi"));
        Assert.Equal("Ready 3", TextManager.Msg("Ready {0}", 3));

        TextManager.Load(Database);
        Assert.Equal("en", TextManager.GetLanguage());

        TextManager.Unload();
        Assert.Equal("TextManager.Msg(\"K\") : no language set!", TextManager.Msg("K"));
    }

    [Fact]
    public void RemapsAndTokensRewriteALookUp()
    {
        TextManager.Load(Database);
        TextManager.SetMsgKeyRemaps(["Hello", "Hi"]);
        TextManager.RegisterTokenDelegate("[me]", (_, key) => key);

        // The remap leads "Hello" to the text of "Hi", yet the token delegate receives the key
        // that was asked for. GetHasMessage does not follow the remap.
        Assert.Equal("Hi Hello, Hello", TextManager.TokenisedMsg("Hello"));
        Assert.False(TextManager.GetHasMessage("Hello"));

        TextManager.SetMsgKeyRemaps([]);
        TextManager.RemoveTokenDelegate("[me]", null);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"en": null}""")]
    [InlineData("""{"en": {"Rank": 3}}""")]
    [InlineData("""{"en": {"Rank": null}}""")]
    public void AMalformedDatabaseIsReportedAndChangesNoText(string json)
    {
        TextManager.Load(Database);
        TextManager.Load(json);

        Assert.Equal("Rank 2", TextManager.Msg("Rank", 2));
        // Each bad database logs exactly one problem. It is cleared afterwards because Dispose
        // would otherwise fail the test.
        Assert.Single(Problems);
        Problems.Clear();
    }

    /// <summary>
    /// A regional entry wins where there is one, otherwise the plain language is used; Taiwan leads
    /// to the traditional script. Locales that name no language give English.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", "pt-br")]
    [InlineData("pt-PT", "pt")]
    [InlineData("zh-TW", "zh-hant")]
    [InlineData("tr-TR", "tr")]
    [InlineData("C", "en")]
    [InlineData("POSIX", "en")]
    [InlineData("", "en")]
    public void TheDeviceLanguageComesFromTheLocale(string locale, string language)
    {
        Start(new HeadlessHost { Locale = locale });

        Assert.Equal(language, LanguageManager.Instance.SystemLanguage);
    }

    [Fact]
    public void OnlyASupportedLanguageBecomesTheGames()
    {
        var languages = LanguageManager.Instance;
        languages.SetLanguageDic(new()
        {
            ["us"] = new("American", "us", "en-US", false, false, 0),
            ["xx"] = new("Nowhere", "xx", "not a culture", true, true, 0),
        });

        // The invalid culture name does not stop "xx" from being chosen, and numbers still get
        // comma groups. Refusing the unlisted "fr" keeps "xx", whereas refusing the listed "us"
        // leaves no game language.
        Assert.True(languages.SetLanguage("xx"));
        Assert.False(languages.SetLanguage("fr"));
        Assert.Equal(("xx", "1,234,567"), (languages.GameLanguage, languages.FormatNumberForGameCulture(1234567)));
        Assert.False(languages.SetLanguage("us"));
        Assert.Equal("", languages.GameLanguage);
    }
}
