/*
 * Reads what the Hud puts on screen, by element names, texts and scales, while the Driver plays or
 * holds the match. Tests of prompts, the trophy and the clock call StandStill first, so that only
 * the event under test speaks; the others let the match run and push it into a set piece, a chase
 * or the last seconds. Hud and Referee state is shared through the session, so tests that loop
 * wait for one announcement to end before they raise the next.
 */
using Fieldora.Playtest;
using static Fieldora.Hud;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>The scoreboard, the prompts and the alerts.</summary>
public sealed class HudTests
{
    private static Hud Display => Hud.Instance;

    /// <summary>
    /// Goes by the name prefix of the elements on show, so a leftover part of any announcement also
    /// counts.
    /// </summary>
    private static bool ShowsAnnouncement =>
        Driver.ShownElements.Any(element => element.Name.StartsWith("HUD_", StringComparison.Ordinal));

    [Fact]
    public void EveryAnnouncementAppearsAndEndsByItself() => Sandbox.Play(game =>
    {
        StandStill(game);
        // The two left out hold until a click or a long wait, so they would not end in the time
        // allowed here; they have tests of their own below.
        foreach (MatchEvent moment in Enum.GetValues<MatchEvent>().Except([MatchEvent.FinalScore, MatchEvent.CongratsWC]))
        {
            Display.ShowMatchEvent(0, moment);
            // An event with neither text nor alert has nothing to show, and waiting for it would
            // fail.
            if (Display.GetMatchEventVals(moment) is { text: "", alert: null })
            {
                continue;
            }

            game.Wait(1);
            Assert.True(ShowsAnnouncement, $"{moment} shows nothing.");
            game.WaitUntil(() => Display.ActiveMatchEvent == MatchEvent.None && !FinalScoreActive, 8, $"{moment} to end");
            // The event is over before its elements are surely gone, so they get a moment more.
            game.Wait(0.2f);
            Assert.False(ShowsAnnouncement || Display.IsBigTextActive, $"{moment} stays on screen.");
            Assert.False(GameCameraManager.Instance.overlayCam!.IsActiveAndEnabled);
        }
    });

    [Fact]
    public void APromptSplitsItsWordsWaitsOutAPauseAndCanBeHurried() => Sandbox.Play(game =>
    {
        StandStill(game);
        // The name has to be set before the goal is announced, as the third line shows it.
        GoalScorerName = "Comet";
        Display.ShowMatchEvent(1, MatchEvent.Goal);
        game.Wait(1);
        // A single word is cut in two with the longer part first: the five characters of GOAL!
        // become three and two. The scorer's name follows in capitals.
        Assert.Equal(["GOA", "L!", "COMET"], Enumerable.Range(1, 3).Select(line => game.TextOf($"TextBlock:{line}")));
        Assert.Equal("GOAL!", game.TextOf("MatchEvent:Text"));
        Assert.Equal(Globals.teams[1].setup.countryData.FlagName, ((UIImage)game.Find("MatchEvent:Flag")).AtlasSprite);

        Referee.isPaused = true;
        // Three seconds under pause must not use up the prompt's time, and a request to hide a
        // different event must not touch it.
        game.Wait(3);
        Display.HideMatchEvent(MatchEvent.Foul);
        Assert.True(Display.IsBigTextActive);

        Referee.isPaused = false;
        Display.ShowMatchEvent(show: false, hideActiveBigText: true);
        // Hurrying only starts the way out: the text is still there right after the call and has
        // to be gone within 0.45 seconds.
        Assert.True(Display.IsBigTextActive);
        game.WaitUntil(() => Display.ActiveMatchEvent == MatchEvent.None, 0.45f);
    });

