/*
 * Builds the figure as a tree of named parts, so that moving one carries whatever hangs on it. The
 * root holds the feet and the trunk, the trunk holds the whistle, wings and head, and the head
 * holds the jaw, brows, eyelids and cap. Each part's model is drawn around its own joint, which
 * Part then puts in place. Boxes are given as centre, size and colour, with an optional turn in
 * degrees. CoachClips moves the parts by the names declared here.
 */
namespace Fieldora.Scenes;

/// <summary>
/// The guide's figure: an old puffin in a coach's cap and tracksuit, 2.3 tall, standing on the origin and facing -z.
/// </summary>
public static class CoachModel
{
    /// <summary>
    /// Build and CoachClips share these names, and a part must keep the one its clip asks for.
    /// </summary>
    public const string Root = "Root";
    public const string Trunk = "Trunk";
    public const string Head = "Head";
    public const string Jaw = "Jaw";
    public const string Brows = "Brows";
    public const string Eyelids = "Eyelids";
    public const string Cap = "Cap";
    public const string Whistle = "Whistle";
    public const string WavingWing = "WavingWing";
    public const string ClipboardWing = "ClipboardWing";
    public const string TappingFoot = "TappingFoot";

    private static readonly Colour Feathers = Colour.Hex(0x39456B);
    private static readonly Colour Face = Colour.Hex(0xFFFDF5);
    private static readonly Colour Orange = Colour.Hex(0xFF7A1F);
    private static readonly Colour Silver = Colour.Hex(0xB4BFD6);
    private static readonly Colour Tracksuit = Palette.Red;
    /// <summary>
    /// Multiplies x, and a sideways tilt, to mirror a detail across the face.
    /// </summary>
    private static readonly int[] Sides = [-1, 1];

    public static SceneObject Build(Transform parent)
    {
        var figure = new SceneObject("Coach", parent);
        Transform root = new SceneObject(Root, figure.Transform).Transform;
        // Feet hang on the root, so they stay on the ground when the trunk dips. This one has no
        // shared name because no clip moves it.
        Part("StandingFoot", root, new Vector3(-0.26f, 0, 0.1f), Foot());
        Part(TappingFoot, root, new Vector3(0.26f, 0, 0.1f), Foot());

        // The legs reach up to 0.33 and the trunk starts at 0.24, an overlap that hides the joint
        // when chatter lifts the trunk by 0.025.
        Transform body = Part(Trunk, root, new Vector3(0, 0.24f, 0), Torso());
        Part(Whistle, body, new Vector3(0, 0.92f, -0.47f), WhistleOnCord());
        // The pivot is the shoulder, and the wing's model hangs below it, so a roll swings the
        // whole wing outwards.
        Part(WavingWing, body, new Vector3(0.6f, 0.82f, 0), Wing());
        Part(ClipboardWing, body, new Vector3(-0.6f, 0.82f, 0), WithClipboard(Wing()));

        Transform head = Part(Head, body, new Vector3(0, 0.98f, 0), HeadAndBeak());
        // The hinge is at the back of the beak, so a nod drops the tip.
        Part(Jaw, head, new Vector3(0, 0.22f, -0.42f), LowerBeak());
        Part(Brows, head, new Vector3(0, 0.7f, -0.5f), BushyBrows());
        // At rest the lids' front is at z = -0.39, behind the face at -0.49. The blink brings it
        // to -0.525, just past the eyes at -0.505 and their glints at -0.515.
        Part(Eyelids, head, new Vector3(0, 0.48f, -0.38f), Lids());
        Part(Cap, head, new Vector3(0, 0.84f, 0), PeakedCap());
        return figure;
    }

    /// <summary>
    /// The pivot becomes the part's resting position. Clips use zero for rest, so their shifts are
    /// offsets from it.
    /// </summary>
    private static Transform Part(string name, Transform parent, Vector3 pivot, BoxModel model)
    {
        Transform part = model.Show(name, parent).Transform;
        part.LocalPosition = pivot;
        return part;
    }

    private static BoxModel Foot()
    {
        // The sole is centred at 0.04 and 0.08 high, so it stands exactly on y = 0.
        BoxModel foot = new BoxModel()
            .Box(new(0, 0.18f, -0.08f), new(0.12f, 0.3f, 0.12f), Orange)
            .Box(new(0, 0.04f, -0.2f), new(0.32f, 0.08f, 0.4f), Orange);
        // Toes sit 0.14 apart and are 0.1 wide, which leaves gaps of 0.04, and they reach past the
        // front of the sole.
        for (int toe = -1; toe <= 1; toe++)
        {
            foot.Box(new(toe * 0.14f, 0.05f, -0.42f), new(0.1f, 0.1f, 0.2f), Orange.Shaded(0.92f));
        }

        return foot;
    }

