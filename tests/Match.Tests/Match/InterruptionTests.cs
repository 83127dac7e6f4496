/*
 * Drives a running match to a chosen moment over and over, pauses it a few frames before, during
 * or after the screen wipe, and checks that the pause screen comes up and that play can go on
 * afterwards. Launch starts a suitable match, MeasureLead times one undisturbed pass, and each
 * trial then runs LeadUpTo, Pause, Leave and SkipToOpenPlay in that order. All trials of a moment
 * share one match, so each has to end in open play for the next to start from there. Clicks that
 * begin a moment are sent without running a frame, which keeps the frame counts exact.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Pauses at the worst moments: around the wipes, behind which the match is rearranged.</summary>
public sealed class InterruptionTests
{
    /// <summary>
    /// The offsets run from -3 to 2, six in all, which with three ways of pausing and two ways of
    /// leaving makes up to 36 trials for each moment.
    /// </summary>
    private const int FramesAhead = 3;
    private const int FramesAfter = 2;
    private const int FramesToCoverTheScreen = 45;
    private const float BuildUpSeconds = 2;
    private const int FreeKickChallenge = 7;
    private const int PracticeChallenge = 2;

    /// <summary>
    /// The order matters: Launch takes PracticeRestart and whatever follows it for moments of a
    /// practice match, so a new moment of an ordinary match has to go before it.
    /// </summary>
    public enum Moment
    {
        Restart,
        WalkOnSkipped,
        ThrowIn,
        WalledFreeKick,
        Offside,
        PenaltyReplay,
        GoalReplay,
        ReplayEnded,
        ReplaySkipped,
        HalfTimeSkipped,
        Retry,
        PracticeRestart,
        PracticeGoal,
        PracticeGoalReplay,
        PracticeReplaySkipped,
    }

    private enum Way
    {
        Button,
        Minimising,
        FocusLoss,
    }

    public static TheoryData<Moment> Moments => [.. Enum.GetValues<Moment>()];

    private static bool IsWiping => ScreenWiper.IsWipeInProgress(true);

    /// <summary>
    /// Offsets count up to the wipe's first frame and on from its last. A refused pause is tried again at every frame,
    /// so offset 0 covers the whole wipe.
    /// </summary>
    [Theory]
    [MemberData(nameof(Moments))]
    public void NoPauseLocksTheGame(Moment moment) => Sandbox.Play(game =>
    {
        Launch(game, moment);
        // Measured once and used for all trials below, so the way from LeadUpTo to the wipe must
        // take the same number of frames each time.
        int lead = MeasureLead(game, moment);
        // Offsets that would need a pause before LeadUpTo has returned are dropped. With a lead of
        // 2, offset -3 would mean stepping -1 frames and goes, while offset -2 steps 0 frames and
        // stays.
        var trials =
            from offset in Enumerable.Range(-FramesAhead, FramesAhead + 1 + FramesAfter).Where(offset => lead + offset >= 0)
            from way in Enum.GetValues<Way>()
            from restart in (bool[])[false, true]
            select (offset, way, restart);
        foreach ((int offset, Way way, bool restart) in trials)
        {
            string trial = $"{way} at offset {offset}, then {(restart ? "Restart" : "Resume")}";
            LeadUpTo(game, moment);
            // Positive offsets count from the end of the wipe, whose length is not measured, so
            // the wipe is first waited through from start to end.
            if (offset > 0)
            {
                game.WaitUntil(() => IsWiping);
                game.WaitUntil(() => !IsWiping);
            }

            // With a lead of 10, offset -3 steps 7 frames and offset 0 steps 10, to the wipe's
            // first frame. Offset 2 steps 2 frames after the wipe has gone.
            game.Step(offset > 0 ? offset : lead + offset);
            Pause(game, way, trial);
            // A wipe that was under way when the pause came gets these frames to finish, since one
            // still running would fail the next check.
            game.Step(FramesToCoverTheScreen);
            Assert.True(Referee.isPaused && !IsWiping, $"The pause screen is out of reach after {trial}");
            Leave(game, restart);
            SkipToOpenPlay(game, trial);
        }
    });

    private static void Launch(Driver game, Moment moment)
    {
        // Compares enum positions. Practice matches return early and so keep the referee's
        // settings made at the end of this method.
        if (moment >= Moment.PracticeRestart)
        {
            game.StartChallenge(PracticeChallenge);
            new Pupil(game).PlayUntil(() => Driver.InPlay);
            return;
        }

        game.ReachQuietLadder();
        if (moment == Moment.Retry)
        {
            game.Launch(FreeKickChallenge);
        }
        else
        {
            game.LaunchFriendly();
        }

        Referee.noFoulCard = Referee.debug_endlessHalfs = true;
        SkipToOpenPlay(game, "the launch");
    }

    /// <summary>Goes through the moment undisturbed, and counts the frames from its lead-up to its beginning.</summary>
    private static int MeasureLead(Driver game, Moment moment)
    {
        LeadUpTo(game, moment);
        int from = Clock.FrameCount;
        // PracticeGoal is timed to the frame in which the goal is given, not to a wipe, so its
        // offsets up to 0 lie around that frame.
        game.WaitUntil(() => moment == Moment.PracticeGoal ? Referee.matchState == MatchState.OutGoal : IsWiping);
        int lead = Clock.FrameCount - from;
        SkipToOpenPlay(game, "no pause");
        return lead;
    }

    /// <summary>
    /// Brings the moment about and returns before its wipe begins. MeasureLead starts counting
    /// where this returns, so any frame run after the deciding click or ball placement shifts the
    /// offsets.
    /// </summary>
    private static void LeadUpTo(Driver game, Moment moment)
    {
        // Neither the clock nor a practice match's goals may end the match between two trials.
        Referee.gameTime = 0;
        Referee.goals.Clear();
        switch (moment)
        {
            // The pause made here is only the means to a restart; the one under test comes later,
            // in Pause.
            case Moment.Restart or Moment.PracticeRestart:
                game.Tap("Button:Pause");
                Restart(game);
                break;
            case Moment.WalkOnSkipped:
                Referee.ScheduleRestart();
                game.WaitUntil(Dlg_StartMatch.IsActive);
                SkipWhatIsShown(game);
                break;
            case Moment.ThrowIn or Moment.WalledFreeKick or Moment.Offside or Moment.PenaltyReplay:
                Provoke(RestartAfter(moment), User, wing: -1);
                break;
            case Moment.PracticeGoal:
                PutBallInNet(Cpu, User.players[^1]);
                break;
            case Moment.GoalReplay or Moment.PracticeGoalReplay:
                game.Score(User.players[^1]);
                SkipWhatIsShown(game);
                break;
            case Moment.ReplayEnded:
                game.Wait(BuildUpSeconds);
                // Calls itself for the goal and the click that skips its celebration, which also
                // resets the clock and goals a second time. The replay is then left to run to
                // within half a second of the time read here.
                LeadUpTo(game, Moment.GoalReplay);
                float shortlyBeforeTheEnd = Referee.totalFixedTime - 0.5f;
                game.WaitUntil(() => ReplayManager.isPlaying && ReplayManager.Instance.CurrentPlayTime() > shortlyBeforeTheEnd);
                break;
            case Moment.ReplaySkipped or Moment.PracticeReplaySkipped:
                game.Wait(BuildUpSeconds);
                LeadUpTo(game, Moment.GoalReplay);
                game.WaitUntil(() => ReplayManager.isPlaying);
                SkipWhatIsShown(game);
                break;
            case Moment.HalfTimeSkipped:
                game.RunOutClock();
                SkipWhatIsShown(game);
                break;
            case Moment.Retry:
                game.PlayToTheAward();
                Click(Driver.PointOf(game.Find("Button:Retry")));
                break;
        }
    }

    /// <summary>
    /// Only the four moments grouped in LeadUpTo come here, so the default arm stands for
    /// PenaltyReplay.
    /// </summary>
    private static MatchState RestartAfter(Moment moment) => moment switch
    {
        Moment.ThrowIn => MatchState.OutThrowin,
        Moment.WalledFreeKick => MatchState.OutDirectFreekick,
        Moment.Offside => MatchState.OutIndirectFreekick,
        _ => MatchState.OutPenaltykick,
    };

    /// <summary>
    /// Waits until a click would count: no wipe, two more frames, and no stray clicks expected any
    /// more. A click sent earlier could be swallowed, and the moment would then never begin.
    /// </summary>
    private static void SkipWhatIsShown(Driver game)
    {
        game.WaitUntil(() => !IsWiping);
        game.Step(2);
        game.WaitUntil(() => !StrayClicks.AreExpected);
        Click(Screen.Size / 2);
    }

    /// <summary>Runs no frame, so that a pause can come between the click and what it sets off.</summary>
    private static void Click(Vector2 point)
    {
        InputFeed.MouseButton(point, down: true);
        InputFeed.MouseButton(point, down: false);
    }

    /// <summary>
    /// Repeats the chosen way at every frame until the match is paused, because a pause may be
    /// refused during a wipe. It gives up after 60 seconds.
    /// </summary>
    private static void Pause(Driver game, Way way, string trial)
    {
        var button = Hud.GetInGameUI().Part<UIElement>("Button:Pause");
        for (float deadline = Clock.RealTime + 60; !Referee.isPaused; game.Step())
        {
            Assert.True(Clock.RealTime < deadline, $"The match never pauses after {trial}");
            if (way == Way.FocusLoss)
            {
                App.SetFocus(false);
            }
            else if (way == Way.Minimising)
            {
                App.SetPaused(true);
                // Both calls come in the same frame, so the app is back at once and only the
                // match's own pause can remain.
                App.SetPaused(false);

                // Minimising is dear, and a practice match refuses it for seconds on end.
                game.Step(Referee.OffersPause || IsWiping ? 0 : Clock.FramesPerSecond / 2);
            }
            else if (Driver.PointOf(button) is var point && point.Y < Screen.Height)
            {
                Click(point);
                game.Step();
            }
        }

        // Needed after FocusLoss, which leaves the window without focus; for the other ways it
        // changes nothing.
        App.SetFocus(true);
    }

    private static void Leave(Driver game, bool restart)
    {
        if (restart)
        {
            Restart(game);
            // The restart is carried out some frames after the pause ends. Going on sooner could
            // find the old match still in open play.
            game.WaitUntil(() => Referee.matchState == MatchState.OffPlay && !GameManager.PendingExit, 15, "the restart");
        }
        else
        {
            game.Tap("Button:Back");
        }
    }

    /// <summary>Returns in the frame in which the pause ends.</summary>
    private static void Restart(Driver game)
    {
        game.Tap("Button:Restart");
        game.WaitUntil(() => Session.Box.IsActive);
        // The box takes no answer right after opening, so that a double click cannot confirm it. A
        // click without this wait would be lost.
        game.Wait(0.4f);
        Click(Driver.PointOf(Session.Box.btnLeft.GetComponent<UIButton>()!));
        game.WaitUntil(() => !Referee.isPaused, 1);
    }

    private static void SkipToOpenPlay(Driver game, string trial)
    {
        // Taps the middle of the screen every quarter of a second until play is open, unpaused and
        // free of wipes. After 120 taps, some 30 seconds, it fails and names the state the match
        // is stuck in.
        for (int click = 0; !game.TryWaitUntil(() => Driver.InPlay && !Referee.isPaused && !IsWiping, 0.25f); click++)
        {
            Assert.True(click < 120, $"Play does not go on from {Referee.matchState} after {trial}");
            game.TapAt(Screen.Size / 2);
        }
    }
}
