namespace Fieldora;

/// <summary>A national player whose card can be collected and upgraded.</summary>
[Shared]
public sealed class CollectablePlayerData
{
    public int teamIndex = -1;
    public int playerIndex = -1;

    /// <summary>The card's six stats at level 0, in place of its rarity's.</summary>
    public float[] startingStats = new float[6];

    public PlayerSetup? GetPlayerSetup() =>
        TeamsStore.GetTeam(teamIndex) is { } team ? PlayerSetup.GetPlayerSetupForTeam(team, playerIndex, true) : null;

    public byte GetRank2() => Stickers.Rank2(teamIndex, playerIndex, false, false);

    public int GetIndex() => ShopManager.Store?.CollectablePlayerIndex(this) ?? -1;
}
