/*
 * Works out the numbers on the card and writes them to its text blocks and meter. calcDisplayInfo
 * fills the fields from the collection, the upgrade costs and the player's stats; the properties
 * derive the displayed values from them, and ShowFigures puts them on screen. After a change in
 * copies or level calcDisplayInfo has to run again, because the fields are copies.
 */
namespace Fieldora;

// A card's rank is the number of copies held, and its rank2 is its level, counted from 0.
public sealed partial class BigPlayerView
{
    public UIElement uiXPAndCardCount = null!;
    public UIElement? xpGrid;
    public UITextBlock txtBlUpgradeAvailable = null!;
    public UITextBlock txtBlXP = null!;
    public UITextBlock txtBlPlayerName = null!;
    public UITextBlock txtBlPos = null!;
    public UITextBlock txtBlRank2 = null!;
    public UITextBlock txtBlPlayerRating = null!;
    public UIGrid gridUpgradeMeter = null!;
    public UIBorder borderUpgradeMeter = null!;

    private const string FirstUpgradeCards = "2";

    private bool collectable;
    private int rank;
    private int rank2;
    /// <summary>
    /// 0 for a card that is locked or not collectable, and UnreachableCost beyond the last level of
    /// its rarity.
    /// </summary>
    private int upgradeRankCost;
    private int upgradeCoinCost;
    private bool upgradeAvail;
    private bool canAffordCoins;
    private int unboostedPlrStatsTotal;
    private int boostedPlrStatsTotal;

    private bool HasLevel => rank2 != Stickers.unsetUserRank2;

    /// <summary>
    /// Unlocking leads to level 0, so that is the next level of a locked card.
    /// </summary>
    private int nextRank2 => HasLevel ? rank2 + 1 : 0;

    private bool maxLevelled => upgradeRankCost == Stickers.UnreachableCost;

    /// <summary>
    /// A locked card has no cost worked out, so it shows the 2 cards that level 1 takes.
    /// </summary>
    private string upgradeRankCostStr =>
        !HasLevel ? FirstUpgradeCards : maxLevelled ? _Global.TextMsg("TXT_Menus_Stickers_[MAX]") : upgradeRankCost.Digits();

    /// <summary>
    /// Levels count from 0 but are shown from 1: level 0 reads 1, and so does a locked card.
    /// </summary>
    private string rank2Str => (HasLevel ? rank2 + 1 : 1).Digits();

    /// <summary>How full the meter is.</summary>
    private float upgradeT => HasLevel ? Maths.Clamp01((float)rank / upgradeRankCost) : 0;

    private int Boost => boostedPlrStatsTotal - unboostedPlrStatsTotal;

    /// <summary>
    /// Needs plrSetup, collectable and overrideTeamInd to be set. The level is fetched with its
    /// unset marker kept, because HasLevel depends on it.
    /// </summary>
    private void calcDisplayInfo()
    {
        rank = Stickers.Rank(teamIndex, plrIndex, false, true);
        rank2 = Stickers.Rank2(teamIndex, plrIndex, false, false);
        upgradeRankCost = upgradeCoinCost = 0;
        upgradeAvail = canAffordCoins = false;
        if (collectable && HasLevel)
        {
            // A Rare card at level 1 asks for level 2, which costs 4 cards and 150 coins.
            // upgradeAvail tells only that the cards suffice; the coins are tested separately.
            upgradeAvail = Stickers.Rank2UpgradeCost(plrSetup.stickerRarity, nextRank2, out upgradeRankCost, out upgradeCoinCost)
                && rank >= upgradeRankCost;
            canAffordCoins = Currency.Balance(Currency.Denom.Coin) >= upgradeCoinCost;
        }

        Stickers.CalcTeamBoostedStatsEligibilty(overrideTeamInd);
        unboostedPlrStatsTotal = plrSetup.CalcCardStatsTotalDisplayOnly(rank2, false);
        boostedPlrStatsTotal = plrSetup.CalcCardStatsTotalDisplayOnly(rank2, true);
    }

    private void ShowFigures()
    {
        // With 3 copies of the 4 needed, the meter is filled to 0.75.
        ShowMeter(upgradeT);
        setRatingsStrs(unboostedPlrStatsTotal, Boost);
        txtBlUpgradeAvailable.SetVisible(upgradeAvail);
        txtBlPlayerName.ForceText = plrSetup.plrName;
        txtBlPos.ForceText = plrSetup.PlayerTypeLongDisplayStr;
        txtBlRank2.ForceText = rank2Str;
        txtBlRank2.Scale = Vector2.One;
        ScaleRating(1);
    }

    private void ShowCardCount(int cards) => txtBlXP.ForceText = $"{cards.Digits()}/{upgradeRankCostStr}";

    private void ShowMeter(float fill) => UIHelp.SetMeterFill(gridUpgradeMeter, borderUpgradeMeter, fill);

    private void setRatingsStrs(int rating, int boost)
    {
        // The boost is shown only for a member of the club and only from 1 up: a rating of 80 with
        // a boost of 3 reads 80 (+3), with the suffix in green.
        string suffix = IsShownAsClubMember && boost >= 1 ? $" (+{boost.Digits()})" : "";
        UIHelp.SetTextAndColour(
            txtBlPlayerRating, rating.Digits() + suffix, UIHelp.TextColour.White, [suffix], UIHelp.TextColour.Green, false);
    }

    private void ScaleRating(float scale)
    {
        txtBlPlayerRating.Scale = new Vector2(scale);
        // The alternative text block, if there is one, must keep the same size as the main one.
        UIHelp.GetAltTextBlock(txtBlPlayerRating)?.Scale = new Vector2(scale);
    }
}
