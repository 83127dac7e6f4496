/*
 * Checks containers at their edges: wrapped indexes, refused writes, growth, collected values and
 * handlers removed while being called.
 */
using System.Runtime.CompilerServices;

namespace Kivo.Tests;

/// <summary>The framework's lists, buffers and weak tables.</summary>
public sealed class ContainerTests
{
    [Fact]
    public void IndexesWrapRoundExceptInAnEmptyList()
    {
        List<char> list = [.. "abc"];
        // With three items, 7 wraps to 1 and -4 to 2; Pop(-1) takes out the last.
        Assert.Equal(('b', 'c', 'c'), (list.Get(7), list.Get(-4), list.Pop(-1)));
        Assert.Equal("ab", string.Concat(list));
        Assert.Throws<ArgumentOutOfRangeException>(() => new List<int>().Pop(3));
    }

    [Fact]
    public void ARingBufferWrapsAndRefusesWhatDoesNotFit()
    {
        var ring = new RingBuffer<int>(4);
        ring.Write([1, 2, 3]);
        ring.Read(new int[2]);
        // One value is still unread, so four more would need five slots. The refused write must
        // leave the buffer as it was; three then fill it exactly.
        Assert.Equal("Queue Almost Full!", Assert.Throws<InvalidOperationException>(() => ring.Write([4, 5, 6, 7])).Message);
        ring.Write([4, 5, 6]);

        int[] all = new int[4];
        ring.Read(all);
        Assert.Equal([3, 4, 5, 6], all);
        Assert.Equal("Queue Empty!", Assert.Throws<InvalidOperationException>(() => ring.Read()).Message);
    }

    [Fact]
    public void ADynamicArrayGrowsByItsStepAndCanBeCut()
    {
        var array = new DynamicArray<int>(4, 2);
        array.AddRange([1, 2]);
        // Adding the array to itself copies just the two items it held at the start. The backing
        // array then has 6 slots, 4 plus the step of 2, with the spare ones at 0.
        array.AddRange(array);
        Assert.Equal([1, 2, 1, 2, 0, 0], array.AsArray());
        array.Capacity = 3;
        Assert.Equal(3, array.Length);
    }

    [Fact]
    public void CollectedValuesCountAsAbsentAndAreSwept()
    {
        var table = new Utilities.WeakValueDictionary<int, object>();
        object kept = new();
        table.Add(0, kept);
        AddUnreferenced(table);
        GC.Collect();

        // The key of a collected value reads as absent but stays in Count until it is swept.
        Assert.Equal((false, 2), (table.ContainsKey(1), table.Count));
        Assert.Throws<ArgumentException>(() => table.Add(0, kept));
        Assert.Equal([0], table.Where(pair => pair.Value == kept).Select(pair => pair.Key));
        Assert.Equal([0], table.Keys);
    }

    [Fact]
    public void ABroadcastUsesTheHandlersItStartedWith()
    {
        var events = new EventSet();
        int calls = 0;
        events.AddListener("x", Handler);
        events.AddListener("x", Handler);
        // Each call removes one registration, yet this broadcast still makes both calls; the next
        // finds none left.
        events.BroadcastEvent("x");
        events.BroadcastEvent("x");
        Assert.Equal(2, calls);

        void Handler(object? source, EventArgs? args)
        {
            calls++;
            events.RemoveListener("x", Handler);
        }
    }

    /// <summary>
    /// NoInlining keeps the new object out of the caller's frame, where a lingering reference could
    /// hold it through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void AddUnreferenced(Utilities.WeakValueDictionary<int, object> table) => table.Add(1, new object());
}
