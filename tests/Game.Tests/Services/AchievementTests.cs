/*
 * Tests the social helper against a nested Platform that writes down what is asked of it. HelperOn
 * installs that platform and then adds the helper to a scene object. The first test leaves
 * achievements and leaderboards switched off and expects no request at all; the second switches
 * them on and walks through a table of calls, comparing requests and answers in the order they
 * came.
 */
using Fieldora.Playtest;
using static Fieldora.IGameServices;
using static Fieldora.KivoVantorSocialHelper;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Achievements and scores: switched off on this platform, and as a platform that has them would see them.</summary>
public sealed class AchievementTests
{
    [Fact]
    public void SwitchedOffAnAchievementIsRefusedAndAScoreGoesUnanswered() => Sandbox.Play(_ =>
    {
        // The user counts as signed in, so a refusal below can come only from the features being
        // off.
        var platform = new Platform { IsAuthenticated = true };
        KivoVantorSocialHelper helper = HelperOn(platform);
        List<bool> answers = [];
        helper.UnlockAchievement("Cup", answers.Add);
        helper.ReportScore(9, "Goals", answers.Add);
        helper.ShowAchievementUI();
        helper.ShowLeaderboardUI();

        // The one answer belongs to the achievement; the callback of the score is not called.
        Assert.Equal([false], answers);
        Assert.Empty(platform.Requests);
    }, Unbooted);

    [Fact]
    public void SwitchedOnProgressIsReportedUntilItIsComplete() => Sandbox.Play(game =>
    {
        var platform = new Platform();
        KivoVantorSocialHelper helper = HelperOn(platform);
        helper.UsesAchievements = helper.UsesLeaderboards = true;
        (Action Act, string Outcome)[] steps =
        [
            (() => helper.UnlockAchievement("Cup", Answer), "False"),
            (() => helper.ReportScore(9, "Goals", Answer), "False"),
            (() => helper.SignIn((signedIn, _, _) => Answer(signedIn), InitCallbackStage.AfterInitComplete, false), "load, True"),
            (() => helper.ReportAchievementProgress("Cup", 1, 4, Answer), "Cup 25, load, True"),
            (() => helper.IncrementAchievement("Cup", 1, 5, Answer), "Cup 45, load, True"),
            (() => helper.IncrementAchievement("Cup", 1, 0, Answer), ""),
            (() => helper.IncrementAchievement("Cup", 9, 10, Answer), "Cup 100, load, True"),
            (() => helper.UnlockAchievement("Cup", Answer), "True"),
            (() => helper.ReportAchievementProgress("League", 3, 0, Answer), "League 0, load, True"),
            (() => helper.UnlockAchievement(Platform.Unknown, Answer), "Unknown 100, False"),
            (() => helper.ReportScore(9, "Goals", Answer), "Goals 9, True"),
            (helper.ShowAchievementUI, "show achievements"),
            (() => helper.ShowLeaderboardUI(), "show leaderboards"),
        ];

        // The steps share one helper, so their order matters: 1 of 4 gives 25, 1 of 5 adds 20 to
        // make 45, and 9 of 10 would make 135 but stops at 100. Unlocking the cup after that is
        // answered without a request. A total of 0 makes an increment do nothing, but a progress
        // report sends 0.
        foreach ((Action act, string outcome) in steps)
        {
            platform.Requests.Clear();
            act();
            game.Step(2);
            Assert.Equal(outcome, string.Join(", ", platform.Requests));
        }

        // Answers go into the same list as the requests, so that one text shows which came first.
        void Answer(bool success) => platform.Requests.Add($"{success}");
    }, Unbooted);

    private static KivoVantorSocialHelper HelperOn(Platform platform)
    {
        // The platform is set before the component is added, so that the helper finds this one
        // from the start.
        PlatformServices.Games = platform;
        return new SceneObject("Game services").AddComponent<KivoVantorSocialHelper>();
    }

    private sealed class Platform : IGameServices
    {
        public const string Unknown = nameof(Unknown);

        private readonly Dictionary<string, double> progress = [];

        public event Action<bool>? SignedInChanged { add { } remove { } }

        public List<string> Requests { get; } = [];

        public bool IsAuthenticated { get; set; }

        public string LocalUserId => "player";

        public void Authenticate(Action<bool> done) => done(IsAuthenticated = true);

        public void SignOut() => IsAuthenticated = false;

        public void ShowLeaderboardUI() => Requests.Add("show leaderboards");

        public void ShowAchievementUI() => Requests.Add("show achievements");

        public void ReportScore(long score, string leaderboardId, Action<bool>? done)
        {
            Requests.Add($"{leaderboardId} {score}");
            done?.Invoke(true);
        }

        /// <summary>
        /// The unknown achievement is recorded like the others and only its answer is false, which
        /// is why no load follows it in the table.
        /// </summary>
        public void ReportProgress(string achievementId, double percent, Action<bool> done)
        {
            Requests.Add($"{achievementId} {percent}");
            progress[achievementId] = percent;
            done(achievementId != Unknown);
        }

        public void LoadAchievements(Action<IReadOnlyList<Achievement>> done)
        {
            Requests.Add("load");
            // The list is built from what was reported, and an entry is complete only at exactly
            // 100.
            done([.. progress.Select(entry => new Achievement(entry.Key, entry.Value, entry.Value == 100))]);
        }
    }
}
