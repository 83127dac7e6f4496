/*
 * Builds the offer dialog once under the given parent and hands the parts that change to a
 * Dlg_Offer component through its fields. Build creates that component first, because Showcase and
 * the text rows write to its fields while the tree is still being put together. The two parts that
 * Header makes are looked up by name once the tree exists. Most texts start empty, so the dialog
 * says little until those fields are used.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The offer dialog: the pack and its two footballers before a poster, what it holds, and the time left.</summary>
internal static class OfferPanel
{
    public static void Build(Transform parent)
    {
        Dlg_Offer offer = new SceneObject("Dlg_Offer", parent).AddComponent<Dlg_Offer>();
        // The eight heights pair with the eight children in order, and a null child leaves its row
        // empty as a gap, here the 12 and the 8. A new line of text therefore needs a height at
        // the same position.
        UIGrid contents = Rows("Grid:Contents", "344 12 56 56 44 36 8 88",
            Showcase(offer), null,
            Title("TextBlock:Get", "", 1.5f).Keep(out offer.getTxtBl).WithGoldOverlay(),
            Paragraph("TextBlock:Discount", "", 0.8f).Toned(UIHelp.TextColour.Green).Keep(out offer.discountTxtBl),
            Title("TextBlock:PlayerNames", "", 0.92f).Keep(out offer.playerNamesTxtBl),
            Text("TextBlock:PlayerType").Keep(out offer.playerTypeTxtBl).WithGoldOverlay(), null,
            Well("Border:Info", Rows("Grid:BottomInfo", "* 1.2*",
                Text("TextBlock:NoAdverts", "TXT_SHOP_[NO ADVERTS]", 0.75f).Coloured(Palette.Mist),
                Caption(Title("TextBlock:Time").Tabular().Keep(out offer.timeTxtBl), "Clock", 36)).Keep(out offer.bottomInfoGrid)));

        UIRoot root = ModalScreen(offer.Transform, "UIRoot:Offer", DrawOrder.Panels, Rows("Grid:Offer", "auto * 56",
            Header("", "Button:OfferBack", titleName: "TextBlock:OfferType"),
            Dialog("Grid:Panel", Title("TextBlock:OfferName", "", 1.34f).Keep(out offer.offerNameTxtBl), contents, Palette.Gold,
                592),
            Solid("Border:Notice", Palette.Navy, CoinShopScene.NotOnSale().Spaced(Margin, 0, Margin, 0))));
        // Header gives back no reference to its button or title, so both are found by the names
        // passed to it above; rename them in both places.
        offer.backBtn = root.Part<XUIButton>("Button:OfferBack");
        offer.offerTypeTxtBl = root.Part<UITextBlock>("TextBlock:OfferType");
        // Zero width and height keep the finished dialog out of sight until its scale is raised.
        offer.Transform.LocalScale = new Vector3(0, 0, 1);
    }

    private static UIGrid Showcase(Dlg_Offer offer)
    {
        UIViewport3D pack = View3D("View:Pack", out Transform packStage, focus: new Vector3(0, 0.6f, 0), height: 1.75f, pitch: 12);
        // Only an empty place is put on the stage, as the parent for a model that is added later.
        offer.modelParentGo = packStage.Place("Pack").SceneObject;

        UIViewport3D players = View3D("View:Players", out Transform stage, focus: new Vector3(0, 1.1f, 0), height: 2.9f, 512);
        // Index 0 is the footballer at x -0.62 and index 1 the one at 0.66, 1.28 apart.
        offer.fePlrParents = [Stand(stage, -0.62f), Stand(stage, 0.66f)];
        return Layered("Grid:Showcase",
            Plate("Border:Poster", Palette.Ink, Poster().Keep(out offer.picImg), 4),
            Layered("Grid:Players", players).Wide(340).At(Anchor.Right).Keep(out offer.plrsGrid),
            Layered("Grid:Pack", ShopArt.Slot("Image:Pack").Keep(out offer.packImg), pack)
                .Sized(256, 256).At(Anchor.Left | Anchor.CentreY).Keep(out offer.packGrid));
    }

    /// <summary>Its material is a world one, which does not undo the halving of the UI's vertex colours.</summary>
    private static UIImage Poster() =>
        ShopArt.Slot("Image:Picture")
            .Set(poster => (poster.Stretch, poster.VertexColour) = (UIContent.Stretch.Fill, new Colour(2, 2, 2, 1)));

    /// <summary>
    /// Returns the place and not the footballer in it, so the caller holds the parent and can
    /// change what stands there.
    /// </summary>
    private static SceneObject Stand(Transform stage, float x)
    {
        Transform place = stage.Place("Player", Vector3.Right * x);
        Footballer(place, FEPlayer.Usage.Warmup, turn: 12);
        return place.SceneObject;
    }
}
