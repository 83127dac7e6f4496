namespace Fieldora;

/// <summary>Holding the centre of his area: what a player does when nothing else calls.</summary>
public class GuardAreaAIA(Player plr) : AIAction(plr)
{
    private const float RawScore = 0.05f;
    private const float ArrivalRadius = 0.4f;

    protected override void DoCalc()
    {
        if (GameManager.Instance.matchState is MatchState.OutGoalkick or MatchState.OutGoalieHold)
        {
            return;
        }

        Vector3 centre = plr.aiTactics.GetCentreOfAreaPos(recalc: true, Side.attackDepth);
        SetScore(AITactics.AC.GuardArea, RawScore);
        plrAction = AIHelp.CreateMoveActionTo(plr, centre, "GuardArea", ArrivalRadius, true);
    }
}
