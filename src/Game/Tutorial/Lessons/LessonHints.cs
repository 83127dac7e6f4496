using static Kivo.EasingFunctions;

namespace Fieldora;

/// <summary>The marks on the grass that show where to click, hold or flick. A step need not have them all.</summary>
public sealed class LessonHints(TutorialManager tutorial)
{
    public const string TapName = "UnderfingerWithFinger";
    public const string HoldName = "UnderfingerWithFingerPause";
    public const string RunToName = "Underfinger2";
    public const string SwipeName = "justFinger";

    private const float AboveGrass = 0.02f;

    private static readonly Vector3 PictureOffset = new(0, 0, 4);

    private readonly SceneObject? tap = tutorial.FindHidden(TapName);
    private readonly SceneObject? swipe = tutorial.FindHidden(SwipeName);
    private Easer? swipeTravel;
    private int tapsBefore = -1;

    public SceneObject? Hold { get; } = tutorial.FindHidden(HoldName);

    public SceneObject? RunTo { get; } = tutorial.FindHidden(RunToName);

    public static bool IsHint(SceneObject part) => part.Name is TapName or HoldName or RunToName or SwipeName;

    /// <summary>Has the HUD's finger pictures follow the tap and hold marks.</summary>
    public void LinkPictures()
    {
        Link(tutorial.underFingerTap2DUI, tap);
        Link(tutorial.underFingerHold2DUI, Hold);
    }

    public void ShowTap(Vector3 point) => Show(tap, point);

    public void HideTap() => tap?.SetActive(false);

    /// <summary>Asks for a click on a place to run to; see <see cref="NoticeClick"/>.</summary>
    public void ShowDestination(Vector3 point)
    {
        ShowTap(point);
        RunTo?.Transform.Position = point.WithY(AboveGrass);
        tapsBefore = InputManager.Instance.tapCounter;
    }

    /// <summary>Once the user has clicked, the finger gives way to the run-to circle.</summary>
    public void NoticeClick()
    {
        if (InputManager.Instance.tapCounter != tapsBefore && tap is { ActiveSelf: true })
        {
            HideTap();
            RunTo?.SetActive(true);
        }
    }

    public void ShowHold(Vector3 point)
    {
        Show(Hold, point);
        RunTo?.Transform.Position = point.WithY(AboveGrass);
    }

    public void ShowHoldTaken()
    {
        Hold?.SetActive(false);
        RunTo?.SetActive(true);
    }

    /// <summary>Moves the finger again and again from a footballer towards the goal that he attacks.</summary>
    public void ShowSwipe(Player shooter)
    {
        float share = swipeTravel?.Update() ?? 0;
        swipeTravel ??= new Easer(EaseType.QuadEaseInOut, 0.2f, 0.8f, 0.4f, loop: true, preLoopDelay: 0.25f);
        Show(swipe, Maths.Lerp(shooter.Position, shooter.teamOther.OwnGoalPos(), share));
    }

    public void HideSwipe() => swipe?.SetActive(false);

    public void HideAll()
    {
        HideTap();
        HideSwipe();
        Hold?.SetActive(false);
        RunTo?.SetActive(false);
    }

    private static void Show(SceneObject? hint, Vector3 point)
    {
        hint?.Transform.LocalPosition = point.WithY(AboveGrass);
        hint?.SetActive(true);
    }

    private static void Link(UI3Dlink? picture, SceneObject? hint)
    {
        if (hint != null)
        {
            picture?.Init(Hud.GetInGameUI().canvas, hint, GameCameraManager.Instance.activeCam, PictureOffset, Vector2.Zero);
        }
    }
}
