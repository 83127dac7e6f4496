namespace Fieldora;

public static partial class Stickers
{
    /// <summary>How rare a card is.</summary>
    public enum Rarity
    {
        None = -3,
        Any = -2,
        Common = 0,
        Uncommon,
        Rare,
        Epic,
        Legendary,
        _Max_,
    }

    /// <summary>The limits and "unset" markers of ranks and levels, with those of older records.</summary>
    public enum RankVal
    {
        Max_OLD = 250,
        Unset_OLD = 255,
        MaxCalc = 16,
        Max = 64000,
        Unset = 65535,
        Max2 = 9,
        MaxCalc2 = 9,
        Unset2 = 255,
    }
}
