/*
 * Tests components that animate or orient an object, by their visible results on one quad. xUnit
 * builds a new instance for every fact and theory row, so each starts with a fresh white-tinted
 * quad. A test hangs its component on the quad's own object through Add, lets frames or seconds
 * pass, then reads back the quad's material, transform or active flag.
 */
using Engine.Tests;
using Fieldora.Scenes;

namespace Fieldora.Tests;

/// <summary>The effects that move an object or write to its material.</summary>
[Collection(InProcess.Collection)]
public sealed class ObjectEffectTests : EngineTest
{
    private readonly Renderer quad;

    public ObjectEffectTests() => quad = Shapes.Show("Quad", null, new Mesh(), Materials.Tinted(Colour.White));

    /// <summary>
    /// The scale of 0.25 makes a grid of four by four, read from the top row, where v is 0.75. The
    /// rows fit six frames to a cell: 21 frames reach cell 3, 25 reach cell 4, which wraps to 0
    /// when there are four, and 33 reach cell 5, the second cell of the second row.
    /// </summary>
    [Theory]
    [InlineData(21, 0.75f, 0.75f, 4)]
    [InlineData(25, 0, 0.75f, 4)]
    [InlineData(33, 0.25f, 0.5f, 8)]
    public void ASheetStepsThroughItsCellsRowByRowAndWraps(int frames, float u, float v, int cells)
    {
        Add<SpriteSheetNG>(sheet => sheet.totalCells = cells);
        Step(frames);
        Assert.Equal((new Vector2(u, v), new Vector2(0.25f)), (quad.Material.MainTextureOffset, quad.Material.MainTextureScale));
    }

    [Fact]
    public void AScaleInDepthScrollsTheSheenAndRepeatsAPathsTexture()
    {
        Add<HUD_UseZScroll>(sheen => sheen.SheenColor = Colour.Red);
        Add<PathUV>(path => path.scaler = quad.SceneObject);
        // The scale changes only after both effects are in place, so they have to read it later
        // than that. A depth of 5 reaches the sheen unchanged but gives the path three repeats.
        quad.Transform.LocalScale = new Vector3(1, 1, 5);
        Step(2);

        Assert.Equal((Colour.Red, 5), (quad.Material.GetColour("_SheenColor"), quad.Material.GetFloat("_SheenScroll")));
        Assert.Equal(new Vector2(3, 1), quad.Material.MainTextureScale);
    }

    [Theory]
    [InlineData(30, 0.0125f)]
    [InlineData(90, 0.975f)]
    [InlineData(180, 0.025f)]
    public void APulseFlipsBetweenTheEndsOfItsRange(int frames, float blend)
    {
        // With black and white as the ends, the green channel is the blend itself: 0 at the first
        // colour, 1 at the second.
        Add<HUD_ColourPulse>(pulse => (pulse.ColorRangeStart1, pulse.ColorRangeStart2) = (Colour.Black, Colour.White));
        Step(frames);
        Assert.Equal(blend, quad.Material.GetColour("_TintColor").G, 0.0001f);
    }

    [Theory]
    [InlineData(5, 2, 0.4f)]
    [InlineData(0, 1, 0.95f)]
    [InlineData(12, 3, 0)]
    [InlineData(12, 5, 0.95f)]
    public void ACubeTakesItsPlaceOnTheRingAndShrinksInItsTurn(float index, int frames, float size)
    {
        Add<HUD_CubeScalar>(cube => (cube.index, cube.distance, cube.angle, cube.angle2) = (index, 2, 90, 180));
        Step(frames);

        // Place and tilt are the same in all four rows, so neither may depend on the index or the
        // frame; only the size does.
        AssertNear(new Vector3(5, 0, 0), quad.Transform.Position);
        AssertNear(Vector3.Down, quad.Transform.Up);
        AssertNear(new Vector3(size), quad.Transform.LocalScale);
    }

    [Fact]
    public void ABillboardFacesAgainstTheViewAndSharesItsUp()
    {
        Camera camera = new SceneObject("Camera").AddComponent<Camera>();
        // A quarter turn about X points the camera straight down with its up along the world's
        // forward, hence the two directions expected of the quad.
        camera.Transform.Rotation = Quaternion.Euler(90, 0, 0);
        Add<Billboard>(board => board.cam = camera);
        Step();

        AssertNear(Vector3.Up, quad.Transform.Forward);
        AssertNear(Vector3.Forward, quad.Transform.Up);
    }

    [Fact]
    public void TheRadarLaysAQuadRoundEachMarkerButNeverShows()
    {
        Radar radar = Add<Radar>(made => (made.markerSize, made.plrPosScale) = (1, new Vector3(0.5f, 0, 0.25f)));
        quad.Transform.Position = new Vector3(20, 3, 80);
        (int vertex, int index) = (4, 6);
        radar.AddQuad(quad.SceneObject, Colour.Red, ref vertex, ref index);
        Step();

        // The position times the scale is (10, 0, 20); the expected corners lie one marker size to
        // each side of half of that, (5, 0, 10). The height of 3 vanishes because its scale is 0.
        Assert.Equal([new(4, 0, 11), new(6, 0, 11), new(6, 0, 9), new(4, 0, 9)], radar.verts[4..vertex]);
        Assert.Equal([4, 5, 6, 4, 6, 7], radar.tris[6..index]);
        Assert.False(quad.SceneObject.ActiveSelf);
    }

    [Fact]
    public void AFadeOutStaysOpaqueAndAFadeInEndsClear()
    {
        Fader fader = Add<Fader>(_ => { });
        (Fader.State Wanted, float Seconds, float Alpha, Fader.State Then, bool Fading)[] steps =
        [
            (Fader.State.None, 0.1f, 0, Fader.State.None, false),
            (Fader.State.Out, 1, 0.5f, Fader.State.Out, true),
            (Fader.State.Out, 2, 1, Fader.State.Out, false),
            (Fader.State.In, 0.5f, 0.75f, Fader.State.In, true),
            (Fader.State.In, 2, 0, Fader.State.None, false),
        ];

        foreach (var step in steps)
        {
            fader.state = step.Wanted;
            Play(step.Seconds);
            Assert.Equal(step.Alpha, quad.Material.Colour.A, 0.01f);
            Assert.Equal((step.Then, step.Fading), (fader.state, fader.fading));
        }
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.Equal(0, Vector3.Distance(expected, actual), 0.001f);

    private T Add<T>(Action<T> author)
        where T : Component, new() => quad.SceneObject.AddComponent(author);
}
