namespace Fieldora.Scenes;

/// <summary>The league's one fixture list. One is enough, because teams are dealt into its slots at random.</summary>
public static class LeagueSeason
{
    private const int Slots = WorldLeague.numTeams;
    private const int DaysPerHalf = Slots - 1;

    public static void Build(Transform parent) =>
        new SceneObject(nameof(WorldLeagueFixtures), parent).AddComponent<WorldLeagueFixtures>().fixtureInts = [.. Fixtures()];

    /// <summary>The second half of the season repeats the first with home and away exchanged.</summary>
    private static IEnumerable<int> Fixtures() =>
        from day in Enumerable.Range(0, 2 * DaysPerHalf)
        from table in Enumerable.Range(0, Slots / 2)
        let pair = Meeting(day % DaysPerHalf, table)
        select day < DaysPerHalf
            ? WorldLeagueFixtures.Pack(day, pair.Home, pair.Away)
            : WorldLeagueFixtures.Pack(day, pair.Away, pair.Home);

    /// <summary>The circle method: the last slot stays put while the others move round it, mostly at home and away in turn.</summary>
    private static (int Home, int Away) Meeting(int day, int table)
    {
        int one = (day + table) % DaysPerHalf;
        int other = table == 0 ? Slots - 1 : (day - table + DaysPerHalf) % DaysPerHalf;
        return (table == 0 ? day : table) % 2 == 0 ? (one, other) : (other, one);
    }
}
