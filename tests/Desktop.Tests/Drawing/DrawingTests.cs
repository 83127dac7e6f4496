/*
 * Draws small scenes in a game window and checks single pixels, draw counts, logged errors and
 * allocated bytes. A test builds its scene from the helpers at the end, renders it, then reads the
 * picture or the counters. The base class starts a fresh engine beforehand and fails the test
 * afterwards if an error is still listed, so an expected error has to be cleared.
 */
using Fieldora.Scenes;

namespace Fieldora.Desktop.Tests;

/// <summary>What reaches the pixels: skinning, shadows, render textures and shaders.</summary>
public sealed class DrawingTests : WindowTest
{
    [WindowFact]
    public void SkinnedModelMovesRightAndCastsItsShadowUnderATransparentOverlay()
    {
        Camera view = LookingDown();
        // At 45 degrees the ground receives 1/√2 of the light, so grey times √2 adds 0.5 to the
        // 0.5 of shade: full green in the light, half green in the shadow.
        Light sun = new SceneObject().AddComponent<Light>(light =>
            (light.Shadows, light.Shade, light.Colour) = (ShadowMode.Hard, Colour.Grey, Colour.Grey * MathF.Sqrt(2)));
        sun.Transform.EulerAngles = new Vector3(45, 0, 0);
        new BoxModel().Box(Vector3.Down, new(20, 2, 20), Colour.Green).Show("Ground", null).CastShadows = false;
        SlidingBlock();

        // Clearing depth alone keeps the first camera's colours for the veil to blend with. The
        // veil spans heights -10 to 0, the lower half of the picture.
        Camera overlay = Facing(Layers.KivoUI);
        (overlay.Depth, overlay.Clear) = (1, CameraClear.Depth);
        Transform veil = Sheet(Layers.KivoUI, Materials.Tinted(Colour.Blue.WithAlpha(0.5f))).Transform;
        (veil.LocalPosition, veil.LocalScale) = (new Vector3(0, -5, 1), new Vector3(10, 10, 1));
        // Twenty frames outlast the quarter-second clip, so the block has reached its end pose.
        for (int frame = 0; frame < 20; frame++)
        {
            Window.Step(drawn: false);
        }

        Texture picture = Window.Screenshot();
        // At 96 pixels a unit in a 640 by 960 picture, two units right of centre is 320 + 2 * 96 =
        // 512. Row 500 lies above the veil's edge at 480, row 460 below it. Columns 320 and 128
        // would be red had the block stayed or gone left.
        AssertNear(Colour.Red, picture.GetPixel(512, 500));
        AssertNear(new Colour(0.5f, 0, 0.5f), picture.GetPixel(512, 460));
        AssertNear(Colour.Green, picture.GetPixel(320, 500));
        AssertNear(Colour.Green, picture.GetPixel(128, 500));
        // Light at 45 degrees carries the shadow as far forward as the block is high, from height
        // 2 to z = 2.
        Vector3 shadow = view.WorldToScreenPoint(new Vector3(2, 0, 2));
        AssertNear(new Colour(0, 0.5f, 0), picture.GetPixel((int)shadow.X, (int)shadow.Y));
    }

    [WindowFact]
    public void DisabledCameraRendersOnDemandIntoATextureWithAlphaTheRightWayUp()
    {
        Camera camera = Facing(Layers.Default);
        (camera.Enabled, camera.Background, camera.TargetTexture) = (false, Colour.Clear, new RenderTexture(20, 20));
        // Row 0 is the bottom one, so red must come out low and blue high. Point filtering keeps
        // the two from mixing.
        var halves = Texture.Painted(1, 2, (_, row) => row == 0 ? Colour.Red : Colour.Blue);
        halves.Filter = TextureFilter.Point;
        // The view is 10 units square on 20 pixels: a sheet 5 wide covers columns 5 to 14 and
        // leaves column 1 to the background.
        Sheet(Layers.Default, Materials.Tinted(Colour.White, halves)).Transform.LocalScale = new Vector3(5, 10, 0);

        camera.Render();
        RenderTexture.Active = camera.TargetTexture;
        var copy = new Texture(20, 20);
        copy.ReadPixels(new Rect(0, 0, 20, 20));
        Assert.Equal([Colour.Red, Colour.Blue, Colour.Clear], [copy.GetPixel(10, 2), copy.GetPixel(10, 17), copy.GetPixel(1, 10)]);
    }

    [WindowFact]
    public void EveryShaderCompilesAndABrokenOneIsAnErrorThatNamesIt()
    {
        Facing(Layers.Default);
        foreach (Shader shader in Shader.All)
        {
            Sheet(Layers.Default, new Material(shader));
            Sheet(Layers.Default, new Material(shader) { MainTexture = Shapes.Glow, Keywords = ["VERTEX_COLOUR_ON", "OUTLINE_ON"] })
                .Material.SetColour("_LerpColor", Colour.White);
        }

        Sheet(Layers.Default, new Material(new Shader("Broken", new ShaderDefinition { Source = "unlit", Defines = ["main +"] })));
        // Two steps show that the broken shader is logged once, not once a frame, and that its
        // sheet adds nothing to the draw count.
        Window.Step();
        Window.Step();

        Assert.Equal(2 * Shader.All.Count, Window.DrawCalls);
        Assert.Contains("\"Broken\"", Assert.Single(Errors));
        Errors.Clear();
    }

