/*
 * Chooses the opponent of a friendly through the menus and checks that the choice holds through a
 * match and through a change in the order of the list.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Choosing the opponent of a friendly.</summary>
public sealed class FriendlyScreenTests
{
    [Fact]
    public void TheChosenOpponentIsPlayedAndStillChosenAfterTheMatch() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.OpenFriendly();
        Assert.Equal("ALGERIA", game.ChoiceOf("Grid:Team2"));
        // ALGERIA comes first in the list, so one step back wraps round to the last name.
        game.Choose("Grid:Team2", -1);
        Assert.Equal("WALES", game.ChoiceOf("Grid:Team2"));

        game.PlayChosenFriendly();
        Assert.Equal(["ALL*", "WAL"], Globals.teams.Select(team => team.shortTeamName));
        game.FinishMatch();
        game.ReachMainMenu();
        game.OpenFriendly();
        Assert.Equal("WALES", game.ChoiceOf("Grid:Team2"));
    });

    [Fact]
    public void TheOpponentStaysWhenHisPlaceInTheListMoves() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.OpenFriendly();
        game.Choose("Grid:Team2", 1);
        Assert.Equal("ARGENTINA", game.ChoiceOf("Grid:Team2"));
        game.Open("Button:Back", GameMenuMatchTypes.SceneName);

        // Another language sorts the names differently, and so does another name for the first of them.
        TeamsStore.GetTeam("ALG")!.setup.teamName = "Wales";
        game.Open("Button:Friendly", GameMenuPlayFriendly.SceneName);
        // Renaming the first team moves ARGENTINA from second place to first, so a choice
        // remembered by position would now show a different team.
        Assert.Equal("ARGENTINA", game.ChoiceOf("Grid:Team2"));
    });
}
