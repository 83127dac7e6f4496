/*
 * Walks a fresh profile through the guided opening by a fixed sequence of speeches, finger taps,
 * tutorial matches and chests. Each step waits for the state that the one before it should bring
 * about, so the order of calls has to match the order in which the game presents them. Train hands
 * the tutorial matches to a Pupil, which reports its moments through the same Picture method, so
 * both share one set of names already pictured.
 */
namespace Fieldora.Playtest;

/// <summary>
/// A new player's way from the first start to the first real match, led by the guide's finger and the lessons' hints.
/// </summary>
public sealed class Newcomer(Driver game, Action<string>? picture = null)
{
    private const float PageSeconds = 1.6f;
    private const float SettleSeconds = 0.7f;

    private readonly HashSet<string> pictured = [];

    /// <summary>Where the guide's finger points, if he has left it on the screen.</summary>
    public static Vector2? GuideFinger => Skerrow.Instance is { } guide && !Skerrow.IsActive
        && (guide.fingerGo.ActiveInHierarchy || guide.finger45Go.ActiveInHierarchy)
        && guide.fingerGo.Transform.LocalPosition.X < float.MaxValue
            ? new Vector2(Skerrow.FingerNormPos.X, 1 - Skerrow.FingerNormPos.Y) * Screen.Size
            : null;

    public void PlayUpToFirstRealMatch()
    {
        Listen("welcome");
        FollowFinger("play");
        FollowFinger("challenges");
        Listen("ladder");
        FollowFinger("first-challenge");
        FollowFinger("start-training");
        Train();
        OpenChests();

        OpenChallenge(2);
        Listen("cards");
        FollowFinger("my-team");
        Listen("squad");
        PickFirstCard();
        game.Open("Button:Back", ChallengeManager.MenuName);
        PlayChallenge(2);
        Train();
        OpenChests();

        PlayChallenge(3);
        Train();
        OpenChests();
        // The last challenge is only started: the method returns with its match scene running.
        PlayChallenge(4);
    }

    /// <summary>Plays the tutorial match that is starting, takes its award and goes back to the ladder.</summary>
    public void Train()
    {
        game.WaitUntil(() => Driver.InMatch, 60);
        var pupil = new Pupil(game, Picture);
        // Stops as soon as the award panel is up; FinishMatch below clicks that panel away.
        pupil.PlayUntil(() => Dlg_ChallengeAward.IsActive);
        game.Wait(4);
        Picture("award");
        game.FinishMatch();
    }

    private void Picture(string name)
    {
        // Add returns false for a name seen before, so repeated moments such as "award" reach the
        // callback once.
        if (pictured.Add(name))
        {
            picture?.Invoke(name);
        }
    }

    private void Listen(string topic)
    {
        game.WaitUntil(() => Skerrow.IsActive, 60, $"the guide's {topic} speech");
        game.Wait(PageSeconds);
        Picture($"guide-{topic}");
        game.HearGuideOut();
    }

    private void FollowFinger(string target)
    {
        game.WaitUntil(() => GuideFinger != null, 5, $"the guide's finger on {target}");
        game.Wait(SettleSeconds);
        Picture($"finger-{target}");
        // The finger is read again after the pause, so the tap goes to where it points now; if it
        // has gone, Value throws.
        game.TapAt(GuideFinger!.Value);
    }

    private void OpenChests()
    {
        // No chest within two seconds is not a failure; the script just goes on to the ladder.
        if (game.TryWaitUntil(() => Gacha2ChestOpen.Active, 2))
        {
            game.ClickThroughChest(() => Picture("first-card"));
        }

        game.WaitForMenu(ChallengeManager.MenuName);
        game.Wait(SettleSeconds);
        Picture("ladder-again");
    }

    /// <summary>The ladder may have opened its panel by itself.</summary>
    private void OpenChallenge(int hash)
    {
        if (!game.TryWaitUntil(() => Dlg_Challenge.IsVisible, 2))
        {
            // The bracketed number is one less than the hash, so challenge 2 is "Chal[1]:2".
            game.Tap($"Chal[{hash - 1}]:{hash}");
        }
    }

    private void PlayChallenge(int hash)
    {
        OpenChallenge(hash);
        game.Wait(SettleSeconds);
        game.WaitForMenu(ChallengeManager.MenuName);
        game.PlayOpenChallenge();
    }

    private void PickFirstCard()
    {
        game.Wait(2.2f);
        Picture("drag-hint");
        int card = SquadJourneys.StripInView()[0].CollectablePlrIndex;
        // Takes the lowest of the slots 0 to 10 that accepts the leftmost card in view; First
        // throws if none does.
        int slot = Enumerable.Range(0, 11).First(place => SquadJourneys.CardsFor(place).Contains(card));
        game.DragIntoLineUp(card, slot);
        Picture("first-pick");
    }
}
