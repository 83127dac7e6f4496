namespace Fieldora;

/// <summary>Base of the drivers that steer a side's tactics during a match; it tracks who has the ball and for how long.</summary>
public class TeamUpdateBase : Behaviour
{
    public enum BallTeam
    {
        None = -1,
        Us,
        Them,
    }

    public Team team = null!;
    public TeamSetup teamSetup = null!;
    public GameManager gm = null!;
    public Ball ball = null!;
    public Player? ballPlr;
    public BallTeam prevBallTeam = BallTeam.None;
    public BallTeam ballTeam = BallTeam.None;
    public float ballTeamTimer;
    public float depth;

    /// <summary>Refreshes the ball state; false when the driver must leave the side alone this frame.</summary>
    public bool OnUpdate()
    {
        if (team == null)
        {
            team = teamSetup.team;
        }

        if (team == null)
        {
            return false;
        }

        gm = GameManager.Instance;
        ball = Globals.ball;
        ballPlr = ball.AttachedPlayer;
        if (gm.isPaused || GameMenuPauseFormation.IsVisible())
        {
            return false;
        }

        BallTeam holder = ballPlr == null ? BallTeam.None : ballPlr.teamThis == team ? BallTeam.Us : BallTeam.Them;
        if (holder == ballTeam)
        {
            ballTeamTimer += GameManager.Instance.DeltaTime;
        }
        else
        {
            ballTeamTimer = 0f;
            prevBallTeam = ballTeam;
            ballTeam = holder;
        }

        depth = team.attackDepth;
        return true;
    }

    protected override void OnStart()
    {
        team = GetComponent<Team>()!;
        teamSetup = GetComponent<TeamSetup>()!;
    }
}
