/*
 * Writes the cup to a record and restores it from one. The record holds no field names, so both
 * methods must keep the same order: counts and progress, then teams, groups, fixtures, matches,
 * the teams going through and the prize flag. While reading, the counts are checked against the
 * bracket, and each later part builds on the earlier ones, as fixtures refer to groups and groups
 * to teams.
 */
namespace Fieldora;

public sealed partial class WorldCup
{
    /// <summary>
    /// Marks an empty place among the teams going through; it is read back as null.
    /// </summary>
    private const int Nobody = -1;

    internal override void WriteRecord(RecordWriter record)
    {
        record.Add(teams.Count, groups.Count, fixtures.Count, matches.Count, (int)round, matchIndex, lastMatch?.index ?? -1);
        record.Add(nextKnockoutRoundTeams.Count).Add(continueIfUserEliminated);
        teams.ForEach(team => record.Add(RecordedCode(team)).Add(team.eliminated));
        groups.ForEach(group =>
            record.Add((int)group.round, group.teams.Count).Add(group.teams.Select(team => team.countryData.index)));
        fixtures.ForEach(fixture =>
            record.Add((int)fixture.round, fixture.dayIndex, fixture.groupIndex, fixture.groupTeam0Index, fixture.groupTeam1Index));
        WriteMatches(record);
        record.Add(nextKnockoutRoundTeams.Select(team => team?.countryData.index ?? Nobody));
        record.Add(completionPrizesAwarded.ToString());
    }

    internal override void ReadRecord(RecordReader record, int version)
    {
        // The constructor has already drawn a new cup, and the loops below run until the lists
        // reach their full length, so they must start from empty lists.
        ClearDraw();
        record.Expect(TeamCount);
        // The record counts all groups together; what exceeds the eight tables is ties. The + 1
        // lets the full count of 24 through.
        int ties = record.Index(GroupCount + TieCount + 1) - GroupCount;
        int fixtureCount = GroupFixtures().Count() + ties;
        // Expected twice, for the fixtures and then the matches, as there is one match to each
        // fixture. With 12 ties both counts are 48 + 12 = 60.
        record.Expect(fixtureCount);
        record.Expect(fixtureCount);
        (round, matchIndex) = ((Round)record.Int(), record.Int());
        // The quarter-finals need 8 + 4 = 12 ties and the last two rounds 16. Round.Exit does not
        // tell how far the cup came, so there any count from 0 up will do.
        record.Require(ties >= 0 && (round == Round.Exit || ties == TiesMadeBy(round)), "the round does not fit the bracket");
        int lastMatchIndex = record.Int();
        int throughCount = record.Index(TeamCount);
        continueIfUserEliminated = record.Flag();

        while (teams.Count < TeamCount)
        {
            // The call on the left runs before the flag on the right is read, which matches the
            // order in which WriteRecord adds them.
            ReadEntrant(record).eliminated = record.Flag();
        }

        ReadGroups(record, ties);
        ReadFixtures(record, fixtureCount);
        ReadMatches(record, lastMatchIndex);
        // The list is built at once, not lazily, so its numbers are consumed before the prize flag
        // is read.
        nextKnockoutRoundTeams =
            [.. Enumerable.Range(0, throughCount)
                .Select(_ => record.Int() is not Nobody and int country ? TeamAt(record, country) : null)];
        // Versions 1 and 2 get a fixed answer and nothing is read for them; later ones end with
        // the flag as text.
        completionPrizesAwarded = version switch
        {
            1 => false,
            2 => true,
            _ => record.TrueOrFalse(),
        };
        NameAll();
    }

    /// <summary>How many ties exist during a round, or -1 for a round that the cup does not have.</summary>
    private static int TiesMadeBy(Round rnd) => rnd switch
    {
        Round.ThirdPlace or Round.Final => TieCount,
        >= Round.Group and <= Round.SemiFinals => Bracket.Count(pairing => pairing.Round <= rnd),
        _ => -1,
    };

    private void ReadGroups(RecordReader record, int ties)
    {
        // The expected rounds come from the bracket, not the record: with 12 ties, eight tables,
        // eight ties of the round of 16 and four quarter-finals. A group out of that order would
        // put the letters in Bracket out of step.
        foreach (Round rnd in Enumerable.Repeat(Round.Group, GroupCount).Concat(Bracket.Take(ties).Select(pairing => pairing.Round)))
        {
            int size = rnd == Round.Group ? GroupSize : 2;
            record.Expect((int)rnd);
            record.Expect(size);
            ReadGroup(record, rnd, size);
        }
    }

    private void ReadFixtures(RecordReader record, int count)
    {
        while (fixtures.Count < count)
        {
            (var rnd, int day, Group group) = ((Round)record.Int(), record.Int(), groups[record.Index(groups.Count)]);
            record.Require(rnd == group.round, "a fixture differs from its group");
            ReadFixtureSlots(record, day, group);
        }
    }
}
