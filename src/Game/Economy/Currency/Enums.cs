namespace Fieldora;

public sealed partial class Currency
{
    /// <summary>What a price is paid in. The doubler's account is a flag: any balance means that it is owned.</summary>
    public enum Denom
    {
        RealMoney = -2,
        None = -1,
        Coin,
        CoinDoubler,
        Star,
        _Max,
    }

    /// <summary>The ways to gain coins; each value is the amount. Names share values, so look them up by name only.</summary>
    public enum CoinsEarned
    {
        None = 0,
        MatchWin = 30,
        MatchLoss = 10,
        MatchDraw = 20,
        WatchAdvert = 30,
        FreeGift = 75,
        FacebookLogIn = 250,
        SkerrowPurchase = 100,
        CoinPack_1 = 1500,
        CoinPack_1_Bonus = 0,
        CoinPack_2 = 10000,
        CoinPack_2_Bonus = 0,
        CoinPack_3 = 25000,
        CoinPack_3_Bonus = 0,
        CoinPack_4 = 55000,
        CoinPack_4_Bonus = 0,
        CoinPack_5 = 140000,
        CoinPack_5_Bonus = 0,
        CoinPack_6 = 325000,
        CoinPack_6_Bonus = 0,
        CoinPack_202 = 10000,
        CoinPack_202_Bonus = 0,
    }

    /// <summary>The star balance that opens each mode; stars are compared with it, never spent.</summary>
    public enum StarsCost
    {
        CustomTeam = 0,
        QuickMatch = 0,
        WorldTrophy = 20,
        WorldLeague = 45,
        Customise = 0,
        LadderMode = 0,
    }
}
