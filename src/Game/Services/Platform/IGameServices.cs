/*
 * Contract for signing in, reporting scores and tracking achievements, where outcomes arrive
 * through callbacks instead of return values.
 */
namespace Fieldora;

/// <summary>The platform's sign-in, leaderboards and achievements.</summary>
public interface IGameServices
{
    event Action<bool>? SignedInChanged;

    bool IsAuthenticated { get; }

    string? LocalUserId { get; }

    void Authenticate(Action<bool> done);

    void SignOut();

    /// <summary>
    /// The callback may be null here, unlike those of the other requests, for callers that do not
    /// need the outcome.
    /// </summary>
    void ReportScore(long score, string leaderboardId, Action<bool>? done);

    void ShowLeaderboardUI();

    void ReportProgress(string achievementId, double percent, Action<bool> done);

    void LoadAchievements(Action<IReadOnlyList<Achievement>> done);

    void ShowAchievementUI();

    /// <summary>The player's progress towards one achievement.</summary>
    public sealed record Achievement(string Id, double PercentCompleted, bool Completed);
}
