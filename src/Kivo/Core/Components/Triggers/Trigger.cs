namespace Kivo;

/// <summary>Raises events through the <see cref="TriggerLinks"/> on its object; without one they go unheard.</summary>
public abstract class Trigger : Behaviour
{
    private TriggerLinks? triggerLinksComponent;

    protected override void OnCreate() => triggerLinksComponent = GetComponent<TriggerLinks>();

    protected void Raise(string name, object? param = null) => triggerLinksComponent?.TriggerEvent(name, param);
}
