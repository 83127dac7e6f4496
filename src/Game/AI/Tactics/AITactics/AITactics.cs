/*
 * Turns the raw score of an action, or a measure of a player's area, into a weighted one.
 * EvalActionCoeff gathers the factors: the player's own timed override, his side's override, the
 * side's tactics and a curve over the attack depth. His own overrides count down in OnFrame, while
 * the side's sit in static slots and count down when UpdateTeamOverrides is called. OnCreate
 * settles which default object he follows before OnStart copies its curves.
 */
namespace Fieldora;

/// <summary>A footballer's tactics: how much he favours each kind of action, and the ground he covers.</summary>
public partial class AITactics : Behaviour
{
    /// <summary>What a coefficient applies to: the twelve kinds of action, then the three measures of the area.</summary>
    public enum AC
    {
        Block,
        BlockPass,
        Guard,
        GuardArea,
        Tackle,
        Shoot,
        Clear,
        Dribble,
        Pass,
        LongPass,
        FetchBall,
        Pause,
        AreaXMult,
        AreaWMult,
        AreaZMult,
        /// <summary>
        /// Sizes the override arrays and ends the curve loops, so a new kind goes before it,
        /// without gaps in the numbering. It also needs a case in CurveField, or those loops throw.
        /// </summary>
        _Max_,
    }

    /// <summary>
    /// One slot per side, indexed by playIndex, which must therefore be 0 or 1.
    /// </summary>
    private static readonly TimedOverrides[] teamOverrides = [new(), new()];

    public Player plr = null!;
    public float minKeepBallTime = 0.9f;
    public float areaZOffsScaleMult = 1f;

    /// <summary>A value above 0 replaces the score; any other multiplies it by its size.</summary>
    [Transient]
    private readonly TimedOverrides overrides = new();

    /// <summary>
    /// Unlike a player's own value, a positive one here multiplies the score and does not replace
    /// it.
    /// </summary>
    public static void TeamOverrideMult(Team team, AC kind, float val, float dur) => teamOverrides[team.playIndex].Set(kind, val, dur);

    public static float GetTeamOverrideTimer(Team team, AC kind) => teamOverrides[team.playIndex].Timer(kind);

    public static void ResetTeamOverride(Team team, AC kind) => teamOverrides[team.playIndex].Reset(kind);

    public static void ResetTeamOverrides(Team team) => teamOverrides[team.playIndex].ResetAll();

    public static void UpdateTeamOverrides(Team team) => teamOverrides[team.playIndex].CountDown(GameManager.Instance.DeltaTime);

    /// <summary>
    /// Zero fails the replacing test in EvalActionCoeff, so it multiplies the score down to
    /// nothing.
    /// </summary>
    public void Disable(AC kind, float dur) => overrides.Set(kind, 0f, dur);

    public void OverrideAbs(AC kind, float val, float dur) => overrides.Set(kind, MathF.Abs(val), dur);

    /// <summary>
    /// The minus sign is only a mark for multiplying: -0.5 halves a score and does not turn it
    /// round.
    /// </summary>
    public void OverrideMult(AC kind, float val, float dur) => overrides.Set(kind, -MathF.Abs(val), dur);

    public float GetOverrideTimer(AC kind) => overrides.Timer(kind);

    public void ResetOverrides() => overrides.ResetAll();

    public void Reset()
    {
        ResetOverrides();
        // Makes the next Area call lay the rectangles out again, even within the same update.
        currIOA.Invalidate();
    }

    public float EvalMinKeepBallTime() => minKeepBallTime * plr.TempAggroVal(TeamSetup.TA.TL_MinKeepBallScale);

    public float EvalMaxKeepBallTime() => minKeepBallTime * plr.TempAggroVal(TeamSetup.TA.TL_MaxKeepBallScale);

    /// <summary>Weights a raw score by the overrides, the team's tactics and the player's curve for the attack depth.</summary>
    public float EvalActionCoeff(AC kind, float score)
    {
        float? own = overrides.Active(kind);
        if (own > 0f)
        {
            return own.Value;
        }

        Team team = plr.teamThis;
        float teamOverride = teamOverrides[team.playIndex].Active(kind) ?? 1f;
        float teamCoeff = GetTeamCoeff(kind);
        float curve = GetCurve(kind)?.Evaluate(team.attackDepth * plr.TempAggroVal(TeamSetup.TA.AH_AttackDepthScale)) ?? 1f;

        // With own at -0.5, no side override, a side coefficient of 1.2, no curve and a score of
        // 10, this gives 6. Two negative factors would cancel out, so a single negative among them
        // is enough to make the result negative. The sign of own is left out of that test.
        float result = teamOverride * MathF.Abs(own ?? 1f) * teamCoeff * curve * score;
        bool anyNegative = teamOverride < 0f || teamCoeff < 0f || curve < 0f || score < 0f;
        return anyNegative ? -MathF.Abs(result) : result;
    }

    public float GetTeamCoeff(AC kind)
    {
        TeamSetup setup = plr.teamThis.setup;
        return kind switch
        {
            AC.Block => plr.TempAggroVal(TeamSetup.TA.AL_Block),
            AC.BlockPass => plr.TempAggroVal(TeamSetup.TA.AL_BlockPass),
            AC.Guard => plr.TempAggroVal(TeamSetup.TA.AL_Guard),
            AC.GuardArea => plr.TempAggroVal(TeamSetup.TA.AL_GuardArea),
            AC.Tackle => plr.TempAggroVal(TeamSetup.TA.AH_Tackle),
            AC.Shoot => plr.TempAggroVal(TeamSetup.TA.AH_Shoot),
            AC.Clear => plr.TempAggroVal(TeamSetup.TA.AL_Clear),
            AC.Dribble => setup.dribbleActionCoeff,
            AC.Pass => setup.passActionCoeff,
            AC.LongPass => setup.longPassActionCoeff,
            AC.FetchBall => setup.fetchBallActionCoeff,
            AC.Pause => setup.pauseActionCoeff,
            AC.AreaXMult => setup.areaXMultCoeff,
            AC.AreaWMult => setup.areaWMultCoeff,
            AC.AreaZMult => setup.areaZMultCoeff,
            _ => 1f,
        };
    }

    protected override void OnCreate() => DefaultHook();

    protected override void OnStart()
    {
        Reset();
        CloneFromDefault();
    }

    protected override void OnFrame() => overrides.CountDown(GameManager.ValidInstance(false) ? GameManager.Instance.DeltaTime : 0f);
}
