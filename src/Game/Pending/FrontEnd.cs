/*
 * Supplies the squad screen's sort modes and a team rating that is the same for any team.
 */
namespace Fieldora;

public sealed partial class BigPlayerView : Behaviour
{
    public static bool Active => false;

    public void Init() { }
}

public sealed partial class GameMenuSquad : FEMenu
{
    /// <summary>
    /// Position follows None = -1 and is therefore 0, with Upgrades at 3; the negative values
    /// cannot serve as indices.
    /// </summary>
    public enum ScrollSort { Invalid = -2, None = -1, Position, Rarity, Rating, Upgrades }

    public static string exitMenuName = "Menus";

    public static bool ReInitOnActivateMenu { get; set; }

    public static bool IsAnyUpgradeAvailable() => false;
    public static void OnDangleDropEnd(FEPlayer fePlr) { }
}

public sealed partial class TeamRatingBar : Behaviour
{
    /// <summary>
    /// Reads none of its arguments, so even a null team gets an AverageTotal of 52.
    /// </summary>
    public static Ratings? CalcRatings(Team? team, int selectedPlrInd, PlayerSetup?[]? plrSetups) => new();
    public static Ratings? CalcRatings(int teamInd, int selectedPlrInd, PlayerSetup?[]? plrSetups) => new();

    public sealed partial class Ratings
    {
        public int AverageTotal = 52;
    }
}
