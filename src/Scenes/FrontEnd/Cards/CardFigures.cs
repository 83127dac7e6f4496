/*
 * Lays out the figures panel of the player card and exposes the elements that change, so that
 * PlayerCard can hand them to the BigPlayerView. The texts and the meter bar come from property
 * initialisers, which run before the constructor body; the constructor then nests them into the
 * meter, the progress row and the panel. An element has one place in that tree, and the properties
 * are references into it.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The panel of a card's figures: position, level, rating, and the copies held towards the next level.</summary>
internal sealed class CardFigures
{
    /// <summary>
    /// PlayerCard uses this as the height of its panel row too, so the two stay equal.
    /// </summary>
    public const int Height = 232;

    public CardFigures()
    {
        // MeterTrack and Progress must be assigned in this order and before Panel, since each is
        // nested in the next.
        MeterTrack = Layered("Grid:UpgradeMeter", MeterBar).Spaced(4);
        Progress = Columns("Grid:XP", "56 *",
            Icon("Cards"),
            Layered("Grid:Meter", Frame("Border:Track", "Meter_Track", edge: SmallGap), MeterTrack, CardCount)
                .High(40).At(Anchor.CentreY));
        // The headings and values repeat the same columns so that they line up: a width of 516
        // leaves 500 after the gap, split 200 to 300.
        Panel = Kit.Panel("Border:Figures", Rows("Grid:Figures", "40 * 52",
            Columns("Grid:Heading", "2* 16 3*", Position, null, UpgradeNote),
            Columns("Grid:Values", "2* 16 3*",
                Value("TXT_Sticker_[LEVEL]", Level), null, Value("TXT_Sticker_[RATING]", Rating.WithGoldOverlay()))
                .Spaced(top: 4, bottom: 4),
            Progress), padding: Gap).High(Height);
        Timeline.Loop(UpgradeNote.SceneObject, 0.9f, beat => beat.Pulse(UpgradeNote, 1.05f));
    }

    public UIBorder Panel { get; }

    public UITextBlock Position { get; } = Title("TextBlock:Position", scale: 0.84f).Coloured(Palette.Sky);

    public UITextBlock UpgradeNote { get; } =
        Title("TextBlock:UpgradeAvailable", "TXT_Sticker_[UPGRADE AVAILABLE]", 0.75f).Coloured(Palette.Green);

    public UITextBlock Level { get; } = Title("TextBlock:Rank2", scale: 1.34f).Toned(UIHelp.TextColour.Gold);

    /// <summary>Has an overlay twin for the boost.</summary>
    public UITextBlock Rating { get; } = Title("TextBlock:PlayerRating", scale: 1.34f);

    /// <summary>The meter with its icon and count.</summary>
    public UIGrid Progress { get; }

    public UIGrid MeterTrack { get; }

    public UIBorder MeterBar { get; } = Solid("Border:UpgradeMeter", Palette.Green);

    public UITextBlock CardCount { get; } = Title("TextBlock:XP", scale: 0.84f);

    private static UIBorder Value(string caption, UIElement value) =>
        Well("Border:Value", Rows("Grid:Value", "30 *", Text("TextBlock:Caption", caption, 0.7f).Coloured(Palette.Mist), value));
}
