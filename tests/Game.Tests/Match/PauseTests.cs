/*
 * Exercises the pause screen, its restart and quit buttons and the formation screen opened from
 * it, starting each time from open play in a friendly. Choose takes the common path of pausing,
 * tapping a button and confirming the dialog. The checks read the live match state, so they cover
 * what happens to the match as well as what is on screen.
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
        // A ball out of play or an offside would interrupt the match between two snapshots.
        Referee.debug_noOutOfPlay = Referee.debug_noOffside = true;
        // Zip pairs these by position, giving two rounds: the button with Back, and the app's own
        // pause with Escape.
        Action[] pauses = [() => game.Tap("Button:Pause"), () => App.SetPaused(true)];
        Action[] resumes = [() => game.Tap("Button:Back"), () => game.PressKey(Key.Escape)];
        foreach ((Action pause, Action resume) in pauses.Zip(resumes))
        {
            game.Wait(1);
            pause();
            // The app coming back to the front must not resume the match: the pause screen has to
            // stay until the player leaves it.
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

        // A tuple of values, so comparing two snapshots compares clock and positions exactly, and
        // one changed part is enough to make them differ.
        static (float, Vector3, Vector3) Snapshot() => (Referee.gameTime, Globals.ball.Position, Cpu.players[5].Position);
    });

    [Fact]
    public void RestartSetsTheMatchUpAfreshAndQuitCountsNoResult() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Cpu.score = 2;
        Choose(game, "Button:Restart");
        // Play was already open before the restart, so waiting for play alone could succeed on the
        // old match.
        game.WaitUntil(() => Referee.matchState == MatchState.OffPlay, 3);
        game.WaitForPlay();
        // Both the first start and the restart count as matches played, hence 2.
        Assert.Equal((0, 45f, 2), (Cpu.score, Referee.gameTimeEnd, GameOptions.TotalMatchesPlayed));

        // Leading 5 to 0 makes the check meaningful: a result counted on quitting would show as a
        // win or a changed rating.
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
        var before = (User.setup.formation, Cpu.setup.formation, User.aggro, Cpu.aggro);
        GameMenuPauseFormation.LoadAndShow(fromPause: true, User);
        Assert.Equal("3-4-3 FLAT", game.TextOf("Grid:FormationBtn/TextBlock:Value"));
        Assert.False(Driver.Shows("Button:Quit"));

        // Only turns the screen from the user's side to the other one, so nothing may change yet.
        // The formation button then acts on the computer's team alone.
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

    /// <summary>
    /// The wait gives the confirmation dialog time to appear before its left button, the one that
    /// confirms, is tapped.
    /// </summary>
    private static void Choose(Driver game, string button)
    {
        game.Tap("Button:Pause");
        game.Tap(button);
        game.Wait(1);
        game.Tap(_Global.GetDlg(Dlg.ID.None).btnLeft.GetComponent<UIElement>()!);
    }
}
