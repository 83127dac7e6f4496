namespace Kivo;

/// <summary>The common base of the components that exist once.</summary>
public abstract class MonoSingletonBase : Behaviour
{
    public virtual int SortWeight(string key) => 0;
}
