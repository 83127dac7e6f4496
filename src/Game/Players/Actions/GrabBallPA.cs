namespace Fieldora;

/// <summary>A goalkeeper's run to gather the ball in his hands.</summary>
public class GrabBallPA(Player p) : PlayerAction(p)
{
    public PlayerAction moveTo = AIHelp.CreateMoveActionToBall(p, false, RunThreshold);

    public override void OnApply() => moveTo.OnApply();
}
