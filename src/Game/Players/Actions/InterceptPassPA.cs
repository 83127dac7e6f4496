/*
 * Steers a receiver once a pass is on its way, until he can kick the ball, the ball goes elsewhere
 * or time runs out. Each frame OnApply keeps resetting timer2 while a through ball is still to be
 * kicked, otherwise lets CheckExit decide, and then moves him through RunOnToThroughBall or
 * MeetPass. Ending means setting canExit, which leaves the AI free to choose another action.
 */
namespace Fieldora;

/// <summary>Runs to meet a pass, or on to the user's through ball.</summary>
public class InterceptPassPA : PlayerAction
{
    private const float TimeoutNotSet = 999;
    private const float LongestRealTimeout = 100;

    public Vector3 target;
    public float thresholdSq;

    /// <summary>Seconds since the ball left the passer's foot.</summary>
    public float timer2;
    public Player? kickPlr;
    /// <summary>
    /// The value 999 marks a timeout not yet worked out. As it exceeds 100, CheckExit replaces it
    /// with the kick's duration times a scale, so 1.2 s at a scale of 1.5 gives 1.8 s.
    /// </summary>
    public float timeout = TimeoutNotSet;

    public InterceptPassPA(Player p, Vector3 v, float threshold, Player? kicker)
        : base(p)
    {
        target = v.WithY(0);
        thresholdSq = threshold * threshold;
        kickPlr = kicker;
        canExit = false;
        p.targetReached = false;
    }

    private bool IsOutOfReach => plr.SqDistXZTo(plr.targetPos) > thresholdSq;

    public override void OnApply()
    {
        bool throughBall = plr.teamThis == Globals.userTeam && plr.targetName == Player.ThroughBallTarget;
        if (throughBall && Ball.AttachedPlayer is { pendingKickTimer: > 0 } passer && passer.pendingPassPlr == plr)
        {
            timer2 = 0;
        }
        else
        {
            CheckExit(throughBall);
        }

        timer2 += Match.UpdateDeltaTime;
        // The through ball is tested before canExit, so that run goes on after canExit is set, for
        // as long as the action is applied.
        if (throughBall)
        {
            RunOnToThroughBall();
        }
        else if (canExit)
        {
            IdlePA.Step(plr);
            return;
        }
        else
        {
            MeetPass();
        }

        if (plr.CanKickBall())
        {
            Ball.passTargetPlayer = null;
            canExit = true;
        }
    }

    private void CheckExit(bool throughBall)
    {
        if (timeout > LongestRealTimeout)
        {
            timeout = Ball.lastKickDuration * InputManager.Instance.interceptPassTimeoutScale;
        }

        bool playing = Match.IsPlaying() || Match.SuddenDeathActive;
        bool touchedByAnother = kickPlr != null && Ball.LastPlayerToKick != kickPlr;
        if (Ball.passTargetPlayer != plr || Ball.AttachedPlayer != null || !playing || touchedByAnother)
        {
            canExit = true;
        }
        else if (timer2 >= timeout)
        {
            canExit = true;
            if (throughBall && kickPlr != null)
            {
                HandControlToReceiver();
            }
        }
    }

    private void HandControlToReceiver()
    {
        Player? controlled = plr.teamThis.HumanPlayer(true);
        if (plr.CanStateSwitchToBeControlled())
        {
            controlled?.EnableAIControl(true);
            plr.teamThis.humanPlrId = plr.id;
            plr.EnableAIControl(false);
            controlled = plr;
        }

        if (controlled != null)
        {
            InputManager.Instance.touchInterceptGo = Globals.ballGo;
        }
    }

    private void MeetPass()
    {
        // Aims afresh from the last kick each frame, so the point given to the constructor matters
        // only for a through ball.
        target = Ball.lastKickTarg.WithY(0);
        plr.SetTargetPos(target, "PassTarg");
        if (IsOutOfReach)
        {
            AIHelp.CreateMoveActionTo(plr, target, "PassIntercept", RunThreshold, true).Apply();
        }
        else
        {
            plr.SetTargetPos(plr.Position, plr.targetName);
            plr.targetReached = true;
        }
    }

    private void RunOnToThroughBall()
    {
        // A run that had already arrived goes for the ball, even when he is again beyond the
        // threshold.
        bool wasThere = plr.targetReached;
        plr.SetTargetPos(target, Player.ThroughBallTarget);
        if (!wasThere && IsOutOfReach)
        {
            AIHelp.CreateMoveActionTo(plr, target, Player.ThroughBallTarget, RunThreshold, true).Apply();
        }
        else
        {
            AIHelp.CreateMoveActionToBall(plr, true, -1).Apply();
            plr.targetReached = true;
        }

        // OnApply recognises a through ball by this name on the next frame, so it is put back
        // after a move action that may have set its own.
        plr.targetName = Player.ThroughBallTarget;
        if (plr.IsHumanPlayer)
        {
            plr.teamThis.ResetPickTimer(-1);
        }
    }
}
