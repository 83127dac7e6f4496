/*
 * Supplies the texts, atlases and sprite names with which cards are drawn.
 */
namespace Fieldora;

public static partial class Stickers
{
    private const string AtlasPrefix = "MET_Atlas_Stickers";
    private const int BadgesPerAtlas = 16;

    /// <summary>
    /// None, Any and _Max_ give an empty text.
    /// </summary>
    public static string RarityPluralStr(Rarity rarity) =>
        IsRealRarity(rarity) ? _Global.TextMsg($"TXT_Rarity_Plural_[{rarity.ToString().ToUpperInvariant()}]") : "";

    /// <summary>
    /// A team without its own atlas borrows one of two, by whether its index is even or odd.
    /// </summary>
    public static UIAtlas? Atlas(int teamIndex) =>
        Resources.TryLoad<UIAtlas>(AtlasPrefix + Countries.GetData(teamIndex).codeName)
        ?? Resources.TryLoad<UIAtlas>(AtlasPrefix + (teamIndex % 2 == 0 ? "ENG" : "ALG"));

    /// <summary>
    /// Teams 0 to 15 share atlas 1, and team 16 starts atlas 2.
    /// </summary>
    public static UIAtlas? BadgeAtlas(int teamIndex) =>
        Resources.TryLoad<UIAtlas>($"MET_Atlas_StickerBadges{(teamIndex / BadgesPerAtlas) + 1}");

    /// <summary>
    /// Player sprites are numbered from 1, so sticker 0 is "1".
    /// </summary>
    public static string SpriteName(int stickerIndex) => stickerIndex switch
    {
        BadgeSticker => "badge",
        BadgeSticker + 1 => "teamA",
        BadgeSticker + 2 => "teamB",
        _ => (stickerIndex + 1).Digits(),
    };

    private static bool IsRealRarity(Rarity rarity) => rarity is >= Rarity.Common and < Rarity._Max_;
}
