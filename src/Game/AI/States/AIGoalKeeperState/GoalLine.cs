namespace Fieldora;

// Shuffling along the goal line, and leaving it for a loose ball.
public partial class AIGoalKeeperState
{
    public const float maxUnscaledStepVel = 1f;
    public const float deltaXScale = 0.03f;
    public const float stepAnimSpdScale = 1f;
    public const float moveAnimSpdScale = 2f;
    public const float moveAnimSpdAdd = 0f;
    public const float moveAnimSpdCap = 4f;
    public const float minTimeNear = 0.25f;
    public const float minTimeOffLine = 0.75f;

    private const float WellInsideArea = 0.9f;
    private const float RaceHorizon = 5f;
    private const float OnLineTolerance = 0.1f;
    private const float BallArrivalRadius = 0.02f;
    private const float RunFadeTime = 0.2f;
    private const float FullRunAnimSpeed = 8f;
    private const float DangerDistance = 10f;
    private const float WideningRate = 1.6f;
    private const float PointBlankUrgency = 3f;

    /// <summary>How long a loose ball has been drawing him off his line.</summary>
    public float timeNear;

    public PlayerAction GuardGoalLine()
    {
        plr.animator.ApplyRootMotion = false;
        if (plr.iHaveBall)
        {
            plr.lookAtMode = Player.LookAtModes.Off;
            plr.PlayAnimState(AnimStates.GoalieMoveBall);
            plr.SetAnimSpeed(0f);
            timeNear = 0f;
            return StayPut();
        }

        plr.lookAtMode = Player.LookAtModes.Ball;
        if (timeNear is >= minTimeNear and <= minTimeNear + minTimeOffLine || IsDrawnToBall())
        {
            timeNear += GameManager.Instance.UpdateDeltaTime;
            if (timeNear >= minTimeNear)
            {
                return RunOut();
            }
        }
        else
        {
            timeNear = 0f;
            if (MathF.Abs(plr.Position.Z - goaliePosMin.Z) > OnLineTolerance)
            {
                return BackToLine();
            }
        }

        StepAlongLine();
        return StayPut();
    }

    private static float TimeToBall(Player player)
    {
        player.DistCanMoveTowardsInTime(Globals.ball.Position, true, RaceHorizon, out float time);
        return time;
    }

    private static bool AnOutfielderIsQuicker(Team team, float thanTime)
    {
        for (int i = 1; i < team.players.Count; i++)
        {
            if (team.players[i].canPlay && TimeToBall(team.players[i]) is >= 0f and float time && time < thanTime)
            {
                return true;
            }
        }

        return false;
    }

    private bool IsDrawnToBall()
    {
        if (Globals.ball.AttachedPlayer != null || AIHelp.CheckTacticArea(plr, 1f, Globals.ball.Position) <= WellInsideArea)
        {
            return false;
        }

        float time = TimeToBall(plr);
        return time >= 0f && !AnOutfielderIsQuicker(plr.teamThis, time) && !AnOutfielderIsQuicker(plr.teamOther, time);
    }

    private RunToPA StayPut()
    {
        RunToPA stay = plrCtrl.moves.Run(plr.Position, true, "GuardGoalLine", 0f);
        stay.dontReachTarget = true;
        return stay;
    }

    private PlayerAction RunOut()
    {
        PlayerAction action = AIHelp.CreateMoveActionToBall(plr, false, BallArrivalRadius);
        if (action is RunToPA run)
        {
            run.dontReachTarget = true;
            plr.CrossFadeAnimState(AnimStates.GoalieMove, RunFadeTime);
            plr.SetAnimSpeed(FullRunAnimSpeed * plr.plrCurSpeed / plr.def_pursuitSpeed);
        }

        return action;
    }

    private PlayerAction BackToLine()
    {
        plr.PlayAnimState(AnimStates.MoveBack);
        Vector3 target = (goaliePosMin + goaliePosMax) * 0.5f;
        Player? opponent = plr.teamThis.NearestOpponentTo(plr.Position, out float opponentDistance);
        if (opponent != null && opponentDistance < AIHelp.FlatDistance(plr.Position, target))
        {
            target.X = Maths.Clamp((target.X + opponent.Position.X) * 0.5f, goaliePosMin.X, goaliePosMax.X);
        }

        return AIHelp.CreateMoveActionTo(plr, target, "GoalLine", 0f, true);
    }

    private void StepAlongLine()
    {
        Vector3 gap = GapToGuardPoint();
        float distance = gap.Length();
        float dt = GameManager.Instance.UpdateDeltaTime;
        if (dt > 0f && distance > 0f)
        {
            bool arrives = distance < maxUnscaledStepVel * dt;
            plr.Position += arrives ? gap : gap / distance * maxUnscaledStepVel * dt;
            plr.SetAnimSpeed(arrives
                ? stepAnimSpdScale * Maths.Sign(gap.X)
                : MathF.Min(moveAnimSpdScale * distance / dt + moveAnimSpdAdd, moveAnimSpdCap));
        }

        plr.PlayAnimState(AnimStates.GoalieStep);
    }

    /// <summary>This frame's wish to move, towards the point of his line nearest to where the ball is heading.</summary>
    private Vector3 GapToGuardPoint()
    {
        float widening = 0f;
        float urgency = 1f;
        if (Globals.ball.AttachedPlayer is { } holder && holder.teamThis != plr.teamThis)
        {
            float range = MathF.Abs(holder.Position.Z - plr.teamThis.OwnGoalPos().Z) / DangerDistance;
            if (range < 1f)
            {
                widening = WideningRate * range;
                urgency = Maths.Lerp(PointBlankUrgency, 1f, range);
            }
        }

        Vector3 from = Maths.Lerp(goaliePosReducedMin, goaliePosMin, widening);
        Vector3 to = Maths.Lerp(goaliePosReducedMax, goaliePosMax, widening);
        Vector3 gap = PhysicsUtils.ClosestPointOnLineSeg(from, to, minPos) - plr.Position;
        gap.X *= deltaXScale * plr.def_stepSpeed * urgency;
        return gap;
    }
}
