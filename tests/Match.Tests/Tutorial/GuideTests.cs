/*
 * Tests the guide who speaks to the player in the menus: the queue of speeches, the memory of
 * those already shown, the pointing finger, and speeches defined by remote configuration. Say puts
 * a speech on screen at once, and the driver's HearGuideOut lets the guide finish. Two tests run
 * the same sandbox twice, because what was shown and what was configured must outlive the process.
 */
using Fieldora.Playtest;
using static Fieldora.Skerrow;

namespace Fieldora.Tests;

/// <summary>The guide's speeches: their turn, their pages and their answers.</summary>
public sealed class GuideTests
{
    /// <summary>
    /// The wait after a speech opens or turns its page, before Page is read or the next input is
    /// made.
    /// </summary>
    private const float PageSeconds = 2.2f;

    private static string Page => Instance!.speechTxtBl.RichTextStrippedText;

    [Fact]
    public void SpeechesWaitTheirTurnShowOnceAndAreRemembered()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            List<Speeches> heard = [];
            // The second request for new_Stars below logs this error; it must not make the speech
            // appear twice.
            game.ExpectError("already active showing new_Stars");

            // He waits out the wipe, and counts as busy meanwhile.
            ScreenWiper.StartWipe(ScreenWiper.Type.Wipe01, pauseOnObscured: false);
            Assert.True(Queue(Speeches.new_Stars, heard.Add, null, null));
            // Show is refused while another speech is pending, even though nothing is visible yet.
            // Nor is the refused speech remembered as shown, which the second run checks.
            Assert.False(IsActive || Show(true, Speeches.new_QuickMatch, heard.Add, null, null, false));
            Queue(Speeches.new_Stars, heard.Add, null, null);
            Queue(Speeches.new_AfterTouch, heard.Add, null, null);
            game.WaitUntil(() => IsActive);
            // A press on the menu while he speaks must not get through: the scene is still the
            // main menu afterwards.
            game.Tap("Button:Play");
            game.HearGuideOut();

