/*
 * Builds the ground as two flat meshes, grass and painted lines, under one object that is scaled
 * along z by PitchStretch. Lengths along z that must come out exact are therefore divided by
 * PitchStretch first, while circle radii are not and stretch with the pitch. Build shows both
 * meshes with the first mowing pattern; Grass and ShadedGrass offer the materials for the others.
 * Everything is made on first use and then shared.
 */
using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>The grass and its painted lines, modelled before the pitch's stretch.</summary>
internal static class Turf
{
    private const float GoalLine = HalfLength / PitchStretch;
    private const float BandWidth = GoalLine / 10;
    private const float LineWidth = 0.2f;
    /// <summary>
    /// Paint lies this far above the grass, and the ground inside the goals at half of it, so that
    /// the layers don't flicker through each other.
    /// </summary>
    private const float PaintHeight = 0.006f;
    private const float DegreesPerSegment = 5;
    private const float ApronShade = 0.9f;
    private const float NetShade = 0.8f;

    private static readonly Vector2 Edge = new(40, 66 / PitchStretch);
    private static readonly Colour Paint = Colour.Hex(0xF4FBEE);

    /// <summary>
    /// The order matters: Build uses entry 0, and Grass and ShadedGrass both follow this order, so
    /// one index picks a matching pair.
    /// </summary>
    private static readonly (string Name, int Light, int Dark, Vector4 Mowing)[] Patterns =
    [
        ("Stripes", 0x62C446, 0x52B23C, new(1, 0, 0, 0)),
        ("Checks", 0x66C84E, 0x48AA3E, new(0.5f, 0.5f, 0, 0)),
        ("Diamonds", 0x70C844, 0x52AC38, new(0, 0, 1, 0)),
        ("Rings", 0x5AC250, 0x4AB046, new(0, 0, 0, 1)),
    ];

    public static Material[] Grass => field ??= Mow(1);

    public static Material[] ShadedGrass => field ??= Mow(NetShade);

    private static Mesh GrassMesh => field ??= BuildGrass();

    private static Mesh LinesMesh => field ??= BuildLines();

    public static SceneObject Build(Transform parent)
    {
        var pitch = new SceneObject("Pitch2", parent);
        pitch.Transform.LocalScale = new Vector3(1, 1, PitchStretch);
        Shapes.Show("STAD_Pitch_A_MOD", pitch.Transform, GrassMesh, Grass[0], ShadedGrass[0]).CastShadows = false;
        Shapes.Show("Lines", pitch.Transform, LinesMesh).CastShadows = false;
        return pitch;
    }

    private static Material[] Mow(float shade) => Array.ConvertAll(Patterns, pattern =>
    {
        var material = new Material("Kivo/Pitch") { Name = pattern.Name, Colour = Colour.Hex(pattern.Light).Shaded(shade) };
        material.SetColour("_Color2", Colour.Hex(pattern.Dark).Shaded(shade));
        material.SetVector("_Mowing", pattern.Mowing);
        return material;
    });

    /// <summary>
    /// The corners may come in either order, as happens when a caller multiplies by a sign of -1,
    /// because the face is told to look up.
    /// </summary>
    private static void Patch(BoxModel model, Vector2 from, Vector2 to, Colour colour, float height = 0) => model.FaceTowards(
        Vector3.Up, colour,
        new(from.X, height, from.Y), new(from.X, height, to.Y), new(to.X, height, to.Y), new(to.X, height, from.Y));

    private static Mesh BuildGrass()
    {
        // One texture unit is one mowing band, so the goal lines fall at 10 and -10 and the pitch
        // holds 20 bands.
        var model = new BoxModel { Mapping = (point, _) => new Vector2(point.X, point.Z) / BandWidth };
        Colour apron = Colour.White.Shaded(ApronShade);
        Patch(model, new(-HalfWidth, -GoalLine), new(HalfWidth, GoalLine), Colour.White);
        foreach (float sign in Signs)
        {
            // The previous pass leaves SubMesh at 1, so it must be set back or the second apron
            // would get the shaded material.
            model.SubMesh = 0;
            Patch(model, new(sign * HalfWidth, -GoalLine), new(sign * Edge.X, GoalLine), apron);
            // The strips behind the goals take the full width and those at the sides stop at the
            // goal lines, so the corners are covered once.
            Patch(model, new(-Edge.X, sign * GoalLine), new(Edge.X, sign * Edge.Y), apron);
            model.SubMesh = 1;
            Patch(model, new(-GoalHalfWidth, sign * GoalLine),
                new(GoalHalfWidth, sign * (GoalLine + (GoalDepth / PitchStretch))), apron, PaintHeight / 2);
        }

        return model.ToMesh("Grass");
    }

