namespace Kivo;

/// <summary>Spare linked-list nodes, so that joining and leaving a queue allocates nothing.</summary>
public static class LinkedListPool<T>
{
    private static readonly LinkedList<T> Pool = new();

    static LinkedListPool() => EventManager.AddListener("OnSceneReady", (_, _) => Cleanup());

    public static LinkedListNode<T> Pop(T value)
    {
        if (Pool.First is not { } node)
        {
            return new LinkedListNode<T>(value);
        }

        Pool.Remove(node);
        node.Value = value;
        return node;
    }

    /// <summary>Frees a node, taking it out of whichever list holds it.</summary>
    public static void Push(LinkedListNode<T> node)
    {
        node.List?.Remove(node);
        node.Value = default!;
        Pool.AddFirst(node);
    }

    public static void Cleanup() => Pool.Clear();
}
