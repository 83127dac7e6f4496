/*
 * Plays whole game sessions in a sandbox and checks the coin balance, the card collection, chest
 * pulls and prize draws, mostly through the records kept in CloudPrefs. The tests start the game
 * quietly and then call the economy's static classes directly instead of going through menus.
 * Those classes keep their state for the session, so the steps of a test build on one another: a
 * refused record, for instance, is judged by the balance that the record before it left.
 */
using Fieldora.Playtest;
using static Fieldora.Currency;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Balances and collected cards, and their records.</summary>
public sealed class CollectionTests
{
    [Fact]
    public void BalancesNeverWrapAndOlderRecordsStillLoad() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Earn(300);
        // 300 coins do not cover 500, so the debit answers 0. The next credit must stop at the top
        // of the range: 300 plus uint.MaxValue would wrap round to 299.
        Assert.Equal(0u, Debit(Denom.Coin, 500, "test", true));
        Earn(uint.MaxValue);
        Assert.Equal((uint.MaxValue, 0u), (Credit(Denom.Coin, 1, "test", true), Credit(Denom.RealMoney, 5, "test", true)));

        game.ExpectError("Currency.load");
        (string Record, bool Loads, uint Coins)[] records =
            [("$$$02,12x,0,5", true, 0), ("$$$01,500,1", true, 500), ("$$$02,7,0", false, 500), ("$$$03,1,2,3,4", false, 500)];
        // The rows share one balance, so their order matters. An unreadable number counts as zero,
        // whereas a record with too few fields or an unknown header is refused and leaves the 500
        // coins of the row before.
        foreach ((string record, bool loads, uint coins) in records)
        {
            CloudPrefs.CurrencyData = record;
            Assert.Equal((record, loads, coins), (record, Load(), Coins));
        }

        Assert.True(GameOptions.HasPurchased);
        // The result is the new balance: 500 coins from the last accepted record and 60 for the
        // win with the doubler applied.
        Assert.Equal(560u, CreditCoins(CoinsEarned.MatchWin, applyCoinDoubler: true));
    });

    [Fact]
    public void TheClubShowsItsRecruitsAndTheRecordOutlivesChangesAroundIt() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        int club = Countries.customTeamIndex;
        CollectablePlayerData card = Collect(0, copies: 5);
        Stickers.RecruitUserSticker(card.teamIndex, card.playerIndex, 0, save: false);
        // Recruiting has moved the card to the club's place 0, so five copies less four leave one
        // there while the nation's own place reads 0.
        Assert.Equal((1, 1), (Stickers.IncrementRank(club, 0, -4, false), (int)Stickers.IncrementRank2(club, 0, 1)));
        Assert.Equal((0, 5), ((int)Stickers.Rank(card.teamIndex, card.playerIndex, true, false), Stickers.TotalRank));
        Stickers.Save();
        string[] entries = CloudPrefs.StickersData.Split(',');
        Assert.Equal(1366, entries.Length);

        // The club has taken a nation's code, and the record comes from a catalogue with two more players.
        Countries.userCountryData.codeName = Countries.GetData(card.teamIndex).codeName;
        // In the saved record 88 entries follow index 1277. Two are appended here, so the entry at
        // that index becomes 90 to match.
        Assert.True(Reload([.. entries[..1277], "90", .. entries[1278..], "255", "255"]));
        Assert.Equal((1, 1), (CopiesOf(0), (int)Stickers.Rank2(club, 0, false, false)));

        // Cut off before index 1277, the record still yields the copies, and the second rank reads
        // as unset.
        Assert.True(Reload(["STK20", .. entries[1..1277]]));
        Assert.Equal((1, Stickers.unsetUserRank2), (CopiesOf(0), card.GetRank2()));

        game.ExpectError("Stickers.load");
        // A single unreadable entry at the very end refuses the whole record, and no copies read
        // before it remain.
        Assert.False(Reload([.. entries[..^1], "x"]));
        Assert.Equal(0, CopiesOf(0));

        static bool Reload(string[] record)
        {
            // Emptying the collection first makes the outcome depend on the record alone, as cards
            // still held could pass for loaded ones.
            Stickers.Reset();
            CloudPrefs.StickersData = string.Join(',', record);
            return Stickers.Load();
        }
    });

    [Fact]
    public void TheFirstChestsFillTheLineUpAndNoPullEverRunsDry() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        ShopStore store = ShopManager.Store!;
        var rand = new Rand.RandClass(1);
        List<Gacha2.Reward> Open(Gacha2 chest) => [.. Enumerable.Range(0, chest.NumPulls).Select(pull =>
        {
            Gacha2.Pull.Entry entry = chest.CalcPullReward(pull, rand);
            Assert.True(entry.probability > 0, chest.RefName + " fell back on the last resort");
            Gacha2.Reward reward = Gacha2.DecodeReward(entry.reward);
            if (reward.Type == Gacha2.Reward.Types.Player)
            {
                // Collecting at once lets the next pull be worked out from a collection that
                // already holds this card.
                Collect(store.CollectablePlayerIndex((int)reward.TeamIndex, (int)reward.PlrIndex), Math.Abs(entry.amount));
            }

            return reward;
        })];

        int[] firstCards = [.. Enumerable.Range(1, 3).SelectMany(hash => Open(ShopStore.FindChallengeRewardGacha2(hash)!))
            .Select(card => card.SrcVal)];
        Assert.True(firstCards.Distinct().Count() >= 5);
        foreach (Gacha2 chest in store.gacha2s.Where(chest => chest.ObtainedFrom == Gacha2.ObtainedFroms.Shop))
        {
            Open(chest);
        }

        // With a copy of every card held, the second round of openings has no new card to give and
        // must still find a regular reward.
        for (int card = 0; card < store.NumCollectablePlayers; card++)
        {
            Collect(card, copies: 1);
        }

        Array.ForEach([.. store.gacha2s], chest => Open(chest));
        Assert.All(ShopManager.Gacha2Offers.SelectMany(offers => offers), offer => Assert.Contains(offer.NumGachas, (int[])[1, 3]));
    });

    [Fact]
    public void PrizeDrawsGoOnWhereTheRecordLeftOff() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        CloudPrefs.BestowData = "BSTW0,12345,3";
        Assert.True(Bestow.Load());
        var fresh = new Rand.RandClass(12345);
        // The record carries the seed and the number of draws made, so after three draws the next
        // equals the fourth of a fresh generator. Drawing it also writes the count back as 4.
        Assert.Equal(Enumerable.Range(0, 4).Select(_ => fresh.Random64()).ToList()[^1], Bestow.Rand64());
        Assert.Equal("BSTW0,12345,4", CloudPrefs.BestowData);

        (int team, int slot) = (0, 0);
        Bestow.RandomPrizeSticker(Stickers.Rarity.Legendary, ref team, ref slot);
        Assert.Equal(Stickers.Rarity.Legendary, TeamsStore.GetTeam(team)!.allPlayers[slot].setup.stickerRarity);
        Stickers.RandomFreqSticker(19779, 0, ref team, ref slot);
        Assert.Equal(9, TeamsStore.GetTeam(team)!.allPlayers[slot].setup.freq);
    });
}
