/*
 * Builds the squad menu scene when the scene loader asks for it: a 2D screen, two 3D cameras and
 * the figures they draw, all wired into the fields of one GameMenuSquad. Build makes the screen
 * first, because AddCameras and AddFigures fill in the menu object that comes from it, and it
 * calls Animate last, once the screen exists. The slot points tie the 2D and 3D halves together:
 * PositionTag uses them as screen positions, and AddFigures turns the same points into ground
 * positions through SquadView.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>
/// "Menus_Squad". It is drawn in four passes: the pitch with whatever cannot be touched, the mask that dims those during
/// a carry, the figures that can be touched, and the labels and buttons.
/// </summary>
public sealed class SquadScene : IContentModule
{
    /// <summary>
    /// The strip's viewer covers 680 to 868 (680 + 188). SquadView holds numbers that must move
    /// with it: the strip figures' feet at 806 fall inside, and the pitch ends at 676, just above.
    /// </summary>
    private const int StripTop = 680;
    private const int StripHeight = 188;
    private const float StripTilt = 30;
    private const int StripFigures = 12;
    private const int EffectsPerPool = 3;

    /// <summary>Where each slot's feet appear: a 1-3-4-3 that attacks up the screen.</summary>
    private static readonly Vector2[] Slots =
    [
        new(320, 646),
        new(112, 560), new(320, 490), new(528, 560),
        new(76, 396), new(236, 380), new(404, 380), new(564, 396),
        new(156, 268), new(320, 256), new(484, 268),
    ];

    public void Register() => SceneLoader.Register(GameMenuSquad.SceneName, Build);

    private static void Build()
    {
        var scene = new MenuScene(GameMenuSquad.SceneName);
        // Select passes each point's index on as the slot, so the order of Slots decides which
        // position name appears where.
        UIGrid tags = Grid("Grid:Positions", "*", "*", Slots.Select(PositionTag));
        GameMenuSquad menu = BuildScreen(scene, tags);

        // A tap may last a little longer than the hold, so that no click falls between opening a card and picking it up.
        (menu.tapTouchDuration, menu.selectTouchDuration, menu.maxSelectTouchNormSpeed) = (0.35f, 0.3f, 0.3f);
        AddCameras(scene, menu);
        AddFigures(scene.World, menu);

        menu.selectionMaskBorder = Scrim("Border:SelectionMask", 0.5f).Hidden();
        // Depth 8 lies between the camera passes at 7 and 9, so the mask covers what the first
        // draws and leaves the second bright.
        Screen(scene.World.Parent!, "UIRoot:Mask", DrawOrder.Menu - 2, Layers.KivoUI3, menu.selectionMaskBorder);
        scene.Animate(enter => enter.FadeIn(tags, at: 0.25f), exit => exit.FadeOut(tags, seconds: 0.05f));
    }

    private static GameMenuSquad BuildScreen(MenuScene scene, UIGrid tags)
    {
        UIScrollViewer viewer = ScrollList("ScrollViewer:Strip", Layered("Grid:Strip").Keep(out UIGrid strip), horizontal: true);
        UICanvas labels = Element<UICanvas>("Canvas:Labels").Holding(SquadLabel.Build(out SquadPlayerUI2D label));
        UIGrid finger = Layered("Grid:Finger").Sized(2, 2).At(Anchor.Top | Anchor.Left).Spaced(left: 64, top: StripTop + 72);
        UITextBlock fingerText = Text("TextBlock:Finger").Hidden();
        UIGrid sort = Selector("Grid:Sort", 0.75f);
        UIButton getCards = Button("Button:GetCards", "TXT_Menus_Squad_[GET CARDS]", Palette.Green, "Cards", 0.75f)
            .High(SmallButtonSize);

        // Screen has to run before the assignments below, because it sets the scene's UI, in which
        // scene.BackButton looks up its button.
        var menu = scene.Screen<GameMenuSquad>(
            viewer.High(StripHeight).At(Anchor.Top).Spaced(top: StripTop),
            tags,
            labels,
            Grid("Grid:Hint", "*", "*", finger, fingerText),
            Page(
                Header("TXT_Menus_[MY TEAM]", trailing: CoinCounter(shop: false, width: 168)),
                Layered("Grid:Body", RatingBar.Build(out TeamRatingBar bar).At(Anchor.Top).Shifted(0, -10)),
                Columns("Grid:Footer", "* 16 232", sort, null, getCards).Shifted(0, SmallGap)));
        (menu.btnBack, menu.btnGetCards, menu.gridSort, menu.teamRatingBar) = (scene.BackButton, getCards.Game(), sort, bar);
        (menu.scrollViewer, menu.scrollingElement, menu.front2DCanvas, menu.srcSquadPlayerUI2D) = (viewer, strip, labels, label);
        (menu.SkerrowScrollFingerElement, menu.SkerrowScrollFingerTextBlock) = (finger, fingerText);
        menu.fingerDest = new Vector2(256, -262);
        return menu;
    }

    private static void AddCameras(MenuScene scene, GameMenuSquad menu)
    {
        // Both cameras hang under this one node, so a shake moves the two passes together and the
        // figures stay on their places on the pitch.
        Transform shaken = scene.World.Place("Shake");
        shaken.SceneObject.AddComponent<Shake>(shake => (shake.duration, shake.speed, shake.magnitude) = (0.3f, 6, 0.16f));
        Pass(DrawOrder.Menu - 3, Layers.Mask(Layers.GoalColTest, Layers.Game));
        menu.cam3D = Pass(DrawOrder.Menu - 1, Layers.Mask(Layers.UI3D, Layers.Water));
        // The plane is a child of the camera, 14 units along its view. SquadView puts the camera
        // so that the world's origin, where the strip runs, has that same depth.
        menu.cam3DScrollPlaneGo = menu.cam3D.Transform.Place("ScrollPlane", Vector3.Forward * SquadView.StripDistance).SceneObject;

        Camera Pass(float depth, int layers)
        {
            // WorldCamera sets a depth of its own, which the assignment below replaces.
            // Reparenting with keepWorld off leaves the local position and pitch as they were
            // given.
            Camera camera = scene.WorldCamera(SquadView.CameraPosition, SquadView.FieldOfView, SquadView.Pitch);
            camera.Transform.SetParent(shaken, keepWorld: false);
            (camera.Depth, camera.CullingMask, camera.NearClip, camera.FarClip) = (depth, layers, 2, 120);
            return camera;
        }
    }

    private static void AddFigures(Transform world, GameMenuSquad menu)
    {
        // Any x would do here: the camera is only pitched, never turned sideways, so all ground
        // points at one screen height share the same Z.
        menu.pitchFrontZ = SquadView.GroundAt(0, SquadView.PitchEdgeY).Z;
        menu.pitchGo = SquadPitch.Build(world, menu.pitchFrontZ);

        Transform slots = world.Place("SquadPlayers");
        // The index goes into the figure's name and the point into its place, so figure and tag of
        // a slot agree as long as both read Slots.
        foreach ((int slot, Vector2 feet) in Slots.Index())
        {
            SquadFigure.Build(slots, $"SquadPlayer:{slot}", SquadFigure.PitchSize)
                .Transform.LocalPosition = SquadView.GroundAt(feet.X, feet.Y);
        }

        Transform strip = world.Place("ScrollPlayers");
        menu.srcScrollPlr = SquadFigure.Build(strip, "ScrollPlr", SquadFigure.StripSize);
        menu.srcScrollPlr.SceneObject.AddComponent<SquadScrollPlayer>();
        menu.srcScrollPlr.Transform.LocalEulerAngles = new Vector3(StripTilt, 0, 0);
        // This figure hangs under the world and not under the slots or the strip, so it is not
        // counted among the children of either. It stays inactive until something picks it up.
        menu.carrySquadPlayer = SquadFigure.Build(world, "CarryPlr", SquadFigure.PitchSize);
        menu.carrySquadPlayer.SceneObject.SetActive(false);
        (menu.squadPlrsParentGo, menu.scrollPlrsParentGo, menu.scrollPlrCount) = (slots.SceneObject, strip.SceneObject, StripFigures);

        menu.fxPitchSwapDstGos = Pool(GameMenuSquad.PitchEffectPrefix, cubes: 14);
        menu.fxScrollSwapSrcGos = Pool(GameMenuSquad.StripEffectPrefix, cubes: 36);

        SceneObject[] Pool(string prefix, int cubes) =>
            [.. Enumerable.Range(0, EffectsPerPool).Select(_ => SquadFigure.Impact(world, prefix, cubes))];
    }

    /// <summary>Names the position of an empty slot, in the place that its player's label will cover.</summary>
    private static UIElement PositionTag(Vector2 feet, int slot)
    {
        const int width = 56;
        PlayerSetup.PlayerTypes position = PlayerSetup.PlayerTypeForPositionInd(slot);
        UITextBlock name = Title("TextBlock:Position", RatingBar.KeyOf(position), 0.62f).Coloured(Palette.Mist);
        // The tag is centred under the feet: slot 1 at (112, 560) gives a corner at (84, 580).
        // Slot 0 would span 666 to 694 and run into the strip at 680, so it moves up and to the
        // right, to (372, 586).
        Vector2 corner = feet + new Vector2(-width / 2, 20) + (slot == 0 ? new Vector2(80, -80) : Vector2.Zero);
        return Plate("Border:Position", Palette.Navy, name)
            .Sized(width, 28).At(Anchor.Top | Anchor.Left).Spaced(left: (int)corner.X, top: (int)corner.Y);
    }
}
