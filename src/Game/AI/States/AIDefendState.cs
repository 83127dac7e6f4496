namespace Fieldora;

/// <summary>Blocks, marks, tackles and holds position.</summary>
public class AIDefendState(Player plr, AIPlayerController plrCtrl) : AIState(plr, plrCtrl)
{
    public override PlayerAction? ActOffBall() => plr.formationPlrType switch
    {
        PlayerSetup.PlayerTypes.Defender or PlayerSetup.PlayerTypes.Midfielder => Frozen ?? Defend(),
        PlayerSetup.PlayerTypes.Forward => plrCtrl.SwitchStateDoAct(new AIOffensiveState(plr, plrCtrl)),
        PlayerSetup.PlayerTypes.Goalie => plrCtrl.SwitchStateDoAct(new AIGoalKeeperState(plr, plrCtrl)),
        _ => Frozen ?? CheckMaintainIdle(plrCtrl.moves.Idle()),
    };

    private PlayerAction? Defend()
    {
        List<AIAction> candidates = plrCtrl.NewCandidates();
        AddCovering(candidates);
        if (InPlay)
        {
            candidates.Add(plrCtrl.tackleAIA.Calc());
            if (AIPlayerController.CanFetchBall(plr))
            {
                candidates.Add(plrCtrl.fetchBallAIA.Calc());
            }
        }

        candidates.Add(plrCtrl.guardAreaAIA.Calc());
        return Pick(candidates);
    }
}
