/*
 * Shows, places and removes the finger that points at a control. Show in the requests code stores
 * one or two targets in static fields; PlaceFinger then follows the first on each frame while the
 * guide is active or only his finger remains. Two scene objects serve as the finger, and the
 * target's place in the hierarchy decides which is switched on, though both are moved together.
 * Hiding the finger either moves on to the second target or, if the character has already left,
 * ends the whole appearance.
 */
namespace Fieldora;

// The finger that he leaves pointing at a control. It is only a hint, and blocks nothing.
public sealed partial class Skerrow
{
    private const string LadderIconPrefix = "Chal[";
    private const string TintProperty = "_TintColor";
    private const float OpaqueTint = 0.5f;
    private const float AlongTargetDiagonal = 0.6f;

    private static UIElement? fingerTargetUiEl;
    private static UIElement? fingerTargetUiEl2;

    /// <summary>Where the finger points, from 0 to 1 across the screen with y down.</summary>
    public static Vector2 FingerNormPos { get; private set; }

    public static bool IsFingerObjectActive => Instance?.fingerGo.ActiveInHierarchy == true;

    private static bool IsTargetUnderMessageBox =>
        _Global.GetDlg(Dlg.ID.None).IsActive || _Global.GetDlg(Dlg.ID.Purchase_NotEnoughCoins).IsActive;

    /// <summary>
    /// Inactive children are searched too, so the timeline is found while the finger is switched
    /// off.
    /// </summary>
    private static TimelineController? FingerTimeline => Instance?.fingerGo.GetComponentInChildren<TimelineController>(true);

    /// <summary>
    /// Takes the finger away, or with <paramref name="showSecondary"/> moves it on to its second target if it has one.
    /// </summary>
    public static void HideFinger(bool showSecondary) => Instance?.hideFinger(showSecondary);

    public static void OnFocus() => Instance?.CheckHideFacebookFinger();

    public static void SetFingerTime(float time) => FingerTimeline?.Time = time;

    public static void SetFingerTimeModifierInherit(TimeModifier.InheritMethods method) =>
        FingerTimeline?.GetTimeModifierComponent().InheritMethod = method;

    /// <summary>
    /// Full opacity is a tint alpha of 0.5, so an alpha of 1 writes 0.5 and an alpha of 0.5 writes
    /// 0.25.
    /// </summary>
    public static void SetFingerAlpha(float alpha)
    {
        if (Instance == null || Instance.fingerGo == null)
        {
            return;
        }

        foreach (MeshRenderer renderer in Instance.fingerGo.GetComponentsInChildren<MeshRenderer>(true))
        {
            renderer.Material!.SetColour(TintProperty, renderer.Material.GetColour(TintProperty).WithAlpha(alpha * OpaqueTint));
        }
    }

    public void CheckHideFacebookFinger()
    {
        // Only the login speech's finger goes, and already while the connection is being made;
        // fingers left by other speeches stay.
        if (fingerGo is { ActiveSelf: true } && prevSpeech == Speeches.cond_FacebookLogin
            && FBManager.ConnectStatus is FBManager.eConnectStatus.Connecting or FBManager.eConnectStatus.Connected)
        {
            HideFinger(false);
        }
    }

    private void hideFinger(bool showSecondary)
    {
        SwitchFingersOff();
        // The second target becomes the first and its field is emptied, so the next call finds
        // nothing to move on to. A second target equal to the first counts as none.
        if (showSecondary && fingerTargetUiEl2 != null && fingerTargetUiEl2 != fingerTargetUiEl)
        {
            (fingerTargetUiEl, fingerTargetUiEl2) = (fingerTargetUiEl2, null);
            SwitchOnFingerForTarget();
        }
        else if (state == States.CharHidden)
        {
            // With the character gone the finger was all that remained, so Hidden also switches
            // off the 3D objects and their camera.
            state = States.Hidden;
        }
    }

    private void SwitchFingersOff()
    {
        fingerGo?.SetActive(false);
        finger45Go?.SetActive(false);
    }

    /// <summary>
    /// Switches one finger on but none off, so a caller that changes targets must call
    /// SwitchFingersOff first.
    /// </summary>
    private void SwitchOnFingerForTarget()
    {
        if (fingerTargetUiEl == null)
        {
            return;
        }

        Transform? parent = fingerTargetUiEl.Transform.Parent;
        // The grandparent's name chooses the finger: one beginning with "Chal[" gets finger45Go.
        // Without a grandparent there is nothing to choose by, and no finger appears.
        if (parent?.Parent is not { } grandparent)
        {
            Log.Error($"{LogTag}handleSpeech: fingerTargetUiEl.transform.parent{(parent == null ? "" : ".parent")} is null");
            return;
        }

        (grandparent.Name.StartsWith(LadderIconPrefix, StringComparison.Ordinal) ? finger45Go : fingerGo).SetActive(true);
    }

    private void PlaceFinger()
    {
        if (fingerTargetUiEl == null || fingerGo == null || finger45Go == null)
        {
            return;
        }

        if (fingerTargetUiEl is not { SceneObject.ActiveInHierarchy: true, Root: not null }
            || !fingerTargetUiEl.GetIsVisibleInHierarchy()
            || FEManager.TransitionStatus != FEManager.Status.None || IsTargetUnderMessageBox)
        {
            // Moved away rather than switched off, so that it returns by itself on the first frame
            // in which the target can be seen again.
            MoveFingers(OffScreen);
            return;
        }

        Vector2[] corners = UIHelp.UIElementNormScreenRect(fingerTargetUiEl, recalcClipRect: true);
        // Six tenths of the way from corner 0 to corner 2: for (0.2, 0.4) and (0.4, 0.6) that is
        // (0.32, 0.52).
        FingerNormPos = Maths.Lerp(corners[0], corners[2], AlongTargetDiagonal);
        MoveFingers(WorldPos(FingerNormPos, fingerGo));
    }

    private void MoveFingers(Vector3 position)
    {
        fingerGo?.Transform.LocalPosition = position;
        finger45Go?.Transform.LocalPosition = position;
    }
}
