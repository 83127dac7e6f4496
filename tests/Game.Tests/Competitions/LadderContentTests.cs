/*
 * Checks the authored challenges as data and by starting them in a running game. One test judges
 * each challenge's objectives against the time and score it starts with, another climbs the ladder
 * to test its star gates, and a third launches the matches and compares their opening with the
 * data. The Ladder property reads the live ChallengeManager, so each test first brings the game to
 * a menu.
 */
using Fieldora.Playtest;
using static Fieldora.Challenge;
using static Fieldora.Challenge.eObjectiveType;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>The authored ladder can be climbed.</summary>
public sealed class LadderContentTests
{
    /// <summary>
    /// Dividing the remaining time by this, rounded down, gives the most goals an objective may ask
    /// for: 14 minutes allow 2.
    /// </summary>
    private const int MinutesForAGoal = 5;

    private static Challenge[] Ladder => ChallengeManager.Instance.challenges;

    [Fact]
    public void EveryChallengeIsPossibleAndTheLadderGrowsHarder() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        Assert.Equal(135, Ladder.Length);
        // Names are compared after their first dot, as differing prefixes would make repeated
        // titles look distinct.
        Assert.Equal(135, Ladder.Select(chal => chal.Name_Str.Split('.', 2)[1]).Distinct().Count());
        // Each kind of objective up to _Max must appear somewhere on the ladder.
        Assert.Equal((int)_Max, Ladder.SelectMany(chal => chal.Objectives).DistinctBy(each => each.ObjectiveType).Count());
        Assert.All(Ladder, AssertPossible);

        Challenge[] promotions = [.. Ladder.Where(chal => chal.RecommendedRating > 0)];
        // A recommended rating marks a promotion, and these must fall on 15, 30 and so on up to
        // 135.
        Assert.Equal(Enumerable.Range(1, 9).Select(pitch => pitch * 15), promotions.Select(chal => chal.Hash));
        // Each promotion is paired with the next. Both ratings must rise strictly while the
        // opponent's world ranking number falls.
        Assert.All(promotions.Zip(promotions.Skip(1)), pair => Assert.True(
            pair.First.RecommendedRating < pair.Second.RecommendedRating
            && pair.First.WinRating < pair.Second.WinRating
            && RankingOf(pair.First) > RankingOf(pair.Second)));

