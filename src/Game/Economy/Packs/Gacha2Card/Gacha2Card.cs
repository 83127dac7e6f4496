/*
 * Presents one Gacha2Offer and sells its chests. Init stores the menu and the offer, picks the
 * example player, writes the texts that use that player's name and sets up a row for each chest,
 * whose button calls buy with the row's index. buy either points to ways to get coins, or debits
 * the price, posts the purchase event and hands the chest to the menu, in that order. OnFrame
 * rotates the example and, while the card is visible, advances the timer.
 */
using Types = Fieldora.Gacha2.Types;

namespace Fieldora;

/// <summary>One offer on the card-pack screen: its texts, an example player, and a row with a buy button for each chest.</summary>
public sealed partial class Gacha2Card : Behaviour
{
    private const string FreePriceKey = "TXT_Menu_GachaPacks_[FreePack PRICE]";

    public UIImage? imgPacks;
    public UITextBlock txtBlPacksName = null!;
    public UITextBlock txtBlPacksDescr = null!;
    public Pack[] packs = [];

    private FEMenu? menu;

    public Gacha2Offer Offer { get; set; } = null!;

    public Gacha2[] Gachas => Offer.Gachas;

    public UIGrid BaseUIGrid => GetComponent<UIGrid>()!;

    public UIBorder RarityBorder => SceneObject.Part<UIBorder>("Border:Rarity");

    /// <summary>
    /// Null tells Init to leave the image as it is.
    /// </summary>
    public static string? PictureName(Types type) => type switch
    {
        Types.PlayerChance => "Gacha01",
        Types.PlayerPack => "Gacha02",
        Types.FreePack => "Gacha03",
        Types.PlayerBoost => "Gacha04",
        Types.ValuePack => "Gacha05",
        _ => null,
    };

    public void Init(FEMenu srcMenu, Gacha2Offer offer)
    {
        (menu, Offer) = (srcMenu, offer);
        // Needs Offer to be set, and must come before the texts, which take the example's name
        // from it.
        InitExample();
        string? example = examplePlrSetup?.plrName;
        UIHelp.SetText(txtBlPacksName, PackText($"{offer.Type} HEADER", example));
        UIHelp.SetText(txtBlPacksDescr, PackText($"{offer.Type} DESC", example, example));
        if (PictureName(offer.Type) is { } picture && Resources.TryLoad<Material>(picture + "Mat") is { } material)
        {
            imgPacks?.ImageMaterial = material;
        }

        // packs must hold at least as many rows as the offer has chests.
        for (int row = 0; row < offer.NumGachas; row++)
        {
            InitRow(row, example);
        }

        minutesShown = null;
        updateTimer(0);
    }

    public void ResetFreePackButttonText()
    {
        // Only the first row is rewritten, so packs must not be empty.
        UIHelp.SetTextMgrMsg(packs[0].txtBlBuyDescr, "TXT_Menu_GachaPacks_[BUY BUTTON]");
        UIHelp.SetTextWithCurrency(packs[0].txtBlBuyCost, _Global.TextMsg(FreePriceKey));
    }

    protected override void OnFrame()
    {
        RotateExample();
        if (BaseUIGrid.Visibility == UIElement.VisibilityType.Visible)
        {
            updateTimer(Clock.DeltaTime);
        }
    }

    private static string PackText(string label, params object?[] args) => _Global.TextMsg($"TXT_Menu_GachaPacks_[{label}]", args);

    private static void OfferWaysToCoins(long missing) => _Global.GetDlg(Dlg.ID.None).Enqueue(
        Dlg.ID.Gacha2_CantBuy_Coins,
        Dlg.Type.GetCoins_PlayGame_Cancel,
        "TXT_Dlg_[NOT ENOUGH COINS TITLE]",
        _Global.TextMsg("TXT_Dlg_[NOT ENOUGH COINS TO BUY]", missing),
        GameMenuGacha.Visit,
        () => FEMenu.GotoMenu(GameMenuMatchTypes.SceneName),
        replaceGroupRoot: true);

