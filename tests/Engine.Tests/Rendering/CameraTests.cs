/*
 * Checks that a camera's conversions between world, screen and viewport agree with each other, and
 * that DrawList orders and drops renderers as expected for that camera. The expected values rest
 * on a headless screen of 640 by 960 and on the default orthographic half-height of 5.
 */
namespace Engine.Tests;

/// <summary>Projection, viewports and the order of drawing.</summary>
public sealed class CameraTests : EngineTest
{
    private readonly Camera camera;

    public CameraTests() => camera = new SceneObject("Camera").AddComponent<Camera>();

    [Theory]
    [InlineData(true, -10)]
    [InlineData(false, 0.3f)]
    public void ScreenPointsAndRaysAgreeForATiltedCamera(bool orthographic, float near)
    {
        (camera.Orthographic, camera.NearClip, camera.FarClip) = (orthographic, near, 200);
        // From height 12 and tilted down by 45 degrees, the camera's centre line meets the ground
        // at z = 12. The spot at (2, 0, 15) is therefore right of and above the middle of the
        // screen.
        camera.Transform.SetLocalPose(new Vector3(0, 12, 0), Quaternion.Euler(new Vector3(45, 0, 0)));
        var spot = new Vector3(2, 0, 15);

        Vector3 onScreen = camera.WorldToScreenPoint(spot);
        Ray ray = camera.ScreenPointToRay(onScreen);

        Assert.True(onScreen is { X: > 320, Y: > 480 });
        Assert.True(Vector3.Distance(spot, ray.GetPoint(Vector3.Distance(ray.Origin, spot))) < 0.01f);
        // This works only because WorldToScreenPoint keeps the depth in Z, which the way back
        // needs.
        Assert.True(Vector3.Distance(spot, camera.ScreenToWorldPoint(onScreen)) < 0.01f);
        Assert.Equal(near, camera.WorldToViewportPoint(ray.Origin).Z, 0.001f);
    }

    [Fact]
    public void AspectFollowsTheVisiblePartOfTheViewportUntilItIsSet()
    {
        // Half of the width lies off the screen, so the visible part is 320 by 480.
        camera.Viewport = new Rect(-0.5f, 0, 1, 0.5f);
        Assert.Equal(320f / 480, camera.Aspect);

        (camera.Aspect, camera.Orthographic) = (2, true);
        // The half-height of 5 times the aspect of 2 puts the right edge at x = 10.
        Assert.Equal(10, camera.ViewportPointToRay(Vector3.One).Origin.X, 0.001f);
    }

    [Fact]
    public void DrawingGoesByQueueThenFarToNearThenTreeOrderAndSkipsWhatCannotBeSeen()
    {
        (camera.Orthographic, camera.CullingMask) = (true, Layers.Mask(Layers.Default));
        Transform root = new SceneObject().Transform;
        Show("near", root, new(0, 0, 2));
        // With a local position of zero the child is exactly as deep as its parent, so only tree
        // order can separate them.
        Show("child", Show("parent", root, new(0, 0, 5)).Transform, Vector3.Zero);
        Show("sibling", root, new(1, 0, 5));
        Show("early queue", root, new(0, 0, 1)).Material.RenderQueue = RenderQueue.Transparent - 1;
        Show("parked", root, new(float.MaxValue, 0, 5));
        Show("aside", root, new(20, 0, 5));
        Show("other layer", root, new(0, 0, 5)).SceneObject.Layer = Layers.Water;
        Show("disabled", root, new(0, 0, 5)).Enabled = false;

        var list = new DrawList();
        list.Gather();
        // The lower queue wins even though that object is nearest. Then come the three at depth 5
        // in tree order, and the one at depth 2 last. The other four are parked, out of view, on a
        // masked layer or disabled.
        Assert.Equal(
            ["early queue", "parent", "child", "sibling", "near"], list.For(camera).ToArray().Select(item => item.Renderer.Name));
    }

    private static MeshRenderer Show(string name, Transform parent, Vector3 position)
    {
        var mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.Up, Vector3.Right], Triangles = [0, 1, 2] };
        MeshRenderer renderer = MeshRenderer.AddTo(new SceneObject(name, parent), mesh, new Material("Kivo/GUI/Transparent"));
        renderer.Transform.LocalPosition = position;
        return renderer;
    }
}
