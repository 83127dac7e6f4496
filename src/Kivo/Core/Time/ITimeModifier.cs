namespace Kivo;

/// <summary>A clock as its readers see it.</summary>
public interface ITimeModifier
{
    /// <summary>The accumulated time, before it is mapped onto the clock's range.</summary>
    float LocalTime { get; }

    float DeltaTime { get; }

    float Time { get; }

    TimeModifier.UpdateMethods UpdateMethod { get; set; }

    TimeModifier.InheritMethods InheritMethod { get; set; }
}
