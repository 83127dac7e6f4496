/*
 * Runs the life of a warning icon: raised, held, faded out and hidden. CheckShow raises it when
 * PlrTacklyState finds the footballer a threat; from then on OnLateFrame asks again each frame,
 * and Progress turns the verdict into a state and a timeline speed. The timeline's events come
 * back through OnTimelineEvent, where the faded-down one hides the icon. Enabled icons are counted
 * in a static field, from which StaticUpdate runs one shared sound loop.
 */
namespace Fieldora;

/// <summary>
/// The warning over a computer player who is coming for the ball. He may not slide or steal until it has been shown.
/// </summary>
public sealed partial class TackleIndicator : Behaviour
{
    /// <summary>Where on its timeline the icon is fully shown.</summary>
    public const float ShownTime = 1;
    public const string FadedUpEvent = "Event: Faded Up";
    public const string FadedDownEvent = "Event: Faded Down";

    private const string LoopSound = "UI/Warning_Loop";

    private static readonly Colour whiteColr = new(0.5f, 0.5f, 0.5f, 0);
    private static readonly Colour redColr = new(0.5f, 0, 0, 0);
    private static readonly Colour fadedColr = new(0.25f, 0.25f, 0.25f, 0);

    private static int activeCount;
    private static bool loopSoundPlaying;

    public TimelineController timelineController = null!;
    public HUD_UseZAlpha useZAlpha = null!;

    public enum ShowType
    {
        None,
        Slide,
        Fetch,
        Boost,
    }

    public enum ShowState
    {
        None,
        Fading_Up,
        Faded_Up,
        Fading_Down,
    }

    public ShowType CurrShowType { get; private set; }

    public ShowState CurrShowState { get; set; }

    /// <summary>How long the icon has stood fully shown.</summary>
    public float OnTimer { get; set; }

    private static bool IsPlaySuspended => GameManager.Instance.inCoroutineExt || ReplayManager.isPlaying;

    /// <summary>
    /// Found on first use, because CheckShow needs the footballer while the icon's own object is
    /// inactive.
    /// </summary>
    private Player plr => field ??= GetComponentInParent<Player>(true)!;

    private TimeModifier timeModifier => timelineController.GetTimeModifierComponent();

    public static void StaticInit() => (activeCount, loopSoundPlaying) = (0, false);

    /// <summary>Keeps the warning sound running while any icon is up.</summary>
    public static void StaticUpdate()
    {
        bool warns = activeCount > 0 && !IsPlaySuspended;
        if (warns != loopSoundPlaying)
        {
            AudioEvents.Post(LoopSound, warns ? AudioAction.Play : AudioAction.Stop);
            loopSoundPlaying = warns;
        }
    }

    /// <summary>Raises the warning if it is due, and answers whether it did.</summary>
    public bool CheckShow(TacklyStateCheck check)
    {
        // The judgement comes last, since it can change CurrShowType and offTimer and post a
        // sound. It has to precede Show, because BeginWarning picks its colour by the type settled
        // here.
        bool due = plr.teamThis == Globals.cpuTeam && !SceneObject.ActiveSelf && PlrTacklyState(check) == Shown;
        if (due)
        {
            Show(true);
        }

        return due;
    }

    public void Show(bool visible)
    {
        if (SceneObject.ActiveSelf != visible)
        {
            SceneObject.SetActive(visible);
            offTimer = OnTimer = 0;
            if (visible)
            {
                BeginWarning();
            }
        }

        // Done even if the object was inactive already, since a judgement may have set a type
        // without the icon being raised.
        if (!visible)
        {
            (CurrShowType, CurrShowState) = (ShowType.None, ShowState.None);
            useZAlpha.ForceMainFade(fadedColr);
        }
    }

    public void Reset() => Show(false);

    protected override void OnEnable() => activeCount++;

    /// <summary>
    /// Floored at zero, as StaticInit can reset the count while icons are still enabled.
    /// </summary>
    protected override void OnDisable() => activeCount = Math.Max(0, activeCount - 1);

    protected override void OnStart()
    {
        timelineController.EventCallback = OnTimelineEvent;
        Show(false);
    }

    protected override void OnDestroy()
    {
        // The loop is shared, so this may silence it for other icons; with the flag cleared, the
        // next StaticUpdate starts it again if icons are still counted and play is not suspended.
        if (loopSoundPlaying)
        {
            AudioEvents.Post(LoopSound, AudioAction.Stop);
            loopSoundPlaying = false;
        }
    }

    protected override void OnLateFrame()
    {
        Transform.EulerAngles = GameManager.Instance.tackleIndicatorRot;
        // The judgement reads the state the icon is in so far, and only then does Progress move
        // that state on.
        int verdict = PlrTacklyState(TacklyStateCheck.Update);
        if (verdict == Suspended)
        {
            Show(false);
            return;
        }

        float speed = Progress(verdict);
        if (timeModifier.TimeScale != speed)
        {
            timeModifier.TimeScale = speed;
        }

        useZAlpha.MainColor = CurrShowType == ShowType.Slide ? redColr : whiteColr;
    }

    private void BeginWarning()
    {
        timelineController.Time = 0;
        timeModifier.TimeScale = 1;
        CurrShowState = ShowState.Fading_Up;
        useZAlpha.ForceMainFade(fadedColr);
        useZAlpha.MainColor = CurrShowType == ShowType.Slide ? Colour.Red : Colour.White;
        AudioEvents.Post("UI/Warning_Alert");
    }

    /// <summary>Moves the warning on, and answers how fast its timeline should run.</summary>
    private float Progress(int verdict)
    {
        bool boosted = InputManager.TapBoostsGetForPlr(plr) != null;
        // An icon on its way out is brought back by a boost but not by a renewed threat. Its fade
        // runs at double speed while the verdict is Hidden.
        if (!boosted && CurrShowState is (ShowState.Fading_Down or ShowState.None))
        {
            OnTimer = 0;
            return verdict == Hidden ? 2 : 1;
        }

        if (CurrShowState == ShowState.Fading_Up)
        {
            offTimer = 0;
        }

        // An icon still fading in jumps to fully shown here, so its first late frame cuts the
        // fade-in short. A speed of 0 then holds it there, and a Hidden verdict starts the
        // fade-out from this same point.
        timelineController.Time = ShownTime;
        CurrShowState = ShowState.Faded_Up;
        if (boosted)
        {
            CurrShowType = ShowType.Boost;
            return 0;
        }

        if (verdict == Hidden)
        {
            CurrShowState = ShowState.Fading_Down;
            return 1;
        }

        OnTimer += Clock.DeltaTime;
        BoostAtBallHolder();
        return 0;
    }

    private void BoostAtBallHolder()
    {
        // Tried in each frame that a threat keeps the icon up without a boost. A slide starts
        // none, and neither does a loose ball.
        if (CurrShowType != ShowType.Slide && Globals.ball.AttachedPlayer is { } holder && InputManager.CanStartCpuBoost())
        {
            InputManager.TapBoostsStart(plr, holder.SceneObject, payback: false)?.Tackler = true;
        }
    }

    private TimelineEventCallbackData.ReturnType OnTimelineEvent(TimelineEventCallbackData cbData)
    {
        if (cbData.TimelineEvent is { } marker)
        {
            // The verdict is dropped, but the call can still change CurrShowType and offTimer.
            PlrTacklyState(TacklyStateCheck.Event);
            if (marker.Name == FadedUpEvent)
            {
                CurrShowState = ShowState.Faded_Up;
            }
            else if (marker.Name == FadedDownEvent)
            {
                Show(false);
            }
        }

        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
