/*
 * Models the ground and stands behind the squad figures and gives them a collider. Build fills two
 * box models, one for turf, dugout floor and markings and one for the stands, because the ground
 * is shown with an unlit material and the stands are not. Both are placed at grass height with z =
 * 0 at the pitch's front edge, and the Add methods all work in that frame. The goal line lies one
 * Verge further in.
 */
namespace Fieldora.Scenes;

/// <summary>The toy half pitch of the squad screen, with its stands and the dugout floor below its front edge.</summary>
internal static class SquadPitch
{
    /// <summary>
    /// A platform standing on the turf thus has its top at y = 0, the level of the figures' feet.
    /// </summary>
    private const float Grass = -RarityArt.PlatformHeight;
    /// <summary>
    /// Measured from the grass, not from the scene's origin.
    /// </summary>
    private const float DugoutFloor = -0.9f;
    private const float HalfWidth = 6.1f;
    private const float Length = 13.7f;
    private const float Reach = 14;
    private const float DugoutDepth = 8;
    private const float Verge = 0.35f;
    private const float LineWidth = 0.09f;
    private const int Stripes = 10;
    private const int Tiers = 6;
    private const float SeatWidth = 0.55f;

    private static readonly Colour[] mowing = [Colour.Hex(0x4FC24A), Colour.Hex(0x44B341)];
    private static readonly Colour[] shirts = [Palette.Red, Palette.Blue, Palette.Gold, Colour.White, Palette.Sky];
    private static readonly Colour[] skins = [Colour.Hex(0xF2C299), Colour.Hex(0xC98E5E), Colour.Hex(0x7D4E2C)];

    public static SceneObject Build(Transform parent, float frontZ)
    {
        // The collider added below is centred at -0.5 and 1 high, so its top lies at y = 0, level
        // with the platforms' tops rather than the grass.
        var pitch = new SceneObject("Pitch", parent) { Layer = Layers.GoalColTest };

        // It reaches under the strip too, or a carried figure could not follow the pointer there.
        pitch.AddComponent<BoxCollider>(ground => (ground.Centre, ground.Size) = (Vector3.Down / 2, new Vector3(80, 1, 80)));

        var ground = new BoxModel();
        var stands = new BoxModel();
        using (ground.At(new Vector3(0, Grass, frontZ)))
        using (stands.At(new Vector3(0, Grass, frontZ)))
        {
            AddTurf(ground);
            AddDugoutFloor(ground);
            AddMarkings(ground);
            // The back stand lies at z 14.4 and extends 4 units past each touchline to close the
            // corners. The side stands are 14.4 wide and centred at 7.2, so they run from the
            // front edge to the back stand.
            AddStand(stands, new Vector3(0, 0, Length + (2 * Verge)), 0, 2 * HalfWidth + 8);
            AddStand(stands, new Vector3(HalfWidth + Verge, 0, Verge + (Length / 2)), 90, Length + (2 * Verge));
            AddStand(stands, new Vector3(-HalfWidth - Verge, 0, Verge + (Length / 2)), -90, Length + (2 * Verge));
        }

        ground.Show("Ground", pitch.Transform, new Material("Kivo/Unlit/Opaque"));
        stands.Show("Stands", pitch.Transform);
        return pitch;
    }

    private static void AddTurf(BoxModel model)
    {
        const float stripe = Length / Stripes;
        // Band -1 covers only the verge, cut off at z = 0 by the Max. The six bands past the last
        // stripe carry the turf on to about z 22.3 beneath the back stand.
        for (int band = -1; band < Stripes + 6; band++)
        {
            float near = MathF.Max(Verge + (band * stripe), 0);
            // The mask also works for band -1, giving 1, where a remainder would give -1 and fail
            // as an index.
            model.Block(new Vector3(-Reach, -0.1f, near), new Vector3(Reach, 0, Verge + ((band + 1) * stripe)), mowing[band & 1]);
        }

        model.Block(new Vector3(-Reach, -0.16f, -0.08f), new Vector3(Reach, 0.02f, 0), Palette.Sky);
        model.Block(new Vector3(-Reach, DugoutFloor, 0), new Vector3(Reach, -0.1f, 1), Palette.Navy);
    }

