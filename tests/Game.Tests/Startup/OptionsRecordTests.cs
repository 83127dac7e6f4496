/*
 * Pins down the text in which the options are stored, so that records already on devices stay
 * readable. The first test writes through StoreOptions and reads back through InitOptions; the
 * second feeds altered copies of a current record to Apply. Reading a record fills the Data object
 * and also changes static values of GameOptions, so the assertions look at both.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The stored text of the options, new, old and damaged.</summary>
public sealed class OptionsRecordTests
{
    [Fact]
    public void TheStoredTextKeepsItsFormatAndReadsBack() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // The first name holds the characters that are hard to store: a letter outside ASCII, the
        // ¬ that the format uses as its quotation mark, a real quotation mark and a backslash.
        // Slashes separate the names.
        const string Names = "Zoë¬\"\\/1/2/3/4/5/6/7/8/9/10";
        (GameOptions.userPlayerNamesStr, GameOptions.WinRating) = (Names, 1f / 3f);
        _Global.StoreOptions();

        string text = CloudPrefs.OptionsData;
        Assert.StartsWith("{¬ballControl¬:¬Easy¬,¬camera¬:¬0¬,¬difficulty¬:¬Normal¬,¬gameTime¬:¬s45¬,", text);
        Assert.Contains(@"¬version¬:¬12¬,¬userPlayerNames¬:¬Zo\u00eb\u00ac\¬\\/1/", text);
        Assert.Contains("¬winRating¬:¬0.3333333¬", text);
        Assert.EndsWith("¬userBootsColour_new¬:¬024016024¬,¬SquadScrollSort¬:¬0¬,¬ShotModeSwipeCurve¬:¬True¬}", text);

        // The name is cleared first, so the next assertion can pass only if the text was really
        // read back.
        GameOptions.userPlayerNamesStr = "";
        _Global.InitOptions();
        Assert.Equal(Names, GameOptions.userPlayerNamesStr);
        Assert.Equal("Zoë¬\"\\", TeamsStore.GetTeam(Countries.customTeamIndex)!.allPlayers[0].setup.plrName);
    });

    [Fact]
    public void OldRecordsMigrateAndDamagedOnesApplyNothing() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Dictionary<string, string> current = OptionsText.Read(CloudPrefs.OptionsData)!;

        GameOptions.Data Read(string version) =>
            Apply(new(current) { ["version"] = version, ["teamIndex"] = "40", ["winRating"] = "4", ["camera"] = "2" });

        // The tuple is evaluated from left to right, so Read has run before WinRating is looked
        // at. Version 9 resets camera and rating; 10 moves team 40 to 42 and halves the rating
        // from 4 to 2; 11 only halves it; 12 changes nothing.
        Assert.Equal((0, -1f), (Read("9").camera, GameOptions.WinRating));
        Assert.Equal((42, 2f), (Read("10").teamIndex, GameOptions.WinRating));
        Assert.Equal((40, 2f), (Read("11").teamIndex, GameOptions.WinRating));
        Assert.Equal((40, 4f), (Read("12").teamIndex, GameOptions.WinRating));
        Assert.Equal(GameOptions.GameTime.s45, Apply(new(current) { ["gameTime"] = "_Max" }).gameTime);

        (string Key, string? Text)[] damages =
        [
            ("speed", "1"), ("sfxVol", null), ("totalmatcheswon", null), ("winRating", "NaN"),
            ("userPlayerNames", "a/b"), ("userBootsColour_new", "0240"), ("userCountryDataStr", "garbage"), ("FirstFreePack", "yes"),
        ];
        foreach ((string key, string? text) in damages)
        {
            // The record also carries a valid volume of 5. If it is still 100 after the exception,
            // nothing was applied before the damage was found. A null text stands for a missing
            // key and is filtered out below.
            Dictionary<string, string> record = new(current) { ["musicVol"] = "5", [key] = text! };
            Assert.Throws<FormatException>(() => Apply(record.Where(pair => pair.Value != null).ToDictionary()));
            Assert.Equal(100, GameOptions.musicVol);
        }
    });

    private static GameOptions.Data Apply(Dictionary<string, string> record)
    {
        var data = new GameOptions.Data();
        data.FromDic(record);
        return data;
    }
}
