/*
 * Splits an attack into a build-up, which subclasses judge and prepare, and a shot with its retry,
 * which are handled here. A goal advances to the sub-step that waits for the banner, while a miss
 * skips that one and lands on the retry. There Interlude returns RetryShot, which resets the ball
 * behind a screen wipe and steps back to the shot, so a miss does not cost the user the build-up.
 */
using System.Collections;
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>A move up the pitch that ends in a shot. The shot's sub-step is followed by the goal's, and then the retry's.</summary>
internal abstract class GuidedAttack(TutorialManager tutorial, int shotSubStep) : HintedLesson(tutorial)
{
    private const int MostAreas = 10;
    private const int ShooterPlace = 3;
    private const int AttackedNet = 1;

    /// <summary>
    /// Across and along the pitch. The camera looks ahead of a man who runs the wrong way, but up to here it shows the area
    /// again when he stops.
    /// </summary>
    private static readonly Vector2 FarthestFromArea = new(9, 15);

    /// <summary>
    /// A look-at target so distant that the shooter faces up the pitch wherever he stands.
    /// </summary>
    private static readonly Vector3 FarUpThePitch = new(0, 0, 1000);

    private readonly Player shooter = tutorial.ParticipatingPlr(ShooterPlace)!;
    private ShotPhase phase;

    /// <summary>
    /// Drives the swipe hint alone; the verdict on the shot does not depend on it.
    /// </summary>
    private enum ShotPhase
    {
        WaitingForBall,
        Aiming,
        Taken,
    }

    /// <summary>By sub-step.</summary>
    protected List<SceneObject?> Areas { get; } = tutorial.getAreaSubStepGos(MostAreas);

    /// <summary>
    /// For a shot at sub-step 8, the goal is 9 and the retry 10.
    /// </summary>
    private int RetrySubStep => shotSubStep + 2;

    protected abstract Verdict JudgeBuildUp(int subStep);

    protected abstract void EnterBuildUp(int subStep);

    /// <summary>
    /// After the goal banner, SkipNext jumps over the retry: from 9 it goes on to 11.
    /// </summary>
    protected sealed override Verdict Judge(int subStep) =>
        subStep < shotSubStep ? JudgeBuildUp(subStep)
        : subStep == shotSubStep ? JudgeShot()
        : Hud.Instance.IsBigTextActive ? Verdict.Stay : Verdict.SkipNext;

    /// <summary>
    /// Runs before the sub-step number changes, so a retry starts with the hint phase and the pass
    /// filter cleared.
    /// </summary>
    protected sealed override void LeaveSubStep()
    {
        base.LeaveSubStep();
        phase = ShotPhase.WaitingForBall;
        TutorialManager.PassPlrFilter = null;
    }

    protected sealed override void Enter(int subStep)
    {
        if (subStep < shotSubStep)
        {
            EnterBuildUp(subStep);
        }
        else if (subStep == shotSubStep)
        {
            SetUpShot();
        }
    }

    protected sealed override IEnumerator? Interlude() => Tutorial.currSubStep == RetrySubStep ? RetryShot() : null;

    /// <summary>
    /// Called on entering the shot and again after each retry, so an override must bear being
    /// repeated.
    /// </summary>
    protected virtual void SetUpShot()
    {
        Forbid(DisableBits.Tap | DisableBits.TapSelect);
        Allow(DisableBits.Swipe);
        CameraRig.SetTrackGo(Globals.goalNets[AttackedNet].SceneObject);
        shooter.SetLookAt(Player.LookAtModes.Position, FarUpThePitch);
        PointAt(null);
    }

    /// <summary>
    /// The area counts as reached when the ball touches it, or when the dribbler is <paramref name="leeway"/> past it.
    /// </summary>
    protected Verdict JudgeDribble(SceneObject? area, float leeway, bool byTouch = true)
    {
        // Without an area there is nothing to reach: the lesson stays here until the dribble is
        // lost.
        if (LostDribble || area == null)
        {
            return RestartIf(LostDribble);
        }

        // For an area centred at Z 20 with a leeway of 3, the dribbler arrives by passing Z 23,
        // and the step restarts if he is more than 15 away along the pitch or 9 across.
        Vector3 centre = area.Transform.LocalPosition;
        Vector3 away = Vector3.Abs(Human!.Position - centre);
        return away.X > FarthestFromArea.X || away.Z > FarthestFromArea.Y
            ? Verdict.Restart
            : FollowDribble(area, Human!.Position.Z > centre.Z + leeway || (byTouch && DribbledInto(area)));
    }

    private Verdict JudgeShot()
    {
        if (PlayIsOffScreen || BallIsOverTouchLine)
        {
            return Verdict.SkipNext;
        }

        // Tested before the ball is checked for rest, so a ball lying still in the net is a goal
        // and not a miss.
        if (BallIsInGoal)
        {
            return AnnounceGoal();
        }

        if (Tutorial.UpdateBallUnattachedAndAsleep())
        {
            return Verdict.SkipNext;
        }

        HintAtSwipe();
        return Verdict.Stay;
    }

    private void HintAtSwipe()
    {
        // The finger shows while the man has the ball. Losing it after that counts as the shot,
        // and the hint then stays away even if he wins the ball back.
        if (HumanHasBall && phase != ShotPhase.Taken)
        {
            phase = ShotPhase.Aiming;
            Hints.ShowSwipe(Human!);
        }
        else if (phase == ShotPhase.Aiming)
        {
            phase = ShotPhase.Taken;
            Hints.HideSwipe();
        }
    }

    private IEnumerator RetryShot()
    {
        shooter.SetLookAt(Player.LookAtModes.Position, FarUpThePitch);
        yield return TutorialManager.CoverScreen();
        Ball.ResetAll();
        Ball.Position = shooter.Position;
        Tutorial.ResetUpdateBallUnattachedAndAsleep();
        Ball.flamingTrailParticlesGo?.ToggleActive();
        // Steps back by two, from 10 to 8 in the example above. This bypasses Run's call to Enter,
        // which is why SetUpShot is called by hand below.
        Tutorial.NextSubStep(shotSubStep - RetrySubStep);
        yield return Tutorial.WaitWipeComplete();
        SetUpShot();
    }
}
