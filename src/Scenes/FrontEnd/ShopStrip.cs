/*
 * Makes gold shop buttons of one common shape for other screens to place. Each public method
 * chooses an icon, texts and a tag, and Strip arranges them; Fixed stands between for offers whose
 * wording comes from text keys. Only the button is returned, so the names of the text blocks
 * inside are what outside code has to find them by.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The gold buttons that advertise one shop offer, with the text blocks that <see cref="ShopButtons"/> writes.</summary>
public static class ShopStrip
{
    /// <summary>
    /// Screens also use this to size the row that holds a strip.
    /// </summary>
    public const int Height = 96;

    public static UIButton Pack(string name) =>
        Strip(name, "Cards", Heading("TextBlock:Pack"), Detail("TextBlock:PackDescription"), Tag("TextBlock:PackPrice"));

    public static UIButton Offer(string name) => Strip(name, "Chest",
        Heading("TextBlock:Offer"), Detail("TextBlock:OfferDescr").WithGoldOverlay(), Tag("TextBlock:Discount", 0.6f));

    public static UIButton CoinDoubler(string name) => Fixed(name, "Bolt", "COIN DOUBLER", Tag("TextBlock:CDPrice"));

    public static UIButton GetCoins(string name) => Fixed(name, "Coin", "GET COINS");

    public static UIButton RemoveAds(string name) => Fixed(name, "Video", "REMOVE ADS");

    public static UIButton FreeGift(string name) => Fixed(name, "Gift", "FREE GIFT");

    public static UIButton UpgradeTeam(string name) => Fixed(name, "Upgrade", "UPGRADE TEAM");

    /// <summary>
    /// One caption yields two keys: "GET COINS" needs TXT_ShopStrip_[GET COINS] and
    /// TXT_ShopStrip_[GET COINS DETAIL]. Without a tag, an arrow fills the right end.
    /// </summary>
    private static UIButton Fixed(string name, string icon, string caption, UIElement? tag = null) => Strip(name, icon,
        Heading("TextBlock:Heading", $"TXT_ShopStrip_[{caption}]"),
        Detail("TextBlock:Detail", $"TXT_ShopStrip_[{caption} DETAIL]"),
        tag ?? Icon("Right", 40));

    private static UIButton Strip(string name, string icon, UIElement heading, UIElement detail, UIElement tag) => Button(name,
        Columns("Grid:Strip", "72 * auto",
            Icon(icon, 60), Rows("Grid:Texts", "* *", heading, detail).Spaced(SmallGap, 0, SmallGap, 0), tag),
        Palette.Gold).High(Height);

    private static UITextBlock Heading(string name, string text = "") => Title(name, text).FlushLeft();

    private static UITextBlock Detail(string name, string text = "") => Text(name, text, 0.75f).FlushLeft();

    /// <summary>
    /// The size is fixed so that a changing price does not shift the texts beside it; longer
    /// contents need a smaller scale, as the discount has.
    /// </summary>
    private static UIBorder Tag(string name, float scale = 0.84f) =>
        Well("Border:Tag", Title(name, "", scale).WithGoldOverlay()).Sized(144, 56).At(Anchor.Centre);
}