        static int RankingOf(Challenge chal) => ChallengeManager.CalcCpuTeam(chal).setup.worldRanking;
    });

    [Fact]
    public void TwoStarsAChallengeOpenEveryGateAndOneDoesNot() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        Assert.Equal(1, ChallengeManager.CalcHighestUnlockedChallenge()!.Hash);
        LadderJourneys.ClimbTo(16, starsEach: 1);
        // With one star from each of the first 15, challenge 16 is next to be played but stays
        // locked, so the two results differ.
        Assert.Equal((15, 16), (ChallengeManager.CalcHighestUnlockedChallenge()!.Hash,
            ChallengeManager.CalcLowestUncompletedChallenge()!.Hash));
        // Climbing one rung at a time shows that two stars each are enough at every later gate,
        // not just at the last.
        for (int hash = 16; hash <= Ladder.Length; hash++)
        {
            LadderJourneys.ClimbTo(hash, starsEach: 2);
            Assert.Equal(hash, ChallengeManager.CalcHighestUnlockedChallenge()!.Hash);
        }
    });

    [Fact]
    public void EveryMatchChallengeStartsAsItIsWritten() => Sandbox.Play(game =>
    {
        game.ReachQuietLadder();
        foreach (Challenge chal in Ladder.Where(chal => !chal.IsTutorial))
        {
            game.Launch(chal.Hash);
            // The hash is on both sides so that a failure names the challenge.
            Assert.Equal(
                (chal.Hash, chal.UserStartScore, chal.CpuStartScore, chal.CpuTeamName, chal.UserTeamSide_index, OpeningOf(chal)),
                (chal.Hash, User.score, Cpu.score, Cpu.setup.teamName, User.playIndex, Referee.matchState));
            Assert.True(OwnEnd(User) < 0, $"Challenge {chal.Hash} is played down the screen.");
            // The shirt objective can be met only if an outfield player wears that number.
            if (ChallengeManager.ActiveObjective(ScoreXGoalsWithShirtNumberY) is { } shirt)
            {
                Assert.Contains(User.players, player => !player.isGoalie && player.setup.shirtNumber == shirt.Y);
            }

            // This comparison relies on the enum's order: GoalKick and the values after it are set
            // pieces.
            if (chal.StartState >= eStartState.GoalKick)
            {
                bool attacking = chal.StartState != eStartState.GoalKick;
                // The user's team takes the set piece, in the attacking half unless it is a goal
                // kick.
                Assert.Equal((chal.Hash, User, attacking), (chal.Hash, Referee.spPlr!.teamThis, Globals.ball.Position.Z > 0));
            }

            Referee.QuitMatch(GameManager.ExitReason.Quit);
            // The next launch starts from the menu, so the quit has to finish first.
            game.WaitForMenu(ChallengeManager.MenuName);
        }
    });

    /// <summary>
    /// Both corners share one match state, and start states not listed open with OffPlay.
    /// </summary>
    private static MatchState OpeningOf(Challenge chal) => chal.StartState switch
    {
        eStartState.GoalKick => MatchState.OutGoalkick,
        eStartState.CornerLeft or eStartState.CornerRight => MatchState.OutCornerkick,
        eStartState.Throwin => MatchState.OutThrowin,
        eStartState.FreeKick => MatchState.OutDirectFreekick,
        _ => MatchState.OffPlay,
    };

    private static void AssertPossible(Challenge chal)
    {
        Team user = ChallengeManager.CalcUserTeam(chal);
        bool historical = chal.MatchType is eMatchType.ClassicMatch or eMatchType.ChangeHistory;
        // From half-time one half remains; otherwise it is both halves less the time played. With
        // halves of 45 and a start at 70, that is 90 - 70 = 20, enough for 4 goals.
        int minutesLeft = chal.PlayingFrom == ePlayingFrom.HalfTime
            ? chal.HalfLengthSecs
            : 2 * chal.HalfLengthSecs - chal.PlayingFromX;
        // The first goal ends sudden death, so no more than one is possible.
        int goalsPossible = chal.PlayingFrom == ePlayingFrom.SuddenDeath ? 1 : minutesLeft / MinutesForAGoal;
        Assert.Equal(chal.IsTutorial, chal.MatchType == eMatchType.TrainingCamp);
        // A side index other than 0 is accepted only when the starting scores are level.
        Assert.True(chal.UserTeamSide_index == 0 || chal.UserStartScore == chal.CpuStartScore,
            $"Challenge {chal.Hash} shows its score the wrong way round.");
        Assert.NotSame(user, ChallengeManager.CalcCpuTeam(chal));
        // Historical matches need a real country's team and a date that FormatDate changes; the
        // others need the custom team and a date it leaves alone.
        Assert.Equal((historical, historical),
            (user.countryIndex != Countries.customTeamIndex, Dlg_Challenge.FormatDate(chal.Date) != chal.Date));
        Assert.Equal(NumObjectives, chal.Objectives.DistinctBy(each => each.ObjectiveType).Count());
        // A brace left in the text means that a placeholder was not filled in.
        Assert.DoesNotContain('{', chal.PlayingFrom_Str + string.Concat(chal.Objectives.Select(each => each.ObjectiveType_Str)));
        // Winning takes one goal more than the deficit, hence the strict comparison: two behind
        // with 2 goals possible is only a draw. An exact score must also be reachable from the
        // starting score, and counted actions are limited to one per 4 minutes.
        Assert.All(chal.Objectives, each => Assert.True(each.Coins > 0 && each.ObjectiveType switch
        {
            WinTheMatch => chal.CpuStartScore - chal.UserStartScore < goalsPossible,
            WinTheMatchWithScoreOfXY => each.X > each.Y && each.Y >= chal.CpuStartScore
                && Within(each.X - chal.UserStartScore, 0, goalsPossible),
            ScoreXGoals or ScoreXGoalsWithTheSamePlayer or ScoreXGoalsWithShirtNumberY or ScoreWithXDifferentPlayers =>
                Within(each.X, 1, goalsPossible),
            ScoreInUnderXSeconds => Within(each.X, MinutesForAGoal, minutesLeft),
            DoNotConcedeAGoal => chal.CpuStartScore == 0,
            // Its text has no number, and says "none".
            UseXThroughBallsOrLess => each.X == 0,
            ConcedeLessThanXGoals => each.X > chal.CpuStartScore,
            UseXOrMoreStickers or UseXOrLessStickers => !historical && Within(each.X, 0, 11),
            GetXShotsOnTarget or ShootXTimes or CompleteXPasses or CompleteXThroughBalls or CompleteXTackles =>
                Within(each.X, 1, minutesLeft / 4),
            _ => each.X >= 0,
        }, $"Challenge {chal.Hash}: {each}"));

        // Both ends are included.
        static bool Within(int value, int least, int most) => value >= least && value <= most;
    }
}
