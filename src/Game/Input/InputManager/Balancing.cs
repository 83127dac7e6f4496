namespace Fieldora;

// Touch play is slower than the computer, so the computer's side is held back, the more the weaker it is.
// A pair of tuning values runs from the weakest side to the strongest.
public partial class InputManager
{
    private const float WeakKeeperSlideDepth = 0.98f;
    private const float StrongKeeperSlideDepth = 0.94f;
    private const int WeakKeeperCover = 3;
    private const int StrongKeeperCover = 8;
    private const int WeakKeeperGoalSideCover = 1;
    private const int StrongKeeperGoalSideCover = 4;

    private static float noFetchAfterRestart;
    private static float noFetchAfterAttach;
    private static float fetcherRiseTimer;

    /// <summary>The computer's summed jostle times at its strongest and at its weakest.</summary>
    public Vector2 jostleTimeTotalsRange = new(2.75f, 8.725f);
    public KeyCurve noCPUFetchTCurve = KeyCurve.Linear((0f, 0f), (1f, 1f));

    /// <summary>Seconds without chasing after a restart (X, Y) and after the ball changes feet (Z, W).</summary>
    public Vector4 noCPUFetchCtrl = new(3f, 1f, 2f, 0.2f);
    public int[] maxCpuFetchersCtrl = [2, 8];

    /// <summary>Seconds of user possession that bring each further chaser; the last entry repeats.</summary>
    public Vector2[] maxCpuFetchersIncreaseCtrl = [new(5f, 2f), new(4f, 1.5f), new(3f, 1f), new(2f, 0.5f)];
    public Vector2 cpuNewMaxFetchersCooldown = new(1f, 0.25f);

    /// <summary>How fast that possession drains: play stopped, computer's ball, loose from it, loose from the user.</summary>
    public Vector4 userPosessionIshDecrCtrl = new(2f, 1f, 0.5f, 0.2f);

    public int[] maxCpuBoostersCtrl = [1, 5];

    /// <summary>A boost's acceleration time (X, Y) and its speed multiplier (Z, W).</summary>
    public Vector4 cpuBoostCtrl = new(0.5f, 0f, 2f, 2f);
    public Vector2 cpuBoostCooldownCtrl = new(5f, 1f);
    public Vector2 cpuJostledDurationScaleCtrl = new(1f, 1f);

    /// <summary>The computer's strength, from 0 to 1.</summary>
    public static float NoCPUFetchT { get; set; }

    public static float NoCPUFetchDTimer { get; set; }

    public static int maxCpuFetchers { get; set; }

    public static int CurrCpuMaxFetchers { get; set; }

    public static float CpuNewMaxFetchersCooldown { get; set; }

    public static float UserPossessionishTimer { get; set; }

    public static int MaxCpuBoosters { get; set; }

    public static float CpuBoostAccelDur { get; set; }

    public static float[] CpuBoostSpeedMults { get; set; } = [1f];

    public static float CpuBoostCooldown { get; set; }

    public static float CpuBoostCooldownDTimer { get; set; }

    public static float CpuJostledDurationScale { get; set; } = 1f;

    public static float UserGoalieSlideNoCooldownDepth { get; set; } = WeakKeeperSlideDepth;

    public static int UserGoalieSlideNoCoolNearDefenders { get; set; } = WeakKeeperCover;

    public static int UserGoalieSlideNoCoolNearForwards { get; set; } = WeakKeeperGoalSideCover;

    public static float CpuGoalieSlideNoCooldownDepth { get; set; }

    public static int CpuGoalieSlideNoCoolNearDefenders { get; set; }

    public static int CpuGoalieSlideNoCoolNearForwards { get; set; }

