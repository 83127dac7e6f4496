/*
 * Builds the tutorial's object tree and fills the manager's list of steps. Build makes the root,
 * the manager and the slide films, then passes a fresh StepLayout to one method per step, which
 * chains the words, slides, markers and areas and returns the finished TutorialStep. The number
 * given to Area is the zero-based place of its instruction in Says, so the two must be changed
 * together. Footballers must keep their order, as scripts address them by it.
 */
using static Fieldora.TutorialManager;

namespace Fieldora.Scenes;

/// <summary>The tutorial's steps as they are laid out on the pitch. The user attacks +z; places are (x, z).</summary>
public static class TutorialCourse
{
    /// <summary>For sub-steps that only wait, or whose script writes its own words.</summary>
    private const string Silent = "";

    /// <summary>
    /// Distance of both keepers from the centre: the user's stands at -52, the opponent's at +52.
    /// </summary>
    private const float KeeperLine = 52;

    public static void Build(GameManager match)
    {
        var root = new SceneObject("TutorialManager") { Layer = Layers.Game };
        TutorialManager tutorial = match.tutorialManager = root.AddComponent<TutorialManager>();
        var films = new SlideFilms(root.Transform);
        tutorial.steps =
        [
            Basics(Step(StepID.Basics, "THE BASICS")),
            Passing(Step(StepID.Passing, "PASSING")),
            Shooting(Step(StepID.Shooting, "SHOOTING")),
            Jostling(Step(StepID.Jostling, "JOSTLING"), films),
            SlideTackling(Step(StepID.SlideTackling, "SLIDE TACKLES"), films),
            Practice(Step(StepID.Practice, "PRACTICE MATCH")),
            PassingAttack(Step(StepID.Challenge1_1, "FIRST STEPS"), films),
            ThroughBallAttack(Step(StepID.Challenge1_2, "THROUGH BALLS"), films),
            FirstMatch(Step(StepID.Challenge2, "FIRST MATCH"), films),
        ];
        (tutorial.startStep, tutorial.ballAsleepTimeout) = (StepID.Basics, 1);
        tutorial.underFingerTap2DUI = LessonArt.FingerPicture("UnderFingerTap_2DUI", "CLICK", root.Transform, holds: false);
        tutorial.underFingerHold2DUI = LessonArt.FingerPicture("UnderFingerHold_2DUI", "HOLD", root.Transform, holds: true);
        // The root goes off once everything hangs beneath it, so the tutorial and its films stay
        // idle until it is switched on.
        root.SetActive(false);

        StepLayout Step(StepID id, string title) => new(root.Transform, id, title);
    }

    /// <summary>
    /// Areas 2 to 4 belong to the three DRIBBLE instructions, which follow SELECT (0) and FETCH
    /// (1). The first Slide call fills the first slide and the next the second. The two silent
    /// entries keep the count of sub-steps that the scripts expect.
    /// </summary>
    private static TutorialStep PassingAttack(StepLayout step, SlideFilms films) => step
        .Slide(films.Dribble(), "DRIBBLE").Slide(films.Shoot(), "SHOOT")
        .Says("SELECT", "FETCH", "DRIBBLE 1", "DRIBBLE 2", "DRIBBLE 3", "PASS 1", "PASS 2", "PASS 3", "SHOOT", Silent, Silent)
        .User(6, -3, -3.5f).User(7, 3, 28.5f).User(8, -2, 36).User(9, 0.5f, 43.5f)
        .Ball(0, 0)
        .Area(2, 2.5f, 7).Area(3, -2, 14).Area(4, 0, 21.5f)
        .WithHints().WithCones().Step;

