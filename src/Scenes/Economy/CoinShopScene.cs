/*
 * Registers and builds the coin shop's menu scene: a header, a notice, a scrolling list of cards
 * and a footer. The doubler and the numbered coin packs share one card layout, each with a small
 * 3D view as its picture. The menu component comes from Screen, so the camera's shake can be
 * attached only after that call, and the scene is animated last.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_Gacha": the coin doubler and the coin packs, on show but not on sale.</summary>
public sealed class CoinShopScene : IContentModule
{
    /// <summary>
    /// Numbers run from 1 to 6 and become part of each card's object name.
    /// </summary>
    private const int CoinPacks = 6;

    public void Register() => SceneLoader.Register(GameMenuGacha.SceneName, Build);

    private static void Build()
    {
        var scene = new MenuScene(GameMenuGacha.SceneName);
        UIStackPanel cards =
            Stack("Stack:GachaCards", SmallGap, [DoublerCard(), .. Enumerable.Range(1, CoinPacks).Select(CoinPackCard)]);
        // The last row is as high as the room kept for the banner, so the list ends above it and
        // nothing scrolls underneath.
        var menu = scene.Screen<GameMenuGacha>(
            Rows("Grid:Page", $"auto auto * {MenuLayout.BannerRoom}",
                Header("TXT_SHOP_[TITLE]", trailing: CoinCounter(shop: false)),
                Solid("Border:Notice", Palette.Ink.WithAlpha(0.85f), NotOnSale().Spaced(Margin, 0, Margin, 0)).High(56),
                ScrollList("ScrollViewer:GachaCards", cards.Spaced(Margin, Gap, Margin, Gap)),
                Solid("Border:Footer", Palette.Navy)),
            PlainButton("Button:SkipCardTeam").Collapsed());
        // Shake is added to the object of the UI camera, and that same object is handed to the
        // menu.
        menu.camParentGo = scene.UI.CameraUI!.SceneObject.AddComponent<Shake>().SceneObject;
        scene.Animate();
    }

    internal static UIElement NotOnSale() => Caption(Text("TextBlock:NotOnSale", "TXT_SHOP_[NOT ON SALE]", 0.75f), "Info", 32);

    private static UIGrid DoublerCard() => Card(GameMenuGacha.DoublerCardName, "StickerEpic", Palette.Gold,
        Paragraph("TextBlock:Doubler", "TXT_SHOP_[COIN DOUBLER DESC]", 0.75f).FlushLeft(),
        Layered("Grid:DisableAds",
            Well("Border:DisableAds", Caption(Text("TextBlock:DisableAds", "TXT_SHOP_[NO ADVERTS]", 0.75f), "Video", 28), 4)));

    /// <summary>
    /// The amounts start empty, and no field keeps them here, so the object names are what
    /// identifies them.
    /// </summary>
    private static UIGrid CoinPackCard(int number) => Card(GameMenuGacha.CoinPackCardPrefix + number, "Panel_Main", Palette.Blue,
        Columns("Grid:Amounts", "auto * auto",
            Caption(Title("TextBlock:CoinTotal", "", 1.5f).Toned(UIHelp.TextColour.Gold), "Coin"),
            Rows("Grid:Breakdown", "* *",
                Text("TextBlock:Coins", "", 0.67f).Coloured(Palette.Mist),
                Text("TextBlock:BonusCoins", "", 0.67f).Toned(UIHelp.TextColour.Green)).Spaced(SmallGap),
            Icon("Lock", 44)));

    /// <summary>
    /// The picture spans both rows. Without a note the second row has no height and the picture
    /// gets 104; with one it gets 104 + 44 = 148.
    /// </summary>
    private static UIGrid Card(string name, string frame, Colour glow, UIElement details, UIElement? note = null) =>
        Layered(name, Frame("Border:Card", frame, padding: 14,
            content: Grid("Grid:Content", note is null ? "104 0" : "104 44", "136 *",
                Picture(glow).InCell(0, 0, rowSpan: 2),
                Rows("Grid:Texts", "40 *", Title("TextBlock:PackName", "", 1.09f).FlushLeft(), details).Spaced(left: Gap).InCell(0, 1),
                note?.Spaced(Gap, 4).InCell(1, 1))));

    private static UIGrid Picture(Colour glow)
    {
        // The view's background has the same ink colour as the plate around it, so no edge shows
        // between the two.
        UIViewport3D view = View3D("View:Pack", out Transform stage, focus: new Vector3(0, 0.45f, 0), height: 1.3f, 256, pitch: 14);
        (view.ViewCamera!.Background, view.Antialiased) = (Palette.Ink, false);
        // The halo lies 1.2 away in depth from the holder, which is placed empty at the stage's
        // origin.
        Sparkle.Glow(stage.Place("Halo", new Vector3(0, 0.2f, 1.2f)), 3.4f, glow.WithAlpha(0.8f));
        stage.Place(GameMenuGacha.GachaCard.PictureHolderName);
        return Layered("Grid:Pack", Plate("Border:Picture", Palette.Ink, view, padding: 4));
    }
}
