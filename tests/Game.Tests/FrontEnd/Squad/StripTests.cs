/*
 * Checks the strip of cards under the line-up through the figures in view, reading their list,
 * state and screen position. One test swipes through the strip and compares each figure's place
 * with its index. The other gives three cards whose order differs under each sort, then starts the
 * game again in the same sandbox to see that the choice was kept.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.SquadJourneys;

namespace Fieldora.Tests;

/// <summary>Scrolling and sorting the strip of cards.</summary>
public sealed class StripTests
{
    private const float PlaceWidth = 128;

    [Fact]
    public void EveryCardKeepsItsPlaceFromOneEndOfTheStripToTheOther() => Sandbox.Play(game =>
    {
        const int owned = 3;
        game.StartQuietly();
        Array.ForEach(CardsFor(1)[..owned], card => GiveCard(card));
        game.OpenSquad();

        // A figure can be in view during several swipes, so a set counts it once.
        HashSet<int> seen = [];
        for (int swipe = 0; swipe < 40; swipe++)
        {
            foreach (SquadPlayer figure in StripInView())
            {
                bool isOwned = Squad.WhichList(figure, out int index) == GameMenuSquad.SquadPlrLists.ScrollSelectable;
                float along = Squad.cam3D.WorldToScreenPoint(figure.Transform.Position).X + Squad.scrollViewer.ScrollPosition.X;
                // The centre of place i lies at (i + 0.5) * 128, so 448 gives 448 / 128 - 0.5 = 3.
                // Unowned cards count from 0 again behind the owned ones: with 3 owned, the first
                // unowned card stands at place 3.
                Assert.Equal(isOwned ? index : owned + index, (along / PlaceWidth) - 0.5f, tolerance: 0.1f);
                Assert.Equal(isOwned ? SquadPlayer.States.ScrollSelectable : SquadPlayer.States.ScrollUnselectable, figure.State);
                seen.Add(figure.CollectablePlrIndex);
            }

            game.ScrollStrip(300);
            game.Wait(0.3f);
        }

        Assert.Equal(ShopManager.Store!.NumCollectablePlayers, seen.Count);
    });

    [Fact]
    public void ASortChosenDuringAFlipFollowsItAndIsRemembered()
    {
        using var sandbox = new Sandbox();
        int[] byUpgrades = [];
        sandbox.Run(game =>
        {
            game.StartQuietly();
            (int keeper, int defender, int legend) = (CardsFor(0)[0], CardsFor(1)[0], CardsFor(9)[^1]);
            GiveCard(keeper);
            GiveCard(defender, copies: 2);
            GiveCard(legend);
            byUpgrades = [defender, legend, keeper];
            game.OpenSquad();
            Assert.Equal([keeper, defender, legend], FirstCards());

            game.Choose("Grid:Sort", 1);
            game.Wait(1.2f);
            Assert.Equal([legend, keeper, defender], FirstCards());

            game.Choose("Grid:Sort", 2);
            game.Wait(2.2f);
            Assert.Equal(byUpgrades, FirstCards());
            game.Open("Button:Back", FEManager.MainMenuName);
        });

        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.OpenSquad();
            // No sort is chosen in this run, so the order must come from what the first run saved.
            Assert.Equal(byUpgrades, FirstCards());

            // Leaving in mid-flip must not leave the strip turned over and deaf.
            game.Choose("Grid:Sort", 1);
            game.PressKey(Key.Escape);
            game.WaitForMenu(FEManager.MainMenuName);
            game.OpenSquad();
            // The drag succeeds only if the strip takes input again, which is what the line-up
            // check below shows.
            game.DragIntoLineUp(byUpgrades[2], 0);
            Assert.Equal(byUpgrades[2], CardIn(0));
        });
    }

    private static IEnumerable<int> FirstCards() => StripInView().Take(3).Select(figure => figure.CollectablePlrIndex);
}
