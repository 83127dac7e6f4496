/*
 * Runs the tutorial as nested coroutines, from the choice of the first step to the end of the
 * match. For each step Play waits for PlayUntilPassed, then congratulates, and covers the screen
 * if another step follows. An Attempt lays out the pitch, lifts any held wipe, shows slides and
 * title with the game paused, and runs the lesson between LetPlay and EndAttempt. Setting
 * restartStep during the lesson asks for another attempt, and the flag stays set through that
 * attempt's set-up until LetPlay clears it.
 */
using System.Collections;
using static Fieldora.GameManager;

namespace Fieldora;

// The run of steps: set-up, slides, script, and then a retry or the next step.
public sealed partial class TutorialManager
{
    private const int SlidesPerStep = 2;
    private const float TitleSeconds = 5;
    private const float CameraSizeAfterStep = 17;
    private const string CompletedTitle = "TXT_TutorialManager_[TUTORIAL COMPLETED]";

    /// <summary>The running step is to be done again.</summary>
    internal bool restartStep { get; set; }

    public IEnumerator Play()
    {
        underFingerTap2DUI ??= FindFingerLink("UnderFingerTap_2DUI");
        underFingerHold2DUI ??= FindFingerLink("UnderFingerHold_2DUI");
        // An empty order counts as none: play then begins at startStep and follows the steps array
        // by index.
        StepID[]? order = StepOrder is [_, ..] ? StepOrder : null;
        CurrStep = GetStep(order?[0] ?? startStep);
        Match.matchState = MatchState.Tutorial;
        Match.tutorialDisableBits = DisableBits.All;
        restartStep = false;
        if (CurrStep == null)
        {
            Log.Error("The tutorial has no first step");
            yield break;
        }

        // Position starts at 1 because order[0] is already the current step. With an order of two
        // steps, position 1 fetches the second, and position 2 equals the length, which gives null
        // and ends the run.
        for (int position = 1; CurrStep != null; position++)
        {
            yield return PlayUntilPassed();
            TutorialStep? next =
                order == null ? GetStep(CurrStep.stepIndex + 1) : position < order.Length ? GetStep(order[position]) : null;
            if (next == null)
            {
                Match.SaveChallengeResult();
            }

            // CurrStep must still be the finished step here, because the completion slides are
            // read from it.
            yield return Congratulate();
            CurrStep = next;
            if (CurrStep != null)
            {
                yield return CoverScreen();
            }
        }

        yield return Graduate();
    }

    public IEnumerator CheckShowSlide(int stepSlideIndex, bool forCompletion)
    {
        // A slide is passed over when it has no texture, belongs to the other end of the step, or
        // is once-only and the tutorial has been shown before.
        if (CurrStep?.SlideInfo(stepSlideIndex) is not { Texture: not null } slide
            || slide.AtCompletion != forCompletion || (slide.OnceOnly && GameOptions.tutorialShown))
        {
            yield break;
        }

        Dlg_TutorialSlide.EnablePinch(CurrStep.stepID == StepID.Jostling && stepSlideIndex == 0);
        Dlg_TutorialSlide.Show(true, slide.Texture, slide.TopText, slide.BottomText);
        yield return WaitForPanel(Dlg_TutorialSlide.IsActive);
        // Reached only after the slide has been shown and closed, so a skipped slide leaves the
        // music as it was.
        if (CurrStep.stepID == StepID.Basics && stepSlideIndex == 0)
        {
            AudioEvents.Post("Music", AudioAction.Stop);
            AudioEvents.Post("Music_Tutorial");
        }
    }

    public IEnumerator WaitWipeComplete()
    {
        // Without a held wipe this returns at once, so it can be called whether or not the screen
        // is covered.
        if (ScreenWiper.IsPaused)
        {
            ScreenWiper.PauseWipe(false);
            yield return WaitForPanel(static () => ScreenWiper.IsWipeInProgress(false));
        }
    }

