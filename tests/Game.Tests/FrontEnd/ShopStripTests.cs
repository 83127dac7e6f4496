/*
 * Follows the shop strip on the match types menu to each offer's shop and back, and the video
 * banner through the screens that show it. The strip test first lets the menu choose its offer,
 * then forces the others one by one with enableConfig. The banner test keeps a running coin
 * balance, so a payment that is missing, doubled or made for a cancelled video shows up at the
 * next check.
 */
using Fieldora.Playtest;
using static Fieldora.GameMenuMatchTypes;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The shop strip and the video banner on the menus.</summary>
public sealed class ShopStripTests
{
    [Fact]
    public void EachOfferLeadsToItsShopAndBack() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        SquadJourneys.GiveCard(0, 10);
        game.Open("Button:Play", SceneName);
        Assert.Equal(Config.FreeGift, Instance!.config);

        game.Open("Button:FreeGift", FEManager.CardPackMenuName);
        Vector2 gift = Driver.PointOf(game.Find("Card:FreePack/Button:Buy0"));
        game.Wait(0.5f);
        // The card must already be at rest when the menu counts as open, otherwise a tap at the
        // place first seen would miss it.
        Assert.Equal(gift, Driver.PointOf(game.Find("Card:FreePack/Button:Buy0")));
        game.TapAt(gift);
        game.ClickThroughChest();
        game.Open("Button:Back", SceneName);
        // Once the gift is taken the strip has to move on to another offer and may not stay empty.
        Assert.DoesNotContain(Instance.config, (Config[])[Config.FreeGift, Config.None]);

        (Config Offer, string Shop)[] offers =
        [
            (Config.CoinDoubler, GameMenuGacha.SceneName), (Config.GetCoins, GameMenuGacha.SceneName),
            (Config.RemoveAds, GameMenuGacha.SceneName),
            (Config.UpgradeTeam, GameMenuSquad.SceneName),
        ];
        foreach ((Config offer, string shop) in offers)
        {
            Instance.enableConfig(offer);
            // The button's name is built from the enum member's name, so renaming a Config value
            // also requires renaming its button.
            game.Open($"Button:{offer}", shop);
            game.Open("Button:Back", SceneName);
        }

        Assert.True(OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid));
        Instance.enableConfig(Config.Auto);
        game.Tap("Button:Offer");
        game.Tap("Button:OfferBack");
        game.WaitForMenu(SceneName);
        Assert.Equal(FEManager.OfferMenuName, FEManager.PreviousSceneName);
    });

    [Fact]
    public void TheBannerIsOfferedOnThreeScreensAndPaysOnlyForAWholeVideo() => Sandbox.Play(game =>
    {
        const string Banner = "Button:WatchVideo";
        game.StartQuietly();
        Assert.Contains("30", game.TextOf("TextBlock:EarnCoins"), StringComparison.Ordinal);
        WatchFor(30);
        Assert.Contains("30", Driver.ShownTexts);

        game.Open("Button:Options", GameMenuOptions_New.SceneName);
        Assert.False(Driver.Shows(Banner));
        game.Open("Button:Back", FEManager.MainMenuName);
        game.Open("Button:Play", SceneName);
        game.Tap(Banner);
        game.WaitUntil(() => SystemDialogs.Current != null);
        // Escape cancels the video while the system dialog is up. The player stays on the menu and
        // keeps 30 coins, so nothing was paid and the key did not also act as Back.
        game.PressKey(Key.Escape);
        game.Answer(Dlg.ID.ClaimPrize_NoVideoAvailable, Box.btnMid);
        Assert.Equal((SceneName, 30u), (FEManager.CurrentSceneName, Coins));
        WatchFor(60);

        game.Open("Button:Friendly", GameMenuPlayFriendly.SceneName);
        WatchFor(90);
        game.PlayChosenFriendly();
        Assert.False(Driver.Shows(Banner));

        // Takes the total expected after the video, not the payment: 30, 60 and 90 mean 30 coins a
        // time. The banner must still be there for the next one.
        void WatchFor(uint balance)
        {
            game.Tap(Banner);
            game.ClickThroughChest();
            game.Wait(2f);
            Assert.Equal(balance, Coins);
            Assert.True(Driver.Shows(Banner));
        }
    });
}