    /// <summary>Its near edge, seen only while the pitch slides in or out, breaks up into ever smaller tiles.</summary>
    private static void AddDugoutFloor(BoxModel model)
    {
        const int rows = 16;
        const float tile = 0.7f;
        model.Block(new Vector3(-Reach, DugoutFloor - 0.1f, -DugoutDepth), new Vector3(Reach, DugoutFloor, 0), Palette.Slate);
        for (int row = 0; row < rows; row++)
        {
            // The half size falls from 0.35 in row 0 to 0.175 in row 8 and about 0.02 in row 15,
            // while the spacing stays the same, so the gaps grow.
            float half = tile / 2 * (rows - row) / rows;
            // Odd rows start one tile further right, which makes a chequered pattern.
            for (float x = -Reach + (row % 2 * tile); x <= Reach; x += 2 * tile)
            {
                var centre = new Vector3(x, DugoutFloor, -DugoutDepth - (row * tile));
                model.Panel(centre, new Vector3(half, 0, half), new Vector3(-half, 0, half), Vector3.Up, Palette.Slate);
            }
        }
    }

    private static void AddMarkings(BoxModel model)
    {
        using BoxModel.Placement goalLine = model.At(new Vector3(0, 0.01f, Verge));
        Outline(HalfWidth, 0, Length);
        Outline(3.3f, 0, 3);
        Outline(1.6f, 0, 1.2f);
        Outline(3.3f, Length - 2.4f, Length);
        // Reaches only to the middle, so its far side draws the halfway line; the other sides fall
        // on lines already drawn.
        Outline(HalfWidth, 0, Length / 2);
        using BoxModel.Placement centreSpot = model.At(Vector3.Forward * Length / 2);
        // The centre placement nests inside the goal line's and lasts until the method ends, so an
        // outline added after it would be shifted by half the length.
        model.Lathe(32, Colour.White, (1.6f + LineWidth, 0), (1.6f, 0));

        void Outline(float halfWidth, float near, float far)
        {
            Vector3[] corners = [new(-halfWidth, 0, near), new(halfWidth, 0, near), new(halfWidth, 0, far), new(-halfWidth, 0, far)];
            foreach ((int index, Vector3 from) in corners.Index())
            {
                // The remainder joins the last corner to the first. Adding the line width to each
                // side makes the lines overlap and fills the corners.
                Vector3 to = corners[(index + 1) % corners.Length];
                model.Box((from + to) / 2, Vector3.Abs(to - from) + new Vector3(LineWidth, 0.01f, LineWidth), Colour.White);
            }
        }
    }

    /// <summary>Hoardings with tiers of spectators rising behind them, along +z before the turn.</summary>
    private static void AddStand(BoxModel model, Vector3 middle, float yaw, float width)
    {
        const float tierDepth = 0.7f;
        const float tierRise = 0.35f;
        using BoxModel.Placement placed = model.At(middle, new Vector3(0, yaw, 0));
        model.Box(Vector3.Up * 0.25f, new Vector3(width, 0.5f, 0.16f), Palette.Blue);
        for (int tier = 0; tier < Tiers; tier++)
        {
            var row = new Vector3(0, tier * tierRise, (tier + 0.6f) * tierDepth);
            model.Box(row, new Vector3(width, tierRise, tierDepth), Palette.Slate);
            // The cast drops a partial seat: a width of 20.2 gives 36 seats, with 0.4 left over at
            // one end.
            for (int seat = 0; seat < (int)(width / SeatWidth); seat++)
            {
                // A fixed formula in place of random numbers gives the same mixed crowd on every
                // build. Seat 3 of tier 2 yields 27 + 6 + 14 + 1 = 48, so shirt 3 and skin 0.
                int fan = (seat * seat * 3) + (seat * tier) + (tier * 7) + (seat / 2);
                Vector3 place = row + new Vector3(((seat + 0.5f) * SeatWidth) - (width / 2), tierRise, 0);
                // The body's lower edge sinks 0.025 into the tier, so no gap shows. Blending
                // towards slate mutes the crowd against the pitch.
                model.Box(place, new Vector3(0.4f, 0.4f, 0.26f), Maths.Lerp(shirts[fan % shirts.Length], Palette.Slate, 0.35f));
                model.Box(place + (Vector3.Up * 0.34f), new Vector3(0.26f),
                    Maths.Lerp(skins[fan % skins.Length], Palette.Slate, 0.25f));
            }
        }
    }
}
