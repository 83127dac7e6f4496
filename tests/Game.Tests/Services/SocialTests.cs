/*
 * Drives the game through login, friends and leaderboards against the local platform services,
 * each test in a sandbox of its own. A second Run on the same sandbox is a new start of the game
 * that finds what the earlier one saved, which is how remembering is tested. LogIn is the shared
 * path: it starts the attempt, answers the system dialog by its button text and steps until the
 * callbacks have run. Failures are switched on at the local services, so a test has to choose the
 * moment with care.
 */
using Fieldora.Playtest;
using static Fieldora.FBManager;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Logging in, friends and leaderboards.</summary>
public sealed class SocialTests
{
    private static LocalSocialClient Client => (LocalSocialClient)PlatformServices.Social;

    [Fact]
    public void TheFirstLoginPaysOnceAndIsRemembered()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // A refused login ends in ConnectingFail and pays nothing. Its failure dialog is
            // answered before the next attempt.
            LogIn(game, "Cancel");
            Assert.Equal((eConnectStatus.ConnectingFail, 0u), (ConnectStatus, Coins));
            game.Answer(Dlg.ID.Facebook_LoginFail, Box.btnMid);

            LogIn(game, "OK");
            LogOut();
            game.Step();
            Assert.Equal(eConnectStatus.ConnectedDropped, ConnectStatus);
            // This is the second login to succeed, since the first was dropped by LogOut. The
            // balance must be 250 and not 500, which shows that the reward is paid once.
            LogIn(game, "OK");
            Assert.Equal((eConnectStatus.Connected, 250u), (ConnectStatus, Coins));
            PostScore(6);
            game.Step(2);
        });
        sandbox.Run(game =>
        {
            // The log is watched before the start, because the login is restored during start-up,
            // without a dialog, and its line would otherwise be missed.
            List<string> log = WatchLog();
            game.StartQuietly();
            Assert.Equal((eConnectStatus.Connected, 250u, 6), (ConnectStatus, Coins, LocalUser.challengeIndexReached));
            Assert.Equal("RefreshCallback:succeeded",
                Assert.Single(log, line => line.StartsWith("RefreshCallback", StringComparison.Ordinal)));
        });
    }

    [Fact]
    public void FriendsStillArriveAfterAFailedScoreRequest()
    {
        using var sandbox = new Sandbox();
        File.WriteAllText(sandbox.PathOf(LocalSocialClient.ProfileFile),
            """{ "Friends": [{ "Id": 7, "Name": "Sam", "Value": 12 }] }""");
        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.ExpectError("Offline");
            // The client fails only in steps where a score request is pending. Failing all the
            // time would break the login too, and the test would never reach the scores.
            game.Stepped += FailScoreRequests;
            LogIn(game, "OK");
            game.Stepped -= FailScoreRequests;
            Client.Fails = false;
            // The failed request leaves one entry. Entry 0 is not a friend: further down,
            // Friend(0) is compared with Users[1].
            Assert.Single(Users);

            LogOut();
            LogIn(game, "OK");
            // The picture may come later than the name and score, so the wait covers all three.
            game.WaitUntil(() => UsersAtChallengeIndex(12) is [{ name: "Sam", picMaterial: not null }], 5f);
            Assert.Equal(Users.Skip(1), Enumerable.Range(0, Users.Count - 1).Select(Friend));

            List<string> log = WatchLog();
            bool? shared = null;
            KivoFacebookManager.PostMessage("We won!", "", "Final", "", success => shared = success);
            game.Step(2);
            Assert.False(shared);
            Assert.Contains(log, line => line.Contains("'We won!' (Final)"));

            static void FailScoreRequests() => Client.Fails = KivoFacebookManager.ScoresPending;
        });
    }

    [Fact]
    public void LeaderboardsKeepTheBestScoreAndAFailedSignInIsNotRepeated()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.StartQuietly();
            GameOptions.Totalgoalsscored = 9;
            // The lower figure must not replace the 9. The second run, with failing services, then
            // reports 20 and must still show 9.
            GameOptions.Totalgoalsscored = 4;
        });
        sandbox.Run(game =>
        {
            ((LocalGameServices)PlatformServices.Games).Fails = true;
            game.StartQuietly();
            GameOptions.Totalgoalsscored = 20;
            GameOptions.ShowLeaderboardUI();
            Assert.Contains("Goals scored: 9", SystemDialogs.Current!.Message);
            Assert.False(PlatformServices.Cloud.IsSignedIn || KivoVantorSocialHelper.Instance.IsSigningIn());
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.True(KivoVantorSocialHelper.Instance.IsFirstTimeSignIn());
        });
    }

    [Fact]
    public void ASignInThatIsNeverAnsweredTimesOutEvenWithTheGameFrozen() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        PlatformServices.Games.SignOut();
        // With this component off no answer arrives, and with the time scale at zero the timeout
        // has to count unscaled time. No result after 34 seconds and one after 2 more puts the
        // limit between 34 and 36.
        SceneObject.FindComponent<LaterAnswers>(false)!.Enabled = false;
        Clock.TimeScale = 0f;

        (bool SignedIn, bool TimedOut)? result = null;
        KivoVantorSocialHelper.Instance.SignIn((signedIn, timedOut, _) => result = (signedIn, timedOut), default, false);
        Assert.False(game.TryWaitUntil(() => result != null, 34f));
        game.Wait(2f);
        Assert.Equal((false, true), result);
        Assert.False(KivoVantorSocialHelper.Instance.AppShouldAutoSignIn);
    });

    /// <summary>
    /// The answer is the text of the button, "OK" or "Cancel". The ten steps let the result and its
    /// callbacks arrive before the caller asserts.
    /// </summary>
    private static void LogIn(Driver game, string answer)
    {
        AttemptLogIn();
        game.AnswerSystemDialog(answer);
        game.Step(10);
    }
}
