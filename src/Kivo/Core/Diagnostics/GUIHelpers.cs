namespace Kivo;

/// <summary>Debug text that stays readable on any background.</summary>
public static class GUIHelpers
{
    private static readonly (int X, int Y)[] OutlineOffsets =
    [
        (0, -2), (1, -2), (2, -2), (2, -1), (2, 0), (2, 1), (2, 2), (1, 2),
        (0, 2), (-1, 2), (-2, 2), (-2, 1), (-2, 0), (-2, -1), (-2, -2), (-1, -2),
    ];

    /// <summary>The engine's debug labels have a single style, which every style name stands for.</summary>
    public static void OutlineGUIText(Rect rect, string text, Colour fg, Colour bg, string style = "label")
    {
        DebugLabels.Colour = bg;
        foreach ((int x, int y) in OutlineOffsets)
        {
            DebugLabels.Draw(Helper.OffsetRect(rect, x, y), text);
        }

        DebugLabels.Colour = fg;
        DebugLabels.Draw(rect, text);
    }
}
