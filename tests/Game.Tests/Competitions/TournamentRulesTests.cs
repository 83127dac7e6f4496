/*
 * Checks the rules of the tournaments on their data, without opening a screen. Each case starts
 * from a new draw made by Restart with save: false, then gets its results from Fix, PlayUpTo or
 * SimulateMatch, and reads back tables, eliminations or placings. Slots, groups, days and places
 * count from 0.
 */
using Fieldora.Playtest;
using Round = Fieldora.Tournament.Round;

namespace Fieldora.Tests;

/// <summary>Draws, tables, placings and simulated results.</summary>
public sealed class TournamentRulesTests
{
    [Fact]
    public void DrawsAndFixtureListsAreFair() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup cup = WorldCup.Restart(save: false);
        List<Countries.CountryData> seeds = Countries.SortedByBaseRank(false)[..8];
        Assert.Equal(32, cup.groups.SelectMany(group => group.teams).Select(team => team.countryData).Distinct().Count());
        Assert.All(cup.groups, group => Assert.Single(group.teams, team => seeds.Contains(team.countryData)));
        // Four different teams are the team itself and its three opponents.
        Assert.All(cup.teams, team =>
            Assert.Equal(4, cup.MatchesInRound(Round.Group, team).SelectMany(match => match.teams).Distinct().Count()));
        Assert.Equal((48, 1, 4), (cup.matches.Count, cup.MatchesOnDay(0).Count, cup.MatchesOnDay(14).Count));
        Assert.Same(cup.teams[16], cup.userTeam);

