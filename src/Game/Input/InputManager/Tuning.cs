namespace Fieldora;

// How gestures feel. A "norm" is a share of the screen's short side; a min and max pair runs from zoomed in to zoomed out.
public partial class InputManager
{
    // Fallbacks only: TouchControls.Tune sets these, so change them there.
    public float tapMaxTime = 0.4f;
    public float tapMaxDistNorm;
    public float swipeMinTime = 0.1f;
    public float swipeTimeout = 0.5f;
    public float swipeMinDistNorm = 0.3f;
    public float swipeMinVelocNorm = 1f;
    public float minSlideSteerRadius = 5f;
    public float maxSlideSteerAngDiffPerSec = 90f;
    public float throughBallKickSpeedMax = 1f;
    public float throughBallKickSpeedMin = 1f;

    // A fallback too: OnStart lifts this limit.
    public float tapMinPassDot = 0.3f;

    public float tapLongMinTime = 0.5f;
    public bool tapRunThroughPoint;

    public float tapPlrRadiusMin = 2.5f;
    public float tapPlrRadiusMax = 5f;
    public float tapOpponentRadiusMin = 2.5f;
    public float tapOpponentRadiusMax = 5f;
    public float touchMinBallRadius = 1f;
    public float touchMaxBallRadius = 2f;

    // A running player is harder to hit, so his tap radius grows with his speed.
    public float minPlrTapScaleSpd = 2f;
    public float maxPlrTapScaleSpd = 18f;
    public float maxPlrTapSpdScale = 1.5f;

    public float touchPickNewPlrDist = 10f;
    public float boostToBallPlrWithinRadiusOfTapPlr = 2f;

    public float swipeMaxVelocNorm_curve = 8f;
    public float swipeMaxVelocNorm_aftertouch = 8f;
    public float swipeMinKickPower = 1f;
    public float swipeMaxKickPower = 2.5f;
    public float preemptiveTimeout = 0.5f;

    public float swipePickSlidePlrRadiusMin = 3f;
    public float swipePickSlidePlrRadiusMax = 5f;
    public float maxSwipeSlideSelectAngDiff = 45f;

    public float interceptPassTimeoutScale = 1f;

    public float touchAftertouchAdjScaleMin = 0.3f;
    public float touchAftertouchAdjScaleMax = 1f;
    public float touchAftertouchTime = 2f;

    public float pinchMinMoveDistNorm = 0.1f;
    public float pinchCameraMaxMoveDist = 30f;
    public float pinchCameraMoveDistScale = 5f;
    public float pinchZoomMaxNorm = 0.9f;

    public Vector2 virtualStickMoveScale = new(3f, 3f);
    public float virtualStickDeadZone = 0.05f;
}
