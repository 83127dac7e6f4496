namespace Fieldora;

public partial class Player
{
    private const int MaxDistractionRepeats = 4;

    private static readonly AnimStates[] PenaltyIdles =
    [
        AnimStates.GoalieMove, AnimStates.GoalieDistractDanceEnter, AnimStates.GoalieDistractQorrEnter,
        AnimStates.GoalieDistractWaveEnter,
    ];

    /// <summary>The normalised time by which a dive reaches the ball.</summary>
    public float goalieTarMatchEnd = 0.2f;
    public BodyPart goalieSaveAvatarTarget;
    public Vector3 goalieSaveTargetPos;
    public int goalieMinI;
    public float goalieMinDist;

    /// <summary>The keeper will dive the wrong way at the next penalty.</summary>
    public static bool GK_PenaltyWrongWay { get; set; }

    public float goalieSaveMaxTime => 3;

    /// <summary>
    /// Finds where the ball is predicted to be just behind the guard line from <paramref name="p0"/> (smaller x) to
    /// <paramref name="p1"/>; when it will not get there, the ball's own position with an index of -1.
    /// </summary>
    public void GetSaveTargetPos(Vector3 p0, Vector3 p1, out int minI, out float minDist, out Vector3 minPos)
    {
        Vector3 towardsGoal = Vector3.Cross(p1 - p0, Vector3.Up).Normalised * Maths.Sign(p0.Z);
        minI = -1;
        minDist = float.MaxValue;
        ReadOnlySpan<Vector3> flight = Ball.rb.FuturePositions;
        for (int i = 0; i < flight.Length; i++)
        {
            float depth = Vector3.Dot(flight[i] - p0, towardsGoal);
            if (depth >= 0 && depth < minDist)
            {
                minDist = depth;
                minI = i;
            }
        }

        minPos = minI < 0 ? Ball.Position : flight[minI];
        minDist = MathF.Abs(Vector3.Dot(minPos - p0, towardsGoal));
        if (GK_PenaltyWrongWay && Ball.DeferClearInKickTo.LastKickWasPenalty)
        {
            minPos.X = -minPos.X;
        }
    }

    /// <summary>Clowns about on the line to put the taker off, until the restart tells him the kick is coming.</summary>
    public void PlayerStateGoaliePenalty()
    {
        MoveToTarget();
        if (playerSubState == 0)
        {
            playerSubState = 1;
            miscCounter0 = 0;
            PickDistraction();
        }
        else if (playerSubState > 1)
        {
            CrossFadeAnimState(AnimStates.GoalieStep);
        }
        else if (HasFinishedRepeats())
        {
            PickDistraction();
        }
    }

    private void PickDistraction()
    {
        AnimStates idle = PickOtherThanCurrent(PenaltyIdles);
        miscCounter0 = idle == AnimStates.GoalieMove ? 1 : Rng.Range(0, MaxDistractionRepeats + 1);
        CrossFadeAnimState(idle);
        SetAnimSpeed(0);
    }
}
