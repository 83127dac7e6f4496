namespace Fieldora.Scenes;

/// <summary>
/// One attitude of a footballer, in degrees, written as changes to another: <c>Stand.Bend(20).RightLeg(70, knee: 10)</c>.
/// Heights are never given: his lowest point rests on the ground, unless he hops.
/// </summary>
internal readonly record struct Pose(
    Pose.Turn Whole, Pose.Turn Spine, Pose.Turn Neck, Pose.Arm ArmL, Pose.Arm ArmR, Pose.Leg LegL, Pose.Leg LegR, Vector3 Offset)
{
    /// <summary>The same pose with left and right swapped.</summary>
    public Pose Mirrored =>
        new(Whole.Mirrored, Spine.Mirrored, Neck.Mirrored, ArmR, ArmL, LegR, LegL, Offset with { X = -Offset.X });

    /// <summary>Turns the whole body: tipping it forward, spinning it to his right and rolling it to his right.</summary>
    public Pose Tip(float forward, float spin = 0, float roll = 0) => this with { Whole = new(forward, spin, roll) };

    public Pose Spin(float degrees) => this with { Whole = Whole with { Right = degrees } };

    public Pose Bend(float forward, float twist = 0, float side = 0) => this with { Spine = new(forward, twist, side) };

    public Pose Look(float down, float right = 0, float tilt = 0) => this with { Neck = new(down, right, tilt) };

    public Pose LeftArm(float forward, float wide = 8, float elbow = 10, float inward = 0, float reach = 0) =>
        this with { ArmL = new(forward, wide, elbow, inward, reach) };

    public Pose RightArm(float forward, float wide = 8, float elbow = 10, float inward = 0, float reach = 0) =>
        this with { ArmR = new(forward, wide, elbow, inward, reach) };

    public Pose Arms(float forward, float wide = 8, float elbow = 10, float inward = 0, float reach = 0) =>
        LeftArm(forward, wide, elbow, inward, reach).RightArm(forward, wide, elbow, inward, reach);

    public Pose LeftLeg(float forward, float knee = 0, float wide = 3, float toe = 0, float splay = 0) =>
        this with { LegL = new(forward, knee, wide, toe, splay) };

    public Pose RightLeg(float forward, float knee = 0, float wide = 3, float toe = 0, float splay = 0) =>
        this with { LegR = new(forward, knee, wide, toe, splay) };

    public Pose Legs(float forward, float knee = 0, float wide = 3, float toe = 0, float splay = 0) =>
        LeftLeg(forward, knee, wide, toe, splay).RightLeg(forward, knee, wide, toe, splay);

    /// <summary>Bends both knees, keeping the feet under him.</summary>
    public Pose Crouch(float degrees, float wide = 8) => Legs(degrees + Whole.Forward, 2 * degrees, wide, splay: wide);

    public Pose Hop(float height) => this with { Offset = Offset with { Y = height } };

    public Pose Shift(float right, float ahead = 0) => this with { Offset = new(right, Offset.Y, ahead) };

    internal readonly record struct Turn(float Forward, float Right, float Roll)
    {
        public Turn Mirrored => new(Forward, -Right, -Roll);

        public Quaternion Rotation => Quaternion.Euler(new Vector3(Forward, Right, -Roll));
    }

    /// <summary>
    /// Forward 90 points ahead and 180 up; inward turns the elbow's bend across the body; reach 1 is a cartoon stretch.
    /// </summary>
    internal readonly record struct Arm(float Forward, float Wide, float Elbow, float Inward, float Reach);

    /// <summary>The ankle keeps the foot as level as it can, and toe points it down from there.</summary>
    internal readonly record struct Leg(float Forward, float Knee, float Wide, float Toe, float Splay);
}
