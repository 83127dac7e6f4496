namespace Fieldora;

/// <summary>The league's fixture lists: whole seasons, one packed number to a fixture.</summary>
public sealed class WorldLeagueFixtures : Component
{
    public const int SeasonLength = WorldLeague.numTeams * (WorldLeague.numTeams - 1);

    private const int HomeShift = 16;
    private const int AwayShift = 24;

    public int[] fixtureInts = [];

    public static int Pack(int day, int homeSlot, int awaySlot) => day | homeSlot << HomeShift | awaySlot << AwayShift;

    /// <summary>Any number from 0 up picks a season.</summary>
    public List<Tournament.Match.Fixture> GetSeasonFixtures(int season)
    {
        int start = season % (fixtureInts.Length / SeasonLength) * SeasonLength;
        return [.. fixtureInts[start..(start + SeasonLength)].Select(Unpack)];
    }

    private static Tournament.Match.Fixture Unpack(int packed) =>
        new(Tournament.Round.League, (ushort)packed, 0, (byte)(packed >> HomeShift), (byte)(packed >> AwayShift));
}
