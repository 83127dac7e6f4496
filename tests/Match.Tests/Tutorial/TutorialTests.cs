/*
 * Tests the tutorial from start to finish with simulated clicks, holds and flicks. A lesson is a
 * step with numbered sub-steps; IsAt recognises one, and Reach has a Pupil play correctly until it
 * comes. From there a test makes a deliberate mistake, waits, restarts or quits, and checks where
 * the lesson goes next. The private helpers each stage one such mistake and depend on the state
 * that the one before leaves behind.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Pupil;
using static Fieldora.TutorialManager;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The tutorial, played with the pointer.</summary>
public sealed class TutorialTests
{
    /// <summary>
    /// Looked up afresh on each use, because control can pass to another player.
    /// </summary>
    private static Player Human => Globals.userTeam.HumanPlayer()!;

    [Fact]
    public void ANewcomerIsLedWithThePointerAloneToTheFirstRealMatch() => Sandbox.Play(game =>
    {
        HashSet<int> sidesKickingOff = [];
        HashSet<int> sidesToldTo = [];
        // Looks at every step of the game, since a kick-off is over too soon to be caught by
        // waiting for it. The sets absorb the repeated sightings.
        game.Stepped += () =>
        {
            if (Driver.InMatch && Stage.Referee is { IsTutorial: true, matchState: MatchState.OutKickoff, spPlr: { } taker })
            {
                sidesKickingOff.Add(taker.teamIndex);
                if (IsTold("Tap to kick off"))
                {
                    sidesToldTo.Add(taker.teamIndex);
                }
            }
        };
        new Newcomer(game).PlayUpToFirstRealMatch();

        // Both sides kick off during the tutorial, but only side 0, the pupil's, may be told to
        // tap.
        Assert.Equal([0, 1], sidesKickingOff.Order());
        Assert.Equal([0], sidesToldTo);
        Assert.Equal((9u, 4), (Stars, ChallengeManager.ActiveChallenge!.Hash));
        Assert.False(GameManager.Instance.IsTutorial);
        Assert.Contains(Enumerable.Range(0, 11), slot => SquadJourneys.CardIn(slot) >= 0);
    });

    [Fact]
    public void MistakesAreRetriedAndAKillOnTheLastWellDoneKeepsTheCompletion()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.StartChallenge(1);
            var pupil = new Pupil(game);
            // The mistakes follow the order of the lesson. Each helper first lets the pupil play
            // on to its own sub-step, so moving one ahead of another would make it wait for a
            // sub-step that is already past.
            WaitInVain(game, pupil, StepID.Challenge1_1);
            RunOutOfSight(game, pupil);
            RunAside(game, pupil);
            RunPastFirstArea(game, pupil);
            PassFromTheSide(game, pupil);
            MissTheShot(game, pupil, StepID.Challenge1_1, shot: 8);
            HoldBesideTheMark(game, pupil);
            MissTheShot(game, pupil, StepID.Challenge1_2, shot: 6);
            pupil.PlayUntil(() => Stars > 0);
            game.Wait(1);
            // The process is killed before the award dialogue appears, so the stars and objectives
            // found in the second run must have been saved by then.
            Assert.False(Dlg_ChallengeAward.IsActive);
            game.Kill();
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            Assert.Equal((3u, 3), (Stars, ChallengeManager.GetChallenge(0)!.CalcObjectivesCompleted()));
        });
    }

    [Fact]
    public void RestartSkipsTheSlidesAndQuittingEarnsNothingAndLeavesTheNextMatchNormal() => Sandbox.Play(game =>
    {
        game.StartChallenge(1);
        Reach(new Pupil(game), StepID.Challenge1_1, 5);
        ChooseInPause(game, "Button:Restart", Dlg.ID.PauseTutorial_Restart);
        // The limit of 10 seconds with nobody playing is what shows that the slides are skipped:
        // the first sub-step has to come by itself.
        game.WaitUntil(() => IsAt(StepID.Challenge1_1, 0), 10);

        Reach(new Pupil(game), StepID.Challenge1_1, 5);
        ChooseInPause(game, "Button:Quit", Dlg.ID.PauseTutorial_Quit);
        game.WaitForMenu(ChallengeManager.MenuName);
        Assert.Equal((0u, 0u), (Stars, Coins));
        Assert.False(ChallengeManager.IsSavedAnyObjectiveCompleted(1));

        game.Open("Button:Back", GameMenuMatchTypes.SceneName);
        game.Open("Button:Back", FEManager.MainMenuName);
        game.StartFriendly();
        game.WaitForPlay();
        game.Wait(2);
        // Nothing of the abandoned lesson may linger: no running step, no reduced teams, no
        // stopped clock and no filter on whom to pass to.
        Assert.False(GameManager.Instance.IsTutorial || GameManager.Instance.IsChallenge || StepCoroutRunning);
        Assert.Equal((11, 11), (Globals.userTeam.players.Count, Globals.cpuTeam.players.Count));
        Assert.True(GameManager.Instance.gameTime > 1);
        Assert.Null(PassPlrFilter);
    });

    [Fact]
    public void NoHintShowsBeforeItsLessonBeginsNorBeforeItBeginsAgain() => Sandbox.Play(game =>
    {
        game.StartChallenge(1);
        var pupil = new Pupil(game);
        foreach (StepID step in (StepID[])[StepID.Challenge1_1, StepID.Challenge1_2])
        {
            // At this point the step's object is active but its lesson has not begun, which is
            // when a mark left switched on would show too early.
            pupil.PlayUntil(() => Tutorial.CurrStep?.stepID == step && Tutorial.CurrStep.SceneObject.ActiveSelf);
            Assert.Empty(MarksOnShow());
            Reach(pupil, step, 3);
            Assert.NotEmpty(MarksOnShow());
            ChooseInPause(game, "Button:Restart", Dlg.ID.PauseTutorial_Restart);
            // The big text marks the new beginning after a restart; the marks that were visible a
            // moment ago must be gone by then.
            game.WaitUntil(() => Hud.Instance.IsBigTextActive, 5);
            Assert.Empty(MarksOnShow());
        }
    });

    [Fact]
    public void WithoutAnOrderTheStepsFollowOneAnotherAndNoneIsPassedByWaiting() => Sandbox.Play(game =>
    {
        game.StartChallenge(3);
        // Without an order the steps have to follow one another by themselves, from Basics through
        // to Practice.
        StepOrder = null;
        var pupil = new Pupil(game);
        WaitInVain(game, pupil, StepID.Basics);
        game.TapAt(Driver.PointOnPitch(Tutorial.ParticipatingPlr(0)!.Position));
        foreach (string mark in (string[])["Pos:Ball", "Area:SubStep2", "Area:SubStep3"])
        {
            game.Wait(2.5f);
            game.TapAt(PointOf(mark));
        }

        WaitInVain(game, pupil, StepID.Passing);
        game.TapAt(Driver.PointOnPitch(Tutorial.ParticipatingPlr(1)!.Position));
        // The player has been chosen, but waiting may not take the lesson past the pass itself;
        // only the hold that follows does.
        game.Wait(4);
        Assert.True(IsAt(StepID.Passing, 1));
        game.Hold(PointOf("Area:SubStep1"), 0.7f);

        WaitInVain(game, pupil, StepID.Shooting);
        pupil.Flick(Vector2.UnitY);
        WaitInVain(game, pupil, StepID.Jostling);
        WaitInVain(game, pupil, StepID.SlideTackling);

        Reach(pupil, StepID.Practice, 1);
        game.Wait(30);
        // Here 0 means not complete: half a minute without a goal does not end the practice.
        Assert.Equal(0, Tutorial.IsPracticeComplete());

        pupil.PlayUntil(() => Tutorial.UserGoalCount() == 1);
        game.Step(2);
        // Pausing is barred just after a goal, so the restart below has to wait until the ball is
        // in play again.
        Assert.False(Hud.GetInGameUI().Part<XUIButton>("Button:Pause").IsHandlerEnabled);
        pupil.PlayUntil(() => Driver.InPlay);
        ChooseInPause(game, "Button:Restart", Dlg.ID.PauseTutorial_Restart);
        game.WaitUntil(() => IsAt(StepID.Practice, 0), 10);
        // The restart must forget the goal, or the practice would begin partly done.
        Assert.Equal(0, Tutorial.UserGoalCount());
        Reach(pupil, StepID.Practice, 1);
    });

    /// <summary>Until play begins, the computer's side takes a press down here for its own button.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ClicksDuringTheLaunchLeaveTheComputersButtonAlone(bool down) => Sandbox.Play(game =>
    {
        Vector2 lowerRight = new(600, 60);
        game.StartChallenge(3);
        // Presses and releases alternate step by step until the tutorial takes over. The two
        // theory rows start on opposite phases, so in one of them the button is held at whichever
        // step is critical.
        for (; Stage.Referee.matchState != MatchState.Tutorial; down = !down)
        {
            InputFeed.MouseButton(lowerRight, down);
            game.Step();
        }

        InputFeed.MouseButton(lowerRight, down: false);
        Reach(new Pupil(game), StepID.SlideTackling, 0);
        ChooseInPause(game, "Button:Quit", Dlg.ID.PauseTutorial_Quit);
        game.WaitForMenu(ChallengeManager.MenuName);
        game.LaunchFriendly();
        // Gives the computer the kick-off, so that the press comes while its side is waiting to
        // begin and could be taken as its own.
        Stage.Referee.kickOffTeam = Stage.Cpu.playIndex;
        game.WaitUntil(() => Stage.Referee is { matchState: MatchState.OffPlay, inCoroutineExt: true }, 60);
        game.Press(lowerRight);
        game.WaitForPlay();
        Assert.False(Stage.Cpu.inputData.button0);
    });

    /// <summary>
    /// The coroutine is checked first because a step can still be current after its lesson has
    /// stopped, for example between a failure and the retry.
    /// </summary>
    private static bool IsAt(StepID step, int subStep) =>
        StepCoroutRunning && Tutorial.CurrStep?.stepID == step && Tutorial.currSubStep == subStep;

    /// <summary>
    /// Compares for equality, so a sub-step already behind is reached only if the lesson returns to
    /// it; otherwise the limit of 90 runs out.
    /// </summary>
    private static void Reach(Pupil pupil, StepID step, int subStep) => pupil.PlayUntil(() => IsAt(step, subStep), 90);

    private static SceneObject PartOfStep(string name) => Tutorial.CurrStep!.SceneObject.FindInChildren(name)!;

    /// <summary>
    /// Counts a direct child of the step if it is switched on and has something to draw anywhere
    /// beneath it. Cones are left out and may stand there before the lesson starts.
    /// </summary>
    private static IEnumerable<string> MarksOnShow() => Tutorial.CurrStep!.Transform.Children
        .Where(part => part.SceneObject.ActiveSelf && part.Name != "Cones" && part.GetComponentsInChildren<Renderer>().Any())
        .Select(part => part.Name);

    private static Vector2 PointOf(string part) => Driver.PointOnPitch(PartOfStep(part).Transform.Position);

    private static void WaitInVain(Driver game, Pupil pupil, StepID step)
    {
        Reach(pupil, step, 0);
        // The wait is expected to fail. It would end early if the lesson moved on, and also if it
        // broke off, since IsAt needs a running step.
        Assert.False(game.TryWaitUntil(() => !IsAt(step, 0), 20), $"{step} went on by itself");
    }

    private static void RunOutOfSight(Driver game, Pupil pupil)
    {
        Reach(pupil, StepID.Challenge1_1, 2);
        // Sends the player towards the left edge again and again, because the view may follow him.
        // It stops as soon as the lesson breaks off, so that no click falls into the retry.
        for (int click = 0; click < 10 && StepCoroutRunning; click++)
        {
            game.TapAt(new Vector2(40, 300));
            game.Wait(0.6f);
        }

        game.WaitUntil(() => IsAt(StepID.Challenge1_1, 0), 10);
    }

    private static void RunAside(Driver game, Pupil pupil)
    {
        Reach(pupil, StepID.Challenge1_1, 2);
        game.Wait(1);
        Vector3 start = Human.Position;
        // A detour of about 4.1 metres, the root of 17, is tolerated. The check for more than 3
        // proves that he really ran and that the lesson did not merely ignore the click.
        game.TapAt(Driver.PointOnPitch(start + new Vector3(-4, 0, -1)));
        game.Wait(2);
        Assert.True(IsAt(StepID.Challenge1_1, 2));
        Assert.True(Vector3.Distance(start, Human.Position) > 3);

        // From there on he would no longer see the ring that he is told to click.
        game.TapAt(Driver.PointOnPitch(Human.Position + new Vector3(-5, 0, 0)));
        game.WaitUntil(() => IsAt(StepID.Challenge1_1, 0), 10);
    }

    /// <summary>The team-mate to pass to is in the picture also of one who has run past the last area far to its side.</summary>
    private static void PassFromTheSide(Driver game, Pupil pupil)
    {
        Reach(pupil, StepID.Challenge1_1, 4);
        game.Wait(1);
        // Keeps 8.8 to the side of the area while he runs, first to 3 short of it and then to 4.5
        // beyond, so he passes it without entering.
        Vector3 aside = PartOfStep("Area:SubStep4").Transform.Position + new Vector3(-8.8f, 0, 0);
        foreach (float ahead in new[] { -3, 4.5f })
        {
            game.TapAt(Driver.PointOnPitch(aside + new Vector3(0, 0, ahead)));
            game.Wait(1.5f);
        }

        Assert.True(IsAt(StepID.Challenge1_1, 5));
        Reach(pupil, StepID.Challenge1_1, 6);
    }

    private static void RunPastFirstArea(Driver game, Pupil pupil)
    {
        Reach(pupil, StepID.Challenge1_1, 2);
        SceneObject area = PartOfStep("Area:SubStep2");
        // The target is 5.5 to the side and 4.5 beyond, so the area counts as reached once he is
        // past it, and its mark disappears.
        game.TapAt(Driver.PointOnPitch(area.Transform.Position + new Vector3(-5.5f, 0, 4.5f)));
        game.WaitUntil(() => IsAt(StepID.Challenge1_1, 3), 5);
        Assert.True(Human.Position.Z > area.Transform.Position.Z + 3);
        Assert.False(area.ActiveSelf);
    }

    private static void MissTheShot(Driver game, Pupil pupil, StepID step, int shot)
    {
        Reach(pupil, step, shot);
        game.Wait(1);
        pupil.Flick(new Vector2(1, 0.6f));
        // A miss leads two sub-steps on and then back: a shot at 8 goes to 10 and returns to 8.
        // The swipe hint must be there again for the second try.
        game.WaitUntil(() => IsAt(step, shot + 2), 15);
        game.WaitUntil(() => IsAt(step, shot) && SwipeHint != null, 5);
    }

    private static void HoldBesideTheMark(Driver game, Pupil pupil)
    {
        Reach(pupil, StepID.Challenge1_2, 0);
        game.Wait(0.5f);
        // Kept from before the hold, because a pass that did succeed could change who Human is.
        Player passer = Human;
        // The press is long enough for a pass but 120 above the hint, so the ball must stay where
        // it is.
        game.Hold(HoldHint!.Value + new Vector2(0, 120), 0.8f);
        Assert.True(passer.iHaveBall && IsAt(StepID.Challenge1_2, 0));
    }

    private static void ChooseInPause(Driver game, string button, Dlg.ID question)
    {
        game.Tap("Button:Pause");
        // Gives the pause menu time to open before its button is tapped.
        game.Wait(0.6f);
        game.Tap(button);
        game.Answer(question, Session.Box.btnLeft);
    }
}
