/*
 * Drives the main camera frame by frame. OnFrame settles the goal view first and then, unless the
 * game is paused, runs DoUpdate, which applies a changed style, lets Film move and zoom the
 * camera, and checks the screen size. The track setters only record what to follow, so they take
 * effect at the next update, while SetNow runs one itself without smoothing the movement. The
 * camera on show is activeCam, which is cam unless a goal view has taken over.
 */
namespace Fieldora;

/// <summary>Films the match: follows a target, zooms, keeps the view on the pitch, and answers questions about the view.</summary>
public sealed partial class GameCameraManager : MonoSingleton<GameCameraManager>
{
    /// <summary>
    /// Makes up for the 45 degree tilt of Style0, under which a length in depth shrinks by sin 45:
    /// 0.7071 * 1.4142 is about 1.
    /// </summary>
    private const float TiltedPitchStretch = 1.4142135f;

    public Camera cam = null!;
    public Camera? overlayCam;
    public Camera activeCam = null!;
    public Vector3 trackPos;
    public float shortScreenSideLength;
    public float longScreenSideLength;

    private CameraStyle lastStyle;
    private int lastScreenWidth;
    private int lastScreenHeight;

    public enum CameraStyle
    {
        Style0,
        Style1,
    }

    public enum TrackMode
    {
        /// <summary>
        /// The camera stays where it is, but its zoom is still updated.
        /// </summary>
        TrackOff,
        TrackPosition,
        TrackGameObject,
    }

    /// <summary>A new style is applied by the next update.</summary>
    public CameraStyle style { get; set; }

    public TrackMode trackMode { get; set; }

    public SceneObject? trackGo { get; set; }

    private static GameManager Match => GameManager.Instance;

    public static void MenuScreenOrientation() => Screen.Orientation = ScreenOrientation.Portrait;

    public static void GameScreenOrientation() => MenuScreenOrientation();

    public static void OnExitMatch()
    {
        MenuScreenOrientation();
        if (ValidInstance())
        {
            Instance.trackMode = TrackMode.TrackOff;
        }
    }

    public void SetTrackOff()
    {
        trackMode = TrackMode.TrackOff;
        // Otherwise the speed left over from the smoothing would carry into the next target that
        // is followed.
        velocity = Vector3.Zero;
    }

    public void SetTrackPos(Vector3 pos) => (trackMode, trackPos) = (TrackMode.TrackPosition, pos);

    public void SetTrackGo(SceneObject? go) => (trackMode, trackGo) = (TrackMode.TrackGameObject, go);

    /// <summary>Cuts to the target. This also leaves any goal view and slow motion, but the zoom is not snapped.</summary>
    public void SetNow()
    {
        // What Film carries over from earlier frames must be cleared before DoUpdate reads it.
        CancelGoalCam();
        adjustCameraZ = 0;
        nearGoal = false;
        lookAhead = Vector2.Zero;
        velocity = Vector3.Zero;
        DoUpdate(noInterp: true);
    }

    /// <summary>Gives the main camera the set-up of the current style.</summary>
    public void ApplyStyle()
    {
        cam.Orthographic = style == CameraStyle.Style0;
        if (cam.Orthographic)
        {
            (cam.OrthographicSize, cam.NearClip, cam.FarClip) = (13.7f, -10, 200);
            Place(cam, new Vector3(0, 12, 0), new Vector3(45, 0, 0));
        }
        else
        {
            (cam.FieldOfView, cam.NearClip, cam.FarClip) = (60, 0.3f, 1000);
            Place(cam, new Vector3(0, 16.2f, -20), new Vector3(40, 0, 0));
        }

        lastStyle = style;
    }

    protected override void OnCreate()
    {
        ValidInstance(canCreate: true);
        activeCam = cam;
        UpdateCamParams();
        InitGoalViews();
    }

    protected override void OnFrame()
    {
        UpdateGoalView();
        if (!GameManager.IsPaused())
        {
            // A replay cuts to its target on each frame, so the camera does not trail behind it.
            if (ReplayManager.isPlaying || ReplayManager.isPlaying_Paused)
            {
                SetNow();
            }
            else
            {
                DoUpdate(noInterp: false);
            }
        }

        cam?.HasAudioListener = activeCam == cam;
    }

    private static void Place(Camera camera, Vector3 position, Vector3 angles) =>
        (camera.Transform.LocalPosition, camera.Transform.LocalEulerAngles) = (position, angles);

    private void DoUpdate(bool noInterp)
    {
        if (cam != null)
        {
            // Read before ApplyStyle can move the camera, so that Film starts from the place and
            // height it had before.
            Vector3 from = cam.Transform.LocalPosition;
            if (style != lastStyle)
            {
                ApplyStyle();
                Globals.pitchGo.Transform.LocalScale = new Vector3(1, 1, cam.Orthographic ? TiltedPitchStretch : 1);
            }

            Film(from, noInterp);
            WatchScreenSize();
        }

        // Cleared only after Film has read it, so whoever pinches must set it again for each
        // update.
        pinchZooming = false;
    }

    private void WatchScreenSize()
    {
        if (Screen.Width != lastScreenWidth)
        {
            Hud.OnOrientationChanged();
        }

        // UpdateCamParams overwrites the remembered size, so it has to come after both
        // comparisons.
        if (Screen.Width != lastScreenWidth || Screen.Height != lastScreenHeight)
        {
            UpdateCamParams();
        }
    }

    private void UpdateCamParams()
    {
        (lastScreenWidth, lastScreenHeight) = (Screen.Width, Screen.Height);
        shortScreenSideLength = Math.Min(Screen.Width, Screen.Height);
        longScreenSideLength = Math.Max(Screen.Width, Screen.Height);
    }

    /// <summary>A request to follow something.</summary>
    public readonly record struct TrackInfo(TrackMode mode, SceneObject? go, Vector3 pos = default);
}
