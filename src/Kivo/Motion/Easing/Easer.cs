/*
 * Steps a value along one or two easing curves, driven by repeated calls to Update. The timer
 * selects the stage: the first runs from from to to over Duration, and the second, after midDelay,
 * goes on to EndTo. Looping exists only in the one-stage form, where the timer goes negative to
 * count down the wait. A two-stage easer can hold at midway until ContinueFromMidway is called.
 */
using static Kivo.EasingFunctions;

namespace Kivo;

/// <summary>A number eased over time, in one stage that may repeat or in two with a pause between them.</summary>
public sealed class Easer
{
    private readonly EaseValue ease;
    private readonly EaseValue? ease2;
    private readonly float from;
    private readonly float to;
    private readonly float duration2;
    /// <summary>
    /// The whole length with both stages and the delay, whereas Duration covers the first stage
    /// only.
    /// </summary>
    private readonly float endDuration;
    private readonly float midDelay;
    private readonly bool loop;
    private readonly float preLoopDelay;

    public Easer(EaseType easeType, float fromVal, float toVal, float durationVal, bool loop = false, float preLoopDelay = 0f)
    {
        ease = new EaseValue(easeType);
        from = fromVal;
        to = EndTo = toVal;
        Duration = endDuration = durationVal;
        this.loop = loop;
        this.preLoopDelay = preLoopDelay;
    }

    public Easer(
        EaseType easeType, EaseType easeType2, float fromVal, float toVal, float to2Val,
        float durationVal, float durationVal2, float midDelayVal = 0f, bool pauseMid = false)
        : this(easeType, fromVal, toVal, durationVal)
    {
        ease2 = new EaseValue(easeType2);
        EndTo = to2Val;
        duration2 = durationVal2;
        midDelay = midDelayVal;
        endDuration = durationVal + durationVal2 + midDelayVal;
        pauseAtMidway = pauseMid;
    }

    public float Duration { get; }

    public float EndTo { get; }

    /// <summary>Elapsed time; negative while a looping easer waits to repeat.</summary>
    public float timer { get; private set; }

    public bool completed { get; private set; }

    public bool midway { get; private set; }

    public bool pauseAtMidway { get; }

    public bool isPausedAtMidway { get; private set; }

    /// <summary>
    /// Has no effect before the pause begins; the easer will still stop at midway.
    /// </summary>
    public void ContinueFromMidway() => isPausedAtMidway = false;

    public float Update() => Update(Clock.DeltaTime);

    /// <summary>Advances the timer and returns the value at the start of the step.</summary>
    public float Update(float timeDelta)
    {
        // Tested before the timer moves, so completion shows one call after the end is passed:
        // with duration 1 and steps of 0.4, on the fourth call. A zero duration completes at once,
        // before any division by it.
        completed |= !loop && timer >= endDuration;
        if (completed || (loop && WaitToRepeat(timeDelta)))
        {
            return EndTo;
        }

        float time = timer;
        timer += timeDelta;
        if (ease2 != null && time >= Duration)
        {
            return SecondStage(ease2, time);
        }

        midway |= ease2 == null && time >= Duration * 0.5f;
        return from + (to - from) * ease.Calculate(time, Duration);
    }

    /// <summary>
    /// Time beyond the end, or beyond the end of the wait, is dropped, so a cycle restarts at
    /// exactly 0. When the wait runs out, the same call goes on to return the first value.
    /// </summary>
    private bool WaitToRepeat(float timeDelta)
    {
        if (timer >= endDuration)
        {
            timer = preLoopDelay > 0f ? -preLoopDelay : 0f;
        }
        else if (timer < 0f)
        {
            timer = MathF.Min(timer + timeDelta, 0f);
        }

        return timer < 0f;
    }

    private float SecondStage(EaseValue secondEase, float time)
    {
        // Runs once, so clearing the pause does not trigger it again.
        if (!midway)
        {
            midway = true;
            isPausedAtMidway = pauseAtMidway;
        }

        if (isPausedAtMidway)
        {
            // Undoes the advance made in Update, so that the pause uses up no time.
            timer = time;
            return to;
        }

        // With Duration 1, midDelay 0.5 and duration2 2, time 2.5 is 1 into the second curve.
        float sinceMidway = time - Duration;
        return sinceMidway < midDelay ? to : to + (EndTo - to) * secondEase.Calculate(sinceMidway - midDelay, duration2);
    }
}
