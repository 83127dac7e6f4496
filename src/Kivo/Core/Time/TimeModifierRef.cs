namespace Kivo;

/// <summary>Remembers which clock governs an object, so that the hierarchy is searched only once.</summary>
public sealed class TimeModifierRef
{
    private TimeModifier? timeModifier;

    public ITimeModifier GetTimeModifier(Component component) => GetTimeModifier(component.SceneObject);

    /// <summary>The governing clock, brought up to date.</summary>
    public ITimeModifier GetTimeModifier(SceneObject go) => TimeModifier.UpToDate(Find(go));

    public ITimeModifier GetTimeModifierInterface(Component component) => GetTimeModifierInterface(component.SceneObject);

    /// <summary>The governing clock as it stands.</summary>
    public ITimeModifier GetTimeModifierInterface(SceneObject go) => (ITimeModifier?)Find(go) ?? new TimeModifierRoot();

    public void Reset() => timeModifier = null;

    private TimeModifier? Find(SceneObject go) => timeModifier != null ? timeModifier : timeModifier = TimeModifier.Governing(go);
}
