/*
 * Plays the ladder menu through scripted taps, swipes and key presses, then checks which dialog,
 * menu or text results. Each test runs inside a Sandbox; the one about friends builds its own,
 * because a profile file must exist before the game starts. Progress comes first, from
 * LadderJourneys.ClimbTo or from credited stars, since it decides which locks, warnings and chests
 * appear. The later steps of a test lean on the menu and progress left by the earlier ones, so
 * their order matters.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The ladder's map, its locks and the challenge panel.</summary>
public sealed class LadderScreenTests
{
    private const string Ladder = ChallengeManager.MenuName;

    [Fact]
    public void LocksExplainThemselvesAndTheMapStopsAtTheGate() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        LadderJourneys.ClimbTo(12, starsEach: 1);
        game.OpenLadder();
        // Element names pair an index from zero with a number from one, so this taps challenge 14.
        // The refusal has to mention 13, the challenge just before it.
        game.Tap("Chal[13]:14");
        Assert.Equal(Dlg.ID.Challenge_Locked, Box.ActiveID);
        Assert.Contains("13", game.TextOf("TextBlock:Descr"), StringComparison.Ordinal);
        game.Tap("Button:Mid");

        // The swipe and the wheel both push the map upwards as hard as they can, with waits for it
        // to settle. Challenge 16 must still be out of view, because the first gate stops the map.
        game.Swipe(new Vector2(30, 800), new Vector2(30, 120));
        game.Wait(2f);
        game.Wheel(20);
        game.Wait(1f);
        Assert.False(Driver.Shows("Chal[15]:16"));
        game.Tap("Lock:0/Button:Locked");
        Assert.Equal(Dlg.ID.Challenge_PitchLocked, Box.ActiveID);
        game.Tap("Button:Mid");
        game.Wheel(-20);
        game.Find("Chal[0]:1");
        game.PressKey(Key.Escape);
        game.WaitForMenu(GameMenuMatchTypes.SceneName);

        // After this climb the same first gate is tapped under another name, Locked_NoStar, and
        // must answer with a different message.
        LadderJourneys.ClimbTo(15);
        game.Tap("Button:Ladder");
        game.WaitForLadder();
        game.Tap("Lock:0/Button:Locked_NoStar");
        game.WaitUntil(() => Driver.ShownTexts.Contains("CHALLENGE LOCKED"), 1);
        game.Tap("Button:Mid");

        game.Open("Button:Back", GameMenuMatchTypes.SceneName);
        LadderJourneys.ClimbTo(ChallengeManager.NumChallenges);
        game.Tap("Button:Ladder");
        game.WaitForLadder();
        // With every challenge climbed, a tap on this last lock must open no dialog at all.
        game.Tap("Lock:8/Button:Locked");
        Assert.False(Box.IsActive);
    });

    [Fact]
    public void ThePanelWarnsOfRatingsComesBackAfterTheSquadAndLaunches() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        LadderJourneys.ClimbTo(15, starsEach: 1);
        game.OpenLadder();
        game.OpenChallenge(15);
        game.Tap("Button:PlayChallenge");
        Assert.Equal(Dlg.ID.Challenge_RequiredRatingNotMet, Box.ActiveID);
        game.Tap("Button:DlgBack");
        // Escape has to close just the panel. The scene name is checked afterwards to show that
        // the ladder itself was not left.
        game.PressKey(Key.Escape);
        game.WaitUntil(() => !Dlg_Challenge.IsVisible, 1);
        Assert.Equal(Ladder, FEManager.CurrentSceneName);

        game.OpenChallenge(14);
        game.Open("Button:MyTeam", GameMenuSquad.SceneName);
        Assert.Equal(Ladder, GameMenuSquad.exitMenuName);
        // Returning by a direct menu request, not by a button, must still bring the panel back on
        // challenge 14.
        FEMenu.GotoMenu(Ladder);
        game.WaitForMenu(Ladder);
        Assert.StartsWith("14.", game.TextOf("TextBlock:Name"), StringComparison.Ordinal);
        game.Wait(0.4f);
        game.Tap("Button:PlayChallenge");
        Assert.Equal(Dlg.ID.Challenge_RecommendedRatingNotMet, Box.ActiveID);
        game.Tap("Button:DlgOverride");
        game.WaitUntil(Dlg_StartMatch.IsActive);
        Assert.Equal((14, (int)MatchHalf.SuddenDeath), (ChallengeManager.ActiveChallenge!.Hash, GameManager.Instance.gameHalf));
    });

    [Fact]
    public void TheRatingShownDoesNotDependOnTheCardLastLookedAt() => Sandbox.Play(game =>
    {
        const int nation = 5;
        game.ReachQuietLadder();
        for (int slot = 1; slot <= 3; slot++)
        {
            Stickers.IncrementRank(nation, slot, 1, false);
            Stickers.RecruitUserSticker(nation, slot, slot, false);
        }

        int clubRating = RatingAfterLookingAt(Countries.customTeamIndex);
        // The club's rating depends on which team's boosts were calculated last. This proves that
        // the two orders differ and leaves the nation as the latest, so the panel can pass only if
        // it recalculates for the club.
        Assert.NotEqual(clubRating, RatingAfterLookingAt(nation));
        Dlg_Challenge.Show(true, ChallengeManager.GetChallengeFromHash(15));
        Assert.EndsWith($" {clubRating}", game.TextOf("TextBlock:TeamRating"), StringComparison.Ordinal);

        static int RatingAfterLookingAt(int team)
        {
            Stickers.CalcTeamBoostedStatsEligibilty(team, -1, null, -1, null, false);
            return TeamRatingBar.CalcRatings(Countries.customTeamIndex, -1, null)!.AverageTotal;
        }
    });

    [Fact]
    public void TheModesAnnounceTheirUnlockingOnce() => Sandbox.Play(game =>
    {
        game.ReachQuietLadder();
        // The credits add up to 19, 20, 44, 45 and 46 stars. A chest is due on reaching 20 and 45,
        // and the last star shows that it does not come again.
        foreach ((uint stars, bool chest) in ((uint, bool)[])[(19, false), (1, true), (24, false), (1, true), (1, false)])
        {
            game.Open("Button:Back", GameMenuMatchTypes.SceneName);
            Currency.Credit(Currency.Denom.Star, stars, "Test", true);
            game.Tap("Button:Ladder");
            Assert.Equal(chest, game.TryWaitUntil(() => Gacha2ChestOpen.Active, 2));
            game.WaitForLadder();
        }
    });

    [Fact]
    public void FriendsStandBesideTheChallengeTheyHaveReached()
    {
        using var sandbox = new Sandbox();
        File.WriteAllText(
            sandbox.PathOf(LocalSocialClient.ProfileFile),
            """{ "Friends": [{ "Id": 7, "Name": "Sam", "Value": 2 }, { "Id": 8, "Name": "Kim", "Value": 2 }] }""");
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            game.OpenLadder();
            game.Tap("Button:Facebook");
            game.AnswerSystemDialog("OK");
            game.WaitUntil(() => Pictures() == 2, 60);
            game.Open("Button:Back", GameMenuMatchTypes.SceneName);
            game.Open("Button:Ladder", Ladder);
            // Leaving and returning must rebuild both portraits, neither losing nor doubling them.
            // Both friends have the value 2, which places them at index 2, the challenge numbered
            // 3.
            Assert.Equal(2, Pictures());

            static int Pictures() => Driver.ShownElements.Count(element =>
                element.Name == "Image:Portrait" && element.SceneObject.Path.Contains("Chal[2]:3", StringComparison.Ordinal));
        });
    }
}
