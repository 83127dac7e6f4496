/*
 * Holds a catalogue entry's price, cards and state of sale, and makes its display texts. Putting
 * the item on sale through ForSale fills Timer from duration, and Expire marks it as ended, after
 * which OnShopUpdate returns false. Names and prices are stored as codes and turned into text at
 * each request, so they follow the current language.
 */
namespace Fieldora;

/// <summary>One item of the shop's catalogue.</summary>
[Shared]
public sealed partial class ShopItem
{
    public enum Type
    {
        _FindAny = -1,
        Unset,
        Booster,
        EpicBooster,
        Defenders,
        Strikers,
        Europe,
        SouthAmerica,
        World,
        Legendary,
        Team,
        /// <summary>
        /// One past the last of the run that starts at _First, so a loop from _First up to but not
        /// including _Max covers 1 to 9. The types from 100 on stay outside it.
        /// </summary>
        _Max,
        _First = Booster,
        SinglePlayer = 100,
        FullTeam,
        CoinDoubler,
        CoinPack,
        Offer,
    }

    private const float SecondsPerHour = 3600f;
    /// <summary>
    /// Marks a storeIndex that has not been given and the Timer of an expired item.
    /// </summary>
    private const int NotSet = -999;
    private const string VariantSuffix = ".2";

    public int uid;
    public string refName = "";
    public string displayName = "";

    /// <summary>The resource name of the item's model; for an offer, its parameters separated by ';'.</summary>
    public string image = "";

    /// <summary>The price options, packed by <see cref="EncodeCostPer"/>; the second is 0 when there is only one.</summary>
    public int costPerA;

    public int costPerB;

    /// <summary>The hours for which the item runs once on sale.</summary>
    public float duration;

    /// <summary>The item's cards, packed by <see cref="EncodeContentVal"/>.</summary>
    public int[] contents = [];

    public Type type;
    public int storeIndex = NotSet;
    public bool expired;
    public Currency.Denom currencyDenom = Currency.Denom.RealMoney;
    public GameMenuGacha.GachaCard.Type gachaCardType;

    /// <summary>
    /// Filled at the first successful lookup; while the team is not found, each read tries again.
    /// </summary>
    private Team? fullTeamTeam;

    /// <summary>The seconds left on sale.</summary>
    public float Timer { get; set; }

    public bool ForSale
    {
        get;
        // Only the change from off to on restarts the time. Setting true again leaves a running
        // timer alone.
        set
        {
            if (value && !field)
            {
                ResetTimer();
            }

            field = value;
        }
    }

    /// <summary>Nothing in the catalogue is kept once bought, so no item is ever owned.</summary>
    public bool IsOwned => false;

    public bool IsTypeValidForShop => type is Type.CoinDoubler or Type.CoinPack;

    public Team? FullTeamTeam
    {
        get
        {
            if (type == Type.FullTeam && fullTeamTeam == null)
            {
                // The first card stands for the whole item, as it carries its team's code.
                fullTeamTeam = TeamOfContent(Content(0));
            }

            return fullTeamTeam;
        }
    }

    public string DisplayName
    {
        get
        {
            if (displayName.Length == 0)
            {
                return "";
            }

            // A name such as "Gold.2" loses its suffix and is looked up as GOLD, so a variant
            // shares the text of its base item. The invariant upper case keeps the key the same
            // under every system language.
            bool isVariant = displayName.EndsWith(VariantSuffix, StringComparison.Ordinal);
            string name = (isVariant ? displayName[..^VariantSuffix.Length] : displayName).ToUpperInvariant();
            if (type != Type.Offer)
            {
                return _Global.TextMsg($"TXT_Shop_PackName_[{name}]");
            }

            string text = _Global.TextMsg($"TXT_Menu_Offer_[{name}]");
            // An offer without a text of its own gets the general title.
            return text == _Global.EmptyText ? _Global.TextMsg("TXT_Menu_Offer_[SPECIAL OFFER]") : text;
        }
    }

    public (string Amount, string Cost) CalcDisplayAmountAndCost(int option)
    {
        (int cost, int count) = DecodeCostPer(option == 0 ? costPerA : costPerB);
        // Here the coin price goes into the amount text, and the cost stays empty.
        if (gachaCardType == GameMenuGacha.GachaCard.Type.SinglePlayer)
        {
            return option == 0
                ? (_Global.TextMsg("TXT_Menus_Gacha_[{0} COINS]", cost), "")
                : (_Global.TextMsg("TXT_Menus_Gacha_[WATCH VIDEO FOR DIFFERENT STICKER]"), "");
        }

        string amount = count == 1
            ? _Global.TextMsg("TXT_Menus_Gacha_[1 STICKER]")
            : _Global.TextMsg("TXT_Menus_Gacha_[{0} STICKERS]", count);
        return (amount, currencyDenom == Currency.Denom.Coin ? $"@{cost}" : $"!{cost} x {currencyDenom}!");
    }

    public (string Amount, string Cost) CostPerDisplay(int option) => CalcDisplayAmountAndCost(option);

    public void Expire()
    {
        expired = true;
        Timer = NotSet;
    }

    /// <summary>
    /// A duration of 1.5 hours gives 5400 seconds.
    /// </summary>
    public void ResetTimer() => Timer = duration * SecondsPerHour;

    public void OnAddedForSale() => ForSale = true;

    public void OnRemovedFromSale() => ForSale = false;

    public bool OnShopUpdate() => !expired;
}
