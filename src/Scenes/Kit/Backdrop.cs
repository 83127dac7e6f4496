/*
 * Builds a stadium out of simple boxes and panels and registers it as a template. BuildScenery
 * makes one mesh for sky and grass, four stand meshes that are shared round the ring, and a camera
 * on a spinning turntable. Build, which the template uses, adds the FEBackground component and a
 * shake for clicks; callers of BuildScenery alone get neither. Variety comes from Scatter, looked
 * up by index, so each use keeps to its own range of indexes.
 */
namespace Fieldora.Scenes;

/// <summary>"FEBackground": a round stadium under a summer sky, seen by a camera that slowly turns on the centre spot.</summary>
public sealed class Backdrop : IContentModule
{
    /// <summary>
    /// Each section spans 18 degrees. Keep the count a multiple of four, so that the four stand
    /// variants repeat without a break where the ring closes; the sky uses the same count for its
    /// sides.
    /// </summary>
    private const int Sections = 20;
    private const int Tiers = 8;
    private const int SeatsPerRow = 11;
    private const float StandDistance = 44;
    /// <summary>
    /// At distance 44 an 18 degree section needs about 13.9 units (2 * 44 * tan 9°), so 14.2 lets
    /// neighbours overlap slightly. Fewer sections or a greater distance would open gaps unless
    /// this grows too.
    /// </summary>
    private const float SectionWidth = 14.2f;
    private const float TierRise = 1.15f;
    private const float TierDepth = 1.3f;
    private const float RoofHeight = 14;
    private const float SkyDistance = 150;
    private const float SecondsPerTurn = 240;

    private static readonly Colour[] shirts =
        [Palette.Red, Palette.Blue, Palette.Gold, Colour.White, Palette.Green, Colour.Hex(0xFF8A3C)];
    private static readonly Colour[] skins = [Colour.Hex(0xF2C299), Colour.Hex(0xC98E5E), Colour.Hex(0x7D4E2C)];

    public void Register() => Resources.RegisterTemplate("FEBackground", Build);

    /// <summary>The stadium and its camera alone, for a scene that shows them by itself.</summary>
    public static void BuildScenery(SceneObject root)
    {
        root.Layer = Layers.Backdrop;
        SkyAndGrass().Show("Sky and grass", root.Transform, new Material("Kivo/Unlit/Opaque"));

        // The stands are modelled 44 units forward of the origin, so turning an object about the
        // centre is enough to put it in its place on the ring.
        Mesh[] stands = [.. Enumerable.Range(0, 4).Select(Stand)];
        var crowd = new Material("Kivo/Crowd");
        for (int section = 0; section < Sections; section++)
        {
            Shapes.Show("Stand", root.Transform, stands[section % stands.Length], crowd).Transform.LocalEulerAngles =
                Yaw(section, Sections);
        }

        Transform turntable = new SceneObject("Turntable", root.Transform).Transform;
        // The camera stands 14 units behind the turntable's centre and looks across it. Its
        // background is the colour of the highest sky band, so the sky goes on without an edge
        // above the last one.
        Camera camera = new SceneObject("Camera", turntable).AddComponent<Camera>();
        (camera.Transform.LocalPosition, camera.Transform.LocalEulerAngles) = (new Vector3(0, 5, -14), new Vector3(3.5f, 0, 0));
        (camera.FieldOfView, camera.Depth, camera.Background) = (48, DrawOrder.Backdrop, SkyAt(1));
        (camera.CullingMask, camera.Scope) = (Layers.Mask(Layers.Backdrop), root.Transform);
        Timeline.Loop(root, SecondsPerTurn, turn => turn.Spin(turntable, new Vector3(0, 360, 0)));
    }

    private static void Build(SceneObject root)
    {
        BuildScenery(root.AddComponent<FEBackground>().SceneObject);
        // This has to follow BuildScenery, which makes the camera that is looked up here.
        AddTapShake(root.GetComponentInChildren<Camera>(true)!.Transform);
    }

    /// <summary>A click jolts the stadium, so the buttons stay put under the pointer. A match plays it on its own camera.</summary>
    private static void AddTapShake(Transform camera)
    {
        // The mount goes between turntable and camera, so the shake has a transform to itself and
        // disturbs neither the spin nor the camera's own offset.
        var mount = new SceneObject("Shake", camera.Parent);
        camera.SetParent(mount.Transform, keepWorld: false);
        mount.AddComponent<Shake>();
        mount.AddComponent<ShakeDefine>(tap => (tap.id, tap.duration, tap.speed, tap.magnitude) = (XUIButton.TapShake, 0.12f, 4, 0.1f));
    }

