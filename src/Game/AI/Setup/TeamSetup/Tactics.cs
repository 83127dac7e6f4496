/*
 * Holds a team's tactic values and turns them into numbers for the current tempo and aggression.
 * Values start out marked as unset, and ApplyDefaults replaces the marked ones from the shared
 * defaults. UpdateTempAggro then blends each triple into an array indexed by TA. ApplyDefaults has
 * to come first, or the marker itself would be blended into the results.
 */
namespace Fieldora;

// Tactic values. A triple holds the value at low, middling and high aggression (or tempo).
public partial class TeamSetup
{
    /// <summary>The tactic values: those up to the area offset follow aggression, the rest follow tempo.</summary>
    public enum TA
    {
        /// <summary>
        /// Order matters, since the position decides which level drives a value. A new aggression
        /// value belongs before TL_MinKeepBallScale and a new tempo value between that and _Max_.
        /// Each also needs a case in GetTempoAggroVec, or it reads as 1 throughout.
        /// </summary>
        AL_Block,
        AL_BlockPass,
        AL_Guard,
        AL_GuardArea,
        AL_Clear,
        AL_PassRisk,
        AL_ShootCloseRisk,
        AH_Tackle,
        AH_Shoot,
        AH_AttackDepthScale,
        AH_AreaZOffsScale,
        TL_MinKeepBallScale,
        TL_MaxKeepBallScale,
        /// <summary>
        /// Equals the number of real values, 13, and so the least length of the array that
        /// UpdateTempAggro fills.
        /// </summary>
        _Max_,
        /// <summary>
        /// Another name for TL_MinKeepBallScale, so it takes no slot of its own.
        /// </summary>
        _Tempo_Base_ = TL_MinKeepBallScale,
    }

    /// <summary>Marks a value that is left to <see cref="defaults"/>.</summary>
    public const float useDefault = -999f;
    /// <summary>
    /// Unset values are recognised by being at or below this limit, which avoids an exact
    /// comparison of floats. An authored value must therefore stay above -99.
    /// </summary>
    public const float useDefaultCmp = -99f;

    /// <summary>
    /// Only X carries the marker, because X alone is tested when defaults are filled in.
    /// </summary>
    private static readonly Vector3 UseDefaultTriple = new(useDefault, 0f, 0f);

    public static TeamSetupDefaults? defaults;

    /// <summary>
    /// These two reshape the raw level before it is used. The initial values leave it unchanged,
    /// and they carry no marker, so ApplyDefaults does not touch them.
    /// </summary>
    public Vector3 tempoRange = new(0f, 0.5f, 1f);
    public Vector3 aggroRange = new(0f, 0.5f, 1f);

    public Vector3 blockActionCoeff = UseDefaultTriple;
    public Vector3 blockPassActionCoeff = UseDefaultTriple;
    public Vector3 guardActionCoeff = UseDefaultTriple;
    public Vector3 guardAreaActionCoeff = UseDefaultTriple;
    public Vector3 clearActionCoeff = UseDefaultTriple;
    public Vector3 passRiskCoeff = UseDefaultTriple;
    public Vector3 shootCloseRiskCoeff = UseDefaultTriple;
    public Vector3 tackleActionCoeff = UseDefaultTriple;
    public Vector3 shootActionCoeff = UseDefaultTriple;
    public Vector3 attackDepthScale = UseDefaultTriple;
    public Vector3 areaZOffsScale = UseDefaultTriple;
    public Vector3 minKeepBallScale = UseDefaultTriple;
    public Vector3 maxKeepBallScale = UseDefaultTriple;

    /// <summary>
    /// Single values from here on: they do not vary with tempo or aggression and are not copied by
    /// UpdateTempAggro.
    /// </summary>
    public float dribbleActionCoeff = useDefault;
    public float passActionCoeff = useDefault;
    public float longPassActionCoeff = useDefault;
    public float fetchBallActionCoeff = useDefault;
    public float pauseActionCoeff = useDefault;
    public float areaXMultCoeff = useDefault;
    public float areaWMultCoeff = useDefault;
    public float areaZMultCoeff = useDefault;

    // How many players may do a thing at once, and how long each keeps at it before the cap may stand him down.
    public int maxFetchers = (int)useDefault;
    public float minFetchTime = useDefault;
    public int maxTacklers = (int)useDefault;
    public float minTackleTime = useDefault;
    public int maxBlockers = (int)useDefault;
    public float minBlockTime = useDefault;
    public int maxPassBlockers = (int)useDefault;
    public float minPassBlockTime = useDefault;
    public int maxWingMen = (int)useDefault;

    public float initialTempo = useDefault;
    public int slideTackleCooldown = (int)useDefault;
    /// <summary>
    /// A tackler's def_safeSlide must reach this value. Left at the marker, it would let
    /// practically any player through.
    /// </summary>
    public float minSafeSlideAttr = useDefault;

    /// <summary>
    /// Two straight pieces that meet at Y when t is 0.5. For the triple (1, 2, 4), t = 0.25 gives
    /// 1.5 and t = 0.75 gives 3.
    /// </summary>
    public static float TempoAggroLerp(Vector3 vec, float t) =>
        t < 0.5f ? Maths.Lerp(vec.X, vec.Y, 2f * t) : Maths.Lerp(vec.Y, vec.Z, 2f * t - 1f);

