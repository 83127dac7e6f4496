/*
 * Answers sign-in, leaderboard and achievement requests from memory and one JSON file. The scores
 * are read when the object is made, and ReportScore rewrites the file when a signed-in player
 * beats a stored best. Callbacks go through Later, whereas SetSignedIn raises SignedInChanged
 * directly, so after Authenticate the listeners hear of the change before the caller's own
 * callback runs.
 */
namespace Fieldora;

/// <summary>Signs in a local player and keeps that player's best scores in a file. There are no achievements.</summary>
public sealed class LocalGameServices : StandIn, IGameServices
{
    public const string ScoresFile = "leaderboards.json";

    private static readonly (string Id, string Label)[] Boards =
    [
        (GameOptions.leaderboardID_totalgoalsscored, "GOALS SCORED"),
        (GameOptions.leaderboardID_totalmatcheswon, "MATCHES WON"),
        (GameOptions.leaderboardID_totalworldtrophieswon, "TROPHIES WON"),
        (GameOptions.leaderboardID_totalstickerscollected, "CARDS COLLECTED"),
    ];

    private readonly Dictionary<string, long> best = DataFiles.ReadJson<Dictionary<string, long>>(ScoresFile) ?? [];

    public event Action<bool>? SignedInChanged;

    public bool IsAuthenticated { get; private set; }

    public string? LocalUserId => IsAuthenticated ? "local-player" : null;

    /// <summary>
    /// A board without an entry counts as 0, so a first score is stored only if it is above 0.
    /// </summary>
    public long BestScore(string leaderboardId) => best.GetValueOrDefault(leaderboardId);

    public void Authenticate(Action<bool> done) => Later(() =>
    {
        SetSignedIn(!Fails);
        done(IsAuthenticated);
    });

    public void SignOut() => SetSignedIn(false);

    public void ReportScore(long score, string leaderboardId, Action<bool>? done)
    {
        bool accepted = IsAuthenticated && !Fails;
        // A score that is no new best still counts as accepted: with a best of 10, reporting 7
        // leaves the file alone and answers true.
        if (accepted && score > BestScore(leaderboardId))
        {
            best[leaderboardId] = score;
            accepted = DataFiles.WriteJson(ScoresFile, best);
        }

        Later(() => done?.Invoke(accepted));
    }

    public void ShowLeaderboardUI() => ShowNotice(
        Text("BEST SCORES"),
        string.Join(
            '\n', Boards.Select(board => $"{Text(board.Label)}: {BestScore(board.Id).Digits()}")));

    public void ReportProgress(string achievementId, double percent, Action<bool> done) => Later(() => done(false));

    public void LoadAchievements(Action<IReadOnlyList<IGameServices.Achievement>> done) => Later(() => done([]));

    public void ShowAchievementUI() => ShowNotAvailable();

    private void SetSignedIn(bool signedIn)
    {
        // Listeners hear only of real changes, so signing in twice raises the event once.
        if (signedIn != IsAuthenticated)
        {
            IsAuthenticated = signedIn;
            SignedInChanged?.Invoke(signedIn);
        }
    }
}
