/*
 * Brings about each restart in the table within one friendly and pictures it while the user aims,
 * then adds a booking and the pause screens. Each step waits for play to resume before the next is
 * provoked. The pause comes last, as nothing here resumes play after it.
 */
using static Fieldora.Playtest.Stage;

namespace Fieldora.Playtest;

/// <summary>The walk-on, each of the user's restarts as it is aimed, a booking and the pause screens.</summary>
internal sealed class RestartsLeg : ITourLeg
{
    private static readonly (MatchState Restart, string Name)[] Restarts =
    [
        (MatchState.OutKickoff, "kick-off"),
        (MatchState.OutThrowin, "throw-in"),
        (MatchState.OutGoalkick, "goal-kick"),
        (MatchState.OutCornerkick, "corner"),
        (MatchState.OutIndirectFreekick, "indirect-free-kick"),
        (MatchState.OutDirectFreekick, "free-kick"),
        (MatchState.OutPenaltykick, "penalty"),
        (MatchState.OutGoalieHold, "keeper-throw"),
    ];

    public void Play(Driver game, Action<string> picture)
    {
        game.LaunchFriendly();
        game.Wait(2.2f);
        picture("walk-on");
        game.WaitForPlay();
        // The eight restarts wait 2.6 seconds each, about 21 in all besides the play between them,
        // so the clock needs plenty of room.
        Referee.gameTimeEnd = 600;
        foreach ((MatchState restart, string name) in Restarts)
        {
            Provoke(restart, User, wing: -1);
            game.WaitForAim(restart);
            game.Wait(2.6f);
            picture(name);
            game.WaitForPlay();
        }

        Player offender = User.players[5];
        offender.SetPos(new Vector3(2, 0, 1));
        Foul(offender, Vector3.Zero, HUD_TackleBar.Card.Yellow);
        game.WaitUntil(() => offender.stats.cards == PlayerStats.Cards.Yellow);
        picture("booked");
        game.WaitForPlay();
        ShowPauseScreens(game, picture);
    }

    private static void ShowPauseScreens(Driver game, Action<string> picture)
    {
        game.Tap("Button:Pause");
        game.Wait(0.6f);
        picture("pause");
        // The formation screen is opened by code on top of the pause screen, so Back returns to
        // where Quit can be tapped.
        GameMenuPauseFormation.LoadAndShow(fromPause: true, User);
        game.Tap("Grid:PlayerBtn/Button:Previous");
        picture("formation");
        game.Tap("Button:Back");
        game.Tap("Button:Quit");
        game.Wait(0.8f);
        picture("quit");
    }
}
