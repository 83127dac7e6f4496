/*
 * Shows OfferManager's active offer in a single panel that grows in, counts down and shrinks away.
 * Show passes the item to Open, which checks the screen and the time left, fills in the contents,
 * activates the object and hides the menu. OnLateFrame then runs the timer down and at zero has
 * OfferManager retire the offer, which calls back into Hide. Hide brings the menu back at once,
 * while the object switches itself off only when the shrinking ends.
 */
using System.Collections;
using static Kivo.EasingFunctions;

namespace Fieldora;

/// <summary>The full-screen panel that presents the active offer and counts it down. The menu is switched off behind it.</summary>
public sealed partial class Dlg_Offer : Behaviour
{
    private const float ScaleInSeconds = 0.3f;
    private const float ScaleOutSeconds = 0.1f;

    public XUIButton backBtn = null!;
    public UITextBlock timeTxtBl = null!;

    private ShopItem shopItem = null!;
    private Routine? showCorout;
    private int secondsShown;

    public static Dlg_Offer? Instance { get; private set; }

    public static bool IsVisible => Instance != null && Instance.SceneObject.ActiveSelf;

    /// <summary>
    /// The "or" joins the two status patterns, so the test for an open dialog applies to both.
    /// </summary>
    private static bool IsScreenFree =>
        FEManager.CurrentStatus is FEManager.Status.None or FEManager.Status.Transition_Out_Complete && !_Global.IsAnyDlgActive;

    /// <summary>True when the dialog is up afterwards.</summary>
    public static bool Show() => Instance != null && OfferManager.ActiveShopItem is { } item && Instance.Open(item);

    public static bool Hide()
    {
        if (Instance == null || !Instance.SceneObject.ActiveInHierarchy)
        {
            return false;
        }

        Instance.StartScaling(Instance.ScaleOut());
        ShowMenu(true);
        return true;
    }

    public static void HideImmed()
    {
        if (IsVisible)
        {
            Instance!.SceneObject.SetActive(false);
            ShowMenu(true);
        }
    }

    protected override void OnCreate()
    {
        if (Instance != null && Instance != this)
        {
            Destroy();
            return;
        }

        Instance = this;
        // The object stays off until Open has set shopItem, which OnLateFrame uses without a null
        // check.
        SceneObject.SetActive(false);
    }

    protected override void OnStart() => backBtn.SetTapHandler(onTapBack);

    protected override void OnLateFrame()
    {
        shopItem.Timer -= Clock.UnscaledDeltaTime;
        // The text is rewritten only when the whole second changes: going from 59.9 to 59.1 leaves
        // it alone.
        if ((int)shopItem.Timer != secondsShown)
        {
            ShowTimeLeft();
        }

        if (shopItem.Timer <= 0)
        {
            // May run again while the panel shrinks; by then no offer is active and nothing
            // further is retired.
            OfferManager.ExpireOffer();
        }

        Dialog_ClaimPrize.Hide(false);

        // A chest or a message box that opens on the same arrival covers the dialog, and keeps Escape from it.
        if (Dlg.CheckDeviceBack && !Gacha2ChestOpen.Active && !_Global.GetDlg(Dlg.ID.None).IsActive)
        {
            onTapBack(null);
        }
    }

    protected override void OnDisable() => StopScaling();

    protected override void OnDestroy()
    {
        // A duplicate that destroys itself in OnCreate must not clear the registered instance.
        if (ReferenceEquals(Instance, this))
        {
            Instance = null;
        }
    }

    private static void onTapBack(UIControl? control) => Hide();

    private static void ShowMenu(bool visible)
    {
        if (FEManager.CurrentScene != null && (visible || FEManager.CurrentSceneName != FEManager.OfferMenuName))
        {
            FEManager.CurrentScene.Activate(visible);
        }
    }

    private bool Open(ShopItem item)
    {
        // A panel that is already up, even one still shrinking, may be reopened without the screen
        // being free.
        if (!IsVisible && !IsScreenFree)
        {
            return false;
        }

        if (!OfferManager.RefreshTimer())
        {
            OfferManager.ExpireOffer();
            return false;
        }

        if (!IsVisible || item != shopItem)
        {
            shopItem = item;
            Describe();
        }

        GetComponentInChildren<UIRoot>(true)!.SceneObject.SetActive(true);
        SceneObject.SetActive(true);
        // Starting from the current scale lets a panel reopened in mid-shrink grow from there
        // without a jump.
        StartScaling(Scale(Transform.LocalScale.X, 1, EaseType.BackEaseOut, ScaleInSeconds));
        ShowMenu(false);
        return true;
    }

    private void ShowTimeLeft()
    {
        // 90000 seconds show as 1 day and 1 hour, 3700 as 1 hour and 1 minute, 59 as 0 minutes and
        // 59 seconds. A timer that has run below zero shows as 0.
        secondsShown = (int)shopItem.Timer;
        (string units, int first, int second) = TimeSpan.FromSeconds(Math.Max(secondsShown, 0)) switch
        {
            { Days: > 0 } left => ("DAYS HOURS", left.Days, left.Hours),
            { Hours: > 0 } left => ("HOURS MINUTES", left.Hours, left.Minutes),
            var left => ("MINUTES SECONDS", left.Minutes, left.Seconds),
        };
        UIHelp.SetText(timeTxtBl, OfferText(units, first, second));
    }

    private void StartScaling(IEnumerator steps)
    {
        // Two routines at once would both write the scale in the same frames.
        StopScaling();
        showCorout = StartRoutine(steps);
    }

    private void StopScaling()
    {
        if (showCorout != null)
        {
            StopRoutine(showCorout);
        }

        showCorout = null;
    }

    private IEnumerator ScaleOut()
    {
        yield return Scale(1, 0, EaseType.BackEaseIn, ScaleOutSeconds);
        SceneObject.SetActive(false);
    }

    private IEnumerator Scale(float from, float to, EaseType ease, float seconds)
    {
        var easer = new Easer(ease, 0, 1, seconds);
        while (!easer.completed)
        {
            // Back easing runs past its end values, and clamping would cut off that overshoot.
            float scale = Maths.LerpUnclamped(from, to, easer.Update());
            Transform.LocalScale = new Vector3(scale, scale, 1);
            yield return null;
        }
    }
}
