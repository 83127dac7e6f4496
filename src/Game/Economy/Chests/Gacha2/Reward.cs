namespace Fieldora;

public sealed partial class Gacha2
{
    /// <summary>The values that stand in a packed reward's team half for what is not a player.</summary>
    public enum NonPlayerTypes
    {
        Coins = 0xFFF0,
        WorldTrophy,
        LeagueCup,
        CoinDoubler,
    }

    public static int EncodeReward(int teamIndex, int playerIndex) => (teamIndex << 16) | playerIndex;

    public static int EncodeReward(NonPlayerTypes type) => EncodeReward((int)type, 0);

    public static Reward DecodeReward(int reward) => new(reward);

    public static PlayerSetup? DecodeRewardPlr(int reward) => DecodeReward(reward).PlrSetup;

    /// <summary>A packed reward, read: the team in its high half and the player's slot in its low half.</summary>
    public sealed class Reward(int srcVal)
    {
        public enum Types
        {
            Player,
            Coins,
            WorldTrophy,
            LeagueCup,
            CoinDoubler,
        }

        public int SrcVal { get; } = srcVal;

        public uint TeamIndex => (uint)SrcVal >> 16;

        public uint PlrIndex => (uint)SrcVal & 0xFFFF;

        public Types Type => (NonPlayerTypes)TeamIndex switch
        {
            NonPlayerTypes.Coins => Types.Coins,
            NonPlayerTypes.WorldTrophy => Types.WorldTrophy,
            NonPlayerTypes.LeagueCup => Types.LeagueCup,
            NonPlayerTypes.CoinDoubler => Types.CoinDoubler,
            _ => Types.Player,
        };

        public Team? Team => Type == Types.Player ? TeamsStore.GetTeam((int)TeamIndex) : null;

        public PlayerSetup? PlrSetup => Team is { } team ? PlayerSetup.GetPlayerSetupForTeam(team, (int)PlrIndex, false) : null;
    }
}
