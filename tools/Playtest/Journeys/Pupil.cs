/*
 * Plays a tutorial by looking at the screen and answering with one action at a time. PlayUntil
 * repeats Act until its condition holds, and Act picks the first case that fits: a slide, a title,
 * a pause, practice or a lesson. Practice goes to the Bot, while lessons follow the pointing
 * fingers or, where none is up, the instruction text. Nothing is remembered between actions, so a
 * chance missed in one pass is simply looked for in the next.
 */
namespace Fieldora.Playtest;

/// <summary>A newcomer in a tutorial match, who does with the pointer what the screen shows and says, and nothing else.</summary>
public sealed class Pupil(Driver game, Action<string>? looked = null)
{
    private const float ReadingSeconds = 0.9f;
    private const int GlanceFrames = 6;
    private const float HoldSeconds = 0.7f;
    private const float FlickPixels = 180f;

    private readonly Bot footballer = new(game, seed: 1);

    public static TutorialManager Tutorial => GameManager.Instance.tutorialManager;

    public static string Instruction => Hud.Instance.textBlockTutorialInstruct.RichTextStrippedText;

    /// <summary>Where the finger that says "click" points, if it is up.</summary>
    public static Vector2? ClickHint => HintUnder("UnderFingerTap_2DUI");

    public static Vector2? HoldHint => HintUnder("UnderFingerHold_2DUI");

    public static Vector2? SwipeHint =>
        SceneObject.Find(LessonHints.SwipeName) is { } finger ? Driver.PointOnPitch(finger.Transform.Position) : null;

    /// <summary>
    /// Comparing with the current step's title keeps big text shown for other reasons from
    /// counting.
    /// </summary>
    private static bool IsTitleUp =>
        !TutorialManager.StepCoroutRunning && Hud.Instance.IsBigTextActive && Tutorial.TitleText == Tutorial.CurrStep?.titleText;

    private static Vector2 HumanPoint => Driver.PointOnPitch(Globals.userTeam.HumanPlayer()!.Position);

    /// <summary>
    /// Compares the whole displayed text with the message for the key, so the wording itself is
    /// never spelled out here.
    /// </summary>
    public static bool IsTold(string key) => Instruction == _Global.TextMsg($"TXT_TutorialManager_[{key}]");

    /// <summary>Plays on until something has come about.</summary>
    public void PlayUntil(Func<bool> done, float seconds = 400f)
    {
        float deadline = Clock.RealTime + seconds;
        while (!done())
        {
            // The deadline is checked only between actions, so an action already begun may run
            // past it.
            if (Clock.RealTime > deadline)
            {
                throw game.Failure(
                    $"The tutorial is stuck in {Tutorial.CurrStep?.Name}, sub-step {Tutorial.currSubStep}: \"{Instruction}\"");
            }

            Act();
        }
    }

    /// <summary>
    /// Only the direction counts, not its length: (30, 40) becomes a swipe of (108, 144), which is
    /// 180 pixels long.
    /// </summary>
    public void Flick(Vector2 direction) => game.Swipe(HumanPoint, HumanPoint + Vector2.Normalize(direction) * FlickPixels);

    /// <summary>
    /// The point is that of the object on the pitch to which the picture is linked, not of the
    /// picture itself; null if either is absent.
    /// </summary>
    private static Vector2? HintUnder(string picture) => Driver.TryFind(picture)?.GetComponent<UI3Dlink>()!.LinkedGo is { } hint
        ? Driver.PointOnPitch(hint.Transform.Position)
        : null;

    private void Read(string moment)
    {
        // The pause happens even when nobody listens, since it also paces the lesson.
        game.Wait(ReadingSeconds);
        looked?.Invoke($"{Tutorial.CurrStep?.stepID}-{moment}".ToLowerInvariant());
    }

    /// <summary>Takes the next step that the screen asks for, or waits a moment.</summary>
    public void Act()
    {
        // Slides come first because the later cases would only wait or play on while one is still
        // open.
        if (Driver.TryFind("Button:SkipSlide") is { } slide)
        {
            Read($"slide{(Dlg_TutorialSlide.Picture == Tutorial.CurrStep!.slide1Texture ? 1 : 2)}");
            game.Tap(slide);
        }
        else if (IsTitleUp)
        {
            Read("title");
        }
        else if (!TutorialManager.StepCoroutRunning || ScreenWiper.IsWipeInProgress(true))
        {
            game.Step();
        }
        else if (Tutorial.IsPractice())
        {
            if (GameManager.Instance.matchState == MatchState.OutKickoff)
            {
                // Numbered from the goals so far: the first kick-off, at no goals, is "kick-off1".
                Read($"kick-off{Tutorial.UserGoalCount() + 1}");
            }

            footballer.Act();
        }
        else
        {
            FollowLesson();
        }
    }

    private void FollowLesson()
    {
        if (ClickHint == null && HoldHint == null && SwipeHint == null)
        {
            // With no finger up, the text may still ask for a tackle; otherwise a few frames pass
            // before the next look.
            Tackle();
            game.Step(GlanceFrames);
            return;
        }

        Read($"{Tutorial.currSubStep}");
        // The hints are looked up afresh after the reading pause, so one that vanished meanwhile
        // leads to no action.
        if (ClickHint is { } click)
        {
            game.TapAt(click);
            game.Wait(ReadingSeconds);
        }
        else if (HoldHint is { } hold)
        {
            game.Hold(hold, HoldSeconds);
        }
        else if (SwipeHint is { } finger)
        {
            Flick(finger - HumanPoint);
        }
    }

    private void Tackle()
    {
        if (!IsTold("JOSTLE") && !IsTold("SLIDE TACKLE"))
        {
            return;
        }

        Read($"{Tutorial.currSubStep}");
        // The instruction is checked again because it may have changed during the pause. A jostle
        // is aimed at the player on the ball, or at the ball itself when it is loose.
        if (IsTold("JOSTLE"))
        {
            game.TapAt(Driver.PointOnPitch(Globals.ball.AttachedPlayer?.Position ?? Globals.ball.Position));
        }
        else if (IsTold("SLIDE TACKLE"))
        {
            Flick(Driver.PointOnPitch(Globals.ball.Position) - HumanPoint);
        }
    }
}
