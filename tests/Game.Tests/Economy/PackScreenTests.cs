/*
 * Buys packs, coins and team packs through the real screens and checks the price paid, the cards
 * received and the offers on show. Most steps go through the driver, which taps, scrolls and waits
 * as a player would, while the shop's own objects are read for the outcome. Offers are picked when
 * the pack screen is entered, so tests that need a new one leave the screen and come back. Time is
 * moved by shifting the host's start time, and what must survive a restart is checked in a further
 * run of the same sandbox.
 */
using Fieldora.Playtest;
using static Fieldora.Gacha2;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Buying packs and coins.</summary>
public sealed class PackScreenTests
{
    [Fact]
    public void APackCostsItsPriceOnceAndItsCardsStrengthenTheClub() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Earn(100);
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.BuyPack(Types.PlayerChance);
        // 100 coins fall short of the 150 that the dialog names, and its left button leads on to
        // the coin shop.
        game.WaitUntil(() => Box.IsActiveID(Dlg.ID.Gacha2_CantBuy_Coins));
        Assert.Contains("150", Box.descr.Text);
        game.Answer(Dlg.ID.Gacha2_CantBuy_Coins, Box.btnLeft);
        game.WaitForMenu(GameMenuGacha.SceneName);
        game.Open("Button:Back", FEManager.CardPackMenuName);
        game.ScrollToPack(Types.PlayerChance);

        // The example player opens his card when clicked, but not when the list is dragged by him.
        Vector2 example = Driver.PointOf(game.Find("Card:PlayerChance/Button:Player"));
        game.Drag(example, example + new Vector2(0, 60));
        Assert.False(BigPlayerView.Active);
        game.Tap("Card:PlayerChance/Button:Player");
        game.Wait(2);
        game.CloseCard();

        Earn(1000);
        game.ScrollToPack(Types.PlayerBoost);
        Vector2 button = Driver.PointOf(game.Find("Card:PlayerBoost/Button:Buy0"));
        // Two taps at the same point stand for a double click. Of the 1,100 coins 600 remain, so
        // the price of 500 was taken once. Tapping the stored point avoids looking the button up
        // again after the first tap has changed the screen.
        game.TapAt(button);
        game.TapAt(button);
        game.WaitForPrize();
        game.PressKey(Key.Escape);
        game.Wait(1);
        Assert.Equal((600u, 10, FEManager.CardPackMenuName), (Coins, ChestTests.CardsHeld, FEManager.CurrentSceneName));

        PlayerSetup keeper = DecodeRewardPlr(Card(Types.PlayerBoost).Gachas[0].GetExampleReward(0))!;
        // The rating is read before recruiting the player, after it and after his upgrade.
        // Comparing with the sorted distinct values demands a rise at each step: 50, 50, 51 would
        // shrink to two values and fail.
        int[] ratings = [Career.Rating, 0, 0];
        Stickers.RecruitUserSticker(keeper.plr.teamThis.kitIndex, keeper.index, 0, save: true);
        ratings[1] = Career.Rating;
        PulledCard.Collect(keeper, 0).TryUpgrade();
        ratings[2] = Career.Rating;
        Assert.Equal(ratings.Distinct().Order(), ratings);

