namespace Kivo;

/// <summary>Edits arrays by replacing them, for arrays that are read often and changed rarely.</summary>
public static class ArrayHelper
{
    public static void Add<T>(ref T[] array, T item, int count = 1) => array = [.. array, .. Enumerable.Repeat(item, count)];

    public static void RemoveAt<T>(ref T[] array, int index)
    {
        if (index >= 0 && index < array.Length)
        {
            array = [.. array.AsSpan(0, index), .. array.AsSpan(index + 1)];
        }
    }
}
