/*
 * Creates the league and gives access to its single saved instance. The constructor picks the
 * entrants, shuffles them into the slots of one table, takes a ready-made season of fixtures and
 * generates the matches. Since fixtures name slots, the table must exist before the matches are
 * made. The static methods pass on to Saved, which keeps the current league.
 */
namespace Fieldora;

/// <summary>The 20-team league: one table, and every team at home to every other.</summary>
public sealed partial class WorldLeague : Tournament
{
    public const string MenuName = "Menus_WorldLeague";
    public const int numTeams = 20;

    private const string GroupName = "League Group";
    /// <summary>
    /// With four entries in PlacesPerTier, the draw reaches over the first 40 nations, and the
    /// entries have to add up to numTeams.
    /// </summary>
    private const int TierSize = 10;

    /// <summary>How many of each ten nations take part, strongest ten first.</summary>
    private static readonly int[] PlacesPerTier = [10, 5, 3, 2];

    private static readonly SavedTournament<WorldLeague> Saved = new(
        CloudPrefs.WorldLeagueSlot,
        new Ver("WL", 3),
        oldestVersion: 3,
        () => CloudPrefs.WorldLeagueData,
        text => CloudPrefs.WorldLeagueData = text);

    public WorldLeague()
    {
        (name, type, round) = (RoundName(Round.League), Type.WorldLeague, Round.League);
        DrawEntrants();
        var places = new MathMisc.RandIndexes(numTeams);
        // The order in teams follows strength, so the slots are drawn separately; this decides
        // which team plays which of the season's fixture lists.
        AddGroup(round, teams.Select(_ => teams[places.Next()])).name = GroupName;
        // Any number from 0 up will do, as it is reduced to one of the packed seasons by
        // remainder.
        fixtures = _Global.WorldLeagueFixtures.GetSeasonFixtures(Rng.Range(0, int.MaxValue));
        GenerateMatchesForRound(round);
        FEManager.GetMenu(MenuName)?.OnNewWorldLeague();
    }

    public static WorldLeague? GetTournament() => Saved.Current;

    public static WorldLeague StartOrContinue(int countryTeamIndex) => Saved.StartOrContinue(countryTeamIndex);

    public static WorldLeague Restart(bool save) => Saved.Restart(save);

    public static new void Save() => Saved.Save();

    public static void OnNewCloudValues() => Saved.OnNewCloudValues(onScreen: FEManager.CurrentMenu is GameMenuWorldLeague);

    public override string FrontendLevel(bool fromGame) => MenuName;

    public override string RoundName(Round rnd) => _Global.TextMsg("TXT_[WORLD LEAGUE]");

    public override bool OnRoundEnd(Round rnd) => true;

    /// <summary>
    /// Each team has 38 matches, so the chest comes when the user has played exactly 19. Before and
    /// after that the answer is null.
    /// </summary>
    public override Gacha2? ChestForLatestResult() =>
        CalcRoundStats(Round.League, userTeam).pld == MatchesInRound(Round.League, userTeam).Count / 2
            ? ShopStore.FindTournamentRewardGacha2(this, "Midseason")
            : null;

    private void DrawEntrants()
    {
        List<Countries.CountryData> nations = Countries.SortedByBaseRank(inclUserTeam: false);
        foreach ((int tier, int places) in PlacesPerTier.Index())
        {
            var candidates = new MathMisc.RandIndexes(TierSize, start: tier * TierSize);
            for (int place = 0; place < places; place++)
            {
                // The first ten all take part, so they need no draw. The second tier draws five
                // from places 10 to 19, the third three from 20 to 29, the last two from 30 to 39.
                AddTeam(nations[tier == 0 ? place : candidates.Next()]);
            }
        }

        // Finds the first entrant whose rank is no higher than the user's country's, so the user's
        // team is entered near its own strength. If every entrant ranks higher, FindIndex gives -1
        // and the last place, 19, is used.
        int firstNoBetter = teams.FindIndex(team => team.countryData.baseRank <= UserCountry.baseRank);
        EnterUserTeam(firstNoBetter >= 0 ? firstNoBetter : numTeams - 1);
    }
}
