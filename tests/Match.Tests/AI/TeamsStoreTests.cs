/*
 * Checks the teams that TeamsStore builds and the DynamicDifficulty tables that scale players by
 * win rating and round. Building takes several frames, so a test waits for TeamsStore.isInit
 * before it reads the list, and waits again after ResetDirtyTeams. The user's club is the last of
 * the 43 teams, behind the countries. The missing scene test skips the boot and drives SetupTeam
 * by hand instead.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The teams that are built for the countries and the club, and their difficulty.</summary>
public class TeamsStoreTests
{
    [Fact]
    public void EveryCountryGetsARankedTeamOfElevenNamedPlayers() => Sandbox.Play(game =>
    {
        game.WaitUntil(() => TeamsStore.isInit);
        List<Team> teams = TeamsStore.teams;
        PlayerSetup[] footballers = [.. teams.SelectMany(team => team.allPlayers).Select(player => player.setup)];

        // 43 teams of 11 make 473, so no name may occur twice.
        Assert.Equal(473, footballers.DistinctBy(footballer => footballer.plrName).Count());
        Assert.Equal([.. Enumerable.Range(1, 42), 45], teams.Select(team => team.setup.worldRanking).Order());
        // World rankings have a gap between 42 and 45, while rank closes it and is negative: the
        // club, ranked 45, gets -43. The range with the gap left in is 45 - 1 = 44.
        Assert.Equal(Enumerable.Range(1, 43), teams.OrderBy(team => team.setup.worldRanking).Select(team => -team.rank));
        Assert.Equal(44, TeamsStore.gappyRankRange);
        Assert.All(footballers, footballer =>
            Assert.Equal(PlayerSetup.PlayerTypeForPositionInd(footballer.index, false), footballer.PlayerType()));
        Assert.All(teams, team => Assert.Equal(TeamSetup.defaults!.maxBlockers, team.setup.maxBlockers));
        Assert.All(teams, team =>
            Assert.NotEqual(team.setup.countryData.coloursHome.stripA, team.setup.countryData.coloursAway.stripA));
        Assert.All(teams.Where(team => team.setup.homeKitCode == (int)Scenes.TeamSheet.KitClass.Light), team =>
            Assert.InRange(team.setup.countryData.coloursAway.stripA.Luminance, 0, 0.5f));

        // Codes must match in case, team names need not. Indexes run from 0 to 42, so 43 finds
        // nothing.
        Assert.Same(TeamsStore.GetTeam("ESP"), TeamsStore.GetTeamByTeamName("spain"));
        Assert.Null(TeamsStore.GetTeam("esp"));
        Assert.Null(TeamsStore.GetTeam(43));
        Assert.Same(teams[^1], TeamsStore.GetTeamByTeamName("User Team"));
    });

    [Fact]
    public void ADirtyClubIsRebuiltFromItsOwnSceneEvenUnderACountrysCode() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        Team club = TeamsStore.teams[^1];
        Team brazil = TeamsStore.GetTeam("BRA")!;
        // The club now shares Brazil's code, so a rebuild that looked teams up by code could
        // replace the wrong one.
        club.shortTeamName = Countries.userCountryData.codeName = "BRA";
        club.lineup.formationType = TeamSetup.Formations.Formation_3_6_1;
        club.dirty = true;

        TeamsStore.ResetDirtyTeams();
        // The dirty club is gone at once, and its place stays empty until the rebuild is done.
        Assert.Null(TeamsStore.GetTeam(Countries.customTeamIndex));
        game.WaitUntil(() => TeamsStore.isInit);

        // The local still holds its reference, so this comparison is true only because a destroyed
        // team counts as equal to null.
        Assert.True(club == null && brazil != null);
        Assert.Equal(45, TeamsStore.teams[^1].setup.worldRanking);
        // The formation comes from the scene again, and the 3-6-1 set above is lost.
        Assert.Equal(TeamSetup.Formations.Formation_3_4_3_Flat, TeamsStore.teams[^1].lineup.formationType);
    });

    [Fact]
    public void AMissingDefaultSceneStopsTheGameInsteadOfHangingIt() => Sandbox.Play(
        game =>
        {
            Runtime.Stop();
            Runtime.Start(new HeadlessHost());
            var errors = new List<string>();
            Log.Written += (_, line) => errors.Add(line);
            game.ExpectError("Can't load default team");

            // SetupTeam is an iterator and runs nothing before MoveNext. False means it ended in
            // its first step rather than yielding to wait for a scene that never comes.
            Assert.False(TeamsStore.SetupTeam(Countries.GetData(0)).MoveNext());
            Assert.Contains("Can't load default team Team_Default for country ALG", Assert.Single(errors));
            Assert.True(App.QuitRequested);
        },
        new SessionOptions { Boot = false });

    [Fact]
    public void DifficultyFollowsTheWinRatingAndTheRoundAndToleratesEmptyTables() => Sandbox.Play(game =>
    {
        game.WaitUntil(() => TeamsStore.isInit);
        DynamicDifficulty tables = DynamicDifficulty.Instance;
        // The row taken is the highest one not above the rating, so 7 gives row 6; a rating below
        // the table gets the first row.
        Assert.Equal([0, 6, 6, 15], new[] { -1, 6, 7, 20 }.Select(rating => tables.winRateMapForWinRating(rating)!.winRating));
        Assert.Equal(14, DynamicDifficulty.RankModifierForRound(Tournament.Round.Final));
        Assert.Equal(0, DynamicDifficulty.RankModifierForRound(Tournament.Round.League));

        const PlayerSetup.StickerStatType Stat = PlayerSetup.StickerStatType.Def_StepSpeed;
        float[] values = tables.winRateStatMults[0]!.values;
        // The index is the rating plus one, held between 0 and 16: -5 and -1 give 0, 0 gives 1 and
        // 30 gives 16.
        Assert.Equal(
            [values[0], values[0], values[1], values[16]],
            new[] { -5, -1, 0, 30 }.Select(rating => DynamicDifficulty.PlayerStatMultForWinRating(Stat, rating)));
        Assert.Equal(1f, DynamicDifficulty.PlayerStatMultForWinRating(PlayerSetup.StickerStatType.None, 5));

        // Init replaces the tables that the static methods read, so this has to come last. Empty
        // tables give neutral results, 0 for the rank and 1 for the multiplier.
        DynamicDifficulty.Init(new SceneObject("Unauthored").AddComponent<DynamicDifficulty>());
        Assert.Equal(0, DynamicDifficulty.RankModifierForRound(Tournament.Round.Final));
        Assert.Equal(1f, DynamicDifficulty.PlayerStatMultForWinRating(Stat, 5));
    });
}
