/*
 * These enumerations classify footballers and their card stats. PlayerTypes, CardStatType and
 * CardStatSide are cast to indexes into StatTypesMap, so their order must match that table.
 */
namespace Fieldora;

public partial class PlayerSetup
{
    public enum PlayerTypes
    {
        /// <summary>
        /// Goalie has to be 0, the table's first row; Unset lies outside it.
        /// </summary>
        Unset = -1, Goalie, Defender, Midfielder, Forward,
        /// <summary>
        /// Aliases share a value, so converting one to text may give either name.
        /// </summary>
        GK = Goalie, DF = Defender, MD = Midfielder, ST = Forward,
    }

    public enum PlayerSubtypes
    {
        unset = -1, goalkeeper, fullBack, wingBack, centreBack, midfield, defensiveMidfield, offensiveMidfield, centreMidfield,
        wing, centreForward, striker, forward,
    }

    public enum Footed
    {
        Right, Left, Both,
        R = Right, L = Left, LR = Both,
    }

    public enum StickerStatType
    {
        /// <summary>
        /// Being 0, this is what unfilled array entries hold.
        /// </summary>
        None,
        /// <summary>
        /// Member names become part of the text keys, so renaming one changes its key.
        /// </summary>
        Def_StepSpeed, Def_DiveChance, Def_CatchChance,
        Def_PursuitSpeed, Def_JostleTime, Def_SafeSlide,
        Att_OnBallSpeed, Att_OnBallStrength, Att_ShotStrength,
        _Max_,
        _User_JostleTime = _Max_,
    }

    /// <summary>
    /// The card total loops from Skill to Speed, so both must stay at the ends.
    /// </summary>
    public enum CardStatType { Skill, Strength, Speed }

    public enum CardStatSide { Defence, Attack }

    public enum Archetypes
    {
        /// <summary>
        /// The first value is what an unset archetype field holds.
        /// </summary>
        GK_Positioning, GK_Acrobatic, GK_ShotStopper,

        DF_LimitedFullBack, DF_FullBack, DF_WingBack, DF_CompleteWingBack, DF_InvertedWingBack, DF_Sweeper, DF_Libero,
        DF_CentralDefender, DF_BallPlayingDefender, DF_LimitedDefender,

        MD_DefensiveMidfielder, MD_DeepLyingPlaymaker, MD_BallWinningMidfielder, MD_AnchorMan, MD_HalfBack, MD_Regista,
        MD_RoamingPlaymaker, MD_CentralMidfielder, MD_BoxtoBoxMidfielder, MD_AdvancedPlaymaker, MD_Trequartista,
        MD_WideMidfielder, MD_Winger, MD_DefensiveWinger, MD_InsideForward, MD_WideTargetMan, MD_WidePlaymaker, MD_Raumdeuter,
        MD_AttackingMidfielder, MD_Enganche, MD_ShadowStriker,

        ST_DeepLyingForward, ST_AdvancedForward, ST_TargetMan, ST_Poacher, ST_CompleteForward, ST_DefensiveForward, ST_FalseNine,
    }
}