    private static Vector3 Yaw(float step, int steps) => new(0, step * 360 / steps, 0);

    private static Colour SkyAt(float height) => Maths.Lerp(Colour.Hex(0xB5ECFF), Colour.Hex(0x2585F0), height);

    /// <summary>The crowd is toned down, or it would fight with the screen in front of it.</summary>
    private static Colour Hazy(Colour[] choices, int index) =>
        Maths.Lerp(choices[(int)(Scatter.At(index) * choices.Length)], Palette.Slate, 0.5f);

    private static BoxModel SkyAndGrass()
    {
        const int bands = 14;
        const int clouds = 39;
        const float bandHeight = 5;
        var model = new BoxModel();
        for (int band = 0; band < bands; band++)
        {
            using (model.At(new Vector3(0, 15 + band * bandHeight, 0)))
            {
                // Bands are centred at heights 15 to 80 and so cover 12.5 to 82.5; the stands hide
                // the open space below. Dividing by 13f keeps the fraction from being cut to a
                // whole number, and it reaches 1 at the top.
                SkyBand(model, bandHeight, SkyAt(band / (bands - 1f)));
            }
        }

        for (int cloud = 0; cloud < clouds; cloud++)
        {
            using (model.At(Vector3.Zero, Yaw(cloud, clouds)))
            {
                // Clouds take turns at base heights 38, 49 and 60, and 39 of them close that
                // pattern evenly. They stand at 127.5, in front of the sky at 150. Adding 50
                // passes the last cloud's index, so size and height use different Scatter entries.
                Cloud(model, new Vector3(0, 38 + cloud % 3 * 11 + Scatter.At(cloud) * 5, SkyDistance * 0.85f),
                    0.5f + Scatter.At(cloud + 50) * 0.5f);
            }
        }

        // Stripes are 5 wide and 5 apart, so they meet exactly and reach 52.5 to each side, beyond
        // the front of the stands. The remainder is compared with 0 because it is -1 for odd
        // negative stripes.
        for (int stripe = -10; stripe <= 10; stripe++)
        {
            Colour grass = Colour.Hex(stripe % 2 == 0 ? 0x4CBF3F : 0x40AD38);
            model.Panel(new Vector3(stripe * 5, 0, 0), Vector3.Right * 2.5f, Vector3.Forward * 52, Vector3.Up, grass);
        }

        return model;
    }

    private static void SkyBand(BoxModel model, float height, Colour colour)
    {
        for (int side = 0; side < Sections; side++)
        {
            using (model.At(Vector3.Zero, Yaw(side, Sections)))
            {
                // The half width of 25 is a little more than the 23.8 that an 18 degree side needs
                // at distance 150, which closes the corners.
                model.Panel(Vector3.Forward * SkyDistance, Vector3.Right * SkyDistance / 6,
                    Vector3.Up * height / 2, Vector3.Back, colour);
            }
        }
    }

    private static void Cloud(BoxModel model, Vector3 centre, float size)
    {
        (float X, float Y, float Width, float Height)[] puffs = [(0, 0, 22, 3), (-3, 2.6f, 13, 3), (-1, 5, 6, 2.4f), (6, 2.2f, 5, 2)];
        using (model.At(centre, scale: new Vector3(size)))
        {
            model.Panel(new Vector3(0, -2, 0), Vector3.Right * 9.5f, Vector3.Up * 0.6f, Vector3.Back, Colour.Hex(0xD3EAFF));
            foreach ((float x, float y, float width, float height) in puffs)
            {
                model.Panel(new Vector3(x, y, 0), Vector3.Right * width / 2, Vector3.Up * height / 2, Vector3.Back, Colour.White);
            }
        }
    }

    private static Mesh Stand(int variant)
    {
        var model = new BoxModel();
        using (model.At(Vector3.Forward * StandDistance))
        {
            model.Box(new Vector3(0, 0.7f, -0.6f), new Vector3(SectionWidth, 1.4f, 0.3f),
                variant % 2 == 0 ? Palette.Blue : Palette.Gold);
            model.Box(new Vector3(0, 0.7f, -0.8f), new Vector3(SectionWidth / 2, 0.4f, 0.1f), Colour.White);
            for (int tier = 0; tier < Tiers; tier++)
            {
                Tier(model, tier, variant);
            }

            Roof(model, variant);
        }

        return model.ToMesh("Stand");
    }

