/*
 * Pictures the ladder at rising levels of progress, the challenge panel, and then a challenge and
 * a friendly up to their awards. ClimbTo is called while the ladder is closed, and opening it
 * again shows the new progress. PlayChallenge starts from the panel that Play leaves open, and
 * ShowSummit and PlayFriendly both start by going back from the ladder, so the order of calls
 * matters.
 */
namespace Fieldora.Playtest;

/// <summary>The ladder, the challenge panel, and the panels that open and close a match.</summary>
internal sealed class LadderLeg : ITourLeg
{
    private const int Reached = 11;

    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        game.OpenLadder();
        picture("first-visit");
        ShowDetails(game, picture, 1, "training");
        game.Open("Button:Back", GameMenuMatchTypes.SceneName);

        // Three climbs give the rungs different numbers of stars: the default up to 3, two each up
        // to 6, and one each up to 11.
        LadderJourneys.ClimbTo(3);
        LadderJourneys.ClimbTo(6, starsEach: 2);
        LadderJourneys.ClimbTo(Reached, starsEach: 1);
        game.Open("Button:Ladder", ChallengeManager.MenuName);
        picture("under-way");
        game.Wheel(6);
        game.Wait(1.5f);
        picture("gate");
        ShowDetails(game, picture, 12, "classic");
        ShowDetails(game, picture, 15, "promotion");
        // This panel stays open after its picture, because PlayOpenChallenge starts from it.
        game.OpenChallenge(Reached);
        picture("details");

        PlayChallenge(game, picture);
        ShowSummit(game, picture);
        PlayFriendly(game, picture);
    }

    private static void ShowSummit(Driver game, Action<string> picture)
    {
        foreach ((int hash, string name) in ((int, string)[])[(16, "second-pitch"), (ChallengeManager.NumChallenges, "summit")])
        {
            game.Open("Button:Back", GameMenuMatchTypes.SceneName);
            LadderJourneys.ClimbTo(hash);
            game.Tap("Button:Ladder");
            game.WaitForLadder();
            picture(name);
        }
    }

    private static void ShowDetails(Driver game, Action<string> picture, int hash, string name)
    {
        // Shows the panel by code instead of a click on the rung, so it works for rungs beyond the
        // progress made, such as 15 when 11 is reached.
        Dlg_Challenge.Show(true, ChallengeManager.GetChallengeFromHash(hash));
        game.Wait(0.5f);
        game.WaitForMenu(ChallengeManager.MenuName);
        picture(name);
        game.Tap("Button:CloseChallenge");
        game.WaitUntil(() => !Dlg_Challenge.IsVisible);
    }

    private static void PlayChallenge(Driver game, Action<string> picture)
    {
        game.PlayOpenChallenge();
        game.WaitUntil(Dlg_StartMatch.IsActive);
        game.Wait(1.2f);
        picture("start-banner");
        game.ScoreFromRange(Stage.User);
        game.ScoreFromRange(Stage.User);
        game.RunOutClock();
        game.WaitForAward();
        game.Wait(0.9f);
        picture("first-star");
        game.Wait(3.2f);
        picture("challenge-award");
        game.FinishMatch();
        game.WaitForLadder();
        picture("next-rung");
    }

    private static void PlayFriendly(Driver game, Action<string> picture)
    {
        game.Open("Button:Back", GameMenuMatchTypes.SceneName);
        game.Wait(0.6f);
        picture("video-banner");
        game.LaunchFriendly();
        game.WaitUntil(Dlg_StartMatch.IsActive);
        game.Wait(1.2f);
        picture("friendly-banner");
        game.WaitForPlay();
        // Put up and hidden by code in the middle of a friendly, so that no tournament has to be
        // lost for the picture. It must be gone before play goes on.
        Dlg_Eliminated.Show(true);
        game.Wait(0.6f);
        picture("eliminated");
        Dlg_Eliminated.ForceHide();
        game.ScoreFromRange(Stage.User);
        // A friendly has a half-time, so the clock has to run out twice, where the challenge above
        // needs it once.
        game.RunOutClock();
        game.RunOutClock();
        game.WaitForAward();
        game.Wait(1.6f);
        picture("coin-award");
    }
}
