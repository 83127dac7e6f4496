/*
 * Switches the picture between the main camera and four goal cameras, of which InitGoalViews
 * records the placing and hides the objects. A view opens through goalCamMode, which picks the end
 * from the ball, or through BlendToGoalCam with a given end. The mode starts at BlendIn, and
 * UpdateGoalView moves it on to Active, or from BlendOut to Inactive, once no matrix blend is
 * running. Opening and closing also change activeCam, and the match's time scale follows the view.
 */
namespace Fieldora;

// The four fixed cameras that can take over the picture.
public sealed partial class GameCameraManager
{
    private const int FirstPenaltyView = 2;

    public Camera goalTopCam = null!;
    public Camera goalBotCam = null!;
    public Camera goalPenaltyTopCam = null!;
    public Camera goalPenaltyBotCam = null!;
    public float goalCamTimeScale = 0.1f;

    private CameraMatrixBlender? matBlend;
    private GoalView[] goalViews = [];
    private GoalCamMode currentGoalCamMode;

    public enum GoalCamMode
    {
        Inactive,
        Active,
        BlendIn,
        BlendOut,
    }

    /// <summary>Setting it opens the view of the end where the ball is, or leaves the open view.</summary>
    public GoalCamMode goalCamMode
    {
        get => currentGoalCamMode;
        set
        {
            GoalCamMode previous = currentGoalCamMode;
            // Stored before the branches below, because BlendFromGoalCam sets this property again:
            // the second pass then finds no open view and goes no deeper. A BlendOut with nothing
            // open stays Inactive.
            currentGoalCamMode = value == GoalCamMode.BlendOut && previous == GoalCamMode.Inactive ? previous : value;
            if (IsShowing(value) && !IsShowing(previous))
            {
                bool shotAtGoal = Match.matchState is MatchState.OutDirectFreekick or MatchState.OutPenaltykick;
                // With the ball at z = 5 during a penalty this gives 1 + 2 = 3, the top penalty
                // camera.
                BlendToGoalCam((Globals.ball.Position.Z >= 0 ? 1 : 0) + (shotAtGoal ? FirstPenaltyView : 0), 0);
            }
            else if (!IsShowing(value) && IsShowing(previous))
            {
                BlendFromGoalCam(0);
            }
        }
    }

    /// <summary>Cuts to a view: 0 and 1 are the bottom and top goal in slow motion, 2 and 3 the same ends' penalties.</summary>
    public void BlendToGoalCam(int end, float dur, Vector3? pos = null, Vector3? rot = null)
    {
        GoalView view = goalViews[end];
        Transform placed = view.Camera.Transform;
        bool penalty = end >= FirstPenaltyView;
        Match.TimeScale = penalty ? 1 : goalCamTimeScale;
        // Without a given pose, a penalty view returns to where the scene placed it, while a goal
        // view stays where it was last put.
        Vector3 position = pos ?? (penalty ? view.Position : placed.LocalPosition);
        Place(view.Camera, position, rot ?? (penalty ? view.Angles : placed.LocalEulerAngles));
        view.Camera.SceneObject.SetActive(true);
        // Written to the field, because the property could open another view, chosen by the ball.
        currentGoalCamMode = GoalCamMode.BlendIn;
        activeCam = view.Camera;
    }

    public void BlendFromGoalCam(float dur)
    {
        HideGoalViews();
        goalCamMode = GoalCamMode.BlendOut;
        activeCam = cam;
    }

    public void CancelGoalCam()
    {
        BlendFromGoalCam(0);
        goalCamMode = GoalCamMode.Inactive;
        // Restores normal speed at once; after a plain BlendOut that is left to UpdateGoalView.
        Match.TimeScale = 1;
    }

    public void CancelPenaltyCam()
    {
        // Only a penalty view is cancelled; a slow-motion goal view stays open.
        if (!IsTopDownForTouch())
        {
            CancelGoalCam();
        }
    }

    private static bool IsShowing(GoalCamMode mode) => mode is GoalCamMode.Active or GoalCamMode.BlendIn;

    private void InitGoalViews()
    {
        matBlend = GetComponent<CameraMatrixBlender>();
        // The order must match the end numbers of BlendToGoalCam: bottom before top, and the
        // penalty pair from FirstPenaltyView on.
        goalViews = Array.ConvertAll<Camera, GoalView>(
            [goalBotCam, goalTopCam, goalPenaltyBotCam, goalPenaltyTopCam],
            camera => new(camera, camera.Transform.LocalPosition, camera.Transform.LocalEulerAngles));
        HideGoalViews();
    }

    private void HideGoalViews()
    {
        foreach (GoalView view in goalViews)
        {
            view.Camera.SceneObject.SetActive(false);
        }
    }

    private void UpdateGoalView()
    {
        if (ReplayManager.isPlaying)
        {
            CancelGoalCam();
        }

        if (matBlend is { blending: true })
        {
            return;
        }

        if (goalCamMode == GoalCamMode.BlendOut)
        {
            Match.TimeScale = 1;
            goalCamMode = GoalCamMode.Inactive;
        }
        else if (goalCamMode == GoalCamMode.BlendIn)
        {
            goalCamMode = GoalCamMode.Active;
        }
    }

    /// <summary>A goal camera, and where the scene placed it.</summary>
    private readonly record struct GoalView(Camera Camera, Vector3 Position, Vector3 Angles);
}
