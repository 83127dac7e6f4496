namespace Kivo;

/// <summary>Walks an array of elements, skipping those that were destroyed, without allocating.</summary>
public struct LiveElements(UIElement[] elements)
{
    private int index = -1;

    public readonly UIElement Current => elements[index];

    public readonly LiveElements GetEnumerator() => this;

    public bool MoveNext()
    {
        do
        {
            index++;
        }
        while (index < elements.Length && elements[index] == null);

        return index < elements.Length;
    }
}
