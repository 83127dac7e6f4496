/*
 * Keeps a fixed pool of boosts, shared by both teams, and is the way in for starting, finding,
 * retargeting and stopping them. TapBoostsInit builds the slots and must run before a boost can
 * start; TapBoostsUpdate then drives them all. TapBoostsStart reuses the player's own boost or
 * takes a slot, and lookups by player go through his ActiveTapBoost. LastTapBoostUserPlr remembers
 * the user's latest runner, so that his chase can be ended or handed over when control or the
 * touch target changes.
 */
namespace Fieldora;

// The pool of tap boosts: short bursts of speed that send a player at an opponent.
public partial class InputManager
{
    /// <summary>
    /// Empty until TapBoostsInit, so queries find nothing and starts return null before then.
    /// </summary>
    private static TapBoost[] tapBoosts = [];
    private static bool handlingControlChange;

    // One entry for each step of a boost.
    public int tapBoostMax = 3;
    public float[] tapBoostMults = [1.25f, 1.45f, 1.6f];
    /// <summary>
    /// Indexed directly by step, as are the cooldowns, so both need at least tapBoostMax entries.
    /// </summary>
    public float[] tapBoostDurations = [2f, 1f, 0.5f];
    public float[] tapBoostCooldownDurations = [0f, 0f, 3f];
    /// <summary>
    /// Entry 0 is the cooldown a new runner begins with; at 0 the first step's own time starts at
    /// once.
    /// </summary>
    public float[] tapBoostPlrChangeCooldownDurations = [0f, 0f, 0f];

    public float tapBoostAccelDuration = 0.5f;
    public float tapBoostMinParticlesMult = 1.2f;
    public float tapBoostMinCollisionExplodeMult = 1.2f;
    public float tapBoostZombieTimeout = 5f;
    public float tapBoostZombieCPUTimeout = 8f;
    /// <summary>
    /// A squared distance: raising it from 1.2 to 4.8 doubles the reach.
    /// </summary>
    public float tapBoostJostleNonBallPlrSqDist = 1.2f;

    /// <summary>Closing speeds from X to Y push the jostled player from Z to W metres.</summary>
    public Vector4 tapBoostJostleNudgeCtrl = new(18f, 32f, 1.3f, 2f);
    public float tapBoostJostleUserNudgeDistScl = 0.5f;

    // One trail and one burst for each slot of the pool.
    public ParticleEmitter[] tapBoostParticles = [];
    /// <summary>
    /// Matched to the trails by index, so it needs at least as many entries as tapBoostParticles.
    /// </summary>
    public SceneObject[] tapBoostCollisionExplodes = [];

    public static Player? LastTapBoostUserPlr { get; private set; }

    public static int NumTapBoosts => tapBoosts.Length;

    public static TapBoost GetTapBoost(int index) => tapBoosts[index];

    public static ParticleEmitter GetTapBoostParticles(int index) => tapBoosts[index].particles;

    public static TapBoost? TapBoostsGetForPlr(Player? plr) => plr != null ? plr.ActiveTapBoost : null;

    public static TapBoost? TapBoostGetForHumanPlr() =>
        Globals.userTeam != null ? TapBoostsGetForPlr(Globals.userTeam.HumanPlayer()) : null;

    /// <summary>
    /// A player without a boost gets 1, so callers can multiply without a check.
    /// </summary>
    public static float TapBoostsGetSpeedMult(Player plr) => TapBoostsGetForPlr(plr)?.SpeedMult ?? 1f;

    public static SceneObject? TapBoostsGetTargetForPlr(Player plr) => TapBoostsGetForPlr(plr)?.Target;

    public static List<TapBoost> TapBoostGetTeam(Team team) => [.. tapBoosts.Where(boost => boost.Plr?.teamThis == team)];

    /// <summary>
    /// Returns a new list, so TapBoostsStopSeeking can stop boosts while walking it.
    /// </summary>
    public static List<TapBoost> TapBoostsGetSeeking(SceneObject target) => [.. tapBoosts.Where(boost => boost.Target == target)];

    /// <summary>
    /// Plr is set on each match, because Stop clears Target and Plr together and free slots
    /// therefore never match a target.
    /// </summary>
    public static List<TapBoost> TapBoostsGetCpuSeekingWithinRange(SceneObject target, float dist) =>
        TapBoostsGetSeeking(target)
            .FindAll(boost => boost.Cpu && Vector3.Distance(boost.Plr!.Position, target.Transform.Position) <= dist);

    /// <summary>
    /// Null when no computer player is boosted.
    /// </summary>
    public static TapBoost? TapBoostsGetOldestCpu() =>
        tapBoosts.Where(boost => boost.Plr != null && boost.Cpu).MaxBy(boost => boost.ActiveTimer);

