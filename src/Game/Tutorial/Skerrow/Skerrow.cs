/*
 * Holds the scene references and the frame loop of the one guide, on which the rest of the class
 * builds. OnCreate claims the static Instance, and OnStart wires the buttons, hides everything and
 * loads the remote speeches. OnFrame first brings the state up to date with the animator and then
 * places the character and finger by it. While he is active, IsInputAllowed closes the menus to
 * everything but his answer buttons.
 */
namespace Fieldora;

/// <summary>
/// The guide: a character who comes in over any screen, says each piece of advice once, and leaves a finger pointing.
/// </summary>
public sealed partial class Skerrow : Behaviour
{
    private const string LogTag = "#<Skerrow># Skerrow.";

    private static readonly Vector3 OffScreen = new(float.MaxValue, 0, 0);

    public Animator animator = null!;
    public UIBorder blackBorder = null!;
    public UIGrid speechInnerGrid = null!;
    public UIGrid nextArrow = null!;
    public UITextBlock speechTxtBl = null!;
    public UITextBlock speechTxtBlAlt = null!;
    public UIRoot uiRoot = null!;
    public SceneObject ui3DGo = null!;
    public UIButton uiBtn = null!;
    public SceneObject fingerGo = null!;
    public SceneObject finger45Go = null!;
    public Camera cam3d = null!;
    public SceneObject charParentGo = null!;
    public Vector2 charParentNormPos;
    public Camera cam = null!;
    public XUIButton btnYes = null!;
    public XUIButton btnNo = null!;

    private UIButton uiBtnYes = null!;
    private UIButton uiBtnNo = null!;

    public static Skerrow? Instance { get; private set; }

    public static bool IsActive => Instance != null && Instance.isActive;

    /// <summary>
    /// False once only the finger is left, so the menus take input again while it points.
    /// </summary>
    private bool isActive => ui3DGo.ActiveSelf && state is not (States.Hidden or States.CharHidden);

    /// <summary>While he talks, only his own Yes and No may be used.</summary>
    public static bool IsInputAllowed(UIControl? control) =>
        !IsActive || (control != null && (control == Instance!.uiBtnYes || control == Instance.uiBtnNo));

    protected override void OnCreate()
    {
        // A second guide removes itself and leaves Instance with the first.
        if (Instance != null && Instance != this)
        {
            Destroy();
            return;
        }

        Instance = this;
    }

    protected override void OnStart()
    {
        // The order matters: CollapseBubble scales the answer buttons that WireButtons looks up.
        WireButtons();
        CollapseBubble();
        state = States.Hidden;
        charParentGo.Transform.LocalPosition = OffScreen;
        // Parked out of view until PlaceFinger finds a target that can be seen.
        MoveFingers(OffScreen);
        LoadFuseSpeeches();
    }

    protected override void OnFrame()
    {
        FollowAnimator();
        if (isActive)
        {
            // Recomputed each frame from a position relative to the screen, so he keeps his place
            // if the camera or screen size changes.
            charParentGo.Transform.LocalPosition = WorldPos(charParentNormPos, charParentGo);
        }

        if (isActive || state == States.CharHidden)
        {
            PlaceFinger();
        }

        // Escape acts as a tap on the bubble, but only while the bubble's button could itself be
        // tapped.
        if (isActive && uiBtn is { Visibility: UIElement.VisibilityType.Visible, Enabled: true } && RawInput.KeyPressed(Key.Escape))
        {
            onTap(uiBtn);
        }
    }

    protected override void OnDestroy()
    {
        // A rejected second guide is destroyed too, and must not clear the first one's Instance.
        if (ReferenceEquals(Instance, this))
        {
            Instance = null;
        }
    }

    private void WireButtons()
    {
        // The bubble is wired past the menus' input gate, which refuses everything while he talks.
        uiBtn.onReleaseEvent -= onTap;
        // Removed just before being added, so that wiring twice does not make one tap count as
        // two.
        uiBtn.onReleaseEvent += onTap;
        btnYes.SetTapHandler(onTapYes);
        btnNo.SetTapHandler(onTapNo);
        uiBtnYes = btnYes.GetComponent<UIButton>()!;
        uiBtnNo = btnNo.GetComponent<UIButton>()!;
    }

    /// <summary>
    /// The object's own local Z serves as the depth, so a move across the screen keeps its
    /// distance.
    /// </summary>
    private Vector3 WorldPos(Vector2 normPos, SceneObject atDepthOf) =>
        CameraHelp.WorldPosFromScreenNormPos(cam3d, normPos, atDepthOf.Transform.LocalPosition.Z);
}
