/*
 * Alternates through balls and dribbles as the build-up of GuidedAttack: 0, 2 and 4 are through
 * balls, 1, 3 and 5 dribbles. JudgeBuildUp and EnterBuildUp branch on that parity.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>Three through balls, each followed by a dribble, and a shot.</summary>
internal sealed class ThroughBallAttack(TutorialManager tutorial) : GuidedAttack(tutorial, Shot)
{
    private const int LastDribble = 5;
    private const int Shot = 6;

    protected override void Begin()
    {
        Forbid(AllSwipes | DisableBits.TapSelect | DisableBits.TapMove);
        Match.SetBallInPlay(true);
        // Enter is not called for the first sub-step, so its mark is set here.
        MarkThroughBall(0);
        // The order matters: the camera jumps to the mark and is then switched off, so it stays
        // there until the first dribble.
        CameraRig.SetTrackGo(Hints.Hold);
        CameraRig.SetNow();
        CameraRig.Enabled = false;
        Hints.LinkPictures();
    }

    protected override Verdict JudgeBuildUp(int subStep)
    {
        if (!IsThroughBall(subStep))
        {
            // The last dribble is done once the man passes the area's centre. The infinite leeway
            // of the others rules that out, so they need a touch.
            return subStep == LastDribble
                ? JudgeDribble(Areas[subStep], leeway: 0, byTouch: false)
                : JudgeDribble(Areas[subStep], leeway: float.PositiveInfinity);
        }

        // The ball is on its way: the camera follows the receiver, and taps are locked so that he
        // is not sent elsewhere.
        if (Tutorial.interceptPlr is { } receiver)
        {
            CameraRig.SetTrackGo(receiver.SceneObject);
            Forbid(DisableBits.Tap | DisableBits.TapMove);
            TutorialManager.tapPosFilter = null;
        }

        return JudgeThroughBall(Areas[subStep]);
    }

    protected override void EnterBuildUp(int subStep)
    {
        DropPendingCommands();
        if (IsThroughBall(subStep))
        {
            AskForThroughBall(subStep);
            return;
        }

        Allow(DisableBits.Tap | DisableBits.TapMove);
        BeginDribble(Areas[subStep]);
        if (Human != null)
        {
            CameraRig.SetTrackGo(Human.SceneObject);
        }
    }

    protected override void SetUpShot()
    {
        base.SetUpShot();
        DropPendingCommands();
    }

    private static bool IsThroughBall(int subStep) => subStep % 2 == 0;

    private void AskForThroughBall(int subStep)
    {
        Forbid(DisableBits.TapMove);
        Allow(DisableBits.LongPress);
        MarkThroughBall(subStep);
        PointAt(Hints.Hold);
        // Otherwise the previous receiver would be taken for the new one at the next judgement.
        Tutorial.interceptPlr = null;
        if (Human != null)
        {
            // Frames both the passer and the target. The run-to mark must already be placed, which
            // MarkThroughBall did above.
            CameraRig.SetTrackPos((Human.Position + Hints.RunTo!.Transform.Position) / 2);
        }
    }

    private void MarkThroughBall(int subStep)
    {
        Hints.ShowHold(Areas[subStep]!.Transform.LocalPosition);
        // Needs the run-to mark, though other lessons can do without it.
        TutorialManager.tapPosFilter = Hints.RunTo!.Transform;
    }
}
