/*
 * Adds to Lesson the marks on the grass and the judgements that several lessons share. Subclasses
 * call the Begin and Show helpers when a sub-step starts, and the Judge and Follow helpers once a
 * frame; LeaveSubStep then clears the marks between sub-steps.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>A lesson that leads the user from mark to mark: what selecting, dribbling and through balls have in common.</summary>
internal abstract class HintedLesson(TutorialManager tutorial) : Lesson(tutorial)
{
    /// <summary>No such lesson has tackles or shots to begin with.</summary>
    protected const DisableBits AllSwipes = DisableBits.SwipeSlideTackle | DisableBits.Swipe;

    protected LessonHints Hints { get; } = new(tutorial);

    protected Player FirstPlayer { get; } = tutorial.ParticipatingPlr(0)!;

    protected bool LostSightOfPlay => Human == null || PlayIsOffScreen;

    protected bool LostDribble => LostSightOfPlay || Ball.AttachedPlayer == null;

    protected override void LeaveSubStep() => Hints.HideAll();

    /// <summary>
    /// Restarts if the first footballer leaves the picture unselected, as he could then no longer
    /// be clicked.
    /// </summary>
    protected Verdict JudgeSelection()
    {
        FirstPlayer.lookAtMode = Player.LookAtModes.Off;
        return Human != null ? Verdict.Advance : RestartIf(!GameCameraManager.IsPointVisible(FirstPlayer.Position));
    }

    protected void BeginDribble(SceneObject? area)
    {
        CameraRig.Enabled = true;
        if (area != null)
        {
            area.SetActive(true);
            PointAt(area);
            Hints.ShowDestination(area.Transform.Position);
        }
    }

    /// <summary>
    /// Reading the collision also clears it, so call this once a frame at most. A touch made while
    /// the man lacks the ball is used up and does not count later.
    /// </summary>
    protected bool DribbledInto(SceneObject area) =>
        area.GetComponent<TutorialAreaCol>()!.GetLastCollisionGo(clear: true) == Globals.ballColGo && HumanHasBall;

    protected Verdict FollowDribble(SceneObject area, bool arrived)
    {
        PointAt(area);
        Hints.NoticeClick();
        area.SetActive(!arrived);
        return AdvanceIf(arrived);
    }

    protected Verdict JudgeThroughBall(SceneObject? area)
    {
        if (Tutorial.ballOffScr || Tutorial.interceptPlrOffScr)
        {
            PointAt(null);
            return Verdict.Restart;
        }

        // No receiver yet means that the through ball has not been played.
        if (Tutorial.interceptPlr is not { } receiver)
        {
            return Verdict.Stay;
        }

        // One through ball is enough: the control is locked until a later sub-step allows it
        // again.
        Forbid(DisableBits.LongPress);
        Hints.ShowHoldTaken();
        // The pass is complete when control has moved to the receiver and he has the ball.
        if (Human != receiver || !HumanHasBall)
        {
            return Verdict.Stay;
        }

        area?.SetActive(false);
        return Verdict.Advance;
    }
}