    /// <summary>Works out the match's balance from how quickly the computer's players recover from a jostle.</summary>
    public static void InitNoCPUFetchEtc(float cpuJostleTimeTotal)
    {
        InputManager tuning = Instance;
        Vector2 range = tuning.jostleTimeTotalsRange;
        NoCPUFetchT = tuning.noCPUFetchTCurve.Evaluate(1f - Maths.InverseLerp(range.X, range.Y, cpuJostleTimeTotal));

        noFetchAfterRestart = ByStrength(tuning.noCPUFetchCtrl.X, tuning.noCPUFetchCtrl.Y);
        noFetchAfterAttach = ByStrength(tuning.noCPUFetchCtrl.Z, tuning.noCPUFetchCtrl.W);
        maxCpuFetchers = (int)ByStrength(tuning.maxCpuFetchersCtrl[0], tuning.maxCpuFetchersCtrl[1]);
        CpuNewMaxFetchersCooldown = ByStrength(tuning.cpuNewMaxFetchersCooldown);

        PostTouchProtectDuration = tuning.postTouchProtectCtrl.X;
        PostTouchProtectCancelBoostRadius = ByStrength(tuning.postTouchProtectCtrl.Y, tuning.postTouchProtectCtrl.Z);
        PostTouchProtectLongPressRadiusScale = tuning.postTouchProtectCtrl.W;

        MaxCpuBoosters = (int)ByStrength(tuning.maxCpuBoostersCtrl[0], tuning.maxCpuBoostersCtrl[1]);
        CpuBoostAccelDur = ByStrength(tuning.cpuBoostCtrl.X, tuning.cpuBoostCtrl.Y);
        CpuBoostSpeedMults = [ByStrength(tuning.cpuBoostCtrl.Z, tuning.cpuBoostCtrl.W)];
        CpuBoostCooldown = ByStrength(tuning.cpuBoostCooldownCtrl);
        CpuJostledDurationScale = ByStrength(tuning.cpuJostledDurationScaleCtrl);

        CpuGoalieSlideNoCooldownDepth = ByStrength(WeakKeeperSlideDepth, StrongKeeperSlideDepth);
        CpuGoalieSlideNoCoolNearDefenders = Maths.RoundToInt(ByStrength(WeakKeeperCover, StrongKeeperCover));
        CpuGoalieSlideNoCoolNearForwards = Maths.RoundToInt(ByStrength(WeakKeeperGoalSideCover, StrongKeeperGoalSideCover));
    }

    public static void ResetNoCPUFetchDTimer(bool forBallAttach) =>
        NoCPUFetchDTimer = forBallAttach ? noFetchAfterAttach : noFetchAfterRestart;

    public static bool CanStartCpuBoost() =>
        CpuBoostCooldownDTimer <= 0f && TapBoostCountTeam(Globals.cpuTeam, exceptPayback: true) < MaxCpuBoosters;

    public static void StartCpuBoostCooldownDTimer() => CpuBoostCooldownDTimer = CpuBoostCooldown;

    public static void ClearCpuBoostCooldownDTimer() => CpuBoostCooldownDTimer = Off;

    /// <summary>How many may chase the ball. It rises one at a time while the user keeps the ball; call it once a frame.</summary>
    public int CalcMaxCpuFetchers()
    {
        fetcherRiseTimer -= Clock.DeltaTime;
        UserPossessionishTimer = MathF.Max(0f, UserPossessionishTimer + PossessionRate() * Clock.DeltaTime);

        int level = maxCpuFetchers <= 1 ? maxCpuFetchers : FetchersEarned();
        if (level <= 1)
        {
            fetcherRiseTimer = 0f;
        }

        if (level <= Math.Max(CurrCpuMaxFetchers, 1))
        {
            CurrCpuMaxFetchers = level;
        }
        else if (fetcherRiseTimer <= 0f)
        {
            CurrCpuMaxFetchers++;
            fetcherRiseTimer = CpuNewMaxFetchersCooldown;
        }

        return CurrCpuMaxFetchers;
    }

    private static float ByStrength(float weakest, float strongest) => Maths.Lerp(weakest, strongest, NoCPUFetchT);

    private static float ByStrength(Vector2 range) => ByStrength(range.X, range.Y);

    private static void updateNoCPUFetchDTimerEtc()
    {
        NoCPUFetchDTimer -= Clock.DeltaTime;
        CpuBoostCooldownDTimer -= Clock.DeltaTime;
    }

    private float PossessionRate()
    {
        Vector4 drain = -Vector4.Abs(userPosessionIshDecrCtrl);
        Ball ball = Globals.ball;
        if (Match.inCoroutineExt || !Match.IsMatchStateInPlayOrTutorial)
        {
            return drain.X;
        }

        if (ball.AttachedPlayer != null)
        {
            return ball.AttachedPlayer.teamThis == Globals.cpuTeam ? drain.Y : 1f;
        }

        return ball.LastPlayerToAttach == null ? 1f : ball.LastPlayerToAttach.teamThis == Globals.cpuTeam ? drain.Z : drain.W;
    }

    // Long possession earns one more than the nominal maximum.
    private int FetchersEarned()
    {
        float needed = 0f;
        for (int level = 1; level <= maxCpuFetchers; level++)
        {
            needed += ByStrength(maxCpuFetchersIncreaseCtrl[Math.Min(level, maxCpuFetchersIncreaseCtrl.Length) - 1]);
            if (UserPossessionishTimer < needed)
            {
                return level;
            }
        }

        return maxCpuFetchers + 1;
    }
}
