/*
 * Shows a coin amount, animates its changes and opens the coin shop when tapped. SetAmount writes
 * the text and, for a non-zero change, stores two easers and a sound that RunAnimation plays
 * through a routine. Those fields outlive the routine, so OnEnable can resume an animation that
 * was interrupted. Init ties the counter to a menu and wires its buttons; without it Menu stays
 * null, which affects the number format. While the coin dialog is open, OnFrame also keeps that
 * dialog's buttons up to date.
 */
using System.Collections;
using System.Globalization;
using static Kivo.EasingFunctions;

namespace Fieldora;

/// <summary>A coin counter that bounces when its amount changes and leads to the coin shop.</summary>
public sealed class CoinDisplay : Behaviour
{
    private const uint Million = 1_000_000;
    private const uint AbbreviatedFrom = 10_000;
    private const float SpentScale = 0.5f;
    private const float EarnedScale = 2f;

    public UITextBlock amountTxtBl = null!;
    public UIElement coinEl = null!;
    public XUIButton? button;
    public XUIButton? plusButton;
    public UITextBlock? amountShadowTxtBl;
    public UIElement? coinShadowEl;

    private Routine? animCorout;
    private Easer? easeCoin;
    private Easer? easeAmount;
    /// <summary>
    /// Waits to be posted at the middle of the amount's easing; null once that moment has passed,
    /// so a resumed animation does not repeat it.
    /// </summary>
    private string? sound;

    /// <summary>The screen that the counter belongs to; none in a dialog.</summary>
    public FEMenu? Menu { get; private set; }

    /// <summary>
    /// A missing claim dialog does not block the shop, since null fails the range and the pattern
    /// is negated. The scene switch then rules out a challenge dialog, the ladder and a running
    /// simulation.
    /// </summary>
    private static bool IsShopReachable =>
        !_Global.IsAnyDlgActive
        && Dialog_ClaimPrize.Instance?.state is not (>= Dialog_ClaimPrize.State.VideoPlaying
            and <= Dialog_ClaimPrize.State.StickerInspect_TeamBuy)
        && FEManager.CurrentMenu != null
        && FEManager.CurrentSceneName switch
        {
            ChallengeManager.MenuName => !Dlg_Challenge.IsVisible && !Dlg_ChallengePrizeGiving.IsVisible,
            "Menus_Ladder_New" => false,
            WorldLeague.MenuName or WorldCup.GroupMenuName or WorldCup.KnockoutMenuName => !WorldCupMenuBase.SimulateInProgress,
            _ => true,
        };

    /// <summary>Whether coins can be earned by watching a video now.</summary>
    public static bool CheckCanEarn() =>
        Dialog_ClaimPrize.Instance?.state is Dialog_ClaimPrize.State.Hidden or Dialog_ClaimPrize.State.TapWatchVideo;

    public void Init(FEMenu menu)
    {
        Menu = menu;
        button?.SetTapHandler(onTap);
        plusButton?.SetTapHandler(onTap);
    }

    /// <summary>Shows an amount; a non-zero <paramref name="incr"/> plays the earning or spending animation.</summary>
    public void SetAmount(uint amount, int incr, bool prependPlus)
    {
        string text = (prependPlus ? "+" : "") + Format(amount);
        amountTxtBl.ForceText = text;
        amountShadowTxtBl?.ForceText = text;

        // A counter with no menu compares null with the scene name, so its buttons stay visible.
        bool leadsToShop = Menu?.MenuName != GameMenuGacha.SceneName;
        button?.SetVisible(leadsToShop);
        plusButton?.SetVisible(leadsToShop);
        // Only the text is refreshed; an animation already running keeps going.
        if (incr == 0)
        {
            return;
        }

        float turningScale = incr < 0 ? SpentScale : EarnedScale;
        // Each easer starts at 1, so scales left by an interrupted animation are cleared first.
        ResetAmountScales();
        // Scales from 1 to the turning scale and back to 1: down to 0.5 for spending, up to 2 for
        // earning. The amount gets longer times than the coin, so the two do not move in step.
        easeCoin = new Easer(EaseType.BounceEaseOut, EaseType.SineEaseOut, 1f, turningScale, 1f, 0.4f, 0.3f, 0.1f);
        easeAmount = new Easer(EaseType.BounceEaseOut, EaseType.SineEaseOut, 1f, turningScale, 1f, 0.5f, 0.4f, 0.2f);
        sound = incr < 0 ? "UI/Spend" : "UI/Coins";
        RunAnimation();
    }

