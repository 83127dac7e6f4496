namespace Fieldora;

// The zoom, as half the height of the view.
// CameraRig.Tune replaces many of these values: one that is set there is only a fallback here.
public sealed partial class GameCameraManager
{
    private const float AttackingDepth = 0.5f;

    /// <summary>The base zoom, to which the camera returns when no rule asks for another.</summary>
    public float orthographicSize;
    public float orthographicSizeMin = 10;
    public float orthographicSizeMax = 25;
    public float orthSizeInterp = 0.2f;
    public float orthoSizeGoal = 10;
    public float orthoSizeOwnGoal = 12;
    public bool zoomOwnGoal = true;
    public float goalOrthoInterp = 0.5f;
    public float goalNearRadius = 12;
    public float goalFarRadius = 24;
    public float goalWingZoom = 30;
    public float goalWingNormX = 0.3f;
    public float goalWingNormZ = 0.7f;
    public float goalWingOrthoInterp = 0.5f;
    public float orthoSizeCelebration = 22;
    public float orthoInterpCelebration = 0.02f;
    public float orthoSizeCelebration2 = 8;
    public float orthoInterpCelebration2 = 0.02f;

    /// <summary>Set for one frame at a time while the user pinches.</summary>
    public bool pinchZooming;

    private bool nearGoal;

    private bool FollowsCelebratingScorer => CelebrationManager.IsCelebrationsActive && trackMode == TrackMode.TrackGameObject
        && trackGo != null && trackGo == CelebrationManager.PrimaryPlr?.SceneObject;

    public void SetOrthoSizeImmed(float size)
    {
        orthographicSize = size;
        cam?.OrthographicSize = size;
    }

    /// <summary>Closes in near a goal, and draws back on the wings beside it.</summary>
    private float? ZoomForBall()
    {
        Team user = Match.UserTeam();
        if (user == null || (user.attackDepth < AttackingDepth && !zoomOwnGoal))
        {
            return null;
        }

        Vector3 ball = Globals.ball.Position.WithY(0);
        float toGoal = Vector3.Distance(ball, new Vector3(0, 0, ball.Z > 0 ? Globals.playingHalfH : -Globals.playingHalfH));
        if (toGoal < goalFarRadius)
        {
            float closest = user.attackDepth >= AttackingDepth ? orthoSizeGoal : orthoSizeOwnGoal;
            float nearness = Maths.InverseLerp(goalFarRadius, goalNearRadius, toGoal);
            return Approach(cam.OrthographicSize, Maths.Lerp(orthographicSize, closest, nearness), goalOrthoInterp);
        }

        Vector3 outwards = Vector3.Abs(Globals.WorldToPitch(ball));
        return outwards.Z >= goalWingNormZ && outwards.X >= goalWingNormX
            ? Approach(cam.OrthographicSize, Maths.Lerp(orthographicSize, goalWingZoom, outwards.X), goalWingOrthoInterp)
            : null;
    }

    private float NextZoom(float? ballZoom)
    {
        float size = cam.OrthographicSize;
        if (Match.IsDisabledForTutorial_CameraOrthoSizeUpdate() || ReplayManager.isPlaying_Paused)
        {
            return size;
        }

        if (ballZoom != null || pinchZooming)
        {
            return ballZoom ?? orthographicSize;
        }

        if (!FollowsCelebratingScorer)
        {
            return Approach(size, orthographicSize, orthSizeInterp);
        }

        return CelebrationManager.PrimaryPlrCelebr is { AnimStateInd: >= 1 }
            ? Approach(size, orthoSizeCelebration2, orthoInterpCelebration2)
            : Approach(size, orthoSizeCelebration, orthoInterpCelebration);
    }
}
