/*
 * Fires rays at colliders and moves a small ball among them, then checks the hits and the contacts
 * reported. The constructor builds the ball from a sphere collider, a ContactProbe and a Recorder;
 * tests move it with Visit, which takes one frame for each place. The Recorder keeps the callbacks
 * in the order they arrive, so a test can compare whole sequences. Rays are asked of Collisions
 * directly, with no frame in between.
 */
namespace Engine.Tests;

/// <summary>Rays and probes against each shape of collider.</summary>
public sealed class CollisionTests : EngineTest
{
    private const float BallRadius = 0.25f;

    private readonly ContactProbe probe;
    private readonly Recorder ball;

    public CollisionTests()
    {
        var proxy = new SceneObject("Ball") { Layer = Layers.Water };
        // This is out of reach of the rays: those from z = -5 point away from it, and the 20-unit
        // ones from z = 10 stop at z = -10.
        proxy.Transform.Position = new Vector3(0, 0, -50);
        proxy.AddComponent<SphereCollider>().Radius = BallRadius;
        probe = proxy.AddComponent<ContactProbe>();
        ball = proxy.AddComponent<Recorder>();
    }

    /// <summary>
    /// The expected distances follow from the default sizes. A ray from z = -5 meets a surface at z
    /// = -0.5 after 4.5. At height 0.8 it meets the capsule's round cap, 0.3 above the cap's
    /// centre, where the surface is √(0.25 - 0.09) = 0.4 deep, hence 4.6. A null row is a miss.
    /// </summary>
    [Theory]
    [InlineData(typeof(SphereCollider), 0, 4.5f)]
    [InlineData(typeof(SphereCollider), 0.6f, null)]
    [InlineData(typeof(CapsuleCollider), 0.4f, 4.5f)]
    [InlineData(typeof(CapsuleCollider), 0.8f, 4.6f)]
    [InlineData(typeof(CapsuleCollider), 1.1f, null)]
    [InlineData(typeof(BoxCollider), 0.4f, 4.5f)]
    [InlineData(typeof(BoxCollider), 0.6f, null)]
    public void RaysMeetTheSurfaceOfEachShape(Type shape, float height, float? distance)
    {
        new SceneObject().AddComponent(shape);
        bool found = Collisions.Raycast(new Vector3(0, height, -5), Vector3.Forward, out RayHit hit);
        Assert.Equal(distance, found ? MathF.Round(hit.Distance, 3) : null);
        // The normal has to face the ray. The limit leaves room for the capsule's cap, where the
        // normal's Z is -0.8.
        Assert.True(!found || hit.Normal.Z < -0.7f);
    }

    [Fact]
    public void RaysHonourMaskRangeAndSwitchAndSeeAMoveAtOnce()
    {
        MeshCollider wall = Wall();
        Collider post = new SceneObject { Layer = Layers.Game }.AddComponent<CapsuleCollider>();
        post.IsTrigger = true;
        post.Transform.Position = new Vector3(0, 0, 3);
        var ray = new Ray(new Vector3(0, 0, 10), Vector3.Back);

        // The post at z = 3 comes before the wall at z = 0 because hits are ordered from the ray's
        // origin. Being a trigger does not hide it.
        Assert.Equal([post, wall], Collisions.RaycastAll(ray, 20).Select(hit => hit.Collider));
        Assert.True(Collisions.Raycast(ray, out RayHit fromBehind, 20, Layers.Mask(Layers.Default)));
        // The wall's triangles are clockwise seen from negative z, yet a ray from the other side
        // hits too, with the normal turned towards where it came from.
        Assert.Equal(Vector3.Forward, fromBehind.Normal);

        // The wall is now 21 from the ray's origin, just out of range. No frame is stepped, so the
        // query itself has to notice the move.
        wall.Transform.Position = new Vector3(0, 0, -11);
        post.Enabled = false;
        Assert.Empty(Collisions.RaycastAll(ray, 20));
    }

    [Fact]
    public void ProbeIsPushedOutBeforeBothSidesHearOfBeginAndStay()
    {
        var body = new SceneObject("Body");
        body.AddComponent<CapsuleCollider>();
        Recorder other = body.AddComponent<Recorder>();
        // The radii add up to 0.5 + 0.25 = 0.75, so the ball overlaps at 0.6 and is pushed out to
        // 0.75. The second visit overlaps again and gives the stay; at 0.9 it is clear and nothing
        // is reported.
        Visit(new Vector3(0.6f, 0, 0), new Vector3(0.6f, 0, 0), new Vector3(0.9f, 0, 0));

        Assert.Equal(["begin Body", "stay Body"], ball.Reports);
        Assert.Equal(["begin Ball", "stay Ball"], other.Reports);
        Assert.Equal(Vector3.Right, ball.Normal);
        Assert.Equal(0.75f, ball.PositionAtContact.X, 0.01f);
    }

