namespace Fieldora;

public partial class Ball
{
    private const float MinGoalThreatDepth = 35;

    public float minPredictGoalVeloc = 1;

    /// <summary>Half the width of the band around the goal mouth in which a goal is predicted.</summary>
    public float futureGoalMaxX = 6;
    public float futureGoalBlockPlrRadius = 1.25f;

    /// <summary>Seconds until the ball crosses the line near the goal with nobody in its way, or -1.</summary>
    public float predictedGoalIn { get; set; } = -1;

    /// <summary>The time to a goal, or -1; the out value is the time of the crossing whoever stands in the way.</summary>
    public float CheckForPossibleFutureGoal(out float timeExludingBlockingPlayers)
    {
        timeExludingBlockingPlayers = -1;
        if (AttachedPlayer is not null || Velocity.Length() <= minPredictGoalVeloc
            || MathF.Abs(Position.Z) < MinGoalThreatDepth || MathF.Abs(Position.X) > futureGoalMaxX
            || rb.FuturePositions is not { } flight)
        {
            return -1;
        }

        int crossing = Array.FindIndex(flight, static point => MathF.Abs(point.Z) >= Globals.playingHalfH);
        if (crossing < 1 || MathF.Abs(flight[crossing].X) > futureGoalMaxX)
        {
            return -1;
        }

        timeExludingBlockingPlayers = crossing * Match.FixedDeltaTime;
        ReadOnlySpan<Vector3> approach = flight.AsSpan(1..crossing);
        return Blocks(Globals.teams[0], approach) || Blocks(Globals.teams[1], approach) ? -1 : timeExludingBlockingPlayers;
    }

    /// <summary>The path the ball would fly if it were kicked now; the ball itself is left as it was, but not kinematic.</summary>
    public Vector3[] PredictFuturePositionsFromRest(Vector3 dstVec, float kickTime)
    {
        (Vector3 velocity, Vector3 spin, float groundOffTime) = (Velocity, AngVelocity, groundCollisionOffTimer);
        Velocity = Vector3.Zero;
        AddForce(rb.GetLaunchVel(dstVec, kickTime));
        rb.isKinematic = false;
        groundCollisionOffTimer = groundCollisionOffTimerInit;
        Vector3[] path = [.. rb.FuturePositions!];

        (Velocity, AngVelocity, groundCollisionOffTimer) = (velocity, spin, groundOffTime);
        rb.Wake();
        return path;
    }

    public Vector3 GetFuturePosition(float time) =>
        rb.FuturePositions is { } flight ? flight[(int)Maths.Clamp(time / Match.FixedDeltaTime, 0, flight.Length - 1)] : Position;

    private void UpdateGoalPrediction()
    {
        if (predictedGoalIn >= 0 || Velocity.Length() >= minPredictGoalVeloc)
        {
            PredictGoal();
        }
    }

    private void PredictGoal()
    {
        predictedGoalIn = CheckForPossibleFutureGoal(out float crossingTime);
        if (crossingTime >= 0)
        {
            ReplayManager.RecorddEventIfNotSet(ReplayManager.EventType.NearMiss);
        }
    }

    /// <summary>Whether an outfield player stands on the path; the keeper heads the playing list and is left out.</summary>
    private bool Blocks(Team? team, ReadOnlySpan<Vector3> path)
    {
        for (int i = team?.PlayingPlayer(0) is null ? 0 : 1; i < team?.players.Count; i++)
        {
            foreach (Vector3 point in path)
            {
                if (team.players[i].SqDistXZTo(point) < futureGoalBlockPlrRadius * futureGoalBlockPlrRadius)
                {
                    return true;
                }
            }
        }

        return false;
    }
}
