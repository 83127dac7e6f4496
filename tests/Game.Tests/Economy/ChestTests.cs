/*
 * Opens chests through the shop or directly through Gacha2ChestOpen.Show, and checks what the
 * reveal displays against what is credited. Chests shown while another is open, or while the guide
 * speaks, wait in a queue and share one pull count. The last two tests run a sandbox several
 * times, ending a run in the middle of a reveal to see what the next start finds. Prize builds
 * chests with fixed contents, so those results do not depend on luck.
 */
using Fieldora.Playtest;
using static Fieldora.Gacha2;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Opening chests, and leaving in the middle of it.</summary>
public sealed class ChestTests
{
    /// <summary>
    /// Counts copies still held, so copies spent on an upgrade no longer appear.
    /// </summary>
    internal static int CardsHeld => Enumerable.Range(0, ShopManager.Store!.NumCollectablePlayers).Sum(CopiesOf);

    private static Gacha2ChestOpen Screen => _Global.ChestOpen;

    [Fact]
    public void EscapeGoesOnToTheNextPullUnlessABoxCoversTheChest() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        int coins = EncodeReward(NonPlayerTypes.Coins);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 1), Pull.Certain(coins, 1)), true);
        game.WaitUntil(() => Screen.canSkip);

        Box.Enqueue(Dlg.ID.TEST, Dlg.Type.Okay, "", "");
        // One pull is being revealed and one is left. Escape under the box must not move on, so
        // the count stays at 1 until the box has been answered.
        Assert.Equal("1", PullsLeftAfterEscape());
        game.Answer(Dlg.ID.TEST, Box.btnMid);
        game.WaitUntil(() => !Box.IsActive);
        Assert.Equal("0", PullsLeftAfterEscape());

        string PullsLeftAfterEscape()
        {
            game.PressKey(Key.Escape);
            // Gives a wrongly accepted Escape time to show in the count.
            game.Wait(2);
            return Screen.txtBlPullCount.Text;
        }
    });

    [Fact]
    public void QueuedChestsFollowOnAndEveryKindOfPrizeIsCreditedOnce() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        int coins = EncodeReward(NonPlayerTypes.Coins);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 100), Pull.Certain(EncodeReward(NonPlayerTypes.CoinDoubler), 0)), true);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 150_000)), true);
        Gacha2ChestOpen.Show(GenerateCoinPack("Advert:Coins", 30, ObtainedFroms.Advert), true);

        // Neither input may skip the first pull this soon after the opening, so three of the four
        // pulls are still left.
        game.Tap("Button:SkipPull");
        game.PressKey(Key.Escape);
        Assert.Equal("3", Screen.txtBlPullCount.Text);

        List<(string, string?, string)> seen = [];
        // Runs once for each pull. The coin text is null when hidden, as for the doubler, and
        // Single demands exactly one active rarity timeline.
        game.ClickThroughChest(() => seen.Add((
            Screen.txtBlPullCount.Text,
            Driver.Shows(Screen.txtBlCoins.Name) ? game.TextOf(Screen.txtBlCoins.Name) : null,
            Screen.rarityTimelineGos.Single(go => go.ActiveSelf).Name)));
        Assert.Equal(
            [("3", "100@", "Timeline:Epic"), ("2", null, "Timeline:Epic"), ("1", "300000@", "Timeline:Legendary"),
                ("0", "30@", "Timeline:Epic")],
            seen);
        // 100 + 2 × 150,000 + 30: the first coins come before the doubler in the queue, and the
        // advert's coins are not doubled although they come after it.
        Assert.Equal(300_130u, Coins);
        Assert.Equal(AdManager.UserCategory.VIP, AdManager.GetUserCategory());

        // Chests that waited for the guide count from the start.
        Skerrow.ClrSpeechShown(Skerrow.Speeches.new_CustomiseTeam);
        Skerrow.Show(true, Skerrow.Speeches.new_CustomiseTeam, null, null, null, false);
        game.WaitUntil(() => Skerrow.IsActive);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 1)), true);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 1), Pull.Certain(coins, 1)), true);
        // Both chests wait while the guide speaks. Their 1 and 2 pulls are then counted together,
        // as 2, 1, 0.
        Assert.False(Gacha2ChestOpen.Active);
        game.HearGuideOut();
        List<string> counts = [];
        game.ClickThroughChest(() => counts.Add(Screen.txtBlPullCount.Text));
        Assert.Equal(["2", "1", "0"], counts);
    });

    [Fact]
    public void ACardShowsHowNearItsNextLevelIs() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        CollectablePlayerData common = ShopManager.Store!.GetCollectablePlayer(0);
        // Four more levels bring this card to level 5, the highest, for the MAX case below.
        CollectablePlayerData legend = Collect(7, copies: 1);
        Stickers.IncrementRank2(legend.teamIndex, legend.playerIndex, 4);

        Collect(1, copies: 1);
        Gacha2ChestOpen.Show(Prize(Pull.Certain(EncodeReward(ShopManager.Store.GetCollectablePlayer(1).teamIndex, 0), 1)), false);
        float track = game.Find("Grid:UpgradeMeter").RenderSize.Width;
        Assert.Equal(track / 2, game.Find("Border:UpgradeMeter").RenderSize.Width, tolerance: 1);

        // An amount of -1 still shows the card as a first copy, at 1 of 2 and new. One more makes
        // 2 of 2, which offers the upgrade.
        Assert.Equal(("1/2", "1", true, false), Reveal(common, -1));
        Assert.Equal(("2/2", "1", false, true), Reveal(common, 1));
        Earn(20);
        // The second tap must do nothing: 20 coins and two copies pay for one level, and the
        // counts below show that it was bought once.
        Screen.onTapUpgrade(null);
        Screen.onTapUpgrade(null);
        Assert.Equal((0u, 0, 1), (Coins, CopiesOf(0), (int)common.GetRank2()));

        // Having spent every copy does not make the player new again.
        Assert.Equal(("3/4", "2", false, false), Reveal(common, 3));
        // An amount of 0 leaves the count at 3 of 4.
        Assert.Equal(("3/4", "2", false, false), Reveal(common, 0));
        Assert.Equal(("2/MAX", "5", false, false), Reveal(legend, 1));

        (string, string, bool, bool) Reveal(CollectablePlayerData card, int amount)
        {
            Gacha2ChestOpen.Show(Prize(Pull.Certain(EncodeReward(card.teamIndex, card.playerIndex), amount)), false);
            game.WaitForPrize();
            // The texts change while the reveal is running, so they are read only when its
            // coroutines have ended.
            game.WaitUntil(() => !Screen.isAnyCoroutActive);
            return (game.TextOf("TextBlock:XP"), game.TextOf("TextBlock:Level"), Driver.Shows("TextBlock:NewCard"),
                Driver.Shows("TextBlock:Upgrade"));
        }
    });

    [Fact]
    public void ARewardIsCreditedWholeYetEachPullReadsAsIfItWereNew() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        CollectablePlayerData card = ShopManager.Store!.GetCollectablePlayer(0);
        Pull copy = Pull.Certain(EncodeReward(card.teamIndex, card.playerIndex), 1);
        Gacha2ChestOpen.Show(Prize(copy, copy, copy), false);
        // The three copies are credited as soon as the chest is shown, before any pull is
        // revealed.
        Assert.Equal(3, CopiesOf(0));

        List<(string, bool, bool)> seen = [];
        game.ClickThroughChest(() =>
        {
            game.WaitUntil(() => !Screen.isAnyCoroutActive);
            seen.Add((game.TextOf("TextBlock:XP"), Driver.Shows("TextBlock:NewCard"), Driver.Shows("TextBlock:Upgrade")));
        });
        // Each pull reads as if the later copies had not come yet: new at the first, ready to
        // upgrade from the second.
        Assert.Equal([("1/2", true, false), ("2/2", false, true), ("3/2", false, true)], seen);
    });

    [Fact]
    public void LeavingDuringARevealNeitherLosesNorRerollsAnything()
    {
        // The four runs share one sandbox, so each starts from what the one before had saved.
        using var sandbox = new Sandbox();
        List<string> abandoned = [];
        int cards = 0;
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Earn(150);
            BuyValuePack(game);
            // Notes the names of two revealed cards, moving on with Escape, and then the run ends
            // with the chest still open.
            for (int pull = 0; pull < 2; pull++)
            {
                game.WaitForPrize();
                abandoned.Add(game.TextOf("TextBlock:PlayerName"));
                game.PressKey(Key.Escape);
            }

            Assert.Equal((0u, true), (Coins, Gacha2ChestOpen.Active));
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The unfinished purchase left no trace: the 150 coins are back and no card is held.
            Assert.Equal((150u, 0), (Coins, CardsHeld));
            long seed = Prefs.GetLong("G2CO.btgwcrs");
            BuyValuePack(game);
            List<string> names = [];
            game.ClickThroughChest(() => names.Add(game.TextOf("TextBlock:PlayerName")));
            // The same pack must draw the same cards again, so leaving cannot be used to get
            // better ones. Only the two names noted earlier can be compared.
            Assert.Equal(abandoned, names[..2]);
            // A pack opened to its end moves the stored seed on.
            Assert.NotEqual(seed, Prefs.GetLong("G2CO.btgwcrs"));

            game.BuyPack(Types.FreePack);
            game.WaitForPrize();
            // Read during the reveal, before the kill. The next run must find these cards and the
            // free pack used up.
            cards = CardsHeld;
            game.Kill();
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.Equal((25u, cards, false), (Coins, CardsHeld, GameMenuGacha2.IsFreePackAvailable(true)));
            int coins = EncodeReward(NonPlayerTypes.Coins);
            // Left at the first of three pulls, yet the next run finds 1 + 10 + 100 more coins, so
            // the queued chest is credited as well.
            Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 1), Pull.Certain(coins, 10)), true);
            Gacha2ChestOpen.Show(Prize(Pull.Certain(coins, 100)), true);
            game.WaitForPrize();
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.Equal(25u + 111, Coins);
        });
    }

    [Fact]
    public void PrizesThatStillWaitForTheirTurnSurviveAKill()
    {
        using var sandbox = new Sandbox();
        int promised = 0;
        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
            GameOptions.TotalMatchesPlayed = 20;
            Earn(AdManager.RemoveAdsCoinCost);
            game.BuyPack(Types.FreePack);
            // The guide holds the free pack back, and the doubler shown next has to wait behind
            // it.
            game.WaitUntil(() => Skerrow.IsActive);
            Gacha2ChestOpen.Show(Prize(Pull.Certain(EncodeReward(NonPlayerTypes.CoinDoubler), 0)), true);
            Assert.False(Gacha2ChestOpen.Active);
            // Counts the bought pulls whose first entry is a player. It is read before the kill,
            // for the next run to compare.
            promised = GameMenuGacha2.LastBoughtGacha!.Pulls.Count(pull => DecodeRewardPlr(pull.GetEntry(0).reward) != null);
            game.Kill();
        });
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.True(Currency.HasCoinDoubler);
            // At least, because a single pull may bring more than one copy.
            Assert.True(CardsHeld >= promised, $"{CardsHeld} cards of {promised}");
        });
    }

    private static void BuyValuePack(Driver game)
    {
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.BuyPack(Types.ValuePack);
    }

    private static Gacha2 Prize(params Pull[] pulls) =>
        new() { RefName = "Prize", Type = Types.Unlock, ObtainedFrom = ObtainedFroms.ChallengeMode, Pulls = pulls };
}
