/*
 * Runs a footballer's frame in two halves that share his state. GMUpdate refreshes his view of the
 * ball and lets the computer controller decide, deferring the result; OnFrame then applies that
 * decision through Act, animates him, handles kicks and settles his height. OnCreate must run
 * before OnStart, because PreMatchInit uses the controller built there. teamThis has to be set
 * before either tick, since canPlay asks it whether he is playing.
 */
namespace Fieldora;

/// <summary>One footballer in a match: his identity, his attributes and his per-frame tick.</summary>
[UpdateOrder(UpdateOrder.Footballers)]
public partial class Player : Behaviour
{
    private const float KeeperFallSpeed = 10;
    private const float BenchedNoAttachTime = 999;

    public byte id;
    public byte teamIndex;
    public Team teamThis = null!;
    public Team teamOther = null!;
    public ControllerTypes controller;
    public PlayerSetup setup = null!;
    public PlayerStats stats = null!;
    /// <summary>
    /// Built in OnCreate for this footballer; null before that.
    /// </summary>
    [Transient] public AIPlayerController aiCtrl = null!;
    public AITactics aiTactics = null!;
    public CapsuleCollider capsuleColl = null!;
    public CardIndicator? cardIndicator;
    public TackleIndicator? tackleIndicator;

    public int formationIndex;
    public float formationScore;
    public PlayerSetup.PlayerTypes formationPlrType;
    public PlayerSetup.PlayerSubtypes formationPlrSubtype;
    public Vector3 homePos;
    public bool tacticsOffensive;

    /// <summary>The receiver a restart has chosen for this taker.</summary>
    public Player? passPlr;

    public float def_stepSpeed = 1;
    public float def_diveChance;
    public float def_catchChance;
    /// <summary>
    /// Scales animSpeed and the distance he is reckoned to cover in a given time.
    /// </summary>
    public float def_pursuitSpeed;
    public float def_jostleTime = 1;
    public float def_safeSlide = 1;
    public float att_onBallSpeed;
    public float att_onBallStrength;
    public float att_shotStrength = 1;

    /// <summary>
    /// Horizontal distance as of the last GMUpdate, so it can be out of date while he is inactive.
    /// </summary>
    public float ballDist;
    public float ballAngle;

    /// <summary>While above 0 he may not take, kick or grab the ball.</summary>
    public float noAttachTimer;
    public float noKickTimer;
    /// <summary>
    /// Seconds since plrCurSpeed was last above 0.
    /// </summary>
    public float stillTime;

    public enum _SkidState { Reset, On, Off, Recorded, Replaying }

    public _SkidState SkidState { get; set; }

    public InputManager.TapBoost? ActiveTapBoost { get; set; }

    /// <summary>The boost trail that shows his tap boost in a replay, or -1.</summary>
    public int ReplayBoostInd { get; set; } = -1;

    /// <summary>
    /// Follows his place in the formation, so it changes when formationPlrType does.
    /// </summary>
    public bool isGoalie => formationPlrType == PlayerSetup.PlayerTypes.Goalie;

    public bool iHaveBall => ReferenceEquals(Ball.AttachedPlayer, this);

    /// <summary>
    /// False for everybody during a replay, which keeps Act and the computer controller from
    /// running.
    /// </summary>
    public bool canPlay => !ReplayManager.isPlaying && teamThis.IsPlayerPlaying(this);

    public bool IsOnUserSide => teamThis == Globals.userTeam;

    private static GameManager Match => GameManager.Instance;

    private static Ball Ball => Globals.ball;

    /// <summary>
    /// Match time, whereas fallToFloor uses Clock.DeltaTime.
    /// </summary>
    private static float DeltaTime => Match.UpdateDeltaTime;

    /// <summary>The side's tick, in which a computer footballer chooses what to do.</summary>
    public void GMUpdate()
    {
        if (!SceneObject.ActiveSelf)
        {
            return;
        }

        // Has no floor and runs on below 0, so test it with > 0 and not for equality with 0.
        noAttachTimer -= DeltaTime;
        Vector3 toBall = Ball.Position - Position;
        ballDist = toBall.WithY(0).Length();
        ballAngle = AngleOf(toBall);
        if (canPlay && aiCtrl.enabled)
        {
            DequeueIfIdle();
            // Only decides; the choice takes effect when Act calls ApplyDeferred.
            aiCtrl.ActAndDeferApply();
        }

        // Judged by his speed value and not by distance covered, so a shift made by root motion or
        // a placement does not reset it.
        stillTime = plrCurSpeed > 0 ? 0 : stillTime + DeltaTime;
    }

