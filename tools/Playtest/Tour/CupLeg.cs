/*
 * Plays one world cup from the main menu to its end and saves pictures at chosen points.
 * RunTournamentUntil moves the cup on until a condition on the shared Running state holds, with
 * Win to play the user's matches, so the stops must follow the order of the matches.
 */
using static Fieldora.Playtest.TournamentJourneys;

namespace Fieldora.Playtest;

/// <summary>A world cup from the draw to the trophy, with a bet on the way.</summary>
internal sealed class CupLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        Currency.Credit(Currency.Denom.Coin, 120, "Playtest", save: true);
        game.EnterCup();
        Show("draw");
        // If the draw gives the user the first match, it is played here, so that WatchWithBet
        // finds another to bet on.
        if (IsUsersTurn)
        {
            Win();
            game.NextMatch();
        }

        WatchWithBet(game, picture);
        game.RunTournamentUntil(() => IsUsersTurn && Running.CalcRoundStats(Tournament.Round.Group, Running.userTeam).pld == 2, Win);
        Show("own-match");
        game.Tap("Button:Back");
        Show("quit-question");
        game.AnswerBox(left: true);
        game.WaitForMenu(GameMenuMatchTypes.SceneName);
        game.EnterCup();

        // The cup only moves forward and ShowMatch waits for an exact index, so these must rise:
        // 52, 61, 63.
        ShowMatch(52, "round-of-16");
        ShowMatch(61, "semi-final");
        ShowMatch(63, "final");
        game.RunTournamentUntil(() => IsOver, Win);
        Show("champions");

        void Win() => game.PlayOwnMatch(scored: 3, conceded: 1);

        void ShowMatch(int index, string name)
        {
            game.RunTournamentUntil(() => Running.matchIndex == index, Win);
            Show(name);
        }

        void Show(string name)
        {
            game.Wait(1);
            picture(name);
        }
    }

    private static void WatchWithBet(Driver game, Action<string> picture)
    {
        game.Bet(side: 0, clicks: 3);
        picture("bet");
        game.Tap("Button:Sim");
        game.WaitUntil(() => game.TextOf("TextBlock:CurrMatch").Length > 0);
        game.Wait(0.5f);
        picture("live-goal");
        game.WaitUntil(() => ShowsResult);
        game.Wait(0.3f);
        picture("bet-settled");
    }
}