    /// <summary>
    /// CentredOnArea has to follow both Ball, whose camera target it replaces, and Area(0), which
    /// it looks up by name. Areas 0 to 5 pair with the alternating THROUGH BALL and RUN ON
    /// instructions; FINISH, at 6, has none.
    /// </summary>
    private static TutorialStep ThroughBallAttack(StepLayout step, SlideFilms films) => step
        .Slide(films.ThroughBall(), "THROUGH BALL")
        .Says("THROUGH BALL 1", "RUN ON 1", "THROUGH BALL 2", "RUN ON 2", "THROUGH BALL 3", "RUN ON 3", "FINISH", Silent, Silent)
        .User(6, -3.5f, -13, active: true, hasBall: true).User(7, 5, -10).User(8, -5.5f, 8).User(9, 5.5f, 27)
        .Ball(-3.5f, -12)
        .Area(0, 2, -3).Area(1, 3, 5).Area(2, -2.5f, 15).Area(3, -3, 23).Area(4, 2.5f, 33).Area(5, 0, 42)
        .CentredOnArea(0).WithHints().Step;

    private static TutorialStep FirstMatch(StepLayout step, SlideFilms films) => step
        .Slide(films.Pass(), "PASS")
        .Says("Tap to kick off", Silent, Silent)
        .User(8, -0.8f, -0.5f, active: true).User(9, 4, -2).User(10, -6, -4).User(5, 0, -14).User(0, 0, -KeeperLine)
        .Cpu(2, 0, 26).Cpu(0, 0, KeeperLine)
        .Ball(0, 0).Step;

    /// <summary>
    /// The ball lies at z 3, one unit from the opponent at z 4 on the user's side. The points are
    /// numbered in the order given, so they make a route: across to the right, back towards the
    /// user, across to the left and forward again.
    /// </summary>
    private static TutorialStep Jostling(StepLayout step, SlideFilms films) => step
        .Slide(films.Zoom(), "ZOOM").Slide(films.Jostle(), "JOSTLE")
        .Says("JOSTLE")
        .User(6, 0, -6, active: true).Cpu(9, -4, 4, hasBall: true).Ball(-4, 3)
        .RunsThrough(new(4.5f, 5), new(4.5f, -2), new(-4.5f, -2), new(-4.5f, 5)).Step;

    /// <summary>The opponent keeps coming straight at the user: one who runs across is far harder to hit.</summary>
    private static TutorialStep SlideTackling(StepLayout step, SlideFilms films) => step
        .Slide(films.SlideTackle(), "SLIDE TACKLE")
        .Says("SLIDE TACKLE")
        .User(6, 0, -5, active: true).Cpu(9, -1, 6, hasBall: true).Ball(-1, 5)
        .RunsThrough(new(-1, -1), new(1.5f, -1), new(1.5f, 7), new(-1, 7)).Step;

    /// <summary>
    /// Both sides have a keeper, id 0, on his own line. No footballer is marked as having the ball,
    /// which lies on the centre spot for the first instruction, WIN THE BALL.
    /// </summary>
    private static TutorialStep Practice(StepLayout step) => step
        .Says("WIN THE BALL", "Score a goal to win!", Silent)
        .User(8, -3, -8, active: true).User(9, 4, -8).User(10, -10, -12).User(5, 8, -18).User(2, 0, -32).User(0, 0, -KeeperLine)
        .Cpu(7, 0.8f, 0.5f).Cpu(10, -4, 2).Cpu(5, 6, 14).Cpu(2, 0, 32).Cpu(0, 0, KeeperLine)
        .Ball(0, 0).Step;

    private static TutorialStep Basics(StepLayout step) => step
        .Says("SELECT", "FETCH", "DRIBBLE 1", "DRIBBLE 2")
        .User(9, 0, -6).Ball(0, -2).Area(2, 3, 5).Area(3, -3, 12).WithHints().Step;

    /// <summary>
    /// Area 1 goes with THROUGH BALL 1; the plain pass before it, sub-step 0, has no area.
    /// </summary>
    private static TutorialStep Passing(StepLayout step) => step
        .Says("PASS 1", "THROUGH BALL 1")
        .User(8, -3, -4, active: true, hasBall: true).User(9, 4, -1).User(10, -5, 3)
        .Ball(-3, -3).Area(1, -2, 9).WithHints().Step;

    /// <summary>
    /// Starts 8.5 short of the opponent's keeper line, with the ball one unit ahead towards the
    /// goal.
    /// </summary>
    private static TutorialStep Shooting(StepLayout step) => step
        .Says("SHOOT", Silent)
        .User(9, 0, 43.5f, active: true, hasBall: true).Ball(0, 44.5f).Step;
}
