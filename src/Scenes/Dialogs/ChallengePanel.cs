/*
 * Builds the challenge dialog with a match layout and a training layout in the same grid cell,
 * behind one scrim. Build creates the Dlg_Challenge component first, because Match and Training
 * write the texts and buttons they make into its fields. Each layout has its own back, team, cards
 * and play buttons, so both can exist at once, and the panel holds both grids to choose between
 * them. Card, Name, Shortcuts and Play give the two a common look.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The panel of challenge details, in its two layouts.</summary>
public static class ChallengePanel
{
    /// <summary>
    /// Returns the panel's scene object rather than the component, leaving the caller to show or
    /// hide it.
    /// </summary>
    public static SceneObject Build(Transform parent)
    {
        Dlg_Challenge panel = new SceneObject(nameof(Dlg_Challenge), parent).AddComponent<Dlg_Challenge>();
        panel.flagsAtlas = BakedArt.FlagAtlas;
        ModalScreen(panel.Transform, "UIRoot:Challenge", DrawOrder.Panels,
            Scrim("Border:Black").Keep(out panel.blackBorder),
            Grid("Grid:Panel", "*", "*", Match(panel).Keep(out panel.gridNormal), Training(panel).Keep(out panel.gridTrainingCamp))
                .Keep(out panel.panelGrid));
        return panel.SceneObject;
    }

    private static UIGrid Match(Dlg_Challenge panel)
    {
        // The texts are made into an array before the card is built, so the panel's references and
        // the elements in the stack are the same objects.
        panel.objectiveTxtBls =
            [.. Enumerable.Range(0, Challenge.NumObjectives).Select(index => Title($"TextBlock:Objective{index}", "", 0.84f)
                .FlushLeft().High(44))];
        panel.stickersTextBls = [Title("TextBlock:Rating", "", 0.84f), Title("TextBlock:TeamRating", "", 0.84f)];
        // The arguments are evaluated before Set runs, so ratings, declared by an out argument
        // among them, is already filled when it is copied to the panel.
        return Card("Grid:Normal", Title("TextBlock:MatchType", "", 1.17f).Keep(out panel.matchTypeTxtBl), out panel.backBtn,
            Name().Keep(out panel.nameTxtBl),
            Columns("Grid:Teams", "* 136 *",
                Side(panel, 0),
                Rows("Grid:Versus", "* 32 36",
                    Title("TextBlock:Versus", "TXT_StartMatch_[VS]", 1.67f),
                    Text("TextBlock:Date", "", 0.67f).Coloured(Palette.Mist).Keep(out panel.dateTxtBl)),
                Side(panel, 1)).High(148),
            Plate("Border:PlayingFrom", Palette.Slate, Text("TextBlock:PlayingFrom").Keep(out panel.playingFromTxtBl), SmallGap)
                .High(48),
            Well("Border:Objectives", Stack("Stack:Objectives", 0, panel.objectiveTxtBls), padding: Gap),
            Stack("Stack:Ratings", 0, panel.stickersTextBls[0].WithGoldOverlay(), panel.stickersTextBls[1])
                .Keep(out UIStackPanel ratings),
            Shortcuts(out panel.myTeamBtn, out panel.getCardsBtn),
            Play().KeepGame(out panel.playBtn)).Set(_ => panel.ratingsGrid = ratings);
    }

    /// <summary>
    /// Training has a single wrapped objective in a well of fixed height, where a match has one
    /// line of 44 for each objective, and a practice scene in place of the two teams.
    /// </summary>
    private static UIGrid Training(Dlg_Challenge panel) => Card(
        "Grid:TrainingCamp", Title("TextBlock:MatchType", "TXT_Menu_Challenges_[TITLE TRAINING CAMP]", 1.17f),
            out panel.trainingBackBtn,
        Name().Keep(out panel.trainingNameTxtBl),
        TrainingGround(),
        Well("Border:Objectives",
            Title("TextBlock:Objective", "", 0.84f).Wrapped().Keep(out panel.trainingObjectiveTxtBl), padding: Gap)
            .High(104),
        Shortcuts(out panel.trainingMyTeamBtn, out panel.trainingGetCardsBtn),
        Play().KeepGame(out panel.trainingPlayBtn));

    /// <summary>
    /// The close button is held by the dialog rather than stacked with the parts, so it can sit
    /// over the top right corner without taking room from them. It comes back through the out
    /// parameter, since each layout keeps it in a different field.
    /// </summary>
    private static UIGrid Card(string name, UITextBlock title, out XUIButton back, params IEnumerable<UIElement> parts) =>
        Dialog(name, title, Stack("Stack:Body", 12, parts)).Holding(
            IconButton("Button:CloseChallenge", "Close", Palette.Red, 64).At(Anchor.Top | Anchor.Right).Shifted(Gap, SmallGap)
                .Raised(40).KeepGame(out back));

    private static UITextBlock Name() => Title("TextBlock:Name", "", 1.17f).Toned(UIHelp.TextColour.Gold).High(48);

    /// <summary>
    /// Appends to flagRenderers and teamTxtBls, so side 0 must be built before side 1. Match relies
    /// on arguments being evaluated from left to right for this.
    /// </summary>
    private static UIGrid Side(Dlg_Challenge panel, int side)
    {
        UIBorder flag = FramedFlag($"Image:Flag{side}", 140);
        UITextBlock name = Title($"TextBlock:Team{side}", "", 0.84f);
        panel.flagRenderers = [.. panel.flagRenderers, flag.GetComponentInChildren<UIImage>(true)!];
        panel.teamTxtBls = [.. panel.teamTxtBls, name];
        return Rows($"Grid:Side{side}", "* 36", flag, name);
    }

    private static UIGrid Shortcuts(out XUIButton myTeam, out XUIButton getCards) => Columns("Grid:Shortcuts", $"* {Gap} *",
        Button("Button:MyTeam", "TXT_Dlg_[MY TEAM]", icon: "Shirt", scale: 0.84f).KeepGame(out myTeam),
        null,
        Button("Button:GetCards", "TXT_Dlg_[GET CARDS]", Palette.Gold, "Cards", 0.84f).KeepGame(out getCards)).High(ButtonHeight);

    /// <summary>
    /// Both faces carry the same caption and fill the same button; they differ in icon and colour.
    /// The locked face starts hidden, so the button looks playable until that is changed.
    /// </summary>
    private static UIButton Play() => TapArea("Button:PlayChallenge", Layered("Grid:Faces",
        Face("Border:Locked", Caption(Title("TextBlock:Locked", "TXT_Dlg_[PLAY]", 1.34f), "Lock", 56), Palette.Locked).Hidden(),
        Face("Border:Unlocked", Caption(Title("TextBlock:Play", "TXT_Dlg_[PLAY]", 1.34f), "Play", 56), Palette.Green))).High(104);

    /// <summary>A ball that bounces between cones.</summary>
    private static UIViewport3D TrainingGround()
    {
        UIViewport3D view = View3D("Viewport:Training", out Transform stage, Vector3.Up * 0.3f, height: 2.3f, pitch: 22);
        // The earth spans heights -0.24 to -0.08, and the stripes lie on it from -0.08 to 0, which
        // puts the grass at height 0, where the cones stand.
        var ground = new BoxModel().Box(new Vector3(0, -0.16f, 0), new Vector3(1.6f, 0.16f, 1.6f), Colour.Hex(0x8A5A2B));
        for (int stripe = 0; stripe < 4; stripe++)
        {
            // Stripe centres fall at -0.6, -0.2, 0.2 and 0.6, each 0.4 deep, so four of them cover
            // the 1.6 of the ground exactly.
            ground.Box(new Vector3(0, -0.04f, stripe * 0.4f - 0.6f), new Vector3(1.6f, 0.08f, 0.4f),
                Colour.Hex(stripe % 2 == 0 ? 0x4CBF3F : 0x40AD38));
            // The remainder picks the side and the integer division the row, so the four passes
            // put one cone near each corner, at 0.55 either way. A float division here would break
            // the square.
            Cone(ground, new Vector3(stripe % 2 - 0.5f, 0, stripe / 2 - 0.5f) * 1.1f);
        }

        Transform turf = Shapes.Show("Turf", stage, ground.ToMesh("Training ground")).Transform;
        // The ball is a child of the turf, so it turns with the ground while its own bounce stays
        // in the turf's space.
        Transform ball = Shapes.Show("Ball", turf, BallModel.Mesh).Transform;
        (Vector3 low, Vector3 high) = (Vector3.Up * 0.24f, Vector3.Up * 1f);
        Timeline.Loop(stage.SceneObject, 12f, turn => turn.Spin(turf, new Vector3(0, 360, 0)));
        // Rising and falling take 0.45 seconds each and fill the 0.9 second loop. The ball ends
        // where it began, after one full turn, so the repeat shows no jump.
        Timeline.Loop(turf.SceneObject, 0.9f, bounce => bounce
            .Tween(Track.Position(ball), low, high, seconds: 0.45f)
            .Tween(Track.Position(ball), high, low, at: 0.45f, ease: EasingFunctions.EaseType.QuadEaseIn)
            .Spin(ball, new Vector3(360, 0, 0)));
        return view.Sized(264, 264).At(Anchor.Centre);
    }

    private static void Cone(BoxModel model, Vector3 foot)
    {
        for (int tier = 0; tier < 4; tier++)
        {
            // Widths run 0.26, 0.2, 0.14 and 0.08 over four tiers of 0.1, making a cone 0.4 high
            // with its third tier white. A sixth tier would get a negative width.
            float width = 0.26f - tier * 0.06f;
            model.Box(foot + Vector3.Up * (0.05f + tier * 0.1f), new Vector3(width, 0.1f, width),
                tier == 2 ? Colour.White : Colour.Hex(0xFF8A3C));
        }
    }
}
