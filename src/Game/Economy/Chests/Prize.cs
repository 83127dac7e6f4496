namespace Fieldora;

/// <summary>What one pull of a chest has given the player.</summary>
public sealed record Prize(Gacha2.Reward.Types Type, PulledCard? Card = null, uint Coins = 0);
