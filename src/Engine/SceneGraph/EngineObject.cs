using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Anything with an explicit lifetime. Once destroyed it compares equal to null, yet stays usable as a table key.</summary>
public abstract class EngineObject
{
    private static readonly Queue<EngineObject> doomed = new();
    private static int lastInstanceId;

    public virtual string Name { get; set; } = "";

    public int InstanceId { get; private set; } = ++lastInstanceId;

    public bool IsDestroyed { get; private set; }

    /// <summary>True from the first destruction callback on.</summary>
    internal bool IsDying { get; private set; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        b is null ? a is null || a.IsDestroyed : a is null ? b.IsDestroyed : ReferenceEquals(a, b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    /// <summary>Destroys this at the end of the frame; until then it goes on as before.</summary>
    public void Destroy() => doomed.Enqueue(this);

    public void DestroyNow()
    {
        if (IsDying)
        {
            return;
        }

        IsDying = true;
        Release();
        IsDestroyed = true;
    }

    public sealed override bool Equals([NotNullWhen(true)] object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => InstanceId;

    public override string ToString() => $"{Name} ({GetType().Name})";

    internal static void DestroyDoomed()
    {
        while (doomed.TryDequeue(out EngineObject? next))
        {
            next.DestroyNow();
        }
    }

    /// <summary>A field-for-field twin with an identity of its own.</summary>
    internal EngineObject Twin()
    {
        var twin = (EngineObject)MemberwiseClone();
        twin.InstanceId = ++lastInstanceId;
        return twin;
    }

    /// <summary>Gives up whatever this holds; runs once, while it still counts as present.</summary>
    protected virtual void Release()
    {
    }
}
