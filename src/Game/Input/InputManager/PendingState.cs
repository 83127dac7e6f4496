namespace Fieldora;

// What gestures leave behind for the frame that acts on them, and the events of play that make it stale.
public partial class InputManager
{
    /// <summary>The user picked a player while the computer took a set piece, so the choice outlasts it.</summary>
    public static bool humanPlrSelectedDuringCPUSetPiece;

    /// <summary>A tap arrived since the last frame of input; it takes precedence over a swipe.</summary>
    public bool newTkTapPos;
    public int tapCounter;
    public bool disableTapSelectOnce;
    public Player? pendingTapPassPlr;
    public Vector3? runToPoint;

    /// <summary>The waiting swipe, in screen pixels.</summary>
    public Vector2? tkSwipe;
    public float tkSwipeVeloc;
    public Vector3 tkSwipeStartWorldPos;
    public Vector3 tkSwipeEndWorldPos;
    public Player? nearSwipeStartPlr;
    public Curve? swipeCurve;
    public float swipeKickVecNormY;
    public float lastSwipeKickPwr;
    public Vector3 lastSwipeKickVec;

    // A swipe made while a pass is on its way waits for the receiver, and is the weaker the longer it waited.
    public bool swipePreemptive;
    public float preemptiveTimer = Off;
    public float preemptiveScore = Off;

    public bool lastTouchLongPress;
    public Vector3? longPressRunToPos;
    public Vector3? throughBallDestPos;

    // Raised by second-finger gestures for one frame.
    public bool secondaryPass;
    public bool secSwipe;

    private bool debouncingLongPress;

    /// <summary>An opponent had the ball when the latest swipe began.</summary>
    private bool swipeAtOpponent;

    public static bool KickToFromSwipe { get; set; }

    /// <summary>Swipes are ignored while this is above 0.</summary>
    public static float SwipeDisabledTimer { get; set; }

    /// <summary>While this is above 0 a curling shot passes through players.</summary>
    public static float CurveDisableCollisionDTimer { get; set; }

    public static float PendingCurveDisableCollisionDTimer { get; set; }

    /// <summary>The waiting tap, on the pitch.</summary>
    public Vector3? tkTapPos { get; set; }

    /// <summary>A team-mate tapped while a pass is on its way: the receiver passes on to him.</summary>
    public Player? tapPreemptivePlr { get; set; }

    /// <summary>The ball or opponent that the controlled player has been sent after.</summary>
    public SceneObject? touchInterceptGo { get; set; }

    /// <summary>The finger's path that the shot in flight follows.</summary>
    public Curve? ActiveKickCurve { get; set; }

    /// <summary>The press that is still held has already played its through ball.</summary>
    public bool DebouncingLongPress => debouncingLongPress;

    public void OnBallAttach() => ActiveKickCurve = null;

    public void OnBallCollide() => ActiveKickCurve = null;

    public void OnBallReset()
    {
        ActiveKickCurve = null;
        Globals.ball.lastAfterTouchAdj = Vector3.Zero;
    }

    public void OnAfterTouchTimeout() => OnBallReset();

    public void OnHumanPlrIndChanged()
    {
        ClearTap();
        if (!swipePreemptive)
        {
            tkSwipe = null;
        }
    }

    public void OnHumanPlrIndChanged(Player? oldPlr, Player? newPlr)
    {
        OnHumanPlrIndChanged();
        TapBoostsOnHumanPlrIndChanged(oldPlr, newPlr);
    }

    public void OnGameCoroutineStarted()
    {
        ClearGestures();
        ClearPreemptive();
        preemptiveTimer = preemptiveScore = Off;
    }

    private void ClearTap() => tkTapPos = runToPoint = null;

    private void ClearTapAndSwipe()
    {
        ClearTap();
        tkSwipe = null;
    }

    private void ClearGestures()
    {
        ClearTapAndSwipe();
        touchInterceptGo = null;
    }

    private void ClearPreemptive()
    {
        swipePreemptive = false;
        tapPreemptivePlr = null;
    }
}
