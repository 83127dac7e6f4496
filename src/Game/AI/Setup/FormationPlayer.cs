namespace Fieldora;

/// <summary>Gives a formation slot its role.</summary>
public class FormationPlayer : Component
{
    public PlayerSetup.PlayerSubtypes subType;
}
