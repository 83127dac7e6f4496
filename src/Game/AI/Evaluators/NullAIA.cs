namespace Fieldora;

/// <summary>Doing nothing: the choice when there is no other.</summary>
public class NullAIA(Player plr) : AIAction(plr)
{
    protected override void DoCalc()
    {
        score = 0f;
        plrAction = plr.aiCtrl.moves.Idle();
    }
}
