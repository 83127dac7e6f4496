/*
 * Chooses the idle a model plays next and when. PlayRandomIdle draws from a list picked by usage
 * and either breathes or starts a named clip, while CountDownToIdle runs down the timer set by
 * breathing and then asks for a random idle. The static fields are shared by all models, so that
 * neighbours neither repeat one another's clip nor begin timed idles together. PlayAnim and Mirror
 * carry the choice to the animator and to a follower.
 */
namespace Fieldora;

public sealed partial class FEPlayer
{
    public const string BreatheAnim = "IdleSticker0";

    private const string AnkleStretch = "WarmUp_Ankle_Stretch";
    private const string ButtKicks = "WarmUp_Butt_Kicks";
    private const string HighKneeRun = "WarmUp_High_Knee_Run";
    private const string OpenChest = "WarmUp_Open_Chest";
    private const string Stretching = "WarmUp_Stretching";
    private const float NoTimedIdle = -1f;
    private const float ShortestBreathe = 3f;
    private const float LongestBreathe = 12f;

    // Models that would start an idle together take turns instead.
    private const float SecondsBetweenIdles = 0.8f;
    private const float ShortestPostponement = 2.2f;
    private const float LongestPostponement = 6.6f;

    private static readonly string[] idles = [BreatheAnim, "IdleSticker1", "IdleSticker2", "IdleSticker4", "IdleSticker5"];
    private static readonly string[] warmUps = [AnkleStretch, ButtKicks, HighKneeRun, OpenChest, Stretching];
    /// <summary>
    /// Holds 20 entries, 15 of them warm-ups because that list is spread in three times, so a draw
    /// favours stretching about three to one.
    /// </summary>
    private static readonly string[] warmUpsAndIdles = [.. warmUps, .. idles[..^1], "IdleSticker6", .. warmUps, .. warmUps];

    private static string anyPlayerlastNonBreathAnimName = "";
    private static float anyPlayerLastNonBreathAnimTime;

    /// <summary>
    /// Seconds until a timed idle; zero or less means that none is due.
    /// </summary>
    private float breatheTimer;
    private string lastNonBreathAnimName = "";

    private bool IsWarmingUp => usage is Usage.Warmup or Usage.WarmupAndIdle;

    /// <summary>Breathes from normalised time <paramref name="t"/>, any when negative, until a timed idle is due.</summary>
    public string PlayBreatheAnim(float t, float minTime, float maxTime)
    {
        PlayAnim(BreatheAnim, t < 0f ? Rng.Value : t, true);
        // Has to follow PlayAnim, which sets the timer to NoTimedIdle.
        breatheTimer = Rng.Range(minTime, maxTime);
        return BreatheAnim;
    }

    /// <summary>Plays an idle that is neither this model's last one nor the last one of any model.</summary>
    public string PlayRandomIdle(float t, bool crossFade, bool inclBreathe)
    {
        string[] all = usage switch
        {
            Usage.WarmupAndIdle => warmUpsAndIdles,
            Usage.Warmup => warmUps,
            _ => idles,
        };
        // Two names at most are struck out, and each list has at least five different ones, so
        // three or more entries remain and a draw from 1 still finds something.
        string[] fresh = Array.FindAll(all, name => name != lastNonBreathAnimName && name != anyPlayerlastNonBreathAnimName);
        // Pick 0 means breathing, whatever name is in that slot; starting at 1 rules it out.
        int pick = Rng.Range(inclBreathe ? 0 : 1, fresh.Length);
        if (pick == 0)
        {
            return Breathe(t);
        }

        anyPlayerlastNonBreathAnimName = lastNonBreathAnimName = fresh[pick];
        PlayAnim(fresh[pick], t, crossFade);
        return fresh[pick];
    }

    private static int DrawLoopCount(string animName) => animName switch
    {
        AnkleStretch => Rng.Range(2, 4),
        ButtKicks => Rng.Range(6, 12),
        HighKneeRun => Rng.Range(8, 20),
        OpenChest => Rng.Range(3, 8),
        Stretching => Rng.Range(3, 7),
        _ => 0,
    };

    private string Breathe(float t = -1f) => PlayBreatheAnim(t, ShortestBreathe, LongestBreathe);

    private void CountDownToIdle()
    {
        if (usage == Usage.None || animSyncSrcPlr != null || breatheTimer <= 0f)
        {
            return;
        }

        breatheTimer -= Clock.DeltaTime;
        if (breatheTimer > 0f)
        {
            return;
        }

        // If another model's timed idle began 0.5 seconds ago, this one waits a further 2.2 to 6.6
        // seconds; after 0.8 seconds it may start at once.
        if (Clock.Time - anyPlayerLastNonBreathAnimTime < SecondsBetweenIdles)
        {
            breatheTimer = Rng.Range(ShortestPostponement, LongestPostponement);
            return;
        }

        Mirror(PlayRandomIdle(0f, true, false));
        anyPlayerLastNonBreathAnimTime = Clock.Time;
    }
}