    [Fact]
    public void FastProbeComesOutOfAWallOnTheSideItCameFromButAJumpCrossesNothing()
    {
        Wall();
        // At -0.3 the ball is just short of the wall and at 0.55 it is wholly past it, so testing
        // the end position alone would find no overlap. The way travelled decides the side it is
        // put back on.
        Visit(new Vector3(0, 0, -0.3f), new Vector3(0, 0, 0.55f));
        Assert.Equal(Vector3.Back, ball.Normal);
        Assert.Equal(-BallRadius, probe.Position.Z, 0.01f);

        // A move of about 20 units counts as a jump, so the wall in between adds no second report.
        Visit(new Vector3(0, 0, 20));
        Assert.Single(ball.Reports);
    }

    [Theory]
    [InlineData(true, new[] { "enter Area", "inside Area", "exit Area" })]
    [InlineData(false, new[] { "begin Area", "stay Area" })]
    public void TriggersAndAreasReportWithoutPushing(bool trigger, string[] reports)
    {
        // Both flags change together: the first row is a trigger that is also marked solid, the
        // second is neither. The ball rests at the box's centre in both cases and must not be
        // pushed.
        new SceneObject("Area").AddComponent<BoxCollider>(box => (box.IsTrigger, box.IsSolid) = (trigger, trigger));
        Visit(Vector3.Zero, Vector3.Zero);
        Assert.Equal(Vector3.Zero, probe.Position);

        Visit(new Vector3(3, 0, 0));
        Assert.Equal(reports, ball.Reports);
    }

    [Fact]
    public void ParkedThingsTouchNothing()
    {
        Collider[] parked =
            [Wall(), new SceneObject().AddComponent<CapsuleCollider>(), new SceneObject().AddComponent<BoxCollider>()];
        Array.ForEach(parked, collider => collider.Transform.Position = new Vector3(float.MaxValue, 0, 0));
        // The second visit takes the ball to the very place where the colliders are parked. Even
        // there nothing may touch, and no overflow may turn into a contact.
        Visit(Vector3.Zero, new Vector3(float.MaxValue, 0, 0), Vector3.Zero);

        Assert.Empty(ball.Reports);
        Assert.Empty(Collisions.RaycastAll(new Ray(new Vector3(1, 0, 0), Vector3.Right), 100));
    }

    /// <summary>
    /// Gives a 10 by 10 square in the plane z = 0, made of two triangles with no thickness.
    /// </summary>
    private static MeshCollider Wall() => new SceneObject("Wall").AddComponent<MeshCollider>(wall =>
        wall.Mesh =
            new Mesh { Vertices = [new(-5, -5, 0), new(-5, 5, 0), new(5, 5, 0), new(5, -5, 0)], Triangles = [0, 1, 2, 0, 2, 3] });

    /// <summary>
    /// Each place gets its own frame, so naming the same place twice is how a test gets a stay
    /// after a begin.
    /// </summary>
    private void Visit(params Vector3[] places)
    {
        foreach (Vector3 place in places)
        {
            probe.MovePosition(place);
            Step();
        }
    }

    private sealed class Recorder : Behaviour
    {
        public List<string> Reports { get; } = [];

        public Vector3 Normal { get; private set; }

        /// <summary>
        /// Taken inside the callback, so it shows whether the push had already been applied when
        /// the contact was reported.
        /// </summary>
        public Vector3 PositionAtContact { get; private set; }

        protected override void OnContactBegin(Contact contact)
        {
            Reports.Add($"begin {contact.SceneObject.Name}");
            (Normal, PositionAtContact) = (contact.Normal, Transform.Position);
        }

        protected override void OnContactStay(Contact contact) => Reports.Add($"stay {contact.SceneObject.Name}");

        protected override void OnTriggerEnter(Collider other) => Reports.Add($"enter {other.Name}");

        protected override void OnTriggerStay(Collider other) => Reports.Add($"inside {other.Name}");

        protected override void OnTriggerExit(Collider other) => Reports.Add($"exit {other.Name}");
    }
}
