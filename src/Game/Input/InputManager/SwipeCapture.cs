/*
 * Turns a finished swipe into stored fields: direction, speed, end point, lift and an optional
 * curve. OnTkSwipeStarted notes what lay under the finger, and OnTkSwipe later lets AcceptSwipe
 * filter the gesture before it fills the rest. With curves enabled, TraceCurve rebuilds the
 * finger's path through CollectCurvePoints and SmoothCurvePoints, and may replace the plain
 * direction and end point. Nothing is kicked here; Shoot and Slide read the fields afterwards.
 */
namespace Fieldora;

// Turning a finished swipe into the record that the next frame of input acts on.
public partial class InputManager
{
    private const int MinCurvePoints = 4;

    /// <summary>Makes up for the camera's tilt, which foreshortens the length of the pitch.</summary>
    private static readonly Vector3 ScreenToPitchStretch = new(1f, 1.5f, 1f);

    /// <summary>The finger's path in pixels from where it went down.</summary>
    public readonly List<Vector3> curvePoints = [];
    public readonly List<SceneObject> swipeCurveDebugMarkers2 = [];

    /// <summary>
    /// Takes fractions of the screen: (0.5, 0.5) on a 1920 by 1080 screen is pixel (960, 540).
    /// </summary>
    public static Vector3 NormPosToWorld(Vector2 normPos) => TouchPosToWorld(normPos * new Vector2(Screen.Width, Screen.Height));

    public void OnTkSwipeStarted(TKAnySwipeRecognizer recognizer)
    {
        tkSwipeStartWorldPos = TouchPosToWorld(recognizer.startPoint);
        nearSwipeStartPlr = TeamMateUnder(tkSwipeStartWorldPos, null, null, out _);
        // Taken when the finger goes down, because the ball can change hands before the swipe
        // ends; BeganAsSlide relies on the earlier state.
        swipeAtOpponent = Globals.ball.AttachedPlayer is { IsOnUserSide: false };
        initPostTouchProtect(true, 1f);
    }

    public void OnTkSwipe(TKAnySwipeRecognizer recognizer)
    {
        // Cleared before the swipe is judged, so a refused swipe cannot leave an older curve for
        // the next shot.
        swipeCurve = null;
        PendingCurveDisableCollisionDTimer = Off;
        if (!AcceptSwipe(recognizer))
        {
            return;
        }

        Ball ball = Globals.ball;
        Globals.userTeam.ResetPickTimer();
        tkSwipe = recognizer.endPoint - recognizer.startPoint;
        tkSwipeVeloc = recognizer.MaxSwipeStepVelocity * ball.curveSwipeVelScale;
        // Must be set before TraceCurve, which moves it when a zigzag cuts the path short; the
        // marker below then shows the final point.
        tkSwipeEndWorldPos = TouchPosToWorld(recognizer.endPoint);
        tkTapRecog.Reset();
        tkLongPressRecog.Reset();
        ClearTap();

        if (ball.curveEnabled)
        {
            ball.lastAfterTouchAdj = Vector3.Zero;
            TraceCurve(recognizer, ball);
            Vector3 duration = ball.curveDurationCtrl;
            // X scales the swipe's own duration, Y and Z bound it. With (2, 0.3, 1) a swipe of 0.1
            // s gives 0.2, raised to 0.3.
            ball.curveDuration = Maths.Clamp(recognizer.Duration * duration.X, duration.Y, duration.Z);
            PendingCurveDisableCollisionDTimer = ball.curveDisableBallCollDuration;
        }

        // Needs tkSwipeVeloc from above, and has to follow AcceptSwipe, which zeroes the lift.
        calcSwsipeKickVecNormY(FullPowerVelocNorm);
        SetMarker(tkSwipeEndWorldPos, MarkerMode.Tap);
    }

