/*
 * Registers the template for the full-screen player card and assembles it when asked. Build adds
 * the BigPlayerView, lets CardStage and CardFigures make their parts, and copies references to
 * them into the view's fields. Those fields must be filled before the screen and the timeline are
 * built, because both read them back. The reveal timeline comes last and joins the stage's ball
 * landing to the entrance of the texts.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.TimelineRange;

namespace Fieldora.Scenes;

/// <summary>"Timeline Controller BigPlayerView": the full-screen player card.</summary>
public sealed class PlayerCard : IContentModule
{
    private const int ButtonRowHeight = 104;
    private const int StatCount = 6;
    /// <summary>
    /// The moment the flash has gone: 0.3 seconds of fall and 0.3 of fading in CardStage. Longer
    /// times there need a later start here.
    /// </summary>
    private const float NameAt = 0.6f;
    private const float FiguresAt = 0.9f;

    public void Register() => Resources.RegisterTemplate("Timeline Controller BigPlayerView", Build);

    private static void Build(SceneObject root)
    {
        var card = root.AddComponent<BigPlayerView>();
        var stage = new CardStage(card);
        var figures = new CardFigures();
        (card.uiXPAndCardCount, card.txtBlUpgradeAvailable, card.xpGrid) = (figures.Panel, figures.UpgradeNote, figures.Progress);
        (card.txtBlXP, card.gridUpgradeMeter, card.borderUpgradeMeter) = (figures.CardCount, figures.MeterTrack, figures.MeterBar);
        (card.txtBlPos, card.txtBlRank2, card.txtBlPlayerRating) = (figures.Position, figures.Level, figures.Rating);

        card.txtBlPlayerName = Title("TextBlock:PlayerName", scale: 1.67f).Spaced(Gap, 0, Gap, 0);
        card.statsGrid = Stats();
        // The single Assign button spans the cells of the left and right ones, so the row can show
        // either one wide button or a pair split 2 to 3.
        card.btnsGrid = Grid("Grid:Buttons", "*", "2* 8 3*",
            RowButton("Button:Assign", Palette.Blue).InCell(0, 0, columnSpan: 3),
            RowButton("Button:AssignLeft", Palette.Blue).InCell(0, 0),
            RowButton("Button:AssignRight", Palette.Green).InCell(0, 2));

        // A click anywhere closes the card; the cross is only there to say that it can be closed.
        UIBorder cross = Face("Border:Close", Icon("Close", 44), Palette.Red).Sized(SmallButtonSize, SmallButtonSize);
        // Order decides what lies on top: the skip button comes first, beneath the card's own
        // buttons, and the flash last, over the texts. The third row is empty and takes the spare
        // height, leaving the footballer in view. The figures and the stats share one cell.
        ModalScreen(root.Transform, "UIRoot:PlayerCard", DrawOrder.PlayerCard + 2,
            PlainButton("Button:Skip").Keep(out card.btnSkip),
            Rows("Grid:Card", $"{SmallButtonSize} auto * {CardFigures.Height} {Gap} {ButtonRowHeight}",
                Columns("Grid:Name", $"{SmallButtonSize} * {SmallButtonSize}", null, card.txtBlPlayerName, cross),
                RatingBar.Build(out card.teamRatingBar),
                null,
                Layered("Grid:Panels", card.uiXPAndCardCount, card.statsGrid),
                null,
                card.btnsGrid).Spaced(Margin),
            stage.Flash);

        // The name pops in from 0.6 to 0.9, then the figures and the buttons rise together from
        // 0.9. The buttons take longer and settle at 1.18, just inside the range's 1.2 seconds; a
        // later start or slower slide needs a longer range.
        card.ballLandingTimeline = Timeline.On(root)
            .Range(BigPlayerView.RevealRange, 1.2f, EndAction.Pause, reveal => stage.LandBall(reveal)
                .Event("Event:ShowUI1", NameAt).PopIn(card.txtBlPlayerName, NameAt, 0.3f)
                .Event("Event:ShowUI2", FiguresAt)
                .SlideIn(card.uiXPAndCardCount, new Vector2(0, 400), FiguresAt, 0.2f)
                .SlideIn(card.btnsGrid, new Vector2(0, 400), FiguresAt, 0.28f))
            .Build();
    }

    /// <summary>The card swaps the outer frame's sprite to show whether an upgrade can be had.</summary>
    private static UIButton RowButton(string name, Colour colour) => TapArea(name, Frame("Border:Mount", "Panel_Main",
        Face("Border", Layered("Grid:Captions",
            Title("TextBlock:Assign"),
            Rows("Grid:Upgrade", "* *",
                Title("TextBlock:Upgrade", "TXT_Sticker_[UPGRADE]", 0.84f),
                Caption(Title("TextBlock:CoinAmount", scale: 0.84f), "Coin", 30))), colour), padding: 6));

    /// <summary>
    /// Six bars fill seven columns, as the fourth is the gap between defence and attack. Stats 0 to
    /// 2 go in columns 0 to 2, and stats 3 to 5 move one along to columns 4 to 6.
    /// </summary>
    private static UIGrid Stats() => Layered("Grid:Stats", Panel("Border:Stats", Grid("Grid:StatBars", "32 *", "* * * 16 * * *",
    [
        Title("TextBlock:Defence", "TXT_Sticker_[DEFENCE]", 0.75f).Coloured(Palette.Sky).InCell(0, 0, columnSpan: 3),
        Title("TextBlock:Attack", "TXT_Sticker_[ATTACK]", 0.75f).Coloured(Palette.Gold).InCell(0, 4, columnSpan: 3),
        .. Enumerable.Range(0, StatCount).Select(stat => stat < StatCount / 2
            ? StatBar(Palette.Sky).InCell(1, stat)
            : StatBar(Palette.Gold).InCell(1, stat + 1)),
    ]), padding: Gap));

    /// <summary>
    /// The coloured fill is the lower of two equal rows, so the gauge is built half full, and
    /// changing the proportion of the rows changes its level. The number lies over the gauge.
    /// </summary>
    private static UIGrid StatBar(Colour colour) => Rows(BigPlayerView.StatBarName, "* 28",
        Layered("Grid:Gauge",
            Frame("Border:Track", "Meter_Track", Rows("Grid:Power", "* *", null, Solid("Border:Power", colour)),
                padding: 4, edge: SmallGap),
            Title("TextBlock:Val", scale: 0.75f).High(40).At(Anchor.Top)).Spaced(SmallGap, 4, SmallGap, 0),
        Text("TextBlock:Type", scale: 0.55f).Spaced(4, 0, 4, 0));
}
