using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>Slide in on an opponent. Winning the ball and giving away a foul both show that it has been learnt.</summary>
internal sealed class SlideTacklingLesson(TutorialManager tutorial) : Lesson(tutorial)
{
    protected override void Begin()
    {
        Forbid(DisableBits.LongPress | DisableBits.Tap | DisableBits.TapSelect);
        Allow(DisableBits.PinchZoom);
        Match.plrDidFoul = Match.plrGotFoul = null;
        Match.SetBallInPlay(true);
    }

    protected override Verdict Judge(int subStep)
    {
        if (Human == null)
        {
            return Verdict.Stay;
        }

        if (Human.IsInPlayerState(Player.PlayerStates.TackleSliding))
        {
            Allow(DisableBits.Tap);
        }

        return AdvanceIf(HumanHasBall || Match.plrGotFoul != null || Match.plrDidFoul != null);
    }
}