    public void ResetAmountScales() => SetScales(1f, 1f);

    public void Show(bool visible)
    {
        amountTxtBl.SetVisible(visible);
        coinEl.SetVisible(visible);
        amountShadowTxtBl?.SetVisible(visible);
        coinShadowEl?.SetVisible(visible);
    }

    protected override void OnEnable() => RunAnimation();

    protected override void OnFrame()
    {
        // The dialog is shared rather than owned by this counter, so its buttons are touched only
        // while it is open over a menu.
        if (!_Global.IsCoinDisplayDlgActive || FEManager.CurrentMenu == null)
        {
            return;
        }

        Dlg box = _Global.DlgCoinDisplay;
        box.EnableButton(Dlg.Tap.Left, true);
        box.EnableButton(Dlg.Tap.Mid,
            ShopManager.ShouldShopButtonBeEnabled() && FEManager.CurrentSceneName != GameMenuGacha.SceneName);
        box.EnableButton(Dlg.Tap.Right, CheckCanEarn());
    }

    private static void onTap(UIControl control)
    {
        if (!IsShopReachable)
        {
            XUIButton.nextTapSound = "";
            return;
        }

        GameMenuGacha.Visit();
    }

    /// <summary>
    /// Arms are tried in order, so millions are shortened even on the main menu: 2,500,000 gives
    /// 2.5m. Elsewhere 12,345 gives 12k, as the integer division drops the remainder, while the
    /// main menu shows it in full.
    /// </summary>
    private string Format(uint amount) => amount switch
    {
        >= Million => string.Format(CultureInfo.InvariantCulture, "{0:0.0}m", (float)amount / Million),
        >= AbbreviatedFrom when Menu?.MenuName != FEManager.MainMenuName =>
            (amount / 1000).Digits() + "k",
        _ => amount.Digits(),
    };

    /// <summary>Starts the animation, or carries on with one that was cut off while the counter was switched off.</summary>
    private void RunAnimation()
    {
        // Two routines would write to the same scales, so the earlier one is stopped first.
        if (animCorout != null)
        {
            StopRoutine(animCorout);
        }

        // On an inactive counter no routine starts, but the easers are kept for OnEnable to pick
        // up.
        animCorout = easeCoin != null && easeAmount != null && IsActiveAndEnabled
            ? StartRoutine(Animate(easeCoin, easeAmount))
            : null;
    }

    private IEnumerator Animate(Easer coin, Easer amount)
    {
        // The easers may end at different times, so the loop runs until both are complete.
        while (!coin.completed || !amount.completed)
        {
            SetScales(coin.Update(), amount.Update());
            if (sound != null && amount.midway)
            {
                // The sound is dropped, not postponed, while a chest is being opened.
                if (!Gacha2ChestOpen.Active)
                {
                    AudioEvents.Post(sound);
                }

                sound = null;
            }

            yield return null;
        }

        (easeCoin, easeAmount, animCorout) = (null, null, null);
    }

    private void SetScales(float coin, float amount)
    {
        coinEl.Scale = new Vector2(coin);
        coinShadowEl?.Scale = coinEl.Scale;
        amountTxtBl.Scale = new Vector2(amount);
        amountShadowTxtBl?.Scale = amountTxtBl.Scale;
    }
}