    /// <summary>
    /// Layers stand slightly proud of one another so that their surfaces don't coincide: the pale
    /// front reaches z = -0.49, the tracksuit -0.45. The badge is a square turned by 45 degrees,
    /// and the last box is the tail.
    /// </summary>
    private static BoxModel Torso() => new BoxModel()
        .Bevelled(new(0, 0.5f, 0), new(1.14f, 0.92f, 0.9f), 0.12f, Tracksuit)
        .Bevelled(new(0, 0.42f, -0.24f), new(0.56f, 0.76f, 0.5f), 0.08f, Face)
        .Bevelled(new(0, 0.08f, 0), new(1.02f, 0.16f, 0.8f), 0.04f, Palette.Navy)
        .Bevelled(new(0, 0.96f, 0), new(0.9f, 0.14f, 0.82f), 0.04f, Palette.Gold)
        .Box(new(0.39f, 0.66f, -0.45f), new(0.12f, 0.12f, 0.03f), Palette.Gold, new(0, 0, 45))
        .Box(new(0, 0.2f, 0.55f), new(0.5f, 0.12f, 0.45f), Feathers, new(-25, 0, 0));

    /// <summary>
    /// Both cords run to one point below the pivot, so a roll swings cord and whistle together. The
    /// prism is turned to show its eight-sided end to the front, where the navy hole sits.
    /// </summary>
    private static BoxModel WhistleOnCord() => new BoxModel()
        .Rod(new(-0.22f, 0, 0), new(0, -0.32f, -0.05f), 0.025f, Palette.Blue)
        .Rod(new(0.22f, 0, 0), new(0, -0.32f, -0.05f), 0.025f, Palette.Blue)
        .Prism(new(-0.03f, -0.43f, -0.1f), 0.11f, 0.14f, 8, Palette.Gold, degrees: new(90, 0, 0))
        .Box(new(0.1f, -0.365f, -0.1f), new(0.24f, 0.075f, 0.13f), Palette.Gold)
        .Box(new(-0.03f, -0.43f, -0.17f), new(0.06f, 0.06f, 0.02f), Palette.Navy);

    private static BoxModel Wing()
    {
        BoxModel wing = new BoxModel()
            .Bevelled(new(0, -0.18f, 0), new(0.24f, 0.52f, 0.42f), 0.05f, Tracksuit)
            .Box(new(0, -0.17f, 0), new(0.07f, 0.44f, 0.44f), Face)
            .Box(new(0, -0.45f, 0), new(0.26f, 0.08f, 0.42f), Face);
        // The feathers fan out at -14, 0 and 14 degrees, with the middle one longer.
        for (int feather = -1; feather <= 1; feather++)
        {
            wing.Box(new(feather * 0.085f, -0.6f, 0), new(0.1f, feather == 0 ? 0.34f : 0.26f, 0.3f),
                Feathers, new(0, 0, feather * 14));
        }

        return wing;
    }

    /// <summary>
    /// Adds to the wing it is given and returns that same model, so it needs a wing of its own, not
    /// one shared with the other side.
    /// </summary>
    private static BoxModel WithClipboard(BoxModel wing)
    {
        // Within this block, positions and turns are relative to the tilted board.
        using (wing.At(new Vector3(-0.02f, -0.5f, -0.3f), new Vector3(20, 8, 10)))
        {
            // Each layer comes 0.01 further forward: board to z = -0.02, green sheet to -0.03,
            // markings to -0.04.
            wing.Box(Vector3.Zero, new(0.46f, 0.6f, 0.04f), Colour.Hex(0xB9793C))
                .Box(new(0, -0.02f, -0.02f), new(0.38f, 0.48f, 0.02f), Colour.Hex(0x3FB950))
                .Box(new(0, -0.02f, -0.03f), new(0.38f, 0.02f, 0.02f), Face)
                .Box(new(-0.08f, -0.14f, -0.03f), new(0.06f, 0.06f, 0.02f), Face)
                .Box(new(0.09f, 0.1f, -0.03f), new(0.06f, 0.06f, 0.02f), Palette.Gold)
                .Box(new(0, 0.27f, -0.03f), new(0.18f, 0.09f, 0.05f), Silver);
        }

        return wing;
    }

