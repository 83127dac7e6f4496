namespace Kivo;

/// <summary>Reads and writes an animated member as up to four channels.</summary>
[Shared]
internal abstract class PropertyBinding(object target)
{
    public bool IsAlive => target is not EngineObject { IsDestroyed: true };

    public abstract Vector4 Read();

    public abstract void Write(Vector4 channels);
}
