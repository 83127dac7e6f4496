/*
 * Keeps the player's profile in static members: totals, ratings, volumes, tutorial flags, names
 * and language. Data reads and writes most of them for the options record, but changing one here
 * does not store it; that takes a call to GameOptions.Store. The three totals have properties that
 * also send each new value to a leaderboard through Count. Their private fields let a load set
 * them without sending anything.
 */
namespace Fieldora;

public sealed partial class GameOptions
{
    public const string leaderboardID_totalgoalsscored = "goals-scored";
    public const string leaderboardID_totalmatcheswon = "matches-won";
    public const string leaderboardID_totalworldtrophieswon = "trophies-won";
    public const string leaderboardID_totalstickerscollected = "cards-collected";
    public const char PlayerNameSeparator = '/';

    private const int FullVolume = 100;

    private static int totalGoalsScored;
    private static int totalMatchesWon;
    private static int totalWorldTrophiesWon;
    private static float winRating = -1f;
    private static int askFeedbackWinRating = 5;

    /// <summary>
    /// Eleven names in player order, joined by the separator, so a name cannot contain a slash
    /// itself.
    /// </summary>
    public static string userPlayerNamesStr { get; set; } = "PLR0/PLR1/PLR2/PLR3/PLR4/PLR5/PLR6/PLR7/PLR8/PLR9/PLR10";
    public static Colour userBootsColour { get; set; } = new Colour32(24, 16, 24, 255);
    public static bool tutorialShown { get; set; }
    public static bool stickersTutorialShown { get; set; }
    public static bool worldCupTutorialShown { get; set; }
    public static bool teamSelectTutorialShown { get; set; }
    public static bool customiseTutorialShown { get; set; }
    /// <summary>
    /// Stored as a whole number and divided by FullVolume when applied. The setter checks no range.
    /// </summary>
    public static int musicVol { get; set; } = FullVolume;
    public static int sfxVol { get; set; } = FullVolume;
    public static int TotalMatchesPlayed { get; set; }
    public static bool FacebookLoggedIn { get; set; }
    public static ulong SkerrowSpeechShownBits { get; set; }
    public static bool FirstFreePack { get; set; } = true;
    public static GameMenuSquad.ScrollSort SquadScrollSort { get; set; } = GameMenuSquad.ScrollSort.Position;
    public static bool ShotModeSwipeCurve { get; set; }

    /// <summary>The chosen language; empty until the first start picks one.</summary>
    public static string lang { get; set; } = "";

    /// <summary>Not part of the record: the accounts set it when the coin doubler is owned.</summary>
    public static bool HasPurchased { get; set; }

    public static int Totalgoalsscored
    {
        get => totalGoalsScored;
        set => Count(ref totalGoalsScored, value, leaderboardID_totalgoalsscored);
    }

    public static int Totalmatcheswon
    {
        get => totalMatchesWon;
        set => Count(ref totalMatchesWon, value, leaderboardID_totalmatcheswon);
    }

    public static int Totalworldtrophieswon
    {
        get => totalWorldTrophiesWon;
        set => Count(ref totalWorldTrophiesWon, value, leaderboardID_totalworldtrophieswon);
    }

    public static float WinRating
    {
        get => winRating;
        // Values below -1 become -1, and positive infinity becomes the largest finite float, which
        // the record can hold and ParseRating accepts.
        set => winRating = Math.Clamp(value, -1f, float.MaxValue);
    }

    public static int RoundedWinRating => Maths.RoundToInt(winRating);

    /// <summary>When the feedback question is next asked; it can only be put off, never brought forward.</summary>
    public static int AskFeedbackWinRating
    {
        get => askFeedbackWinRating;
        // With 5 held, 3 is ignored and 8 is taken. The lower bound of 0 only matters when the
        // held value is negative, which a loaded record can cause: from -5, a value of -2 gives 0.
        set => askFeedbackWinRating = value > askFeedbackWinRating ? Math.Max(value, 0) : askFeedbackWinRating;
    }

    /// <summary>
    /// The unchecked cast keeps the bits, so a score above the largest long would turn negative
    /// instead of raising an error.
    /// </summary>
    public static void ReportLeaderboardScore(ulong score, string leaderboardID) =>
        PlatformServices.Games.ReportScore(unchecked((long)score), leaderboardID, null);

    public static void ShowLeaderboardUI() => PlatformServices.Games.ShowLeaderboardUI();

    /// <summary>
    /// Reports on every assignment, even of an unchanged value. A negative value survives both
    /// casts: -1 becomes the largest ulong here and -1 again in ReportLeaderboardScore.
    /// </summary>
    private static void Count(ref int counter, int value, string leaderboardID)
    {
        counter = value;
        ReportLeaderboardScore(unchecked((ulong)value), leaderboardID);
    }
}
