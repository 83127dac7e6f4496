/*
 * Puts camera views and flattened panels on the page built by DrawingTest, then reads back the
 * camera's field of view, distance, scale and target, or the panel's child and mesh. AddView
 * supplies a 200 by 400 view with its camera 200 units in front. A UISimplify panel swaps its
 * content for a single image while it is flattened. Adding an element already runs a frame, so the
 * first assertions can follow directly. UIClipper's stack is static, so the test that pushes areas
 * onto it also resets it.
 */
namespace Kivo.Tests;

/// <summary>Camera views and flattened panels.</summary>
public class ViewTests : DrawingTest
{
    [Fact]
    public void ALockedCameraFitsTheElementsHeight()
    {
        var view = AddView(UIViewport3D.CameraLockType.LockToElement);
        // Half the height over the distance gives the angle: 2 * atan(200 / 200) = 90 degrees.
        // Below, 60 degrees are kept and the distance follows instead: 200 / tan(30) = 346.41.
        Assert.Equal(90, view.ViewCamera!.FieldOfView, 0.01f);

        (view.ViewCamera.FieldOfView, view.CameraLock) = (60, UIViewport3D.CameraLockType.LockToElementKeepFOV);
        FrameLoop.Step();
        Assert.Equal(-346.41f, view.ViewCamera.Transform.LocalPosition.Z, 0.01f);
        Assert.False(view.ViewCamera.Enabled);
        Assert.Same(view.ViewCamera.TargetTexture, MaterialOf(view)!.MainTexture);
    }

    [Fact]
    public void ContentKeepsItsSizeAndPlaceWhileTheViewIsScaledDownToNothing()
    {
        var view = AddView(UIViewport3D.CameraLockType.Free);
        // Undoing a scale of 0 by division would give an infinite or NaN position. The 0.25 after
        // it shows that the camera recovers.
        foreach (float scale in new[] { 0.5f, 0, 0.25f })
        {
            view.Scale = new Vector2(scale);
            view.InvalidateMesh();
            FrameLoop.Step();
            FrameLoop.Step();
            Assert.True(view.ViewCamera!.Transform.Position.AllFinite);
        }

        Assert.Equal(Vector3.One, view.ViewCamera!.Transform.WorldScale);
        Assert.Equal(-200, view.ViewCamera.Transform.Position.Z, 0.01f);
    }

    [Fact]
    public void AViewHalfOffTheScreenShowsTheHalfThatIsOnIt()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        Add<UIViewport>(200, 200, view => (view.ViewCameras, view.Offset) = ([camera], new Vector2(-100, 300)));

        // The view reaches from -100 to 100 across, so its centre lies on the screen's left edge.
        // A point straight ahead of the camera therefore maps to 0, not 0.5.
        Assert.Equal(0, camera.WorldToViewportPoint(new Vector3(0, 0, 10)).X, 0.001f);
    }

    [Fact]
    public void AFlattenedPanelShowsAtOnceAtItsOwnSizeAndRevertsWhenDisabled()
    {
        RestartInHighDefinition();
        var panel = Add<UISimplify>(150, 60);
        var content = AddImage(parent: panel);
        Assert.Equal("Image:Simplified", panel.Child!.Name);
        Assert.False(content.SceneObject.ActiveSelf);
        AssertBox(panel.Child, 0, 0, 300, 120);

        FrameLoop.Step();
        Assert.Equal(new Size(300, 120), panel.Child.DesiredSize);

        panel.SceneObject.SetActive(false);
        Assert.Same(content, panel.Child);
        Assert.True(content.SceneObject.ActiveSelf);
    }

    [Fact]
    public void FlatteningLeavesTheEnclosingClipAreasAsTheyWere()
    {
        // Flattening stays off until the test's own clip areas are on the stack, and Render is
        // then called directly while they are still there.
        var panel = Add<UISimplify>(40, 40, panel => panel.Simplify = false);
        AddImage(parent: AddWindow(30, 10, parent: AddWindow(10, 30, parent: panel)));
        foreach (var corner in new Vector2[] { new(50, 100), new(100, 50) })
        {
            var area = UIClipper.MergeClipAreas(UIClipper.GetClipPolygon(), [.. Quad.Between(Vector2.Zero, corner)]);
            UIClipper.PushClippingInfo(area, UIClipper.ClipMethod.Simple);
        }

        panel.Simplify = true;
        panel.InvalidateRender();
        panel.Render();

        Assert.Equal("Image:Simplified", panel.Child!.Name);
        // Merging 50 by 100 with 100 by 50 leaves 50 by 50. An area of the inner windows left
        // behind, or one popped too many, would show up here.
        Assert.Equal(new Vector2(50, 50), UIClipper.PopClippingInfo().clipRect[2]);
        UIClipper.ResetClippingInfo();
    }

    [Fact]
    public void ACameraThatWasSwitchedOffStaysOffWhenItWouldDrawToTheScreen()
    {
        var view = AddView(UIViewport3D.CameraLockType.Free);
        var camera = new SceneObject("Other", view.Transform).AddComponent<Camera>();
        camera.SceneObject.SetActive(false);

        view.ViewCamera = camera;
        FrameLoop.Step();
        view.RenderMode = UICameraView.RenderModeType.Camera;

        // The component may be enabled because its inactive scene object still keeps it from
        // drawing.
        Assert.Equal((true, false, null), (camera.Enabled, camera.SceneObject.ActiveSelf, camera.TargetTexture));
    }

    [Fact]
    public void APanelWithoutAreaIsNotFlattened()
    {
        var panel = Add<UISimplify>(0, 0);

        // AddText is evaluated first, so the panel has had a frame with its content before Child
        // is read.
        Assert.Same(AddText("", parent: panel), panel.Child);
    }

    [Fact]
    public void AModelKeepsTheDefinitionsScaleWhenShownAgainOrScaled()
    {
        RestartInHighDefinition();
        var holder = Add<UIMesh>(10, 10);
        holder.SceneObject.SetActive(false);
        holder.SceneObject.SetActive(true);
        Assert.Equal(new Vector3(2), holder.Transform.LocalScale);

        holder.Scale = new Vector2(1.5f, 1);
        // The definition's factor of 2 multiplies the element's own scale: 1.5 * 2 = 3 across.
        Assert.Equal(new Vector3(3, 2, 2), holder.Transform.LocalScale);
    }

    private UIViewport3D AddView(UIViewport3D.CameraLockType cameraLock) => Add<UIViewport3D>(200, 400, view =>
    {
        view.ViewCamera = new SceneObject("Camera", view.Transform).AddComponent<Camera>();
        view.ViewCamera.Transform.LocalPosition = new Vector3(0, 0, -200);
        (view.RenderMode, view.CameraLock) = (UICameraView.RenderModeType.RenderTexture, cameraLock);
    });
}
