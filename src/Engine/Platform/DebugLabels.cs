namespace Engine;

/// <summary>Plain text that the host draws over one frame.</summary>
public static class DebugLabels
{
    private static readonly List<Label> labels = [];

    public static Colour Colour { get; set; } = Colour.White;

    public static IReadOnlyList<Label> Current => labels;

    /// <summary>The area is in screen pixels from the top left.</summary>
    public static void Draw(Rect area, string text) => labels.Add(new Label(area, text, Colour));

    internal static void Clear() => labels.Clear();

    public readonly record struct Label(Rect Area, string Text, Colour Colour);
}
