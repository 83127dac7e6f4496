/*
 * Writes the league to a record and restores it, with both methods keeping the same order. There
 * is only one round and one table, so neither a round nor a group index is stored; the table is
 * the list of its teams' country indexes, in slot order.
 */
namespace Fieldora;

public sealed partial class WorldLeague
{
    internal override void WriteRecord(RecordWriter record)
    {
        record.Add(teams.Count, fixtures.Count, matches.Count, matchIndex, lastMatch?.index ?? -1);
        teams.ForEach(team => record.Add(RecordedCode(team)));
        record.Add(groups[0].teams.Select(team => team.countryData.index));
        fixtures.ForEach(fixture => record.Add(fixture.dayIndex, fixture.groupTeam0Index, fixture.groupTeam1Index));
        WriteMatches(record);
        record.Add(completionPrizesAwarded.ToString());
    }

    internal override void ReadRecord(RecordReader record, int version)
    {
        // Empties what the constructor drew, because the loops below stop when the lists are full.
        ClearDraw();
        // Counts are fixed for a league: 20 teams, then 380 fixtures and 380 matches.
        record.Expect(numTeams);
        record.Expect(WorldLeagueFixtures.SeasonLength);
        record.Expect(WorldLeagueFixtures.SeasonLength);
        matchIndex = record.Int();
        int lastMatchIndex = record.Int();
        while (teams.Count < numTeams)
        {
            ReadEntrant(record);
        }

        Group league = ReadGroup(record, Round.League, numTeams);
        // Not in the record, so it is set again here.
        league.name = GroupName;
        while (fixtures.Count < WorldLeagueFixtures.SeasonLength)
        {
            // The day is read as the argument is evaluated, so before the two slots that the
            // method reads itself, just as they were written.
            ReadFixtureSlots(record, day: record.Int(), league);
        }

        ReadMatches(record, lastMatchIndex);
        completionPrizesAwarded = record.TrueOrFalse();
    }
}
