/*
 * Keeps where the player faces and where he looks. The facing is plrCurAng, an angle on the pitch
 * plane that TurnTowards changes at a limited rate and SetModelRotation applies to the model.
 * SetLookAt chooses what he looks at, and updateHeadTracking splits the turn towards it between
 * head and upper body, relative to the facing. Facing angles grow from +x towards +z while yaw
 * grows the other way, so converting between them flips the sign.
 */
namespace Fieldora;

public partial class Player
{
    public LookAtModes lookAtMode;
    public Vector3 lookPos;
    public Vector3 plrFwdVec;

    /// <summary>The yaw of the head and of the upper body, in degrees.</summary>
    public float headAng;
    public float bodyAng;
    public Transform? headTransform;
    public Transform? bodyTransform;

    public enum LookAtModes { Off, Ball, Position }

    /// <summary>The facing in degrees: 0 along +x, 90 along +z.</summary>
    public float plrCurAng { get; set; }

    private Vector3 LookPoint => lookAtMode == LookAtModes.Ball ? Ball.Position : lookPos;

    private float AngleTowardsOtherEnd => teamThis.endDefend == 1 ? 90 : 270;

    public Vector3 FacingVec() => DirectionOf(plrCurAng);

    /// <summary>
    /// A facing of 90, along +z, gives a yaw of 0, and a facing of 0, along +x, gives 90.
    /// </summary>
    public void SetModelRotation() => Rotation = Yaw(90 - plrCurAng);

    public void SetLookAt(LookAtModes mode, Vector3 pos = default)
    {
        lookAtMode = mode;
        lookPos = pos;
    }

    /// <summary>Turns the head, and beyond a point the upper body, towards what he looks at.</summary>
    public void updateHeadTracking(bool snap)
    {
        if (headTransform is null || bodyTransform is null)
        {
            return;
        }

        // Read before lookAtMode is switched off below, which would make it false.
        bool watchingOwnFeet = iHaveBall && lookAtMode == LookAtModes.Ball;
        bool despairing = IsDespairAnim(animState);
        if (watchingOwnFeet || despairing || animState == AnimStates.FoulGeneric)
        {
            lookAtMode = LookAtModes.Off;
        }

        // The head and body rotations are left untouched here, so a despairing clip keeps its own
        // pose.
        if (despairing && !watchingOwnFeet)
        {
            return;
        }

        (float head, float body) = lookAtMode == LookAtModes.Off ? (0, 0) : ShareTurn(LookPoint - headTransform.Position);
        // With looking switched off the goal is 0, so the head eases back to the front instead of
        // jumping. The fraction applies per call, not per second.
        headAng = snap ? head : TurnPartWay(headAng, head, Match.plrHeadRotInterp);
        bodyAng = snap ? body : TurnPartWay(bodyAng, body, Match.plrBodyRotInterp);
        headTransform.LocalRotation = Yaw(headAng);
        bodyTransform.LocalRotation = Yaw(bodyAng);
    }

    /// <summary>The facing angle of a direction.</summary>
    private static float AngleOf(Vector3 direction) => MathF.Atan2(direction.Z, direction.X) * Maths.Rad2Deg;

    private static Vector3 DirectionOf(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle * Maths.Deg2Rad);
        return new Vector3(cos, 0, sin);
    }

    private static Quaternion Yaw(float degrees) => Quaternion.AngleAxis(degrees, Vector3.Up);

    /// <summary>
    /// Takes the short way round and wraps the result: three quarters of the way from 170 to -170
    /// is 185, returned as -175.
    /// </summary>
    private static float TurnPartWay(float from, float to, float fraction) =>
        Maths.DeltaAngle(0, from + Maths.DeltaAngle(from, to) * fraction);

    private (float Head, float Body) ShareTurn(Vector3 towards)
    {
        // The facing comes second because yaw runs against it.
        float turn = Maths.DeltaAngle(AngleOf(towards), plrCurAng);
        float amount = MathF.Abs(turn);
        float beyondComfort = MathF.Max(0, amount - Match.plrBodyRotHeadMin);
        // Past the comfort angle the head takes half of the excess and the body the rest. With a
        // comfort angle of 40, a turn of 60 gives 50 and 10; a head limit of 45 would make it 45
        // and 15, within the body's own limit.
        float head = MathF.Min(amount - beyondComfort * 0.5f, Match.plrMaxHeadRot);
        float body = beyondComfort > 0 ? MathF.Min(amount - head, Match.plrMaxBodyRot) : 0;
        return turn < 0 ? (-head, -body) : (head, body);
    }

    /// <summary>The facing with which he travels along, or attends to, a direction: reversed while he runs backwards.</summary>
    private float FacingFor(Vector3 direction) => AngleOf(direction) + (animState == AnimStates.MoveBack ? 180 : 0);

    private bool TryGetLookAngle(float minDistanceSq, out float angle)
    {
        // With looking switched off the vector is zero, so the method returns false for a minimum
        // of 0 or more, and the angle must not be used.
        Vector3 towards = lookAtMode == LookAtModes.Off ? Vector3.Zero : (LookPoint - Position).WithY(0);
        angle = FacingFor(towards);
        return towards.LengthSquared() > minDistanceSq;
    }

    private void TurnTowards(float angle, float degreesPerSecond)
    {
        float limit = degreesPerSecond * DeltaTime;
        // plrCurAng is not wrapped and may leave 0 to 360. At 350 with a target of 10 and a limit
        // of 6, it becomes 356.
        plrCurAng += Maths.Clamp(Maths.DeltaAngle(plrCurAng, angle), -limit, limit);
    }
}
