/*
 * Checks how a root sets up and moves the camera that films it, and how its tree is switched off,
 * switched on and carried about. The tests start from the base class's Root and its camera, change
 * one setting, and compare transforms in world units. Some effects need a Step or ForceUpdate,
 * while others, such as a change of WorldHeight, show at once.
 */
namespace Kivo.Tests;

/// <summary>How a root is filmed, and switching its tree off and on.</summary>
public sealed class RootTests : ScreenTest
{
    private Camera Eye => Root.CameraUI!;

    /// <summary>
    /// A scale of 0.025 is 1 / 40, so 640 by 960 becomes 16 by 24.
    /// </summary>
    [Theory]
    [InlineData(640, 960, 16, 24)]
    [InlineData(1200, 600, 30, 15)]
    public void InPerspectiveFortyLayoutUnitsMakeOneOfTheWorld(float width, float height, float worldWidth, float worldHeight)
    {
        (Root.Width, Root.Height, Root.DisplayMode) = (width, height, UIRoot.DisplayModeType.Perspective);
        Step();
        Assert.Equal((worldWidth, worldHeight, new Vector2(0.025f)), (Root.WorldWidth, Root.WorldHeight, Root.Scale));
        Assert.Equal((false, TransparencySort.CustomAxis, -40), (Eye.Orthographic, Eye.SortMode, Eye.Transform.LocalPosition.Z));

        // Setting one world measure changes the scale, so the other one follows in proportion.
        Root.WorldHeight *= 2;
        Assert.Equal((worldWidth * 2, new Vector2(0.05f)), (Root.WorldWidth, Root.Scale));
    }

    /// <summary>
    /// The viewport is pushed back inside the screen, and the camera moves by the same shift
    /// divided by the viewport size and multiplied by the root size. The first case is 0.1 / 1 *
    /// 640 = 64. The second reaches up to 1.25, so it drops by 0.25, which is -0.25 / 0.5 * 960 =
    /// -480.
    /// </summary>
    [Theory]
    [InlineData(-0.1f, 0, 1, 0, 0, 64, 0)]
    [InlineData(0.25f, 0.75f, 0.5f, 0.25f, 0.5f, 0, -480)]
    public void AViewportOffTheScreenComesBackAndItsCameraMovesInstead(
        float x, float y, float size, float fittedX, float fittedY, float movedX, float movedY)
    {
        Vector3 before = Eye.Transform.LocalPosition;
        (Root.ViewportClipAdjust, Eye.Viewport) = (true, new Rect(x, y, size, size));
        Step(2);

        Assert.Equal(new Rect(fittedX, fittedY, size, size), Eye.Viewport);
        AssertNear(new Vector2(movedX, movedY), (Eye.Transform.LocalPosition - before).XY);
    }

    /// <summary>
    /// Switching through the root and through its scene object are mixed on purpose, as either must
    /// undo the other. The last edit shows that the revived tree still responds to changes.
    /// </summary>
    [Fact]
    public void ADeactivatedTreeComesBackWithoutANewLayout()
    {
        var box = AddBox(Page, 100, 40);
        Step();
        Root.Deactivate(setActiveState: true);
        Assert.Empty(UIRoot.ActiveUIRoots);

        Root.SceneObject.SetActive(true);
        Assert.True(box.IsMeasureValid && Root.MeasureQueue.Count == 0);

        Root.SceneObject.SetActive(false);
        Root.Activate(setActiveState: true);
        box.Width = 200;
        Step();
        AssertAt(box, 0, 0, 200, 40);
    }

    /// <summary>
    /// The expected position is the centre of the 640 by 960 root, with y negative because the
    /// world's y points up.
    /// </summary>
    [Fact]
    public void TheRootMovesItsCamerasProxyAndLeavesTheCameraAlone()
    {
        var (camera, rig) = (new SceneObject("Camera").AddComponent<Camera>(), new SceneObject("Rig").Transform);
        camera.SceneObject.AddComponent<UICamera>().TransformProxy = rig;
        Root.CameraUI = camera;
        Root.ForceUpdate();

        Assert.Equal((new Vector3(320, -480, -400), Vector3.Zero), (rig.LocalPosition, camera.Transform.LocalPosition));
    }

    [Fact]
    public void ACameraCarriesARootInFrontOfItUntilItLetsGo()
    {
        var carrier = new SceneObject("Headset").AddComponent<UICamera>();
        var screen = Root.Transform.Parent!;
        Root.Pivot = Vector2.Zero;
        carrier.AttachUIRoot(Root);
        // Attaching twice must leave one attachment, so that a single detach below sets the screen
        // free.
        carrier.AttachUIRoot(Root);
        carrier.Transform.Position = Vector3.Right * 1000;
        Step();
        Assert.Equal((carrier.Transform, new Vector3(1320, 480, 35)), (screen.Parent, Root.Transform.Position));

        carrier.DetatchUIRoot(Root);
        Assert.Null(screen.Parent);
    }
}
