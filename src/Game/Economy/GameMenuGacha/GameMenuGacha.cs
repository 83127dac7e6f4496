/*
 * Runs the shop menu by matching a fixed set of cards to the items in ShopManager's queue.
 * OnStartMenu builds the cards once the scene's parts can be found, and InitStock hands out the
 * items each time the menu is activated or the queue changes. The card list and the instance are
 * static, so GetGachaCard and OnShopItemQueueChanged work without a reference to the menu. While
 * purchaseInProgress is set, the back button does nothing.
 */
using System.Collections;

namespace Fieldora;

/// <summary>The coin shop: a card for each item of the shop's queue, the coin doubler first.</summary>
public sealed partial class GameMenuGacha : FEMenu
{
    public const string SceneName = "Menus_Gacha";
    public const string DoublerCardName = "GachaCard_CoinDoubler";
    public const string CoinPackCardPrefix = "GachaCard_CoinPack.";
    public const int maxGachaCardsForSale = ShopManager.maxForSale;
    public const int maxPlayersInPack = 10;
    public const int singlePlayerGachaCardIndex = maxGachaCardsForSale;

    /// <summary>Where the back button leads; empty for the main menu.</summary>
    public static string exitMenuName = "";

    private static readonly List<GachaCard> gachaCards = new(maxGachaCardsForSale + 1);
    private static GameMenuGacha? instance;

    /// <summary>The number of cards on show.</summary>
    public int stockCount { get; private set; }

    public UIButton? buttonSkipCardTeam { get; private set; }

    /// <summary>Goes to the shop, whose back button then leads to the present screen.</summary>
    public static void Visit()
    {
        // If the shop is already open the old exit is kept, or the back button would lead to the
        // shop itself.
        if (FEManager.CurrentSceneName != SceneName)
        {
            exitMenuName = FEManager.CurrentSceneName;
        }

        GotoMenu(SceneName);
    }

    /// <summary>
    /// Returns null when no card holds the item.
    /// </summary>
    public static GachaCard? GetGachaCard(ShopItem shopItem) => gachaCards.Find(card => card.shopItem == shopItem);

    public static void OnShopItemQueueChanged()
    {
        // A menu that is not on show needs no restock now, since OnActivateMenu does it on return.
        if (instance is { IsCurrentMenu: true, IsActiveAndEnabled: true })
        {
            instance.StartRoutine(instance.RestockWhenFree());
        }
    }

    public override void OnStartMenu()
    {
        instance = this;
        Part<XUIButton>("Button:Back").SetTapHandler(OnTapBack);
        buttonSkipCardTeam = Part<UIButton>("Button:SkipCardTeam");

        // The static list outlives the menu object and would keep cards of an earlier scene.
        gachaCards.Clear();
        AddCard(DoublerCardName, GachaCard.Type.CoinDoubler);
        // Starts at 1 because the doubler's card takes the first of the maxGachaCardsForSale
        // places.
        for (int pack = 1; pack < maxGachaCardsForSale; pack++)
        {
            AddCard(CoinPackCardPrefix + pack, GachaCard.Type.CoinPack);
        }
    }

    public override void OnActivateMenu()
    {
        InitStock();
        purchaseInProgress = false;
    }

    public override void OnExitMenu() => purchaseInProgress = false;

    public override void OnTapBack(UIControl? uiControl)
    {
        if (!purchaseInProgress)
        {
            GoBack(ref exitMenuName);
        }
    }

    public void InitStock()
    {
        GachaCard? moved = null;
        stockCount = 0;
        // AddCard leaves out a card whose grid is missing, so the list can be shorter than the
        // maximum.
        for (int index = 0; index < Math.Min(maxGachaCardsForSale, gachaCards.Count); index++)
        {
            ShopItem? item = ShopManager.GetQueuedShopItem(index);
            // The doubler's card steps back one place whenever another item is due there. With
            // cards D, P1, P2 and two coin packs queued, P1 and P2 take the packs and D ends last
            // with no item, hidden.
            if (gachaCards[index].type == GachaCard.Type.CoinDoubler && item is { type: not ShopItem.Type.CoinDoubler })
            {
                moved = gachaCards[index];
                gachaCards.RemoveAt(index);
                gachaCards.Insert(Math.Min(index + 1, gachaCards.Count), moved);
            }

            stockCount += gachaCards[index].Stock(index, item) ? 1 : 0;
        }

        // The loop reorders only the list; the panel on screen follows here, once, when the final
        // order is known.
        moved?.MoveToEnd();
    }

    protected override void OnFrame()
    {
        gachaCards.ForEach(card => card.DropAdvertNoteIfNeedless());
        if (!FEManager.IsSwitching && !Gacha2ChestOpen.Active)
        {
            OfferVideoBanner();
        }
    }

    protected override void OnLateFrame() => gachaCards.ForEach(card => card.HideIfScrolledAway());

    private void AddCard(string name, GachaCard.Type type)
    {
        if (Helper.FindInChildren<UIGrid>(Part<UIScrollViewer>("ScrollViewer:GachaCards"), name) is { } grid)
        {
            // The content sits two levels below the card's outer grid, so the scene must keep that
            // nesting.
            SceneObject content = grid.Transform.GetChild(0).GetChild(0).SceneObject;
            var card = new GachaCard(this, gachaCards.Count, grid.SceneObject, grid, content, type);
            gachaCards.Add(card);
            // Keeps the card hidden until InitStock gives it an item.
            card.InitShopItem(null);
        }
    }

    private IEnumerator RestockWhenFree()
    {
        // Holds the cards unchanged until the claim dialog has closed.
        while (!Dialog_ClaimPrize.IsHidden)
        {
            yield return null;
        }

        InitStock();
    }
}
