namespace Fieldora;

/// <summary>The state of a player who has no role yet.</summary>
public class AINullState(Player plr, AIPlayerController plrCtrl) : AIState(plr, plrCtrl)
{
    public override PlayerAction ActOnBall() => new NullPA(plr);

    public override PlayerAction ActNearBall() => new NullPA(plr);

    public override PlayerAction ActOffBall() => new NullPA(plr);
}
