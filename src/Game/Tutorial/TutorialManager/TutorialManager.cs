namespace Fieldora;

/// <summary>Directs a tutorial match through its steps, and answers the rest of the match's questions about them.</summary>
public sealed partial class TutorialManager : Behaviour
{
    /// <summary>How near to its mark a through ball must be aimed.</summary>
    public const float TapFilterRadius = 1.65f;

    internal const int PracticeGoals = 2;

    private const float RunToArrivalRadius = 1.5f;

    public static StepID[]? StepOrder;

    /// <summary>What the arrow of the controlled footballer's marker points at.</summary>
    public static SceneObject? activePlayerPointerTargetGo;

    internal static Transform? tapPosFilter;

    public TutorialStep?[] steps = [];
    public StepID startStep;

    /// <summary>Cards granted when the tutorial is first quit, each written as "ENG:9".</summary>
    public string[] skipStickers = [];

    public float ballAsleepTimeout;
    public UI3Dlink? underFingerTap2DUI;
    public UI3Dlink? underFingerHold2DUI;

    internal int practiceTargetGoals;

    public enum StepID
    {
        None = -1,
        Basics,
        Passing,
        Shooting,
        Jostling,
        SlideTackling,
        Practice,
        Challenge1_1,
        Challenge1_2,
        Challenge2,
    }

    /// <summary>The only footballer to whom a click may pass.</summary>
    public static Player? PassPlrFilter { get; set; }

    public static bool StepCoroutRunning { get; set; }

    public TutorialStep? CurrStep { get; private set; }

    public bool Paused { get; private set; }

    /// <summary>The key of the title that the HUD shows.</summary>
    public string TitleText { get; private set; } = "";

    private static GameManager Match => GameManager.Instance;

    private static GameCameraManager CameraRig => GameCameraManager.Instance;

    public static bool CheckTapPosValid(Vector3 pos) =>
        tapPosFilter == null || (pos - tapPosFilter.LocalPosition).Y0().Length() < TapFilterRadius;

    public static bool isPractice(StepID stepID) => stepID is StepID.Practice or StepID.Challenge2;

    public static int ChallengePracticeGoalsRequired(int chalHash) => chalHash is 2 or 3 ? PracticeGoals : 0;

    public TutorialStep? GetStep(StepID stepID) => Array.Find(steps, step => step != null && step.stepID == stepID);

    public TutorialStep? GetStep(int stepIndex) => steps.ElementAtOrDefault(stepIndex);

    public bool IsPractice() => CurrStep != null && isPractice(CurrStep.stepID);

    /// <summary>1 when the goals are scored, 0 until then, and -1 when the step asks for none.</summary>
    public int IsPracticeComplete() => practiceTargetGoals < 1 || !IsPractice() ? -1 : UserGoalCount() >= practiceTargetGoals ? 1 : 0;

    public int UserGoalCount()
    {
        int count = 0;
        foreach (Tournament.Match.Goal goal in Match.goals)
        {
            count += goal.teamIndex == Globals.userTeam.playIndex ? 1 : 0;
        }

        return count;
    }

    /// <summary>
    /// In a lesson the computer's footballers only stand, or follow the step's run-to points with one shared counter.
    /// </summary>
    public PlayerAction AIPlayerAct(AIPlayerController aiCtrl)
    {
        Player runner = aiCtrl.plr;
        if (runToPoints == null)
        {
            return new IdlePA(runner);
        }

        if (runner.SqDistXZTo(runToPoints[runToIndex]) < RunToArrivalRadius * RunToArrivalRadius)
        {
            runToIndex = (runToIndex + 1) % (maxRunToIndex + 1);
        }

        return new RunToPA(runner, runToPoints[runToIndex], true, "TutorialRunTo", 0);
    }

    public void PauseGameNotHuds(bool pause)
    {
        Paused = pause;
        Match.EnableTeamsAndPlayersUpdate(!pause);
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < steps.Length; i++)
        {
            steps[i]?.stepIndex = i;
            steps[i]?.SceneObject.SetActive(false);
        }
    }

    protected override void OnDisable()
    {
        Paused = false;
        StepOrder = null;
        ResetSharedState();
    }

    private static void ResetSharedState()
    {
        StepCoroutRunning = false;
        PassPlrFilter = null;
        activePlayerPointerTargetGo = null;
        tapPosFilter = null;
    }
}
