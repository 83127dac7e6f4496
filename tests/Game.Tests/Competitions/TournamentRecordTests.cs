/*
 * Checks that a cup or league written to its CloudPrefs record comes back the same. The tests play
 * a tournament with PlayUpTo or through the screens, drop it by setting GameManager.tournament to
 * null or by a second Run on the same sandbox, and resume it with StartOrContinue. Describe gives
 * the text compared before and after. The record is a comma-separated line that opens with a
 * four-character header such as WC03, and the later tests edit that text by hand.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.TournamentJourneys;
using static Fieldora.Tests.Results;

namespace Fieldora.Tests;

/// <summary>Saving and resuming the cup and the league.</summary>
public sealed class TournamentRecordTests
{
    [Fact]
    public void EveryDayIsResumedWhateverTheClubIsCalled() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        string[] codes = ["BRA", "A,B", "", "ZED", "ESP"];
        Check(() => WorldCup.StartOrContinue(Club), matchesAtATime: 1);
        Check(() => WorldLeague.StartOrContinue(Club), matchesAtATime: 10);

        void Check(Func<Tournament> resume, int matchesAtATime)
        {
            // A negative matchIndex counts as 0, so the first batch ends at match 1 in the cup and
            // at match 10, a full day, in the league.
            for (Tournament running = resume(); running.matchIndex < running.matches.Count;)
            {
                string saved = running.PlayUpTo(Math.Max(running.matchIndex, 0) + matchesAtATime).Describe();
                // After the first batch the index is 1, so the club is called "A,B", then "" and
                // so on round the array. A comma or an empty name would shift or blank a field if
                // it reached the comma-separated record unguarded.
                Countries.userCountryData.codeName = codes[running.matchIndex / matchesAtATime % codes.Length];
                // Without this, resume could hand back the tournament in memory and the record
                // would go unread.
                GameManager.tournament = null;
                running = resume();
                Assert.Equal(saved, running.Describe());
            }
        }
    });

    [Fact]
    public void BothTournamentsSurviveRenamingTheClubAndRestartingTheGame()
    {
        using var sandbox = new Sandbox();
        string cup = "", league = "";
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // Match 58 lies in the quarter-finals, which take indexes 56 to 59. In the league, 123
            // matches at ten a day are twelve full days and three matches, hence DAY 13 below.
            cup = WorldCup.StartOrContinue(Club).PlayUpTo(58).Describe();
            league = WorldLeague.StartOrContinue(Club).PlayUpTo(123).Describe();
            game.Open("Button:Customise", GameMenuCustomiseClub.SceneName);
            game.Rename("Option:ShortName", "RED");
            game.Open("Button:Back", FEManager.MainMenuName);
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            Assert.Equal("RED", Countries.userCountryData.codeName);
            game.EnterCup();
            Assert.Equal((cup, "QUARTER-FINALS"), (Running.Describe(), game.TextOf("TextBlock:KnockoutStage")));
            game.LeaveTournament();
            game.EnterLeague();
            Assert.Equal((league, "DAY 13"), (Running.Describe(), game.TextOf("TextBlock:Day")));
            game.LeaveTournament(keep: false);
            // Leaving with keep: false empties the league's record and must not touch the cup's.
            Assert.Equal(("", true), (CloudPrefs.WorldLeagueData, CloudPrefs.WorldCupData.Length > 0));
        });
    }

    [Fact]
    public void ClosingTheGameAsARoundEndsLosesNeitherBetNorBracketNorPrize()
    {
        using var sandbox = new Sandbox();
        const int lastGroupMatch = 47;
        sandbox.Run(game =>
        {
            game.StartQuietly();
            WorldCup cup;
            // The draw is repeated until the last group match is between two other teams, so that
            // it can be bet on and simulated.
            do
            {
                cup = WorldCup.Restart(save: false);
            }
            while (cup.IsUserMatch(cup.matches[lastGroupMatch]));

            Tournament.Match match = cup.PlayUpTo(lastGroupMatch).CurrentMatch()!;
            Session.Earn(3);
            game.EnterCup();
            (match.teams[0].team.gappyRank, match.teams[1].team.gappyRank) = (-1, -40);
            // Three clicks stake the whole purse on side 0, whose rank of -1 against -40 makes it
            // the winner.
            game.Bet(side: 0, clicks: 3);
            game.Tap("Button:Sim");
            // The goals are known as soon as the simulation starts, so the test can wait for the
            // news of the first one and end the run there, before the result is shown.
            Tournament.Match.Goal goal = match.goals[0];
            string news = $"Goal for {match.TeamName(goal.teamIndex)}! {goal.playerName} at {goal.time} mins".ToUpperInvariant();
            game.WaitUntil(() => Driver.Shows("TextBlock:CurrMatch") && game.TextOf("TextBlock:CurrMatch") == news, what: news);
            Assert.Equal(0u, Session.Coins);
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The stake of 3 comes back doubled, although the run before ended with an empty purse
            // and no result on screen.
            Assert.Equal(6u, Session.Coins);
            game.EnterCup();
            game.ClickThroughChest();
            game.NextMatch();
            // The round of 16 adds eight matches to the 48 of the groups.
            Assert.Equal((WorldCup.KnockoutMenuName, 48, 56), (FEManager.CurrentSceneName, Running.matchIndex, Running.matches.Count));
            // The cup is finished without its screens, so the winner's chest is still owed when
            // the next run begins.
            Running.PlayUpTo(64);
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.EnterCup();
            Assert.Equal("Trophy:Win", _Global.ChestOpen.Chest?.RefName);
            game.ClickThroughChest();
            Assert.True(IsOver && Running.completionPrizesAwarded);
        });
    }

    [Fact]
    public void ARestoredRecordReplacesOnlyATournamentWithoutProgress() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup.StartOrContinue(Club).PlayUpTo(9);
        string restored = CloudPrefs.WorldCupData;
        // With no match played the record of nine takes over; with four played the running cup
        // stays at four.
        foreach ((int played, int expected) in new[] { (0, 9), (4, 4) })
        {
            WorldCup.Restart(save: false).PlayUpTo(played);
            // Playing saves as well, so the record of nine matches is put back before the new
            // values are announced.
            CloudPrefs.WorldCupData = restored;
            WorldCup.OnNewCloudValues();
            Assert.Equal(expected, Running.matchIndex);
        }
    });

    [Fact]
    public void ADamagedRecordIsRefusedAndHarmsNoOther() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.ExpectError(".load: ");
        WorldCup.StartOrContinue(Club).PlayUpTo(58);
        WorldLeague.StartOrContinue(Club).PlayUpTo(25);
        (string cup, string league) = (CloudPrefs.WorldCupData, CloudPrefs.WorldLeagueData);
        List<string> log = Session.WatchLog();

        // Nine fields with three bad values each, and five damaged whole records, make 32 cases.
        foreach (string damaged in Damage(cup, [1, 2, 3, 5, 6, 8, 74, 75, 76]))
        {
            CloudPrefs.WorldCupData = damaged;
            AssertRefused(() => WorldCup.StartOrContinue(Club));
            // A refused record is emptied, while the other tournament's stays as it was.
            Assert.Equal(("", league), (CloudPrefs.WorldCupData, CloudPrefs.WorldLeagueData));
        }

        // The loop above leaves the cup's record empty, and the league's cases compare against the
        // full one.
        CloudPrefs.WorldCupData = cup;
        foreach (string damaged in Damage(league, [1, 2, 4, 26, 47, 1186, 1188]).Append("WL02" + league[4..]))
        {
            CloudPrefs.WorldLeagueData = damaged;
            AssertRefused(() => WorldLeague.StartOrContinue(Club));
            Assert.Equal((cup, ""), (CloudPrefs.WorldCupData, CloudPrefs.WorldLeagueData));
        }

        void AssertRefused(Func<Tournament> resume)
        {
            // The log is cleared so that the line found below comes from this attempt and not from
            // an earlier one.
            log.Clear();
            GameManager.tournament = null;
            Assert.False(resume().AnyProgress());
            Assert.Contains(log, line => line.Contains(".load: "));
        }

        // The fields are positions after splitting at commas, counted from 0 with the header in
        // field 0. Each is replaced in turn by a word, a large number and a negative one, while
        // the rest of the record stays intact.
        static IEnumerable<string> Damage(string record, int[] fields) =>
        [
            "rubbish", record[..4], record[..2] + "09" + record[4..], record[..(record.Length / 2)], record[..^2],
            .. from field in fields
               from value in new[] { "x", "999", "-7" }
               select string.Join(',', record.Split(',').Select((text, index) => index == field ? value : text)),
        ];
    });

    [Fact]
    public void OlderCupRecordsAreReadAndALeftCupIsReplaced() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup.StartOrContinue(Club).PlayUpTo(5);
        // Cutting off the header and the last field, the flag for prizes awarded, leaves what the
        // older versions share. Without that field the flag follows from the version: false for
        // WC01, true for WC02.
        string body = CloudPrefs.WorldCupData["WC03".Length..^",False".Length];
        foreach ((string version, bool prizesAwarded) in new[] { ("WC01", false), ("WC02", true) })
        {
            (CloudPrefs.WorldCupData, GameManager.tournament) = (version + body, null);
            WorldCup cup = WorldCup.StartOrContinue(Club);
            Assert.Equal((5, prizesAwarded), (cup.matchIndex, cup.completionPrizesAwarded));
        }

        // A cup saved in the round Exit counts as left, so the next start draws a new one in spite
        // of its five played matches.
        Running.round = Tournament.Round.Exit;
        Tournament.Save();
        GameManager.tournament = null;
        Assert.False(WorldCup.StartOrContinue(Club).AnyProgress());
    });
}
