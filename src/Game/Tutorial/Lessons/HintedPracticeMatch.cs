namespace Fieldora;

/// <summary>The first practice match: the user kicks off, and is reminded of each control in turn.</summary>
internal sealed class HintedPracticeMatch(TutorialManager tutorial) : PracticeMatch(tutorial)
{
    private const float HintSeconds = 3;

    private static readonly string[] HintKeys =
    [
        "TXT_TutorialManager_[DRIBBLE THE BALL UP THE PITCH BY TAPPING THE SCREEN]",
        "TXT_TutorialManager_[Tap another player to pass them the ball]",
        "TXT_TutorialManager_[Tap and hold on the pitch to perform a through ball]",
        "TXT_TutorialManager_[Swipe to shoot and score]",
    ];

    private int hint;

    /// <summary>None while no hint is up; one that a stoppage cut short is shown again.</summary>
    private float? secondsLeft;

    protected override (int Taker, int Receiver)? CpuKickOff => null;

    protected override Verdict Judge(int subStep)
    {
        Verdict verdict = base.Judge(subStep);
        if (verdict == Verdict.Stay && Match.matchState == MatchState.InPlay && Tutorial.IsPracticeComplete() == 0)
        {
            RotateHints();
        }
        else
        {
            secondsLeft = null;
        }

        return verdict;
    }

    protected override bool HidesGoalsToGo(MatchState state) => state == MatchState.OutGoal;

    private void RotateHints()
    {
        secondsLeft -= Clock.DeltaTime;
        if (secondsLeft > 0)
        {
            return;
        }

        hint = secondsLeft == null ? hint : (hint + 1) % HintKeys.Length;
        secondsLeft = HintSeconds;
        Tutorial.setInstructText(_Global.TextMsg(HintKeys[hint]));
    }
}
