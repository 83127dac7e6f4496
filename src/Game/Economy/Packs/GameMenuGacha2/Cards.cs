/*
 * Keeps one card on the screen for each type of chest that has offers. StockCards goes through the
 * shown types, Stock keeps a card's offer or moves it on to the one now due, and CardFor reuses
 * the card or makes another from the right template. The saved start times and offer indexes must
 * be loaded first, since Stock reads and changes them.
 */
using Types = Fieldora.Gacha2.Types;

namespace Fieldora;

public sealed partial class GameMenuGacha2
{
    /// <summary>
    /// The order here is the order of the cards in the list.
    /// </summary>
    private static readonly Types[] ShownTypes =
        [Types.PlayerChance, Types.PlayerPack, Types.PlayerBoost, Types.ValuePack, Types.FreePack];

    /// <summary>The template for offers of several chests; its parent lists the cards.</summary>
    public SceneObject srcCardGo = null!;

    public SceneObject srcCardSingleGo = null!;

    private List<Gacha2Card> activeCards = [];

    private UIPanel CardList => srcCardGo.Transform.Parent!.GetComponent<UIPanel>()!;

    public Gacha2Card? activeCardFromType(Types type) => activeCards.SingleOrDefault(card => card.Offer.Type == type);

    private void StockCards()
    {
        // The old list stays in place until the new one is complete, so Stock can still find each
        // type's former card in it.
        activeCards = [.. ShownTypes.Where(type => ShopManager.NumGacha2Offers(type) > 0).Select(Stock)];
        Save();

        UIPanel list = CardList;
        foreach (UIElement newcomer in activeCards.Select(card => card.BaseUIGrid).Except(list.Children))
        {
            list.AddChild(newcomer);
        }

        // Passes the present position of each card in the wanted order: cards now at 2, 0 and 1
        // give [2, 0, 1].
        list.ReOrderChildren([.. activeCards.Select(card => Array.IndexOf(list.Children, card.BaseUIGrid))]);
    }

    private Gacha2Card Stock(Types type)
    {
        Gacha2Card? card = activeCardFromType(type);
        if (card == null || !refreshTimer(card) || IsWasted(card.Offer))
        {
            Gacha2Offer offer = DueOffer(type, hasRunOut: card != null);
            // Must come before StartTimer, which overwrites card.Offer: CardFor compares the
            // templates of the old offer and the new one.
            card = CardFor(offer, card);
            StartTimer(card, offer);
        }

        card.Init(this, card.Offer);
        card.BaseUIGrid.SetVisible(true);
        card.RarityBorder.SetVisible(true);
        card.TogglePlrGrid();
        return card;
    }

    /// <summary>The card that showed the type's last offer if it has the right number of rows, or else a new one.</summary>
    private Gacha2Card CardFor(Gacha2Offer offer, Gacha2Card? previous)
    {
        if (previous != null && TemplateFor(previous.Offer) == TemplateFor(offer))
        {
            return previous;
        }

        if (previous != null)
        {
            CardList.RemoveChild(previous.BaseUIGrid);
            previous.SceneObject.Destroy();
        }

        SceneObject copy = TemplateFor(offer).Instantiate(CardList.Transform);
        copy.Name = $"Card:{offer.Type}";
        copy.SetActive(true);
        return copy.GetComponent<Gacha2Card>()!;
    }

    private SceneObject TemplateFor(Gacha2Offer offer) => offer.NumGachas < 2 ? srcCardSingleGo : srcCardGo;
}
