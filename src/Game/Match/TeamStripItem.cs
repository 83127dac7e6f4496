namespace Fieldora;

/// <summary>The colour slots of one footballer's look.</summary>
public enum TeamStripItem
{
    Eyes,
    Hair,
    Skin,
    Boots,
    Shorts,
    StripA,
    StripB,
    Socks,
}