    /// <summary>
    /// The beak is four boxes that narrow towards the tip, each starting slightly inside the one
    /// before, so no gap shows between them.
    /// </summary>
    private static BoxModel HeadAndBeak()
    {
        BoxModel head = new BoxModel()
            .Bevelled(new(0, 0.44f, 0), new(1.16f, 0.9f, 0.92f), 0.1f, Feathers)
            .Bevelled(new(0, 0.41f, -0.16f), new(1.1f, 0.72f, 0.66f), 0.08f, Face)
            .Box(new(0, 0.37f, -0.53f), new(0.3f, 0.3f, 0.1f), Palette.Gold)
            .Box(new(0, 0.36f, -0.66f), new(0.27f, 0.28f, 0.18f), Orange)
            .Box(new(0, 0.33f, -0.81f), new(0.22f, 0.22f, 0.13f), Palette.Red)
            .Box(new(0, 0.27f, -0.91f), new(0.15f, 0.14f, 0.09f), Palette.Red);
        foreach (int side in Sides)
        {
            // The glint's 0.025 is not multiplied by the side, so both eyes catch the light from
            // the same direction.
            head.Box(new(side * 0.29f, 0.48f, -0.49f), new(0.14f, 0.21f, 0.03f), Palette.Ink)
                .Box(new(side * 0.29f - 0.025f, 0.53f, -0.5f), new(0.055f, 0.06f, 0.03f), Colour.White)
                .Box(new(side * 0.37f, 0.27f, -0.49f), new(0.15f, 0.08f, 0.02f), Colour.Hex(0xFFB3A3))
                .Box(new(side * 0.61f, 0.6f, 0), new(0.2f, 0.12f, 0.3f), Silver, new(0, 0, side * 20))
                .Box(new(side * 0.6f, 0.47f, 0), new(0.16f, 0.1f, 0.26f), Silver, new(0, 0, side * -12));
        }

        return head;
    }

    /// <summary>
    /// The dark lining lies on top of the lower beak, level with the underside of the upper one,
    /// and comes into view as the jaw opens.
    /// </summary>
    private static BoxModel LowerBeak() => new BoxModel()
        .Box(new(0, -0.06f, -0.11f), new(0.29f, 0.13f, 0.1f), Palette.Gold)
        .Box(new(0, -0.06f, -0.28f), new(0.24f, 0.12f, 0.26f), Orange.Shaded(0.88f))
        .Box(new(0, 0, -0.22f), new(0.15f, 0.02f, 0.26f), Colour.Hex(0x8F1F2E));

    private static BoxModel BushyBrows()
    {
        var brows = new BoxModel();
        foreach (int side in Sides)
        {
            brows.Bevelled(new(side * 0.31f, 0, -0.02f), new(0.3f, 0.1f, 0.12f), 0.02f, Silver, new(0, 0, side * 4));
        }

        return brows;
    }

    /// <summary>They rest inside the head, and come forward for a blink.</summary>
    private static BoxModel Lids()
    {
        var lids = new BoxModel();
        foreach (int side in Sides)
        {
            // Slightly larger than the eye, 0.17 by 0.23 against 0.14 by 0.21, so that it covers
            // the eye fully. The dark strip is the line of the closed eye.
            lids.Box(new(side * 0.29f, 0, 0), new(0.17f, 0.23f, 0.02f), Face)
                .Box(new(side * 0.29f, -0.04f, -0.005f), new(0.17f, 0.04f, 0.02f), Palette.Ink);
        }

        return lids;
    }

    /// <summary>
    /// The crown reaches 0.04 below its pivot, over the top of the head, so no gap shows until a
    /// clip lifts the cap.
    /// </summary>
    private static BoxModel PeakedCap() => new BoxModel()
        .Bevelled(new(0, 0.13f, 0), new(1.1f, 0.34f, 0.92f), 0.1f, Palette.Blue)
        .Bevelled(new(0, 0.05f, -0.6f), new(0.92f, 0.07f, 0.46f), 0.02f, Palette.Navy, new(4, 0, 0))
        .Box(new(0, 0.32f, 0), new(0.14f, 0.07f, 0.14f), Palette.Gold)
        .Box(new(0, 0.18f, -0.46f), new(0.13f, 0.13f, 0.04f), Palette.Gold, new(0, 0, 45));
}
