/*
 * Tests the match recorder through its static calls: what it plays back, how a replay ends and
 * which moments it keeps. Each test runs a real match in a sandbox, using KeepBallInPlay to fill
 * the recording without a stoppage. Positions of the ball and all players, taken by Scene, are the
 * common measure: Witness stores them in each physics step, and IsOnShow compares a stored set
 * with the current one.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.ReplayManager;

namespace Fieldora.Tests;

/// <summary>Recording a match and playing it back.</summary>
public sealed class ReplayTests
{
    /// <summary>
    /// The ball comes first and then the players team by team, so two snapshots can be compared
    /// place by place.
    /// </summary>
    private static Vector3[] Scene =>
        [Globals.ball.Position, .. Globals.teams.SelectMany(team => team.players).Select(player => player.Position)];

    [Theory]
    [InlineData(6f)]
    [InlineData(19f)]
    public void AReplayShowsWhatHappenedInOrderAndThenRestoresTheMatch(float secondsPlayed) => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        var witness = new SceneObject("Witness").AddComponent<Witness>();
        KeepBallInPlay(game, secondsPlayed);
        // The start lies 4 seconds back and 3 more are played, so it is 7 seconds before the end
        // of the recording. That is the 420 steps checked below, at 60 a second; a replay of 6
        // seconds then stops one second short of the live moment.
        float start = Referee.totalFixedTime - 4;
        KeepBallInPlay(game, 3);
        // A copy, because the witness may go on noting positions while the replay moves
        // everything.
        List<Vector3[]> happened = [.. witness.Seen];
        Vector3[] live = Scene;

        Assert.True(PlayFromTime(start, 6, PlayMode.OnceDelete, callOnStop: true, doPlayUpdate: true));
        int moment = happened.FindIndex(IsOnShow);
        Assert.InRange(happened.Count - moment, (7 * 60) - 5, (7 * 60) + 5);
        int frames = 0;
        // The step comes before the check of isPlaying, so the frame on which the replay ends and
        // the match is restored is not compared with the recording.
        for (game.Step(); isPlaying; game.Step(), frames++)
        {
            Assert.True(IsOnShow(happened[++moment]), $"Frame {frames} of the replay is not what happened next.");
        }

        Assert.InRange(frames, (6 * 60) - 5, 6 * 60);
        Assert.All(live.Zip(Scene), place => Assert.True(Vector3.Distance(place.First, place.Second) < 0.5f));
        Assert.True(Globals.ball.Enabled && User.Enabled && Cpu.players[3].Enabled);
        // OnceDelete has thrown the recording away, so there is nothing left to play.
        Assert.False(Play(0, 1, PlayMode.Once, true, false));
    });

    [Fact]
    public void AGoalIsReplayedUnderItsLabelUntilAClickSkipsIt() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(3);
        game.ScoreFromRange(User);
        game.WaitUntil(() => isPlaying && !ScreenWiper.IsWipeInProgress(true));
        Assert.True(Driver.Shows("Replay:Text"));
        Assert.False(Driver.Shows("Score"));

        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => Skipped, 0.1f);
        // After the skip the picture must stand still until the replay is gone, so three further
        // steps may not move anyone.
        Vector3[] held = Scene;
        game.Step(3);
        Assert.Equal(held, Scene);

        game.WaitUntil(() => !isPlaying_Paused, 1.5f);
        game.WaitForAim(MatchState.OutKickoff);
        Assert.False(Driver.Shows("Replay:Text"));
        Assert.Equal(User.playIndex == 0 ? "1 - 0" : "0 - 1", game.TextOf("Score"));
    });

    [Fact]
    public void TheRingForgetsOldEventsButNeverAProtectedMoment() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        KeepBallInPlay(game, 1);
        RecordEvent(EventType.Foul);
        KeepBallInPlay(game, 1);
        float goal = RecordEvent(EventType.Goal);
        // Protects what is recorded around the goal. The foul, a second earlier, is left open to
        // being overwritten by the 25 seconds that follow.
        DontRecorderOverNow();
        KeepBallInPlay(game, 25);

        Assert.Equal((-1, goal), (RecordedEventTime(EventType.Foul), RecordedEventTime(EventType.Goal)));
        // With the protected moment still held, the recorder takes no new event and answers -1,
        // the same value as for a forgotten one.
        Assert.Equal(-1, RecordEvent(EventType.NearMiss));
        // Time 0 is no longer held, so playback opens at the goal instead. It loops, which is why
        // it is still near the goal after 2 seconds although only half a second was asked for.
        Assert.True(PlayFromTime(0, 0.5f, PlayMode.Loop, true, true));
        Assert.Equal(goal, Instance.CurrentPlayTime(), 0.05f);
        game.Wait(2);
        Assert.True(isPlaying);
        Assert.InRange(Instance.CurrentPlayTime() - goal, -1.1f, 0.6f);
    });

    private static bool IsOnShow(Vector3[] moment) =>
        moment.Zip(Scene).All(place => Vector3.Distance(place.First, place.Second) < 0.06f);

    private static void KeepBallInPlay(Driver game, float seconds)
    {
        // Two drops for each second, half a second apart. The ball falls from a height of 8 and
        // its x swings slowly between -10 and 10, which keeps it off the lines; the assertion
        // stops the test if play is interrupted all the same.
        for (int drop = 0; drop < seconds * 2; drop++)
        {
            PutBall(new Vector3(10 * MathF.Sin(Clock.Time / 5), 8, 0));
            game.Wait(0.5f);
            Assert.True(Driver.InPlay);
        }
    }

    /// <summary>Notes where everything is in each physics step, as the recorder does.</summary>
    private sealed class Witness : Behaviour
    {
        public List<Vector3[]> Seen { get; } = [];

        protected override void OnPhysicsStep() => Seen.Add(Scene);
    }
}
