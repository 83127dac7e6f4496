namespace Fieldora.Scenes;

/// <summary>Outlines in the x-y plane, for the markers that lie on the grass.</summary>
public static class FlatShapes
{
    /// <summary>The match camera looks down at 45 degrees, so a marker has to be this much longer to look round.</summary>
    public static readonly Vector3 Roundness = new(1, MathF.Sqrt(2), 1);

    /// <summary>Turns the x-y plane onto the ground, with y pointing up the pitch.</summary>
    public static readonly Vector3 LyingDown = new(90, 0, 0);

    public static readonly Colour Shade = Palette.Ink.WithAlpha(0.45f);

    public static Vector3[] Circle(float radius) => Points(32, _ => radius);

    public static Vector3[] Star(float radius) => Points(10, corner => corner % 2 == 0 ? radius : radius * 0.58f);

    /// <summary>Adds the band between two sizes of an outline; an inner size of 0 fills it.</summary>
    public static BoxModel Band(this BoxModel model, Func<float, Vector3[]> outline, float inner, float outer, Colour colour)
    {
        Vector3[] inside = outline(inner);
        Vector3[] outside = outline(outer);
        for (int i = 0; i < inside.Length; i++)
        {
            int next = (i + 1) % inside.Length;
            model.Face(colour, inside[i], outside[i], outside[next], inside[next]);
        }

        return model;
    }

    /// <summary>Adds a band with a dark rim, which keeps it readable on grass and on the painted lines.</summary>
    public static BoxModel RimmedBand(this BoxModel model, Func<float, Vector3[]> outline, float inner, float outer, Colour colour)
    {
        float rim = (outer - inner) * 0.35f;
        return model.Band(outline, MathF.Max(0, inner - rim), outer + rim, Shade).Band(outline, inner, outer, colour);
    }

    private static Vector3[] Points(int count, Func<int, float> radiusAt) =>
    [
        .. Enumerable.Range(0, count).Select(
            i => Quaternion.AngleAxis(-360f * i / count, Vector3.Forward) * Vector3.Up * radiusAt(i)),
    ];
}
