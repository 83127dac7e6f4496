/*
 * Builds the cup's opening state: who takes part, which group and slot each side gets, and when
 * the group matches are played. DrawEntrants has to run before DrawGroups, because the groups are
 * made from positions in teams: the first eight are the seeds, the other 24 fill the remaining
 * slots. GroupFixtures depends on neither, since it names slots and not teams.
 */
namespace Fieldora;

public sealed partial class WorldCup
{
    private const int TeamCount = GroupCount * GroupSize;
    /// <summary>
    /// Lies past places 0 to 7, so the place offered to the user's team is not one of the seeds'.
    /// </summary>
    private const int NewcomerPlace = 16;

    /// <summary>For each group, the days on which its slots meet.</summary>
    private static readonly (int Day, int Home, int Away)[][] GroupSchedule =
    [
        [(0, 0, 2), (1, 1, 3), (5, 0, 1), (6, 3, 2), (11, 2, 1), (11, 3, 0)],
        [(1, 2, 0), (1, 1, 3), (6, 3, 0), (6, 2, 1), (11, 0, 1), (11, 3, 2)],
        [(2, 0, 1), (3, 2, 3), (7, 0, 2), (7, 3, 1), (12, 3, 0), (12, 1, 2)],
        [(2, 1, 0), (2, 3, 2), (7, 1, 3), (8, 2, 0), (12, 2, 1), (12, 0, 3)],
        [(3, 1, 2), (3, 0, 3), (8, 1, 0), (8, 3, 2), (13, 3, 1), (13, 2, 0)],
        [(3, 0, 2), (4, 3, 1), (9, 0, 3), (9, 1, 2), (13, 2, 3), (13, 1, 0)],
        [(4, 0, 2), (4, 3, 1), (9, 0, 3), (10, 1, 2), (14, 2, 3), (14, 1, 0)],
        [(5, 0, 1), (5, 2, 3), (10, 0, 2), (10, 3, 1), (14, 1, 2), (14, 3, 0)],
    ];

    /// <summary>
    /// The row number becomes the group index: (5, 0, 1) in the first row is day 5, group 0, slot 0
    /// against slot 1. Eight rows of six make 48 fixtures.
    /// </summary>
    private static IEnumerable<Match.Fixture> GroupFixtures() => GroupSchedule.SelectMany(
        (meetings, group) => meetings.Select(
            meeting => new Match.Fixture(Round.Group, meeting.Day, group, meeting.Home, meeting.Away)));

    /// <summary>The strongest nations are the seeds, one for each group; the rest qualify by lot.</summary>
    private void DrawEntrants()
    {
        List<Countries.CountryData> nations = Countries.SortedByBaseRank(inclUserTeam: false);
        var unseeded = new MathMisc.RandIndexes(nations.Count - GroupCount, start: GroupCount);
        for (int place = 0; place < TeamCount; place++)
        {
            AddTeam(nations[place < GroupCount ? place : unseeded.Next()]);
        }

        EnterUserTeam(NewcomerPlace);
    }

    private void DrawGroups()
    {
        var seeds = new MathMisc.RandIndexes(GroupCount);
        var others = new MathMisc.RandIndexes(TeamCount - GroupCount, start: GroupCount);
        while (groups.Count < GroupCount)
        {
            var slots = new TournyTeam[GroupSize];
            var freeSlots = new MathMisc.RandIndexes(GroupSize);
            for (int drawn = 0; drawn < GroupSize; drawn++)
            {
                // The first team drawn is the group's seed and the next three are others, so eight
                // groups use up exactly 8 and 24. The slot is drawn as well, so a seed may land in
                // any of the four.
                slots[freeSlots.Next()] = teams[(drawn == 0 ? seeds : others).Next()];
            }

            AddGroup(Round.Group, slots);
        }
    }
}
