using RewardType = Fieldora.Gacha2.Reward.Types;

namespace Fieldora;

/// <summary>
/// A chest that the player has been given. A reward is drawn, credited and saved whole at once, and its reveal only shows the
/// prizes. A chest from the shop draws from a stored seed, and if it cost coins it is drawn as it is revealed and saved when it
/// is finished: quitting half way undoes the purchase, and buying again gives the same pulls.
/// </summary>
public sealed class ChestOpening
{
    private const string SeedKey = "G2CO.btgwcrs";

    private static ulong buyingThisGachaWithCoinsRandSeed;

    private readonly Rand.RandClass? seeded;
    private readonly List<Prize> prizes = [];

    private ChestOpening(Gacha2 chest)
    {
        Chest = chest;
        seeded = chest == GameMenuGacha2.LastBoughtGacha ? new(buyingThisGachaWithCoinsRandSeed) : null;
    }

    public Gacha2 Chest { get; }

    public int PullsShown { get; private set; }

    public bool HasPullsLeft => PullsShown < Chest.NumPulls;

    /// <summary>The coins that it has paid so far.</summary>
    public long Coins => prizes.Sum(prize => prize.Coins);

    private bool IsPaidFor => seeded != null && Chest.Type != Gacha2.Types.FreePack;

    public static ChestOpening Give(Gacha2 chest)
    {
        var opening = new ChestOpening(chest);
        if (!opening.IsPaidFor)
        {
            opening.CreditAndSaveTheRest();
        }

        return opening;
    }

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

    public Prize NextPrize()
    {
        if (PullsShown == prizes.Count)
        {
            Draw();
        }

        return prizes[PullsShown++];
    }

    /// <summary>Ends the reveal, which makes a purchase final.</summary>
    public void Finish()
    {
        if (IsPaidFor)
        {
            CreditAndSaveTheRest();
        }
    }

    private void CreditAndSaveTheRest()
    {
        CloudPrefs.SaveTogether(() =>
        {
            while (prizes.Count < Chest.NumPulls)
            {
                Draw();
            }

            Stickers.Save();
            Currency.Save();
        });
        if (seeded != null)
        {
            newSeed(true);
        }
    }

    /// <summary>Draws the next pull and credits it.</summary>
    private void Draw()
    {
        Gacha2.Pull.Entry entry = Chest.CalcPullReward(prizes.Count, seeded);
        Gacha2.Reward reward = Gacha2.DecodeReward(entry.reward);
        prizes.Add(reward.Type switch
        {
            RewardType.Player => CreditCard(reward.PlrSetup!, entry.amount),
            RewardType.Coins => CreditCoins((uint)entry.amount),
            RewardType.CoinDoubler => CreditDoubler(),
            _ => new Prize(reward.Type),
        });
    }

    private Prize CreditCard(PlayerSetup player, int amount)
    {
        Anal.Post(Anal.Event.Gacha2_PlayerPull, new Dictionary<string, string>
        {
            ["RefName"] = Chest.RefName,
            ["Type"] = Chest.Type.ToString(),
            ["ObtainedFrom"] = Chest.ObtainedFrom.ToString(),
            ["Pull"] = $"{prizes.Count}",
            ["PlayerName"] = player.plrName,
        });
        return new Prize(RewardType.Player, PulledCard.Collect(player, amount));
    }

    private Prize CreditCoins(uint amount)
    {
        uint coins = Chest.ShouldApplyCoinDoubler() && Currency.HasCoinDoubler ? amount * 2 : amount;
        Currency.Credit(Currency.Denom.Coin, coins, "Gacha2 pull", save: !IsPaidFor);
        return new Prize(RewardType.Coins, Coins: coins);
    }

    private Prize CreditDoubler()
    {
        Currency.Credit(Currency.Denom.CoinDoubler, 1, Chest.RefName, true);
        OfferManager.InitAssets();
        return new Prize(RewardType.CoinDoubler);
    }
}
