/*
 * Shows adverts through the local client and checks when they are allowed, what they pay and what
 * state they leave behind. CheckShowAd either starts one and returns true, or returns false
 * because of the user's category, the zone, a purchase or a pause still running. The client is
 * told beforehand whether to fail, and the host's clock is moved forward to get past a pause
 * without waiting. Since the guide may speak around an advert, DismissGuide clears it before a
 * test goes on.
 */
using Fieldora.Playtest;
using static Fieldora.AdManager;

namespace Fieldora.Tests;

/// <summary>When adverts play, and what they pay and restore.</summary>
public sealed class AdvertTests
{
    private static LocalAdClient Client => (LocalAdClient)PlatformServices.Adverts;

    [Fact]
    public void EveryEndingOfAVideoAnswersOnceAndRestoresSoundAndInput() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.ExpectError("The ad failed to be shown.");
        GameOptions.TotalMatchesPlayed = 5;
        List<AudioAction> music = [];
        // Only the music group is kept, so that other sounds cannot disturb the expected pair of
        // pause and resume.
        AudioEvents.Posted += (name, action) => music.AddRange(name == "_Group_Music" ? [action] : []);

        foreach ((string ending, double restMinutes) in new[] { ("watched", 15.0), ("skipped", 10.0), ("failed", 10.0) })
        {
            int answers = 0;
            music.Clear();
            Client.Fails = ending == "failed";
            // Game time stands still while the video plays, so its end must not hang on scaled
            // time. It runs again before the guide is dismissed.
            Clock.TimeScale = 0f;
            Assert.True(CheckShowAd(Zone.FreePack, () => answers++));
            Assert.Equal(0, answers);
            if (ending == "skipped")
            {
                game.PressKey(Key.Escape);
            }

            game.WaitUntil(() => !AdShowing, LocalAdClient.VideoSeconds + 1f);
            Clock.TimeScale = 1f;
            DismissGuide(game);

            Assert.Equal((1, restMinutes), (answers, TimeSpan.FromTicks(CoolDownEndTicks - CoolDownStartTicks).TotalMinutes));
            Assert.Equal([AudioAction.Pause, AudioAction.Unpause], music);
            Assert.True(UIManager.Instance.Enabled);
            // The pause measured above has just begun, so a second advert is refused. Moving the
            // clock on by its full length frees the next ending in the list.
            Assert.False(CheckShowAd(Zone.FreePack, null));
            game.Host.StartTime += TimeSpan.FromMinutes(restMinutes);
        }
    });

    [Fact]
    public void ThePolicyFollowsMatchesPlayedAndTheLocalConfiguration()
    {
        using var sandbox = new Sandbox();
        File.WriteAllText(sandbox.PathOf(RemoteConfig.FileName),
            "# policy\nads = shortterm(0,0);bogus(1);longterm(30,1,skipsim,NoZone)\n");
        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.Step();
            // Sets the number of matches before asking, so the calls below must stay in order: the
            // last one leaves 30 played, the long-term user that the rest of the test relies on.
            UserCategory At(int matches)
            {
                GameOptions.TotalMatchesPlayed = matches;
                return GetUserCategory();
            }

            // These are the values at the edges: 4 is still new, 5 is short-term, 29 is mid-term,
            // and 30 is long-term. The unknown names in the configuration must not upset the
            // reading of the others.
            Assert.Equal([UserCategory.New, UserCategory.ShortTerm, UserCategory.MidTerm, UserCategory.LongTerm],
                [At(4), At(5), At(29), At(30)]);
            // The long-term entry names skipsim and not this zone, so no advert may start here.
            Assert.False(CheckShowAd(Zone.FreePack, null));

            Client.State = KivoPlacementState.NoFill;
            Assert.False(KivoAdManager.Instance.ShowVideoAd("") || CheckShowAd(Zone.SkipSim, null) || AdOrSkerrowShowing);

            // An advert is ready again, so the refusal comes from the purchase alone; taking the
            // purchase back proves it by letting the same call succeed.
            Client.State = KivoPlacementState.Ready;
            GameOptions.HasPurchased = true;
            Assert.False(CheckShowAd(Zone.SkipSim, null));
            GameOptions.HasPurchased = false;
            Assert.True(CheckShowAd(Zone.SkipSim, null));
        });
    }

    [Fact]
    public void AnAdvertBeforeAMatchDoesNotHangTheLaunch() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        GameOptions.TotalMatchesPlayed = 20;
        Session.Earn(RemoveAdsCoinCost);
        FEManager.GotoMenu(FEManager.MatchSceneName, false, false);
        game.WaitUntil(() => AdOrSkerrowShowing);
        // The guide can stand before the video as well as after it, so it is cleared on both
        // sides.
        DismissGuide(game);
        game.WaitUntil(() => !AdShowing);
        DismissGuide(game);

        game.WaitUntil(() => ScreenWiper.IsWipeInProgress(true));
        Assert.Equal(1, AdsShownInSession);
    });

    [Fact]
    public void AnAdvertBeforeACupMatchLeavesNoMenuOverThePitch() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.EnterCup();
        // The run stops as soon as the user's turn comes, so his match is never played here and
        // the callback has nothing to do.
        game.RunTournamentUntil(() => TournamentJourneys.IsUsersTurn, ownMatch: () => { });
        GameOptions.TotalMatchesPlayed = 20;
        game.Tap("Button:Play");
        game.WaitUntil(() => AdShowing);
        game.WaitUntil(() => !AdShowing);
        DismissGuide(game);

        game.WaitUntil(() => Driver.InMatch);
        Assert.Null(FEManager.CurrentMenu);
        Assert.False(FEManager.GetMenu(WorldCup.GroupMenuName)!.SceneObject.ActiveInHierarchy);
    });

    [Fact]
    public void AWindowLeftDuringARestartsAdvertFindsNoPauseScreenOverRunningPlay() => Sandbox.Play(game =>
    {
        game.StartChallenge(7);
        for (int restart = 0; restart < 3; restart++)
        {
            game.WaitForPlay();
            GameOptions.TotalMatchesPlayed = 5;
            // An hour is more than the pause left by the previous round's advert, so each restart
            // can show one again.
            game.Host.StartTime += TimeSpan.FromHours(1);
            game.Tap("Button:Pause");
            game.Tap("Button:Restart");
            game.AnswerBox(left: true);
            game.WaitUntil(() => AdShowing);
            // The window loses focus during the advert and gets it back only after its end, so
            // both events fall on either side of the return to play.
            App.SetFocus(false);
            game.WaitUntil(() => !AdShowing);
            App.SetFocus(true);
            DismissGuide(game);
            // Either state will do, paused or running, as long as the pause screen agrees with it.
            Assert.Equal(GameManager.IsPaused(), GameMenu.IsAnyPauseMenuVisible());
        }
    });

    [Fact]
    public void OnlyAVideoWatchedToItsEndPays() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.ExpectError("The ad failed to be shown.");
        List<AudioAction> music = [];
        AudioEvents.Posted += (name, action) => music.AddRange(name == "_Group_Music" ? [action] : []);

        foreach (string ending in new[] { "skipped", "failed", "watched" })
        {
            music.Clear();
            Client.Fails = ending == "failed";
            Dialog_ClaimPrize.CheckShow(stateChange: false);
            game.Wait(0.5f);
            game.Tap("Button:WatchVideo");
            if (ending == "skipped")
            {
                // Escape is pressed only once the dialog is up; before that it would not reach the
                // video's own question.
                game.WaitUntil(() => SystemDialogs.Current != null, 2f);
                game.PressKey(Key.Escape);
            }

            if (ending == "watched")
            {
                game.ClickThroughChest();
            }
            else
            {
                game.WaitUntil(() => FEManager.IsInputAllowed(null));
                // The ending is part of both pairs only so that a failure names the case that
                // broke.
                Assert.Equal((ending, Dlg.ID.ClaimPrize_NoVideoAvailable), (ending, Session.Box.ActiveID));
                game.Answer(Dlg.ID.ClaimPrize_NoVideoAvailable, Session.Box.btnMid);
            }

            game.Wait(1.5f);
            // The paying ending comes last, so the coins must still be 0 after the other two and
            // 30 after it.
            Assert.Equal(ending == "watched" ? 30u : 0u, Session.Coins);
            Assert.Equal([AudioAction.Pause, AudioAction.Unpause], music);
        }

        // A menu that still opens shows that the adverts have left input working.
        game.Open("Button:Play", GameMenuMatchTypes.SceneName);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APaidPauseTakesThePlaceOfTheVideoAndOutlastsARestart(bool killedOnPaying)
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.StartQuietly();
            GameOptions.TotalMatchesPlayed = 5;
            Session.Earn(130);
            int answers = 0;
            Assert.True(CheckShowAd(Zone.FreePack, () => answers++));
            game.Wait(2.5f);
            Assert.False(Driver.Shows("Grid:Next"));
            game.Tap("Button:Yes");
            // The pause costs 100 of the 130 coins. In the killed case the game ends as soon as
            // the coins are gone, so the next run has only the save to learn from.
            game.WaitUntil(() => Session.Coins == 30, 3f);
            if (killedOnPaying)
            {
                game.Kill();
                return;
            }

            game.WaitUntil(() => Skerrow.CurrSpeech == Skerrow.Speeches.RemoveAds_Yes, 3f);
            game.Find("Grid:Next");
            game.HearGuideOut();
            Assert.Equal((1, 30u, 0, false), (answers, Session.Coins, AdsShownInSession, AdOrSkerrowShowing));
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // A minute before the paid time ends adverts are still held back; two minutes later,
            // one past the end, they are shown again.
            game.Host.StartTime += TimeSpan.FromMinutes(RemoveAdsDuration - 1);
            Assert.False(CheckShowAd(Zone.FreePack, null));
            game.Host.StartTime += TimeSpan.FromMinutes(2);
            Assert.True(CheckShowAd(Zone.FreePack, null));
        });
    }

    /// <summary>
    /// Waits up to a second for the guide to leave, and otherwise declines any offer and presses
    /// Escape, at most ten times. With input disabled no key could help, so that fails at once.
    /// </summary>
    private static void DismissGuide(Driver game)
    {
        for (int tries = 0; !game.TryWaitUntil(() => !SkerrowShowing, 1f); tries++)
        {
            Assert.True(UIManager.Instance.Enabled && tries < 10, "The guide cannot be answered");
            if (Driver.TryFind("Button:No") is { } no)
            {
                game.Tap(no);
            }

            game.PressKey(Key.Escape);
        }
    }
}
