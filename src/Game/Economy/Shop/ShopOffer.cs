namespace Fieldora;

/// <summary>What a button of <see cref="ShopButtons"/> puts forward.</summary>
public enum ShopOffer
{
    None,
    EarnCoins,
    CoinDoubler,
    TeamPack,
    GetCoins,
    SpecialOffer,
    RemoveAds,
    UpgradeTeam,
    FreeGift,
}
