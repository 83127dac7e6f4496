/*
 * Takes a player with 20 matches behind him from a menu into a match, where a launch advert can
 * come in between. Pester keeps sending input through the waits, and the final tuple of coins or
 * challenge, advert count and empty scene name shows that none of it changed the outcome. The
 * match count is set before Play is tapped, because the launch depends on it.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The way into a match for a player who has played enough to be shown adverts.</summary>
public sealed class MatchLaunchTests
{
    private const int MatchesBeforeLaunchAdverts = 20;
    private const int Hash = 4;

    /// <summary>
    /// Earn credits exactly the price of removing adverts. Yes therefore leaves 0 coins and shows
    /// no advert, while No keeps all 100 and shows one.
    /// </summary>
    [Theory]
    [InlineData("Button:Yes", 0u, 0)]
    [InlineData("Button:No", 100u, 1)]
    public void AFriendlyStartsWhetherThePauseIsBoughtOrNot(string answer, uint coinsLeft, int adverts) => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.OpenFriendly();
        GameOptions.TotalMatchesPlayed = MatchesBeforeLaunchAdverts;
        Earn(AdManager.RemoveAdsCoinCost);

        game.Tap("Button:Play");
        Pester(game, () => Driver.Shows(answer), withEscape: false);
        game.Wait(0.5f);
        game.Tap(answer);
        Pester(game, () => Driver.InMatch, withEscape: false);

        game.WaitForPlay();
        Assert.Equal((coinsLeft, adverts, ""), (Coins, AdManager.AdsShownInSession, FEManager.CurrentSceneName));
        Assert.False(AdManager.CheckShowAd(AdManager.Zone.MatchStart, null));
    });

    [Fact]
    public void TheLadderBehindAnAdvertAndAWipeTakesNoClicksOrEscapes() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        LadderJourneys.ClimbTo(Hash);
        game.OpenLadder();
        game.OpenChallenge(Hash);
        GameOptions.TotalMatchesPlayed = MatchesBeforeLaunchAdverts;
        // The position is kept as a plain point, so clicks can still land there once the advert or
        // the wipe covers the button.
        Vector2 back = Driver.PointOf(game.Find("Button:Back"));

        game.Tap("Button:PlayChallenge");
        // The rating warning may or may not appear here, so it is overridden only when present.
        if (Box.IsActive)
        {
            game.Tap("Button:DlgOverride");
        }

        game.WaitUntil(() => AdManager.AdShowing, 1f);
        Pester(game, () => Driver.InMatch, withEscape: true, back);

        game.WaitForPlay();
        Assert.Equal((Hash, 1, ""), (ChallengeManager.ActiveChallenge?.Hash, AdManager.AdsShownInSession, FEManager.CurrentSceneName));
    });

    /// <summary>Clicks on every other frame, and may press Escape on each.</summary>
    private static void Pester(Driver game, Func<bool> until, bool withEscape, Vector2? spot = null)
    {
        // Even frames press and odd frames release. The second condition adds a last odd frame
        // when needed: if the goal is met after frame 6, frame 7 still runs, so the button is not
        // left held down.
        for (int frame = 0; !until() || frame % 2 == 1; frame++)
        {
            Assert.InRange(frame, 0, 30 * Clock.FramesPerSecond);
            InputFeed.MouseButton(spot ?? new Vector2(320, 800), down: frame % 2 == 0);
            InputFeed.Key(Key.Escape, down: withEscape);
            game.Step();
            InputFeed.Key(Key.Escape, down: false);
        }
    }
}
