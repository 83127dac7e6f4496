namespace Fieldora;

/// <summary>The tables that make the computer stronger as the user's win rating and the tournament round rise.</summary>
public class DynamicDifficulty : Component
{
    public int maxWinRate = 15;

    /// <summary>In ascending order of win rating.</summary>
    public WinRateMap?[] winRateMaps = new WinRateMap[7];

    /// <summary>Entry s - 1 holds the multipliers of stat type s, starting at win rating -1.</summary>
    public FloatArr?[] winRateStatMults = new FloatArr[(int)PlayerSetup.StickerStatType._Max_];

    public static DynamicDifficulty Instance { get; private set; } = null!;

    private IEnumerable<WinRateMap> Maps => winRateMaps.OfType<WinRateMap>();

    public static void Init(DynamicDifficulty inst) => Instance = inst;

    public static int RankModifierForRound(Tournament.Round round) => Math.Max(
        Instance.winRateMapForWinRating(GameOptions.RoundedWinRating)?.rankModifier ?? 0,
        Instance.winRateMapForRound(round)?.rankModifier ?? 0);

    public static float PlayerStatMultForWinRating(PlayerSetup.StickerStatType statType, int rating)
    {
        float[]? values = statType <= PlayerSetup.StickerStatType._Max_
            ? Instance.winRateStatMults.ElementAtOrDefault((int)statType - 1)?.values
            : null;
        return values is { Length: > 0 } ? values[Math.Clamp(rating + 1, 0, values.Length - 1)] : 1f;
    }

    public WinRateMap? winRateMapForWinRating(int rating) =>
        Maps.FirstOrDefault(map => map.winRating == rating)
        ?? Maps.TakeWhile(map => map.winRating < rating).LastOrDefault()
        ?? Maps.FirstOrDefault();

    public WinRateMap? winRateMapForRound(Tournament.Round round) =>
        Maps.FirstOrDefault(map => map.tournamentRound == round)
        ?? Maps.FirstOrDefault(map => map.tournamentRound == Tournament.Round.None)
        ?? Maps.FirstOrDefault();

    /// <summary>How many places better than its ranking the computer plays from a win rating or in a round.</summary>
    public class WinRateMap
    {
        public int winRating;
        public Tournament.Round tournamentRound = Tournament.Round.None;
        public int rankModifier;
    }

    /// <summary>One stat's multipliers.</summary>
    public class FloatArr
    {
        public float[] values = [];
    }
}
