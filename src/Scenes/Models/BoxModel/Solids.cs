namespace Fieldora.Scenes;

public sealed partial class BoxModel
{
    private static readonly float[] Signs = [-1, 1];
    private static readonly Vector3[] Axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];

    public BoxModel Box(Vector3 centre, Vector3 size, Colour colour, Vector3 degrees = default) =>
        Bevelled(centre, size, 0, colour, degrees);

    /// <summary>Adds a box between two opposite corners.</summary>
    public BoxModel Block(Vector3 corner, Vector3 opposite, Colour colour) =>
        Box((corner + opposite) / 2, Vector3.Abs(opposite - corner), colour);

    /// <summary>Adds a box whose edges and corners are cut back by <paramref name="bevel"/>.</summary>
    public BoxModel Bevelled(Vector3 centre, Vector3 size, float bevel, Colour colour, Vector3 degrees = default)
    {
        using Placement placed = At(centre, degrees);
        Vector3 inner = (size / 2) - new Vector3(bevel);
        for (int axis = 0; axis < Axes.Length; axis++)
        {
            (Vector3 across, Vector3 along) = (Axes[(axis + 1) % 3], Axes[(axis + 2) % 3]);
            foreach (float sign in Signs)
            {
                Vector3 outward = Axes[axis] * sign;
                Panel(outward * size / 2, across * inner, along * inner, outward, colour);
                if (bevel > 0)
                {
                    Chamfer(outward, across, along, inner, bevel, colour);
                    Chamfer(outward, -across, along, inner, bevel, colour);
                }
            }
        }

        return this;
    }

    /// <summary>Adds a rectangle that reaches two vectors from its centre.</summary>
    public BoxModel Panel(Vector3 centre, Vector3 across, Vector3 along, Vector3 facing, Colour colour) =>
        FaceTowards(
            facing, colour, centre - across - along, centre - across + along, centre + across + along, centre + across - along);

    /// <summary>Adds an upright prism with a flat side towards z; another top radius makes it taper.</summary>
    public BoxModel Prism(
        Vector3 centre, float radius, float height, int sides, Colour colour, float? topRadius = null, Vector3 degrees = default)
    {
        using Placement placed = At(centre, degrees);
        return Lathe(sides, colour, (0, -height / 2), (radius, -height / 2), (topRadius ?? radius, height / 2), (0, height / 2));
    }

    /// <summary>Adds a prism from one point to another.</summary>
    public BoxModel Rod(Vector3 from, Vector3 to, float radius, Colour colour, int sides = 4) => Prism(
        (from + to) / 2, radius, Vector3.Distance(from, to), sides, colour,
        degrees: Quaternion.FromTo(Vector3.Up, to - from).EulerAngles);

    /// <summary>Turns an outline, given upwards along the outside, about the y axis.</summary>
    public BoxModel Lathe(int sides, Colour colour, params ReadOnlySpan<(float Radius, float Height)> outline)
    {
        for (int i = 1; i < outline.Length; i++)
        {
            (var low, var high) = (outline[i - 1], outline[i]);
            for (int side = 0; side < sides; side++)
            {
                Face(colour, Rim(low, side), Rim(low, side + 1), Rim(high, side + 1), Rim(high, side));
            }
        }

        return this;

        Vector3 Rim((float Radius, float Height) ring, int corner)
        {
            (float sine, float cosine) = MathF.SinCos((corner + 0.5f) * MathF.Tau / sides);
            return new Vector3(ring.Radius * sine, ring.Height, ring.Radius * cosine);
        }
    }

    /// <summary>
    /// Adds a picture made of cubes, centred on the origin and read from -z. Rows run from the top; a character that the
    /// palette lacks is empty.
    /// </summary>
    public BoxModel Voxels(IReadOnlyList<string> rows, float cell, float depth, IReadOnlyDictionary<char, Colour> palette)
    {
        var topLeft = new Vector3(1 - rows.Max(row => row.Length), rows.Count - 1, 0) * cell / 2;
        var half = new Vector3(cell, cell, depth) / 2;
        for (int y = 0; y < rows.Count; y++)
        {
            for (int x = 0; x < rows[y].Length; x++)
            {
                for (int face = 0; face < 6 && IsFilled(x, y); face++)
                {
                    Vector3 outward = Axes[face % 3] * Signs[face / 3];
                    if (outward.Z != 0 || !IsFilled(x + (int)outward.X, y - (int)outward.Y))
                    {
                        Vector3 centre = topLeft + (new Vector3(x, -y, 0) * cell) + (outward * half);
                        Panel(centre, Axes[(face + 1) % 3] * half, Axes[(face + 2) % 3] * half, outward, palette[rows[y][x]]);
                    }
                }
            }
        }

        return this;

        bool IsFilled(int x, int y) => (uint)y < rows.Count && (uint)x < rows[y].Length && palette.ContainsKey(rows[y][x]);
    }

    /// <summary>Adds a line of flat capitals in the x-y plane, centred on the origin and read from -z.</summary>
    public BoxModel Lettering(string text, float cell, Colour colour)
    {
        for (int row = 0; row < PixelFont.Height; row++)
        {
            int end = 0;
            while (PixelFont.NextRun(text, row, out int start, ref end))
            {
                Vector3 centre = new Vector3(start + end - PixelFont.Measure(text), PixelFont.Height - 1 - (2 * row), 0) * cell / 2;
                Panel(centre, Vector3.UnitX * (end - start) * cell / 2, Vector3.UnitY * cell / 2, Vector3.Back, colour);
            }
        }

        return this;
    }

    /// <summary>Closes the gap between two sides of a bevelled box, and the corners at the ends of edges that run along z.</summary>
    private void Chamfer(Vector3 first, Vector3 second, Vector3 along, Vector3 inner, float bevel, Colour colour)
    {
        Vector3 edge = (first + second) * inner;
        Panel(edge + ((first + second) * bevel / 2), (first - second) * bevel / 2, along * inner, first + second, colour);
        if (along != Vector3.UnitZ)
        {
            return;
        }

        foreach (float sign in Signs)
        {
            Vector3 third = along * sign;
            Vector3 corner = edge + (third * inner);
            FaceTowards(
                first + second + third, colour, corner + (first * bevel), corner + (second * bevel), corner + (third * bevel));
        }
    }
}
