/*
 * Runs matches through the Driver from launch to exit and checks what they leave behind, how
 * stoppages can be left, and how the crowd and the computer's strength respond. Most of the state
 * checked here is static, held by Referee, GameManager, GameOptions and Clock, so it carries over
 * from one match to the next unless the game resets it. Tests that restart or quit therefore wait
 * for the pending exit to clear before they look at the new match.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Whole matches, from the menu and back to it.</summary>
public sealed class FlowTests
{
    [Fact]
    public void ThreeMatchesInARowRunToTheWhistleAndLeaveNothingBehind() => Sandbox.Play(game =>
    {
        for (int match = 1; match <= 3; match++)
        {
            // Opponents 7, 14 and 21 on pitches 1 to 3 give each round a different set-up.
            game.LaunchFriendly(opponentIndex: match * 7, pitch: match);
            int firstEnd = User.endAttack;
            game.WaitUntil(() => Referee.gameHalf == (int)MatchHalf.SecondHalf, 400);
            Assert.NotEqual(firstEnd, User.endAttack);
            game.FinishMatch();
            game.Wait(2);

            Assert.Equal(GameManager.ExitReason.MatchFinished, GameManager.lastExitReason);
            Assert.Equal(match, GameOptions.TotalMatchesPlayed);
            Assert.Equal(1, Clock.TimeScale);
            // Comparing names rather than objects makes a failure print what was left in the
            // scene.
            Assert.Empty(Scene.Active.Roots.Select(root => root.Name));
            // Inactive teams are counted too, so a hidden leftover copy would show up.
            Assert.Equal(TeamsStore.teamsCount, SceneObject.FindComponents<Team>(includeInactive: true).Length);
        }
    });

    [Fact]
    public void ADrawGoesToSuddenDeathWhichTheFirstGoalEnds() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay(endless: false);
        // Read before the whistle, because the win raises the rating by 0.2.
        float ratingBefore = GameOptions.WinRating;
        // Nobody scores in the two halves, so the match is level when the second clock runs out.
        game.RunOutClock();
        game.RunOutClock();
        game.WaitForPlay();
        Assert.True(Referee.SuddenDeathActive);
        Assert.Equal((int)MatchHalf.SuddenDeath, Referee.gameHalf);

        PutBallInNet(Cpu, User.players[9]);
        game.WaitUntil(() => Referee.matchState == MatchState.OffPlay, 45);
        Assert.True(AudioEvents.IsPlaying("Whistle/GameEnd"));
        game.FinishMatch();
        Assert.Equal(ratingBefore + 0.2f, GameOptions.WinRating, 0.001f);
        Assert.Equal(1, GameOptions.Totalmatcheswon);
    });

    [Fact]
    public void ClicksSkipTheWalksAndLeaveTheScreenUncovered() => Sandbox.Play(game =>
    {
        game.LaunchFriendly();
        ClickUntilPlay();
        game.RunOutClock();
        ClickUntilPlay();
        Assert.Equal((int)MatchHalf.SecondHalf, Referee.gameHalf);

        void ClickUntilPlay()
        {
            // Real time is used so that a slowed or stopped game clock cannot stretch the limit of
            // 7 seconds.
            float start = Clock.RealTime;
            while (!game.TryWaitUntil(() => Driver.InPlay, 0.4f))
            {
                Assert.InRange(Clock.RealTime - start, 0, 7);
                game.TapAt(Screen.Size / 2);
            }

            Assert.False(ScreenWiper.IsPaused);
        }
    });

    [Fact]
    public void AQuitFromAMatchThatNoMenuLaunchedStartsItAgain() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        GameManager.fromFrontend = false;
        Referee.ScheduleQuit(GameManager.ExitReason.Quit);
        // The old match is still in play when the quit is scheduled, so WaitForPlay alone could
        // return before anything had happened.
        game.WaitUntil(() => !GameManager.PendingExit, 5);
        game.WaitForPlay();
    });

    [Fact]
    public void ARestartOrQuitGetsOutOfEveryPhaseOfAStoppage() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // The delays are seconds after the goal, spread so that the restart strikes at different
        // moments of the stoppage.
        foreach (float delay in (float[])[0.1f, 2, 6, 8, 11, 13, 15])
        {
            PutBallInNet(Cpu, User.players[9]);
            game.Wait(delay);

            // A newcomer is not shown adverts, which would wait for a click.
            GameOptions.TotalMatchesPlayed = 0;
            Referee.ScheduleRestart();
            game.WaitUntil(() => !GameManager.PendingExit, 5);
            game.WaitForPlay();
            // The goal must be wiped out and the speed limit for players out of play must be back
            // at 12.
            Assert.Equal((0, 12f), (User.score, Referee.maxNotInPlayPlrSpeed));
            // Height is left out, so a ball that only bounces on the spot does not pass as kicked
            // off.
            game.WaitUntil(() => Globals.ball.Position.WithY(0).Length() > 1.5f, 2, "the kick-off to move the ball");
        }

        // One unit past the sideline puts the ball out. The quit then comes while the screen wipe
        // is paused, and the wipe must still finish after the match has gone.
        PutBall(new Vector3(Globals.playingHalfW + 1, 0, 0), User.players[5]);
        game.WaitUntil(() => ScreenWiper.IsPaused, 2);
        Referee.ScheduleQuit(GameManager.ExitReason.Quit);
        game.FinishMatch();
        game.WaitUntil(() => !ScreenWiper.IsWipeInProgress(true), 3);
    });

    [Fact]
    public void TheCrowdWarmsToAnAttackAndCoolsByDegrees() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        AudioMixer.HasDevice = true;
        float calm = Listen(depth: 0, seconds: 1);
        float warming = Listen(depth: 45, seconds: 0.05f);
        float warm = Listen(depth: 45, seconds: 1);
        float cooling = Listen(depth: 0, seconds: 0.05f);
        // After 0.05 s near the goal the crowd may have at most a third of its full loudness, and
        // 0.05 s after the ball leaves it must still have half. A sudden switch either way would
        // fail.
        Assert.InRange(warming, 0, warm / 3);
        Assert.InRange(cooling, warm / 2, warm * 2);
        Assert.Equal((0, 0), (calm, Listen(depth: 0, seconds: 1)));

        float Listen(float depth, float seconds)
        {
            // Holds the samples of one frame for all channels, so each Mix call keeps pace with
            // one step.
            float[] frame = new float[AudioMixer.SampleRate * AudioMixer.Channels / Clock.FramesPerSecond];
            float loudness = 0;
            for (int left = (int)(seconds * Clock.FramesPerSecond); left > 0; left--)
            {
                // Placed anew each frame, or play would carry the ball away from the depth being
                // measured.
                PutBall(new Vector3(25, 0, depth));
                game.Step();
                // Everything but the excited crowd loop is stopped after the step and before
                // mixing, so that only the loop is measured.
                foreach (AudioEvent sound in AudioEvents.Defined.Where(sound => sound.Name != "Crowd/Loop_Excited"))
                {
                    AudioEvents.Post(sound.Name, AudioAction.Stop);
                }

                AudioMixer.Mix(frame);
                // The root mean square of this frame replaces the previous one, so Listen returns
                // the loudness at the end of the period, not an average over it.
                loudness = MathF.Sqrt(frame.Average(value => value * value));
            }

            return loudness;
        }
    });

    /// <summary>
    /// The total stays near the user's and shifts with the ranks: level ranks turn 300 into 301, a
    /// computer team ranked 45 against 1 gets 99 for 100, and one ranked 1 against 45 gets 600 for
    /// 500.
    /// </summary>
    [Theory]
    [InlineData(300, 20, 20, 301)]
    [InlineData(100, 1, 45, 99)]
    [InlineData(500, 45, 1, 600)]
    public void TheComputersStrengthFollowsTheUsers(int userTotal, int userRank, int cpuRank, int expected) =>
        Assert.Equal(expected, new GameManager().CpuAttrTotal(userTotal, userRank, cpuRank));
}
