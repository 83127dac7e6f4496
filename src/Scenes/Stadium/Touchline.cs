/*
 * Models the tunnel, the dugouts and a corner flag in code and stands them around the pitch, with
 * x running out towards the tunnel and z along the touchline. Build is the way in: it reads three
 * mesh properties, which build their mesh on first use and keep it for later calls. Shapes are
 * written once and repeated or mirrored by multiplying with Signs.
 */
using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>What stands along the edge of the pitch: the tunnel, the dugouts and the corner flags.</summary>
internal static class Touchline
{
    private const float TunnelEnd = 58;
    private const float RibWidth = 0.8f;
    private const float FlagHeight = 1.9f;
    private const float DugoutLength = 7.5f;

    private static readonly Colour Navy = Colour.Hex(0x1D2F5C);

    /// <summary>Half of the tunnel's cross-section, as distance from its middle and height.</summary>
    private static readonly Vector2[] Arch =
        [new(TunnelHalfWidth + 0.2f, 0), new(TunnelHalfWidth + 0.2f, 1.9f), new(2.5f, 2.8f), new(1.1f, 3.2f), new(0, 3.25f)];

    private static Mesh Tunnel => field ??= BuildTunnel();

    private static Mesh Dugouts => field ??= BuildDugouts();

    private static Mesh CornerFlag => field ??= BuildCornerFlag();

    public static void Build(Transform parent)
    {
        Shapes.Show("Tunnel", parent, Tunnel).CastShadows = false;
        Shapes.Show("Dugouts", parent, Dugouts, new Material("Kivo/Crowd"));
        var cloth = new Material("Kivo/Banner");
        foreach (float side in Signs)
        {
            foreach (float end in Signs)
            {
                // The materials follow the sub-meshes of BuildCornerFlag: pole first, cloth
                // second. Corners differ just in position, so the cloth points to +x at all four.
                Shapes.Show("CornerFlag", parent, CornerFlag, Materials.Lit, cloth).Transform.LocalPosition =
                    new(side * HalfWidth, 0, end * HalfLength);
            }
        }
    }

    private static Mesh BuildTunnel()
    {
        const float CarpetStart = HalfWidth + 0.7f;
        // The tops are stepped, gold at 0.004 and red at 0.008, so that they don't flicker through
        // each other. Red is inset by 0.2 along the sides, which leaves a gold border. The navy
        // floor begins where both carpets stop.
        BoxModel model = new BoxModel()
            .Block(new(CarpetStart, -0.1f, -TunnelHalfWidth + 0.2f), new(SideBoundary, 0.004f, TunnelHalfWidth - 0.2f),
                Palette.Gold)
            .Block(new(CarpetStart + 0.15f, -0.1f, -TunnelHalfWidth + 0.4f),
                new(SideBoundary, 0.008f, TunnelHalfWidth - 0.4f), Palette.Red.Shaded(0.85f))
            .Block(new(SideBoundary, -0.1f, -TunnelHalfWidth - 1), new(TunnelEnd, 0.008f, TunnelHalfWidth + 1), Navy);
        // The last rib starts short of TunnelEnd but may reach past it by less than RibWidth. Rib
        // 0 is the mouth, gold and 5% larger.
        for (int rib = 0; SideBoundary + (rib * RibWidth) < TunnelEnd; rib++)
        {
            AddRib(model, SideBoundary + (rib * RibWidth),
                rib == 0 ? Palette.Gold : rib % 2 == 0 ? Colour.Hex(0xF4F8FF) : Palette.Blue, rib == 0 ? 1.05f : 1);
        }

        return model.ToMesh("Tunnel");
    }

    private static void AddRib(BoxModel model, float x, Colour colour, float scale)
    {
        // Arch is half an outline, so its faces are added twice, with z mirrored when side is -1.
        // The scale leaves x alone, so ribs stay RibWidth deep.
        foreach (float side in Signs)
        {
            using BoxModel.Placement half = model.At(new(x, 0, 0), scale: new(1, scale, side * scale));
            for (int i = 1; i < Arch.Length; i++)
            {
                (Vector3 low, Vector3 high) = (new(0, Arch[i - 1].Y, Arch[i - 1].X), new(0, Arch[i].Y, Arch[i].X));
                Vector3 width = Vector3.Right * RibWidth;
                // The sum is twice the middle of the edge, so it points away from the tunnel's
                // centre line. For the topmost piece it is (0, 6.45, 1.1), almost straight up.
                model.FaceTowards(low + high, colour, low, high, high + width, low + width);
            }
        }
    }

    private static Mesh BuildDugouts()
    {
        const int Substitutes = 5;
        var model = new BoxModel();
        var scatter = new Scatter(5);
        foreach (float end in Signs)
        {
            Colour colour = end > 0 ? Palette.Red : Palette.Blue;
            using BoxModel.Placement dugout = model.At(new(Stands.SideFront, 0, end * 9.8f));
            model.Block(new(-0.6f, 0, -6), new(2.1f, 0.05f, 6), Navy)
                .Block(new(0.3f, 0, -DugoutLength / 2), new(1.3f, 0.3f, DugoutLength / 2), Colour.Hex(0xB4C2DE))
                .Bevelled(new(1.65f, 1.7f, 0), new(0.9f, 0.2f, DugoutLength + 0.4f), 0.08f, colour);
            foreach (float wall in Signs)
            {
                model.Box(new(1.1f, 0.45f, wall * DugoutLength / 2), new(1.9f, 0.9f, 0.2f), colour)
                    .Box(new(1.65f, 1.25f, wall * DugoutLength / 2), new(0.8f, 0.7f, 0.2f), Colour.Hex(0xBFE4FF));
            }

            // Whole-number division makes Substitutes / 2 equal 2, so seats lie at -2.7, -1.35, 0,
            // 1.35 and 2.7. An even number would sit off centre.
            for (int seat = 0; seat < Substitutes; seat++)
            {
                using BoxModel.Placement sitting = model.At(new(0.7f, 0.3f, (seat - (Substitutes / 2)) * 1.35f), new(0, 48, 0));
                Spectator.AddSubstitute(model, colour, scatter);
            }
        }

        return model.ToMesh("Dugouts");
    }

    private static Mesh BuildCornerFlag()
    {
        const int Columns = 6;
        const float Cell = 0.14f;
        BoxModel model = new BoxModel { Mapping = (point, _) => new Vector2(MathF.Max(0, point.X), 0) }
            .Rod(Vector3.Zero, Vector3.Up * FlagHeight, 0.07f, Colour.White)
            .Bevelled(Vector3.Up * FlagHeight, new(0.18f), 0.04f, Palette.Gold);
        model.SubMesh = 1;
        for (int column = 0; column < Columns; column++)
        {
            for (int row = 0; row < 2; row++)
            {
                var centre = new Vector3((column + 0.5f) * Cell, FlagHeight - 0.28f - (row * 0.36f), 0);
                // Opposite quarters match: column 0, row 0 compares true with true and is red,
                // while column 3, row 0 compares false with true and is gold.
                model.Panel(centre, Vector3.UnitX * Cell / 2, Vector3.UnitY * 0.18f, Vector3.Back,
                    (column < Columns / 2) == (row == 0) ? Palette.Red.Shaded(1.2f) : Palette.Gold.Shaded(1.2f));
            }
        }

        return model.ToMesh("CornerFlag");
    }
}
