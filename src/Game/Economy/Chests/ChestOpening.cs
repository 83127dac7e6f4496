using RewardType = Fieldora.Gacha2.Reward.Types;

namespace Fieldora;

/// <summary>
/// One chest being drawn and credited. A chest from the shop draws from a stored seed, and if it cost coins nothing is saved
/// until it is finished: quitting half way undoes the purchase, and buying again gives the same pulls.
/// </summary>
public sealed class ChestOpening(Gacha2 chest)
{
    private const string SeedKey = "G2CO.btgwcrs";

    private static ulong buyingThisGachaWithCoinsRandSeed;

    private readonly Rand.RandClass? seeded =
        chest == GameMenuGacha2.LastBoughtGacha ? new(buyingThisGachaWithCoinsRandSeed) : null;

    public Gacha2 Chest => chest;

    public int PullsDrawn { get; private set; }

    public bool HasPullsLeft => PullsDrawn < chest.NumPulls;

    public bool IsPaidFor => seeded != null && chest.Type != Gacha2.Types.FreePack;

    public static void InitSeed()
    {
        buyingThisGachaWithCoinsRandSeed = unchecked((ulong)Prefs.GetLong(SeedKey));
        if (buyingThisGachaWithCoinsRandSeed == 0)
        {
            newSeed(true);
        }
    }

    public static ulong newSeed(bool save)
    {
        long seed = Rng.Range(-int.MaxValue, int.MaxValue);
        if (save)
        {
            Prefs.SetLong(SeedKey, seed);
            Prefs.Flush();
        }

        return buyingThisGachaWithCoinsRandSeed = unchecked((ulong)seed);
    }

    /// <summary>Draws the next pull and credits it.</summary>
    public Prize Draw()
    {
        Gacha2.Pull.Entry entry = chest.CalcPullReward(PullsDrawn, seeded);
        Gacha2.Reward reward = Gacha2.DecodeReward(entry.reward);
        Prize prize = reward.Type switch
        {
            RewardType.Player => CreditCard(reward.PlrSetup!, entry.amount),
            RewardType.Coins => CreditCoins((uint)entry.amount),
            RewardType.CoinDoubler => CreditDoubler(),
            _ => new Prize(reward.Type),
        };
        PullsDrawn++;
        return prize;
    }

    public void Finish()
    {
        if (seeded != null)
        {
            Stickers.Save();
            Currency.Save();
            newSeed(true);
        }
    }

    public void CreditTheRest()
    {
        while (HasPullsLeft)
        {
            Draw();
        }

        Finish();
    }

    private Prize CreditCard(PlayerSetup player, int amount)
    {
        Anal.Post(Anal.Event.Gacha2_PlayerPull, new Dictionary<string, string>
        {
            ["RefName"] = chest.RefName,
            ["Type"] = chest.Type.ToString(),
            ["ObtainedFrom"] = chest.ObtainedFrom.ToString(),
            ["Pull"] = $"{PullsDrawn}",
            ["PlayerName"] = player.plrName,
        });

        PulledCard card = PulledCard.Collect(player, amount);
        if (!IsPaidFor)
        {
            Stickers.Save();
        }

        return new Prize(RewardType.Player, card);
    }

    private Prize CreditCoins(uint amount)
    {
        uint coins = chest.ShouldApplyCoinDoubler() && Currency.HasCoinDoubler ? amount * 2 : amount;
        Currency.Credit(Currency.Denom.Coin, coins, "Gacha2 pull", save: !IsPaidFor);
        return new Prize(RewardType.Coins, Coins: coins);
    }

    private Prize CreditDoubler()
    {
        Currency.Credit(Currency.Denom.CoinDoubler, 1, chest.RefName, true);
        GameOptions.HasPurchased = true;
        OfferManager.InitAssets();
        return new Prize(RewardType.CoinDoubler);
    }
}
