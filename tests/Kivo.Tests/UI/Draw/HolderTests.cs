/*
 * Attaches helper components to elements or scene objects, steps frames and checks the transform,
 * visibility or render queue they produce. Holders pass their scale and visibility on to the
 * models beneath them. The queue components rewrite material draw order, while the camera and
 * rotation components move their object from frame to frame.
 */
namespace Kivo.Tests;

/// <summary>The components that mix 3D objects and special draw orders into a screen.</summary>
public sealed class HolderTests : DrawingTest
{
    [Fact]
    public void AHeldObjectsDepthFollowsItsWidth()
    {
        RestartInHighDefinition();
        var holder = Add<UIGameObject>(10, 10, made => made.Scale = new Vector2(1.5f, 1));
        // The scalar of 2 multiplies the scale to 3 and 2, and depth takes the width's 3.
        Assert.Equal(new Vector3(3, 2, 3), holder.Transform.LocalScale);
    }

    [Theory]
    [InlineData(UIElement.VisibilityType.Hidden)]
    [InlineData(UIElement.VisibilityType.Collapsed)]
    public void AModelHidesAndShowsWithItsHolder(UIElement.VisibilityType hidden)
    {
        var holder = Add<UIMesh>(10, 10);
        var model = new SceneObject("Model", holder.Transform).AddComponent<MeshRenderer>();
        holder.Visibility = hidden;
        // No frame is stepped, so the renderer must be switched within the Visibility setter
        // itself.
        Assert.False(model.Enabled);

        holder.Visibility = UIElement.VisibilityType.Visible;
        Assert.True(model.Enabled);
    }

    /// <summary>
    /// The ZIndex of 5 counts in proportion to the cosine of the turn, whatever its sign: in full
    /// at 0 and 180 degrees, and as 2.5 at 60, which lands on 3303.
    /// </summary>
    [Theory]
    [InlineData(0, 3305)]
    [InlineData(60, 3303)]
    [InlineData(180, 3305)]
    public void ATurningTreeIsOrderedByQueueAsFarAsItFacesTheEye(float turn, int queue)
    {
        var image = AddImage(made => made.ZIndex = 5);
        Root.SceneObject.AddComponent<UIRenderqueue>();
        (Root.Transform.LocalPosition, Root.Rotation) = (new Vector3(0, 0, -200), Vector3.Up * turn);
        FrameLoop.Step();

        Assert.Equal(queue, MaterialOf(image)!.RenderQueue);
    }

    [Theory]
    [InlineData(false, 3500)]
    [InlineData(true, 2000)]
    public void AForcedQueueReachesOthersOnlyThroughASharedMaterial(bool unique, int queueOfOthers)
    {
        var shared = new Material(UIMaterialManager.TransparentShaderName) { RenderQueue = 2000 };
        var renderer = new SceneObject("Model").AddComponent<MeshRenderer>();
        // The forced index 1 is the shared material and index 0 is a copy that must stay at 2000.
        // With makeUnique the renderer gets its own copy at 3500; without it the shared material
        // itself changes, and so do its other users.
        renderer.SharedMaterials = [new Material(shared), shared];
        renderer.SceneObject.AddComponent<UIForceRenderqueue>(
            force => (force.queueIndex, force.materialIndex, force.makeUnique) = (3500, 1, unique));
        FrameLoop.Step();

        Assert.Equal([2000, 3500], renderer.SharedMaterials.Select(material => material!.RenderQueue));
        Assert.Equal(queueOfOthers, shared.RenderQueue);
    }

    [Theory]
    [InlineData(false, -50)]
    [InlineData(true, -60)]
    public void AnObjectKeepsItsDistanceFromAnElementOnceOrForGood(bool continuous, float depth)
    {
        var (element, follower) = (Add<UIElement>(10, 10), new SceneObject("Camera"));
        follower.Transform.LocalPosition = new Vector3(1, 2, -50);
        follower.AddComponent<UIOffsetCamera>(made => (made.lookAtUIElement, made.continuous) = (element, continuous));
        // The distance is taken in this frame, so it has to pass before the element moves.
        FrameLoop.Step();
        element.Transform.LocalPosition = new Vector3(0, 0, -10);
        FrameLoop.Step();

        // The continuous follower goes along to -50 - 10 = -60; the other stays at -50 and
        // deactivates its object once done.
        Assert.Equal((new Vector3(1, 2, depth), continuous), (follower.Transform.LocalPosition, follower.ActiveSelf));
    }

    /// <summary>
    /// The tilt fits 20 * sin(speed * seconds) at 60 frames a second: 47 frames give an angle of
    /// 1.57, a quarter turn and the positive peak, and 141 frames give three quarters and the
    /// negative one.
    /// </summary>
    [Theory]
    [InlineData(47, 20)]
    [InlineData(141, -20)]
    public void AnElementSwingsOnlyAboutTheAxisThatHasASpeed(int frames, float tilt)
    {
        var element = Add<UIElement>(10, 10, made => made.Rotation = new Vector3(0, 0, 7));
        element.SceneObject.AddComponent<UIRotate3D>().speedX = 2;
        for (int frame = 0; frame < frames; frame++)
        {
            FrameLoop.Step();
        }

        AssertNear(new Vector2(tilt, 0), element.Rotation.XY);
        Assert.Equal(7, element.Rotation.Z);
    }
}
