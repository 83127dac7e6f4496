using Types = Fieldora.Gacha2.Types;

namespace Fieldora;

// Each type of chest has a current offer and, if that is timed, the moment when its time began.
public sealed partial class GameMenuGacha2
{
    private const string offerStartTicksKey = "Gacha2:OfferStartTicks";
    private const string offerIndsKey = "Gacha2:OfferInds";
    private const int TypeCount = (int)Types._Max_;
    private const long NoTimer = -1;
    private const float Untimed = -1;
    private const float DebugDuration = 30;

    private static long[] offerStartTicks = [];
    private static int[] offerInds = [];

    public static void Save()
    {
        Prefs.SetArray(offerStartTicksKey, offerStartTicks);
        Prefs.SetArray(offerIndsKey, offerInds);
        Prefs.Flush();
    }

    /// <summary>Goes back to the first offers, with every timer started at <paramref name="ticks"/>.</summary>
    public static void ResetSave(long ticks)
    {
        (offerStartTicks, offerInds) = ([.. Enumerable.Repeat(ticks, TypeCount)], new int[TypeCount]);
        Save();
    }

    public static float TimerElapsed(long startTicks) =>
        (float)((double)(Clock.UtcNow.Ticks - startTicks) / TimeSpan.TicksPerSecond);

    private static void load()
    {
        offerStartTicks = Padded(Prefs.GetArray<long>(offerStartTicksKey), NoTimer);
        offerInds = Padded(Prefs.GetArray<int>(offerIndsKey), 0);
    }

    private static T[] Padded<T>(T[] stored, T filler) => [.. stored.Concat(Enumerable.Repeat(filler, TypeCount)).Take(TypeCount)];

    /// <summary>The seconds for which a type's timer has run, if it runs.</summary>
    private static float? Elapsed(Types type)
    {
        long start = offerStartTicks[(int)type];
        return start > 0 ? MathF.Max(TimerElapsed(start), 0) : null;
    }

    /// <summary>A start in the future, left by a clock that has been put back, would make the wait longer than its full time.</summary>
    private static void PullStartBackToNow(Types type) =>
        offerStartTicks[(int)type] = Math.Min(offerStartTicks[(int)type], Clock.UtcNow.Ticks);

    private static Gacha2Offer nextOffer(Types type, int incr)
    {
        int index = offerInds[(int)type] + incr;
        offerInds[(int)type] = index >= 0 && index < ShopManager.NumGacha2Offers(type) ? index : 0;
        return ShopManager.GetGacha2Offer(type, offerInds[(int)type]);
    }

    /// <summary>A saved game that comes from another device has no wait here until its first free pack is taken.</summary>
    private static float durationFromOffer(Gacha2Offer offer) =>
        offer.Type == Types.FreePack && (GameOptions.FirstFreePack || Elapsed(Types.FreePack) == null) ? Untimed
        : Intro.DebugBtn_Gacha30secs ? DebugDuration
        : offer.FirstGacha.Expire * TimeSpan.SecondsPerHour;

    /// <summary>Sets a card's timer by the wall clock; false when its offer must give way to the next.</summary>
    private static bool refreshTimer(Gacha2Card card)
    {
        PullStartBackToNow(card.Offer.Type);
        float? elapsed = Elapsed(card.Offer.Type);
        if (elapsed != null)
        {
            card.Timer = card.Duration - elapsed.Value;
        }

        return card.Offer.Type == Types.FreePack || (!card.Expired && (elapsed == null || card.Timer > 0));
    }

    /// <summary>However long the game was closed, an offer gives way only to the very next one that is of use.</summary>
    private static Gacha2Offer DueOffer(Types type, bool hasRunOut)
    {
        Gacha2Offer current = nextOffer(type, 0);
        float duration = durationFromOffer(current);
        bool overdue = type != Types.FreePack && duration > 0 && Elapsed(type) >= duration;
        if (!hasRunOut && !overdue && !IsWasted(current))
        {
            return current;
        }

        offerStartTicks[(int)type] = NoTimer;
        do
        {
            current = nextOffer(type, 1);
        }
        while (IsWasted(current));

        return current;
    }

    /// <summary>Whether an offer trains a player who has nothing left to learn, though another of its type does not.</summary>
    private static bool IsWasted(Gacha2Offer offer)
    {
        return TrainsInVain(offer) && Enumerable.Range(0, ShopManager.NumGacha2Offers(offer.Type))
            .Any(index => !TrainsInVain(ShopManager.GetGacha2Offer(offer.Type, index)));

        static bool TrainsInVain(Gacha2Offer offer) => offer.Type == Types.PlayerBoost
            && Gacha2.DecodeRewardPlr(offer.FirstGacha.GetExampleReward(0)) is { } pupil && pupil.IsAtHighestLevel();
    }

    private static void StartTimer(Gacha2Card card, Gacha2Offer offer)
    {
        float duration = durationFromOffer(offer);
        ref long start = ref offerStartTicks[(int)offer.Type];
        start = duration <= 0 ? NoTimer : start > 0 ? start : Clock.UtcNow.Ticks;
        card.Offer = offer;
        card.InitTimer(duration);
        refreshTimer(card);
    }
}