        WorldLeague league = WorldLeague.Restart(save: false);
        // Twenty teams with 19 opponents each give 380 ordered pairs, so each pair meets once at
        // either side.
        Assert.Equal(380, league.matches.Select(match => (match.teams[0], match.teams[1])).Distinct().Count());
        // Twenty different teams on a day mean that nobody rests.
        Assert.All(Enumerable.Range(0, 38), day =>
            Assert.Equal(20, league.MatchesOnDay(day).SelectMany(match => match.teams).Distinct().Count()));
        Assert.Same(league.teams[19], league.userTeam);
    });

    [Fact]
    public void TablesBreakTiesByGoalsThenMeetingsThenSlots() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Assert.Equal([0, 1, 2, 3], Order());
        // Slots 3 and 1 both have a win, with goal differences of +2 and +1; slots 0 and 2 have
        // lost by one and by two.
        Assert.Equal([3, 1, 0, 2], Order((3, 2, 3, 1), (1, 0, 1, 0)));
        // The differences are now level in pairs, so goals scored decide: 2 against 1 for the
        // winners, 1 against 0 for the losers.
        Assert.Equal([3, 1, 2, 0], Order((3, 2, 2, 1), (1, 0, 1, 0)));
        // Slots 0 and 1 each have three points and goals of 1-1, so slot 1 goes ahead for having
        // beaten slot 0.
        Assert.Equal([3, 1, 0, 2], Order((1, 0, 1, 0), (3, 1, 1, 0), (0, 2, 1, 0)));
        // Four equal draws leave nothing to separate the teams, and the slots keep their order.
        Assert.Equal([0, 1, 2, 3], Order((3, 0, 1, 1), (2, 1, 1, 1)));

        static IEnumerable<int> Order(params (int, int, int, int)[] results)
        {
            WorldCup cup = WorldCup.Restart(save: false);
            cup.Fix(group: 0, results);
            return cup.CalcGroupStats(0, sort: true).Select(row => cup.groups[0].TeamIndex(row.team));
        }
    });

    [Fact]
    public void ATeamLeavesItsGroupOnlyWhenTwoOthersAreCertainToFinishAboveIt() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Slots 1 and 2 have six points each, and slot 0 can reach only three.
        Assert.True(IsSlotZeroOut((0, 1, 0, 1), (0, 2, 0, 1), (1, 3, 1, 0), (2, 3, 1, 0)));
        // Here slot 2 has three points, which slot 0 can still equal by beating slot 3.
        Assert.False(IsSlotZeroOut((0, 1, 0, 1), (0, 2, 0, 1), (1, 3, 1, 0), (2, 3, 0, 1)));

        // Slot 0 has finished third on goals, behind slot 2, which has yet to play slot 3.
        (int, int, int, int)[] waiting = [(0, 1, 0, 1), (0, 2, 0, 1), (0, 3, 1, 0), (1, 2, 1, 0), (1, 3, 9, 0)];
        Assert.False(IsSlotZeroOut(waiting));
        // Losing 0-3 takes slot 2 to a difference of -3, behind slot 0 with -1 on the same three
        // points. A draw, as in the next case, gives slot 2 a fourth point.
        Assert.False(IsSlotZeroOut([.. waiting, (2, 3, 0, 3)]));
        Assert.True(IsSlotZeroOut([.. waiting, (2, 3, 0, 0)]));

        static bool IsSlotZeroOut(params (int, int, int, int)[] results)
        {
            WorldCup cup = WorldCup.Restart(save: false);
            cup.Fix(group: 0, results);
            return cup.IsTeamEliminated(cup.groups[0].teams[0]);
        }
    });

    [Fact]
    public void ThePlacingFollowsTheRoundInWhichTheUserFirstLost() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        (Round[] Lost, int Placing)[] careers =
        [
            ([], 0), ([Round.Final], 1), ([Round.SemiFinals], 2), ([Round.SemiFinals, Round.ThirdPlace], 3),
            ([Round.QuarterFinals], 9), ([Round.RoundOf16], 13), ([Round.Group], 19),
        ];
        // Placing 0 is the champion and 3 the fourth. The user wins each round that is not listed
        // as lost.
        foreach ((Round[] lost, int placing) in careers)
        {
            WorldCup cup = WorldCup.Restart(save: false);
            cup.continueIfUserEliminated = true;
            cup.PlayUpTo(62, round => !lost.Contains(round));
            // Matches 62 and 63, for third place and the title, are still to come. A beaten
            // semi-finalist therefore is not out yet, and only placings above 3 are.
            Assert.Equal((Round.ThirdPlace, placing > 3), (cup.round, cup.CheckUserTeamEliminated()));

            cup.PlayUpTo(64, round => !lost.Contains(round));
            Assert.Equal((placing, placing == 0), (cup.CalcTeamPos(cup.userTeam), cup.IsUserTeamTournyWinner()));
            // Group 12 is a knockout pairing: the winner of group 1 meets the runner-up of group
            // 0.
            Assert.Equal([cup.CalcGroupStats(1, true)[0].team, cup.CalcGroupStats(0, true)[1].team], cup.groups[12].teams);
        }
    });

    [Fact]
    public void SimulatedResultsAddUpAndFavourTheStrong() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldLeague league = WorldLeague.Restart(save: false);
        WorldCup cup = WorldCup.Restart(save: false);
        league.matches.ForEach(league.SimulateMatch);
        cup.matches.ForEach(cup.SimulateMatch);

        Assert.All(league.matches.Concat(cup.matches), match =>
        {
            Assert.Equal(match.scores, Enumerable.Range(0, 2).Select(side => match.goals.Count(goal => goal.teamIndex == side)));
            // OrderBy is stable, so the two lists are equal only if the goals already stand in
            // order of time.
            Assert.Equal(match.goals.OrderBy(goal => goal.time), match.goals);
            Assert.All(match.goals, goal =>
                Assert.True(goal is { time: >= 1 and <= 91, playerIndex: >= 1 and <= 10, playerName.Length: > 0 }));
        });
        // A negative winner means a draw, which the simulation allows in the league but not in the
        // cup, even in its group matches.
        Assert.Contains(league.matches, match => match.winner < 0);
        Assert.DoesNotContain(cup.matches, match => match.winner < 0);
        // Results vary from run to run, so ranges are checked: the first team among the top six,
        // the user's, in the last slot, among the bottom four.
        Assert.InRange(league.PositionInGroup(league.teams[0], league.groups[0]), 0, 5);
        Assert.InRange(league.PositionInGroup(league.userTeam, league.groups[0]), 16, 19);
    });
}