            Assert.Equal([Speeches.new_Stars, Speeches.new_AfterTouch], heard);
            Assert.Equal(FEManager.MainMenuName, FEManager.CurrentSceneName);
            game.Kill();
        });
        sandbox.Run(game =>
        {
            game.SettleOn(FEManager.MainMenuName);
            // The new process knows from the saved data that this speech was heard, so Show
            // declines and leaves the guide idle.
            Assert.False(Show(true, Speeches.new_Stars, null, null, null, false) || IsBusy);
            Assert.False(SpeechShown(Speeches.new_QuickMatch) || SpeechShown(Speeches.None));
        });
    }

    [Fact]
    public void AScreensOwnAdviceWaitsForASpeechThatBeganOnTheWayThere() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        ClrSpeechShown(Speeches.cond_FreeCardPackReminder);
        FEMenu.GotoMenu(FEManager.CardPackMenuName);
        // This speech starts while the card pack menu is still opening. The menu's own reminder
        // has to wait behind it rather than be dropped.
        Say(game, Speeches.cond_SquadBoosts);
        game.HearGuideOut();
        Assert.True(SpeechShown(Speeches.cond_FreeCardPackReminder));
    });

    [Fact]
    public void TheFingerNeverPointsWhereItsTargetIsHidden() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        XUIButton plus = game.Find("Grid:Coins").GetComponent<CoinDisplay>()!.plusButton!;
        // Without the offer the plus button is in view and the finger must appear; with the offer
        // showing, the same speech must leave the finger out. The offer stays active once switched
        // on, so the order false, true matters.
        foreach (bool offer in new[] { false, true })
        {
            if (offer)
            {
                OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid);
                ((GameMenuMain)FEManager.CurrentMenu!).CheckShowOfferButton();
            }

            ClrSpeechShown(Speeches.cond_DisableAds);
            Queue(Speeches.cond_DisableAds, null, plus.TintHandlerBorderOrButton, null);
            game.WaitUntil(() => IsActive, 2);
            game.HearGuideOut();
            game.Step(2);
            Assert.Equal(offer, Newcomer.GuideFinger == null);
        }
    });

    [Fact]
    public void EveryPageFitsAndAQuestionEndsOnlyByItsAnswer() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Fuse_0 begins the slots that remote configuration fills, so the loop covers the speeches
        // numbered before it.
        for (Speeches speech = 0; speech < Speeches.Fuse_0; speech++)
        {
            Say(game, speech);
            Assert.InRange(UIHelp.UIElementNormScreenRect(Instance!.speechInnerGrid, true)[0].Y, 0.05f, 0.45f);
            game.HearGuideOut();
        }

        Session.Earn(123);
        Say(game, Speeches.RemoveAds);
        Assert.Contains("123", Page);
        // Neither Escape, a tap on the bubble nor another dialogue in the queue may close a
        // question; only its own button does.
        game.PressKey(Key.Escape);
        game.Tap("Border:Bubble");
        Session.Box.Enqueue(Dlg.ID.TEST, Dlg.Type.Okay, "", "TXT_Dlg_[NO PROBLEM]");
        Assert.False(game.TryWaitUntil(() => !IsActive, 2));

        game.Tap("Button:Yes");
        game.Tap("Button:Speech");
        game.WaitUntil(() => !IsActive, 2);
        Assert.Equal(ExitMethods.Yes, ExitMethod);
    });

    [Fact]
    public void RemoteSpeechesComeFromTheLocalFileAndKeepTheirConditionsOverARestart()
    {
        using var sandbox = new Sandbox(new SessionOptions { Locale = "tr-TR" });
        // Only the third line is usable. The first has a bad index and broken syntax, the second
        // has no number, and the fourth sets a condition that is never met. None of them may keep
        // the third from loading.
        File.WriteAllLines(sandbox.PathOf(RemoteConfig.FileName),
        [
            "broken = index(99);speech(\"Nobody hears this;showif(anywhere));;(",
            "nameless = index;speech(\"Nor this\");showif(anywhere)",
            "tip = INDEX(3);speech(\"Rich, boss!\",\"One\\nTwo\");showif(menu:matchtypes,coins:100);showif(stars:50)",
            "never = index(4);speech(\"No\");showif(weather:fine)",
        ]);
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            game.Open("Button:Play", GameMenuMatchTypes.SceneName);
            // The coins come only after the menu has opened and the guide stays silent in this
            // run. The next run starts with them, so opening the same menu meets both terms.
            Session.Earn(100);
            game.Open("Button:Back", FEManager.MainMenuName);
            Assert.DoesNotContain(Enumerable.Range(0, 16), slot => SpeechShown(Speeches.Fuse_0 + slot));
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            // Terms within one showif must all hold, while a second showif is stored as an
            // alternative behind the "||" mark.
            Assert.Equal(["menu:matchtypes", "coins:100", "||", "stars:50"], Prefs.GetArray<string>("Helper.fuseShowIfs3"));
            game.Tap("Button:Play");
            game.WaitUntil(() => IsActive, 2);
            game.Wait(PageSeconds);
            Assert.Equal((Speeches.Fuse_3, "rich, boss!"), (CurrSpeech, Page));
            game.PressKey(Key.Escape);
            game.Wait(PageSeconds);
            Assert.Equal("one\ntwo", Page);
            game.HearGuideOut();
            Assert.Equal((true, false), (SpeechShown(Speeches.Fuse_3), SpeechShown(Speeches.Fuse_4)));

            // Clearing slot 3 lets it be shown again, and stopping slot 4 marks it as shown though
            // it never was. Slot 16 lies beyond the sixteen, 0 to 15, and must not spill over onto
            // a built-in speech.
            OnFuseConfig("again", "unshow(3);stop(4,16)", false);
            Assert.Equal((false, true, false),
                (SpeechShown(Speeches.Fuse_3), SpeechShown(Speeches.Fuse_4), SpeechShown(Speeches.RemoveAds)));
            AssertTerms();
        });
    }

    private static void AssertTerms()
    {
        (string Terms, bool Hold)[] cases =
        [
            ("anywhere", true), ("", false), ("anywhere,coins:101", false), ("coins:101,||,matches:0", true),
            ("coins:100,||,stars:1", true),
            ("stars:1,coins:1", false), ("menu:", false), ("usercategory:non-vip", true),
            ("usercategory:vip", false), ("offer:0", true),
            ("a:b:c", true), ("coins:-1", false), ("||,stars:1", false),
        ];
        Assert.All(cases, entry => Assert.Equal(entry.Hold, ShowIfTerms.Hold(entry.Terms.Split(','))));
    }

    private static void Say(Driver game, Speeches speech)
    {
        // Show turns down a speech that has been shown before, so the memory of it is cleared
        // first.
        ClrSpeechShown(speech);
        Assert.True(Show(true, speech, null, null, null, false));
        game.Wait(PageSeconds);
    }
}
