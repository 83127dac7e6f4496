/*
 * Finds the clock that governs an object and computes its values at most once a frame unless
 * forced. CalculateValues first brings the parent clock up to date, then either follows it or
 * advances by the global delta, and last maps LocalTime onto the range with DecodeTime. The frame
 * stamp, DeltaTime and ignoreDeltaTime carry state from one calculation to the next, so the order
 * of these steps matters.
 */
namespace Kivo;

public partial class TimeModifier
{
    // Small enough for the difference of two counts to fit an int.
    private const float MostWraps = 1 << 29;

    /// <summary>The up-to-date clock of the object or its nearest ancestor, else the root clock.</summary>
    public static ITimeModifier GetTimeModifier(SceneObject? go) => UpToDate(Governing(go));

    /// <summary>
    /// localTime counts from startTime. For PingPong over 2 to 5, a local time of 4 wraps to 1 with
    /// one increment; that is odd, so the result runs backwards from the end: 5 - 1 = 4.
    /// </summary>
    public static float DecodeTime(float startTime, float endTime, ClampModes clampType, float localTime, out int increments)
    {
        increments = 0;
        float time = startTime + localTime;
        float length = endTime - startTime;
        // The comparison also catches the unset mode, which is -1 and so behaves as Linear.
        if (clampType <= ClampModes.Linear || (localTime >= 0f && localTime < length))
        {
            return time;
        }

        // The test for an empty range comes first, so that Wrap never divides by a zero length.
        return clampType switch
        {
            _ when length <= 0f => startTime,
            ClampModes.Clamp => Math.Limit(time, startTime, endTime),
            ClampModes.Loop => startTime + Wrap(localTime, length, out increments),
            ClampModes.PingPong => Wrap(localTime, length, out increments) is var within && int.IsOddInteger(increments)
                ? endTime - within
                : startTime + within,
            _ => time,
        };
    }

    public static float DecodeDeltaTime(DeltaTimeModes deltaClampMode) => deltaClampMode switch
    {
        DeltaTimeModes.Default or DeltaTimeModes.Clamp => DecodeDeltaTime(TimeManager.DeltaTime, deltaClampMode),
        DeltaTimeModes.Realtime => TimeManager.RealtimeDeltaTime,
        _ => 0f,
    };

    public static float DecodeDeltaTime(float deltaTime, DeltaTimeModes deltaClampMode) =>
        deltaClampMode == DeltaTimeModes.Clamp ? MathF.Min(deltaTime, TimeManager.MaximumDeltaTime) : deltaTime;

    public void CalculateValues(bool forceCalculate)
    {
        // A clock still waiting out its delay keeps its old values, even when the calculation is
        // forced.
        if (startDelay > 0f || (!forceCalculate && cacheTimeStamp == TimeManager.FrameCount))
        {
            return;
        }

        cacheTimeStamp = TimeManager.FrameCount;
        if (inheritMethod == InheritMethods.Managed)
        {
            // Follow adds the delta left by the previous calculation, so zeroing it holds
            // LocalTime where it was set; the flag does the same for AdvanceAlone.
            DeltaTime = 0f;
            ignoreDeltaTime = true;
        }

        if (inheritMethod != InheritMethods.Local && FindParent() is { } parent)
        {
            parent.CalculateValues(forceCalculate);
            Follow(parent);
        }
        else
        {
            AdvanceAlone();
        }

        Time = DecodeTime(clampStartTime, clampEndTime, clampMode, LocalTime, out int wraps);
        Increments = wraps;
        if (clampMode == ClampModes.Clamp)
        {
            // Without this limit a finished clock would go on accumulating, and a reversed scale
            // would first have to work off the excess.
            LocalTime = Math.Limit(LocalTime, 0f, clampEndTime - clampStartTime);
        }
    }

    internal static TimeModifier? Governing(SceneObject? go) =>
        (go == null ? null : go.GetComponentInParent<TimeModifier>(true)) ?? TimeManager.RootTimeModifier();

    internal static ITimeModifier UpToDate(TimeModifier? clock)
    {
        clock?.CalculateValues(false);
        return (ITimeModifier?)clock ?? new TimeModifierRoot();
    }

    private static float Wrap(float localTime, float length, out int wraps)
    {
        float within = Math.Wrap(Finite(localTime), 0f, length);
        // The quotient is whole but for float error; rounding keeps a 2.9999 from being cut to 2.
        wraps = (int)Math.Limit(MathF.Round((localTime - within) / length), -MostWraps, MostWraps);
        return within;
    }

    // Instant transitions run at a time scale of the largest float.
    private static float Finite(float value) => Math.Limit(value, float.MinValue, float.MaxValue);

    /// <summary>
    /// The parent found is kept, so moving the object under another clock changes nothing until
    /// parentTimeModifier is cleared.
    /// </summary>
    private TimeModifier? FindParent() =>
        parentTimeModifier != null
            ? parentTimeModifier
            : parentTimeModifier = Transform.Parent?.GetComponentInParent<TimeModifier>(true);

    private void Follow(TimeModifier parent)
    {
        // A combining clock adds the delta of its previous calculation. That is how a clock which is set every frame
        // reads exactly the time it was given and still has a delta.
        bool mirrors = inheritMethod == InheritMethods.FromParent;
        LocalTime = mirrors ? parent.Time : Finite(LocalTime + DeltaTime);
        DeltaTime = DecodeDeltaTime(mirrors ? parent.DeltaTime : Finite(InternalTimeScale * parent.DeltaTime), deltaTimeMode);
    }

    private void AdvanceAlone()
    {
        // The flag skips a single advance, so a clock that was just created or set shows its given
        // time first.
        if (!ignoreDeltaTime)
        {
            DeltaTime = Finite(InternalTimeScale * DecodeDeltaTime(deltaTimeMode));
            LocalTime = Finite(LocalTime + DeltaTime);
        }

        ignoreDeltaTime = false;
        if (inheritMethod != InheritMethods.Local)
        {
            // No ancestor was found, so later calculations follow the root clock. The root itself
            // is Local and cannot become its own parent here.
            parentTimeModifier = TimeManager.RootTimeModifier();
        }
    }
}
