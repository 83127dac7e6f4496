namespace Fieldora;

/// <summary>Holds a footballer still while a debugging switch forbids his AI state.</summary>
public class debugDisallowedPA(Player p) : PlayerAction(p)
{
    public override void OnApply()
    {
        plr.MoveToSelf();
        if (!AIPlayerController.inActPhase)
        {
            plr.lookAtMode = Player.LookAtModes.Off;
        }
    }
}
