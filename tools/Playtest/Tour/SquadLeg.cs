/*
 * Pictures the squad screen with three cards and then with a full team, and upgrades a striker on
 * the player card. PickFirstPlayer returns to the main menu, so that FillSquad changes the squad
 * while its screen is closed. UpgradeStriker uses the copies and coins that FillSquad gave.
 */
using static Fieldora.Playtest.SquadJourneys;

namespace Fieldora.Playtest;

/// <summary>The squad screen with a first few cards and with a full team, and the player card.</summary>
internal sealed class SquadLeg : ITourLeg
{
    private const int Midfield = 5;
    private const int Attack = 9;

    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        PickFirstPlayer(game, picture);
        FillSquad();
        game.OpenSquad();
        game.Wait(1);
        picture("full");

        // Holds the card of slot 5 over slot 7 for the preview; the swap waits for DropCard.
        game.CarryCard(CardIn(Midfield), PointOf(Slot(Midfield + 2)));
        game.Wait(0.3f);
        picture("swap-preview");
        game.DropCard();
        game.Choose("Grid:Sort", 1);
        game.Wait(1.2f);
        picture("sorted-by-rarity");
        UpgradeStriker(game, picture);
    }

    private static void PickFirstPlayer(Driver game, Action<string> picture)
    {
        Array.ForEach([0, 1, Midfield], slot => GiveCard(CardsFor(slot)[0]));
        game.OpenSquad();
        game.Wait(1);
        picture("first-cards");
        game.CarryCard(CardsFor(Midfield)[0], PointOf(Slot(Midfield)));
        game.Wait(0.3f);
        picture("carrying");
        game.DropCard();
        game.Open("Button:Back", FEManager.MainMenuName);
    }

    private static void FillSquad()
    {
        for (int slot = 0; slot < Stickers.NumPlayerStickers; slot++)
        {
            int[] cards = CardsFor(slot);
            // Slots 0 to 3 field the 1st, 7th, 13th and 19th card from the end, and then the
            // pattern repeats, so a list needs at least 19 cards.
            Field(cards[^(1 + (slot % 4 * 6))], slot);
            GiveCard(cards[slot % 4], copies: slot % 3 + 1);
            GiveCard(cards[^(2 + (slot % 4))]);
        }

        GiveCard(CardIn(Attack), copies: 4);
        Currency.Credit(Currency.Denom.Coin, 3000, "tour", true);
    }

    private static void UpgradeStriker(Driver game, Action<string> picture)
    {
        game.OpenCard(CardIn(Attack));
        picture("card");
        game.Tap("Button:AssignLeft");
        picture("card-stats");
        game.Tap("Button:AssignRight");
        game.Wait(0.45f);
        picture("card-upgrading");
        game.WaitUntil(() => !BigPlayerView.Instance.IsUpgrading);
        picture("card-upgraded");
        // This picture relies on the first upgrade having used up the copies, so a larger gift in
        // FillSquad could change it.
        game.Tap("Button:AssignRight");
        game.Wait(0.6f);
        picture("card-needs-copies");
    }
}