    /// <summary>
    /// The chest type picks the text key and its first argument: a player pack in row 0 uses
    /// "PlayerPack 1" with the example's name, and a chance with 10 pulls uses "PlayerChance X
    /// TRIES" with 10. A free pack, or a boost without an example, has no label, so its texts are
    /// blanked and collapsed. The guarded boost arm must stay ahead of the plain one.
    /// </summary>
    private void InitRow(int row, string? example)
    {
        (Gacha2 chest, Pack pack) = (Gachas[row], packs[row]);
        (string? label, object? subject) = chest.Type switch
        {
            Types.PlayerPack or Types.ValuePack => ($"{chest.Type} {row + 1}", example),
            Types.PlayerChance => (chest.Type + (chest.NumPulls == 1 ? " 1 TRY" : " X TRIES"), chest.NumPulls),
            Types.PlayerBoost when example != null => (chest.Type + " X Y", chest.GetPull(0).GetEntry(0).amount),
            Types.PlayerBoost or Types.FreePack => (null, null),
            _ => ((string?)chest.Type.ToString(), (object?)example),
        };
        UIHelp.SetText(pack.txtBlName, label != null ? PackText(label, subject, example) : "");
        UIHelp.SetText(pack.txtBlDescr, label != null ? PackText(label + " DESC", subject, example) : "");
        pack.labels.Visibility = label != null ? UIElement.VisibilityType.Visible : UIElement.VisibilityType.Collapsed;
        // Any cost under 1 shows as free, which agrees with buy charging 0 for a negative one.
        UIHelp.SetTextWithCurrency(pack.txtBlBuyCost, chest.Cost < 1 ? _Global.TextMsg(FreePriceKey) : $"@ {chest.Cost}");
        pack.btnBuy.SetTapHandler(_ => buy(row));
        pack.btnBuy.Enable(true);
    }

    private void buy(int row)
    {
        if (StrayClicks.Swallow())
        {
            return;
        }

        Skerrow.HideFinger(false);
        Gacha2 chest = Gachas[row];
        // Cast directly to uint, a negative cost would wrap, -1 becoming 4294967295, and seem
        // unaffordable.
        uint cost = (uint)Math.Max(chest.Cost, 0);
        if (!Currency.CanAfford(Currency.Denom.Coin, cost))
        {
            // With a cost of 500 and a balance of 120, the dialog names 380 as missing.
            OfferWaysToCoins(cost - Currency.Balance(Currency.Denom.Coin));
        }
        else if (menu is GameMenuGacha2 screen && !Gacha2ChestOpen.Active)
        {
            // Coins leave only once the menu is known to be one that takes chests and no chest is
            // being opened; otherwise the tap buys nothing and costs nothing.
            Currency.Debit(Currency.Denom.Coin, cost, "Gacha2 buy", false);
            Anal.Post(Anal.Event.Gacha2_Purchase, new Dictionary<string, string>
            {
                ["RefName"] = chest.RefName,
                ["Cost"] = $"{cost}",
                ["Type"] = chest.Type.ToString(),
                ["ObtainedFrom"] = chest.ObtainedFrom.ToString(),
                ["NumPulls"] = $"{chest.NumPulls}",
            });
            screen.BuyGacha2(chest);
        }
    }

    /// <summary>The row of one chest.</summary>
    public sealed class Pack
    {
        public UIElement labels = null!;
        public UITextBlock txtBlName = null!;
        public UITextBlock txtBlDescr = null!;
        public XUIButton btnBuy = null!;

        /// <summary>The button's green face, which covers its frame while it can be pressed.</summary>
        public UIElement buyFace = null!;

        public UITextBlock txtBlBuyDescr = null!;
        public UITextBlock txtBlBuyCost = null!;
    }
}
