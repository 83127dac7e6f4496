namespace Kivo;

/// <summary>Containers that do not keep their contents alive.</summary>
public static partial class Utilities
{
    /// <summary>A weak reference whose target is typed.</summary>
    public sealed class WeakReference<T>(T? target, bool trackResurrection = false) : WeakReference(target, trackResurrection)
        where T : class
    {
        public new T? Target
        {
            get => (T?)base.Target;
            set => base.Target = value;
        }
    }
}
