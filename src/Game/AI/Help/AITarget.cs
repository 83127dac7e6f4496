namespace Fieldora;

/// <summary>A scored place for a player: where he stands at a set piece, or where a pass could reach him.</summary>
public class AITarget
{
    public Player plr = null!;
    public Vector3 pos;
    public float score;
    public float dist;
}
