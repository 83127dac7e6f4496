using System.Collections;

namespace Kivo;

/// <summary>Resizes arrays and lists whose element type is known only at run time.</summary>
internal static class Sequences
{
    /// <summary>Null for anything but an array or a generic list.</summary>
    public static Type? ElementType(IList sequence) =>
        sequence.GetType().GetElementType() ?? sequence.GetType().GenericTypeArguments.FirstOrDefault();

    /// <summary>A list is changed in place; an array is replaced.</summary>
    public static IList Resize(IList sequence, Type elementType, int size)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(size);
        return sequence is Array array ? ResizeArray(array, elementType, size) : ResizeList(sequence, elementType, size);
    }

    private static Array ResizeArray(Array array, Type elementType, int size)
    {
        var resized = Array.CreateInstance(elementType, size);
        for (int i = 0; i < size; i++)
        {
            resized.SetValue(i < array.Length ? array.GetValue(i) : NewElement(elementType), i);
        }

        return resized;
    }

    private static IList ResizeList(IList list, Type elementType, int size)
    {
        while (list.Count > size)
        {
            list.RemoveAt(list.Count - 1);
        }

        while (list.Count < size)
        {
            list.Add(NewElement(elementType));
        }

        return list;
    }

    // An engine object is referred to, not owned: a component made here would belong to no object.
    private static object? NewElement(Type type) =>
        type.IsValueType || (!type.IsAssignableTo(typeof(EngineObject)) && type.GetConstructor([]) is not null)
            ? Activator.CreateInstance(type)
            : null;
}
