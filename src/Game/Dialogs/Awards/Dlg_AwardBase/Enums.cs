namespace Fieldora;

public abstract partial class Dlg_AwardBase
{
    /// <summary>The extra buttons that a panel offers; Auto asks it to choose.</summary>
    public enum Config
    {
        Auto = -2,
        None,
        Earn_Spend,
        CoinDoubler,
        TeamPack,
        GetCoins,
        Offer,
        RemoveAds,
        UpgradeTeam,
        FreeGift,
        _Max,
    }

    /// <summary>What the player picked.</summary>
    public enum Choice
    {
        None = -1,
        CoinDoubler,
        Earn,
        FreeGift,
        Spend,
        GetCoins,
        Retry,
        Offer,
        RemoveAds,
        UpgradeTeam,
    }
}
