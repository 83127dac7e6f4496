namespace Fieldora.Scenes;

/// <summary>The path that winds from one goal of a pitch to the other, in layout units from the pitch's middle.</summary>
public sealed class LadderPath
{
    private const int Samples = 400;
    private const int Bends = 5;
    private const float Swing = 205;
    private const float EndRoom = 64;

    private readonly List<(float Distance, Vector2 Point)> points = [];
    private readonly float spacing;

    public LadderPath(float height, int stops, bool mirrored)
    {
        float length = 0;
        for (int sample = 0; sample <= Samples; sample++)
        {
            float along = (float)sample / Samples;
            var point = new Vector2(
                MathF.Sin(along * Bends * MathF.PI) * (mirrored ? Swing : -Swing), (0.5f - along) * (height - 2 * EndRoom));
            length += sample > 0 ? Vector2.Distance(point, points[^1].Point) : 0;
            points.Add((length, point));
        }

        spacing = length / stops;
    }

    /// <summary>How far a nearby place lies from the path, or from its straight run into either goal.</summary>
    public float DistanceTo(Vector2 place)
    {
        // Samples are evenly spaced in height, and only those near the place's own can matter.
        const int reach = 14;
        int level = (int)(Maths.InverseLerp(points[0].Point.Y, points[^1].Point.Y, place.Y) * Samples);
        float nearest = MathF.Abs(place.Y) > points[0].Point.Y ? MathF.Abs(place.X) : float.MaxValue;
        for (int index = Math.Max(level - reach, 0); index <= Math.Min(level + reach, Samples); index++)
        {
            nearest = MathF.Min(nearest, Vector2.Distance(points[index].Point, place));
        }

        return nearest;
    }

    /// <summary>Stops are evenly spaced and counted from the foot; the path begins half a stop before the first.</summary>
    public Vector2 At(float stop)
    {
        float distance = (stop + 0.5f) * spacing;
        return points.FindIndex(sample => sample.Distance >= distance) is >= 0 and int index ? points[index].Point : points[^1].Point;
    }
}
