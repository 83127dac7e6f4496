/*
 * Wins a friendly match and checks which offer the award panel then shows: a ripened free pack
 * first, a special offer next, otherwise a random draw. The tests share one path: TakeTheFreePack
 * uses up the pack that would otherwise come first, WinAndReachTheAward brings up the panel, and
 * Follow takes the offer and returns to the main menu. ShownOffer reads the panel for both Follow
 * and the draws.
 */
using Fieldora.Playtest;
using static Fieldora.Dlg_AwardBase;
using static Fieldora.Playtest.SquadJourneys;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>What the award panel offers besides its coins, and where that leads.</summary>
public sealed class AwardOfferTests
{
    /// <summary>
    /// Joins the names of the choices that are visible, so Earn and Spend together read
    /// "Earn+Spend" and an unexpected second offer fails the comparison.
    /// </summary>
    private static string ShownOffer => string.Join(
        '+', Enum.GetNames<Choice>().Where(choice => Driver.Shows(ChoicePrefix + choice)));

    [Fact]
    public void AFreePackThatRipensDuringTheMatchComesBeforeASpecialOffer() => Sandbox.Play(game =>
    {
        TakeTheFreePack(game);
        game.ReachOpenPlay();
        // Moves the clock on after the first pack was taken, so a new one is ready. The special
        // offer is activated as well, to prove which of them wins.
        game.Host.StartTime += TimeSpan.FromHours(4);
        OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid);
        WinAndReachTheAward(game);
        Follow(game, Choice.FreeGift, FEManager.CardPackMenuName);
    });

    [Fact]
    public void ASpecialOfferComesBeforeTheDraw() => Sandbox.Play(game =>
    {
        TakeTheFreePack(game);
        game.ReachOpenPlay();
        OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid);
        WinAndReachTheAward(game);
        Follow(game, Choice.Offer, FEManager.OfferMenuName);
    });

    [Fact]
    public void TheDrawOffersWhatIsOfUseAndNeverTheSameTwiceRunning() => Sandbox.Play(game =>
    {
        TakeTheFreePack(game);
        game.ReachOpenPlay();
        // Two copies put an upgrade within reach, so UpgradeTeam is expected among the draws.
        GiveCard(CardsFor(0)[0], copies: 2);
        WinAndReachTheAward(game);
        Assert.Equal(["CoinDoubler", "Earn+Spend", "GetCoins", "RemoveAds", "UpgradeTeam"], Draw(game));

        // Holding a coin doubler and having made a purchase takes CoinDoubler and RemoveAds out of
        // the draw.
        Currency.Credit(Currency.Denom.CoinDoubler, 1, "test", save: true);
        GameOptions.HasPurchased = true;
        Assert.Equal(["Earn+Spend", "GetCoins", "UpgradeTeam"], Draw(game));

        while (ShownOffer != nameof(Choice.UpgradeTeam))
        {
            DrawAgain(game);
        }

        Follow(game, Choice.UpgradeTeam, GameMenuSquad.SceneName);
    });

    private static void TakeTheFreePack(Driver game)
    {
        game.StartQuietly();
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.BuyPack(Gacha2.Types.FreePack);
        game.ClickThroughChest();
        game.Wait(1);
    }

    private static void WinAndReachTheAward(Driver game)
    {
        Stage.User.score = 1;
        game.RunOutClock();
        game.PlayToTheAward();
    }

    /// <summary>The offers that forty draws bring, each once.</summary>
    private static IEnumerable<string> Draw(Driver game)
    {
        // Forty draws leave ample room for at most five offers to turn up. Zipping the list with
        // itself shifted by one compares each draw with the next.
        string[] drawn = [.. Enumerable.Range(0, 40).Select(_ => DrawAgain(game))];
        Assert.DoesNotContain(drawn.Zip(drawn.Skip(1)), pair => pair.First == pair.Second);
        return drawn.Distinct().Order();
    }

    private static string DrawAgain(Driver game)
    {
        ActiveInstance!.enableConfig(Config.Auto);
        game.Step();
        return ShownOffer;
    }

    private static void Follow(Driver game, Choice offer, string menu)
    {
        // Taken before the offer is followed, so the last assertion shows that leaving the panel
        // neither pays nor charges coins, and that the match counts as one win.
        uint coins = Coins;
        Assert.Equal($"{offer}", ShownOffer);
        game.Tap(ChoicePrefix + offer);
        game.WaitUntil(() => MenuJourneys.IsOn(menu));
        game.Wait(1);
        game.HearGuideOut();
        game.PressKey(Key.Escape);
        game.WaitUntil(() => MenuJourneys.IsOn(FEManager.MainMenuName));
        Assert.Equal((coins, 1), (Coins, GameOptions.Totalmatcheswon));
    }
}
