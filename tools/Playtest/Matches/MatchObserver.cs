/*
 * Turns a running match into figures by comparing each frame with what was remembered from earlier
 * ones. Watch must be called once per frame, since each call adds one FrameTime to the timers.
 * Counts go into the MatchFigures passed in, while the two scores stay here for the caller to read
 * afterwards. Holder, passer, shooter and timers belong to one match, so each match needs its own
 * observer.
 */
namespace Fieldora.Playtest;

/// <summary>Watches one match frame by frame, as a statistician in the stand would.</summary>
public sealed class MatchObserver(MatchFigures figures)
{
    private const float FrameTime = 1f / Clock.FramesPerSecond;
    private const float RestingSpeed = 0.1f;

    /// <summary>
    /// Outfield players whose current slide has been counted.
    /// </summary>
    private readonly HashSet<Player> sliders = [];

    private MatchState lastState;
    private Player? lastHolder;
    private Player? passer;
    private Player? shooter;
    /// <summary>
    /// Starts from the static counter's present value, so that shots before this observer existed
    /// are not counted.
    /// </summary>
    private int shotCount = Ball.ShotCount;
    private float stoppedFor;
    private float deadFor;

    public int UserGoals { get; private set; }

    public int CpuGoals { get; private set; }

    public void Watch()
    {
        GameManager match = GameManager.Instance;
        Ball ball = Globals.ball;
        (UserGoals, CpuGoals) = (Globals.userTeam.score, Globals.cpuTeam.score);
        CheckPositions(ball);
        TimeDelays(match, ball);
        CountShots(match, ball);
        CountPossession(ball);
        CountCpuSlides();

        // Counts a restart only on the frame its state is entered, however long it then lasts.
        if (match.matchState != lastState && MatchFigures.Restarts.TryGetValue(match.matchState, out string? restart))
        {
            figures.Add(restart);
        }

        lastState = match.matchState;
    }

    private static void CheckPositions(Ball ball)
    {
        if (!ball.Position.AllFinite)
        {
            Log.Error("The ball's position is not a number.");
        }

        GameManager.ForEachPlayer(static player =>
        {
            if (!player.Position.AllFinite)
            {
                Log.Error($"The position of {player.Name} is not a number.");
            }
        });
    }

    private void TimeDelays(GameManager match, Ball ball)
    {
        bool inPlay = match.matchState == MatchState.InPlay;
        stoppedFor = inPlay || match.matchState is MatchState.None or MatchState.OffPlay ? 0f : stoppedFor + FrameTime;
        deadFor = inPlay && ball.AttachedPlayer == null && ball.Velocity.Length() < RestingSpeed ? deadFor + FrameTime : 0f;
        // The running time is sent every frame; only the largest is kept, so the peak outlives the
        // reset to zero.
        figures.Add("longest_stoppage_s", stoppedFor);
        figures.Add("longest_dead_ball_s", deadFor);
    }

    private void CountShots(GameManager match, Ball ball)
    {
        // A new shot replaces any still pending. Later, the first other player to gain the ball
        // settles it: a save if that is the opposing keeper in open play, otherwise nothing.
        if (Ball.ShotCount != shotCount)
        {
            shotCount = Ball.ShotCount;
            shooter = ball.LastPlayerToKick;
            figures.Add("shots");
            figures.Add("user_shots", shooter?.teamThis == Globals.userTeam ? 1 : 0);
        }
        else if (shooter != null && ball.LastPlayerToAttach is { } next && next != shooter)
        {
            figures.Add("saves", next.isGoalie && next.teamThis != shooter.teamThis && match.matchState == MatchState.InPlay ? 1 : 0);
            shooter = null;
        }
    }

    /// <summary>A keeper's slide is a save, and no tackle.</summary>
    private void CountCpuSlides()
    {
        foreach (Player player in Globals.cpuTeam.players)
        {
            if (!player.IsSliding)
            {
                sliders.Remove(player);
            }
            else if (!player.isGoalie && sliders.Add(player))
            {
                // Add on the set succeeds only on a slide's first frame, and the removal above
                // lets the player's next slide count again.
                figures.Add("cpu_slides");
            }
        }
    }

    private void CountPossession(Ball ball)
    {
        if (ball.passTargetPlayer != null)
        {
            // Remembered while the pass has a target, so that the passer is known when someone
            // gains the ball.
            passer = ball.LastPlayerToKick;
        }

        // A loose ball leaves lastHolder as it was, so a player who regains his own ball counts as
        // no change.
        if (ball.AttachedPlayer is not { } holder || holder == lastHolder)
        {
            return;
        }

        if (GameManager.Instance.matchState == MatchState.InPlay)
        {
            // A pass needs a different player of the same side to receive it, with no other kick
            // since. Adding 0 leaves the total unchanged.
            figures.Add("passes", passer != holder && passer?.teamThis == holder.teamThis && passer == ball.LastPlayerToKick ? 1 : 0);
            figures.Add("turnovers", lastHolder?.teamThis == holder.teamOther ? 1 : 0);
        }

        (lastHolder, passer) = (holder, null);
    }
}
