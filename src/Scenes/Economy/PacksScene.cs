/*
 * Registers a builder for the card pack menu, which makes a page with a header and a scrolling
 * list. The list starts with two inactive cards, one with three offers and one with a single large
 * offer, and GameMenuGacha2 receives both as sources for its entries. Card makes the Gacha2Card
 * component first, and Heading, Example and the row methods then fill its fields as they create
 * the elements. What code has to reach later must therefore be stored while its element is being
 * made.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_Gacha2": the list of chests on offer, and the two cards that its entries are copied from.</summary>
public sealed class PacksScene : IContentModule
{
    private const int RowHeight = 84;
    private const int BuyWidth = 152;

    public void Register() => SceneLoader.Register(FEManager.CardPackMenuName, Build);

    private static void Build()
    {
        var scene = new MenuScene(FEManager.CardPackMenuName);
        UIGrid triple = Card("Card:Template", rows: 3);
        UIGrid single = Card("Card:SingleTemplate", rows: 1);
        // Both cards are children of the list's own stack, but Card leaves them inactive, so they
        // show nothing there themselves.
        UIStackPanel cards = Stack("Stack:Cards", 0, triple, single).Spaced(Margin, 0, Margin, Margin);
        var menu = scene.Screen<GameMenuGacha2>(Rows("Grid:Page", "auto *",
            Header("TXT_Menu_GachaPacks_[TITLE]", trailing: CoinCounter()),
            ScrollList("ScrollViewer:Packs", cards)));
        (menu.srcCardGo, menu.srcCardSingleGo, menu.btnBack) = (triple.SceneObject, single.SceneObject, scene.BackButton);
        scene.Animate();
    }

    private static UIGrid Card(string name, int rows)
    {
        UIGrid grid = Layered(name).With(out Gacha2Card card);
        // The packs must exist before the offers are built, since Row, LoneRow, Labels and Buy
        // write into them. Each row gets a Pack object of its own.
        card.packs = [.. Enumerable.Range(0, rows).Select(_ => new Gacha2Card.Pack())];
        // Select passes each pack's position to Row as its index, so three rows are named
        // Border:Pack0 to Border:Pack2 and their buttons match.
        UIElement offers = rows == 1
            ? LoneRow(card.packs[0])
            : Stack("Stack:Rows", SmallGap, card.packs.Select(Row));
        // The height counts a gap after each row and takes the last one off again: three rows come
        // to 252 plus two gaps. A lone row has a fixed 212, for labels of 80, a button of 100 and
        // the space round them.
        UIGrid body = Columns("Grid:Body", "184 12 *", Example(card), null, offers)
            .High(rows == 1 ? 212 : rows * (RowHeight + SmallGap) - SmallGap);
        return grid.Holding(Panel("Border:Card", Rows("Grid:Card", "96 8 auto", Heading(card), null, body), padding: Gap))
            .Spaced(top: Gap).Inactive();
    }

    /// <summary>
    /// The timer's outer grid is the part that is kept, so that its well, clock and text can be
    /// shown or hidden together.
    /// </summary>
    private static UIGrid Heading(Gacha2Card card) => Columns("Grid:Heading", "84 *",
        ShopArt.Slot("Image:Packs").Sized(80, 96).At(Anchor.Left).Set(picture => card.imgPacks = picture),
        Rows("Grid:Texts", "44 *",
            Columns("Grid:Name", "* 156",
                Title("TextBlock:PacksName", "", 1.17f).Toned(UIHelp.TextColour.Gold).FlushLeft().Keep(out card.txtBlPacksName),
                Layered("Grid:Timer", Well("Border:Timer"),
                    Columns("Grid:Time", "32 *", Icon("Clock", 28), Text("TextBlock:Timer", "", 0.75f).Keep(out card.txtBlTimer))
                        .Spaced(6, 0, 6, 0)).Spaced(left: SmallGap, bottom: 4).Keep(out card.gridTimer)),
            Paragraph("TextBlock:PacksDescr", "", 0.72f).Coloured(Palette.Mist).FlushLeft().Keep(out card.txtBlPacksDescr))
            .Spaced(left: SmallGap));

    private static UIGrid Example(Gacha2Card card)
    {
        UIViewport3D view = View3D("View:Player", out Transform stage, focus: new Vector3(0, 0.8f, 0), height: 3.1f);
        view.ViewCamera!.Background = Palette.Ink;
        // The decorations all stand on the same spot of the stage. Their array keeps the order of
        // RarityEffects.All, so an index means the same rarity in both.
        card.rarityTimelineGos = [.. RarityEffects.All.Select(rarity => RarityEffects.Decoration(stage, rarity))];
        Transform turntable = stage.Place("Turntable");
        Footballer(turntable, FEPlayer.Usage.Warmup);
        // Swings the footballer 30 degrees to either side in a six-second loop. Only the turntable
        // moves, so the decorations, which are placed on the stage itself, keep still.
        Timeline.Loop(turntable.SceneObject, 6, turn => turn.Wave(Track.Angles(turntable), Vector3.Up * -30, Vector3.Up * 30));
        // The button comes last, above the picture and the name, so that a tap anywhere on the
        // example reaches it.
        return Layered("Grid:Player",
            Plate("Border:Rarity", Palette.Ink, view, padding: 4),
            Solid("Border:Name", Palette.Ink.WithAlpha(0.85f),
                Text("TextBlock:PlayerName", "", 0.67f).Spaced(4, 0, 4, 0).Keep(out card.txtBlPlrName))
                .High(32).At(Anchor.Bottom).Spaced(4),
            PlainButton("Button:Player").Set(button => card.btnPlayer = button)).Keep(out card.gridPlayer);
    }

    /// <summary>
    /// The button's column has a fixed width and the labels take what is left, which lines up the
    /// buttons of a card's rows.
    /// </summary>
    private static UIElement Row(Gacha2Card.Pack pack, int index) => Plate($"Border:Pack{index}", Palette.Slate.WithAlpha(0.45f),
        Columns("Grid:Pack", $"* {BuyWidth}", Labels(pack, 0.84f).Spaced(10, 6, 6, 6), Buy(pack, index, 0.92f).Spaced(0, 2, 2, 2)))
        .High(RowHeight);

    /// <summary>
    /// A single card has just one pack, hence the fixed index 0; the labels stand above the button
    /// here instead of beside it.
    /// </summary>
    private static UIElement LoneRow(Gacha2Card.Pack pack) => Plate("Border:Pack0", Palette.Slate.WithAlpha(0.45f),
        Stack("Stack:Pack", SmallGap, Labels(pack, 1).High(80), Buy(pack, 0, 1.25f).High(100)).Spaced(Margin, 0, Margin, 0)
            .At(Anchor.CentreY));

    /// <summary>
    /// The assignment both stores the grid in the pack and returns it for the layout.
    /// </summary>
    private static UIElement Labels(Gacha2Card.Pack pack, float scale) => pack.labels = Rows("Grid:Labels", "* *",
        Title("TextBlock:Name", "", scale).Keep(out pack.txtBlName),
        Text("TextBlock:Descr", "", scale * 0.8f).Coloured(Palette.Mist).Keep(out pack.txtBlDescr));

    /// <summary>The price spans the caption's row too when code moves it up there.</summary>
    private static UIButton Buy(Gacha2Card.Pack pack, int index, float scale)
    {
        UIGrid caption =
            Title("TextBlock:BuyCost", "", scale).InCell(2, 0, rowSpan: 2).Keep(out pack.txtBlBuyCost).WithGoldOverlay();
        // Row 0 has no height, and rows 1 and 2 share the rest as 2 to 3: of 50 units, the caption
        // gets 20 and the price 30. The price starts in row 2, where its span of two finds only
        // one row; moved to row 1 it covers both and takes all 50.
        caption.RowDefinitions =
            [.. ((float[])[0, 2, 3]).Select(share => new UIGridRow { Height = new(share, UIGridUnitType.Star) })];
        caption.Holding(Text("TextBlock:BuyDescr", "TXT_Menu_GachaPacks_[BUY BUTTON]", scale * 0.75f).InCell(1, 0)
            .Keep(out pack.txtBlBuyDescr));
        // The face is stored apart from the button, so that its look can be changed without
        // touching the frame or the caption.
        return TapArea($"Button:Buy{index}", Layered("Grid:Buy",
            Frame("Border:Frame", "Panel_Main"),
            Face("Border", null, Palette.Green).Set(face => pack.buyFace = face),
            caption.Spaced(10, 8, 10, 14))).KeepGame(out pack.btnBuy);
    }
}