    /// <summary>The shot's lift: flatter the faster the swipe, and higher the nearer the goal.</summary>
    public void calcSwsipeKickVecNormY(float maxVelocNorm)
    {
        Ball ball = Globals.ball;
        // With nobody on the ball, as when a pass is still on its way, the lift is that of a
        // distant shot.
        float nearness = 0f;
        if (ball.AttachedPlayer is { } holder)
        {
            float range = AIHelp.FlatDistance(ball.Position, holder.teamThis.OtherGoalPos());
            nearness = ball.curveGoalHeightCurve.Evaluate(AIHelp.ScaledCoeff(range, ball.curveGoalHeightDist));
        }

        Vector4 lift = ball.curveHeightCtrl;
        float whenSlow = Maths.Lerp(lift.Z, lift.W, nearness);
        float whenFast = Maths.Lerp(lift.X, lift.Y, nearness);
        // X and Y are the lift of a fast swipe far from and near the goal, Z and W that of a slow
        // one. For (0.1, 0.2, 0.3, 0.5) with nearness and strength both 0.5, slow gives 0.4, fast
        // 0.15 and the result is 0.275.
        swipeKickVecNormY = Maths.Lerp(whenSlow, whenFast, SwipeStrength(maxVelocNorm));
    }

    public void AddSwipeDebugCurveMarker2(Vector3 position)
    {
        if (debugMarker5 == null)
        {
            return;
        }

        SceneObject marker = debugMarker5.Instantiate();
        marker.Name = $"SwipeDebugCurveMarker2:{swipeCurveDebugMarkers2.Count}";
        marker.Transform.Position = position;
        marker.SetActive(true);
        swipeCurveDebugMarkers2.Add(marker);
    }

    public void DeleteSwipeCurveDebugMarkers2()
    {
        swipeCurveDebugMarkers2.ForEach(marker => marker.Destroy());
        swipeCurveDebugMarkers2.Clear();
    }

    private float FullPowerVelocNorm => Globals.ball.curveEnabled ? swipeMaxVelocNorm_curve : swipeMaxVelocNorm_aftertouch;

    /// <summary>
    /// Dividing by the short side of the screen makes strength independent of resolution. At 2000
    /// pixels a second on a short side of 1000 the speed is 2, which is halfway, 0.5, between
    /// limits of 1 and 3.
    /// </summary>
    private float SwipeStrength(float maxVelocNorm) => Maths.InverseLerp(swipeMinVelocNorm, maxVelocNorm, tkSwipeVeloc / ShortSide);

    private bool AcceptSwipe(TKAnySwipeRecognizer recognizer)
    {
        // A swipe refused here changes none of the preemptive state; one refused further down has
        // already reset it. The userTeam check also protects the calls that follow.
        if (SwipeDisabledTimer > 0f || recognizer.swipeVelocity < swipeMinVelocNorm * ShortSide
            || !GameManager.ValidInstance() || Globals.userTeam == null || Match.IsDisabledForTutorial_Swipe() || IsMatchCovered)
        {
            return false;
        }

        Player? controlled = Globals.userTeam.HumanControllablePlayer(true);
        preemptiveScore = Off;
        swipeKickVecNormY = 0f;
        tapPreemptivePlr = null;
        // The swipe is an early shot when a pass is heading for a team mate and the user's player
        // does not have the ball yet.
        swipePreemptive = Globals.ball.passTargetPlayer?.teamThis == Globals.userTeam && controlled is not { iHaveBall: true };
        if (swipePreemptive)
        {
            preemptiveTimer = preemptiveTimeout;
        }

        // A pending new tap position wins over the swipe and is used up by refusing it.
        if (newTkTapPos)
        {
            newTkTapPos = false;
            return false;
        }

        return controlled != null || swipePreemptive;
    }

