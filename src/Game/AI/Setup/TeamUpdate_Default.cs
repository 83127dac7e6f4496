namespace Fieldora;

/// <summary>Moves a side's aggression towards targets that depend on who has the ball and where.</summary>
public class TeamUpdate_Default : TeamUpdateBase
{
    private const float BlendPeriod = 1f / 60f;

    // X, Y and Z are the targets at attack depth 0, 0.5 and 1; W is the share of the gap closed each blend period.
    public Vector4 weHaveAggro = new(0.5f, 0.5f, 0.5f, 1f);
    public Vector4 theyHaveAggro = new(0.5f, 0.5f, 0.5f, 1f);
    public Vector4 looseBallAggro = new(0.5f, 0.5f, 0.5f, 1f);

    // Seconds before the side reacts to a change of possession.
    public float weHaveAggroDelay;
    public float theyHaveAggroDelay;
    public float looseBallAggroDelay;

    /// <summary>The next aggression. A negative target is a factor on the current value.</summary>
    public static float AggroLerp(float aggro, Vector4 vec, float t)
    {
        float target = TeamSetup.TempoAggroLerp(vec.AsVector3(), t);
        return Maths.Lerp(aggro, target < 0f ? -target * aggro : target, vec.W * GameManager.Instance.DeltaTime / BlendPeriod);
    }

    protected override void OnFrame()
    {
        if (OnUpdate())
        {
            BallTeam actedOn = ballTeamTimer < ResponseTo(ballTeam).Delay ? prevBallTeam : ballTeam;
            team.aggro = AggroLerp(team.aggro, ResponseTo(actedOn).Targets, depth);
        }
    }

    private (Vector4 Targets, float Delay) ResponseTo(BallTeam holder) => holder switch
    {
        BallTeam.Us => (weHaveAggro, weHaveAggroDelay),
        BallTeam.Them => (theyHaveAggro, theyHaveAggroDelay),
        _ => (looseBallAggro, looseBallAggroDelay),
    };
}
