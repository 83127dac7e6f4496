namespace Fieldora;

/// <summary>A footballer's running record: costs, injuries, cards and bans.</summary>
public class PlayerStats : Component
{
    public enum Cards { None, Yellow, Yellows_x_2, StraightRed }

    public int buyCost;
    public int sellCost;
    public bool transferListed;
    public float seasonInjuries;
    public Cards cards;
    public int bannedFor;
    public int seasonYellowCards;
    public int seasonRedCards;
    public Player plr = null!;

    /// <summary>Copies the record, but not whose record it is.</summary>
    public void CopyTo(PlayerStats dest)
    {
        dest.buyCost = buyCost;
        dest.sellCost = sellCost;
        dest.transferListed = transferListed;
        dest.seasonInjuries = seasonInjuries;
        dest.cards = cards;
        dest.bannedFor = bannedFor;
        dest.seasonYellowCards = seasonYellowCards;
        dest.seasonRedCards = seasonRedCards;
    }
}
