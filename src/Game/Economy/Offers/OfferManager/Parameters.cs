/*
 * Decodes the active offer's settings from the semicolon-separated text in its shop item's image
 * and publishes them as static values. InitAssets does this, loads the materials and picks the
 * pack model, so it must run after ActiveShopItem changes and before the dialog reads the results.
 * Conditions are read straight from a given item, so they can be tested before its offer is
 * active.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Fieldora;

public static partial class OfferManager
{
    public const string PictureName = "OfferScreen_SPECIAL_Offer";
    public const string DoublerModelName = "PF_SHOP_x2CoinDoubler";
    public const string SafeModelName = "PF_SHOP_GoldSafe";
    public const string ChestModelName = "PF_SHOP_GoldChest";

    private const string DoublerPack = "Doubler";
    private const string ConditionPrefix = "Condition:";

    /// <summary>
    /// The order is the position in the text, and the flags are set by these very names, so the
    /// enum and the item texts must change together. "Gold;5000;50;Money6;Bootable;;24" gives 5000
    /// coins, 50 percent, Bootable set, no doubler and a cooldown of 24.
    /// </summary>
    private enum Field
    {
        Name,
        Coins,
        Discount,
        Pack,
        Bootable,
        CoinDoubler,
        Cooldown,
        Condition,
    }

    public static string NameStr { get; private set; } = "";

    public static int CoinAmount { get; private set; }

    /// <summary>The percentage shown as saved.</summary>
    public static int Discount { get; private set; }

    /// <summary>Whether the offer is shown when the game starts.</summary>
    public static bool Bootable { get; private set; }

    public static bool InclCoinDoubler { get; private set; }

    /// <summary>The hours without an offer that follow this one.</summary>
    public static int Cooldown { get; private set; }

    public static string PackModelName { get; private set; } = "";

    public static Material? PicMaterial { get; private set; }

    public static Material? PackMaterial { get; private set; }

    [return: NotNullIfNotNull(nameof(item))]
    public static string[]? Decode(ShopItem? item) => item?.image.Split(';');

    public static int GetCooldown(ShopItem? item) => item != null ? Number(item, Field.Cooldown) : 0;

    /// <summary>Whether any one term of a condition such as "Condition:stars=30,matchesplayed=10" holds.</summary>
    public static bool CheckCondition(ShopItem item) =>
        Text(item, Field.Condition) is var condition
        && condition.StartsWith(ConditionPrefix, StringComparison.Ordinal)
        && condition[ConditionPrefix.Length..].Split('=', ',').Chunk(2).Any(Holds);

    public static void InitAssets()
    {
        // Only the picture material is created here with new, so only that one is destroyed; the
        // pack material is a loaded resource and just loses its reference.
        PicMaterial?.Destroy();
        (PicMaterial, PackMaterial) = (null, null);
        if (ActiveShopItem is not { } item)
        {
            // With no active offer the materials are cleared, but the texts and numbers keep their
            // last values.
            return;
        }

        NameStr = Text(item, Field.Name);
        (CoinAmount, Discount, Cooldown) = (Number(item, Field.Coins), Number(item, Field.Discount), GetCooldown(item));
        Bootable = IsFlagSet(item, Field.Bootable);
        // A player who already has a doubler is shown the pack named in the text instead.
        InclCoinDoubler = IsFlagSet(item, Field.CoinDoubler) && !Currency.HasCoinDoubler;

        if (Resources.TryLoad<Texture>(PictureName) is { } picture)
        {
            PicMaterial = new Material("Kivo/Diffuse") { MainTexture = picture };
        }

        string pack = InclCoinDoubler ? DoublerPack : Text(item, Field.Pack);
        PackMaterial = Resources.TryLoad<Material>(pack + "Mat");
        PackModelName = pack switch
        {
            DoublerPack => DoublerModelName,
            "Money6" => SafeModelName,
            _ => ChestModelName,
        };
    }

    private static string Text(ShopItem item, Field field) => Decode(item).ElementAtOrDefault((int)field) ?? "";

    /// <summary>
    /// Throws on a missing or blank field, so an item must spell out its coins, discount and
    /// cooldown.
    /// </summary>
    private static int Number(ShopItem item, Field field) => int.Parse(Text(item, field), CultureInfo.InvariantCulture);

    /// <summary>A flag is set by writing its own name.</summary>
    private static bool IsFlagSet(ShopItem item, Field field) =>
        Text(item, field).Equals(field.ToString(), StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Takes one name and value pair; "stars=30,matchesplayed=10" arrives as two. Exactly 30 stars
    /// are enough, while an incomplete pair, an unknown name or a value that is not a whole number
    /// fails.
    /// </summary>
    private static bool Holds(string[] term) =>
        term is [string name, string value]
        && uint.TryParse(value, CultureInfo.InvariantCulture, out uint least)
        && name.ToLowerInvariant() switch
        {
            "stars" => Currency.Balance(Currency.Denom.Star) >= least,
            "matchesplayed" => GameOptions.TotalMatchesPlayed >= least,
            _ => false,
        };
}
