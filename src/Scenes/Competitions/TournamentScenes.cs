/*
 * Registers the three tournament screens with SceneLoader, each as a delegate that calls Build
 * with its own menu type, title and tables. Build stacks the match panel, the tables and the
 * button row through Bands, sets them under a page header, and gets back the menu component to
 * finish wiring. The screens share one layout; they differ in the middle element, whether the
 * match panel shows form, whether a completion panel lies on top, and whether skipping is offered.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The three tournament screens: the day's match above, tables or the bracket in the middle, buttons below.</summary>
public sealed class TournamentScenes : IContentModule
{
    public const int TablesPadding = 12;
    /// <summary>
    /// Bands writes this number into its row pattern, so the middle stays fixed and the starred top
    /// row takes up whatever height is left. The padding comes off twice, above and below: 340 - 2
    /// * 12 leaves a TablesRoom of 316.
    /// </summary>
    public const int TablesHeight = 340;

    /// <summary>The height inside the tables' panel.</summary>
    public const int TablesRoom = TablesHeight - 2 * TablesPadding;

    private const string CupTitle = "TXT_WorldCup_[WORLD TROPHY]";
    /// <summary>
    /// Used both for the bottom row in Bands and for the height of each Action button; change it
    /// here so that the two stay equal.
    /// </summary>
    private const int ButtonsHeight = 88;

    public void Register()
    {
        SceneLoader.Register(WorldCup.GroupMenuName, () =>
            Build<GameMenuWorldCupGroup>(WorldCup.GroupMenuName, CupTitle, StandingsTables.Groups(), showsForm: false, canEnd: false));
        SceneLoader.Register(WorldCup.KnockoutMenuName, () =>
            Build<GameMenuWorldCupKnockout>(WorldCup.KnockoutMenuName, CupTitle, Bracket.Build(), showsForm: false, canEnd: true));
        SceneLoader.Register(WorldLeague.MenuName, () =>
            Build<GameMenuWorldLeague>(
                WorldLeague.MenuName, "TXT_[WORLD LEAGUE]", StandingsTables.League(), showsForm: true, canEnd: true));
    }

    /// <summary>Places a screen's upper panel, its middle and its buttons.</summary>
    public static UIGrid Bands(string name, UIElement top, UIElement? middle, UIElement buttons) =>
        Rows(name, $"* 12 {TablesHeight} 12 {ButtonsHeight}", top, null, middle, null, buttons);

    /// <summary>
    /// The new() constraint and base class let one method serve all three menus. With canEnd false
    /// the completion layer is null, so the body holds the day alone.
    /// </summary>
    private static void Build<TMenu>(string name, string title, UIElement tables, bool showsForm, bool canEnd)
        where TMenu : WorldCupMenuBase, new()
    {
        var scene = new MenuScene(name);
        // Skipping depends on the scene's name: the knockout screen goes without it, the group and
        // league screens have it.
        UIGrid buttons = Buttons(canSkip: name != WorldCup.KnockoutMenuName, out UIButton play);
        UIGrid day = Bands("Grid:Day", MatchPanel.Build(showsForm), Panel("Border:Tables", tables, TablesPadding), buttons);
        TMenu menu = scene.Screen<TMenu>(Page(
            Header(title, trailing: CoinCounter()),
            Layered("Grid:Body", day, canEnd ? CompletionPanel.Build() : null)));
        menu.uiAtlasFlags = BakedArt.FlagAtlas;
        scene.Animate(idle: idle => idle.Pulse(play, 1.03f, cycles: 2));
    }

    /// <summary>
    /// The states of the row are layered in one cell. The three grids start hidden and the watch
    /// button inactive, so they do not cover one another before one is shown.
    /// </summary>
    private static UIGrid Buttons(bool canSkip, out UIButton play)
    {
        play = Action("Button:Play", "TXT_SimDialog_[PLAY]", Palette.Green, "Play");
        UIButton myTeam = Tile("Button:MyTeam", "TXT_Menus_[MY TEAM]", "Shirt").Spaced(right: 12);
        UIGrid panels = Layered("Grid:Panels",
            Columns("Grid:UserMatch", "auto *", myTeam, play).Hidden(),
            Layered("Grid:NonUserMatch", Action("Button:Sim", "TXT_SimDialog_[SIM]", Palette.Green, "Whistle")).Hidden(),
            Layered("Grid:ShowingResults", Action("Button:Next", "TXT_SimDialog_[NEXT]", Palette.Green, "Right")).Hidden(),
            Action("Button:Watch", "TXT_SimDialog_[WATCH]", Palette.Blue, "Video").Inactive(),
            LiveClock());

        // A disabled button is see-through, so it needs something darker than grass behind it.
        UIGrid skip = Layered("Grid:Skip",
            Face("Border:Socket", null, Palette.Navy),
            Tile("Button:FastForward", "TXT_SimDialog_[SKIP]", "FastForward")).Spaced(left: 12);
        // Without skipping, the grid is collapsed but still added, so the tree has the same named
        // elements on each screen.
        return Columns("Grid:Buttons", "* auto", panels, canSkip ? skip : skip.Collapsed());
    }

    private static UIButton Action(string name, string caption, Colour colour, string icon) =>
        Button(name, caption, colour, icon, scale: 1.17f).High(ButtonsHeight);

    private static UIButton Tile(string name, string caption, string icon) =>
        Button(name, Rows("Grid:Caption", "* 22", Icon(icon, 40, "Image"), Title("TextBlock", caption, 0.67f))).Wide(136);

    /// <summary>Takes the buttons' place while a match is simulated.</summary>
    private static UIBorder LiveClock() => Panel("SimDialog", padding: Gap, content: Layered("Grid:Live",
        Text("TextBlock:DlgResult"),
        Columns("Grid:Clock", "* 72 84 64",
            Plate("Border:Live", Palette.Red, Title("TextBlock:Live", "TXT_SimDialog_[LIVE]", 0.84f).Spaced(12, 0, 12, 0))
                .High(44).At(Anchor.Left | Anchor.CentreY),
            Spinner("Timeline:DlgBusy", 48),
            Title("TextBlock:MatchTime", "0", 1.5f).Tabular().FlushRight().Spaced(right: SmallGap),
            Text("TextBlock:Minutes", "TXT_SimDialog_[MINS]").Coloured(Palette.Mist).FlushLeft())));
}