    public Vector3 GetTempoAggroVec(TA ta) => ta switch
    {
        TA.AL_Block => blockActionCoeff,
        TA.AL_BlockPass => blockPassActionCoeff,
        TA.AL_Guard => guardActionCoeff,
        TA.AL_GuardArea => guardAreaActionCoeff,
        TA.AL_Clear => clearActionCoeff,
        TA.AL_PassRisk => passRiskCoeff,
        TA.AL_ShootCloseRisk => shootCloseRiskCoeff,
        TA.AH_Tackle => tackleActionCoeff,
        TA.AH_Shoot => shootActionCoeff,
        TA.AH_AttackDepthScale => attackDepthScale,
        TA.AH_AreaZOffsScale => areaZOffsScale,
        TA.TL_MinKeepBallScale => minKeepBallScale,
        TA.TL_MaxKeepBallScale => maxKeepBallScale,
        _ => Vector3.One,
    };

    public void UpdateTempAggro(float tempo, float aggro, float[] arr)
    {
        // Blending happens twice: the raw level goes through the range here, and the result picks
        // the point within each triple below. A range of (0.2, 0.5, 0.8) turns an aggression of
        // 0.25 into 0.35.
        float aggroLevel = TempoAggroLerp(aggroRange, aggro);
        float tempoLevel = TempoAggroLerp(tempoRange, tempo);
        for (TA ta = 0; ta < TA._Max_; ta++)
        {
            arr[(int)ta] = TempoAggroLerp(GetTempoAggroVec(ta), ta < TA._Tempo_Base_ ? aggroLevel : tempoLevel);
        }
    }

    /// <summary>Fills every value that the team left unauthored from <see cref="defaults"/>.</summary>
    public void ApplyDefaults()
    {
        // Without defaults the markers stay in place.
        if (defaults == null)
        {
            return;
        }

        // Each field needs its own line here, and one left out would keep its marker. Authored
        // values are kept, so calling this again does not overwrite them.
        Fill(ref blockActionCoeff, defaults.blockActionCoeff);
        Fill(ref blockPassActionCoeff, defaults.blockPassActionCoeff);
        Fill(ref guardActionCoeff, defaults.guardActionCoeff);
        Fill(ref guardAreaActionCoeff, defaults.guardAreaActionCoeff);
        Fill(ref clearActionCoeff, defaults.clearActionCoeff);
        Fill(ref passRiskCoeff, defaults.passRiskCoeff);
        Fill(ref shootCloseRiskCoeff, defaults.shootCloseRiskCoeff);
        Fill(ref tackleActionCoeff, defaults.tackleActionCoeff);
        Fill(ref shootActionCoeff, defaults.shootActionCoeff);
        Fill(ref attackDepthScale, defaults.attackDepthScale);
        Fill(ref areaZOffsScale, defaults.areaZOffsScale);
        Fill(ref minKeepBallScale, defaults.minKeepBallScale);
        Fill(ref maxKeepBallScale, defaults.maxKeepBallScale);
        Fill(ref dribbleActionCoeff, defaults.dribbleActionCoeff);
        Fill(ref passActionCoeff, defaults.passActionCoeff);
        Fill(ref longPassActionCoeff, defaults.longPassActionCoeff);
        Fill(ref fetchBallActionCoeff, defaults.fetchBallActionCoeff);
        Fill(ref pauseActionCoeff, defaults.pauseActionCoeff);
        Fill(ref areaXMultCoeff, defaults.areaXMultCoeff);
        Fill(ref areaWMultCoeff, defaults.areaWMultCoeff);
        Fill(ref areaZMultCoeff, defaults.areaZMultCoeff);
        Fill(ref maxFetchers, defaults.maxFetchers);
        Fill(ref minFetchTime, defaults.minFetchTime);
        Fill(ref maxTacklers, defaults.maxTacklers);
        Fill(ref minTackleTime, defaults.minTackleTime);
        Fill(ref maxBlockers, defaults.maxBlockers);
        Fill(ref minBlockTime, defaults.minBlockTime);
        Fill(ref maxPassBlockers, defaults.maxPassBlockers);
        Fill(ref minPassBlockTime, defaults.minPassBlockTime);
        Fill(ref maxWingMen, defaults.maxWingMen);
        Fill(ref initialTempo, defaults.initialTempo);
        Fill(ref slideTackleCooldown, defaults.slideTackleCooldown);
        Fill(ref minSafeSlideAttr, defaults.minSafeSlideAttr);
    }

    /// <summary>
    /// The triple is replaced as a whole, so a team cannot author X and leave Y or Z to the
    /// defaults.
    /// </summary>
    private static void Fill(ref Vector3 value, Vector3 fallback) => value = value.X <= useDefaultCmp ? fallback : value;

    private static void Fill(ref float value, float fallback) => value = value <= useDefaultCmp ? fallback : value;

    /// <summary>
    /// The int is converted to float for the comparison, so the same limit serves counts as well.
    /// </summary>
    private static void Fill(ref int value, int fallback) => value = value <= useDefaultCmp ? fallback : value;
}