    /// <summary>Ends with the wipe held over the screen.</summary>
    internal static IEnumerator CoverScreen() =>
        _Global.DoScreenWipe(ScreenWiper.Type.RandomFast, pauseWipeOnObscured: true, forReplay: false, playSound: false);

    /// <summary>A panel only counts as active from the end of the frame in which it is asked for.</summary>
    private static IEnumerator WaitForPanel(Func<bool> isShowing)
    {
        do
        {
            yield return null;
        }
        while (isShowing());
    }

    private IEnumerator PlayUntilPassed()
    {
        yield return Attempt();
        while (restartStep)
        {
            yield return CoverScreen();
            yield return Attempt();
        }
    }

    private IEnumerator Attempt()
    {
        // Must come before the set-up, which fills the lists and the marker map that this empties.
        ResetStepState();
        SetupGameForStep();
        yield return WaitWipeComplete();
        PauseGameNotHuds(true);
        // On a retry the flag is still true from the last attempt, so the opening slides are shown
        // only the first time.
        if (!restartStep)
        {
            yield return ShowSlides(forCompletion: false);
        }

        yield return ShowTitle();
        LetPlay();
        yield return Lesson.Named(CurrStep!.Name, this).Run();
        EndAttempt();
        // Lifts a wipe still held when the lesson ends; on a retry PlayUntilPassed then covers the
        // screen anew.
        yield return WaitWipeComplete();
    }

    private IEnumerator ShowSlides(bool forCompletion)
    {
        for (int slide = 0; slide < SlidesPerStep; slide++)
        {
            yield return CheckShowSlide(slide, forCompletion);
        }
    }

    /// <summary>It is waited for, because putting the ball in play clears every banner.</summary>
    private IEnumerator ShowTitle()
    {
        if (TitleText.Length > 0)
        {
            Hud.Instance.ShowMatchEvent(-1, Hud.MatchEvent.TutorialTitle, TitleSeconds);
        }

        while (Hud.Instance.IsBigTextActive)
        {
            yield return null;
        }
    }

    private void LetPlay()
    {
        // Cleared only now, after Attempt has used it to tell a retry from a first try. From here
        // on, a true value means that this attempt is to be repeated.
        restartStep = false;
        Hud.Instance.ShowStatusHuds(true, false);
        Match.tutorialDisableBits = DisableBits.Default;
        StartSubStep(0);
        PauseGameNotHuds(false);
        ResetStepUpdate();
        StepCoroutRunning = true;
    }

    private void EndAttempt()
    {
        StepCoroutRunning = false;
        setInstructText("");
        Unlink(underFingerTap2DUI);
        Unlink(underFingerHold2DUI);
        Hud.Instance.ShowStatusHuds(false, false);
        Match.SetBallInPlay(false);
        Match.tutorialDisableBits = DisableBits.All;
        Match.gameCameraOrthoSize = CameraRig.orthographicSize = CameraSizeAfterStep;
    }

    private IEnumerator Congratulate()
    {
        PauseGameNotHuds(true);
        AudioEvents.Post("UI/TutorialComplete");
        // Replaces the step's own title, which the next SetupGameForStep sets again.
        TitleText = CompletedTitle;
        yield return ShowTitle();
        yield return ShowSlides(forCompletion: true);
    }

    private static IEnumerator Graduate()
    {
        // From now on once-only slides are skipped, and ExitFromPause no longer grants the skip
        // cards.
        MarkShown();
        Dlg_ChallengeAward.Show(true);
        yield return WaitForPanel(static () => Dlg_ChallengeAward.IsActive);

        Match.exitAwardSticker = Stickers.Rarity.None;
        Match.QuitMatch(ExitReason.MatchFinished);
    }

    private UI3Dlink? FindFingerLink(string name) => Helper.FindInChildren<UI3Dlink>(this, name);

    /// <summary>Off the HUD's canvas a picture has no parent, and would outlive the match.</summary>
    private void Unlink(UI3Dlink? finger)
    {
        finger?.Uninit();
        finger?.Transform.SetParent(Transform, keepWorld: false);
    }
}
