/*
 * Sorts footballers into the four broad player types by subtype, archetype or squad slot, and
 * rates how well one subtype stands in for another. The lookups index small fixed tables with enum
 * numbers, so tables and enums must be changed together. A subtype that IsKnown rejects gives
 * Unset as its type and 1 as its affinity.
 */
using static Fieldora.PlayerSetup.PlayerTypes;

namespace Fieldora;

public partial class PlayerSetup
{
    /// <summary>The player type of each of the custom club's squad slots.</summary>
    public static readonly PlayerTypes[] typesPerPos = [GK, DF, DF, DF, MD, MD, MD, MD, ST, ST, ST];

    /// <summary>
    /// Indexed by the subtype's number, in the same order as the rows and columns of Affinities, so
    /// a new subtype needs an entry in both.
    /// </summary>
    private static readonly PlayerTypes[] TypeBySubtype = [GK, DF, MD, DF, MD, MD, MD, MD, ST, ST, ST, ST];
    private static readonly string[] TypeAbbreviations = ["GK", "DF", "MD", "ST"];

    /// <summary>Rows are the footballer's own subtype, columns the subtype he is asked to play.</summary>
    private static readonly float[,] Affinities =
    {
        { 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 },
        { 0.5f, 1, 0.25f, 0.5f, 0.25f, 0.35f, 0.15f, 0.25f, 0.25f, 0.1f, 0.1f, 0.1f },
        { 0.25f, 0.3f, 1, 0.2f, 0.4f, 0.3f, 0.5f, 0.35f, 0.7f, 0.6f, 0.6f, 0.6f },
        { 0.6f, 0.9f, 0.2f, 1, 0.4f, 0.6f, 0.3f, 0.4f, 0.3f, 0.1f, 0.1f, 0.1f },
        { 0.3f, 0.4f, 0.5f, 0.4f, 1, 0.8f, 0.7f, 0.9f, 0.4f, 0.6f, 0.6f, 0.6f },
        { 0.35f, 0.6f, 0.3f, 0.6f, 0.8f, 1, 0.65f, 0.7f, 0.5f, 0.4f, 0.4f, 0.4f },
        { 0.25f, 0.5f, 0.6f, 0.5f, 0.8f, 0.7f, 1, 0.9f, 0.55f, 0.8f, 0.8f, 0.8f },
        { 0.3f, 0.5f, 0.4f, 0.6f, 0.85f, 0.8f, 0.7f, 1, 0.5f, 0.6f, 0.6f, 0.6f },
        { 0.2f, 0.5f, 0.6f, 0.4f, 0.45f, 0.4f, 0.35f, 0.3f, 1, 0.4f, 0.3f, 0.5f },
        { 0.1f, 0.15f, 0.55f, 0.2f, 0.4f, 0.35f, 0.55f, 0.5f, 0.4f, 1, 0.9f, 0.9f },
        { 0.1f, 0.15f, 0.55f, 0.2f, 0.4f, 0.35f, 0.55f, 0.5f, 0.4f, 0.9f, 1, 0.9f },
        { 0.1f, 0.15f, 0.55f, 0.2f, 0.4f, 0.35f, 0.55f, 0.5f, 0.4f, 0.9f, 0.9f, 1 },
    };

    public string PlayerTypeDisplayStr => FormationTypeText("TXT_PlayerType_");

    public string PlayerTypeLongDisplayStr => FormationTypeText("TXT_PlayerType_Long_");

    public static PlayerTypes PlayerTypeFromSubtype(PlayerSubtypes st) => IsKnown(st) ? TypeBySubtype[(int)st] : Unset;

    /// <summary>
    /// The first bound above the value wins, so the arms must stay in ascending order and the
    /// archetypes grouped by type.
    /// </summary>
    public static PlayerTypes PlayerTypeFromArchetype(Archetypes at) => at switch
    {
        < Archetypes.DF_LimitedFullBack => Goalie,
        < Archetypes.MD_DefensiveMidfielder => Defender,
        < Archetypes.ST_DeepLyingForward => Midfielder,
        _ => Forward,
    };

    /// <summary>
    /// Slots run from 0 to 10, and other numbers throw. Slot 4 gives MD; slot 0 gives GK unless
    /// goalieAsDefender turns it into Defender.
    /// </summary>
    public static PlayerTypes PlayerTypeForPositionInd(int i, bool goalieAsDefender = false) =>
        i == 0 && goalieAsDefender ? Defender : typesPerPos[i];

    /// <summary>How well a footballer of the first subtype fills a slot of the second, from 0 to 1.</summary>
    public static float SubtypeAffinity(PlayerSubtypes st1, PlayerSubtypes st2) =>
        IsKnown(st1) && IsKnown(st2) ? Affinities[(int)st1, (int)st2] : 1;

    /// <summary>
    /// The footballer's own subtype picks the row, and swapping the two can change the result: row
    /// 1, column 0 holds 0.5, but row 0, column 1 holds 0.
    /// </summary>
    public float SubtypeAffinity(PlayerSubtypes st) => SubtypeAffinity(subtype, st);

    public PlayerTypes PlayerType(bool goalieIsDefender = false)
    {
        PlayerTypes type = PlayerTypeFromSubtype(subtype);
        return type == Goalie && goalieIsDefender ? Defender : type;
    }

    private static bool IsKnown(PlayerSubtypes st) => st is >= PlayerSubtypes.goalkeeper and <= PlayerSubtypes.forward;

    /// <summary>
    /// Unset is answered with an empty text before the table is indexed. Type number 1 with the
    /// short prefix looks up TXT_PlayerType_[DF].
    /// </summary>
    private string FormationTypeText(string keyPrefix) =>
        plr.formationPlrType == Unset ? "" : _Global.TextMsg($"{keyPrefix}[{TypeAbbreviations[(int)plr.formationPlrType]}]");
}
