/*
 * Plays the cup and the league through their menus and checks what the user sees, is paid and may
 * do next. Many tests first bring a tournament to the wanted match with PlayUpTo, which is quick,
 * and only then enter its screen. RunTournamentUntil goes on from there until its condition holds,
 * calling the given action for matches on the way. Running is the tournament in play and DayScreen
 * its menu, while WatchChests collects the prize chests as they open and so has to be called
 * before the first one is due.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.TournamentJourneys;
using static Fieldora.Tests.Results;
using Round = Fieldora.Tournament.Round;

namespace Fieldora.Tests;

/// <summary>The cup and the league, played through their screens.</summary>
public sealed class TournamentScreenTests
{
    [Fact]
    public void ACupRunsFromTheDrawToTheTrophyAndPaysOnce() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        List<string> chests = WatchChests(game);
        game.EnterCup();

        // The index alone is not enough, as it can reach 48 before the bracket has replaced the
        // group screen.
        game.RunTournamentUntil(() => Running.matchIndex == 48 && DayScreen is GameMenuWorldCupKnockout, Win);
        // Three wins at three points each.
        Assert.Equal(9, Running.CalcRoundStats(Round.Group, Running.userTeam).pts);
        Assert.Equal(Running.CurrentMatch()!.TeamName(0), game.TextOf("Grid:Bracket0/Team0"));

        // At index 61 the first semi-final, match 60, is played and the second is not, so only one
        // side of each last pairing is known.
        game.RunTournamentUntil(() => Running.matchIndex == 61, Win);
        Tournament.Match semiFinal = Running.matches[60];
        Assert.Equal(semiFinal.TeamName(semiFinal.winner), Cell("Grid:Bracket15", "Team0"));
        // With two sides numbered 0 and 1, 1 - winner is the loser, who goes to the match for
        // third place.
        Assert.Equal(semiFinal.TeamName(1 - semiFinal.winner), Cell("Grid:Bracket14", "Team0"));
        Assert.Equal("-", Cell("Grid:Bracket15", "Team1"));

        game.RunTournamentUntil(() => IsOver, Win);
        Assert.True(Driver.Shows("Grid:TEWon"));
        Assert.Equal(1, GameOptions.Totalworldtrophieswon);
        // Leaving and coming back must show the end screen again without paying again. A repeated
        // prize would add names to the list compared below.
        game.LeaveTournament();
        game.EnterCup();
        Assert.Equal("CONGRATULATIONS!", game.TextOf("TextBlock:TECongratulations"));
        Assert.Equal(["Trophy:Knockout", "Trophy:Win", "Trophy:1"], chests);

        game.Open("Button:TERestart", WorldCup.GroupMenuName);
        // The restarted cup has no record until there is progress to keep.
        Assert.Equal(("DAY 1", ""), (game.TextOf("TextBlock:Day"), CloudPrefs.WorldCupData));

        void Win() => game.PlayOwnMatch(scored: 3, conceded: 1);
    });

    [Fact]
    public void ALeagueRunsThroughAllItsDays() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        List<string> chests = WatchChests(game);
        game.EnterLeague();
        Assert.Equal("", Cell("Button:BetTeam0", "TextBlock:CurrRank1"));
        game.RunTournamentUntil(() => Driver.Shows("Button:Sim"), Play);
        Session.Earn(1);
        // The purse is read after the coin is earned and before the bet, so the check below sees
        // the whole effect of a one-coin stake.
        uint purse = Session.Coins;
        game.Bet(side: 1, clicks: 1);
        game.SimulateMatch();
        // A win returns the stake and one coin more. A draw, with its negative winner, loses the
        // stake just as a defeat does.
        Assert.Equal(Running.CurrentMatch()!.winner == 1 ? purse + 1 : purse - 1, Session.Coins);

        game.RunTournamentUntil(() => IsOver, Play);
        Assert.Equal(["League:Midseason", "League:Win", "League:1"], chests);
        Assert.Equal("DAY 38", Cell("Grid:Scoreboard", "TextBlock:Day"));
        // The opening 2-2 is the one draw, so 37 wins and a draw make 37 x 3 + 1 = 112 points. Two
        // matches won 2-0 and 35 won 1-0 make a goal difference of 4 + 35 = 39.
        Assert.Equal(
            ["ALL-STARS", "38", "37", "1", "0", "+39", "112"],
            new[] { "Team0", "Pld0", "W0", "D0", "L0", "GD0", "PTS0" }.Select(game.TextOf));
        // Cell is used because not all twenty rows fit into view.
        Assert.All(Enumerable.Range(0, 20), row => Assert.Equal("38", Cell("GroupGrid:A", $"Pld{row}")));

        game.Open("Button:TERestart", WorldLeague.MenuName);
        Assert.Equal(("DAY 1", "0", false), (game.TextOf("TextBlock:Day"), Cell("GroupGrid:A", "Pld0"), IsOver));

        void Play()
        {
            // The match is fetched before it is played, because the current match may be another
            // one by the time its result is rewritten.
            Tournament.Match match = Running.CurrentMatch()!;
            // Only the first day, one in mid-season and the last are played on the pitch, which
            // keeps a season of 38 days short.
            if (match.fixture.dayIndex is 0 or 18 or 37)
            {
                game.PlayOwnMatch(scored: 2, conceded: match.fixture.dayIndex == 0 ? 2 : 0);
            }
            else
            {
                // Left to the simulation the club comes last, and wins no prize.
                game.SimulateMatch();
                // This overwrites the simulated score with a 1-0 win for the user.
                match.Fix(Running.userTeam, 1, 0);
            }
        }
    });

    [Fact]
    public void BetsAreCappedTakenAtKickOffAndSettled() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.EnterCup();
        game.RunTournamentUntil(() => Driver.Shows("Button:Sim"), game.SimulateMatch);
        // The purse is empty, so the click brings up the offer of coins and places no bet, which
        // the team index of -1 shows.
        game.Bet(side: 0, clicks: 1);
        Dlg offer = _Global.GetDlg(Dlg.ID.Purchase_Sticker_NotEnoughCoins);
        Assert.Equal((true, -1), (offer.IsActive, WorldCupMenuBase.BetTeamIndex));
        game.Wait(0.4f);
        game.Tap(offer.btnRight.GetComponent<UIButton>()!);
        game.WaitUntil(() => !offer.IsActive);

        // A click that follows the box at once was meant for the box.
        Session.Earn(2);
        game.Tap("Button:BetTeam1");
        Assert.Equal(0, WorldCupMenuBase.BetAmount);
        // Three clicks with two coins stake two: the purse is the limit here. With the 18 coins
        // earned next, the limit of three coins a bet applies instead.
        game.Bet(side: 1, clicks: 3);
        Assert.Equal("2", game.TextOf("Grid:BetTeam2/TextBlock:BetAmount"));
        Session.Earn(18);

        // The screen shows the stake and the winnings together, 3 + 3 = 6, while the purse grows
        // by 3 over its level before the bet.
        Assert.Equal((3, "+6"), BetOnOutcome(win: true));
        Assert.Equal((-3, "-3"), BetOnOutcome(win: false));
        Currency.Credit(Currency.Denom.CoinDoubler, 1, "test", save: true);
        // The doubler applies to the winnings and not to the stake: 3 + 2 x 3 = 9 shown, and a
        // gain of 6.
        Assert.Equal((6, "+9"), BetOnOutcome(win: true));

        (int Gain, string Shown) BetOnOutcome(bool win)
        {
            game.RunTournamentUntil(() => Driver.Shows("Button:Sim"), game.SimulateMatch);
            (Tournament.Match match, uint before) = (Running.CurrentMatch()!, Session.Coins);
            (match.teams[0].team.gappyRank, match.teams[1].team.gappyRank) = win ? (-1, -40) : (-40, -1);
            DayScreen.simBaseDuration = 2;
            // The ranks set above decide the match, so a bet on side 0 wins or loses as the caller
            // asked. The fourth click adds nothing.
            game.Bet(side: 0, clicks: 4);
            // Placing the bet leaves the purse alone; the coins go when the simulation starts.
            Assert.Equal((3, before), (WorldCupMenuBase.BetAmount, Session.Coins));

            game.Tap("Button:Sim");
            game.Tap("Button:FastForward");
            // Escape during the simulation must neither open a box nor move on to another match,
            // or the stake could be lost or taken back.
            game.PressKey(Key.Escape);
            Assert.Equal((before - 3, match, false), (Session.Coins, Running.CurrentMatch(), Session.Box.IsActive));

            game.WaitUntil(() => ShowsResult);
            Assert.Equal($"{match.scores[0]}", game.TextOf("TextBlock:CurrScore1"));
            // Coins are unsigned, so both amounts are cast before subtracting; a loss would
            // otherwise wrap round to a huge number.
            return ((int)Session.Coins - (int)before, game.TextOf("Grid:BetWinnings/TextBlock:BetAmount"));
        }
    });

    [Fact]
    public void AUserWhoIsOutCanSimulateToTheEndAndWinsNothing() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        List<string> chests = WatchChests(game);
        // The user loses each group match, so no knockout match is his and the action below must
        // never be called.
        WorldCup.StartOrContinue(Club).PlayUpTo(48, userWins: _ => false);
        Running.eliminationDlgStatus = Tournament.NoticeDue;
        Running.CheckUserTeamEliminated();
        GiveStars();
        FEMenu.GotoMenu(WorldCup.GroupMenuName);
        game.WaitForMenu(WorldCup.GroupMenuName);

        game.NextMatch();
        Assert.Equal(WorldCup.KnockoutMenuName, FEManager.CurrentSceneName);
        game.RunTournamentUntil(() => IsOver, () => Assert.Fail("The user is out"));
        Assert.Equal("GOOD TRY!", game.TextOf("TextBlock:TECongratulations"));
        Assert.Equal("GROUP STAGE", game.TextOf("TextBlock:TERanked"));
        // Neither reaching the bracket nor the end of the cup opens a chest for a user who is out.
        Assert.Empty(chests);
    });

    /// <summary>
    /// The user wins the rounds before firstDefeat and loses from there on, which relies on the
    /// order of the Round values. A beaten semi-finalist therefore also loses the match for third
    /// place and comes fourth, while a quarter-finalist is shown the round and no place.
    /// </summary>
    [Theory]
    [InlineData(Round.QuarterFinals, "KNOCKED OUT IN THE", "QUARTER-FINALS")]
    [InlineData(Round.SemiFinals, "YOU FINISHED", "FOURTH")]
    public void ACupGivesPlacesToTheLastFourOnly(Round firstDefeat, string label, string place) => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup cup = WorldCup.StartOrContinue(Club);
        cup.continueIfUserEliminated = true;
        // Only the final is left to run on screen.
        cup.PlayUpTo(63, userWins: round => round < firstDefeat);
        game.EnterCup();
        game.RunTournamentUntil(() => IsOver, () => Assert.Fail("The user is out"));
        Assert.Equal((label, place), (game.TextOf("TextBlock:TEFinished"), game.TextOf("TextBlock:TERanked")));
    });

    [Fact]
    public void ADoubleClickOnNextNeitherPassesTheBetNorStartsTheUsersMatch() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup cup = WorldCup.StartOrContinue(Club);
        // The user's second group match is taken so that there are matches before it to step
        // through: the first pass moves on to own - 1, the second to own itself.
        int own = cup.MatchesInRound(Round.Group, cup.userTeam)[1].index;
        cup.PlayUpTo(own - 2);
        Session.Earn(1);
        game.EnterCup();
        foreach (int match in (int[])[own - 1, own])
        {
            game.SimulateMatch();
            // The quiet time has to pass first, so that the first tap counts as meant and only the
            // second as a stray.
            game.Wait(StrayClicks.QuietSeconds);
            // The point is kept, and not the button, because the first tap changes what lies under
            // it.
            Vector2 next = Driver.PointOf(game.Find("Button:Next"));
            game.TapAt(next);
            game.Step(6);
            game.TapAt(next);
            // Two taps move on by one match only, and the second starts neither a simulation nor
            // the user's match.
            Assert.Equal((match, false, false), (Running.matchIndex, WorldCupMenuBase.SimulateInProgress, FEManager.IsSwitching));
            if (match != own)
            {
                // The teams have kept their place, so that a click on one is meant.
                game.Tap("Button:BetTeam0");
                Assert.Equal(1, WorldCupMenuBase.BetAmount);
            }
        }

        // Once the double click is over, the same screen still obeys a click on Play that is
        // meant.
        game.Order("Button:Play");
        Assert.True(FEManager.IsSwitching);
    });

    [Theory]
    [InlineData(Dlg_Eliminated.Choice.ContinueSim, WorldCup.KnockoutMenuName)]
    [InlineData(Dlg_Eliminated.Choice.RestartTournament, WorldCup.GroupMenuName)]
    [InlineData(Dlg_Eliminated.Choice.ExitTournament, FEManager.MainMenuName)]
    public void LosingATieLeadsWhereTheUserChooses(Dlg_Eliminated.Choice choice, string menu) => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // The ties of the round of 16 exist only once the 48 group matches are played, so the cup
        // is brought there before the user's tie is looked up.
        WorldCup cup = WorldCup.StartOrContinue(Club).PlayUpTo(48);
        cup.PlayUpTo(cup.MatchesInRound(Round.RoundOf16, cup.userTeam)[0].index);
        game.EnterCup();
        game.PlayOwnMatch(scored: 0, conceded: 1, choice);
        Assert.Equal(menu, FEManager.CurrentSceneName);

        // Dropping the tournament makes the next call read the record, which shows whether the
        // choice was saved as well as shown.
        GameManager.tournament = null;
        WorldCup resumed = WorldCup.StartOrContinue(Club);
        bool continues = choice == Dlg_Eliminated.Choice.ContinueSim;
        // Only a user who goes on watching keeps his cup, in which he stays out. After a restart
        // or an exit the cup found is a new one.
        Assert.Equal((continues, continues), (resumed.AnyProgress(), resumed.CheckUserTeamEliminated()));
    });

    [Fact]
    public void ALostTieThatIsPlayedAgainCountsOnlyTheSecondTime() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup cup = WorldCup.StartOrContinue(Club).PlayUpTo(48);
        int tie = cup.MatchesInRound(Round.RoundOf16, cup.userTeam)[0].index;
        cup.PlayUpTo(tie);
        game.EnterCup();
        game.Tap("Button:Play");
        game.PlayOutAs(scored: 0, conceded: 1);
        game.ChooseWayOn(Dlg_Eliminated.Choice.ReplayMatch);

        game.WaitForPlay();
        // The replay starts from scratch: no goals from the lost attempt and the first half again.
        Assert.Equal((0, 0, (int)MatchHalf.FirstHalf), (Stage.User.score, Stage.Cpu.score, Stage.Referee.gameHalf));
        game.PlayOutAs(scored: 2, conceded: 0);
        game.FinishMatch();
        game.DeclineAnyOffer();
        Assert.Equal((WorldCup.KnockoutMenuName, 30u), (FEManager.CurrentSceneName, Session.Coins));

        GameManager.tournament = null;
        WorldCup resumed = WorldCup.StartOrContinue(Club);
        // The record holds the tie as played and won, with no trace of the defeat that would put
        // the user out.
        Assert.Equal((true, false), (resumed.matches[tie].played, resumed.CheckUserTeamEliminated()));
    });

    [Fact]
    public void TheBeatenFinalistCannotLeaveWithoutHisPrize() => Sandbox.Play(game =>
    {
        game.PlayToTheWhistle(Occasion.LostFinal);
        game.SkipFinalScore();
        game.Wait(1);
        // The order matters: the first two are the ways allowed here, and the slice below expects
        // exactly those to be on show.
        string[] ways = ["ReplayMatch", "CollectPrize", "ContinueSim", "RestartTournament", "ExitTournament"];
        Assert.Equal(ways[..2], ways.Where(way => Driver.Shows("Button:" + way)));
        game.Tap("Button:CollectPrize");
        game.Wait(1);
        Assert.Contains(Driver.ShownTexts, text => text.Contains("runner-up", StringComparison.Ordinal));
    });

    [Fact]
    public void ASavedResultCannotBePlayedAgainFromThePauseMenu() => Sandbox.Play(game =>
    {
        game.PlayToTheWhistle(Occasion.MidSeason);
        game.TapIfShown("Button:Pause");
        // Pausing the app after the final whistle must not open the game's own pause, from which
        // the match could be played again.
        App.SetPaused(true);
        game.Step(2);
        Assert.False(GameManager.IsPaused());
    });

    [Fact]
    public void TheMidSeasonChestStaysASurpriseAndWaitsOutAVisitToTheShop() => Sandbox.Play(game =>
    {
        game.PlayToTheWhistle(Occasion.MidSeason);
        List<string> chests = WatchChests(game);
        game.WaitForAward();
        game.Wait(1.5f);
        // The 2500 coins of the chest are already in the purse, but the total on show stays at the
        // 30 for the match, so that it does not give away the chest.
        Assert.Equal(("30", 30u + 2500), (Dlg_CoinAward.Instance!.totalCoinDisplay.amountTxtBl.Text, Session.Coins));

        // The shop is opened while the chest is still closed; it has to be waiting when the user
        // comes back.
        game.Open("UI Button:FreeGift", FEManager.CardPackMenuName);
        game.Tap("Button:Back");
        game.ClickThroughChest();
        game.LeaveTournament();
        game.EnterLeague();
        Assert.Equal(["League:Midseason"], chests);
        // Leaving and entering again neither opens the chest a second time nor adds its coins
        // again.
        Assert.Equal((false, 30u + 2500), (Gacha2ChestOpen.Active, Session.Coins));
    });

    [Fact]
    public void AResumedCupThatTheUserIsOutOfAsksWhatFollows() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup.StartOrContinue(Club).PlayUpTo(48, userWins: _ => false);
        // The cup is read from its record, so the question has to follow from the saved results
        // and not from a notice left in memory.
        GameManager.tournament = null;
        game.EnterCup();
        game.Tap("Button:Next");
        game.Answer(Dlg.ID.Tournament_Eliminated, Session.Box.btnLeft);
        // The left button gives up the lost cup, and what runs next has no progress.
        game.WaitUntil(() => !Running.AnyProgress());
    });

    [Fact]
    public void AUserWhomOthersKnockOutWhileHeSkipsIsToldAtOnce() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup cup = WorldCup.StartOrContinue(Club);
        Tournament.Match[] own = [.. cup.MatchesInRound(Round.Group, cup.userTeam)];
        // The user has now lost to two of his three opponents. When the third has lost to both of
        // them too, each has six points, and the user can reach only three.
        cup.PlayUpTo(own[1].index + 1, userWins: _ => false);
        Tournament.TournyTeam third = own[2].teams.Single(team => team != cup.userTeam);
        // The very low rank makes this team lose what it still has to play, and the loop below
        // turns the matches it has played into 0-5 defeats.
        third.team.gappyRank = -400;
        foreach (Tournament.Match match in cup.MatchesInRound(Round.Group, third).Where(match => match.played))
        {
            match.Fix(third, 0, 5);
        }

        game.EnterCup();
        // The skip would end at the user's last group match, but the results on the way knock him
        // out, and the box must come up at once.
        game.SkipToOwnMatch();
        Assert.True(cup.userTeam.eliminated);
        Assert.True(Session.Box.IsActiveID(Dlg.ID.Tournament_Eliminated));
        game.AnswerBox(left: false);
        Assert.DoesNotContain("PLAY A MATCH", Driver.ShownTexts);
    });

    [Fact]
    public void ATitleWonBehindTheGuideShowsItsTrophy() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldLeague league = WorldLeague.StartOrContinue(Club);
        // The cup is not involved: the league stops just after the user's last match, with the
        // title his and others' matches perhaps left.
        league.PlayUpTo(league.MatchesInRound(Round.League, league.userTeam)[^1].index + 1);
        game.EnterLeague();
        // Fifty matches and enough coins to remove the ads set the scene for the guide, who is
        // answered and heard out before the chest can be clicked.
        GameOptions.TotalMatchesPlayed = 50;
        Session.Earn(AdManager.RemoveAdsCoinCost);
        List<string> chests = WatchChests(game);

        game.Tap("Button:FastForward");
        game.Wait(2.5f);
        game.Tap("Button:Yes");
        game.HearGuideOut();
        game.ClickThroughChest();
        Assert.Equal(["League:Win", "League:1"], chests);
    });

    [Fact]
    public void ComingBackFromTheShopAfterTheGroupsLeadsToTheBracket() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup.StartOrContinue(Club).PlayUpTo(47);
        game.EnterCup();
        // The last group match has its result on screen, but Next has not been pressed, so the way
        // to the bracket is still open when the shop is visited.
        game.RunTournamentUntil(() => ShowsResult, game.SimulateMatch);
        GameMenuGacha.Visit();
        game.WaitForMenu(GameMenuGacha.SceneName);
        game.Open("Button:Back", WorldCup.KnockoutMenuName);
        Assert.Equal((48, "DAY 17"), (Running.matchIndex, game.TextOf("TextBlock:Day")));
    });

    [Fact]
    public void TheFlagsWaveFromTheirPolesAndTheTablesComeToRestOnAGroup() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.EnterCup();
        Mesh cloth = game.Find("Image:CurrFlag1").GetComponent<MeshHolder>()!.Mesh!;
        // The vertices are copied, since the comparison needs the positions from before the wait
        // even if the mesh is changed in place.
        Vector3[] before = [.. cloth.Vertices];
        game.Wait(0.3f);
        // A grid of 20 by 17 points has 340 vertices and 19 x 16 x 2 = 608 triangles.
        Assert.Equal((340, 608), (cloth.VertexCount, cloth.Triangles.Length / 3));
        // The first of each 20 vertices is at the pole and must stay where it was; the others must
        // all have moved.
        Assert.All(Enumerable.Range(0, 340), vertex => Assert.Equal(vertex % 20 == 0, before[vertex] == cloth.Vertices[vertex]));

        var scroller = (UIScrollViewer)game.Find("ScrollViewer:Groups");
        Vector2 start = Driver.PointOf(scroller) - new Vector2(0, 100);
        game.Drag(start, start + new Vector2(0, 220));
        game.Wait(2);
        // Wherever the drag of 220 lets go, the list settles exactly one view height along, within
        // half a unit.
        Assert.Equal(-scroller.RenderSize.Height, scroller.ScrollPosition.Y, 0.5f);
    });

    /// <summary>Reads a text even where it is scrolled out of view or covered.</summary>
    private static string Cell(string container, string name) =>
        DayScreen.Part<UIElement>(container).Part<UITextBlock>(name).ShownText;

    /// <summary>
    /// The list is returned at once and grows while the game steps. An open chest is seen in step
    /// after step, so a name equal to the last one is skipped; the same chest twice in a row would
    /// therefore count once.
    /// </summary>
    private static List<string> WatchChests(Driver game)
    {
        List<string> names = [];
        game.Stepped += () =>
        {
            if (Gacha2ChestOpen.Active && _Global.ChestOpen.Chest is { } chest && (names.Count == 0 || names[^1] != chest.RefName))
            {
                names.Add(chest.RefName);
            }
        };
        return names;
    }
}
