namespace Engine;

/// <summary>One per-vertex or index array of a mesh; refilling it reuses its storage.</summary>
internal sealed class MeshChannel<T> where T : struct
{
    private T[] items = [];

    public int Count { get; private set; }

    public Span<T> Span => items.AsSpan(0, Count);

    public Span<T> Resize(int count)
    {
        if (count > items.Length)
        {
            items = new T[Math.Max(count, items.Length * 2)];
        }

        Count = count;
        return Span;
    }

    public void Set(ReadOnlySpan<T> values) => values.CopyTo(Resize(values.Length));
}
