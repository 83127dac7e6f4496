/*
 * Builds the panel for one match: a heading, then two team sides with a scoreboard between them,
 * then a line of notes. Build layers these over a background and a frame, and calls Side twice
 * with 0 and 1. A side is a button holding flag, name and rank, plus form dots if asked for.
 * Elements are told apart by name, and the pieces of a side do not count alike: some names start
 * from 0, others from 1.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The match of the day on a tournament screen: two waving flags either side of a scoreboard.</summary>
public static class MatchPanel
{
    /// <summary>The cloth swings this far towards the viewer and away, in steps of depth.</summary>
    public const int FlagDepth = 24;

    /// <summary>
    /// Both outer columns use this width, which keeps the scoreboard in the middle.
    /// </summary>
    private const int SideWidth = 216;
    private const int FlagRoom = 164;

    /// <summary>
    /// With showsForm the sides also carry the dots for recent results; nothing else in the panel
    /// changes.
    /// </summary>
    public static UIGrid Build(bool showsForm) => Layered("Grid:Match",
        Panel("Border:Match"),
        Frame("Border:Curr", "Panel_Outline", tint: Palette.Blue),
        Rows("Grid:MatchRows", "48 * 32",
            Well("Border:Heading", Title("TextBlock:CurrMatch").Spaced(SmallGap, 0, SmallGap, 0), padding: 4),
            Columns("Grid:Sides", $"{SideWidth} * {SideWidth}", Side(0, showsForm), Scoreboard(), Side(1, showsForm))
                .Spaced(top: SmallGap),
            Layered("Grid:Notes", Text("TextBlock:CurrMatchLine2"), Text("TextBlock:NextMatch").Hidden())).Spaced(Gap, Gap, Gap, 12));

    /// <summary>Five dots for a team's latest results.</summary>
    public static UIGrid FormDots(string name, float size) => Columns(name, "* * * * *",
        Enumerable.Range(0, 5).Select(dot => Image($"Dot{dot}", "WhiteDot").Sized(size, size).At(Anchor.Centre)))
        .Sized(5 * size * 1.15f, size).At(Anchor.Centre);

    /// <summary>
    /// Side 0 gives BetTeam0 and CurrForm0 but CurrRank1, CurrFlag1 and CurrTeam1. Changing one
    /// numbering to match the other would break lookups by these names.
    /// </summary>
    private static UIButton Side(int side, bool showsForm)
    {
        UITextBlock rank = Text($"TextBlock:CurrRank{side + 1}", scale: 0.75f);
        // The last row takes what the flag and the name leave. The rank has it to itself, or gives
        // up the bottom 16 to the dots.
        return TapArea($"Button:BetTeam{side}", Rows("Grid:Side", $"{FlagRoom} 40 *",
            Layered("Grid:Flag", Cloth($"Image:CurrFlag{side + 1}"), Pole()),
            Title($"TextBlock:CurrTeam{side + 1}"),
            showsForm ? Rows("Grid:Standing", "* 16", rank, FormDots($"Grid:CurrForm{side}", 16)) : rank));
    }

    /// <summary>The screen scales this small picture up, and its Flag replaces the mesh.</summary>
    private static UIImage Cloth(string name)
    {
        // At a height of 25 and a swing of 24, the cloth stays at least 1 in front of the panel,
        // even at its furthest back.
        UIImage picture = Flag(name, width: 7).Raised(FlagDepth + 1).With(out Flag cloth);
        (picture.ImageMaterial, picture.BatchingGroup) = (new Material("Kivo/DiffuseTwoSided"), -1);
        (cloth.multX, cloth.multY, cloth.multZ) = (0.25f, 0.3f, FlagDepth);
        (cloth.multS, cloth.multC, cloth.multT) = (9f, 2.5f, 11f);
        (cloth.incS, cloth.incC, cloth.incT) = (5f, -2.5f, 5f);
        return picture;
    }

    /// <summary>
    /// The knob is 16 wide and the pole 6, both centred in a strip of 16 that is moved 6 to the
    /// left, so that the pole stands at the flag's edge.
    /// </summary>
    private static UIGrid Pole() => Layered("Grid:Pole",
        Solid("Border:Pole", Palette.Mist).Wide(6).At(Anchor.CentreX).Spaced(top: SmallGap),
        Image("Image:Knob", "YellowDot").Sized(16, 16).At(Anchor.Top | Anchor.CentreX))
        .Wide(16).At(Anchor.Left).Shifted(-6, 0).Raised(2);

    /// <summary>
    /// The null fills the row of 8, a gap between the day and the scores. TextBlock:BetAmount
    /// occurs here and again in both score boxes, so that name alone does not single out one text;
    /// its parent grid does.
    /// </summary>
    private static UIGrid Scoreboard() => Rows("Grid:Scoreboard", "40 8 76 40 *",
        Plate("Border:Day", Palette.Slate, Title("TextBlock:Day", scale: 0.75f).Spaced(4, 0, 4, 0)).Spaced(0, SmallGap, 0, 0),
        null,
        Columns("Grid:Scores", "* 4 *", Score(1), null, Score(2)),
        Columns("Grid:BetWinnings", "auto auto", Title("TextBlock:BetAmount").Spaced(right: 4), Icon("Coin", 32)).At(Anchor.Centre),
        Title("TextBlock:Versus", "TXT_Menus_[VS]", 1.17f).Toned(UIHelp.TextColour.Gold).High(40).At(Anchor.Top))
        .Spaced(SmallGap, 0, 12, 0);

    /// <summary>A stake lies in its team's empty score box.</summary>
    private static UIBorder Score(int number) => Well("Border:Score", padding: 2, content: Layered("Grid:Score",
        Title($"TextBlock:CurrScore{number}", scale: 1.67f),
        Rows($"Grid:BetTeam{number}", "* *", Icon("Coin", 30), Title("TextBlock:BetAmount")).Spaced(0, 4, 0, 2)));
}
