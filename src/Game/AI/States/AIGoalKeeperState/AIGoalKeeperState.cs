namespace Fieldora;

/// <summary>The goalkeeper: dives, catches, slides out at a dribbler and otherwise guards his line.</summary>
public partial class AIGoalKeeperState : AIState
{
    private const float HoldTime = 1f;
    private const float LineInset = 0.01f;
    private const float MaxDiveDepth = 0.25f;
    private const float DiveCycleStep = 0.1f;
    private const float DiveWideOfPost = 1.5f;
    private const float MinSlideDepth = 0.925f;
    private const float MaxSlideDepth = 0.999f;
    private const float SlideWideOfPost = 2f;
    private const float SlideCooldownAllowance = 2f;
    private const float CoverRadiusSq = 13f;

    public float holdBallTimer = HoldTime;

    // The ends of the line he guards, and of its central half.
    public Vector3 goaliePosMin;
    public Vector3 goaliePosMax;
    public Vector3 goaliePosReducedMin;
    public Vector3 goaliePosReducedMax;

    // Where the ball will come closest to that line: the prediction step, its distance and the point.
    public int minI;
    public float minDist;
    public Vector3 minPos;

    public int saveFrameMin = 6;
    public int saveFrameMax = 18;
    public float saveDistMax = 2f;
    public float diveDistMin = 0.7f;
    public float diveHeightMin = 0.2f;

    public AIGoalKeeperState(Player plr, AIPlayerController plrCtrl)
        : base(plr, plrCtrl)
    {
        // The post marker sits at crossbar height; the keeper walks on the grass.
        goaliePosMin = (Globals.pitchDatumPost1 + Globals.PitchToWorld(new Vector3(0f, 0f, LineInset))).WithY(0f);
        if (plr.teamThis.endDefend == 0)
        {
            goaliePosMin.Z = -goaliePosMin.Z;
        }

        goaliePosMax = goaliePosMin with { X = -goaliePosMin.X };
        goaliePosReducedMin = goaliePosMin with { X = goaliePosMin.X * 0.5f };
        goaliePosReducedMax = goaliePosMax with { X = goaliePosMax.X * 0.5f };
    }

    public override void PreAct() => plr.GetSaveTargetPos(goaliePosMin, goaliePosMax, out minI, out minDist, out minPos);

    public override PlayerAction? ActOnBall()
    {
        timeNear = 0f;
        if (plr.iHaveBall && Globals.ball.IsGrabbed())
        {
            holdBallTimer -= GameManager.Instance.UpdateDeltaTime;
            return holdBallTimer <= 0f ? Distribute() : Frozen ?? plrCtrl.moves.Idle();
        }

        if (plr.iHaveBall || !plr.CanGrabBall())
        {
            return Distribute();
        }

        ResetHoldBallTimer();
        return Frozen ?? DiveToBall() ?? new GrabBallPA(plr);
    }

    public override PlayerAction? ActNearBall()
    {
        if ((Frozen ?? DiveToBall()) is { } action)
        {
            return action;
        }

        if (!ShouldSlideOut(out bool lastDitch))
        {
            return GuardGoalLine();
        }

        plr.StartSlidingTackle(null, Globals.ballGo, lastDitch);
        return null;
    }

    public override PlayerAction? ActOffBall() => Frozen ?? DiveToBall() ?? GuardGoalLine();

    public void ResetHoldBallTimer() => holdBallTimer = HoldTime;

    /// <summary>A dive at a shot that is about to arrive within the frame of the goal, or none.</summary>
    public PlayerAction? DiveToBall()
    {
        if (Globals.ball.AttachedPlayer != null || plr.teamThis.attackDepth > MaxDiveDepth || !ReactsToThisShot())
        {
            return null;
        }

        plr.goalieSaveTargetPos = minPos;
        plr.goalieMinDist = minDist;
        plr.goalieMinI = minI;

        Vector3 post = Globals.pitchDatumPost0;
        bool arriving = minI >= saveFrameMin && minI < saveFrameMax && minDist <= saveDistMax;
        bool onTarget = MathF.Abs(minPos.X) < MathF.Abs(post.X) + DiveWideOfPost && minPos.Y < post.Y - Globals.ballColRadius;
        if (!arriving || !onTarget)
        {
            return null;
        }

        timeNear = 0f;
        return new DiveToPA(plr, diveDistMin, diveHeightMin, minPos);
    }

    private PlayerAction? Distribute() => plrCtrl.SwitchStateDoAct(new AIKickBallState(plr, plrCtrl));

    // Decided by the shot counter rather than by chance, so the answer holds for a shot's whole flight.
    private bool ReactsToThisShot()
    {
        float scale = Ball.DeferClearInKickTo.LastKickWasPenalty ? StickerAttribs.Instance.goaliePenaltyDiveChanceScale : 1f;
        return Ball.ShotCount * DiveCycleStep % 1f <= plr.def_diveChance * scale;
    }

    /// <summary>Whether a dribbler is at the goal mouth without enough defenders around him.</summary>
    private bool ShouldSlideOut(out bool lastDitch)
    {
        Team team = plr.teamThis;
        bool user = team == Globals.userTeam;
        float depth = team.teamOther.attackDepth;
        lastDitch = depth >= (user ? InputManager.UserGoalieSlideNoCooldownDepth : InputManager.CpuGoalieSlideNoCooldownDepth);

        Ball ball = Globals.ball;
        bool threatened = ball.AttachedPlayer?.teamThis == team.teamOther
            && depth is > MinSlideDepth and < MaxSlideDepth
            && MathF.Abs(ball.Position.X) < MathF.Abs(goaliePosMax.X) + SlideWideOfPost;
        if (!threatened || (!lastDitch && team.slideTackleCooldown > SlideCooldownAllowance))
        {
            return false;
        }

        (int near, int goalSide) = CountCover(ball.Position);
        return near < (user ? InputManager.UserGoalieSlideNoCoolNearDefenders : InputManager.CpuGoalieSlideNoCoolNearDefenders)
            || goalSide < (user ? InputManager.UserGoalieSlideNoCoolNearForwards : InputManager.CpuGoalieSlideNoCoolNearForwards);
    }

    private (int Near, int GoalSide) CountCover(Vector3 ballPos)
    {
        int near = 0;
        int goalSide = 0;
        foreach (Player mate in plr.teamThis.players)
        {
            if (mate != plr && AIHelp.FlatDistanceSq(mate.Position, ballPos) < CoverRadiusSq)
            {
                near++;
                goalSide += (mate.Position.Z > ballPos.Z) == (plr.teamThis.endDefend == 0) ? 1 : 0;
            }
        }

        return (near, goalSide);
    }
}
