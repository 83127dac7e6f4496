/*
 * Simulates a player's progress by changing the game's own accounts and cards directly, without
 * playing matches. Play handles one challenge: it repeats FinishMatch until the club's rating
 * suffices, then wins the challenge. FinishMatch pays, opens chests, and spends the coins on
 * upgrades or packs, picking the line-up anew after each purchase. The stock of cards and coins
 * lives in the game's static state, so one career runs at a time and challenges must be played in
 * order.
 */
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>
/// A careful player's way up the ladder, on the real accounts, chests and ratings. He misses every other third star, takes
/// one free pack a sitting, enters no tournament and watches no video.
/// </summary>
internal sealed class Career
{
    private const int MatchesPerSitting = 8;
    private const int MostCoinsPerRatingPoint = 500;
    /// <summary>
    /// Ends the extra matches when the rating never gets there, so the caller sees a large count
    /// instead of a hang.
    /// </summary>
    private const int GiveUpAfter = 200;

    /// <summary>
    /// Pairs each collectable with its setup once. Ownership, slot and rating are read live, so the
    /// list stays valid as cards change.
    /// </summary>
    private readonly Card[] cards =
        [.. ShopManager.Store!.collectablePlayers.Select(data => new Card(data, data.GetPlayerSetup()!))];
    /// <summary>
    /// Third-star coins passed up in earlier challenges, which extra matches collect, latest first.
    /// </summary>
    private readonly Stack<int> missedCoins = new();
    private int matches;
    /// <summary>
    /// The challenge being played, which decides what packs are bought during its extra matches
    /// too.
    /// </summary>
    private int hash;

    public static int Rating
    {
        get
        {
            Stickers.CalcTeamBoostedStatsEligibilty(Countries.customTeamIndex);
            return TeamRatingBar.CalcRatings(Countries.customTeamIndex, -1, null)!.AverageTotal;
        }
    }

    /// <summary>Plays extra matches until the club is good enough for the challenge, then wins it.</summary>
    public (int RatingOnArrival, int ExtraMatches) Play(Challenge challenge)
    {
        (int rating, int extra) = (Rating, 0);
        // The rating is worked out again before each extra match, while the returned one keeps its
        // value on arrival. An extra match collects a missed star or, with none left, pays a plain
        // win, and gives no chest.
        for (hash = challenge.Hash; Rating < challenge.RecommendedRating && extra < GiveUpAfter; extra++)
        {
            FinishMatch(missedCoins.TryPop(out int coins) ? coins : (int)Currency.CoinsEarned.MatchWin, null);
        }

        // An even hash such as 4 earns two stars and an odd one such as 5 earns three.
        int stars = challenge.IsTutorial ? 1 : 2 + hash % 2;
        if (stars == 2)
        {
            missedCoins.Push(challenge.Objective3.Coins);
        }

        FinishMatch(challenge.Objectives.Take(stars).Sum(objective => objective.Coins), ShopStore.FindChallengeRewardGacha2(hash));
        return (rating, extra);
    }

    private static void Open(Gacha2 chest) => ChestOpening.Give(chest);

    private static Gacha2 OnSale(Gacha2.Types type, int row) => ShopManager.GetGacha2Offer(type, 0).Gachas[row];

    private static bool TryPay(int coins)
    {
        // When the coins fall short, zero is debited and false returned, which ends the spending
        // loop.
        bool affordable = Coins >= coins;
        Currency.Debit(Currency.Denom.Coin, affordable ? (uint)coins : 0, "career", save: false);
        return affordable;
    }

    private void FinishMatch(int coins, Gacha2? prize)
    {
        Earn((uint)(Currency.HasCoinDoubler ? 2 * coins : coins));
        if (prize != null)
        {
            Open(prize);
        }

        // Counts extra matches and challenges alike, so the free pack comes with matches 8, 16 and
        // so on.
        if (++matches % MatchesPerSitting == 0)
        {
            Open(OnSale(Gacha2.Types.FreePack, 0));
        }

        // A worthwhile upgrade that is too dear ends the loop, so its coins are saved up; a pack
        // is considered only when no upgrade qualifies. The line-up comes first because
        // BestUpgrade measures against it.
        do
        {
            PickLineUp();
        }
        while (BestUpgrade() is { } upgrade ? TryUpgrade(upgrade) : TryBuyPack());
    }

