namespace Fieldora;

// Moving after the target. Rates named "Interp" are shares of the remaining way per sixtieth of a real second.
// CameraRig.Tune replaces many of these values: one that is set there is only a fallback here.
public sealed partial class GameCameraManager
{
    private const float StoppedTimeScale = 0.000001f;

    // Closer in than this the camera follows more tightly, or its target would leave the picture.
    private const float TightFollowSize = 10;

    public float smoothTime;
    public float ballSmoothTime;
    public float ballPlrTrackAheadMinDistNormZ = 0.001f;
    public float ballPlrTrackAheadMaxDistNormZ = 0.4f;
    public float ballPlrTrackAheadMinDistNormX = 0.001f;
    public float ballPlrTrackAheadMaxDistNormX = 0.4f;
    public float ballPlrTrackAheadInterp = 0.2f;
    public float adjustCameraZReturnInterp = 0.25f;
    public float clampZMaxIncr = 3;
    public float clampZMinIncr = 3;
    public float clampXIncr;
    public Vector3 velocity;

    /// <summary>The visible ground as last measured: its width, the camera's height, and its depth.</summary>
    public Vector3 lastCamWorldExtents;

    // In shares of the visible width and depth.
    private Vector2 lookAhead;
    private bool adjustCameraZUpdated;

    /// <summary>A shift in depth, which wears off once nothing writes it.</summary>
    public float adjustCameraZ
    {
        get;
        set => (field, adjustCameraZUpdated) = (value, true);
    }

    private static float RunningTimeScale => Clock.TimeScale >= StoppedTimeScale ? Clock.TimeScale : 0;

    private static float RealFramesPassed =>
        Match.UpdateDeltaTime * Clock.FramesPerSecond / (RunningTimeScale > 0 ? RunningTimeScale : 1);

    private static float Approach(float value, float target, float rate) => Maths.Lerp(value, target, RealFramesPassed * rate);

    private void Film(Vector3 from, bool noInterp)
    {
        RelaxDepthShift();
        bool ballRulesApply = trackMode == TrackMode.TrackGameObject && trackGo == Globals.ballGo
            && !noInterp && !ReplayManager.isPlaying && !CelebrationManager.IsCelebrationsActive;
        bool lookedAhead = ballRulesApply && !nearGoal && LookAheadOfBallHolder();
        float? ballZoom = ballRulesApply ? ZoomForBall() : null;
        nearGoal = ballZoom != null;

        if (trackMode != TrackMode.TrackOff)
        {
            MoveTo(from, KeepOnPitch(ViewpointOf(Target(from), from.Y)), noInterp);
        }

        if (!lookedAhead)
        {
            lookAhead = Maths.Lerp(lookAhead, Vector2.Zero, RealFramesPassed * ballPlrTrackAheadInterp);
        }

        cam.OrthographicSize = Maths.Clamp(NextZoom(ballZoom), orthographicSizeMin, orthographicSizeMax);
    }

    private void RelaxDepthShift()
    {
        if (adjustCameraZUpdated)
        {
            adjustCameraZUpdated = false;
        }
        else
        {
            adjustCameraZ = Approach(adjustCameraZ, 0, adjustCameraZReturnInterp);
        }
    }

    private bool LookAheadOfBallHolder()
    {
        if (Globals.ball.AttachedPlayer is not { } holder || !holder.IsControllable())
        {
            return false;
        }

        Vector3 facing = holder.FacingVec();
        float pace = holder.plrCurSpeed / (holder.def_pursuitSpeed * Match.plrMaxHumanSpeedScale);
        var wanted = new Vector2(
            facing.X * Maths.Lerp(ballPlrTrackAheadMinDistNormX, ballPlrTrackAheadMaxDistNormX, pace),
            facing.Z * Maths.Lerp(ballPlrTrackAheadMinDistNormZ, ballPlrTrackAheadMaxDistNormZ, pace));
        lookAhead = Maths.Lerp(lookAhead, wanted, RealFramesPassed * ballPlrTrackAheadInterp);
        return true;
    }

    private Vector3 Target(Vector3 fallback) =>
        trackMode == TrackMode.TrackPosition ? trackPos : trackGo != null ? trackGo.Transform.LocalPosition : fallback;

    /// <summary>Where the camera must stand for its tilted view to rest on the target.</summary>
    private Vector3 ViewpointOf(Vector3 target, float height)
    {
        float standBack = height * TiltSine(cam) * Globals.pitchGo.Transform.LocalScale.Z;
        lastCamWorldExtents = OrthoWorldExtents(cam);
        return new Vector3(
            target.X + (lastCamWorldExtents.X * lookAhead.X),
            height,
            target.Z - standBack + adjustCameraZ + (lastCamWorldExtents.Z * lookAhead.Y));
    }

    /// <summary>A view too large for its limits is centred between them.</summary>
    private Vector3 KeepOnPitch(Vector3 viewpoint)
    {
        Vector3 view = lastCamWorldExtents;
        float farthest = Globals.playingHalfH - (view.Z / 2) - view.Y + clampZMaxIncr;
        float nearest = (view.Z / 2) - Globals.playingHalfH - view.Y - clampZMinIncr;
        float widest = MathF.Max(0, (Globals.playingW - view.X + clampXIncr) / 2);
        viewpoint.Z = nearest <= farthest ? Maths.Clamp(viewpoint.Z, nearest, farthest) : (nearest + farthest) / 2;
        viewpoint.X = Maths.Clamp(viewpoint.X, -widest, widest);
        return Vector3.Clamp(viewpoint, -Ball.pitchExtents, Ball.pitchExtents);
    }

    private void MoveTo(Vector3 from, Vector3 to, bool noInterp)
    {
        bool followsFreeBall = trackGo == Globals.ballGo && Globals.ball.AttachedPlayer == null;
        float lag = followsFreeBall ? ballSmoothTime : smoothTime;
        if (noInterp || lag <= 0)
        {
            cam.Transform.LocalPosition = to;
            velocity = noInterp || Match.UpdateDeltaTime <= 0 ? Vector3.Zero : (to - from) / Match.UpdateDeltaTime;
            return;
        }

        lag *= Maths.Clamp01(cam.OrthographicSize / TightFollowSize);
        cam.Transform.LocalPosition = Maths.SmoothDamp(from, to, ref velocity, lag * RunningTimeScale);
    }
}
