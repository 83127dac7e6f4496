namespace Fieldora;

/// <summary>Runs to a point on the pitch, or along an offset from wherever the footballer stands.</summary>
public class RunToPA(Player p, Vector3 v, bool abs, string name, float threshold) : PlayerAction(p)
{
    public Vector3 target = v.WithY(0);
    public bool absolute = abs;
    public string targetName = name;
    public float thresholdSq = threshold * threshold;

    /// <summary>Skips the arrival test.</summary>
    public bool dontReachTarget;

    public override void OnApply()
    {
        plr.SetTargetPos(absolute ? target : target + plr.Position, targetName);
        if (!dontReachTarget && plr.SqDistXZTo(plr.targetPos) <= thresholdSq)
        {
            plr.SetTargetPos(plr.Position, targetName);
            plr.targetReached = true;
            return;
        }

        if (!AIPlayerController.inActPhase)
        {
            Animate();
        }

        plr.MoveToTarget();
    }

    private void Animate()
    {
        if (!plr.isGoalie)
        {
            plr.CrossFadeAnimState(AnimStates.Move);
        }
        else if (plr.iHaveBall && Ball.attachedToHands)
        {
            plr.CrossFadeAnimState(AnimStates.GoalieMoveBall);
        }
        else if (plr.animState is not (AnimStates.GoalieMove or AnimStates.GoalieStep or AnimStates.MoveBack))
        {
            plr.CrossFadeAnimState(AnimStates.GoalieMove);
        }
    }
}
