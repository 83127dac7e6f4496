/*
 * Drives a tutorial step as a coroutine. Run calls Begin once, then judges the current sub-step
 * each frame and turns the verdict into a move: stay, go on by some sub-steps, or restart. On a
 * move it calls LeaveSubStep, changes the number through the TutorialManager and calls Enter.
 * Subclasses supply the script through these overrides, and Named picks the subclass for a step.
 */
using System.Collections;
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>The script of a tutorial step: it judges the current sub-step once a frame, and prepares each new one.</summary>
internal abstract class Lesson(TutorialManager tutorial)
{
    private const float GoalBannerSeconds = 0.5f;

    /// <summary>A positive verdict is the number of sub-steps to go on by.</summary>
    protected enum Verdict
    {
        /// <summary>
        /// The numbers matter: Run passes a positive verdict to NextSubStep as the distance, so
        /// SkipNext takes sub-step 8 to 10.
        /// </summary>
        Restart = -1,
        Stay,
        Advance,
        SkipNext,
    }

    protected static GameManager Match => GameManager.Instance;

    protected static GameCameraManager CameraRig => GameCameraManager.Instance;

    protected static Ball Ball => Globals.ball;

    /// <summary>The whole ball is over a goal line, between the posts and under the bar.</summary>
    protected static bool BallIsInGoal =>
        BallBeyondCorner.Z > 0 && MathF.Abs(Globals.WorldToPitch(Ball.Position).X) < MathF.Abs(Globals.pitchDatumPost0Norm.X)
        && Ball.Position.Y < Globals.pitchDatumPost0.Y;

    protected static bool BallIsOverTouchLine => BallBeyondCorner.X > 0;

    protected TutorialManager Tutorial => tutorial;

    /// <summary>The footballer whom the user controls.</summary>
    protected Player? Human => tutorial.humanPlr;

    protected bool HumanHasBall => Human is { iHaveBall: true };

    protected bool PlayIsOffScreen => tutorial.ballOffScr || tutorial.humanPlrOffScr;

    /// <summary>
    /// How far the whole ball is past the corner on each axis; above zero means out. Absolute
    /// values make both ends and both sides alike. If the corner were at 1 and the radius 0.01, a
    /// ball at 1.005 would give -0.005 and still be in, while 1.02 would give 0.01 and be out.
    /// </summary>
    private static Vector3 BallBeyondCorner =>
        Vector3.Abs(Globals.WorldToPitch(Ball.Position)) - Vector3.Abs(Globals.pitchDatumCornerNorm)
        - Globals.WorldToPitch(new Vector3(Globals.ballColRadius));

    /// <summary>
    /// The names are matched exactly, and an unknown one throws, so a new lesson needs an arm here.
    /// </summary>
    public static Lesson Named(string name, TutorialManager tutorial) => name switch
    {
        "TutorialStep_Basics" => new BasicsLesson(tutorial),
        "TutorialStep_Passing" => new PassingLesson(tutorial),
        "TutorialStep_Shooting" => new ShootingLesson(tutorial),
        "TutorialStep_Jostling" => new JostlingLesson(tutorial),
        "TutorialStep_SlideTackling" => new SlideTacklingLesson(tutorial),
        "TutorialStep_Practice" => new PracticeMatch(tutorial),
        "TutorialStep_Challenge1_1" => new PassingAttack(tutorial),
        "TutorialStep_Challenge1_2" => new ThroughBallAttack(tutorial),
        "TutorialStep_Challenge2" => new HintedPracticeMatch(tutorial),
        _ => throw new ArgumentException($"No tutorial script is called \"{name}\".", nameof(name)),
    };

    public IEnumerator Run()
    {
        Begin();
        while (true)
        {
            tutorial.StepUpdate();
            // A restart already requested on the TutorialManager wins, and the lesson is then not
            // asked.
            Verdict verdict = tutorial.restartStep ? Verdict.Restart : Judge(tutorial.currSubStep);
            if (verdict == Verdict.Restart)
            {
                // Run does not start over by itself: it leaves the flag set for its caller and
                // ends through End.
                tutorial.restartStep = true;
                break;
            }

            if (verdict != Verdict.Stay)
            {
                // Must come before NextSubStep, so that the override still sees the number of the
                // sub-step being left.
                LeaveSubStep();
                // A negative result means that no sub-step is left.
                if (tutorial.NextSubStep((int)verdict) < 0)
                {
                    break;
                }

                Enter(tutorial.currSubStep);
            }

            // Asked for on frames without a move too; null waits one frame.
            yield return Interlude();
        }

        End();
    }

    /// <summary>
    /// Bits add up and outlast the sub-step, so whatever a later sub-step needs must be allowed
    /// again there.
    /// </summary>
    protected static void Forbid(DisableBits features) => Match.tutorialDisableBits |= features;

    protected static void Allow(DisableBits features) => Match.tutorialDisableBits &= ~features;

    protected static void PointAt(SceneObject? target) => TutorialManager.activePlayerPointerTargetGo = target;

    protected static void DropPendingCommands() => InputManager.Instance.OnHumanPlrIndChanged();

    protected static Verdict AdvanceIf(bool done) => done ? Verdict.Advance : Verdict.Stay;

    protected static Verdict RestartIf(bool failed) => failed ? Verdict.Restart : Verdict.Stay;

    protected static Verdict AnnounceGoal()
    {
        Hud.Instance.ShowMatchEvent(0, Hud.MatchEvent.Goal, GoalBannerSeconds);
        return Verdict.Advance;
    }

    protected abstract void Begin();

    protected abstract Verdict Judge(int subStep);

    protected virtual void LeaveSubStep()
    {
    }

    /// <summary>
    /// Not called for the first sub-step, which Begin has to prepare.
    /// </summary>
    protected virtual void Enter(int subStep)
    {
    }

    /// <summary>What to wait for before judging again; nothing means the next frame.</summary>
    protected virtual IEnumerator? Interlude() => null;

    protected virtual void End()
    {
    }
}
