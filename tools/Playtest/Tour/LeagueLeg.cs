/*
 * Pictures the league on its first day, in mid-season and at its end, simulating the matches in
 * between.
 */
using static Fieldora.Playtest.TournamentJourneys;

namespace Fieldora.Playtest;

/// <summary>The league on its first day, in mid-season and at its end.</summary>
internal sealed class LeagueLeg : ITourLeg
{
    private const int MidSeasonMatch = 180;

    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        game.EnterLeague();
        game.Wait(1);
        picture("first-day");

        // The user's turn may not fall on match 180 itself, so any later index will do.
        game.RunTournamentUntil(() => Running.matchIndex >= MidSeasonMatch && IsUsersTurn, game.SimulateMatch);
        game.Wait(1);
        picture("mid-season");

        game.RunTournamentUntil(() => IsOver, game.SimulateMatch);
        game.Wait(1);
        picture("final-table");
    }
}
