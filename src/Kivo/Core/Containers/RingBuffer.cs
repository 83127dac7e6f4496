/*
 * Queues items in one array that is reused in a circle. The state is the index of the oldest item
 * and the number of items waiting; the place to write follows from both. Writing to a full queue
 * or reading from an empty one throws instead of overwriting or returning a default.
 */
namespace Kivo;

/// <summary>A first-in first-out queue of fixed capacity.</summary>
public sealed class RingBuffer<T>(int size)
{
    private readonly T[] objects = new T[size];
    private int read;
    private int count;

    public bool Empty => count == 0;

    public bool Full => count == objects.Length;

    public void Write(T item)
    {
        Require(!Full, "Queue Full!");
        // With size 4, read at 3 and two items waiting, the new item goes to (3 + 2) % 4 = 1;
        // count rises only after its old value was used.
        objects[(read + count++) % objects.Length] = item;
    }

    public void Write(T[] items)
    {
        Require(!Full, "Queue Full!");
        // Checked for the whole batch up front, so a batch that does not fit leaves the queue
        // unchanged.
        Require(objects.Length - count >= items.Length, "Queue Almost Full!");
        foreach (T item in items)
        {
            Write(item);
        }
    }

    public T Read()
    {
        Require(!Empty, "Queue Empty!");
        T item = objects[read];
        read = (read + 1) % objects.Length;
        count--;
        return item;
    }

    public void Read(T[] items)
    {
        Require(!Empty, "Queue Empty!");
        Require(count >= items.Length, "Queue Almost Empty!");
        for (int i = 0; i < items.Length; i++)
        {
            items[i] = Read();
        }
    }

    private static void Require(bool condition, string message)
    {
        if (!condition)
        {
            throw new InvalidOperationException(message);
        }
    }
}
