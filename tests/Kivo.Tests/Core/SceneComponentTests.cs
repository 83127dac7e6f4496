/*
 * Checks small components that act on their own once placed: a position pin, a curved move, a
 * camera list, a private material and a particle floor. Make builds an object with the component
 * and sets its fields, and a Step then gives the component a frame in which to act. The tests read
 * the outcome from transforms, materials or static lists.
 */
namespace Kivo.Tests;

/// <summary>The single-purpose components that a scene may place.</summary>
public sealed class SceneComponentTests : FrameworkTest
{
    [Fact]
    public void OnlyTheChosenAxesArePinned()
    {
        LateForcePos pin = Make<LateForcePos>(made => (made.forcePos, made.setY) = (new Vector3(1, 2, 3), false));
        // Setting all three axes to 9 shows which are overwritten: y is switched off and keeps its
        // 9.
        pin.Transform.LocalPosition = new Vector3(9);
        Step();
        AssertNear(new Vector3(1, 9, 3), pin.Transform.LocalPosition);
    }

    [Theory]
    [InlineData(0.25f, 20f)]
    [InlineData(1f, 30f)]
    public void AMoveFollowsItsCurveAndNeverOvershoots(float seconds, float x)
    {
        (SceneObject start, SceneObject target) = (new("Start"), new("Target"));
        (start.Transform.Position, target.Transform.Position) = (Vector3.Right * 10, Vector3.Right * 30);
        // The curve climbs to 2 within one second. At 0.25 it gives 0.5, so x is 10 + 0.5 * 20 =
        // 20; at 1 it gives 2, which is held to 1, so x stops at 30.
        LerpFromAnotherObject mover = Make<LerpFromAnotherObject>(
            made => (made.StartPosition, made.Target, made.red) = (start, target, KeyCurve.Linear((0, 0), (1, 2))));
        AssertNear(start.Transform.Position, mover.Transform.Position);

        // The move reads its time from the TimeModifier on the same object, so the test can set
        // the moment without playing up to it.
        mover.GetComponent<TimeModifier>()!.SetLocalTime(seconds);
        Step();
        AssertNear(Vector3.Right * x, mover.Transform.Position);
    }

    [Fact]
    public void ACameraProxyIsListedWhileItIsEnabled()
    {
        (CameraProxy first, CameraProxy second) = (Make<CameraProxy>(), Make<CameraProxy>());
        // Disabling takes a proxy off the list just as destroying it does, so the count falls to
        // zero at the end.
        first.Enabled = false;
        Assert.Equal([second], CameraProxy.GlobalActiveList);

        second.SceneObject.DestroyNow();
        Assert.Equal(0, CameraProxy.GlobalProxyListSize());
    }

    [Fact]
    public void ARendererIsGivenItsOwnMaterial()
    {
        var shared = new Material(UIMaterialManager.TransparentShaderName);
        MeshRenderer renderer = Make<MeshRenderer>(made => made.SharedMaterial = shared);
        MakeMaterialUnique owner = renderer.SceneObject.AddComponent<MakeMaterialUnique>();
        Step();
        Assert.NotSame(shared, owner.mat);
        Assert.Same(owner.mat, renderer.SharedMaterial);
    }

    [Fact]
    public void ParticlesGetALevelFloorWhereverTheirEmitterIs()
    {
        ParticleEmitter emitter = Make<ParticleEmitter>();
        (emitter.Transform.Position, emitter.Transform.Rotation) = (new Vector3(4), Quaternion.Euler(90, 0, 0));
        emitter.SceneObject.AddComponent<SetParticleCollision>();
        Step();

        // The floor is a child of the emitter but ignores its place and tilt: it lies at a fixed
        // world position and faces straight up.
        Transform floor = emitter.Transform.Find("Collider")!;
        Assert.Same(floor, emitter.CollisionPlane);
        AssertNear(new Vector3(0, 0, 5), floor.Position);
        AssertNear(Vector3.Up, floor.Up);
    }
}
