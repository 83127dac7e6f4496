namespace Fieldora;

// The set piece under way. The restarts write it; the taker's player state and the touch input steer it.
public sealed partial class GameManager
{
    public Player? spPlr;
    public AITargetList? spTargets;
    public int spCurTargIndex;
    public Vector3 srcPlrPos;
    public bool freeKickWall;

    /// <summary>The apex of the aiming sector; x is the lowest float while there is none.</summary>
    public Vector3 spBasePos;
    public float spBaseAng;
    public float spMaxAng;
    public float spMinRadius;
    public float spMaxRadius;

    public Vector3 setPieceCursor;

    /// <summary>This frame's steering of the cursor.</summary>
    public Vector3 setpieceCursorVec;
    public float spCursorStillTime;
    public bool spCursorCpu;
    public bool spUserControlled;
    public bool spShowCursor;
    public bool spNearPlrShown;

    /// <summary>Seconds left to aim.</summary>
    public float spTimer;

    /// <summary>Flight time of the aimed ball.</summary>
    public float spBallTime;

    /// <summary>Seconds after a set piece until the other players think for themselves again; negative when off.</summary>
    public float deferPostSetPieceAITimer = -1;

    public float SpMaxRadius => spMaxRadius;

    /// <summary>The taker awaits his orders.</summary>
    public bool spInputReady
    {
        get;
        set
        {
            field = value;
            if (value)
            {
                // A drag that began before there was a ring to move must not take the kick when it ends.
                InputManager.tkSwipeRecog?.Reset();
                StrayClicks.Expect();
            }
        }
    }
}
