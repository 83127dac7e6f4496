/*
 * Fills the offer dialog from two sources: the static values that OfferManager decoded for the
 * active offer, and the shop item the dialog was opened with. Describe writes the texts, player
 * models, pack picture and countdown in turn, before the panel is shown. The name, coins, discount
 * and materials come from OfferManager, so its InitAssets must have run for the same offer first.
 */
using static Fieldora.UIHelp;

namespace Fieldora;

public sealed partial class Dlg_Offer
{
    private const float DoublerScale = 1.5f;
    private const float LonePackScale = 1.2f;
    private const float PackImageScale = 0.65f;

    public UITextBlock offerTypeTxtBl = null!;
    public UITextBlock offerNameTxtBl = null!;
    public UITextBlock getTxtBl = null!;
    public UITextBlock discountTxtBl = null!;
    public UITextBlock playerNamesTxtBl = null!;
    public UITextBlock playerTypeTxtBl = null!;
    public UIImage picImg = null!;
    public UIImage packImg = null!;
    public SceneObject? modelParentGo;
    public SceneObject[] fePlrParents = [];
    public UIGrid packGrid = null!;
    public UIGrid plrsGrid = null!;

    /// <summary>Its first row is for players who still see adverts.</summary>
    public UIGrid bottomInfoGrid = null!;

    private SceneObject? packModelGo;

    private static string OfferKey(string name) => $"TXT_Menu_Offer_[{name}]";

    private static string OfferText(string name, params object[] args) => _Global.TextMsg(OfferKey(name), args);

    private void Describe()
    {
        SetTextMgrMsg(offerTypeTxtBl, "TXT_Menus_[OFFER HEADER]");
        SetTextMgrMsg(offerNameTxtBl, OfferKey(OfferManager.NameStr.ToUpperInvariant()));
        DescribeCoins();
        DescribePlayers();
        ShowPictures();
        ShowTimeLeft();
        // A star height of 0 gives the row no share of the space, so it vanishes once the player
        // has purchased.
        bottomInfoGrid.RowDefinitions[0].Height = new UIGridLength(GameOptions.HasPurchased ? 0 : 1, UIGridUnitType.Star);
        bottomInfoGrid.InvalidateMeasure();
    }

    private void DescribeCoins()
    {
        if (OfferManager.InclCoinDoubler)
        {
            SetTextMgrMsg(discountTxtBl, OfferKey("COIN DOUBLER DESC"));
            SetTextWithCurrency(getTxtBl, _Global.TextMsg("TXT_CoinReward_[COIN DOUBLER]", OfferManager.CoinAmount));
        }
        else
        {
            SetText(discountTxtBl, OfferText("X PERCENT OFF", OfferManager.Discount));
            SetTextWithCurrency(getTxtBl, OfferText("GET X COINS", OfferManager.CoinAmount));
        }
    }

    private void DescribePlayers()
    {
        int count = shopItem.NumContents;
        // Take runs before OfType, so an empty entry among the first few is dropped and not made
        // up from later ones. shown can therefore be shorter than count.
        PlayerSetup[] shown = [.. shopItem.GetPlayerSetupsForShopChanceCards().Take(fePlrParents.Length).OfType<PlayerSetup>()];
        for (int index = 0; index < fePlrParents.Length; index++)
        {
            initFEPlr(index, shown.ElementAtOrDefault(index));
        }

        (packGrid.Offset, plrsGrid.Offset) = count == 1 ? (new(80, 60), new(50, 0)) : (new Vector2(0, 30), Vector2.Zero);
        // count covers the whole pack, while shown holds only the players with a stand: 5 contents
        // read as the first name and 4 more. Two contents of which one is shown fall to the
        // single-name arm.
        SetText(playerNamesTxtBl, shown switch
        {
            [] => "",
            [var first, ..] when count > 2 => OfferText("PLAYERX AND Y MORE", first.plrName, count - 1),
            [var only] => OfferText("PLAYERX", only.plrName),
            [var first, var second, ..] => OfferText("PLAYERX AND PLAYERY", first.plrName, second.plrName),
        });

        Stickers.Rarity rarity = shown.LastOrDefault()?.stickerRarity ?? Stickers.Rarity.Common;
        string kind = shown.Length > 0 ? OfferText(count == 1 ? "TYPE STICKER" : "TYPE STICKERS", rarity.Word) : "";
        SetTextAndColour(playerTypeTxtBl, kind, TextColour.White, [rarity.Word], rarity.TextColour, true);
    }

    private void initFEPlr(int index, PlayerSetup? setup)
    {
        FEPlayer? model = setup != null ? Helper.FindInChildren<FEPlayer>(fePlrParents[index], Skeleton.ModelName) : null;
        model?.InitFromPlrSetup(setup!, FEPlayer.Usage.Warmup);
        // Also switches off a stand that an earlier offer left on.
        fePlrParents[index].SetActive(model != null);
    }

    private void ShowPictures()
    {
        // Null stands for a pack with players, where the model is placed at 1 and the image at
        // 0.65. Otherwise both get the same scale: 1.5 for a doubler, 1.2 without players.
        float? scale = OfferManager.InclCoinDoubler ? DoublerScale : shopItem.NumContents == 0 ? LonePackScale : null;
        packModelGo?.Destroy();
        packModelGo = modelParentGo != null
            ? ShopModel.Place(OfferManager.PackModelName, modelParentGo.Transform, Layers.Water, scale ?? 1)
            : null;
        picImg.ImageMaterial = OfferManager.PicMaterial;
        // The flat image is only the fallback for when no model was placed.
        packImg.ImageMaterial = packModelGo == null ? OfferManager.PackMaterial : null;
        packImg.Scale = new Vector2(scale ?? PackImageScale);
    }
}
