namespace Fieldora;

/// <summary>The geometry of one free kick: the spot, the taker's place, the wall and the way over it.</summary>
public sealed class FreeKick
{
    public const int WallSize = 4;

    private const float EdgeMargin = 2;
    private const float RunUpLength = 2.2f;
    private const float RunUpAngle = 30;
    private const float WallRange = 35;
    private const float WallDistance = 9.2f;
    private const float WallPlayerRadius = 0.95f;

    /// <summary>How far behind the goal the cursor runs when shooting over a wall.</summary>
    private const float ShotOvershoot = 4;

    public FreeKick(Team takers, Vector3 foulPosition, bool direct)
    {
        Takers = takers;
        Direct = direct;
        Spot = AIHelp.ClampOnPitch(foulPosition, EdgeMargin).WithY(Globals.ballColRadius);
        Goal = takers.OtherGoalPos().WithY(0);
        GoalDistance = Vector3.Distance(Goal, Spot);

        Vector3 behindBall = Spot - (Goal - Spot).Normalised * RunUpLength;
        StandPoint = MathMisc.RotatePointXZ(behindBall, Spot, behindBall.X > 0 != behindBall.Z < 0 ? -RunUpAngle : RunUpAngle);
        KeeperTakes = !direct && PitchLines.IsInPenaltyArea(Spot, takers.endDefend, 0) && takers.IsPlayerPlaying(takers.players[0]);
    }

    public Team Takers { get; }

    public Team Defenders => Takers.teamOther;

    public bool Direct { get; }

    public Vector3 Spot { get; }

    public Vector3 Goal { get; }

    public float GoalDistance { get; }

    public Vector3 StandPoint { get; }

    public bool KeeperTakes { get; }

    public List<Player> Wall { get; } = new(WallSize);

    public RestartRange Range { get; private set; } = RestartRange.FreeKick;

    /// <summary>The height at which the taker gets the ball past the wall.</summary>
    public float WallClearance { get; set; }

    /// <summary>Whether the kick, as it is aimed now, is a shot at goal.</summary>
    public bool IsShot { get; private set; }

    public Hud.MatchEvent Banner => Direct ? Hud.MatchEvent.DirectFreeKick : Hud.MatchEvent.IndirectFreeKick;

    public bool NeedsWall(Vector3 firstAim) =>
        Direct && GoalDistance < WallRange && (firstAim - Goal).WithY(0).Length() <= Range.MaxDistance;

    /// <summary>
    /// Lines the first outfield defenders up, the second of them between ball and goal, and makes the kick a shot.
    /// </summary>
    public void BuildWall()
    {
        Vector3 toGoal = (Goal - Spot).WithY(0).Normalised;
        var across = new Vector3(toGoal.Z, 0, -toGoal.X);
        foreach (Player defender in Defenders.players.Skip(1).Take(WallSize))
        {
            defender.SetTargetPos(Spot + toGoal * WallDistance + across * (Wall.Count - 1), "");
            defender.PlayerStateSet(Player.PlayerStates.MoveToTarget);
            defender.PlayerStateQueue(Player.PlayerStates.FreeKickWall);
            Wall.Add(defender);
        }

        float reach = GoalDistance + ShotOvershoot;
        Range = Range with { MinDistance = reach, MaxDistance = reach, Span = reach };
    }

    /// <summary>Takes this frame's aim and gives the flight time, moved a little towards one that just clears the wall.</summary>
    public float Aim(Vector3 aim, float flightTime, float step)
    {
        float baseTime = Range.FlightTime(Vector3.Distance(aim, Globals.ball.Position));
        if (flightTime < 0)
        {
            flightTime = baseTime;
        }

        if (Wall.Count == 0)
        {
            IsShot = IsAimedAtGoal(aim);
            return flightTime;
        }

        float? wallShare = ShareOfWayToWall(aim);
        IsShot = wallShare == null;
        if (wallShare is not { } share)
        {
            return flightTime > baseTime ? MathF.Max(baseTime, flightTime - step) : flightTime;
        }

        if (HeightAt(aim, share, flightTime) is not { } height || Maths.Approximately(height, WallClearance))
        {
            return flightTime;
        }

        return height < WallClearance ? flightTime + step : flightTime - step;
    }

    private bool IsAimedAtGoal(Vector3 aim)
    {
        Vector3 kick = (aim - Spot).WithY(0);
        if (kick.Length() < GoalDistance || kick.Z * (Goal.Z - Spot.Z) <= 0)
        {
            return false;
        }

        float xAtGoalLine = Spot.X + kick.X * (Goal.Z - Spot.Z) / kick.Z;
        return MathF.Abs(xAtGoalLine) <= MathF.Abs(Globals.pitchDatumPost0.X);
    }

    /// <summary>How far along the kick the first wall player in its way stands, if there is one.</summary>
    private float? ShareOfWayToWall(Vector3 aim)
    {
        float? nearest = null;
        foreach (Player defender in Wall)
        {
            float distance = MathMisc.PointToWithinLineSegDistXZ(
                Spot.WithY(0), aim.WithY(0), defender.Position.WithY(0), out float share);
            if (distance <= WallPlayerRadius && (nearest == null || share < nearest))
            {
                nearest = share;
            }
        }

        return nearest;
    }

    /// <summary>The ball's height just before it has covered the given share of the way.</summary>
    private float? HeightAt(Vector3 aim, float share, float flightTime)
    {
        Vector3 kick = (aim - Spot).WithY(0);
        ReadOnlySpan<Vector3> flight = Globals.ball.PredictFuturePositionsFromRest(aim - Spot, flightTime);
        for (int step = 1; step < flight.Length; step++)
        {
            if (Vector3.Dot(flight[step] - Spot, kick) >= share * kick.LengthSquared())
            {
                return flight[step - 1].Y;
            }
        }

        return null;
    }
}
