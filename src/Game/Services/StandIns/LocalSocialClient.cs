/*
 * Serves profile, score and login requests from a single Profile object that is read once and
 * written back on a change. Most requests pass through Reply, which answers later and turns into
 * an error when Fails is set. Sharing, uploads and invitations go through Decline, which logs them
 * and answers as if the player had cancelled.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using static Fieldora.ISocialClient;

namespace Fieldora;

/// <summary>
/// A social network of one: a local profile and a score list in a file, which names friends only if somebody adds them.
/// </summary>
public sealed class LocalSocialClient : StandIn, ISocialClient
{
    public const string ProfileFile = "social.json";
    public const long PlayerId = 1;

    private static readonly AccessToken LocalToken =
        new(PlayerId.Digits(), ["public_profile", "user_friends", "email", "publish_actions"]);

    private readonly Profile profile = DataFiles.ReadJson<Profile>(ProfileFile) ?? new Profile();

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Derived from the stored flag, so a login lasts across restarts without a token being saved.
    /// </summary>
    public AccessToken? Token => profile.LoggedIn ? LocalToken : null;

    public bool UseNativeShareDialog { get; set; }

    public void Init(Action done, Action<bool> gameShownChanged) => Later(() =>
    {
        IsInitialized = true;
        done();
    });

    public void ActivateApp()
    {
    }

    public void RefreshToken(Action<Answer> done) => Reply(done, () => new Answer(Token: Token));

    public void LogIn(IReadOnlyList<string> permissions, Action<Answer> done)
    {
        string accept = Text("OK");
        // Only the accept caption logs in; the other button or a null caption gives a cancelled
        // answer.
        SystemDialogs.ShowMessage(Text("LOCAL PROFILE"), Text("LOCAL PROFILE DESCR"), [Text("CANCEL"), accept], caption =>
            Reply(done, () => caption == accept ? SetLoggedIn(true) : new Answer(Cancelled: true)));
    }

    public void LogOut() => SetLoggedIn(false);

    /// <summary>
    /// The query is cut off and the rest split at the slashes, so "/me/scores?limit=5" becomes
    /// "me", "scores" and matches the second case. The picture case takes any identifier, "me"
    /// included.
    /// </summary>
    public void Get(string path, Action<Answer> done) => Reply(done, () => path.Split('?')[0].TrimStart('/').Split('/') switch
    {
        ["me"] => new Answer(DescribePlayer()),
        ["me", "scores"] => ScoreList([PlayerScore()]),
        ["app", "scores"] => ScoreList([PlayerScore(), .. profile.Friends?.OfType<Score>() ?? []]),
        [string id, "picture"] => new Answer(Texture: Portrait.Paint(id)),
        _ => new Answer(Error: "Unknown path " + path),
    });

    public void Post(string path, IReadOnlyDictionary<string, string> form, Action<Answer> done) => Reply(done, () =>
    {
        // The path must match exactly here, query and all. A missing score, a text or a number
        // beyond the int range, such as 3000000000, is refused before the profile is touched.
        if (path != "/me/scores" || !int.TryParse(form.GetValueOrDefault("score"), CultureInfo.InvariantCulture, out int score))
        {
            return new Answer(Error: "Cannot post to " + path);
        }

        // The posted score replaces the stored one even when it is lower.
        profile.Score = score;
        return DataFiles.WriteJson(ProfileFile, profile) ? new Answer(new() { ["success"] = true }) : new Answer(Error: "Not stored");
    });

    public void Upload(string path, string field, string fileName, byte[] data, Action<Answer> done) =>
        Decline("upload " + fileName, done);

    public void FeedShare(string link, string linkName, string caption, string description, string picture, Action<Answer> done) =>
        Decline($"share '{description}' ({caption})", done);

    public void AppRequest(string message, string title, Action<Answer> done) => Decline($"request '{message}'", done);

    public void AppInvite(string appLink, string? previewImage, Action<Answer> done) => Decline("invite to " + appLink, done);

    private static Answer ScoreList(IEnumerable<Score> scores) => new(new JsonObject
    {
        ["data"] = new JsonArray([.. scores.Select(entry => new JsonObject
        {
            ["score"] = entry.Value,
            ["user"] = new JsonObject { ["id"] = entry.Id.Digits(), ["name"] = entry.Name },
        })]),
    });

    /// <summary>
    /// Fails is read when the answer falls due, not when the request is made. The answer function
    /// does not run on failure, so its side effects, such as storing a score or logging in, do not
    /// happen either.
    /// </summary>
    private void Reply(Action<Answer> done, Func<Answer> answer) => Later(() => done(Fails ? new Answer(Error: "Offline") : answer()));

    private void Decline(string what, Action<Answer> done)
    {
        Log.Info($"Offline: the {what} is not sent.");
        Reply(done, () => new Answer(Cancelled: true));
    }

    /// <summary>
    /// LogOut calls this directly, so it takes effect at once and whatever Fails says, while a
    /// login comes here through Reply. Token is read after the flag is set, so the answer carries
    /// the token after a login and null after a logout.
    /// </summary>
    private Answer SetLoggedIn(bool loggedIn)
    {
        profile.LoggedIn = loggedIn;
        DataFiles.WriteJson(ProfileFile, profile);
        return new Answer(Token: Token);
    }

    private Score PlayerScore() => new(PlayerId, Text("YOU"), profile.Score);

    private JsonObject DescribePlayer() => new()
    {
        ["name"] = Text("YOU"),
        ["locale"] = $"{Device.Language}_{Device.Country}",
        ["friends"] = new JsonObject { ["summary"] = new JsonObject { ["total_count"] = profile.Friends?.Count ?? 0 } },
    };

    private sealed record Score(long Id, string Name, int Value);

    private sealed class Profile
    {
        public bool LoggedIn { get; set; }

        public int Score { get; set; }

        /// <summary>
        /// The file may hold null for the list or for an entry: a null list counts as no friends,
        /// and the score list skips null entries.
        /// </summary>
        public List<Score?>? Friends { get; set; } = [];
    }
}
