/*
 * Decides which offers the strip may show: IsOpen looks at the state of the whole game, and
 * IsInStock at the items this strip holds. InitPack and InitCoinCoinDoubler fill those items, so
 * they must run before their offers are tested.
 */
namespace Fieldora;

// Which offers a strip may put forward just now.
public sealed partial class ShopButtons
{
    public static bool IsOpen(ShopOffer offer) => offer switch
    {
        ShopOffer.EarnCoins => CoinDisplay.CheckCanEarn(),
        ShopOffer.CoinDoubler => ShopManager.ShouldShopButtonBeEnabled() && !Currency.HasCoinDoubler,
        ShopOffer.GetCoins => ShopManager.ShouldShopButtonBeEnabled(),
        ShopOffer.SpecialOffer => OfferManager.ActiveUid != 0,
        ShopOffer.RemoveAds => ShopManager.ShouldShopButtonBeEnabled() && !GameOptions.HasPurchased,
        ShopOffer.UpgradeTeam => GameMenuSquad.IsAnyUpgradeAvailable(),
        ShopOffer.FreeGift => GameMenuGacha2.IsFreePackAvailable(false),
        _ => false,
    };

    /// <summary>
    /// Offers without an item of their own always count as in stock.
    /// </summary>
    public bool IsInStock(ShopOffer offer) => offer switch
    {
        ShopOffer.TeamPack => PackShopItem != null,
        ShopOffer.CoinDoubler => CoinDoublerShopItem != null,
        _ => true,
    };

    public bool MayBeDrawn(ShopOffer offer) => IsInStock(offer) && IsOpen(offer);
}
