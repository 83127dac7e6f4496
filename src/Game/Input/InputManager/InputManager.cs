/*
 * Owns the gesture recognizers and the upkeep of the state they leave behind. OnStart resets that
 * state, creates the recognizers if this instance serves a match, starts the pad check and
 * prepares the markers. Tap and swipe events then leave notes for GetInput, while long press and
 * pinch are polled through their State. OnFrame runs the timers down and drops targets that a game
 * coroutine has made stale, OnLateFrame updates the boosts, and OnDestroy takes the recognizers
 * out of Gestures again.
 */
using System.Collections;

namespace Fieldora;

/// <summary>
/// Everything the user's fingers and pads do in a match. Gesture handlers only note what happened; a side's
/// <see cref="GetInput"/> turns those notes into commands.
/// </summary>
public partial class InputManager : MonoSingleton<InputManager>
{
    private const int Sides = 2;
    /// <summary>
    /// Marks a timer or size as not in use. Checks compare with 0, so a running value must not be
    /// negative.
    /// </summary>
    private const float Off = -1f;
    private const float ReferenceDpi = 326f;
    private const float MinDistanceModifier = 0.75f;
    private const float MaxDistanceModifier = 1.5f;
    private const float LongPressMaxDistNorm = 0.1f;
    private const float PadCheckInterval = 1f;

    /// <summary>This instance serves a real match; without it no touch is read.</summary>
    public bool inGame;

    public SceneObject? debugMarker1;
    public SceneObject? debugMarker2;
    public SceneObject? debugMarker3;
    public SceneObject? debugMarker4;
    public SceneObject? debugMarker5;
    public SceneObject? debugMarker6;

    /// <summary>
    /// The recognizers stay null unless inGame was set before OnStart; GetInput returns early on
    /// the same flag, before it touches them.
    /// </summary>
    public TapRecognizer tkTapRecog = null!;
    public TKAnySwipeRecognizer tkSwipeRecog = null!;
    public LongPressRecognizer tkLongPressRecog = null!;
    public PinchRecognizer tkPinchRecog = null!;

    public int joysticksCount;

    /// <summary>
    /// Exactly what was added to Gestures, so that the same objects can be removed.
    /// </summary>
    private GestureRecognizer[] registered = [];

    public static float ShortSide => Math.Min(Screen.Width, Screen.Height);

    public static float LongSide => Math.Max(Screen.Width, Screen.Height);

    private static GameManager Match => GameManager.Instance;

    /// <summary>Forgets every gesture that is waiting to be acted on, and stops all boosts.</summary>
    public void Reset()
    {
        // OnStart calls this before the recognizers exist, so nothing here may use them.
        ResetVirtualStick();
        ClearGestures();
        ClearPreemptive();
        longPressRunToPos = throughBallDestPos = initialTouchWorldPos = initialTouchBallPos = null;
        pendingTapPassPlr = nearSwipeStartPlr = null;
        swipeCurve = ActiveKickCurve = null;
        initiaTouchUserPlayerPositionsCache = initialTouchCpuPlayerPositionsCache = null;
        disableTapSelectOnce = lastTouchLongPress = newTkTapPos = secondaryPass = secSwipe = debouncingLongPress = false;
        // ClearPreemptive leaves the timer and score alone, so they are switched off here.
        preemptiveTimer = preemptiveScore = consecutivePassTimer = Off;
        // ExtendPassChain adds 1 first, so the first pass of a chain gets index 0.
        consecutivePassIndex = -1;
        tapCounter = 0;
        pendingMarkerMode = MarkerMode.None;

        EnableTargetTrail(false, false);
        SwipeDisabledTimer = Off;
        ResetPostTouchProtect();
        TapBoostsInit();
        Globals.ball.curveEnabled = GameOptions.ShotModeSwipeCurve;
        KickToFromSwipe = false;
    }

    public void KillGestureRecognizers()
    {
        Array.ForEach(registered, Gestures.Remove);
        // Emptying the list makes a second call, such as the one from OnDestroy, do nothing.
        registered = [];
    }

