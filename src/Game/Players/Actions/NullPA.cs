/*
 * Leaves the footballer untouched while Apply still advances the timers.
 */
namespace Fieldora;

/// <summary>Does nothing.</summary>
public class NullPA(Player p) : PlayerAction(p)
{
    public override void OnApply()
    {
    }
}
