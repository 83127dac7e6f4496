/*
 * Drives the squad screen and a friendly match through a sandboxed game to check what a
 * footballer's card shows, what an upgrade costs and what it brings on the pitch. Most tests start
 * from OpenStriker, which fields a card in one forward slot, funds it and leaves the card open, so
 * a test that needs the squad screen or a match closes the card first. The two speed helpers play
 * a whole friendly in a sandbox of their own and hand back the on-ball speed of the user's players
 * in id order, so that two set-ups can be compared player by player.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.SquadJourneys;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>A footballer's card: his stats, and upgrading him.</summary>
public sealed class PlayerCardTests
{
    /// <summary>
    /// Serves both as the line-up slot and as the index into the speeds sorted by player id, so the
    /// comparisons rely on ids following slot order.
    /// </summary>
    private const int Attack = 9;

    [Fact]
    public void AnUpgradeIsPaidOnceRaisesTheRatingAndOutlastsACrash()
    {
        // One sandbox spans both runs, so the second run reads what the first one saved.
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            // The upgrade takes 2 of the 7 copies and 2500 of the 2600 coins, which is where the
            // later 5 and 100 come from.
            OpenStriker(game, rarest: true, copies: 7, coins: 2600);
            int before = int.Parse(game.TextOf("TextBlock:PlayerRating"));
            Assert.Equal("7/2", game.TextOf("TextBlock:XP"));

            // Read before the tap, because the backup must equal this text afterwards. A purchase
            // saved in two writes would leave a half-paid state in the backup instead.
            string? unpaid = DataFiles.ReadText(LocalCloudSave.SaveFile);
            game.Tap("Button:AssignRight");

            // Coins and level go in one write, so the copy before it has neither.
            Assert.Equal(unpaid, DataFiles.ReadText(LocalCloudSave.SaveFile + ".bak"));
            // A second tap and Escape arrive while the upgrade may still be running. Copies alone
            // would not block another level, since 5 are left and 4 are needed, so the unchanged
            // 100 coins show that only one was bought.
            game.Tap("Button:AssignRight");
            game.PressKey(Key.Escape);
            game.WaitUntil(() => !BigPlayerView.Instance.IsUpgrading, 10);
            Assert.Equal(("2", "5/4", 100u), (game.TextOf("TextBlock:Rank2"), game.TextOf("TextBlock:XP"), Coins));
            int after = int.Parse(game.TextOf("TextBlock:PlayerRating"));
            Assert.True(after > before);

            game.PressKey(Key.Escape);
            game.Step(2);
            Assert.False(BigPlayerView.Active || FEManager.IsSwitching);
            Assert.Equal($"ST {after}", game.TextOf($"PlrUI2D:{Attack}/TextBlock:Rating"));
            // Ten players rated 52 and the striker make the average: with a striker of 85 it is
            // 605 / 11 = 55. The divisor is a float so that the fraction reaches the rounding.
            Assert.Equal($"{Maths.RoundToInt(((10 * 52) + after) / 11f)}", game.TextOf("TextBlock:Total"));
            // Ends the run straight from the squad screen, so the next run can only find what was
            // already written.
            game.Kill();
        });

        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The raw rank counts from zero: 1 here is the level that the card showed as 2.
            Assert.Equal((1, 5, 100u), (PlayerOf(CardIn(Attack)).RawStickerRank2, CopiesOf(CardIn(Attack)), Coins));
        });
    }

    [Fact]
    public void ADoubleClickOpensTheCardAndLeavesItOpen() => Sandbox.Play(game =>
    {
        OpenStriker(game, rarest: false, copies: 1, coins: 5);
        game.CloseCard();
        // Taken before the first tap, so both taps land on one point even if the card already
        // covers the figure.
        Vector2 figure = PointOf(Slot(Attack));
        game.TapAt(figure);
        game.Wait(0.15f);
        game.TapAt(figure);
        // Checking at once would miss a card that the second tap had started to close.
        game.Wait(1);
        Assert.True(BigPlayerView.Active);
    });

    [Fact]
    public void AnUpgradedPlayerIsBetterInTheNextMatch()
    {
        float[] plain = DribblingSpeedsInMatch(upgrades: 0);
        float[] upgraded = DribblingSpeedsInMatch(upgrades: 2);
        Assert.True(upgraded[Attack] > plain[Attack]);
    }

    [Fact]
    public void ElevenCardsBeatEmptyPlacesAndALookAtASpareOneCostsNoBoost()
    {
        float[] empty = DribblingSpeedsOfClub(cards: false, look: false);
        float[] carded = DribblingSpeedsOfClub(cards: true, look: false);
        Assert.All(empty.Zip(carded), pair => Assert.True(pair.Second > pair.First));
        // Compares the speeds exactly and in order, so a boost lost by even one player fails the
        // test.
        Assert.Equal(carded, DribblingSpeedsOfClub(cards: true, look: true));
    }

    [Fact]
    public void MissingCoinsOrCopiesAreExplainedAndCostNothing() => Sandbox.Play(game =>
    {
        // The price is 20: with 5 coins in hand, the text must name the missing 15. Copies
        // suffice, so coins are the only obstacle.
        int card = OpenStriker(game, rarest: false, copies: 2, coins: 5);
        game.Tap("Button:AssignRight");
        game.Wait(0.5f);
        Assert.Contains(Driver.ShownTexts, text => text.Contains("15"));
        game.Answer(Dlg.ID.BigPlayer_CantUpgrade_Coins, Box.btnBack!);
        Assert.Equal((false, 2, 5u), (BigPlayerView.Active, CopiesOf(card), Coins));

        // 5 + 100 coins less the price of 20 leaves the 85 checked below, and both copies are used
        // up, so the next tap fails for want of cards. That refusal leaves the card open, whereas
        // the one over coins closed it.
        Earn(100);
        game.Wait(0.5f);
        game.OpenCard(card);
        game.UpgradeCard();
        game.Tap("Button:AssignRight");
        game.PressKey(Key.Escape);
        game.Answer(Dlg.ID.BigPlayer_CantUpgrade_Cards, Box.btnBack!);
        Assert.Equal((true, 0, 85u), (BigPlayerView.Active, CopiesOf(card), Coins));
    });

    [Fact]
    public void AnUpgradeThatLeavesTheRatingAloneStillEnds() => Sandbox.Play(game =>
    {
        OpenStriker(game, rarest: false, copies: 2, coins: 20);
        // Zeroed before the rating is read, so the readings before and after the upgrade rest on
        // the same increments and only the rank can differ.
        Array.ForEach(ShopManager.Store!.statIncrements, increments => increments.percentPerRank = 0);
        string rating = game.TextOf("TextBlock:PlayerRating");
        game.UpgradeCard();
        Assert.Equal(("2", rating), (game.TextOf("TextBlock:Rank2"), game.TextOf("TextBlock:PlayerRating")));
        game.CloseCard();
    });

    [Fact]
    public void ACardThatIsNotOwnedDoesNotInheritThePriceOfTheOneBefore() => Sandbox.Play(game =>
    {
        int card = OpenStriker(game, rarest: true, copies: 1, coins: 0);
        CollectablePlayerData legend = ShopManager.Store!.GetCollectablePlayer(card);
        // Four ranks on top of the first reach the maximum, which puts MAX where a price and a
        // required count would stand.
        Stickers.IncrementRank2(legend.teamIndex, legend.playerIndex, 4);
        BigPlayerView.Show(legend.teamIndex, legend.playerIndex);
        Assert.Equal(("MAX", "1/MAX"), (game.TextOf("TextBlock:CoinAmount"), game.TextOf("TextBlock:XP")));

        // This card was never given, so it must show 0 copies and the first level's need of 2,
        // with nothing carried over from the maxed legend.
        CollectablePlayerData stranger = ShopManager.Store.GetCollectablePlayer(CardsFor(0)[0]);
        BigPlayerView.Show(stranger.teamIndex, stranger.playerIndex);
        game.Find("Button:Assign");
        Assert.False(Driver.Shows("Button:AssignRight"));
        Assert.Equal(("1", "0/2"), (game.TextOf("TextBlock:Rank2"), game.TextOf("TextBlock:XP")));
    });

    [Fact]
    public void TheStatsTakeTheCountersPlaceAndAverageToTheRating() => Sandbox.Play(game =>
    {
        OpenStriker(game, rarest: true, copies: 1, coins: 0);
        int rating = int.Parse(game.TextOf("TextBlock:PlayerRating"));
        game.Tap("Button:AssignLeft");
        game.Step();
        Assert.Equal(("BACK", false), (game.TextOf("Button:AssignLeft/TextBlock:Assign"), Driver.Shows("TextBlock:XP")));

        string[] bars = [.. Enumerable.Range(0, 6).Select(index => $"Stat:{index}")];
        int[] values = [.. bars.Select(bar => int.Parse(game.TextOf($"{bar}/TextBlock:Val")))];
        Assert.Equal(
            ["TACKLING", "BALANCE", "PACE", "SHOOTING", "SHIELDING", "DRIBBLING"],
            bars.Select(bar => game.TextOf($"{bar}/TextBlock:Type")));
        // The rating need not be the plain mean of the six stats, so a gap of up to 5 is accepted.
        Assert.Equal(rating, values.Average(), tolerance: 5);
        // The two rows share 100 parts, the second being a tenth of the value: a stat of 80 gives
        // heights of 92 and 8.
        Assert.Equal(
            values.Select(value => (100 - (value / 10f), value / 10f)),
            bars.Select(bar => ((UIGrid)game.Find($"{bar}/Grid:Power")).RowDefinitions)
                .Select(rows => (rows[0].Height.Value, rows[1].Height.Value)));

        game.Tap("Button:AssignLeft");
        game.Step();
        Assert.Equal(("STATS", "1/2"), (game.TextOf("Button:AssignLeft/TextBlock:Assign"), game.TextOf("TextBlock:XP")));
        Assert.False(Driver.Shows(bars[0]));
    });

    private static float[] DribblingSpeedsInMatch(int upgrades)
    {
        float[] speeds = [];
        Sandbox.Play(game =>
        {
            // Two upgrades use up exactly 2 + 4 = 6 copies. The first costs 2500 coins, leaving
            // 10000 for the second.
            OpenStriker(game, rarest: true, copies: 6, coins: 12500);
            for (int level = 0; level < upgrades; level++)
            {
                game.UpgradeCard();
            }

            game.CloseCard();
            game.LaunchFriendly();
            speeds = [.. Globals.userTeam.players.OrderBy(player => player.id).Select(player => player.att_onBallSpeed)];
        });
        return speeds;
    }

    /// <summary>
    /// A legend lifts the other forwards of a club of commoners. The look is at a spare compatriot of one of them, who is the
    /// best forward at home and would be lifted by nobody there.
    /// </summary>
    private static float[] DribblingSpeedsOfClub(bool cards, bool look)
    {
        float[] speeds = [];
        Sandbox.Play(game =>
        {
            game.StartQuietly();
            // With cards false the condition fails at once and every slot stays empty.
            for (int slot = 0; cards && slot < Stickers.NumPlayerStickers; slot++)
            {
                int[] choice = CardsFor(slot);
                // Taking choice[slot] gives slots whose lists coincide different cards. The
                // forward next to the legend has to be the best at home, or a compatriot could
                // lift him and hide a lost boost.
                Field(slot == Attack ? choice[^1] : slot == Attack + 1 ? choice.First(IsBestAtHome) : choice[slot], slot);
            }

            game.OpenSquad();
            if (look)
            {
                // Needs a fielded card in that slot, so a look only makes sense together with
                // cards. First throws if all eleven of the nation are owned.
                int nation = PlayerOf(CardIn(Attack + 1)).plr.teamThis.countryIndex;
                BigPlayerView.Show(nation, Enumerable.Range(0, 11).First(card => !Stickers.IsOwned(nation, card)));
                game.CloseCard();
            }

            game.LaunchFriendly();
            speeds = [.. Globals.userTeam.players.OrderBy(player => player.id).Select(player => player.att_onBallSpeed)];
        });
        return speeds;
    }

    /// <summary>
    /// Compares him with team-mates of the same player type. The comparison is strict, so a tie
    /// disqualifies him, while a forward without such rivals passes.
    /// </summary>
    private static bool IsBestAtHome(int card)
    {
        PlayerSetup forward = PlayerOf(card);
        return forward.plr.teamThis.allPlayers.Select(player => player.setup)
            .Where(rival => rival != forward && rival.PlayerType() == forward.PlayerType())
            .All(rival => rival.CalcCardStatsTotalRaw(0) < forward.CalcCardStatsTotalRaw(0));
    }

    /// <summary>
    /// Fielding accounts for the first copy, so copies - 1 more are given: 7 means 6 extra, and the
    /// card reads 7/2. The list's last entry serves as the rarest card and its first as the
    /// plainest. Returns the card with its view still open.
    /// </summary>
    private static int OpenStriker(Driver game, bool rarest, int copies, uint coins)
    {
        game.StartQuietly();
        int card = CardsFor(Attack)[rarest ? ^1 : 0];
        Field(card, Attack);
        GiveCard(card, copies - 1);
        Earn(coins);
        game.OpenSquad();
        game.OpenCard(card);
        return card;
    }
}
