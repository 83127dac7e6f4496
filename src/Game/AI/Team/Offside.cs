/*
 * Finds the second-deepest opponent by Z times AttackSign and tests positions against him;
 * CalcOffsideTrap fills in offsideTrapPlr, without which IsOffside returns false.
 */
namespace Fieldora;

// The offside line this side plays against.
public partial class Team
{
    /// <summary>The second-deepest opponent, normally the last defender in front of his keeper.</summary>
    public Player? offsideTrapPlr;
    public float offsideTrapZ;

    public void CalcOffsideTrap()
    {
        Player? deepest = null;
        Player? second = null;
        foreach (Player opponent in teamOther.players)
        {
            if (IsDeeper(opponent, deepest))
            {
                // The old deepest moves down before he is replaced. With AttackSign -1 and
                // opponents at -20, -48 and -30, deepest ends at -48 and second at -30.
                second = deepest;
                deepest = opponent;
            }
            else if (IsDeeper(opponent, second))
            {
                second = opponent;
            }
        }

        // A lone opponent serves as the line; with none, offsideTrapZ keeps its last value.
        offsideTrapPlr = second ?? deepest;
        if (offsideTrapPlr != null)
        {
            offsideTrapZ = offsideTrapPlr.Position.Z;
        }
    }

    /// <summary>
    /// Level with the defender is not offside, and his current position is used, not offsideTrapZ.
    /// </summary>
    public bool IsOffside(float z) =>
        offsideTrapPlr != null && z * AttackSign >= 0f && z * AttackSign > offsideTrapPlr.Position.Z * AttackSign;

    private bool IsDeeper(Player opponent, Player? than) =>
        than == null || opponent.Position.Z * AttackSign > than.Position.Z * AttackSign;
}
