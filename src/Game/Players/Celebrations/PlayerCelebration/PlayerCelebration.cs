/*
 * Init puts a footballer on a path and runs the first segment's script; InitAsFollower, called
 * after it, turns the run into one beside a leader. ManagerUpdate then does one frame: it checks
 * the watched point, advances the clock, eases the speed, leaves the path once the time share T
 * reaches 1, and moves him to the chosen target. Scripts started by path segments, clip events and
 * the watched point write the same fields (steer, move, duration, Timer, runToSeg), so a command
 * takes effect at the next step that reads its field.
 */
namespace Fieldora;

/// <summary>One footballer's goal celebration: a run along a path, or beside a leader, that ends in a move.</summary>
public partial class PlayerCelebration : Component
{
    /// <summary>The footballer's sub-states once the active part is over, and once all of it is.</summary>
    public const int ConcludedSubState = 3;
    public const int CompleteSubState = 4;

    private const float Endless = float.MaxValue;
    private const float RunToArrivalDistance = 1.5f;
    private const float StraightAheadDistance = 2;
    private const int SegmentsOfLongPath = 3;

    /// <summary>Entry 0 plays at the start, entry 1 at the timed change, others by command.</summary>
    public AnimStates[] animStates = [AnimStates.Move];
    public float duration = 10;

    /// <summary>The share of the duration at which entry 1 plays.</summary>
    public float tAnimStateChange = -1;
    public float decelDelay;
    public float decelDuration = 1;
    public EasingFunctions.EaseType decelEaseType;
    public float skidAtSpeedScale = -1;

    /// <summary>Scripts run in order by the clips' events, and by index from other scripts.</summary>
    public string[] events = [];
    public float animTransDuration = 0.2f;
    public string concludeEvent = "";
    public float concludeDist = 5;
    public int complexity;

    private float decelDelayTimer;
    private EaseValue decelEase = new();
    private float decelTimer;
    private bool move;
    private bool steer;
    private float startSpeedScale;
    private float targetSpeedScale;
    private int pathSeg;
    private CelebrationPath.SegCmds? pathSegCmds;
    private bool followerConclude;

    // A place on the path is a segment index plus the share of that segment; -1 is none.
    private float runToSeg;
    private float whenNearSeg;
    private float whenNearSegDist;
    private int whenNearSegEvent;
    private int whenBeyondSeg;

    public enum States { None, Run, AnimStateChange, Decel }

    public Player Plr { get; set; } = null!;

    public CelebrationPath Path { get; set; } = null!;

    public Curve? PathCurve { get; set; }

    public States State { get; set; }

    public float Timer { get; set; }

    public float T { get; set; }

    /// <summary>The share of the full celebration speed that he may run at.</summary>
    public float SpeedScale { get; set; }

    public PlayerCelebration? SrcCelebr { get; set; }

    public Vector3 StartPos { get; set; }

    public Player? FollowPlr { get; set; }

    public float FollowAng { get; set; }

    public float FollowDist { get; set; }

    public int AnimStateInd { get; set; }

    public int Complexity => complexity;

    /// <summary>
    /// Without a curve the path counts as one segment, which still gives places on it an upper
    /// limit.
    /// </summary>
    private int SegmentCount => PathCurve?.NumSegments ?? 1;

    public void Init(Player plr, CelebrationPath path)
    {
        (Plr, Path, StartPos, FollowPlr) = (plr, path, plr.Position, null);
        (State, Timer, T, SpeedScale, AnimStateInd) = (States.Run, 0, 0, 1, 0);
        (move, steer, followerConclude) = (true, true, false);
        (eventIndex, pathSeg, runToSeg, whenNearSeg) = (-1, 0, -1, -1);
        decelEase = new EaseValue(decelEaseType);
        pathSegCmds = path.GetSegCmds(this);
        whenBeyondSeg = path.CheckConclusionRadiusWhenBeyondSeg;
        PathCurve = path.CalcCurve(StartPos);
        // A path duration above 0 replaces the celebration's own, and has to do so before
        // PlayerStateSetNow receives it.
        duration = path.ApproxDuration > 0 ? path.ApproxDuration : duration;

        Skids.DetachSkid(plr);
        plr.aiCtrl.tempInPlayerState = false;
        plr.PlayerStateSetNow(Player.PlayerStates.Celebrate, duration);
        plr.CrossFadeAnimState(animStates[0]);
        plr.SetLookAt(Player.LookAtModes.Off);
        // The script of segment 0 runs last because its commands may change the fields and the
        // state set above.
        onPathSegChanged();
    }

    /// <summary>
    /// Init clears FollowPlr and may set a finite duration, so this must come after it. With the
    /// endless duration T stays near 0, and a follower ends his active part through Conclude unless
    /// a script sets a new time.
    /// </summary>
    public void InitAsFollower(Player followPlr, float followAng, float followDist) =>
        (FollowPlr, FollowAng, FollowDist, duration) = (followPlr, followAng, followDist, Endless);

    /// <summary>One frame of the celebration; false once its time is over.</summary>
    public bool ManagerUpdate(float dt)
    {
        WatchNearPoint();
        Timer += dt;
        // A duration of 0 or less counts as already over, which also avoids the division.
        T = duration > 0 ? Timer / duration : 1;
        UpdateSpeedScale(dt);
        // This comes before ChooseTarget because it clears steer: in the same frame he already
        // heads for the remaining point or straight on.
        bool complete = T >= 1 && EndPathTime();
        Vector3 target = ChooseTarget();
        // Read after ChooseTarget, so a segment script run there can stop or restart movement in
        // this frame.
        if (move)
        {
            Plr.SetTargetPos(target);
            Plr.MoveToTarget();
        }

        return !complete;
    }