    /// <summary>Follows the finger's path into the curve of the shot, and aims the shot along its opening stretch.</summary>
    private void TraceCurve(TKAnySwipeRecognizer recognizer, Ball ball)
    {
        List<Vector3> samples = recognizer.touchTracks;
        Vector2 origin = recognizer.startPoint;
        Vector2 offset = Vector2.Zero;
        curvePoints.Clear();
        curvePoints.Add(Vector3.Zero);

        // Samples are steps, not positions, so they are summed into an offset. Slow opening steps
        // go into that offset without becoming curve points; if they are all slow, no curve
        // results.
        int first = 1;
        while (first < samples.Count && recognizer.StepSpeed(first) < ball.curveMinFirstStepDist)
        {
            offset += samples[first++].AsVector2();
        }

        // After a slow start the swipe begins where the flick does, and its first step is no turn.
        float heading = 0f;
        if (first > 1 && first < samples.Count)
        {
            heading = Heading(samples[first]);
            // Moving startPoint changes the aim, while curve points and turns stay relative to the
            // saved origin.
            recognizer.startPoint = origin + offset + samples[first].AsVector2();
            tkSwipe = recognizer.endPoint == recognizer.startPoint ? tkSwipe : recognizer.endPoint - recognizer.startPoint;
        }

        (Vector2? firstTurn, Vector2? cut) = CollectCurvePoints(samples, first, offset, heading, ball);
        // The starting zero counts too, so a curve takes at least three steps that moved. With
        // fewer, swipeCurve stays null and the plain direction stands.
        if (curvePoints.Count < MinCurvePoints)
        {
            return;
        }

        SmoothCurvePoints();
        swipeCurve = new Curve([.. curvePoints]);
        // Both points are offsets from origin, hence the conversion before startPoint is
        // subtracted.
        tkSwipe = firstTurn != null ? origin + firstTurn.Value - recognizer.startPoint : tkSwipe;
        tkSwipeEndWorldPos = cut != null ? TouchPosToWorld(origin + cut.Value) : tkSwipeEndWorldPos;
    }

    /// <summary>Adds the path from a sample on; returns where it first turned sharply, and where a zigzag cut it short.</summary>
    private (Vector2? FirstTurn, Vector2? Cut) CollectCurvePoints(
        List<Vector3> samples, int first, Vector2 offset, float heading, Ball ball)
    {
        Vector2? firstTurn = null;
        int sharpTurns = 0;
        for (int i = first; i < samples.Count; i++)
        {
            // The lift usually repeats the last position, and a step of no length has no heading.
            Vector2 step = samples[i].AsVector2();
            if (step == Vector2.Zero)
            {
                continue;
            }

            offset += step;
            float turn = Maths.DeltaAngle(heading, Heading(samples[i]));
            // Adding the turn lets the heading run past 180 instead of jumping: from 170 to -170
            // is a turn of 20, and the heading becomes 190.
            heading += turn;
            if (MathF.Abs(turn) > ball.curveBigAngChange)
            {
                firstTurn ??= offset;
                if (++sharpTurns > ball.curveMaxBigAngChanges)
                {
                    // Returns before the point is added, so the step that makes one sharp turn too
                    // many is left out of the curve but still marks the cut.
                    return (firstTurn, offset);
                }
            }

            curvePoints.Add(new Vector3(offset, 0f));
        }

        return (firstTurn, null);
    }

    /// <summary>Degrees from up the screen towards the right.</summary>
    private static float Heading(Vector3 sample) => MathF.Atan2(sample.X, sample.Y) * Maths.Rad2Deg;

    private void SmoothCurvePoints()
    {
        // The copy keeps each average on unsmoothed neighbours; reading curvePoints would feed
        // smoothed values forward.
        Vector3[] raw = [.. curvePoints];
        for (int i = 1; i < raw.Length; i++)
        {
            // The start stays at zero, and the last point has only one neighbour. Raw (0, 0), (0,
            // 10), (10, 20) smooths its middle to (2.5, 10), and the stretch makes that (2.5, 15).
            Vector3 smoothed = i < raw.Length - 1 ? (2f * raw[i] + raw[i - 1] + raw[i + 1]) / 4f : (2f * raw[i] + raw[i - 1]) / 3f;
            curvePoints[i] = smoothed * ScreenToPitchStretch;
        }
    }
}
