/*
 * Idles the footballer each frame and sets exit once timer reaches duration.
 */
namespace Fieldora;

/// <summary>Stands still for a time.</summary>
public class PausePA : PlayerAction
{
    public PausePA(Player p, float dur)
        : base(p) => duration = dur;

    public override void OnApply()
    {
        exit |= HasExpired();
        IdlePA.Step(plr);
    }
}