        Card(Types.ValuePack).Gachas[0].Set_Cost(-5);
        uint before = Coins;
        game.BuyPack(Types.ValuePack);
        // The tuple is evaluated from left to right, so the coins are read after the chest has
        // been clicked through. A negative cost must neither charge nor pay out.
        Assert.Equal((3, before), (game.ClickThroughChest(), Coins));
    });

    [Fact]
    public void ClicksTooManyBuyNothingAndOpenNothing() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Earn(2000);
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.BuyPack(Types.PlayerBoost);
        game.ClickThroughChest();
        // Both points are stored while the screen is at rest, because the later taps aim at the
        // place whether or not the button answers there.
        Vector2 buy = Driver.PointOf(game.Find("Card:PlayerBoost/Button:Buy0"));
        Vector2 example = Driver.PointOf(game.Find("Card:PlayerBoost/Button:Player"));
        // The chest has just closed, and someone still clicking it away would hit the buy button
        // that appears underneath.
        KeepClickingBuy();

        game.TapAt(example);
        game.Wait(2);
        game.CloseCard();
        // Closing the player's card is followed by the same spell in which clicks are ignored.
        KeepClickingBuy();

        game.Wait(StrayClicks.QuietSeconds);
        // After a quiet spell the same tap buys again, taking the coins from 1,500 to 1,000.
        game.TapAt(buy);
        game.ClickThroughChest();
        Assert.Equal(1000u, Coins);

        game.Tap("Button:Back");
        // This tap lands while the screen is already being left, and it must not open the player's
        // card over the main menu.
        game.TapAt(example);
        game.WaitForMenu(FEManager.MainMenuName);
        Assert.False(BigPlayerView.Active);

        void KeepClickingBuy()
        {
            for (int click = 0; click < 5; click++)
            {
                game.Wait(0.15f);
                game.TapAt(buy);
                // Checking after each click catches the first one that buys, which a single check
                // at the end would not point to.
                Assert.Equal((1500u, false), (Coins, Gacha2ChestOpen.Active));
            }
        }
    });

    [Fact]
    public void TheFreePackComesBackAndTimedOffersRotateByTheWallClock()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.True(GameMenuGacha2.IsFreePackAvailable(true));
            game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
            game.BuyPack(Types.FreePack);
            game.ClickThroughChest();
            game.BuyPack(Types.FreePack);
            // The second purchase opens no chest, and the button shows the wait that has just
            // begun instead.
            Assert.Equal((false, "3h 59m"), (Gacha2ChestOpen.Active, game.TextOf("Card:FreePack/TextBlock:BuyCost")));

            App.SetPaused(true);
            long reminder = Assert.Single(((LocalNotifications)PlatformServices.Notifications).Scheduled).SecondsFromNow;
            // Pausing schedules one reminder for the moment when the pack is due. The tolerance of
            // 0.01 hours allows 36 seconds for the steps since the purchase.
            Assert.Equal(4, TimeSpan.FromSeconds(reminder).TotalHours, tolerance: 0.01);
            App.SetPaused(false);

            // Putting the clock back neither brings the pack nor stretches the wait.
            game.Host.StartTime -= TimeSpan.FromDays(100);
            ComeBackTo(game, "Button:GetPlayers");
            Assert.False(GameMenuGacha2.IsFreePackAvailable(true));
            // The wait now runs from the clock that was put back. Moving on four hours less two
            // seconds keeps the pack locked, and the three seconds waited below carry it past the
            // end.
            game.Host.StartTime += TimeSpan.FromHours(4) - TimeSpan.FromSeconds(2);
            Assert.False(GameMenuGacha2.IsFreePackAvailable(true));
            game.Wait(3);
            game.BuyPack(Types.FreePack);
            Assert.Equal(3, game.ClickThroughChest());

            // The next offer has three rows where this one had one.
            Gacha2[] three = [.. Enumerable.Repeat(ShopManager.GetGacha2Offer(Types.PlayerBoost, 1).FirstGacha, 3)];
            ShopManager.Gacha2Offers[(int)Types.PlayerBoost][1] = new Gacha2Offer(three);
            // With the four hours above this makes about 25 since the clock was put back, enough
            // for the offers to have changed when the screen is entered again.
            game.Host.StartTime += TimeSpan.FromHours(21);
            ComeBackTo(game, "Button:GetPlayers");
            Assert.Equal(["ChanceESP2.1", "Gold.1", "BoostARG2.1", "Value.1", "Free.1"], OffersFromTheTop());
            game.ScrollToPack(Types.PlayerBoost);
            // Rows count from zero, so Buy2 exists only if the card has grown to three rows.
            game.Find("Card:PlayerBoost/Button:Buy2");
        });

        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
            Assert.Equal(["ChanceITA5.1", "Gold.1", "BoostGRE4.1", "Value.1", "Free.1"], OffersFromTheTop());
            Assert.True(GameMenuGacha2.IsFreePackAvailable(false));
            // A negative index and a list that breaks off are planted for the next run, which must
            // still start and show a pack.
            Prefs.SetString("Gacha2:OfferInds", "[-4,99]");
            Prefs.SetString("Gacha2:OfferStartTicks", "[12,");
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.Equal(("ChancePOR0.1", 50u), (Card(Types.PlayerChance).Gachas[0].RefName, Coins));
        });
    }

    [Fact]
    public void TrainingIsSoldForWhoeverCanStillLearnAndEndsOnTimeWhileMinimised() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Each round trains the player on offer to his highest level, so the next visit must offer
        // someone else. The names are gathered in order, and a repeat would show that a fully
        // trained player was offered again.
        string[] pupils = [.. Enumerable.Range(0, ShopManager.NumGacha2Offers(Types.PlayerBoost)).Select(_ =>
        {
            ComeTo("Button:GetPlayers");
            PlayerSetup pupil = DecodeRewardPlr(Card(Types.PlayerBoost).Gachas[0].GetExampleReward(0))!;
            Stickers.IncrementRank2(pupil.plr.teamThis.countryIndex, pupil.plr.id, 1);
            while (!pupil.IsAtHighestLevel())
            {
                Stickers.IncrementRank2(pupil.plr.teamThis.countryIndex, pupil.plr.id, 1);
            }

            return pupil.plrName;
        })];
        Assert.Equal(pupils.Distinct(), pupils);
        string last = Card(Types.PlayerBoost).Gachas[0].RefName;
        // One more visit finds everyone on offer fully trained, so the last offer stays.
        ComeTo("Button:GetPlayers");
        Assert.Equal(last, Card(Types.PlayerBoost).Gachas[0].RefName);

        App.SetFocus(false);
        game.Host.StartTime += TimeSpan.FromHours(30);
        // The 30 hours pass while the game is out of focus, and the timer must catch up on return
        // without the screen being reopened.
        App.SetFocus(true);
        game.ScrollToPack(Types.PlayerBoost);
        Assert.Equal("EXPIRED", game.TextOf("Card:PlayerBoost/TextBlock:Timer").ToUpperInvariant());

        void ComeTo(string button)
        {
            // The main menu's button can be pressed only from there, so the pack screen is left
            // first if it is open.
            if (FEManager.CurrentSceneName == FEManager.CardPackMenuName)
            {
                game.Open("Button:Back", FEManager.MainMenuName);
            }

            game.Open(button, FEManager.CardPackMenuName);
        }
    });

    [Fact]
    public void TheCoinShopListsItsQueueAndDropsADoublerThatIsOwned() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.Open("Button:Plus", GameMenuGacha.SceneName);
        var shop = (GameMenuGacha)FEManager.CurrentMenu!;
        Assert.Equal((7, "1500"), (shop.stockCount, game.TextOf("GachaCard_CoinPack.1/TextBlock:CoinTotal")));

        // An item taken off sale rejoins the queue at its end.
        ShopItem doubler = ShopStore.CoinDoublerShopItem!;
        ShopManager.RemoveShopItemFromQueue(doubler);
        doubler.ForSale = false;
        ComeBackTo(game, "Button:Plus");
        UIElement[] cards = ((UIPanel)game.Find("Stack:GachaCards")).Children;
        // Index 6 is the last of seven places, and the order of the cards on screen must agree
        // with it.
        Assert.Equal((6, GameMenuGacha.DoublerCardName), (GameMenuGacha.GetGachaCard(doubler)!.index, cards[^1].Name));

        Currency.Credit(Currency.Denom.CoinDoubler, 1, "test", save: true);
        ComeBackTo(game, "Button:Plus");
        // The menu object from the first visit is still the one in use, so its count shows the
        // doubler gone.
        Assert.Equal((6, false), (shop.stockCount, doubler.ForSale));
    });

    [Fact]
    public void ATeamPackGivesItsPlayersForItsPrice() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Earn(100);
        game.Open("Button:Play", GameMenuMatchTypes.SceneName);
        var pack = new ShopItem
        {
            type = ShopItem.Type.FullTeam,
            refName = "Team.England.1",
            currencyDenom = Currency.Denom.Coin,
            costPerA = ShopItem.EncodeCostPer(60, 2),
            contents = [ShopItem.EncodeContentVal("ENG", 2, 0), ShopItem.EncodeContentVal("ENG", 3, 0)],
        };
        var strip = new ShopButtons { PackShopItem = pack };
        XUIButton anyButton = game.Find("Button:Back").GetComponent<XUIButton>()!;
        strip.Init((IShopButtonsOwner)FEManager.CurrentMenu!, anyButton, anyButton, anyButton, null);
        strip.BuyPack(GameMenuGacha.GachaCard.Type.FullTeamFromMatchTypes);

        // Reading the collection back from its record proves that the purchase was saved and not
        // only held in memory.
        Stickers.Reset();
        Stickers.Load();
        int england = Countries.GetNationByCodeName("ENG")!.index;
        Assert.Equal((40u, 2, true), (Coins, ChestTests.CardsHeld, Stickers.IsOwned(england, 3)));
    });

    private static void ComeBackTo(Driver game, string mainMenuButton)
    {
        // The name is noted before leaving, since the current scene changes with the first step.
        string screen = FEManager.CurrentSceneName;
        game.Open("Button:Back", FEManager.MainMenuName);
        game.Open(mainMenuButton, screen);
    }

    private static Gacha2Card Card(Types type) => GameMenuGacha2.Instance!.activeCardFromType(type)!;

    /// <summary>
    /// Sorting by the position after layout gives the order that the player sees, whatever order
    /// the search finds the cards in.
    /// </summary>
    private static IEnumerable<string> OffersFromTheTop() => GameMenuGacha2.Instance!.GetComponentsInChildren<Gacha2Card>()
        .OrderBy(card => card.BaseUIGrid.FinalRect.Y).Select(card => card.Gachas[0].RefName);
}
