using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Playtest.TournamentJourneys;

namespace Fieldora.Tests;

/// <summary>A forfeit ends a match through an exit request, and must still settle the tournament.</summary>
public sealed class ForfeitedFinalTests
{
    [Fact]
    public void AFinalWonByForfeitBringsTheCongratulationsAndTheTrophy() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        GiveStars();
        game.EnterCup();
        game.RunTournamentUntil(
            () => IsUsersTurn && !ShowsResult && Running.CurrentMatch()!.fixture.round == Tournament.Round.Final,
            ownMatch: () => game.PlayOwnMatch(2, 0));
        game.Order("Button:Play");
        game.WaitForPlay();

        // The computer's fouls are booked at random, so this man offends until he is shown his second card.
        Player offender = Cpu.players[3];
        offender.stats.cards = PlayerStats.Cards.Yellow;
        (Referee.minPlayersBeforeForfeit, Referee.gameTimeEnd) = (11, 10_000);
        while (Referee.matchForfeitTeam == null)
        {
            Foul(offender, Vector3.Zero);
            game.Step(2);
            game.WaitUntil(() => Driver.InPlay || Referee.matchForfeitTeam != null, 60);
        }

        Assert.True(Running.CurrentMatch()!.played);
        game.WaitUntil(() => Hud.CongratsWCActive);
        game.FinishMatch();
        Assert.Equal(1, GameOptions.Totalworldtrophieswon);
    });
}
