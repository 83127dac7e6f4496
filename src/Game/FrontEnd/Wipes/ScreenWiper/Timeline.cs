/*
 * Follows the active wipe through its timeline's callbacks, while OnLateFrame checks that the wipe
 * objects agree with the recorded state. OnEvent records the stage reached and, once the screen is
 * covered, may make the timeline wait until the clock is released. OnRange finishes the wipe, or
 * notes that its end came during a hold so that Hold can finish it on release.
 */
using static Kivo.TimelineEventCallbackData;

namespace Fieldora;

public sealed partial class ScreenWiper
{
    private const int OverrunGraceFrames = 3;

    protected override void OnLateFrame()
    {
        // After an overrun the count goes 3, 2, 1 and the check is skipped for three frames; it
        // resumes at 0.
        if (overrunUpdates >= 1)
        {
            overrunUpdates--;
            return;
        }

        foreach (SceneObject? wipe in wipeGos)
        {
            if (wipe != null)
            {
                CheckConsistency(wipe);
            }
        }
    }

    private void CheckConsistency(SceneObject wipe)
    {
        if (wipe != ActiveWipe)
        {
            if (wipe.ActiveSelf)
            {
                Log.Error($"Non-active wipe {wipe} is running - killing");
                wipe.SetActiveRecursively(false);
            }
        }
        else if (wipe.ActiveSelf && !IsWipeInProgress(true))
        {
            Log.Error($"Active wipe {wipe} is running in weird state {lastEvent}");
        }
        else if (!wipe.ActiveSelf || (wipe.GetComponent<TimelineController>() is { } timeline && timeline.Time >= timeline.endTime))
        {
            overrunUpdates = OverrunGraceFrames;
        }
    }

    private bool IsFromActiveWipe(TimelineCallbackData data) => data.TimelineController.SceneObject == ActiveWipe;

    /// <summary>While the answer is Pause the timeline waits at the event and asks again on every frame.</summary>
    private ReturnType OnEvent(TimelineEventCallbackData data)
    {
        if (!IsFromActiveWipe(data) || data.TimelineEvent?.GetComponent<ScreenWipeEvent>() is not { } marker)
        {
            return ReturnType.Continue;
        }

        lastEvent = marker.type;
        if (lastEvent != ScreenWipeEvent.Type.ScreenObscured)
        {
            return ReturnType.Continue;
        }

        Hud.OnSceenWiperObscured();
        Skids.KillAllSkids();
        return pauseOnObscured ? WaitForRelease() : ReturnType.Continue;
    }

    private ReturnType WaitForRelease()
    {
        // The hold is made once per wipe; otherwise the next call after PauseWipe(false) would
        // hold the clock anew.
        if (!pauseHandled)
        {
            Hold(true);
            pauseHandled = true;
        }

        if (IsHeld)
        {
            return ReturnType.Pause;
        }

        // OnEvent has just set ScreenObscured again on this call, which undid the Started that
        // Hold wrote on release.
        lastEvent = ScreenWipeEvent.Type.Started;
        return ReturnType.Continue;
    }

    private void OnRange(TimelineRangeCallbackData data)
    {
        if (data.CallbackType != TimelineRangeCallbackData.CallbackTypes.OnComplete || !IsFromActiveWipe(data))
        {
            return;
        }

        // A range that completes before a requested hold has been made is treated like one that
        // ends during it.
        if (IsHeld || (pauseOnObscured && !pauseHandled))
        {
            finishedWhilstPaused = true;
        }
        else
        {
            Finish();
        }
    }
}
