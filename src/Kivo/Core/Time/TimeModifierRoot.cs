namespace Kivo;

/// <summary>Stands in for the root clock while there is no time manager.</summary>
public sealed class TimeModifierRoot : ITimeModifier
{
    public float LocalTime => TimeManager.Time;

    public float DeltaTime => TimeManager.DeltaTime;

    public float Time => TimeManager.Time;

    public TimeModifier.UpdateMethods UpdateMethod { get => TimeModifier.UpdateMethods.Update; set { } }

    public TimeModifier.InheritMethods InheritMethod { get => TimeModifier.InheritMethods.Local; set { } }
}
