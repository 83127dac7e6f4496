/*
 * Ties one shop item to the grid, labels and picture that show it. GameMenuGacha creates the cards
 * with no item, and its InitStock later calls Stock, which fills the labels through InitShopItem,
 * places the picture and settles whether the item is for sale. After that the menu calls the card
 * each frame to drop a needless advert note and to hide content that is scrolled away. Labels and
 * grids are looked up by name and may be null, so most steps pass over a missing one.
 */
namespace Fieldora;

public sealed partial class GameMenuGacha
{
    /// <summary>One card of the shop. Without a scene object it is only the record of a purchase made elsewhere.</summary>
    public sealed class GachaCard(
        GameMenuGacha? menu, int index, SceneObject? gameObject,
        UIGrid? parentGrid, SceneObject? contentGridGo, GachaCard.Type type)
    {
        public const string PictureHolderName = "Picture";

        public readonly GameMenuGacha? menu = menu;
        public readonly SceneObject? gameObject = gameObject;
        public readonly UIGrid? parentGrid = parentGrid;
        public readonly SceneObject? contentGridGo = contentGridGo;
        public readonly UIGrid? contentGrid = contentGridGo?.GetComponent<UIGrid>();
        public readonly Type type = type;
        public readonly UIGrid? disableAdsGrid = Find<UIGrid>(contentGridGo, "Grid:DisableAds");
        public readonly UITextBlock? nameTxtBl = Find<UITextBlock>(contentGridGo, "TextBlock:PackName");
        public readonly UIGrid? packGrid = Find<UIGrid>(contentGridGo, "Grid:Pack");
        /// <summary>
        /// The place in the shop's list, which Stock changes when cards move.
        /// </summary>
        public int index = index;
        public ShopItem? shopItem;

        private SceneObject? picture;

        public enum Type
        {
            MultiPlayerPack,
            SinglePlayer,
            FullTeamFromCollection,
            CoinDoublerFromCoinAward,
            FullTeamFromCoinAward,
            CoinDoublerFromMatchTypes,
            FullTeamFromMatchTypes,
            CoinDoubler,
            CoinPack,
            OfferFromDlg,
        }

        /// <summary>
        /// None follows -2 and so is -1, which leaves the buttons themselves to count from Buy at
        /// 0.
        /// </summary>
        public enum BtnType
        {
            Any = -2,
            None,
            Buy,
            CardChance,
        }

        /// <summary>
        /// Searches the tree below packGrid on each read; null when there is no pack grid or no
        /// part of that name.
        /// </summary>
        private SceneObject? PictureHolder => packGrid?.SceneObject.Tree().FirstOrDefault(part => part.Name == PictureHolderName);

        /// <summary>
        /// A null item hides the card and leaves its old texts in place, as the next item writes
        /// them again.
        /// </summary>
        public void InitShopItem(ShopItem? item)
        {
            shopItem = item;
            parentGrid?.SetVisible(item != null);
            if (item == null)
            {
                return;
            }

            Write(nameTxtBl, item.DisplayName);
            // For 1000 coins and a bonus of 200 the labels get 1000, 200 and a total of 1200. With
            // no bonus, the bonus group is hidden.
            bool holdsCoins = ShopManager.CoinPackContents(item, out int coins, out int bonus);
            GroupOf("CoinTotal")?.SetVisible(holdsCoins);
            GroupOf("BonusCoins")?.SetVisible(bonus > 0);
            if (holdsCoins)
            {
                Write(Label("Coins"), _Global.TextMsg("TXT_SHOP_[X COINS]", coins));
                Write(Label("BonusCoins"), _Global.TextMsg("TXT_SHOP_[+X COINS]", bonus));
                Write(Label("CoinTotal"), $"{coins + bonus}");
            }
        }

        public void SetTimerText()
        {
        }

        /// <summary>Takes a place in the list and an item; true when the card is then on show.</summary>
        internal bool Stock(int place, ShopItem? item)
        {
            index = place;
            InitShopItem(item);
            if (item == null)
            {
                return false;
            }

            // Each restock places a new model, so the last one is destroyed first or they would
            // pile up in the holder.
            picture?.Destroy();
            picture = PictureHolder is { } holder ? ShopModel.Place(item.image, holder.Transform, Layers.GachaItems) : null;
            // Only a doubler that the player already owns is withheld. The flag is set on the item
            // itself, so other holders of the item see it too.
            item.ForSale = !(item.type == ShopItem.Type.CoinDoubler && Currency.HasCoinDoubler);
            if (!item.ForSale)
            {
                picture?.SetActive(false);
                // This has to come after InitShopItem, which makes the grid visible for any item.
                // The card keeps its shopItem, so GetGachaCard still finds it.
                parentGrid?.Visibility = UIElement.VisibilityType.Collapsed;
            }

            return item.ForSale;
        }

        /// <summary>
        /// Needs a card with a scene object whose parent carries the stack panel.
        /// </summary>
        internal void MoveToEnd()
        {
            UIStackPanel list = gameObject!.Transform.Parent!.GetComponent<UIStackPanel>()!;
            list.AddChild(parentGrid);
            PictureHolder?.SetActive(false);
            list.SceneObject.ToggleActive_FalseTrue();
        }

        internal void DropAdvertNoteIfNeedless()
        {
            // Once the note is hidden this test fails, so the row is closed and measured again
            // only once, although the call comes every frame.
            if (shopItem != null && GameOptions.HasPurchased && disableAdsGrid is { Visibility: UIElement.VisibilityType.Visible })
            {
                disableAdsGrid.SetVisible(false);
                contentGrid!.RowDefinitions[1].Height = new UIGridLength(0);
                contentGrid.InvalidateMeasure();
            }
        }

        /// <summary>
        /// Tests the outer grid but hides the inner one, so the outer grid can be tested again on
        /// the next frame. Without a contentGrid the argument is not evaluated, and parentGrid may
        /// then be null.
        /// </summary>
        internal void HideIfScrolledAway() => contentGrid?.SetVisible(parentGrid!.PreviousClipStatus != UIClipper.ClipStatus.Total);

        private static T? Find<T>(SceneObject? root, string name)
            where T : Component => root != null ? Helper.FindInChildren<T>(root, name) : null;

        private static void Write(UITextBlock? label, string text)
        {
            if (label != null)
            {
                UIHelp.SetText(label, text);
            }
        }

        private UITextBlock? Label(string name) => Find<UITextBlock>(contentGridGo, "TextBlock:" + name);

        /// <summary>
        /// Gives the element that holds a label, so the label and whatever surrounds it are shown
        /// or hidden together.
        /// </summary>
        private UIElement? GroupOf(string label) => Label(label)?.Transform.Parent!.GetComponent<UIElement>();
    }
}
