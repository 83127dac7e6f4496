/*
 * Describes a chest and decides what each of its pulls gives. Rewards are packed integers, built
 * by EncodeReward and read back by DecodeReward. CalcPullReward filters a pull's entries by what
 * the player owns, draws by weight, and falls back in two steps when nothing qualifies. It only
 * picks an entry; crediting it is the caller's job, and since ownership is read at each draw, what
 * was credited before can change later pulls.
 */
namespace Fieldora;

/// <summary>A chest: a list of pulls, each of which draws one reward from a weighted list.</summary>
[Shared]
public sealed partial class Gacha2
{
    public enum Types
    {
        None = -1,
        PlayerPack,
        PlayerChance,
        Reward,
        PlayerBoost,
        FreePack,
        Offer,
        ValuePack,
        CoinPack,
        Unlock,
        CoinDoubler,
        _Max_,
    }

    public enum ObtainedFroms
    {
        None = -1,
        Shop,
        ChallengeMode,
        Offer,
        WorldTrophy,
        WorldLeague,
        Advert = 6,
        Gift,
    }

    private const string LastResortTeam = "ENG";
    private const int LastResortSlot = 3;
    private const int LastResortAmount = 411;

    public required string RefName { get; init; }

    public string DisplayName { get; init; } = "";

    public required Types Type { get; init; }

    public required ObtainedFroms ObtainedFrom { get; init; }

    public int Cost { get; set; }

    /// <summary>The hours for which the chest stays on offer; -1 for no limit.</summary>
    public int Expire { get; init; } = -1;

    /// <summary>The packed player rewards shown on the chest's card.</summary>
    public int[] ExampleRewards { get; init; } = [];

    public required Pull[] Pulls { get; init; }

    public int NumExampleRewards => ExampleRewards.Length;

    public int NumPulls => Pulls.Length;

    /// <summary>
    /// The only entry has weight 1 and coins skip the ownership test, so the draw always gives this
    /// amount.
    /// </summary>
    public static Gacha2 GenerateCoinPack(string name, uint coinAmount, ObtainedFroms obtainedFrom) => new()
    {
        RefName = name,
        Type = Types.CoinPack,
        ObtainedFrom = obtainedFrom,
        Pulls = [Pull.Certain(EncodeReward(NonPlayerTypes.Coins), (int)coinAmount)],
    };

    public static Gacha2 GenerateTrophyWin(string name, Reward.Types rewardType, Team team)
    {
        // Any type other than WorldTrophy is treated as a league win, for both the source and the
        // reward.
        bool isTrophy = rewardType == Reward.Types.WorldTrophy;
        return new Gacha2
        {
            RefName = name,
            DisplayName = Countries.GetData(team.kitIndex).DisplayName,
            Type = Types.Reward,
            ObtainedFrom = isTrophy ? ObtainedFroms.WorldTrophy : ObtainedFroms.WorldLeague,
            Pulls = [Pull.Certain(EncodeReward(isTrophy ? NonPlayerTypes.WorldTrophy : NonPlayerTypes.LeagueCup), 0)],
        };
    }

    public void Set_Cost(int val) => Cost = val;

    public int GetExampleReward(int i) => ExampleRewards[i];

    public Pull GetPull(int i) => Pulls[i];

    /// <summary>
    /// The open-ended comparison takes in Gift and any value added after it. Shop, Offer and Advert
    /// chests pay their plain amount.
    /// </summary>
    public bool ShouldApplyCoinDoubler() =>
        ObtainedFrom is ObtainedFroms.ChallengeMode or ObtainedFroms.WorldTrophy or ObtainedFroms.WorldLeague or >= ObtainedFroms.Gift;

    /// <summary>One of the example players, other than <paramref name="exclude"/> where there is a choice.</summary>
    public PlayerSetup? RandomExampleReward(PlayerSetup? exclude)
    {
        PlayerSetup?[] players = [.. ExampleRewards.Select(DecodeRewardPlr)];
        // The exclusion applies only if another player remains: A and B without A leaves B, while
        // A alone stays A.
        if (exclude != null && players.Any(player => player != exclude))
        {
            players = [.. players.Where(player => player != exclude)];
        }

        // Null when the chest has no examples, and also when the chosen one does not decode to a
        // player.
        return players.Length > 0 ? players[Rng.Range(0, players.Length)] : null;
    }

    /// <summary>Draws one pull, with the given generator or else the shared one.</summary>
    public Pull.Entry CalcPullReward(int pullInd, Rand.RandClass? rand)
    {
        Pull.Entry[] entries = Pulls[pullInd].Entries;
        // Each entry is repeated by its weight, so weights 3 and 1 make four candidates and
        // chances of 75% and 25%. A negative weight counts as 0, because Repeat throws on a
        // negative count.
        List<Pull.Entry> candidates =
            [.. entries.Where(IsDrawable).SelectMany(entry => Enumerable.Repeat(entry, Math.Max(entry.probability, 0)))];
        if (candidates.Count == 0)
        {
            // With nothing to draw, copies of cards that are not owned become eligible. They are
            // added once each, so their weights no longer matter and even a weight of 0 can win.
            candidates.AddRange(entries.Where(entry => entry.amount >= 1 && !IsDrawable(entry)));
        }

        if (candidates.Count == 0)
        {
            // Keeps the method from drawing from an empty list. This path uses no random number,
            // so a seeded generator does not advance.
            return new Pull.Entry(
                0, EncodeReward(Countries.GetNationByCodeName(LastResortTeam)!.index, LastResortSlot), LastResortAmount);
        }

        return candidates[rand?.RandomInt(candidates.Count) ?? Rng.Range(0, candidates.Count)];
    }

    /// <summary>Copies drop only for a card that is owned; an entry without copies drops only until it is.</summary>
    private bool IsDrawable(Pull.Entry entry)
    {
        Reward reward = DecodeReward(entry.reward);
        // Coins have no owner, and these chest types give their entries whatever the player has.
        if (Type is Types.PlayerBoost or Types.Offer or Types.Unlock || reward.Type == Reward.Types.Coins)
        {
            return true;
        }

        bool owned = Stickers.IsOwned((int)reward.TeamIndex, (int)reward.PlrIndex);
        bool givesCopies = entry.amount >= 1;
        return givesCopies ? owned : !owned;
    }
}