    [Fact]
    public void ASetPiecesPromptLeavesTheRingAndTheKeeperInViewAtBothEnds() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // The match is stopped by foul after foul here, and cards are kept out of it.
        Referee.noFoulCard = true;
        MatchState[] restarts = [MatchState.OutDirectFreekick, MatchState.OutPenaltykick];
        // Each restart comes twice in a row and the ends are swapped before every one, so it is
        // seen once at each end of the pitch.
        foreach (MatchState restart in restarts.SelectMany(restart => (MatchState[])[restart, restart]))
        {
            game.WaitForPlay();
            SwapEnds();
            Provoke(restart, User, wing: 1);
            game.WaitForAim(restart);

            UIElement band = game.Find("Grid:Band");
            // The distance is taken from the middle of the band, so more than its full height
            // leaves at least half a band free between its edge and the place.
            Assert.All([Referee.setPieceCursor, Cpu.players[0].Position], place =>
                Assert.True(MathF.Abs(Driver.PointOnPitch(place).Y - Driver.PointOf(band).Y) > band.RenderSize.Height, $"{restart}"));
        }
    });

    [Fact]
    public void FullTimeLeadsToTheFinalScoreWhichHoldsUntilAClick() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Globals.teams[0].score = 3;
        // Called once for each half, with the score already set.
        game.RunOutClock();
        game.RunOutClock();
        game.WaitUntil(() => FinalScoreActive);
        // The score has to stay through these two seconds by itself; only the click below may
        // close it.
        game.Wait(2);

        Assert.Equal(("3", "0"), (game.TextOf("TextBlock:Score1"), game.TextOf("TextBlock:Score2")));
        Assert.Equal(Globals.teams[1].DisplayTeamName.ToUpperInvariant(), game.TextOf("TextBlock:2"));
        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => !FinalScoreActive, 0.6f);
    });

    [Fact]
    public void TheTrophyEndsByAClickByWaitingOrByARestart() => Sandbox.Play(game =>
    {
        StandStill(game);
        // Each ending is tried on a newly opened trophy, so the loop also shows that it can be
        // opened again after every way of closing.
        Action[] endings = [() => game.Tap("Button:Skip"), () => game.Wait(35), OnRestartMatch];
        foreach (Action end in endings)
        {
            Display.ShowCongratsWC();
            game.Wait(10);
            Assert.True(CongratsWCActive && ShowsAnnouncement);
            // Only the trophy of the competition at hand may be in the scene.
            Assert.NotNull(SceneObject.Find("TRO_Trophy_PremierA"));
            Assert.Null(SceneObject.Find("TRO_Trophy_WorldA"));

            end();
            game.WaitUntil(() => !CongratsWCActive && !ShowsAnnouncement, 1);
        }
    });

    [Fact]
    public void TheClockCountsSecondsAcrossThePeriods() => Sandbox.Play(game =>
    {
        StandStill(game);
        Referee.gameTimeEnd = 45;
        (MatchHalf, string)[] readings =
        [
            (MatchHalf.FirstHalf, "7"), (MatchHalf.SecondHalf, "52"), (MatchHalf.Finished, "52"), (MatchHalf.ExtraTimeFirstHalf, "97"),
            (MatchHalf.ExtraTimeSecondHalf, "142"), (MatchHalf.SuddenDeath, "SD"), (MatchHalf.FirstHalf, "7"),
        ];
        // A half is 45 long and 7.8 is cut to 7: the second half reads 45 + 7 = 52, extra time 90
        // + 7 = 97 and 135 + 7 = 142. A finished match keeps 52, sudden death has letters instead
        // of a number, and the last reading shows that the clock finds its way back from them.
        foreach ((MatchHalf half, string expected) in readings)
        {
            (Referee.gameHalf, Referee.gameTime) = ((int)half, 7.8f);
            game.Step(2);
            Assert.Equal(expected, game.TextOf("Time").Trim());
        }
    });

    [Fact]
    public void TheCountdownShowsTheSecondsThatAreLeft() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(3);
        Referee.gameTime = Referee.gameTimeEnd - 3;
        game.Wait(0.5f);

        Assert.True(Is54321AlertActive);
        // All five digits exist throughout and are told apart by scale alone, so the check is that
        // 3 is the only one swollen past 0.5.
        Assert.Equal([3], Enumerable.Range(1, 5)
            .Where(digit => SceneObject.Find($"Grid:Digit{digit}")!.GetComponent<UIGrid>()!.Scale.X > 0.5f));
    });

    [Fact]
    public void OnlyOpponentsWarnAndAStoppageSilencesThem() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(2);
        PutBall(User.players[5].Position);
        Globals.ball.Attach(User.players[5]);
        game.WaitUntil(() => AudioEvents.IsPlaying("UI/Warning_Loop"));
        game.Step(3);
        // The search skips inactive indicators, so what it finds is one on show, and it must hang
        // on an opponent.
        TackleIndicator warning = Assert.IsType<TackleIndicator>(SceneObject.FindComponent<TackleIndicator>(false));
        Assert.Same(Cpu, warning.GetComponentInParent<Player>()!.teamThis);
        Assert.Equal(0.5f, warning.useZAlpha.MainFade.A, 0.01f);

        Provoke(MatchState.OutThrowin, User, 1);
        // Sound and indicator have to end together, within a second of the stoppage.
        game.WaitUntil(() => !AudioEvents.IsPlaying("UI/Warning_Loop")
            && SceneObject.FindComponent<TackleIndicator>(false) == null, 1);
    });

    [Fact]
    public void AChaserIsWarnedOfOnceAndOnlyWhenHeIsNear() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(2);
        Player holder = User.players[5];
        holder.SetPos(Vector3.Zero);
        PutBall(holder.Position);
        Globals.ball.Attach(holder);
        game.WaitUntil(() => Cpu.currFetchers.Count > 0, 5);
        foreach (Player chaser in Cpu.players)
        {
            // Lines the chasers up 16 away and 2 apart, id 0 at x = -10 and id 5 at 0, so that
            // they all have to run in.
            chaser.SetPos(new Vector3(chaser.id * 2 - 10, 0, 16));
            chaser.tackleIndicator!.Reset();
        }

        // They have just spurted, and have to do without for a while.
        InputManager.TapBoostsReset();
        InputManager.StartCpuBoostCooldownDTimer();

        List<TackleIndicator> warnings = [];
        TackleIndicator[] shown = [];
        game.Stepped += () =>
        {
            TackleIndicator[] now = SceneObject.FindComponents<TackleIndicator>(false);
            // Only indicators that were not shown a step ago are added. One that vanishes and
            // comes back is therefore listed twice, and the comparison with the distinct list
            // below fails.
            warnings.AddRange(now.Except(shown));
            shown = now;
        };
        game.WaitUntil(() => Cpu.players.Exists(chaser => Vector3.Distance(chaser.Position, holder.Position) < 4), 5);
        Assert.NotEmpty(warnings);
        Assert.Equal(warnings.Distinct(), warnings);
    });

    [Fact]
    public void AChallengeStarSwellsIntoItsColourAndAFailedOneStaysFailed() => Sandbox.Play(game =>
    {
        game.StartChallenge(5);
        game.WaitUntil(() => Driver.Shows("Star:0"));
        var star = Display.inGameUI.Part<UITextBlock>("Star:1");
        Display.SetChallengeStarState(1, ChallengeManager.StarStates.Achieved, immed: false);
        // Halfway through, the star must already be gold and twice its size; half a second later
        // it is back to normal.
        game.Wait(0.45f);
        Assert.Equal(UIHelp.PaletteEntry(UIHelp.TextColour.Gold).Fill, star.FontColour);
        Assert.Equal(2, star.Scale.X, 0.01f);
        game.Wait(0.5f);
        Assert.Equal(Vector2.One, star.Scale);

        Display.SetChallengeStarState(1, ChallengeManager.StarStates.Failed, immed: true);
        // Failed is final: the later call for Achieved must leave the star red.
        Display.SetChallengeStarState(1, ChallengeManager.StarStates.Achieved, immed: true);
        Assert.Equal(UIHelp.PaletteEntry(UIHelp.TextColour.Red).Fill, star.FontColour);
    });

    /// <summary>Stops the match's own flow in open play, so that it announces nothing.</summary>
    private static void StandStill(Driver game)
    {
        game.ReachOpenPlay();
        // Comes after open play is reached, since from here on the referee's routines no longer
        // carry the match forward.
        Referee.StopAllRoutines();
    }
}
