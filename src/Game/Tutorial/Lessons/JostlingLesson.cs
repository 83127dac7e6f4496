/*
 * Puts the ball in play and waits until the user's footballer has it; a ball off screen restarts
 * the step only if it is loose or the user controls nobody.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>Barge an opponent off the ball.</summary>
internal sealed class JostlingLesson(TutorialManager tutorial) : Lesson(tutorial)
{
    protected override void Begin()
    {
        Forbid(DisableBits.SwipeSlideTackle | DisableBits.LongPress);
        Allow(DisableBits.PinchZoom);
        Match.SetBallInPlay(true);
    }

    protected override Verdict Judge(int subStep) =>
        HumanHasBall ? Verdict.Advance : RestartIf(Tutorial.ballOffScr && (Ball.AttachedPlayer == null || Human == null));
}
