/*
 * Judges a single shot at sub-step 0, then waits for the goal banner to go. There is no retry
 * sub-step as in GuidedAttack, so a miss restarts the step.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>Score from a set position.</summary>
internal sealed class ShootingLesson(TutorialManager tutorial) : Lesson(tutorial)
{
    protected override void Begin()
    {
        Forbid(DisableBits.SwipeSlideTackle | DisableBits.LongPress | DisableBits.Tap);
        CameraRig.Enabled = false;
        Match.SetBallInPlay(true);
    }

    protected override Verdict Judge(int subStep) => subStep == 0 ? JudgeShot() : AdvanceIf(!Hud.Instance.IsBigTextActive);

    private Verdict JudgeShot()
    {
        if (PlayIsOffScreen || BallIsOverTouchLine)
        {
            return Verdict.Restart;
        }

        if (BallIsInGoal)
        {
            return AnnounceGoal();
        }

        // Taps are locked until the ball has left the man, and then let him run after it.
        if (Human is { iHaveBall: false })
        {
            Allow(DisableBits.Tap);
        }

        return RestartIf(Tutorial.UpdateBallUnattachedAndAsleep());
    }
}