    private static void Tier(BoxModel model, int tier, int variant)
    {
        // Higher tiers lie further out, where a section is wider: the width grows from about 14.6
        // at the first tier to 17.6 at the eighth.
        float width = SectionWidth * (1 + (tier + 1) * TierDepth / StandDistance);
        var step = new Vector3(0, 1 + tier * TierRise, 0.6f + tier * TierDepth);
        model.Box(step, new Vector3(width, TierRise, TierDepth), Palette.Slate.Shaded(tier % 2 == 0 ? 1 : 0.85f));
        for (int seat = 0; seat < SeatsPerRow; seat++)
        {
            // Numbers every fan across all variants, from 0 to 351 (variant 3, tier 7, seat 10).
            // The offsets 1000 and 2000 below therefore never meet another fan's number, and shirt
            // and skin are picked independently.
            int fan = (variant * Tiers + tier) * SeatsPerRow + seat;
            // Odd tiers shift by half a seat, so fans look between the heads in front: seat 0 sits
            // at 0.25 of a seat's width from the edge in even tiers and at 0.75 in odd ones.
            Vector3 chest = step + new Vector3(((seat + 0.25f + tier % 2 * 0.5f) / SeatsPerRow - 0.5f) * width, 0.95f, 0);
            model.Extra = new Vector2(Scatter.At(fan), 1);
            model.Panel(chest, Vector3.Right * 0.42f, Vector3.Up * 0.4f, Vector3.Back, Hazy(shirts, fan + 1000));
            model.Panel(chest + Vector3.Up * 0.68f, Vector3.Right * 0.28f, Vector3.Up * 0.28f, Vector3.Back, Hazy(skins, fan + 2000));
        }

        // Extra stays on the model until it is changed, so it is cleared here, or the next solid
        // parts would carry the last fan's values.
        model.Extra = Vector2.Zero;
    }

    private static void Roof(BoxModel model, int variant)
    {
        // The wall stands at 11.4, clear of the last tier, which ends at 10.35.
        const float back = Tiers * TierDepth + 1;
        const float width = SectionWidth * 1.28f;
        model.Box(new Vector3(0, RoofHeight / 2, back), new Vector3(width, RoofHeight, 0.5f), Palette.Navy);
        model.Box(new Vector3(0, RoofHeight, back - 3), new Vector3(SectionWidth * 1.1f, 1.1f, 7), Colour.White);
        model.Box(new Vector3(0, RoofHeight - 0.7f, back - 6.3f), new Vector3(width, 0.4f, 0.4f), Palette.Red);
        // Even variants carry a floodlight and odd ones three flags, so the two alternate round
        // the ring.
        if (variant % 2 == 0)
        {
            model.Box(new Vector3(0, RoofHeight + 2.5f, back), new Vector3(0.5f, 5, 0.5f), Palette.Mist);
            model.Box(new Vector3(0, RoofHeight + 6, back), new Vector3(5.2f, 3, 0.6f), Palette.Slate);
            for (int lamp = 0; lamp < 8; lamp++)
            {
                // Whole-number division makes two rows of four: lamps 0 to 3 at height 19.4 and 4
                // to 7 at 20.6, set forward so that they stand out from the board.
                model.Box(new Vector3(lamp % 4 * 1.2f - 1.8f, RoofHeight + 5.4f + lamp / 4 * 1.2f, back - 0.4f),
                    new Vector3(0.9f), Colour.Hex(0xFFFBE0));
            }

            return;
        }

        for (int pole = -1; pole <= 1; pole++)
        {
            model.Box(new Vector3(pole * 5, RoofHeight + 2, back - 5), new Vector3(0.15f, 4, 0.15f), Colour.White);
            // Only variants 1 and 3 get here, so the index is never negative, even for pole -1.
            model.Extra = new Vector2(Scatter.At(pole + variant), 0.5f);
            model.Box(new Vector3(pole * 5 + 1, RoofHeight + 3.2f, back - 5), new Vector3(1.9f, 1.2f, 0.1f), shirts[pole + 1]);
            model.Extra = Vector2.Zero;
        }
    }
}