    private static Mesh BuildLines()
    {
        var model = new BoxModel();
        Line(model, new(-HalfWidth, 0), new(HalfWidth, 0));
        Arc(model, Vector2.Zero, CircleRadius, 0, 360);
        Spot(model, Vector2.Zero);
        // PaintHalf draws the half at positive z, and the scale of -1 mirrors it for the other.
        foreach (float sign in Signs)
        {
            using BoxModel.Placement end = model.At(Vector3.Zero, scale: new(1, 1, sign));
            PaintHalf(model);
        }

        return model.ToMesh("Lines");
    }

    private static void PaintHalf(BoxModel model)
    {
        const float CornerRadius = 1.2f;
        var spot = new Vector2(0, PenaltySpot / PitchStretch);
        // Half the angle of the arc that shows outside the penalty area, measured at the spot. If
        // the area's edge is 0.6 of the radius away, it is about 53 degrees and the arc runs from
        // 127 to 233, where 180 points to the halfway line. The edge must lie within CircleRadius
        // of the spot, or Acos gives NaN.
        float outsideArea = MathF.Acos((spot.Y - (AreaEdge / PitchStretch)) / CircleRadius) * Maths.Rad2Deg;
        Arc(model, spot, CircleRadius, 180 - outsideArea, 180 + outsideArea);
        Spot(model, spot);
        Arc(model, new(HalfWidth, GoalLine), CornerRadius, 180, 270);
        Arc(model, new(-HalfWidth, GoalLine), CornerRadius, 90, 180);
        // The open side is the halfway line, where the mirrored half joins on.
        Bracket(model, HalfWidth, 0, GoalLine);
        Bracket(model, AreaHalfWidth, GoalLine, AreaEdge / PitchStretch);
        Bracket(model, GoalAreaHalfWidth, GoalLine, GoalAreaEdge / PitchStretch);
    }

    /// <summary>Three sides of a box.</summary>
    private static void Bracket(BoxModel model, float halfWidth, float openSide, float closedSide)
    {
        Line(model, new(-halfWidth, openSide), new(-halfWidth, closedSide));
        Line(model, new(halfWidth, openSide), new(halfWidth, closedSide));
        Line(model, new(-halfWidth, closedSide), new(halfWidth, closedSide));
    }

    /// <summary>
    /// Half a line width is added all round, which fills the corners where lines meet. Lines must
    /// run along x or z, since a slanted one would become a filled rectangle.
    /// </summary>
    private static void Line(BoxModel model, Vector2 from, Vector2 to) =>
        Patch(model, Vector2.Min(from, to) - new Vector2(LineWidth / 2),
            Vector2.Max(from, to) + new Vector2(LineWidth / 2), Paint, PaintHeight);

    private static void Spot(BoxModel model, Vector2 centre)
    {
        using BoxModel.Placement placed = model.At(new(centre.X, PaintHeight, centre.Y));
        model.Lathe(16, Paint, (0.9f * LineWidth, 0), (0, 0));
    }

    /// <summary>Angles turn from +z towards +x.</summary>
    private static void Arc(BoxModel model, Vector2 centre, float radius, float fromDegrees, float toDegrees)
    {
        // Rounding up keeps a step at 5 degrees or less: 72 for the circle, 18 for a corner. Rim
        // interpolates between the two angles, so the arc ends exactly where asked.
        int segments = Maths.CeilToInt((toDegrees - fromDegrees) / DegreesPerSegment);
        for (int i = 0; i < segments; i++)
        {
            model.FaceTowards(Vector3.Up, Paint, Rim(i, -1), Rim(i, 1), Rim(i + 1, 1), Rim(i + 1, -1));
        }

        Vector3 Rim(int step, float side)
        {
            Quaternion turn = Quaternion.AngleAxis(Maths.Lerp(fromDegrees, toDegrees, (float)step / segments), Vector3.Up);
            return new Vector3(centre.X, PaintHeight, centre.Y) + (turn * Vector3.Forward * (radius + (side * LineWidth / 2)));
        }
    }
}
