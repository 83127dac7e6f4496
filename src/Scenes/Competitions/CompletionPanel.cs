/*
 * Builds the closing panel of a tournament, hidden from the start. Build stacks a verdict above
 * two buttons and leaves the band between them empty. The verdict lays Placed and Won over each
 * other in one cell, for a team that finished somewhere and for the champions, so the two would
 * overprint if both were visible. Won also sets up the looping trophy scene.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The end of a tournament. It covers the match and the buttons, and leaves the final table to be read.</summary>
public static class CompletionPanel
{
    /// <summary>
    /// The loop lasts twice this, 8 seconds, and holds two cycles of the wave, so one swing there
    /// and back takes 4.
    /// </summary>
    private const float SecondsPerSway = 4;

    public static UIGrid Build()
    {
        UIBorder verdict = Panel("Border:Verdict", padding: Gap, content: Rows("Grid:Verdict", "72 * 32",
            Face("Border:Ribbon", Title("TextBlock:TECongratulations", scale: 1.17f), Palette.Gold).Raised(20),
            Layered("Grid:Outcome", Placed(), Won()),
            Layered("Grid:Notes",
                Text("TextBlock:TECompleted").Coloured(Palette.Mist),
                Text("TextBlock:TEReward").WithGoldOverlay())));
        UIGrid buttons = Columns("Grid:TEButtons", "* 12 *",
            Button("Button:TEExit", "TXT_Tournament_Completed_[EXIT]", icon: "Exit").High(88),
            null,
            Button("Button:TERestart", "TXT_Tournament_Completed_[RESTART]", Palette.Green, "Restart").High(88));
        // Raising it by the flags' depth of swing brings it forward over the match panel that it
        // covers.
        return TournamentScenes.Bands("PlayMatch_TournamentEnd", verdict, null, buttons).Raised(MatchPanel.FlagDepth).Hidden();
    }

    /// <summary>
    /// The icon has a fixed column of 200 and the place takes the rest, centred in height beside
    /// it.
    /// </summary>
    private static UIGrid Placed() => Columns("Grid:TELost", "200 *",
        Icon("League", 144),
        Stack("Stack:Place", Gap,
            Text("TextBlock:TEFinished", scale: 1f),
            Title("TextBlock:TERanked", scale: 2f).Toned(UIHelp.TextColour.Gold)).At(Anchor.CentreY).Spaced(right: Margin));

    private static UIGrid Won()
    {
        UITextBlock champions =
            Title("TextBlock:TEChampions", "TXT_Tournament_Completed_[CHAMPIONS]", 1.5f).Toned(UIHelp.TextColour.Gold);
        UIImage rays = Image("Image:Rays", "Rays", Palette.Gold.WithAlpha(0.6f)).Sized(224, 224).At(Anchor.Centre);
        // The stage is what the view shows; models have to be placed under it, here by way of the
        // turntable.
        UIViewport3D view = View3D("Viewport:Trophy", out Transform stage, focus: Vector3.Up * 0.52f, height: 1.2f);
        Transform turntable = stage.Place("Turntable");
        // Both cups stand at the same spot on the turntable, so one wave turns whichever is
        // visible, and showing both would make them run into each other.
        Shapes.Show("TrophyCup", turntable, Props.Trophy);
        Shapes.Show("TrophyLeague", turntable, Props.LeagueCup);

        UIGrid trophy = Layered("Timeline Controller:Trophy", rays, view.Sized(216, 216).At(Anchor.Centre), Festive.Burst("Confetti"));
        Timeline.Loop(trophy.SceneObject, 2 * SecondsPerSway, show => show
            .Spin(rays)
            .Wave(Track.Angles(turntable), new Vector3(0, -35, 0), new Vector3(0, 35, 0), cycles: 2));
        // The trophy starts inactive, and with it the rays, the view and the confetti; the
        // champions' title beside it does not.
        return Columns("Grid:TEWon", "240 *", trophy.Inactive(), champions.Spaced(right: Gap));
    }
}
