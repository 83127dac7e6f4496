/*
 * Walks through the menus and checks that every way in has the right way out. The long tour uses
 * Visitor, which leaves screens by button or by Escape, so one route covers both. Other tests
 * cover input during a transition, return targets that must be forgotten, star-gated tournaments,
 * the offer screen that passes straight on, and the outside links. Much of it turns on state the
 * game keeps between menus, such as the previous scene name and the menu to return to, so the
 * order of visits is part of each test.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The ways into and out of every screen.</summary>
public sealed class NavigationTests
{
    private const string Main = FEManager.MainMenuName;
    private const string MatchTypes = GameMenuMatchTypes.SceneName;
    private const string Packs = FEManager.CardPackMenuName;
    private const string Options = GameMenuOptions_New.SceneName;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryScreenIsReachedByPointerAndLeftByItsButtonOrEscape(bool escape) => Sandbox.Play(game =>
    {
        var visitor = new Visitor(game, escape);
        game.ReachMainMenu();
        game.Open("Button:Options", Options);
        game.Open("Button:Links", GameMenuLinks.SceneName);
        visitor.GoBackTo(Options);
        visitor.GoBackTo(Main);
        game.Open("Button:Customise", GameMenuCustomiseClub.SceneName);
        visitor.GoBackTo(Main);
        visitor.VisitTheCollection();
        game.OpenFriendly();
        visitor.GoBackTo(MatchTypes);
        visitor.VisitTheLadder();
        // Stars gate both tournaments. The league's price is the higher of the two, so crediting
        // it opens the cup as well.
        Currency.Credit(Currency.Denom.Star, (uint)Currency.StarsCost.WorldLeague, "test", false);
        game.EnterCup();
        visitor.GoBackTo(MatchTypes);
        game.EnterLeague();
        visitor.GoBackTo(MatchTypes);
        visitor.GoBackTo(Main);
        FEMenu.GotoMenu(GameMenu_ReplayKit.SceneName);
        game.WaitForMenu(GameMenu_ReplayKit.SceneName);
        visitor.GoBackTo(Main);

        // The main menu is the end of the way back, so Escape must not start another switch from
        // here.
        game.PressKey(Key.Escape);
        Assert.False(FEManager.IsSwitching);
    });

    [Fact]
    public void ClicksAndEscapesDuringATransitionAreIgnored() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        // The points are taken while the main menu is at rest, because the taps below go by
        // position when the buttons are already moving away.
        Vector2[] others = [Driver.PointOf(game.Find("Button:Options")), Driver.PointOf(game.Find("Button:Customise"))];
        Vector2 play = Driver.PointOf(game.Find("Button:Play"));
        game.TapAt(play);
        // Rounds 0, 1 and 2 tap the places of Options, Customise and Play, then the cycle repeats,
        // with an Escape after each tap. It goes on until the new menu is 0.4 of the way through
        // its transition, and fails after 30 rounds.
        for (int click = 0; FEManager.CurrentSceneName != MatchTypes || FEManager.TransitionT < 0.4f; click++)
        {
            Assert.InRange(click, 0, 30);
            game.TapAt(click % 3 == 2 ? play : others[click % 3]);
            game.PressKey(Key.Escape);
        }

        game.WaitForMenu(MatchTypes);
        game.Wait(1);
        // Main as the previous scene shows that no stray tap caused a detour, and the flag shows
        // that none opened a dialog.
        Assert.Equal((MatchTypes, Main, false), (FEManager.CurrentSceneName, FEManager.PreviousSceneName, _Global.IsAnyDlgActive));
        game.Open("Button:Back", Main);
    });

    [Fact]
    public void AWayBackThatWasNotTakenIsForgottenOnTheMainMenu() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        int card = SquadJourneys.CardsFor(5)[0];
        SquadJourneys.Field(card, 5);
        SquadJourneys.GiveCard(card);

        LeaveFromChallenge("Button:MyTeam", GameMenuSquad.SceneName, () =>
        {
            game.OpenCard(card);
            game.Tap("Button:AssignRight");
            game.Answer(Dlg.ID.BigPlayer_CantUpgrade_Coins, Session.Box.btnLeft);
        });
        // The squad was last entered from a challenge, with a return to the ladder pending. Opened
        // from the main menu, its Back button must lead to the main menu.
        game.OpenSquad();
        game.Open("Button:Back", Main);

        LeaveFromChallenge("Button:GetCards", Packs, () =>
        {
            game.BuyPack(Gacha2.Types.PlayerChance);
            game.Answer(Dlg.ID.Gacha2_CantBuy_Coins, Session.Box.btnRight);
        });
        game.Open("Button:GetPlayers", Packs);
        game.Open("Button:Back", Main);

        // Goes from challenge 1 to another screen, then leaves that screen through a dialog that
        // leads to the match types, so the return to the ladder is never used. Passing through the
        // main menu must clear it.
        void LeaveFromChallenge(string button, string menu, Action goAndPlay)
        {
            game.OpenLadder();
            // On the second call this also checks that the panel left behind by the first does not
            // open by itself.
            Assert.False(Dlg_Challenge.IsVisible);
            game.OpenChallenge(1);
            game.Open(button, menu);
            goAndPlay();
            game.WaitForMenu(MatchTypes);
            game.Open("Button:Back", Main);
        }
    });

    [Fact]
    public void AClickJoltsTheBackdropAndLetsItSettle() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Transform view = SceneObject.FindComponent<FEBackground>(false)!.GetComponentInChildren<Camera>()!.Transform;
        float rest = view.Position.Length();
        float jolt = 0;
        // Keeps the largest change in the camera's distance from the origin over all steps. The
        // jolt is over by the time the menu has opened, so it has to be caught on the way.
        game.Stepped += () => jolt = MathF.Max(jolt, MathF.Abs(view.Position.Length() - rest));
        game.Open("Button:Options", Options);
        Assert.InRange(jolt, 0.005f, 0.15f);
        Assert.Equal(rest, view.Position.Length(), tolerance: 0.001f);
    });

    [Fact]
    public void TournamentsOpenWithStarsOrWithASavedOne() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.Open("Button:Play", MatchTypes);
        game.Tap("Button:WorldTrophy");
        game.Wait(0.5f);
        Assert.Equal(Dlg.ID.Star_Locked, _Global.GetDlg(Dlg.ID.Star_Locked).ActiveID);
        Assert.Contains(Driver.ShownTexts, text => text.Contains("need 20", StringComparison.Ordinal));

        GameMenuMatchTypes menu = GameMenuMatchTypes.Instance!;
        // The calls run from left to right and their credits add up to 19, 20, 44 and 45 stars.
        // The trophy opens at 20 and the league at 45.
        Assert.Equal([(false, false), (true, false), (true, false), (true, true)], [Earn(19), Earn(1), Earn(24), Earn(1)]);
        Currency.Debit(Currency.Denom.Star, 45, "test", false);
        CloudPrefs.WorldLeagueData = "WL03";
        // The debit has taken all 45 stars back and Earn(0) adds none, so it is the saved league
        // alone that opens its button, while the trophy stays shut.
        Assert.Equal((false, true), Earn(0));
        game.Kill();

        (bool Trophy, bool League) Earn(uint stars)
        {
            Currency.Credit(Currency.Denom.Star, stars, "test", false);
            return (menu.canAffordBtn(menu.worldTrophyBtn), menu.canAffordBtn(menu.worldLeagueBtn));
        }
    });

    [Fact]
    public void AModeButtonKeepsItsColourAfterAClick() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        // The menu's instance can be reached before the menu is opened, which lets the colour be
        // read before any click touches it.
        UIBorder face = GameMenuMatchTypes.Instance!.friendlyBtn.Part<UIBorder>("Border:Unlocked");
        Colour authored = face.Colour;
        game.OpenFriendly();
        Assert.Equal(authored, face.Colour);
    });

    [Fact]
    public void TheOfferScreenPassesOnWhenThereIsNoOffer() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        GameMenuOffer.DestMenuName = MatchTypes;
        FEMenu.GotoMenu(FEManager.OfferMenuName);
        game.WaitForMenu(MatchTypes);
        // The destination is not set again for this second visit, and it now leads to the main
        // menu. A destination therefore serves for one visit.
        FEMenu.GotoMenu(FEManager.OfferMenuName);
        game.WaitForMenu(Main);
        Assert.Equal(FEManager.OfferMenuName, FEManager.PreviousSceneName);
    });

    [Fact]
    public void EachLinkOpensItsOwnPageOnceItHasAHost() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.Open("Button:Options", Options);
        game.Open("Button:Links", GameMenuLinks.SceneName);
        string[] links = ["Button:Website", "Button:Announcements", "Button:Community", "Button:Updates", "Button:News", "Button:Legal"];
        // Without hosts each link raises a system dialog instead of a page, and no address may
        // reach the host.
        foreach (string link in links)
        {
            game.Tap(link);
            game.AnswerSystemDialog("OK");
        }

        Assert.Empty(game.Host.OpenedUrls);
        ((GameMenuLinks)FEManager.CurrentMenu!).hosts = new("a.example", "b.example", "c.example", "d.example", "e.example", "f.example");
        // With six different hosts set, the same taps must open six different pages. The legal
        // link stays last in the array, because the check on the final address relies on it.
        Array.ForEach(links, game.Tap);

        Assert.Equal(6, game.Host.OpenedUrls.Distinct().Count());
        Assert.EndsWith("/fieldora/android-legal/", game.Host.OpenedUrls[^1], StringComparison.Ordinal);
    });

    /// <summary>Leaves every screen the same way: by its button, or by Escape.</summary>
    private sealed class Visitor(Driver game, bool escape)
    {
        /// <summary>
        /// Starts and ends on the main menu. The pack screen is entered twice, from the squad and
        /// from the main menu, and must lead back to whichever it was.
        /// </summary>
        public void VisitTheCollection()
        {
            SquadJourneys.Field(SquadJourneys.CardsFor(5)[0], 5);
            game.OpenSquad();
            game.OpenCard(SquadJourneys.CardIn(5));
            GoBackTo(GameMenuSquad.SceneName, "Grid:Card/Border:Close");
            Assert.False(BigPlayerView.Active);
            game.Open("Button:GetCards", Packs);
            game.Open("Grid:Coins/Button:Plus", GameMenuGacha.SceneName);
            GoBackTo(Packs);
            GoBackTo(GameMenuSquad.SceneName);
            GoBackTo(Main);
            game.Open("Button:GetPlayers", Packs);
            GoBackTo(Main);
        }

        /// <summary>
        /// Starts and ends on the match types. The panel has to come back after each trip, since
        /// the next button tapped is on it.
        /// </summary>
        public void VisitTheLadder()
        {
            game.Open("Button:Ladder", ChallengeManager.MenuName);
            game.OpenChallenge(1);
            foreach ((string button, string menu) in new[] { ("Button:MyTeam", GameMenuSquad.SceneName), ("Button:GetCards", Packs) })
            {
                game.Open(button, menu);
                GoBackTo(ChallengeManager.MenuName);
                game.Wait(0.4f);
            }

            GoBackTo(ChallengeManager.MenuName, "Button:CloseChallenge");
            // Closing the panel does not change the menu, so waiting for the menu proves nothing.
            // Without this wait the next Escape could meet a panel that is still open.
            game.WaitUntil(() => !Dlg_Challenge.IsVisible, 1f);
            GoBackTo(MatchTypes);
        }

        /// <summary>
        /// When leaving by Escape the button name is ignored, so callers must name a button that
        /// does the same as Escape on that screen.
        /// </summary>
        public void GoBackTo(string menu, string button = "Button:Back")
        {
            if (escape)
            {
                game.PressKey(Key.Escape);
            }
            else
            {
                game.Tap(button);
            }

            game.WaitForMenu(menu);
        }
    }
}