    private void PickLineUp()
    {
        foreach (var slots in Enumerable.Range(0, Stickers.NumPlayerStickers)
            .GroupBy(slot => PlayerSetup.PlayerTypeForPositionInd(slot)))
        {
            // Zip stops at the shorter side, so slots without a card are left alone. Cards already
            // in their slot are skipped, and slots are read live, after the earlier recruits.
            foreach ((int slot, Card card) in slots.Zip(BestFor(slots.Key)).Where(pick => pick.Second.Slot != pick.First))
            {
                Stickers.RecruitUserSticker(card.Data.teamIndex, card.Data.playerIndex, slot, save: false);
            }
        }
    }

    private IEnumerable<Card> BestFor(PlayerSetup.PlayerTypes position) =>
        cards.Where(card => card.IsOwned && card.Position == position).OrderByDescending(card => card.Rating);

    /// <summary>The levels, within reach of the copies held, that add most to the line-up for their coins.</summary>
    private Upgrade? BestUpgrade()
    {
        // A card outside the line-up must beat the weakest one playing in its position. The lookup
        // relies on PickLineUp having placed a card there.
        Dictionary<PlayerSetup.PlayerTypes, int> weakest = cards.Where(card => card.Slot >= 0).GroupBy(card => card.Position)
            .ToDictionary(line => line.Key, line => line.Min(card => card.Rating));
        // Gain is tested before it divides. Division drops the fraction, so 1001 coins for 2
        // points count as 500 and pass. With no candidate, MinBy returns null.
        return cards.Where(card => card.IsOwned)
            .SelectMany(card => card.Upgrades(toBeat: card.Slot >= 0 ? card.Rating : weakest[card.Position]))
            .Where(upgrade => upgrade.Gain > 0 && upgrade.Coins / upgrade.Gain <= MostCoinsPerRatingPoint)
            .MinBy(upgrade => upgrade.Coins / upgrade.Gain);
    }

    private static bool TryUpgrade(Upgrade upgrade)
    {
        bool paid = TryPay(upgrade.Coins);
        if (paid)
        {
            CollectablePlayerData card = upgrade.Card.Data;
            // Levels go up and the copies they cost are taken away, both only after payment.
            Stickers.IncrementRank2(card.teamIndex, card.playerIndex, upgrade.Levels);
            Stickers.IncrementRank(card.teamIndex, card.playerIndex, -upgrade.Copies, false);
        }

        return paid;
    }

    private bool TryBuyPack()
    {
        Gacha2 pack = hash switch
        {
            < 15 => OnSale(Gacha2.Types.ValuePack, 0),
            < 45 => OnSale(Gacha2.Types.PlayerPack, 1),
            _ => OnSale(Gacha2.Types.PlayerPack, 2),
        };
        // Up to hash 3 no pack is bought, and TryPay is not even called.
        bool paid = hash > 3 && TryPay(pack.Cost);
        if (paid)
        {
            Open(pack);
        }

        return paid;
    }

    /// <summary>
    /// Levels, Copies and Coins are totals from the card's present level; Gain is measured against
    /// the rating to beat and may be negative.
    /// </summary>
    private sealed record Upgrade(Card Card, int Levels, int Copies, int Coins, int Gain);

    private sealed record Card(CollectablePlayerData Data, PlayerSetup Player)
    {
        public bool IsOwned => Stickers.IsOwned(Data.teamIndex, Data.playerIndex);

        public int Slot => Stickers.RecruitedStickerIndex(Data.teamIndex, Data.playerIndex);

        public int Rating => Player.CalcCardStatsTotalDisplayOnly(Data.GetRank2());

        public PlayerSetup.PlayerTypes Position => PlayerSetup.PlayerTypeForPositionInd(Data.playerIndex);

        public IEnumerable<Upgrade> Upgrades(int toBeat)
        {
            (int held, int level, int copies, int coins) =
                (Stickers.Rank(Data.teamIndex, Data.playerIndex, false, true), Data.GetRank2(), 0, 0);
            // Yields one upgrade for each level within reach. If the next two cost 2 and 4 copies,
            // a card with 5 yields only the first, since 4 exceeds the 3 left. A false cost result
            // ends the climb.
            for (int next = level + 1;
                Stickers.Rank2UpgradeCost(Player.stickerRarity, next, out int moreCopies, out int moreCoins)
                    && moreCopies <= held - copies;
                next++)
            {
                (copies, coins) = (copies + moreCopies, coins + moreCoins);
                yield return new Upgrade(this, next - level, copies, coins, Player.CalcCardStatsTotalDisplayOnly(next) - toBeat);
            }
        }
    }
}
