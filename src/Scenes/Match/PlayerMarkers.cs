/*
 * Builds the marker and the card once, as patterns, and hands them to the match with the two card
 * materials. The marker holds a ring and a star variant of the same three parts, and a pointer
 * with two arrowheads. The card is one mesh whose colour comes from the material it wears.
 */
namespace Fieldora.Scenes;

/// <summary>The marker under the controlled player, and the card above a booked one.</summary>
public static class PlayerMarkers
{
    /// <summary>Faint, so that the ball shows against it. The shape takes its alpha from its scale in z.</summary>
    private const float FillAlpha = 0.125f;

    private static readonly Colour Outline = Colour.Hex(0x35F4FF);

    public static void Build(GameManager match)
    {
        match.currentPlayerMarkerPrefab = BuildControlMarker();
        match.cardIndicatorYellowMat = Materials.Tinted(Palette.Gold);
        match.cardIndicatorRedMat = Materials.Tinted(Palette.Red);
        // The callback reads the yellow material from the match, so that field has to be set
        // before this. A card starts out yellow.
        match.cardIndicatorGo = Template.Build("CardIndicator", card =>
        {
            card.Layer = Layers.Game;
            MeshRenderer.AddTo(card, CardMesh(), match.cardIndicatorYellowMat);
            card.AddComponent<CardIndicator>();
        });
    }

    private static SceneObject BuildControlMarker()
    {
        var marker = new SceneObject("ActivePlayerMarker") { Layer = Layers.Game };
        BuildVariant("Ring", marker.Transform, FlatShapes.Circle, 0.27f);
        BuildVariant("Star", marker.Transform, FlatShapes.Star, 0.38f);

        // The heads begin 0.6 out along z from the pointer's origin, so turning the pointer swings
        // them round the footballer.
        ArrowModel().Show("Arrow", new SceneObject("Pointer", marker.Transform).Transform, Materials.Tinted(Colour.White));
        marker.SetActive(false);
        return marker;
    }

    /// <summary>Two heads; the outer one clears the footballer's own when they point up the screen.</summary>
    private static BoxModel ArrowModel()
    {
        const float Rim = 0.025f;

        var model = new BoxModel();
        Head(start: 0.6f, size: 0.09f);
        Head(start: 0.83f, size: 0.16f);
        return model;

        // The size is half the head's width. The first head's white runs from 0.6 to 0.717 and its
        // shade from 0.575 to 0.757, which leaves a dark rim on all sides and ends short of the
        // second head's shade at 0.805.
        void Head(float start, float size)
        {
            // Both triangles lie at y 0, so the shade goes in first and the white over it.
            Triangle(FlatShapes.Shade, start - Rim, size + 2 * Rim);
            Triangle(Colour.White, start, size);
        }

        void Triangle(Colour colour, float start, float size) =>
            model.Face(colour, new(-size, 0, start), new(0, 0, start + size * 1.3f), new(size, 0, start));
    }

    private static void BuildVariant(string name, Transform marker, Func<float, Vector3[]> outline, float size)
    {
        Transform variant = new SceneObject(name, marker).Transform;
        variant.LocalEulerAngles = FlatShapes.LyingDown;
        variant.LocalScale = FlatShapes.Roundness;
        Material material = Materials.Tinted(Colour.White);
        MeshRenderer fill = new BoxModel().Band(outline, 0, size, Colour.White).Show("Fill", variant, material);
        fill.SceneObject.AddComponent<HUD_UseZAlpha>();
        fill.Transform.LocalScale = new Vector3(1, 1, FillAlpha);
        // The gold band stands clear of the outline: for the ring, the outline ends at 0.329 and
        // the gold runs from 0.367 to 0.4.
        new BoxModel().Band(outline, size * 1.36f, size * 1.48f, Palette.Gold).Show("HasBall", variant, material);
        new BoxModel().RimmedBand(outline, size, size * 1.22f, Outline).Show("Outline", variant, material);
    }

    private static Mesh CardMesh()
    {
        // The offset is baked into the mesh, so the card hangs above and in front of wherever its
        // object is placed.
        Vector3 centre = new(0, 0.6f, -1.4f);
        // The ink panel is 0.05 larger each way and forms the rim; the white one takes on the
        // material's gold or red.
        return new BoxModel()
            .Panel(centre, Vector3.Right * 0.25f, Vector3.Up * 0.33f, Vector3.Back, Palette.Ink)
            .Panel(centre, Vector3.Right * 0.2f, Vector3.Up * 0.28f, Vector3.Back, Colour.White)
            .ToMesh("Card");
    }
}
