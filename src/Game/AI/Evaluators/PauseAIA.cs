/*
 * Scores a brief standstill by the distance to the nearest opponent and supplies the pause to go
 * with it.
 */
namespace Fieldora;

/// <summary>Standing still for a moment while no opponent is near.</summary>
public class PauseAIA(Player plr) : AIAction(plr)
{
    private const float PressedWithin = 3f;
    private const float RelaxingRange = 10f;
    private const float ShortestPause = 0.2f;
    private const float LongestPause = 1f;

    protected override void DoCalc()
    {
        Side.NearestOpponentTo(Here, out float distance);
        // 0 with an opponent within 3, 0.5 at 8, and 1 from 13 onwards.
        SetScore(AITactics.AC.Pause, 1f - AIHelp.ScaledCoeff(distance - PressedWithin, RelaxingRange));
        // A pause already under way is kept, so re-evaluating does not restart it with a new
        // length.
        plrAction = plr.aiCtrl.currPA as PausePA ?? new PausePA(plr, Rng.Range(ShortestPause, LongestPause));
    }
}
