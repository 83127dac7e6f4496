namespace Kivo;

/// <summary>Removal from a list whose order does not matter.</summary>
public static class ListHelper
{
    public static void RemoveReplaceLast<T>(this List<T> itemList, T item)
    {
        int index = itemList.IndexOf(item);
        if (index >= 0)
        {
            itemList[index] = itemList[^1];
            itemList.RemoveAt(itemList.Count - 1);
        }
    }
}