    [WindowFact]
    public void ASystemDialogKeepsAnyCaptionOnItsButtonAboveTheScene()
    {
        new BakedArt().Register();
        LookingDown();
        SlidingBlock();
        SystemDialogs.ShowMessage("", "No glyph: \u4E16\n\n", ["Unverhältnismäßigkeiten", ""]);
        Window.Step();

        Texture picture = Window.Screenshot();
        (Rect captioned, Rect blank) = (SystemDialogs.Current!.ButtonArea(0), SystemDialogs.Current.ButtonArea(1));
        Colour[] Across(float from, float to) =>
            [.. Enumerable.Range((int)from, (int)(to - from)).Select(x => picture.GetPixel(x, (int)blank.Centre.Y + 4))];

        // The button face has little red, so a red value above 0.7 marks the caption, which must
        // not run on past its own button.
        Assert.Contains(Across(captioned.XMin, captioned.XMax), pixel => pixel.R > 0.7f);
        Assert.DoesNotContain(Across(captioned.XMax, blank.XMax), pixel => pixel.R > 0.7f);
        AssertNear(Palette.Green.Shaded(0.88f), picture.GetPixel((int)blank.Centre.X, (int)blank.Centre.Y + 4));
    }

    [WindowFact]
    public void FramesOfAMovingSceneAllocateNothing()
    {
        LookingDown();
        Stadium.Build(null);
        SlidingBlock();
        new SceneObject().AddComponent<ParticleEmitter>(sparks =>
            (sparks.SharedMaterial, sparks.EmissionRate, sparks.MaxParticles) = (Materials.Sparks, 600, 8));
        new BakedArt().Register();
        SystemDialogs.ShowCard("Title", "Message", 9, _ => { });
        // The array is made beforehand and the assert waits until after the loop, so neither is
        // counted. The first 30 frames may allocate while things warm up.
        long[] allocated = new long[40];
        for (int frame = 0; frame < allocated.Length; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Window.Step();
            allocated[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.All(allocated[^10..], bytes => Assert.Equal(0, bytes));
    }

    /// <summary>
    /// The distance covers all four channels; 0.03 is about 8 steps of 255.
    /// </summary>
    private static void AssertNear(Colour expected, Colour actual) =>
        Assert.True(Vector4.Distance(expected, actual) < 0.03f, $"Expected {expected}, drew {actual}.");

    private static Camera Facing(int layer) =>
        new SceneObject().AddComponent<Camera>(camera => (camera.Orthographic, camera.CullingMask) = (true, Layers.Mask(layer)));

    private static Camera LookingDown()
    {
        Camera camera = Facing(Layers.Default);
        camera.CullingMask |= Layers.Mask(Layers.Game);
        camera.Transform.SetLocalPose(Vector3.Up * 10, Quaternion.Euler(new Vector3(90, 0, 0)));
        return camera;
    }

    private static MeshRenderer Sheet(int layer, Material material)
    {
        MeshRenderer sheet = Shapes.Show("Sheet", null, Shapes.Quad, material);
        (sheet.SceneObject.Layer, sheet.Transform.LocalPosition) = (layer, Vector3.Forward);
        return sheet;
    }

    /// <summary>A red block, two units up, that its clip carries two units to the right on two equally weighted bones.</summary>
    private static void SlidingBlock()
    {
        var model = new SceneObject("Model");
        SkinnedRenderer skin = model.AddComponent<SkinnedRenderer>();
        Mesh mesh = new BoxModel().Box(Vector3.Up * 2, Vector3.One, Colour.Red).ToMesh();
        mesh.Normals = [];
        // Each vertex follows bone 0, which stays, and bone 1, which ends 4 units to the right: (0
        // + 4) / 2 = 2. The order of the transforms in Bind gives these indices, and the clip
        // finds its bone by the name "Sliding".
        mesh.BoneWeights = Enumerable.Repeat(new BoneWeight(0, 0.5f, 1, 0.5f), mesh.VertexCount).ToArray();
        skin.Bind(mesh, new SceneObject("Still", model.Transform).Transform, new SceneObject("Sliding", model.Transform).Transform);
        skin.SharedMaterial = Materials.Lit;
        var graph = new AnimatorGraph();
        graph.Add("Slide", new AnimationClip("Slide", 0.25f).Shift("Sliding", time => Vector3.Right * 4 * time));
        model.AddComponent<Animator>().Graph = graph;
    }
}
