/*
 * Plays matches launched from a purpose-built challenge and checks restarts, periods, payment and
 * objectives. Launch comes first in each test: it reaches the menu, stores the challenge and loads
 * the match scene. The test then steers the game through the Driver and the Stage helpers, and
 * reads the outcome from Referee, Session and ChallengeManager. Sandbox.Play runs each test body
 * and hands it the Driver.
 */
using Fieldora.Playtest;
using static Fieldora.Challenge;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Challenges that start at any point of a match, and what follows a draw in them.</summary>
public sealed class ChallengeFlowTests
{
    /// <summary>
    /// Launch also uses this as a position: the challenge goes into slot Hash - 1, and the launch
    /// options find it by this number.
    /// </summary>
    private const int Hash = 10;

    [Theory]
    [InlineData(eStartState.KickOffUser, MatchState.OutKickoff)]
    [InlineData(eStartState.GoalKick, MatchState.OutGoalkick)]
    [InlineData(eStartState.CornerLeft, MatchState.OutCornerkick)]
    [InlineData(eStartState.Throwin, MatchState.OutThrowin)]
    [InlineData(eStartState.FreeKick, MatchState.OutDirectFreekick)]
    public void TheFirstRestartWaitsForTheStartBannerOnEveryAttempt(eStartState start, MatchState restart) =>
        Sandbox.Play(game =>
        {
            Launch(game, ePlayingFrom.XMinutes, 70, start: start, headStart: 2);
            for (int attempt = 0; attempt < 2; attempt++)
            {
                game.WaitUntil(Dlg_StartMatch.IsActive);
                Assert.False(Referee.spInputReady);
                Assert.Same(User, game.WaitForAim(restart).teamThis);
                Assert.False(ScreenWiper.IsPaused);
                // Minute 70 is 25 minutes into the second half, which is half 1 when counting from
                // 0. The second pass proves that a restart brings back the same clock and head
                // start and only raises the retry count.
                Assert.Equal((attempt, 1, 25, 2), (Referee.ChallengeRetries, Referee.gameHalf, (int)Referee.gameTime, Cpu.score));
                game.WaitForRestartToBeTaken();
                Referee.ScheduleRestart();
            }
        });

    /// <summary>
    /// The last column lists the values of gameHalf in the order played: 0 and 1 are the normal
    /// halves, 2 and 3 extra time, 6 sudden death. A half-time start with ExtraTime, for instance,
    /// plays "1 2 3".
    /// </summary>
    [Theory]
    [InlineData(ePlayingFrom.MatchStart, 0, eDrawHandling.Normal, "0 1")]
    [InlineData(ePlayingFrom.HalfTime, 0, eDrawHandling.ExtraTime, "1 2 3")]
    [InlineData(ePlayingFrom.HalfTime, 0, eDrawHandling.ExtraTimeAndSuddenDeath, "1 6")]
    [InlineData(ePlayingFrom.ExtraTime, 0, eDrawHandling.Normal, "2 3")]
    [InlineData(ePlayingFrom.XMinutes, 140, eDrawHandling.SuddenDeath, "3")]
    [InlineData(ePlayingFrom.SuddenDeath, 0, eDrawHandling.Normal, "6")]
    public void ALevelChallengePlaysThePeriodsItAsksFor(ePlayingFrom from, int minute, eDrawHandling draw, string periods) =>
        Sandbox.Play(game =>
        {
            Launch(game, from, minute, draw);
            List<int> played = [];
            while (SkipToPlay(game))
            {
                played.Add(Referee.gameHalf);
                Assert.False(ScreenWiper.IsPaused);
                Assert.All(User.players, player => Assert.InRange(player.Position.X, -25, 25));
                // The score stays level until sudden death, so the draw rule alone picks the next
                // period. The one goal there wins the match.
                User.score += Referee.SuddenDeathActive ? 1 : 0;
                game.RunOutClock();
            }

            Assert.Equal(periods, string.Join(' ', played));
            game.FinishMatch();
            // Objective 0 is WinTheMatch in Launch, so it is met only in the rows that end in
            // sudden death.
            Assert.Equal(periods.EndsWith('6'), ChallengeManager.IsSavedObjectiveCompleted(Hash, 0));
        });

