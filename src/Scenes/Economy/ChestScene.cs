/*
 * Registers the template of the chest-opening screen and builds it around one timeline for a
 * single pull. Build makes the 3D stage first, then the texts and prize panels, storing the parts
 * in the fields of the Gacha2ChestOpen component. The timeline then drives both: DropBall moves
 * the stage up to the flash, and the events after it tell the component when to bring in the name
 * and the details and when skipping is allowed. The times are constants shared by the movements
 * and the events, so the two stay in step.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The chest-opening screen: a ball drops on a floodlit plinth, swells, and bursts to show the prize.</summary>
public sealed class ChestScene : IContentModule
{
    private const float Seconds = 2.5f;
    /// <summary>
    /// The times must keep their order, since DropBall uses the differences between neighbours as
    /// durations: 0.3 to 0.5 is the rise and 0.5 to 0.7 the second fall.
    /// </summary>
    private const float FirstLanding = 0.3f;
    /// <summary>
    /// This is the top of the bounce, so a pull that starts here shows only the short second fall
    /// from 1.7, not the long drop from 4.
    /// </summary>
    private const float LaterPullsStart = 0.5f;
    private const float SecondLanding = 0.7f;
    private const float Flash = 1f;
    private const float NameTime = 1.3f;
    private const float DetailsTime = 1.6f;
    private const float SkipTime = 2f;
    private const float PopSeconds = 0.25f;

    public void Register() => Resources.RegisterTemplate("Timeline Controller ChestOpen", Build);

    private static void Build(SceneObject root)
    {
        Gacha2ChestOpen screen = root.AddComponent<Gacha2ChestOpen>();
        Transform show = root.Transform.Place("Timeline:BallLanding");
        // The stage comes before the timeline because DropBall animates its transforms.
        var stage = new ChestStage(show, screen);

        // The four panels share one cell of the grid and slide in together as one element, so they
        // are meant to be shown one at a time.
        UIElement[] panels = [CardPanel(screen), CoinsPanel(screen), UnlockPanel(screen), DoublerPanel(screen)];
        UITextBlock hint = Text("TextBlock:Continue", "TXT_Menu_GachaReveal_[CONTINUE]").Coloured(Palette.Mist);
        UIElement confetti = Festive.Burst("Confetti");
        // Starts fully transparent and lies above the texts but below the skip button, so the
        // flash covers the picture without covering the button.
        UIBorder flash = Solid("Border:Flash", Colour.White.WithAlpha(0));
        screen.uiRoot = ModalScreen(show, "UIRoot:Chest", DrawOrder.Chest,
            confetti,
            Rows("Grid:Chest", "56 72 * 216 48",
                Counter("Grid:PullCount", "Cards", out screen.txtBlPullCount, 128).At(Anchor.Right)
                    .Set(count => screen.uiPullCount = count),
                Title("TextBlock:PlayerName", "", 1.67f).Keep(out screen.txtBlPlayerName),
                null,
                Layered("Grid:Prize", panels).Keep(out UIGrid details),
                hint).Spaced(Margin, Margin, Margin, SmallGap),
            flash,
            PlainButton("Button:SkipPull").Keep(out screen.btnSkip));

        // The flash climbs from 0.92 s, peaks at 1 s and is gone at 1.3 s, just when the name pops
        // in. Details follow at 1.6 s and the hint at 2 s, together with the event that allows
        // skipping. The marked range pauses at its end, which leaves the prize on show.
        screen.ballLandingTimeline = Timeline.On(show.SceneObject)
            .Then(Seconds, pull =>
            {
                DropBall(pull, stage);
                pull.Keys(Track.Of(flash, flash.Colour).Alpha(), (Flash - 0.08f, 0), (Flash, 0.9f), (Flash + 0.3f, 0))
                    .Show(confetti.SceneObject, Flash).Event(Gacha2ChestOpen.FlashEvent, Flash)
                    .Event(Gacha2ChestOpen.NameEvent, NameTime).PopIn(screen.txtBlPlayerName, NameTime, PopSeconds)
                    .Event(Gacha2ChestOpen.DetailsEvent, DetailsTime).SlideIn(details, new Vector2(0, 280), DetailsTime, PopSeconds)
                    .Event(Gacha2ChestOpen.CanSkipEvent, SkipTime).FadeIn(hint, SkipTime, PopSeconds);
            })
            .Mark(Gacha2ChestOpen.FlashRange, LaterPullsStart, Seconds, TimelineRange.EndAction.Pause)
            .Build();
    }

    /// <summary>
    /// Everything ends or peaks at Flash: the ball and the floodlights are switched off while the
    /// white is at its strongest, which hides the change to the prize.
    /// </summary>
    private static void DropBall(Stretch pull, ChestStage stage)
    {
        (Track<Vector3> place, Track<Vector3> size) = (Track.Position(stage.Ball), Track.Scale(stage.Ball));
        (Vector3 peak, Vector3 squashed) = (Vector3.Up * 1.7f, new Vector3(1.3f, 0.7f, 1.3f));
        // Each tween begins where and when the one before it ends, so the ball never jumps: 4 to
        // 0, up to 1.7, back to 0, then four small shakes to the side. The squash keys surround
        // the two landings. The spin goes to the child, because turning the ball's own transform
        // would tilt the squash as well.
        pull.Tween(place, Vector3.Up * 4, Vector3.Zero, 0, FirstLanding, EaseType.QuadEaseIn)
            .Tween(place, Vector3.Zero, peak, FirstLanding, LaterPullsStart - FirstLanding)
            .Tween(place, peak, Vector3.Zero, LaterPullsStart, SecondLanding - LaterPullsStart, EaseType.QuadEaseIn)
            .Wave(place, Vector3.Zero, Vector3.Right * 0.08f, cycles: 4, SecondLanding, Flash - SecondLanding)
            .Keys(size, (FirstLanding - 0.04f, Vector3.One), (FirstLanding, squashed), (FirstLanding + 0.1f, Vector3.One),
                (SecondLanding - 0.03f, Vector3.One), (SecondLanding + 0.04f, squashed), (Flash, new Vector3(1.6f)))
            .Spin(stage.Ball.GetChild(0), new Vector3(200, 420, 0), 0, Flash)
            .Show(stage.Ball.SceneObject, 0, Flash).Show(stage.Floodlights.SceneObject, 0, Flash)
            .Keys(Track.Scale(stage.Halo), (SecondLanding, Vector3.Zero), (Flash, new Vector3(6)), (Flash + 0.2f, Vector3.Zero))
            .Keys(Track.Position(stage.Rig), (Flash - 0.3f, Vector3.Zero), (Flash, Vector3.Forward * 0.9f),
                (Flash + 0.35f, Vector3.Zero));
    }

    /// <summary>
    /// The assignment both keeps the whole panel on the screen component and returns it for the
    /// list of panels. The two notes at the bottom lie in the same cell.
    /// </summary>
    private static UIElement CardPanel(Gacha2ChestOpen screen) =>
        screen.uiXPAndCardCount = Panel("Border:Card", Rows("Grid:Card", "40 * 36",
            Columns("Grid:Kind", "* *",
                Title("TextBlock:Rarity").FlushLeft().Keep(out screen.txtBlRarity),
                Title("TextBlock:Position").FlushRight().Keep(out screen.txtBlPos)),
            Columns("Grid:Figures", "112 8 112 16 *",
                Figure("Rating", "RATING", out screen.txtBlPlayerRating), null,
                Figure("Level", "LEVEL", out screen.txtBlRank2), null,
                Rows("Grid:Copies", "* 40",
                    Caption(Title("TextBlock:CardCount", "", 1.5f).Toned(UIHelp.TextColour.Gold).Keep(out screen.txtBlCardCount),
                        "Cards", 44),
                    Progress(screen))).Spaced(0, 4, 0, SmallGap),
            Layered("Grid:Notes",
                Note("NewCard", "NEW CARD", UIHelp.TextColour.Gold).Keep(out screen.txtBlNewCardUnlocked),
                Note("Upgrade", "UPGRADE AVAILABLE", UIHelp.TextColour.Green).Keep(out screen.txtBlUpgradeAvailable))), padding: 20);

    /// <summary>
    /// The name labels the objects and the caption goes into the text key, so "RATING" asks for
    /// "TXT_Menu_GachaReveal_[RATING]".
    /// </summary>
    private static UIBorder Figure(string name, string caption, out UITextBlock value) =>
        Well($"Border:{name}", Rows($"Grid:{name}", "26 *",
            Text("TextBlock:Caption", $"TXT_Menu_GachaReveal_[{caption}]", 0.67f).Coloured(Palette.Mist),
            Title($"TextBlock:{name}", "", 1.34f).Keep(out value)));

    /// <summary>
    /// The green bar lies in a grid of its own inside the track's padding of 4, so its full length
    /// is that of the grid, not of the track. The figures are drawn over both.
    /// </summary>
    private static UIElement Progress(Gacha2ChestOpen screen)
    {
        screen.borderUpgradeMeter = Plate("Border:UpgradeMeter", Palette.Green);
        screen.gridUpgradeMeter = Layered("Grid:UpgradeMeter", screen.borderUpgradeMeter);
        return screen.xpGrid = Layered("Grid:XP",
            Frame("Border:Track", "Meter_Track", screen.gridUpgradeMeter, padding: 4, edge: 8),
            Title("TextBlock:XP", "", 0.84f).Keep(out screen.txtBlXP));
    }

    /// <summary>
    /// The pulse loops on the note's own object and does not depend on the pull's timeline.
    /// </summary>
    private static UITextBlock Note(string name, string text, UIHelp.TextColour tone)
    {
        UITextBlock note = Title($"TextBlock:{name}", $"TXT_Menu_GachaReveal_[{text}]").Toned(tone);
        Timeline.Loop(note.SceneObject, 0.8f, beat => beat.Pulse(note));
        return note;
    }

    /// <summary>
    /// Keep comes before the gold overlay, so the field receives the text block itself.
    /// </summary>
    private static UIElement CoinsPanel(Gacha2ChestOpen screen) => screen.gridCoins = Banner("Coins", "COINS",
        Title("TextBlock:CoinsWon", "", 2.5f).Keep(out screen.txtBlCoins).WithGoldOverlay());

    private static UIElement UnlockPanel(Gacha2ChestOpen screen) => screen.gridUnlock = Banner("Unlock", "CONGRATULATIONS",
        Title("TextBlock:Unlock", "", 1.17f).Wrapped().Keep(out screen.txtBlUnlock));

    /// <summary>
    /// Only the grid is kept, because the doubler's text is fixed and has nothing to fill in.
    /// </summary>
    private static UIElement DoublerPanel(Gacha2ChestOpen screen) => screen.gridCoinDoubler = Banner("CoinDoubler", "COIN DOUBLER",
        Paragraph("TextBlock:Doubler", "TXT_Menu_Offer_[COIN DOUBLER DESC]", 1f));

    /// <summary>
    /// The content has a fixed height of 96, so the three banners match whatever they hold.
    /// </summary>
    private static UIGrid Banner(string name, string title, UIElement content) =>
        Dialog($"Grid:{name}Prize", Title("TextBlock:Title", $"TXT_Menu_GachaReveal_[{title}]", 1.17f), content.High(96),
            Palette.Gold);
}
