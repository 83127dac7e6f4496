/*
 * Builds a long kick to one side of the line to the other goal, and scores it only when the ball
 * is near the own goal with an opponent close to it.
 */
namespace Fieldora;

/// <summary>Hoofing the ball diagonally upfield when an opponent closes in near the own goal.</summary>
public class ClearAIA(Player plr) : AIAction(plr)
{
    private const float OwnHalfRange = 50f;
    private const float PressedWithin = 10f;
    private const float DangerRange = 20f;
    private const float Angle = 45f;
    private const float Length = 50f;
    private const float Power = 2f;

    protected override void DoCalc()
    {
        Vector3 ownGoal = Side.OwnGoalPos();
        float fromOwnGoal = AIHelp.FlatDistance(ownGoal, Globals.ball.Position);
        Side.NearestOpponentTo(Globals.ball.Position, out float pressure);
        bool pressed = fromOwnGoal < OwnHalfRange && pressure < PressedWithin;
        // Without pressure the raw score is -1, but the kick is still worked out and stored.
        float raw = pressed ? AIHelp.ScaledCoeff(fromOwnGoal, DangerRange) : NotApplicable;

        float upfield = AIHelp.Bearing(Side.OtherGoalPos() - Here);
        Vector3 left = AIHelp.FromBearing(upfield - Angle) * Length;
        Vector3 right = AIHelp.FromBearing(upfield + Angle) * Length;
        // Both kicks are 50 long, 45 degrees either side of upfield. The one ending farther from
        // the own goal wins, which for a player off the middle is the kick towards his own flank.
        Vector3 kick = Vector3.DistanceSquared(ownGoal, Here + left) > Vector3.DistanceSquared(ownGoal, Here + right) ? left : right;

        SetScore(AITactics.AC.Clear, AIHelp.CheckKickSuccess(plr, kick, raw));
        plrAction = new KickBallPA(plr, kick, false, KickTypes.Clear, null, Power);
    }
}
