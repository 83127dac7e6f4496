namespace Kivo;

/// <summary>Tells the singleton registry when its root object is destroyed.</summary>
public sealed class SingletonRoot : Component
{
    public bool editCreated;

    protected override void OnDestroy() => SingletonGlobals.OnDestroySingletonRoot();
}