    /// <summary>
    /// Refills the timer on each call, so it cannot run out while he sits on the bench.
    /// </summary>
    public void GMBenchedUpdate()
    {
        noAttachTimer = BenchedNoAttachTime;
        DequeueIfIdle();
    }

    public void UpdateBenched()
    {
        UpdatePlayerState(teamThis);
        UpdateAnimation();
        DoPendingAnimStateChange();
        KeepAboveGround();
    }

    public void fallToFloor(float mps)
    {
        // From a height of 0.5 at 10 a second, a frame of 0.02 s leaves 0.3. The Max stops him at
        // the ground and also lifts a negative height to 0.
        if (Height != 0)
        {
            Height = MathF.Max(0, Height - Clock.DeltaTime * mps);
        }
    }

    /// <summary>
    /// Clears what an earlier match could leave behind: pending passes and kicks, a planned foul, a
    /// tackle target, cards and skids. A new field that lasts beyond one frame probably needs its
    /// reset here too. The values of -1 mean that nothing is pending or capped.
    /// </summary>
    public void PreMatchInit()
    {
        aiCtrl.Reset();
        PlayerStateSet(PlayerStates.None);
        PlayAnimState(AnimStates.Move);
        useOldMoveToTarget = false;
        pendingPassPlr = null;
        pendingKickTimer = -1;
        kickAnim = AnimStates.None;
        pendingMatchState = MatchState.None;
        headAng = 0;
        bodyAng = 0;
        willFoul = false;
        tackleTargetReached = false;
        stillTime = 0;
        OnPlayingStatusChange();
        waitMoved = false;
        tackleTargetGo = null;
        cardIndicator?.Reset();
        SkidState = _SkidState.Reset;
        maxNotInPlaySpeed = -1;
    }

    public float TempAggroVal(TeamSetup.TA index) => teamThis.TempAggroVal(index, this);

    public bool IsStanding() => true;

    public bool IsAirborne() => false;

    protected override void OnCreate()
    {
        // Only the first footballer finds the scene marker, which is destroyed once read; the
        // others use the stored static value.
        FetchPitchExtents();
        aiCtrl = new AIPlayerController(this);
        BindModel();
    }

    protected override void OnStart() => PreMatchInit();

    protected override void OnFrame()
    {
        // A man who is neither playing nor benched, as in a replay, skips both branches but still
        // gets the kick, animation and height steps below.
        if (canPlay)
        {
            Act();
            UpdateAnimation();
        }
        else if (teamThis.IsPlayerBenched(this))
        {
            UpdateBenched();
        }

        if (formationPlrSubtype == PlayerSetup.PlayerSubtypes.goalkeeper)
        {
            fallToFloor(KeeperFallSpeed);
        }

        // Comes after Act, so a kick set up in this frame's decision is already visible here.
        UpdateKickBall();
        DoPendingAnimStateChange();
        // In the two catching dives his height is left to the animation at this point; any other
        // state is lifted to the ground.
        if (animState is not (AnimStates.GoalieDiveLeftCatch or AnimStates.GoalieDiveRightCatch))
        {
            KeepAboveGround();
        }
    }

    protected override void OnLateFrame() => updateHeadTracking(snap: false);

    private void Act()
    {
        // With the computer controller off, his player state is advanced directly, and neither
        // tactics nor tap input is looked at.
        if (!aiCtrl.enabled)
        {
            UpdatePlayerState(teamThis);
            return;
        }

        // True only above half attack depth and while the ball is loose or held by his own side.
        // It is set before ApplyDeferred so that the decision is carried out with the current
        // value.
        tacticsOffensive = teamThis.attackDepth > 0.5f && (Ball.AttachedPlayer is not { } holder || holder.teamThis == teamThis);
        aiCtrl.ApplyDeferred();
        if (teamThis.controller == ControllerTypes.Tap && IsHumanPlayer && !aiCtrl.tempInPlayerState)
        {
            UpdateSpecialAction(teamThis.inputData);
        }
    }

    private void KeepAboveGround()
    {
        if (Height < 0)
        {
            Height = 0;
        }
    }
}
