namespace Fieldora;

/// <summary>Kicks the ball as soon as the footballer can reach it.</summary>
public class KickBallPA(Player p, Vector3 v, bool abs, KickTypes kt, Player? targ, float pwr) : PlayerAction(p)
{
    /// <summary>How long after the pass arrives its receiver may not dawdle.</summary>
    private const float ReceiverAlertTime = 3;

    /// <summary>A point on the pitch when <see cref="absolute"/>, otherwise the kick vector.</summary>
    public Vector3 target = v;
    public Player? passTarget = targ;
    public bool absolute = abs;
    public float power = pwr;
    public KickTypes kickType = kt;

    public Vector3 Target() => target;

    public Player? PassTarget() => passTarget;

    public override void OnApply()
    {
        if (!plr.CanKickBall())
        {
            return;
        }

        plr.KickBall(absolute ? target - Ball.Position : target, power, kickType, passTarget);
        passTarget?.aiTactics.Disable(AITactics.AC.Pause, Ball.lastKickDuration + ReceiverAlertTime);
    }
}