    /// <summary>Notices pads once a second. A second pad counts only if none was known before.</summary>
    public IEnumerator CheckForControllers()
    {
        Wait interval = Wait.Seconds(PadCheckInterval);
        while (true)
        {
            // With two pads known, pulling one leaves the count at 2; it is read afresh once no
            // pad is left.
            if (joysticksCount == 0 || RawInput.Pads.Count == 0)
            {
                joysticksCount = RawInput.Pads.Count;
            }

            yield return interval;
        }
    }

    public string DebugStr() => "";

    protected override void OnStart()
    {
        Reset();
        if (inGame)
        {
            CreateRecognizers();
            TackleIndicator.StaticInit();
        }

        StartRoutine(CheckForControllers());

        // A tap must be able to pass backwards too.
        tapMinPassDot = float.MinValue;
        InitMarkers();
    }

    protected override void OnFrame()
    {
        // Debug markers go dark at the start of the frame, so code that wants one visible must
        // show it again each time.
        foreach (SceneObject? marker in (ReadOnlySpan<SceneObject?>)
            [debugMarker1, debugMarker2, debugMarker3, debugMarker4, debugMarker5, debugMarker6])
        {
            marker?.SetActive(false);
        }

        // Validity is tested first because Match reads GameManager.Instance. A chase or pass
        // chosen before the coroutine began must not resume after it.
        if (GameManager.ValidInstance() && Match.inCoroutineExt)
        {
            touchInterceptGo = null;
            pendingTapPassPlr = null;
        }

        if (inGame)
        {
            TackleIndicator.StaticUpdate();
        }

        // Stops just below 0, so a timer at Off stays there. The curve timer below simply keeps
        // falling, as only values above 0 matter.
        if (SwipeDisabledTimer >= 0f)
        {
            SwipeDisabledTimer -= Clock.DeltaTime;
        }

        updatePostTouchProtect();
        updateNoCPUFetchDTimerEtc();
        CurveDisableCollisionDTimer -= Clock.DeltaTime;
    }

    protected override void OnLateFrame() => TapBoostsUpdate();

    protected override void OnDestroy()
    {
        // Otherwise Gestures would go on feeding recognizers whose handlers belong to a destroyed
        // object.
        KillGestureRecognizers();
        tapBoosts = [];
        LastTapBoostUserPlr = null;
        base.OnDestroy();
    }

    private void CreateRecognizers()
    {
        Gestures.ScaleModifier = 1f;
        // Keeps gesture distances similar to the hand on different screens: 163 dpi gives 2,
        // clamped to 1.5, and 652 dpi gives 0.5, raised to 0.75.
        Gestures.DistanceModifier = Maths.Clamp(ReferenceDpi / Screen.Dpi, MinDistanceModifier, MaxDistanceModifier);
        // Distance limits are fractions of this. On a short side of 1080 pixels it is 270, which
        // lets a long press drift 27. It is measured once, when the recognizers are created.
        float quarterSide = ShortSide * 0.25f;

        tkTapRecog = new TapRecognizer(tapMaxTime, tapMaxDistNorm * quarterSide);
        tkTapRecog.TouchDown += onTkTapBegan;
        tkTapRecog.Recognized += OnTkTap;

        tkSwipeRecog = new TKAnySwipeRecognizer(swipeMinTime, swipeTimeout, swipeMinDistNorm * quarterSide)
        {
            velocityCalcMaxTime = Globals.ball.curveSpeedDuration,
        };
        tkSwipeRecog.gestureStartedEvent += OnTkSwipeStarted;
        tkSwipeRecog.gestureRecognizedEvent += OnTkSwipe;

        // No handlers here: PollLongPress and HandleTkPinch read the State of these two instead.
        tkLongPressRecog = new LongPressRecognizer(tapLongMinTime, LongPressMaxDistNorm * quarterSide);
        tkPinchRecog = new PinchRecognizer();

        registered = [tkTapRecog, tkSwipeRecog, tkLongPressRecog, tkPinchRecog];
        Array.ForEach(registered, Gestures.Add);
    }
}
