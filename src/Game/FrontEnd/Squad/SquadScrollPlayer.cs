namespace Fieldora;

/// <summary>Marks a figure of the squad screen's strip.</summary>
public sealed class SquadScrollPlayer : Component;
