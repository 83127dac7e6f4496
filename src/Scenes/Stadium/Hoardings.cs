/*
 * Lines the pitch with five runs of advertising boards and gives each run a plain box as its
 * collider. Build pairs each entry of Runs with the mesh of the same index in Boards, which
 * BuildBoards models along +x from the origin, and then sets it in place with the pitch at its -z.
 * The meshes are built once and kept for later builds, while the colliders are made each time.
 * AddAdvert makes the panel and lettering that both styles of board share.
 */
using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>The advertising boards around the pitch, off which the ball bounces.</summary>
internal static class Hoardings
{
    private const float Height = 1;
    private const float Thickness = 1;
    private const float BoardLength = 8;

    private static readonly Colour Casing = Colour.Hex(0x1D2F5C);

    /// <summary>
    /// Board and Ink are the colours of the panel and of its letters.
    /// </summary>
    private static readonly (string Text, int Board, int Ink)[] Adverts =
    [
        ("FIELDORA", 0x14213D, 0xFFC933), ("FIZZBOLT", 0xF0453A, 0xFFFFFF), ("CUBE AIR", 0xF4F8FF, 0x2D6CE0),
        ("MEGA MUNCH", 0xFFC933, 0x8C2A14), ("VOXO BOOTS", 0x2D8CFF, 0xFFFFFF), ("NUTMEG FM", 0x8A4FE0, 0xFFF2A8),
        ("TOP BINS", 0xFF8A2A, 0x14213D),
    ];

    /// <summary>Each run's inner face, from left to right as seen from the pitch.</summary>
    private static readonly (Vector3 From, Vector3 To)[] Runs =
    [
        (new(-SideBoundary - Thickness, 0, EndBoundary), new(SideBoundary + Thickness, 0, EndBoundary)),
        (new(SideBoundary + Thickness, 0, -EndBoundary), new(-SideBoundary - Thickness, 0, -EndBoundary)),
        (new(-SideBoundary, 0, -EndBoundary), new(-SideBoundary, 0, EndBoundary)),
        (new(SideBoundary, 0, EndBoundary), new(SideBoundary, 0, TunnelHalfWidth)),
        (new(SideBoundary, 0, -TunnelHalfWidth), new(SideBoundary, 0, -EndBoundary)),
    ];

    /// <summary>
    /// Starting three adverts further on for each run gives the five runs different first adverts:
    /// 0, 3, 6, 2 and 5, after wrapping at seven.
    /// </summary>
    private static Mesh[] Boards => field ??= [.. Runs.Select((run, index) => BuildBoards(run.To - run.From, 3 * index))];

    public static void Build(Transform parent)
    {
        for (int i = 0; i < Runs.Length; i++)
        {
            (Vector3 from, Vector3 to) = Runs[i];
            MeshRenderer run = Shapes.Show("Hoarding", parent, Boards[i]);
            run.CastShadows = false;
            // The cross product points away from the pitch only if the run goes from left to
            // right; with its ends swapped, the boards would be turned round. A run towards +x
            // gives +z.
            run.Transform.SetLocalPose(from, Quaternion.LookRotation(Vector3.Cross(to - from, Vector3.Up)));
            // The collider is one flat box, so the ball does not meet the tilted panels. It starts
            // below the ground and grows outwards from the inner face.
            run.SceneObject.AddComponent<MeshCollider>().Mesh = new BoxModel()
                .Block(new(0, -Height, 0), new(Vector3.Distance(from, to), Height, Thickness), Casing).ToMesh("Hoarding");
        }
    }

    /// <summary>Boards along +x with the pitch at -z.</summary>
    private static Mesh BuildBoards(Vector3 run, int firstAdvert)
    {
        var model = new BoxModel();
        // The boards stretch or shrink to fill the run exactly. A side of 117 gets 15 boards of
        // 7.8 each.
        int count = Maths.RoundToInt(run.Length() / BoardLength);
        float length = run.Length() / count;
        // The exact comparison works because both ends of a side run hold the same x.
        bool isSide = run.X == 0;
        for (int i = 0; i < count; i++)
        {
            using BoxModel.Placement board = model.At(new((i + 0.5f) * length, 0, Thickness / 2));
            var advert = Adverts[(firstAdvert + i) % Adverts.Length];
            if (isSide)
            {
                // The camera looks along the sides, where an upright board could not be read.
                model.Box(new(0, Height / 4, 0), new(length, Height / 2, Thickness), Casing);
                using BoxModel.Placement lying = model.At(new(0, 0.7f * Height, 0), new(78, 0, 0), new(1, 0.9f, 1));
                AddAdvert(model, advert, length, 0.12f);
            }
            else
            {
                // Both ends face the camera, the near one with its back.
                using BoxModel.Placement facing = model.At(Vector3.Zero, new(0, run.X > 0 ? 0 : 180, 0));
                // The upright wall takes the rear half of the thickness, which leaves room in
                // front for the low base and the leaning panel.
                model.Box(new(0, Height / 2, 0.25f), new(length, Height, Thickness / 2), Casing);
                model.Box(new(0, Height / 20, -0.2f), new(length, Height / 10, 0.4f), Casing);
                using BoxModel.Placement upright = model.At(new(0, 0.55f * Height, -0.3f), new(20, 0, 0));
                AddAdvert(model, advert, length, 0.115f);
            }
        }

        return model.ToMesh("Boards");
    }

    private static void AddAdvert(BoxModel model, (string Text, int Board, int Ink) advert, float length, float cell)
    {
        const float Depth = 0.16f;
        const float Gap = 0.12f;
        // The panel is a little shorter than its board, so neighbours stay apart. The letters
        // start 0.01 in front of its face so that the two surfaces do not coincide.
        model.Box(Vector3.Zero, new(length - Gap, 1.15f * Height, Depth), Colour.Hex(advert.Board));
        using BoxModel.Placement front = model.At(Vector3.Back * ((Depth / 2) + 0.01f));
        model.Lettering(advert.Text, cell, Colour.Hex(advert.Ink));
    }
}
