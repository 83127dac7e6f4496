/*
 * Holds the base values and curves for nine card stats, with one curve for each stat in each of
 * four position groups. PlayerAttrs.Calc gets both through the shared Instance and multiplies the
 * curve's factor by the base value. Init must set Instance before that, and before OnStart runs. A
 * new stat needs a base value field, four curve fields and an arm in both switches.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora;

/// <summary>The tuning that turns a player card's stats into match attributes.</summary>
public partial class StickerAttribs : Behaviour
{
    /// <summary>x is added to a jostle time, which is then kept between y and z. A fallback: AttributeTuning sets it.</summary>
    public Vector3 jostleTimeCtrl = new(0.5f, 0.5f, 1.5f);

    /// <summary>x is added to the holder's on-ball strength, which is then kept between y and z.</summary>
    public Vector3 onBallStrengthCtrl = new(0, 0, 1);
    public float cpuJostleTimeMult = 1;
    public float cpuOnBallStrengthMult = 1;
    public float goaliePenaltyDiveChanceScale = 1;
    public int goaliePenaltyWrongWayPercentage = 50;
    public int boostBelowStatsTotalDiff = 5;
    public float boostTeamAvgMult = 1;
    public float boostPerRank2Scale = 0.5f;
    public bool boostBestPlayers;
    public float[] teamRatingBarArchetypeMinShares = [];
    public float[] teamRatingBarArchetypeMaxShares = [];

    /// <summary>
    /// A base value is the attribute at a curve factor of 1: with a base of 4, a factor of 1.5
    /// gives 6 in PlayerAttrs.Calc. One left at 0 makes the attribute 0 whatever the curve says.
    /// </summary>
    public float baseVal_Def_StepSpeed;
    public float baseVal_Def_DiveChance;
    public float baseVal_Def_CatchChance;
    public float baseVal_Def_PursuitSpeed;
    public float baseVal_Def_JostleTime;
    public float baseVal_Def_SafeSlide;
    public float baseVal_Att_OnBallSpeed;
    public float baseVal_Att_OnBallStrength;
    public float baseVal_Att_ShotStrength;

    /// <summary>
    /// First in each of GetCurve's lists, so these serve player type number 0. Null means not set;
    /// GetCurve passes the null on, and PlayerAttrs.Calc can't work without a curve.
    /// </summary>
    public KeyCurve? curve_Def_StepSpeed_GK;
    public KeyCurve? curve_Def_DiveChance_GK;
    public KeyCurve? curve_Def_CatchChance_GK;
    public KeyCurve? curve_Def_PursuitSpeed_GK;
    public KeyCurve? curve_Def_JostleTime_GK;
    public KeyCurve? curve_Def_SafeSlide_GK;
    public KeyCurve? curve_Att_OnBallSpeed_GK;
    public KeyCurve? curve_Att_OnBallStrength_GK;
    public KeyCurve? curve_Att_ShotStrength_GK;

    /// <summary>
    /// Second in each of GetCurve's lists, so these serve player type number 1.
    /// </summary>
    public KeyCurve? curve_Def_StepSpeed_DF;
    public KeyCurve? curve_Def_DiveChance_DF;
    public KeyCurve? curve_Def_CatchChance_DF;
    public KeyCurve? curve_Def_PursuitSpeed_DF;
    public KeyCurve? curve_Def_JostleTime_DF;
    public KeyCurve? curve_Def_SafeSlide_DF;
    public KeyCurve? curve_Att_OnBallSpeed_DF;
    public KeyCurve? curve_Att_OnBallStrength_DF;
    public KeyCurve? curve_Att_ShotStrength_DF;

    /// <summary>
    /// Third in each of GetCurve's lists, for player type number 2.
    /// </summary>
    public KeyCurve? curve_Def_StepSpeed_MD;
    public KeyCurve? curve_Def_DiveChance_MD;
    public KeyCurve? curve_Def_CatchChance_MD;
    public KeyCurve? curve_Def_PursuitSpeed_MD;
    public KeyCurve? curve_Def_JostleTime_MD;
    public KeyCurve? curve_Def_SafeSlide_MD;
    public KeyCurve? curve_Att_OnBallSpeed_MD;
    public KeyCurve? curve_Att_OnBallStrength_MD;
    public KeyCurve? curve_Att_ShotStrength_MD;

    /// <summary>
    /// Last in each of GetCurve's lists, for player type number 3.
    /// </summary>
    public KeyCurve? curve_Def_StepSpeed_ST;
    public KeyCurve? curve_Def_DiveChance_ST;
    public KeyCurve? curve_Def_CatchChance_ST;
    public KeyCurve? curve_Def_PursuitSpeed_ST;
    public KeyCurve? curve_Def_JostleTime_ST;
    public KeyCurve? curve_Def_SafeSlide_ST;
    public KeyCurve? curve_Att_OnBallSpeed_ST;
    public KeyCurve? curve_Att_OnBallStrength_ST;
    public KeyCurve? curve_Att_ShotStrength_ST;

    /// <summary>
    /// Null until it is assigned, despite the non-null type, and baseVal reads it unchecked.
    /// </summary>
    public static StickerAttribs Instance { get; set; } = null!;

    /// <summary>
    /// The cap that PlayerAttrs.Calc puts on a forced level.
    /// </summary>
    public static int maxRank2 => Stickers.maxRank2;

    public static void Init(StickerAttribs inst) => Instance = inst;

    /// <summary>
    /// Static, but reads the fields of Instance, so a tuning value changed there shows in the next
    /// call. A stat without an arm gives 0.
    /// </summary>
    public static float baseVal(StickerStatType statType) => statType switch
    {
        StickerStatType.Def_StepSpeed => Instance.baseVal_Def_StepSpeed,
        StickerStatType.Def_DiveChance => Instance.baseVal_Def_DiveChance,
        StickerStatType.Def_CatchChance => Instance.baseVal_Def_CatchChance,
        StickerStatType.Def_PursuitSpeed => Instance.baseVal_Def_PursuitSpeed,
        StickerStatType.Def_JostleTime => Instance.baseVal_Def_JostleTime,
        StickerStatType.Def_SafeSlide => Instance.baseVal_Def_SafeSlide,
        StickerStatType.Att_OnBallSpeed => Instance.baseVal_Att_OnBallSpeed,
        StickerStatType.Att_OnBallStrength => Instance.baseVal_Att_OnBallStrength,
        StickerStatType.Att_ShotStrength => Instance.baseVal_Att_ShotStrength,
        _ => 0,
    };

    /// <summary>The curve from a stat value to a factor of the base value, for the footballer's position group.</summary>
    public KeyCurve? GetCurve(StickerStatType statType, PlayerSetup plrSetup)
    {
        // Each list runs in the order of the player type numbers, because the type is the index
        // below. Swapping two entries would give footballers another group's curve without any
        // error. A stat without an arm gets an empty list.
        ReadOnlySpan<KeyCurve?> byGroup = statType switch
        {
            StickerStatType.Def_StepSpeed =>
                [curve_Def_StepSpeed_GK, curve_Def_StepSpeed_DF, curve_Def_StepSpeed_MD, curve_Def_StepSpeed_ST],
            StickerStatType.Def_DiveChance =>
                [curve_Def_DiveChance_GK, curve_Def_DiveChance_DF, curve_Def_DiveChance_MD, curve_Def_DiveChance_ST],
            StickerStatType.Def_CatchChance =>
                [curve_Def_CatchChance_GK, curve_Def_CatchChance_DF, curve_Def_CatchChance_MD, curve_Def_CatchChance_ST],
            StickerStatType.Def_PursuitSpeed =>
                [curve_Def_PursuitSpeed_GK, curve_Def_PursuitSpeed_DF, curve_Def_PursuitSpeed_MD, curve_Def_PursuitSpeed_ST],
            StickerStatType.Def_JostleTime =>
                [curve_Def_JostleTime_GK, curve_Def_JostleTime_DF, curve_Def_JostleTime_MD, curve_Def_JostleTime_ST],
            StickerStatType.Def_SafeSlide =>
                [curve_Def_SafeSlide_GK, curve_Def_SafeSlide_DF, curve_Def_SafeSlide_MD, curve_Def_SafeSlide_ST],
            StickerStatType.Att_OnBallSpeed =>
                [curve_Att_OnBallSpeed_GK, curve_Att_OnBallSpeed_DF, curve_Att_OnBallSpeed_MD, curve_Att_OnBallSpeed_ST],
            StickerStatType.Att_OnBallStrength =>
                [curve_Att_OnBallStrength_GK, curve_Att_OnBallStrength_DF, curve_Att_OnBallStrength_MD,
                    curve_Att_OnBallStrength_ST],
            StickerStatType.Att_ShotStrength =>
                [curve_Att_ShotStrength_GK, curve_Att_ShotStrength_DF, curve_Att_ShotStrength_MD, curve_Att_ShotStrength_ST],
            _ => [],
        };
        // Called without goalieIsDefender, so a goalkeeper keeps his own curves.
        int group = (int)plrSetup.PlayerType();
        // The bounds check covers both a type number outside the list and the empty list of an
        // unlisted stat; either gives null rather than an exception.
        return group >= 0 && group < byGroup.Length ? byGroup[group] : null;
    }

    protected override void OnStart()
    {
        // Removes a duplicate together with its whole object, unless that object also carries
        // _Global, in which case it stays. Instance is not set here: while it is still null this
        // component counts as a duplicate too, so Init has to come first.
        if (Instance != this && GetComponent<_Global>() == null)
        {
            SceneObject.Destroy();
        }
    }
}
