/*
 * Plays an impatient user who taps every 0.2 seconds, and checks that a tap landing just after
 * something appears does not dismiss it, while a later one does. The first test goes through a
 * whole cup final in order, from goal to coin award, each step relying on the one before. The
 * others cover the rings of set pieces and a double click on the resume button.
 */
using Fieldora.Playtest;
using static Fieldora.Hud;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>A player who clicks all the time, and whose last click lands after the whistle.</summary>
public sealed class LateClickTests
{
    private const float ClickPause = 0.2f;
    private const float LastClick = 0.3f;
    private const int FinalIndex = 63;

    private static Vector2 Grass => new(320, 300);

    private static bool IsClear => !ScreenWiper.IsWipeInProgress(true);

    /// <summary>What is shown stays for a moment, and then a click skips it.</summary>
    [Fact]
    public void ALateClickHidesNoneOfTheGreatMoments() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        WorldCup.StartOrContinue(Countries.customTeamIndex).PlayUpTo(FinalIndex);
        game.EnterCup();
        game.Order("Button:Play");
        game.WaitForPlay();
        // Keeps the clock from ending a half by itself; the steps below end each half by setting
        // the time to this limit.
        Referee.gameTimeEnd = 10_000;

        // The order is that of a match. This goal puts the user ahead, and the congratulations at
        // the end come only with a final that is won.
        See(MatchEvent.Goal, () => PutBallInNet(Cpu, User.players[^1]));
        See(MatchEvent.Offside, () => Provoke(MatchState.OutIndirectFreekick, Cpu, wing: -1));
        See(MatchEvent.HalfTime, () => Referee.gameTime = Referee.gameTimeEnd);
        See(MatchEvent.FullTime, () => Referee.gameTime = Referee.gameTimeEnd);
        // Nothing brings this about or the next one: each follows from the click that skipped the
        // moment before.
        See(MatchEvent.FinalScore);
        See(MatchEvent.CongratsWC);
        SeeTheCoins();

        void See(MatchEvent moment, Action? bringAbout = null)
        {
            if (bringAbout != null)
            {
                game.WaitForPlay();
                game.Wait(1);
                bringAbout();
            }

            // Taps on while waiting, so the moment comes up in the middle of a run of clicks.
            while (!game.TryWaitUntil(() => IsShown(moment), ClickPause))
            {
                game.TapAt(Grass);
            }

            // The late tap comes 0.3 - 0.1 = 0.2 seconds after the moment has come up and must be
            // ignored. The next one, roughly 1.1 seconds after it came up, must skip it within
            // half a second.
            game.Wait(LastClick - 0.1f);
            game.TapAt(Grass);
            game.Wait(0.6f);
            Assert.True(IsShown(moment), $"A late click has hidden {moment}");

            game.Wait(0.3f);
            game.TapAt(Grass);
            game.WaitUntil(() => !IsShown(moment), 0.5f, $"a click to skip {moment}");
        }

        void SeeTheCoins()
        {
            game.WaitUntil(() => Dlg_CoinAward.IsActive, 5);
            // The first tap comes after only 0.1 seconds and must leave the dialog open; the
            // second, half a second later, closes it.
            game.Wait(0.1f);
            game.Tap("Button:Continue");
            game.Wait(0.5f);
            Assert.True(Dlg_CoinAward.IsActive && Driver.Shows("Button:Continue"), "A late click has hidden the coins won");
            game.Tap("Button:Continue");
            game.WaitUntil(() => !Dlg_CoinAward.IsActive, 1);
        }

        static bool IsShown(MatchEvent moment) => Instance.ActiveMatchEvent == moment && IsClear;
    });

    [Theory]
    [InlineData(MatchState.OutPenaltykick)]
    [InlineData(MatchState.OutThrowin)]
    [InlineData(MatchState.OutGoalkick)]
    [InlineData(MatchState.OutCornerkick)]
    [InlineData(MatchState.OutDirectFreekick)]
    [InlineData(MatchState.OutIndirectFreekick)]
    [InlineData(MatchState.OutGoalieHold)]
    [InlineData(MatchState.OutGoal)]
    public void NoSetPieceIsTakenBeforeItsRingHasBeenSeen(MatchState restart) => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Referee.noFoulCard = true;
        int seen = 0;
        // Counts frames in a row in which the set piece could be taken with no wipe in the way. A
        // single frame without either sets it back to 0.
        game.Stepped += () => seen = Referee.spInputReady && IsClear ? seen + 1 : 0;
        for (int firstClick = 0; firstClick < 6; firstClick++)
        {
            game.WaitForPlay();
            game.Wait(2);
            Provoke(restart, User, wing: -1);
            game.WaitUntil(() => !Driver.InPlay);
            // Shifts the first tap by 0, 2, 4, 6, 8 and 10 frames, so that the taps fall
            // differently against the moment the ring appears.
            game.Step(firstClick * 2);
            // At 60 frames a second this taps until the ring has been in view for 12 frames. None
            // of these taps may take the set piece.
            while (seen < ClickPause * Clock.FramesPerSecond)
            {
                Assert.False(Driver.InPlay, "The set piece was taken unseen");
                game.TapAt(Grass);
                game.Wait(ClickPause);
            }

            // A tap that was stored instead of dropped would take the set piece during this wait.
            game.Wait(0.3f);
            Assert.True(Referee.spInputReady, "A click that was held back was carried out later");
            game.TapAt(Grass);
            game.WaitUntil(() => !Referee.spInputReady, 0.2f, "a click to take the set piece");
        }
    });

    [Fact]
    public void ADoubleClickOnResumeLeavesTheGoalOnShow() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        PutBallInNet(Cpu, User.players[^1]);
        game.WaitUntil(() => Instance.ActiveMatchEvent == MatchEvent.Goal);
        game.Tap("Button:Pause");
        game.Wait(1);
        // Worked out while the button is there, because the first tap closes the pause screen and
        // the second has to land on the same spot.
        Vector2 resume = Driver.PointOf(game.Find("Button:Back"));
        game.TapAt(resume);
        game.TapAt(resume);
        game.Wait(0.2f);
        // Skipping the goal would start a wipe, so a clear screen shows that it is still on show.
        Assert.True(!Referee.isPaused && IsClear, "The second click has skipped the goal");
    });
}