    [Fact]
    public void AGoldenGoalIsPaidBeforeItsCelebrationAndNotAgainAtTheWhistle() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.SuddenDeath, 0);
        game.WaitForPlay();
        game.Score(User.players[9]);
        // Two frames are too few for the celebration to finish, so the payment must already be in.
        // The same totals at the award show that nothing was added at the whistle.
        game.Step(2);
        Assert.Equal((1u, 10u + 150), (Session.Stars, Session.Coins));
        game.WaitForAward();
        Assert.Equal((1u, 10u + 150), (Session.Stars, Session.Coins));
    });

    [Fact]
    public void AGoldenGoalInAHitStopThatTheUserRestartsFromIsNotPaid() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.SuddenDeath, 0);
        game.WaitForPlay();
        Referee.Sleep(0.1f);
        // The goal must fall while time stands still, so the test waits for the scale to reach 0
        // before placing the ball.
        game.WaitUntil(() => Clock.TimeScale == 0, 0.1f);
        PutBallInNet(Cpu, User.players[9]);
        // Losing focus for a frame brings the test to the restart button while the goal is still
        // being held up by the stopped clock.
        App.SetFocus(false);
        game.Step();
        App.SetFocus(true);
        game.Tap("Button:Restart");
        game.AnswerBox(left: true);
        game.WaitUntil(Dlg_StartMatch.IsActive);
        Assert.Equal((0u, 0u), (Session.Stars, Session.Coins));
    });

    [Fact]
    public void AForfeitStopsPlayAndShowsItsScoreBeforeTheAward() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.MatchStart, 0);
        game.WaitForPlay();
        // With the limit at eleven, a single red card is enough to forfeit.
        Referee.minPlayersBeforeForfeit = 11;
        Foul(User.players[3], Vector3.Zero, HUD_TackleBar.Card.Red);
        game.WaitUntil(() => Hud.FinalScoreActive);
        game.WaitUntil(() => Dlg_ChallengeAward.IsActive);
        // The final score was seen in the first wait and has to be gone by the time the award
        // shows.
        Assert.Equal((false, MatchState.OffPlay), (Hud.FinalScoreActive, Referee.matchState));
    });

    [Fact]
    public void APenaltyCanBeTheShotThatCompletesTheShootingObjective() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.MatchStart, 0);
        game.WaitForPlay();
        Provoke(MatchState.OutPenaltykick, User, wing: 1);
        game.WaitForAim(MatchState.OutPenaltykick);
        // Aiming alone must not count. The objective may turn true only once the kick has been
        // taken.
        Assert.False(ChallengeManager.ObjectiveCompleted(eObjectiveType.ShootXTimes));
        game.WaitForPlay();
        Assert.True(ChallengeManager.ObjectiveCompleted(eObjectiveType.ShootXTimes));
    });

    [Fact]
    public void AShotFlickedBeforeTheBallArrivesCompletesTheShootingObjective() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.MatchStart, 0);
        game.WaitForPlay();
        // Multiplying depths by this places everyone towards the computer's goal, whichever end
        // that is.
        float forward = OwnEnd(Cpu);
        // All defenders but the first are moved to x = -25, out of the way of the pass and the
        // shot.
        Cpu.players.Skip(1).ToList().ForEach(defender => defender.SetPos(new Vector3(-25, 0, 0)));
        (Player passer, Player striker) = (User.players[5], User.players[9]);
        passer.SetPos(new Vector3(8, 0, forward * 38));
        striker.SetPos(new Vector3(0, 0, forward * 36));
        Globals.ball.Attach(passer);
        game.Wait(1);
        game.TapAt(Driver.PointOnPitch(striker.Position));
        game.Swipe(Screen.Size / 2, Screen.Size / 2 + new Vector2(0, forward * 200), frames: 5);
        // Guards the premise: if the striker already had the ball here, the test would not cover
        // an early flick.
        Assert.False(striker.iHaveBall);
        // The passer is the last to kick until the striker shoots, so this change marks the shot.
        game.WaitUntil(() => Globals.ball.LastPlayerToKick == striker, 1);
        Assert.True(ChallengeManager.ObjectiveCompleted(eObjectiveType.ShootXTimes));
    });

    [Fact]
    public void AHeaderAtGoalCompletesTheShootingObjective() => Sandbox.Play(game =>
    {
        Launch(game, ePlayingFrom.MatchStart, 0);
        game.WaitForPlay();
        game.Wait(1);
        float forward = OwnEnd(Cpu);
        Cpu.players.ForEach(defender => defender.SetPos(new Vector3(-25, 0, 0)));
        Player striker = User.players[9];
        striker.SetPos(new Vector3(0, 0, forward * 46));
        striker.plrCurAng = 90 * forward;
        // Makes the striker the player under the user's control, so that the swipe is his.
        User.humanPlrId = striker.id;
        PutBall(new Vector3(0, 1, forward * 51.5f));
        // The swipe starts from the striker's place on the screen, so the camera has to be in
        // position before that is worked out.
        GameCameraManager.Instance.SetNow();
        game.Step();
        // The ball starts at depth 51.5 and the kick takes it back 5.5, to the striker at 46. A
        // computer player is named as kicker, so LastPlayerToKick changes only when the striker
        // meets the ball.
        Globals.ball.KickTo(new Vector3(0, 0.9f, forward * -5.5f), 0.4f, Cpu.players[5]);
        game.WaitUntil(() => striker.ballDist < 2.9f, 1);
        Vector2 head = Driver.PointOnPitch(striker.Position);
        game.Swipe(head, head + new Vector2(0, forward * 150), frames: 4);
        game.WaitUntil(() => Globals.ball.LastPlayerToKick == striker, 1);
        // The state check rules out a shot with the foot, which could meet the objective too.
        Assert.Equal(Player.PlayerStates.HeaderGeneric, striker.playerState);
        Assert.True(ChallengeManager.ObjectiveCompleted(eObjectiveType.ShootXTimes));
    });

    /// <summary>Clicks through the breaks until play goes on, or the result is shown.</summary>
    private static bool SkipToPlay(Driver game)
    {
        // Each half second without play or an award costs one click, so the limit of 60 gives up
        // after about 30 seconds.
        for (int click = 0; !game.TryWaitUntil(() => Driver.InPlay || Dlg_ChallengeAward.IsActive, 0.5f); click++)
        {
            Assert.InRange(click, 0, 60);
            game.TapAt(Screen.Size / 2);
        }

        // False means the award ended the wait, which is how callers know that no period is left.
        return Driver.InPlay;
    }

    private static void Launch(
        Driver game,
        ePlayingFrom from,
        int minute,
        eDrawHandling draw = eDrawHandling.Normal,
        eStartState start = eStartState.KickOffUser,
        int headStart = 0)
    {
        game.ReachMainMenu();
        // Replaces the stored challenge in that slot. The order of the objectives matters, as a
        // test looks up WinTheMatch by index 0. One shot meets the second objective, while five
        // goals are more than these tests score.
        ChallengeManager.Instance.challenges[Hash - 1] = new Challenge
        {
            Hash = Hash,
            MatchType = eMatchType.ChallengeMatch,
            UserTeamName = "User Team",
            CpuTeamName = TeamsStore.GetTeam(0)!.teamName,
            CpuStartScore = headStart,
            HalfLengthSecs = 45,
            PlayingFrom = from,
            PlayingFromX = minute,
            DrawHandling = draw,
            StartState = start,
            StartStateX = 20,
            StartStateY = 30,
            Objectives =
            [
                new(eObjectiveType.WinTheMatch, 0, 0, 10),
                new(eObjectiveType.ShootXTimes, 1, 0, 10),
                new(eObjectiveType.ScoreXGoals, 5, 0, 10),
            ],
        };
        GameManager.launchOpts = ChallengeManager.LaunchOpts = new Tournament.LaunchOpts { challengeHash = Hash };
        // Marks the match as launched from the menu; a quit without this mark starts the match
        // again.
        GameManager.fromFrontend = true;
        FEManager.GotoMenu(FEManager.MatchSceneName, false, false);
    }
}