    public Vector3 CalcFollowPos()
    {
        if (FollowPlr == null)
        {
            return Vector3.Zero;
        }

        (float sin, float cos) = MathF.SinCos((FollowPlr.plrCurAng + FollowAng) * Maths.Deg2Rad);
        // The angle turns with the leader, and 0 degrees points along positive x. A leader at 90
        // with FollowAng 180 gives 270, so a FollowDist of 2 puts the slot 2 units towards
        // negative z.
        return FollowPlr.Position.WithY(0) + new Vector3(cos, 0, sin) * FollowDist;
    }

    /// <summary>
    /// Splits a place into share and segment: 1.25 is a quarter of the way along segment 1.
    /// </summary>
    private Vector3 PointAt(float place) => PathCurve?.Position(place % 1, (int)place) ?? StartPos;

    private bool IsWithin(float distance, Vector3 point) => Plr.SqDistXZTo(point) <= distance * distance;

    private void WatchNearPoint()
    {
        // With no segment given, a path of three or more segments must first leave segment 0, so a
        // point near the start cannot trigger at once. On a shorter path the limit stays -1 and
        // any segment passes.
        int limit = whenBeyondSeg < 0 && SegmentCount >= SegmentsOfLongPath ? 0 : whenBeyondSeg;
        if (whenNearSeg >= 0 && !Plr.animator.IsInTransition && pathSeg > limit && IsWithin(whenNearSegDist, PointAt(whenNearSeg)))
        {
            handleEvent(whenNearSegEvent);
            whenNearSeg = -1;
        }
    }

    private void changeAnimState(int ind)
    {
        // Asking for the current entry changes neither the clip nor the speed.
        if (ind == AnimStateInd)
        {
            return;
        }

        if (ind >= 0 && ind < animStates.Length)
        {
            AnimStateInd = ind;
            if (!Plr.IsAnimStateCurrentOrPending(animStates[ind]))
            {
                Plr.CrossFadeAnimState(animStates[ind], animTransDuration);
            }
        }

        // The slowdown to a stop follows even when the index has no entry, so a celebration with a
        // single clip still comes to rest at the timed change.
        EaseSpeedAfter(decelDelay, 0);
    }

    private void EaseSpeedAfter(float delay, float target)
    {
        decelDelayTimer = delay;
        targetSpeedScale = target;
        // Leaving Run also rules out the timed change, since only Init goes back to Run. A running
        // ease pauses at its present speed until the delay is over.
        State = States.AnimStateChange;
    }

    private void BeginSpeedEase()
    {
        decelTimer = 0;
        startSpeedScale = SpeedScale;
        State = States.Decel;
    }

    private void UpdateSpeedScale(float dt)
    {
        if (State == States.Run && T >= tAnimStateChange)
        {
            changeAnimState(1);
            // The delay starts counting from the next frame. With a delay of 0 the ease still
            // begins in this one, as the test below is already met.
            dt = 0;
        }

        if (State == States.AnimStateChange && (decelDelayTimer -= dt) <= 0)
        {
            BeginSpeedEase();
        }

        if (State != States.Decel)
        {
            return;
        }

        // Progress is taken before the timer moves, so the first frame keeps the start speed. With
        // a duration of 1 and 0.25 on the timer it is 0.25; a duration of 0 jumps straight to the
        // target. The state stays Decel afterwards and the clamp holds the target speed.
        float progress = decelDuration > 0 ? Maths.Clamp01(decelTimer / decelDuration) : 1;
        decelTimer += dt;
        SpeedScale = decelEase.Calculate(progress, startSpeedScale, targetSpeedScale - startSpeedScale, 1);
        if (SpeedScale <= skidAtSpeedScale && !Skids.HasActiveSkid(Plr))
        {
            Skids.AttachSkid(Plr, allowNonUser: true);
        }
    }

    /// <summary>Leaves the path, and tells whether that completes the celebration: not while a point remains to run to.</summary>
    private bool EndPathTime()
    {
        // The point earns extra time only if he was still steering along the path. Steer is then
        // false, so a second expiry completes the celebration even if the point was not reached.
        bool runsOn = runToSeg >= 0 && steer;
        steer = false;
        if (runsOn)
        {
            duration = Endless;
        }
        else
        {
            Plr.playerSubState = CompleteSubState;
        }

        return !runsOn;
    }

    private Vector3 ChooseTarget()
    {
        if (FollowPlr != null)
        {
            Vector3 slot = CalcFollowPos();
            // The leader's signal alone is not enough: the follower concludes once he is also
            // within concludeDist of his slot.
            if (followerConclude && IsWithin(concludeDist, slot))
            {
                Conclude();
            }

            return slot;
        }

        if (steer && PathCurve != null)
        {
            return AdvanceAlong(PathCurve);
        }

        if (runToSeg < 0)
        {
            return Plr.Position + Plr.FacingVec() * StraightAheadDistance;
        }

        Vector3 point = PointAt(runToSeg);
        // On arrival the point is still returned once; from the next frame he runs straight ahead.
        runToSeg = IsWithin(RunToArrivalDistance, point) ? -1 : runToSeg;
        return point;
    }

    private Vector3 AdvanceAlong(Curve curve)
    {
        Vector3 point = curve.Position(Maths.Clamp01(T), out int segment);
        // Any difference counts. A frame that jumps from segment 0 to 2 skips the script of 1, and
        // a timer set back can run a script again.
        if (segment != pathSeg)
        {
            pathSeg = segment;
            onPathSegChanged();
        }

        return point;
    }
}
