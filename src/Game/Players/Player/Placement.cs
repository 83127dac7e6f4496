namespace Fieldora;

public partial class Player
{
    /// <summary>The target name of a footballer running on to a through ball.</summary>
    public const string ThroughBallTarget = "ThroughBall";

    private const float FarAwaySq = 999999;

    /// <summary>Half the size of the box footballers stay in; x is negative until the first one reads it from the scene.</summary>
    public static Vector3 pitchExtents = new(-999, 0, 0);

    public Vector3 Position
    {
        get => Transform.LocalPosition;
        set => Transform.LocalPosition = value;
    }

    public Quaternion Rotation
    {
        get => Transform.Rotation;
        set => Transform.Rotation = value;
    }

    /// <summary>How far he is off the ground.</summary>
    public float Height
    {
        get => Position.Y;
        set => Position = Position.WithY(value);
    }

    public Vector3 targetPos { get; set; }

    public bool targetReached { get; set; }

    /// <summary>A label by which other code recognises the move he is making.</summary>
    public string targetName { get; set; } = "";

    public Vector3 PositionOrTargetPosition => targetReached ? Position : targetPos;

    public static Vector3 ClampToExtents(Vector3 pos) => Vector3.Clamp(pos, -pitchExtents, pitchExtents);

    public static Vector3 ClampToPitch(Vector3 pos) => new(
        Maths.Clamp(pos.X, -Globals.playingHalfW, Globals.playingHalfW),
        pos.Y,
        Maths.Clamp(pos.Z, -Globals.playingHalfH, Globals.playingHalfH));

    public static bool IsOnPitch(Vector3 pos) =>
        MathF.Abs(pos.X) <= Globals.playingHalfW && MathF.Abs(pos.Z) <= Globals.playingHalfH;

    /// <summary>Whether he stands inside the extents; with <paramref name="fix"/> he is put back when he does not.</summary>
    public bool CheckExtents(bool fix)
    {
        Vector3 clamped = ClampToExtents(Position);
        bool inside = clamped == Position;
        if (!inside && fix)
        {
            Position = clamped;
        }

        return inside;
    }

    public void SetTargetPos(Vector3 pos, string name = "")
    {
        targetPos = pos.WithY(0);
        targetReached = false;
        targetName = name;
    }

    public void SetTargetPosVel(Vector3 pos, float vel, string name = "")
    {
        SetTargetPos(pos, name);
        plrCurSpeed = vel;
    }

    public void SetTargetPosNorm(Vector3 normPos, float vel, string name = "") =>
        SetTargetPosVel(Globals.PitchToWorld(normPos), vel, name);

    public void SetTargetPosBall() => SetTargetPos(Ball.Position, "Ball");

    public void SetPos(Vector3 pos) => Position = pos.WithY(0);

    public void SetPosNorm(Vector3 normPos) => SetPos(Globals.PitchToWorld(normPos));

    /// <summary>Puts him on his target at once, stopped and facing what he looks at.</summary>
    public void SnapToTarget()
    {
        Position = targetPos;
        targetReached = true;
        plrCurSpeed = 0;
        if (TryGetLookAngle(ArrivedDistSq, out float angle))
        {
            plrCurAng = angle;
        }

        plrFwdVec = FacingVec();
        updateHeadTracking(snap: true);
        SetModelRotation();
    }

    public float SqDistXZTo(Vector3 pos) => (pos - Position).WithY(0).LengthSquared();

    public float SqDistXZToBall() => IsDestroyed ? FarAwaySq : SqDistXZTo(Ball.Position);

    public float DistCanMoveTowardsInTime(Vector3 vec, bool abs, float time, out float timeToReach)
    {
        timeToReach = time;
        return def_pursuitSpeed * time;
    }

    private static void FetchPitchExtents()
    {
        if (pitchExtents.X < 0 && SceneObject.Find("PlayerPitchExtents") is { } marker)
        {
            pitchExtents = marker.Transform.Position;
            marker.Destroy();
        }
    }
}
