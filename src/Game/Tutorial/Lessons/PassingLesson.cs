using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>A pass to a team-mate, then a through ball into an area.</summary>
internal sealed class PassingLesson(TutorialManager tutorial) : HintedLesson(tutorial)
{
    private const int ThroughBall = 1;

    private readonly SceneObject area = tutorial.PrepareArea(ThroughBall)!;

    protected override void Begin()
    {
        Forbid(AllSwipes | DisableBits.LongPress);
        CameraRig.Enabled = false;
        PointAt(Tutorial.ParticipatingPlr(1)?.SceneObject);
        Match.SetBallInPlay(true);
    }

    protected override Verdict Judge(int subStep) => subStep == ThroughBall ? JudgeThroughBall(area) : JudgePass();

    protected override void Enter(int subStep)
    {
        Allow(DisableBits.LongPress);
        Forbid(DisableBits.Tap | DisableBits.TapSelect);
        CameraRig.Enabled = true;
        area.SetActive(true);
        Hints.ShowHold(area.Transform.Position);
        PointAt(area);

        // The receiver of the first pass would be taken for that of the through ball, and end the lesson at once.
        Tutorial.interceptPlr = null;
    }

    private Verdict JudgePass()
    {
        if (PlayIsOffScreen || Human == null || Human == Tutorial.currStepInitialActivePlr)
        {
            return RestartIf(PlayIsOffScreen);
        }

        PointAt(null);
        return AdvanceIf(HumanHasBall);
    }
}
