namespace Fieldora;

/// <summary>Runs into onside places from which to shoot or to take a pass.</summary>
public class AIOffensiveState(Player plr, AIPlayerController plrCtrl) : AIState(plr, plrCtrl)
{
    private const float FetchOutrightScore = 0.2f;
    private const float Margin = 1.2f;
    private const float ArrivalRadius = 0.05f;

    public override PlayerAction? ActOffBall()
    {
        bool underAttack = AIHelp.IsOpponentAttacking(plr);
        if (underAttack && plr.formationPlrType != PlayerSetup.PlayerTypes.Forward)
        {
            return plrCtrl.SwitchStateDoAct(new AIDefendState(plr, plrCtrl));
        }

        return Frozen ?? (!underAttack && InPlay ? FetchIfAbove(FetchOutrightScore) : null) ?? RunInSupport();
    }

    private PlayerAction RunInSupport()
    {
        (Vector3 target, string name) = FindSupportPosition(plr.teamThis);
        return CheckMaintainIdle(AIHelp.CreateMoveActionTo(plr, target, name, ArrivalRadius, true));
    }

    private (Vector3 Target, string Name) FindSupportPosition(Team team)
    {
        Vector3 target = AIHelp.GetShotPos(plr);
        if (AIHelp.FoundPos && !team.IsOffside(target.Z))
        {
            return (target, "ShotPos");
        }

        target = AIHelp.GetPassPos(plr);
        if (AIHelp.FoundPos && !team.IsOffside(target.Z))
        {
            return (target, "PassPos");
        }

        target = plr.aiTactics.GetWithinAreaPos(plr.Position, Margin);
        return team.IsOffside(target.Z)
            ? (target with { Z = team.offsideTrapZ - Margin * team.AttackSign }, "NotOffsidePos")
            : (target, "EdgeOfAreaPos");
    }
}
