/*
 * Assembles the guide and fills in the fields of his Skerrow component as it goes. BuildScreen
 * makes the flat part: the backdrop, the speech bubble and the answer buttons. BuildStage makes
 * the solid part: the figure with its animator, and two pointing hands, seen by a camera of their
 * own that draws after the screen. Both halves are left inactive, so nothing shows until other
 * code switches them on.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The guide as he hangs under the global object: his bubble, his figure, his fingers and their cameras.</summary>
public static class GuideRig
{
    /// <summary>
    /// Places the bubble's lower edge and the answers under it: 960 - 470 puts that edge 490 from
    /// the top, and the buttons start one Gap below.
    /// </summary>
    private const int BubbleBottom = 470;
    private const float FingerHeight = 0.5f;
    private const float FingerBob = 0.12f;

    public static void Build(Transform parent)
    {
        Skerrow guide = new SceneObject("Skerrow", parent).AddComponent<Skerrow>();
        BuildScreen(guide);
        BuildStage(guide);
    }

    private static void BuildScreen(Skerrow guide)
    {
        guide.uiRoot = ModalScreen(guide.Transform, "UIRoot:Guide", DrawOrder.Guide,
            Solid("Border:Black", Colour.Black.WithAlpha(0)).Keep(out guide.blackBorder),
            PlainButton("Button:Speech").Keep(out guide.uiBtn),
            Bubble(guide).At(Anchor.Bottom).Spaced(Margin, 0, Margin, BubbleBottom),
            Stack("Stack:Answers", Gap,
                    Button("Button:Yes", "TXT_Dlg_[YES]", Palette.Green, "Tick").KeepGame(out guide.btnYes),
                    Button("Button:No", "TXT_Dlg_[NO]", icon: "Close").KeepGame(out guide.btnNo))
                .Wide(216).At(Anchor.Top | Anchor.Right).Spaced(top: 960 - BubbleBottom + Gap, right: Margin)).Inactive();
        guide.uiRoot.ExcludeFromModalDepth = true;
        guide.cam = guide.uiRoot.CameraUI!;
    }

    private static UIGrid Bubble(Skerrow guide)
    {
        UIGrid words = Paragraph("TextBlock:Speech", scale: 1).Keep(out guide.speechTxtBl).WithGoldOverlay();
        // Needs the paragraph to be finished, gold overlay included, as it looks up the second
        // text block from the first.
        guide.speechTxtBlAlt = UIHelp.GetAltTextBlock(guide.speechTxtBl)!;
        // The margins around the frame leave room for what sits on its rim. The tail is 48 high in
        // a margin of 39, so it overlaps the frame by 9 and looks joined to it.
        Layered("Grid:Speech",
            Frame("Border:Bubble", "Panel_Bubble", words.Spaced(SmallGap, 28, SmallGap, 28)).Spaced(top: 24, bottom: 39),
            Image("Image:Tail", "BubbleTail").Sized(64, 48).At(Anchor.Bottom | Anchor.Left).Spaced(left: 264),
            Face("Border:Name", Title("TextBlock:Name", "TXT_Onboarding_[COACH NAME]", 0.75f), Palette.Red)
                .Sized(272, 56).At(Anchor.Top | Anchor.Left).Spaced(left: Margin),
            IconOnRim().Keep(out guide.nextArrow)).Keep(out guide.speechInnerGrid);
        guide.speechInnerGrid.Pivot = new Vector2(0.45f, 1);
        // Found by the name that Icon gives it. Only the picture bobs, so the grid around it keeps
        // its place on the rim.
        UIImage arrow = guide.nextArrow.Part<UIImage>("Image:Right");
        Timeline.Loop(guide.nextArrow.SceneObject, 0.8f, loop => loop.Bob(arrow, new Vector2(8, 0)));
        return guide.speechInnerGrid;

        static UIGrid IconOnRim() =>
            Layered("Grid:Next", Icon("Right")).At(Anchor.Bottom | Anchor.Right).Spaced(right: 28, bottom: 18);
    }

    private static void BuildStage(Skerrow guide)
    {
        guide.ui3DGo = new SceneObject("UI-3D", guide.Transform) { Layer = Layers.UI3D };
        Transform stage = guide.ui3DGo.Transform;
        Camera camera = guide.cam3d = new SceneObject("Camera", stage).AddComponent<Camera>();
        // Stands on the side that the figure and the gloves face. A 30 degree view from 10 away
        // spans about 5.4 units, ample for a figure 2.3 tall. Clearing depth alone keeps the
        // picture already drawn beneath.
        camera.Transform.LocalPosition = Vector3.Back * 10;
        (camera.FieldOfView, camera.Clear, camera.Depth, camera.Scope) = (30, CameraClear.Depth, DrawOrder.Guide + 1, stage);

        guide.charParentGo = new SceneObject("Character", stage);
        guide.charParentNormPos = new Vector2(0.3f, 0.965f);
        SceneObject coach = CoachModel.Build(guide.charParentGo.Transform);
        // This turn is on the object above the root, so the clips, which turn the root, add to it
        // and don't overwrite it.
        coach.Transform.LocalEulerAngles = new Vector3(0, -24, 0);
        guide.animator = coach.AddComponent<Animator>(animator => animator.Graph = CoachClips.Graph());

        guide.fingerGo = Finger("Finger", stage, 0);
        guide.finger45Go = Finger("Finger45", stage, 45);
        guide.ui3DGo.SetActive(false);
    }

    /// <summary>
    /// Three nested objects keep the movements apart: the outer one is free to be placed, the slant
    /// holds the angle, and the glove bobs inside it. The bob therefore runs along the pointing
    /// direction, even at 45 degrees.
    /// </summary>
    private static SceneObject Finger(string name, Transform stage, float degrees)
    {
        var finger = new SceneObject(name, stage);
        Transform slant = new SceneObject("Slant", finger.Transform).Transform;
        slant.LocalEulerAngles = new Vector3(0, 0, degrees);
        Transform glove = Glove.Show(slant, FingerHeight);
        // Starts half a bob forward, so the fingertip moves between 0.06 and -0.06 around the
        // finger's origin. It is set before the loop is made, because a track records the value it
        // finds.
        glove.LocalPosition = Vector3.Up * FingerBob / 2;
        Timeline.Loop(finger, 0.7f, loop => loop.Bob(glove, Vector3.Down * FingerBob));
        return finger;
    }
}