    public static int TapBoostCountTeam(Team team, bool exceptPayback)
    {
        int count = 0;
        foreach (TapBoost boost in tapBoosts)
        {
            count += boost.IsFor(team, exceptPayback) ? 1 : 0;
        }

        return count;
    }

    public static void TapBoostsStopForPlr(Player? plr) => TapBoostsGetForPlr(plr)?.Stop();

    public static void TapBoostsStopSeeking(SceneObject target) => TapBoostsGetSeeking(target).ForEach(boost => boost.Stop());

    public static void TapBoostsOnTouchInterceptCleared() => TapBoostsStopForPlr(LastTapBoostUserPlr);

    public static void TapBoostStopTeam(Team team, bool exceptPayback)
    {
        foreach (TapBoost boost in tapBoosts)
        {
            if (boost.IsFor(team, exceptPayback))
            {
                boost.Stop();
            }
        }
    }

    public static void TapBoostRetargetTeam(Team team, SceneObject target, bool exceptPayback)
    {
        foreach (TapBoost boost in tapBoosts)
        {
            if (boost.IsFor(team, exceptPayback))
            {
                boost.Retarget(target);
            }
        }
    }

    public static void TapBoostsReset()
    {
        foreach (TapBoost boost in tapBoosts)
        {
            boost.Stop();
        }

        LastTapBoostUserPlr = null;
    }

    /// <summary>Starts a boost, or turns the player's running one on a new target; none when he may not have one now.</summary>
    public static TapBoost? TapBoostsStart(Player? plr, SceneObject? target, bool payback)
    {
        if (plr == null || target == null)
        {
            return null;
        }

        // A player who has the ball loses any boost he still has, as well as being refused a new
        // one.
        if (!GameManager.ValidInstance() || plr.iHaveBall || Match.inCoroutineExt)
        {
            TapBoostsStopForPlr(plr);
            return null;
        }

        // His own running boost comes before any other slot, which keeps a player from holding
        // two. Keepers get none.
        TapBoost? boost = plr.isGoalie ? null : plr.ActiveTapBoost ?? SlotToUse();
        // A running boost skips Start, so a new target neither raises its step nor renews its
        // time. A null slot means the pool is empty.
        if (boost == null || (boost.Plr != plr && !boost.Start(plr, target, payback)))
        {
            return null;
        }

        boost.Retarget(target);
        boost.Payback = payback;
        // Computer runners steer themselves from the outset; a user's runner does so only after
        // the user switches away from him.
        if (boost.Cpu)
        {
            boost.StartZombie();
        }
        else
        {
            LastTapBoostUserPlr = plr;
        }

        return boost;
    }

    /// <summary>Resolves a boosted player's contact with another; false when he has no boost.</summary>
    public static bool TapBoostsCheckInitPlayerCollision(Player plr, Player? jostledPlr, float jostledTime, bool payback) =>
        TapBoostsGetForPlr(plr)?.CheckInitCollision(jostledPlr is { iHaveBall: true }, jostledPlr, jostledTime, payback) ?? false;

    public void TapBoostsInit()
    {
        // Releases the runners of the old slots before these are replaced, or the players would
        // stay linked to boosts that no longer update.
        TapBoostsReset();
        tapBoosts =
            [.. tapBoostParticles.Select((trail, index) => new TapBoost(this, index, trail, tapBoostCollisionExplodes[index]))];
    }

    public static void TapBoostsUpdate()
    {
        foreach (TapBoost boost in tapBoosts)
        {
            if (boost.Plr != null && CelebrationManager.IsCelebrationsActive)
            {
                // Stops the whole pool at the first busy slot; the Update calls that follow then
                // find no runner and return.
                TapBoostsReset();
            }

            boost.Update();
        }
    }

    /// <summary>The player the user leaves keeps chasing by himself; the one he takes over stops.</summary>
    public void TapBoostsOnHumanPlrIndChanged(Player? oldPlr, Player? newPlr)
    {
        // Keeps a control change raised while another is being handled from running this again.
        if (handlingControlChange)
        {
            return;
        }

        handlingControlChange = true;
        if (TapBoostsGetForPlr(oldPlr) is { } boost && LastTapBoostUserPlr != null)
        {
            boost.StartZombie();
            // The interception belonged to the boost that now steers itself, so the user's next
            // player must not inherit it. One aimed elsewhere is kept.
            if (oldPlr == LastTapBoostUserPlr && touchInterceptGo == boost.Target)
            {
                touchInterceptGo = null;
            }
        }

        // Comes last, so the player taken over is free of any boost and answers to the user.
        TapBoostsStopForPlr(newPlr);
        handlingControlChange = false;
    }

    /// <summary>
    /// Takes the last free slot, or else the one that has run longest, whose runner then loses his
    /// boost in Start.
    /// </summary>
    private static TapBoost? SlotToUse() =>
        tapBoosts.LastOrDefault(boost => boost.Plr == null) ?? tapBoosts.MaxBy(boost => boost.ActiveTimer);
}
