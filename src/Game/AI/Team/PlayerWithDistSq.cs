namespace Fieldora;

/// <summary>A player and his squared distance, in the pitch plane, from the point that was asked about.</summary>
public readonly record struct PlayerWithDistSq(Player plr, float distSq);
