/*
 * Answers questions about the shop, card packs and offers with fixed values. OfferManager reports
 * uid 0, no shop item and no coins or discount, and its checks are all false, so a caller that
 * branches on them takes the path without an offer. Dlg_Offer agrees by reporting itself hidden
 * even after Show.
 */
namespace Fieldora;

public sealed partial class GameMenuGacha : FEMenu
{
    /// <summary>
    /// Static, so a name written here outlives the menu object and holds until it is written again.
    /// </summary>
    public static string exitMenuName = "Menus";

    public static void OnShopItemQueueChanged() { }
    public static void OnBuy(GachaCard gachaCard, List<PlayerSetup> purchase) { }

    public sealed partial class GachaCard
    {
        public enum Type { MultiPlayerPack, SinglePlayer, FullTeamFromCollection, CoinDoublerFromCoinAward, FullTeamFromCoinAward, CoinDoublerFromMatchTypes, FullTeamFromMatchTypes, CoinDoubler, CoinPack, OfferFromDlg }

        /// <summary>
        /// A card made without a type counts as MultiPlayerPack, the enum's zero value.
        /// </summary>
        public Type type;
        public ShopItem? shopItem;
    }
}

public sealed partial class GameMenuGacha2 : FEMenu
{
    public static string exitMenuName = "Menus";

    public static Gacha2? LastBoughtGacha => null;

    public static bool IsFreePackAvailable(bool update) => false;
    public static void ResetSave(long ticks) { }
    public static void CheckScheduleNotification() { }
}

public sealed partial class Dlg_Offer : Behaviour
{
    public static bool IsVisible => false;

    public static void Show() { }
    public static void Hide() { }
    public static void HideImmed() { }
}

public static partial class OfferManager
{
    /// <summary>
    /// Distinct from 0, which ActiveUid gives while no offer runs.
    /// </summary>
    public const uint WelcomeOfferUid = 0xF000;

    public static uint ActiveUid => 0;
    public static ShopItem? ActiveShopItem => null;
    public static bool Bootable => false;
    public static bool InclCoinDoubler => false;
    public static int CoinAmount => 0;
    public static int Discount => 0;

    public static void Init(ShopItem[] offerItems) { }
    public static void InitAssets() { }
    public static bool IsExpired(uint uid) => false;
    public static bool ActivateOffer(uint uid) => false;
    public static bool CheckActivateConditionalOffer() => false;
    public static bool RefreshTimer() => false;
    public static void ExpireOffer() { }
    public static bool ShowDlg() => false;
    public static void CheckDeferredFuseConfig() { }
    public static void OnFuseConfig(string key, string value) { }
}
