namespace Kivo;

/// <summary>An array that grows by a fixed step and hands out its raw buffer.</summary>
public sealed class DynamicArray<T>(int capacity = 1024, int grow = 1024)
{
    private T[] buffer = new T[capacity];

    public DynamicArray(DynamicArray<T> other)
        : this(other.Capacity, other.GrowBy)
    {
        Array.Copy(other.buffer, buffer, other.Length);
        Length = other.Length;
    }

    public int Length { get; private set; }

    public int GrowBy { get; set; } = grow;

    public int Capacity
    {
        get => buffer.Length;
        set
        {
            Array.Resize(ref buffer, value);
            Length = Math.Min(Length, value);
        }
    }

    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    public void Clear() => Length = 0;

    public void Add(T item)
    {
        if (Length == Capacity)
        {
            Capacity += Math.Max(GrowBy, 1);
        }

        buffer[Length++] = item;
    }

    public void AddRange(DynamicArray<T> items) => AddRange(items.buffer.AsSpan(0, items.Length));

    public void AddRange(ReadOnlySpan<T> items)
    {
        if (Length + items.Length >= Capacity)
        {
            Capacity += Math.Max(items.Length, GrowBy);
        }

        items.CopyTo(buffer.AsSpan(Length));
        Length += items.Length;
    }

    /// <summary>The buffer itself, of which only the first <see cref="Length"/> elements are in use.</summary>
    public T[] AsArray() => buffer;
}
