namespace Engine;

/// <summary>World lines for developers, shown by the main camera.</summary>
public static class DebugDraw
{
    private static readonly List<DebugLine> Pending = [];

    public static IReadOnlyList<DebugLine> Lines => Pending;

    /// <summary>Shows a line for this frame, or for some seconds. Lines are dropped where nothing draws.</summary>
    public static void Line(Vector3 from, Vector3 to, Colour colour, float seconds = 0)
    {
        if (Graphics.Device is not null)
        {
            Pending.Add(new DebugLine(from, to, colour, Clock.RealTime + seconds));
        }
    }

    /// <summary>Forgets the lines after the first <paramref name="count"/>.</summary>
    public static void Truncate(int count) => Pending.RemoveRange(count, Pending.Count - count);

    internal static void Expire() => Pending.RemoveAll(static line => line.Until < Clock.RealTime);
}
