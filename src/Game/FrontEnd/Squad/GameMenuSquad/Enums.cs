/*
 * Names the states that the squad screen's carrying, dropping, card lists and strip sorting switch
 * on.
 */
namespace Fieldora;

public sealed partial class GameMenuSquad
{
    public enum SelModes
    {
        None,
        CarryingPlr,
        Disabled,
    }

    public enum SquadPlrLists
    {
        None,
        Pitch,
        ScrollSelectable,
        ScrollUnselectable,
    }

    public enum CarryTransitions
    {
        None,
        DropToScroll,
        DropToPitch,
        DropToPitch_Swap,
    }

    public enum ScrollSort
    {
        /// <summary>
        /// Lies outside the range that sortCollectablePlrInds sorts by; None lies inside, and its
        /// equal keys leave catalogue order.
        /// </summary>
        Invalid = -2,
        None = -1,
        Position,
        Rarity,
        Rating,
        Upgrades,
    }

    public enum ScrollSortAnimState
    {
        None,
        Pending,
        Animating,
    }
}
