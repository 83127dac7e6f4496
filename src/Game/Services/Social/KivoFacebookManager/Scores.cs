/*
 * Fetches the score list of the player and friends, and sends the player's own score. GetScores
 * marks a request as pending, and its answer goes through HandleScoresData into Scores, whose
 * setter raises ScoresReady. A caller can therefore poll the two flags, as the refresh routine
 * does, or pass a callback. Reading the entries also starts requests for pictures, which land in
 * FriendImages later.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Fieldora;

public sealed partial class KivoFacebookManager
{
    public delegate void ScoresReadyDelegate();

    public delegate void PostScoreDelegate();

    public delegate void ScoreDelegate(int score);

    private const string OwnScorePath = "/me/scores";

    /// <summary>
    /// Keyed by user id. A null value means that an answer came without a picture.
    /// </summary>
    public static Dictionary<long, Texture?> FriendImages { get; } = [];

    /// <summary>A score list has arrived since the last request.</summary>
    public static bool ScoresReady { get; private set; }

    /// <summary>The last request was sent and has been neither answered nor refused.</summary>
    public static bool ScoresPending { get; private set; }

    public static List<KivoFacebookScoreEntry> Scores
    {
        get;
        set
        {
            field = value;
            // Raised by every assignment, even of an empty list. The initial empty list is written
            // directly to the field and does not raise it.
            ScoresReady = true;
        }
    } = [];

    public static void GetScores(int limit, ScoresReadyDelegate? resultCallback = null)
    {
        ScoresReady = false;
        // Without the friends permission nothing is sent and both flags are false, so a caller
        // polling ScoresPending does not wait for an answer that cannot come.
        ScoresPending = HaveUserFriends;
        if (!ScoresPending)
        {
            return;
        }

        Client.Get($"/app/scores?fields=score,user.limit({limit})", answer =>
        {
            // Cleared before the error check, so that a failed request also ends the wait.
            // ScoresReady then stays false, which tells the two outcomes apart.
            ScoresPending = false;
            if (answer.Error != null)
            {
                Log.Error(answer.Error);
                return;
            }

            // An answer without a data array counts as an empty list and still sets ScoresReady.
            HandleScoresData(answer.Result?["data"] as JsonArray ?? []);
            resultCallback?.Invoke();
        });
    }

    public static void HandleScoresData(JsonArray list) => Scores = [.. list.OfType<JsonObject>().Select(ReadScoreEntry)];

    public static int GetScoreFromEntry(JsonNode? entry) => (int?)entry?["score"] ?? 0;

    /// <summary>
    /// Uses the first entry of the answer, and gives 0 when there is none. Without a token the
    /// delegate is not called.
    /// </summary>
    public static void GetScore(ScoreDelegate del) =>
        GetIfLoggedIn(OwnScorePath, answer => del(GetScoreFromEntry((answer.Result?["data"] as JsonArray)?.FirstOrDefault())));

    /// <summary>
    /// Sends at once if publishing is allowed, and otherwise asks for the permission first. After a
    /// refusal the score is dropped without a prompt.
    /// </summary>
    public static void PostScore(int score, PostScoreDelegate? del = null)
    {
        if (HavePublishActions)
        {
            SendScore(score, del);
        }
        else if (!PublishPermissionDenied)
        {
            PromptForPublish(() =>
            {
                // The prompt calls back after a refusal too, so the permission is checked again.
                if (HavePublishActions)
                {
                    SendScore(score, null);
                }
            });
        }
    }

    private static void SendScore(int score, PostScoreDelegate? done) =>
        Client.Post(
            OwnScorePath, new Dictionary<string, string> { ["score"] = score.Digits() }, answer =>
        {
            Log.Info(Tag + "PostScore Result: " + answer.RawResult);
            done?.Invoke();
        });

    private static KivoFacebookScoreEntry ReadScoreEntry(JsonObject entry)
    {
        string userId = $"{entry["user"]?["id"]}";
        // The id must be a whole number in text form. The number is the key for FriendImages,
        // while the text goes into the picture's path.
        long id = long.Parse(userId, CultureInfo.InvariantCulture);
        // Also true for a stored null, so a picture that failed to arrive is requested again with
        // the next list.
        if (FriendImages.GetValueOrDefault(id) == null)
        {
            GetProfilePicture(userId, PictureSize, PictureSize, picture => FriendImages[id] = picture);
        }

        return new KivoFacebookScoreEntry($"{entry["user"]?["name"]}", id, GetScoreFromEntry(entry));
    }
}
