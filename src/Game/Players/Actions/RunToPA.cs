/*
 * Points the footballer at the target each frame, then halts him if he is within the threshold or
 * else animates and moves him.
 */
namespace Fieldora;

/// <summary>Runs to a point on the pitch, or along an offset from wherever the footballer stands.</summary>
public class RunToPA : PlayerAction
{
    public Vector3 target;
    public bool absolute;
    public string targetName = "";
    public float thresholdSq;

    /// <summary>Skips the arrival test.</summary>
    public bool dontReachTarget;

    public RunToPA(Player p, Vector3 v, bool abs, string name, float threshold)
        : base(p) => Aim(v, abs, name, threshold);

    /// <summary>
    /// The threshold is squared here to match SqDistXZTo, so 0.02 becomes 0.0004; the arrival test
    /// is switched back on too.
    /// </summary>
    public void Aim(Vector3 v, bool abs, string name, float threshold) =>
        (target, absolute, targetName, thresholdSq, dontReachTarget) = (v.WithY(0), abs, name, threshold * threshold, false);

    public override void OnApply()
    {
        // An offset is added to his current position each frame, so it moves along with him as a
        // direction rather than a fixed spot.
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
            // Stepping and backing goalkeepers keep their animation.
            plr.CrossFadeAnimState(AnimStates.GoalieMove);
        }
    }
}
