/*
 * Checks what a pause holds still, what it lets through and what it leaves behind, from the pause
 * button, the app being suspended and the window losing focus. Most tests reach open play, set up
 * a situation, pause, and compare the state before and after resuming. LookAway and Choose do the
 * common steps: the first takes the focus away for a while, the second picks a button on the pause
 * screen and confirms it. A match paused by lost focus stays paused when the focus returns, so
 * tests that use LookAway resume it themselves.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>The pause button and the screens behind it.</summary>
public sealed class PauseTests
{
    [Fact]
    public void PausingFreezesTheMatchUntilItIsResumed() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // Keeps throw-ins and offsides from interrupting play between the rounds, so that what
        // moves or stands still is down to the pause.
        Referee.debug_noOutOfPlay = Referee.debug_noOffside = true;
        Action[] pauses = [() => game.Tap("Button:Pause"), () => App.SetPaused(true), () => LookAway(game, 0.1f)];
        Action[] resumes = [() => game.Tap("Button:Back"), () => game.PressKey(Key.Escape), () => game.Tap("Button:Back")];
        // Pairs the two lists by position: button with Back, suspended app with Escape, lost focus
        // with Back.
        foreach ((Action pause, Action resume) in pauses.Zip(resumes))
        {
            game.Wait(1);
            pause();
            // Matters in the second round, where the app itself was suspended. The match must stay
            // paused once the app is running again.
            App.SetPaused(false);
            game.Find("Button:Quit");
            var frozen = Snapshot();
            game.Wait(1);
            Assert.Equal(frozen, Snapshot());

            resume();
            game.Wait(0.5f);
            Assert.False(GameMenu.IsAnyPauseMenuVisible());
            Assert.NotEqual(frozen, Snapshot());
        }

        // Compared exactly, so the slightest drift during a pause fails the test. After resuming,
        // a change in any one of the three is enough.
        static (float, Vector3, Vector3) Snapshot() => (Referee.gameTime, Globals.ball.Position, Cpu.players[5].Position);
    });

    [Fact]
    public void ALeftWindowPausesAsSoonAsItCanButNotOnceTheResultIsUp() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // The focus is gone before the match exists, so the pause has to wait until the match
        // allows one: after the walk-on, but before the clock has moved.
        App.SetFocus(false);
        game.LaunchFriendly();
        game.WaitUntil(() => Referee.isPaused);
        Assert.Equal((false, 0f), (Dlg_StartMatch.IsActive(), Referee.gameTime));
        App.SetFocus(true);
        game.Tap("Button:Back");

        game.WaitForPlay();
        Provoke(MatchState.OutThrowin, User, wing: 1);
        game.WaitUntil(() => ScreenWiper.IsWipeInProgress(true));
        // The focus is lost and back again within the wipe, so no pause is due by the time one
        // would be possible. The next line gives a belated one 3 seconds to show itself.
        LookAway(game, 0.1f);
        Assert.False(game.TryWaitUntil(() => Referee.isPaused, 3));

        User.score = 9;
        // Called twice, once for each half. The score of 9 makes sure of a winner.
        game.RunOutClock();
        game.RunOutClock();
        game.WaitUntil(() => Hud.FinalScoreActive);
        // Stays away long enough for the coin award to come up, which shows that the match runs on
        // to its end without a pause.
        LookAway(game, 15);
        Assert.Equal((true, false), (Dlg_CoinAward.IsActive, Referee.isPaused));
    });

    /// <summary>Leaving lets go of the button, and so ends one pause in the frame in which the next is due.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LeavingTheWindowWithAButtonHeldOnThePauseScreenLocksNothing(bool restarting) => Sandbox.Play(game =>
    {
        game.StartChallenge(1);
        new Pupil(game).PlayUntil(() => TutorialManager.StepCoroutRunning);
        game.Tap("Button:Pause");
        UIElement held = game.Find("Button:Back");
        if (restarting)
        {
            game.Tap("Button:Restart");
            // The button held is then the box's confirming one, which has opened over the pause
            // screen.
            held = Session.Box.btnLeft.GetComponent<UIElement>()!;
        }

        game.Wait(0.5f);
        game.Press(Driver.PointOf(held));
        LookAway(game, 1);
        // The release comes only after the focus has returned, when the press may already have
        // been dropped.
        game.Release();
        // Either outcome will do, paused or resumed, as long as the flag and the screen agree. A
        // paused match without a menu would leave no way out.
        Assert.Equal(Referee.isPaused, GameMenu.IsAnyPauseMenuVisible());
        game.TapIfShown("Button:Back");
        game.WaitUntil(() => TutorialManager.StepCoroutRunning && !Referee.isPaused, 10);
    });

    [Fact]
    public void APauseJustBeforeAKeepersAimLeavesHimAbleToThrow() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutGoalieHold, Cpu, wing: 1);
        // The state is still the keeper's hold but his targets are already chosen, so the pause
        // falls between the choice and the throw.
        game.WaitUntil(() => Referee is { matchState: MatchState.OutGoalieHold, spTargets: not null });
        LookAway(game, 0.5f);
        game.PressKey(Key.Escape);
        game.WaitForRestartToBeTaken();
    });

    [Fact]
    public void ADoubleClickOnRestartOrQuitAnswersNoQuestion() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Tap("Button:Pause");
        game.Tap("Button:Quit");
        game.Wait(0.4f);
        // Opens the box once only to learn where YES lies, and then answers NO, which leaves the
        // match paused for the first round.
        Vector2 yes = Driver.PointOf(Session.Box.btnLeft.GetComponent<UIElement>()!);
        game.AnswerBox(left: false);
        (string, Func<bool>)[] choices = [("Button:Restart", Dlg_StartMatch.IsActive), ("Button:Quit", () => !GameManager.ValidInstance())];
        foreach ((string name, Func<bool> isCarriedOut) in choices)
        {
            // The pause screen is still open in the first round and has to be opened again in the
            // second.
            game.TapIfShown("Button:Pause");
            game.Wait(0.5f);

            // The part of the button that YES opens over.
            UIElement button = game.Find(name);
            float reach = button.RenderSize.Height / 2 - 8;
            // Finds the height nearest to YES that is still on the button, 8 units inside its
            // edge. For a button centred at 300 and 60 high the reach is 22, so a YES at 340 gives
            // 322.
            Vector2 overlap = yes with { Y = Math.Clamp(yes.Y, Driver.PointOf(button).Y - reach, Driver.PointOf(button).Y + reach) };
            game.TapAt(overlap);
            // Six frames make the two taps a double click. The second meets the open box and must
            // not count, while the same tap 0.4 seconds later must.
            game.Step(6);
            game.TapAt(overlap);
            Assert.True(Session.Box.IsActive && Referee.isPaused, $"A double click on {name} was taken for YES");

            game.Wait(0.4f);
            game.TapAt(overlap);
            game.WaitUntil(isCarriedOut);
            // Lets the restarted match reach open play for the next round. The result is ignored,
            // because after Quit there is no match to wait for.
            game.TryWaitUntil(() => Driver.InPlay, 30);
        }
    });

    [Fact]
    public void APauseHoldsAHitStopAndAReplayWhereTheyAre() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(2);
        game.WaitForPlay();
        Referee.Sleep(0.1f);
        game.WaitUntil(() => Clock.TimeScale == 0, 0.1f);
        PutBallInNet(Cpu, User.players[^1]);
        // Far longer than the hit stop of 0.1 seconds. Had it run on behind the pause, time would
        // flow again and the ball in the net would have been given as a goal.
        LookAway(game, 1);
        Assert.Equal((MatchState.InPlay, 0f), (Referee.matchState, Clock.TimeScale));
        game.Tap("Button:Back");

        game.WaitUntil(() => ReplayManager.isPlaying && Referee.MayPause);
        LookAway(game, 0.1f);
        float shown = ReplayManager.Instance.CurrentPlayTime();
        // Long enough for a replay running on behind the pause screen to have moved, and the time
        // shown must be exactly the same.
        game.Wait(6);
        Assert.Equal(shown, ReplayManager.Instance.CurrentPlayTime());
        game.Tap("Button:Back");
        game.Wait(0.3f);
        Assert.True(ReplayManager.isPlaying && ReplayManager.Instance.CurrentPlayTime() > shown);
    });

    [Fact]
    public void GesturesOnThePauseScreenLeaveAWaitingSetPieceAlone() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutCornerkick, User, wing: 1);
        game.WaitForAim(MatchState.OutCornerkick);
        // A spot clear of the buttons, so that the gestures reach whatever lies behind them.
        Vector2 besideTheButtons = new(20, 100);
        Action[] gestures =
        [
            () => game.Swipe(besideTheButtons, besideTheButtons + new Vector2(0, 300)),
            () => game.Hold(besideTheButtons, 1),
            () => game.TapAt(besideTheButtons),
        ];
        foreach (Action gesture in gestures)
        {
            game.Tap("Button:Pause");
            game.Find("Button:Quit");
            gesture();
            game.Tap("Button:Back");
            game.Wait(0.5f);
            Assert.True(Referee.spInputReady && !Referee.isPaused);
        }

        // Starts to aim, loses the window and lets go on the pause screen. That release must not
        // count as the end of the aim.
        game.Press(Screen.Size / 2);
        game.Wait(1);
        LookAway(game, 0.5f);
        game.Release();
        game.Tap("Button:Back");
        game.Wait(0.5f);
        Assert.True(Referee.spInputReady, "Leaving the window while aiming took the kick");
    });

    [Fact]
    public void NeitherTheExcitedCrowdNorAPromptOutlastsItsMatch() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Excite();
        Choose(game, "Button:Restart");
        game.WaitUntil(Dlg_StartMatch.IsActive);
        Assert.False(IsExcited());

        Excite();
        Referee.gameTime = Referee.gameTimeEnd;
        game.WaitUntil(() => Hud.Instance.ActiveMatchEvent == Hud.MatchEvent.HalfTime);
        // The object is kept while the prompt is on show, so that it can still be asked after the
        // restart, when it should be hidden.
        SceneObject prompt = game.Find("HUD_TextPrompt_TwoLines/TextBlock:1").SceneObject;
        Assert.False(IsExcited());
        Choose(game, "Button:Restart");
        game.WaitUntil(Dlg_StartMatch.IsActive);
        Assert.False(prompt.ActiveInHierarchy);

        Excite();
        Choose(game, "Button:Quit");
        game.WaitUntil(() => !GameManager.ValidInstance());
        Assert.False(IsExcited());

        game.StartChallenge(1);
        new Pupil(game).PlayUntil(() => Dlg_ChallengeAward.IsActive);
        game.FinishMatch();
        Assert.False(IsExcited());

        static bool IsExcited() => AudioEvents.IsPlaying("Crowd/Loop_Excited");

        void Excite()
        {
            game.WaitForPlay();
            // A ball near the end line is what sets off the excited crowd, which must then be
            // heard within a second.
            PutBall(new Vector3(25, 0, 45));
            game.WaitUntil(IsExcited, 1);
        }
    });

    [Fact]
    public void RestartSetsTheMatchUpAfreshAndQuitCountsNoResult() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Cpu.score = 2;
        Choose(game, "Button:Restart");
        game.WaitUntil(() => Referee.matchState == MatchState.OffPlay, 3);
        game.WaitForPlay();
        Assert.Equal((0, 45f, 2), (Cpu.score, Referee.gameTimeEnd, GameOptions.TotalMatchesPlayed));

        // A lead of 5 would count as a win if quitting were taken for a result, and rating and
        // wins would change.
        User.score = 5;
        float rating = GameOptions.WinRating;
        Choose(game, "Button:Quit");
        game.WaitUntil(() => !GameManager.ValidInstance(), 5);
        Assert.Equal(GameManager.ExitReason.Quit, GameManager.lastExitReason);
        Assert.Equal((rating, 0, 1f), (GameOptions.WinRating, GameOptions.Totalmatcheswon, Clock.TimeScale));
    });

    [Fact]
    public void TheFormationScreenChangesTheShownSideOnlyAndReturnsToThePauseScreen() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Tap("Button:Pause");
        game.Find("Button:Quit");
        // Both sides are noted, so that a change to the wrong one shows up as well.
        var before = (User.setup.formation, Cpu.setup.formation, User.aggro, Cpu.aggro);
        GameMenuPauseFormation.LoadAndShow(fromPause: true, User);
        Assert.Equal("3-4-3 FLAT", game.TextOf("Grid:FormationBtn/TextBlock:Value"));
        Assert.False(Driver.Shows("Button:Quit"));

        // Changes only which side the screen shows, from the user's to the computer's, and so must
        // leave formations and tactics alone.
        game.Tap("Grid:TeamBtn/Button:Next");
        game.Step(2);
        Assert.Equal(before, (User.setup.formation, Cpu.setup.formation, User.aggro, Cpu.aggro));
        game.Tap("Grid:FormationBtn/Button:Next");
        Assert.Equal(before.Item1, User.setup.formation);
        Assert.NotEqual(before.Item2, Cpu.setup.formation);

        game.Tap("Button:Back");
        game.Find("Button:Quit");
        Assert.False(GameMenuPauseFormation.IsVisible());
    });

    private static void LookAway(Driver game, float seconds)
    {
        App.SetFocus(false);
        game.Wait(seconds);
        App.SetFocus(true);
    }

    private static void Choose(Driver game, string button)
    {
        game.Tap("Button:Pause");
        game.Tap(button);
        // Gives the box time to open and to start taking answers before its left button, YES, is
        // tapped.
        game.Wait(1);
        game.Tap(_Global.GetDlg(Dlg.ID.None).btnLeft.GetComponent<UIElement>()!);
    }
}
