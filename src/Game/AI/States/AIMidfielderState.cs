namespace Fieldora;

/// <summary>Holds the middle until his side goes forward.</summary>
public class AIMidfielderState(Player plr, AIPlayerController plrCtrl) : AIState(plr, plrCtrl)
{
    private static bool IsAttackingSetPiece =>
        GameManager.Instance.matchState is MatchState.OutCornerkick or MatchState.OutDirectFreekick or MatchState.OutPenaltykick;

    public override PlayerAction? ActOffBall()
    {
        if (AIHelp.IsOpponentAttacking(plr))
        {
            if (plr.formationPlrType == PlayerSetup.PlayerTypes.Defender)
            {
                return plrCtrl.SwitchStateDoAct(new AIDefendState(plr, plrCtrl));
            }
        }
        else if (plr.formationPlrType is PlayerSetup.PlayerTypes.Midfielder or PlayerSetup.PlayerTypes.Forward
            && (IsAttackingSetPiece || plr.tacticsOffensive))
        {
            return plrCtrl.SwitchStateDoAct(new AIOffensiveState(plr, plrCtrl));
        }

        return Frozen ?? TakeUpPosition();
    }

    private PlayerAction? TakeUpPosition()
    {
        List<AIAction> candidates = plrCtrl.NewCandidates();
        candidates.Add(AIHelp.IsMyTeamInControl(plr) ? plrCtrl.guardAIA.Calc() : plrCtrl.guardAreaAIA.Calc());
        return Pick(candidates);
    }
}
