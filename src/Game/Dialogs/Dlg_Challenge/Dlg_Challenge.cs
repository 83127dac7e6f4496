/*
 * Runs the panel's life cycle: one shared instance, opening, closing and the animation between.
 * Show leads to Open, which fills the panel, activates it and eases it in, or to Hide, which eases
 * it out and ends in HideAtOnce. The showing field records the direction as soon as an animation
 * starts, and the button handlers, the device's back button and Ease itself go by it. Animate is
 * the one place that starts a routine, and it stops the previous one first.
 */
using System.Collections;
using static Kivo.EasingFunctions;

namespace Fieldora;

/// <summary>The panel that describes a ladder challenge and starts it.</summary>
public sealed partial class Dlg_Challenge : Behaviour
{
    private const float BackdropAlpha = 0.5f;

    /// <summary>The part that grows and shrinks, in front of the backdrop.</summary>
    public UIGrid panelGrid = null!;

    public UIBorder blackBorder = null!;

    private Challenge? challenge;
    private Showing showing;
    private Routine? animation;

    /// <summary>
    /// Hidden is 0, so a new panel counts as hidden before anything is set.
    /// </summary>
    private enum Showing
    {
        Disappearing = -1,
        Hidden,
        Shown,
    }

    public static Dlg_Challenge? Instance { get; private set; }

    /// <summary>True until the panel has quite gone.</summary>
    public static bool IsVisible => Instance != null && Instance.SceneObject.ActiveSelf;

    public static void Show(bool vis, Challenge? chal)
    {
        if (!vis)
        {
            Instance?.Hide();
        }
        else if (chal != null)
        {
            Instance?.Open(chal);
        }
    }

    /// <summary>
    /// Without an instance or an earlier challenge this passes null, and Show then does nothing.
    /// </summary>
    public static void Reshow() => Show(true, Instance?.challenge);

    protected override void OnCreate()
    {
        // A second panel removes itself before it binds buttons or takes over Instance.
        if (Instance != null)
        {
            Destroy();
            return;
        }

        Instance = this;
        BindButtons();
        HideAtOnce();
    }

    protected override void OnFrame()
    {
        if (showing == Showing.Shown && Dlg.CheckDeviceBack && !_Global.GetDlg(Dlg.ID.None).IsActive)
        {
            Close();
        }
    }

    /// <summary>
    /// A duplicate on its way out must not clear the reference to the panel in use.
    /// </summary>
    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    private void Open(Challenge chal)
    {
        challenge = chal;
        Fill(chal);
        SceneObject.SetActive(true);
        // A panel already shown is only refilled. One caught while shrinking, say at scale 0.4,
        // grows again from there, since the easers start at the current scale and alpha.
        if (showing != Showing.Shown)
        {
            Animate(
                Showing.Shown,
                new Easer(EaseType.BackEaseOut, panelGrid.Scale.X, 1f, 0.3f),
                new Easer(EaseType.Linear, blackBorder.Colour.A, BackdropAlpha, 0.2f));
        }

        QueueTip(chal.Hash);
    }

    private void Hide()
    {
        Skerrow.HideFinger(true);
        // While the panel is disappearing neither branch applies, so a second call lets the
        // running animation finish.
        if (showing == Showing.Shown)
        {
            Animate(
                Showing.Disappearing,
                new Easer(EaseType.BackEaseIn, 1f, 0f, 0.1f),
                new Easer(EaseType.Linear, blackBorder.Colour.A, 0f, 0.06f));
        }
        else if (showing == Showing.Hidden)
        {
            HideAtOnce();
        }
    }

    private void HideAtOnce()
    {
        UIHelp.SetBorderAlpha(blackBorder, 0f);
        panelGrid.Scale = Vector2.Zero;
        (showing, animation) = (Showing.Hidden, null);
        SceneObject.SetActive(false);
    }

    private void Animate(Showing direction, Easer scale, Easer alpha)
    {
        if (animation != null)
        {
            StopRoutine(animation);
        }

        showing = direction;
        animation = StartRoutine(Ease(scale, alpha));
    }

    private IEnumerator Ease(Easer scale, Easer alpha)
    {
        // The scale alone ends the loop; the alpha easers are given shorter times, 0.2 against 0.3
        // and 0.06 against 0.1, so the backdrop is done by then.
        while (!scale.completed)
        {
            panelGrid.Scale = new Vector2(scale.Update());
            UIHelp.SetBorderAlpha(blackBorder, alpha.Update());
            yield return null;
        }

        // Only shrinking ends in deactivation. Reopening stops the shrinking routine, so it cannot
        // get here and hide the new content.
        if (showing == Showing.Disappearing)
        {
            HideAtOnce();
        }
    }
}
