/*
 * Keeps at most one full-screen alert up and decides what happens when an announcement ends.
 * ShowAlert swaps the alert in activeAlert, and the timelines of alerts and prompts report to
 * AlertTimelineRangeCallback. If the finished timeline is one being waited for, EndAnnouncement
 * clears the screen, hurries the match on if the event asked for it, and opens the final score
 * after a finished match. FindPromptsAndAlerts has to run first, as it hooks up those callbacks.
 */
namespace Fieldora;

// The pictures that take over the screen, one at a time, and what follows when one of them or a prompt has played out.
public sealed partial class Hud
{
    private SceneObject? activeAlert;
    private bool ffwdOnAlertEnd;

    public static bool Is54321AlertActive => Instance is { activeAlert: { } alert } && alert == Instance.alert54321;

    /// <summary>
    /// Values without an alert, Debug and _Max_ among them, drop out as nulls. An alert shared by
    /// two events, such as the yellow card's, comes up twice.
    /// </summary>
    private IEnumerable<SceneObject> EventAlerts =>
        Enum.GetValues<MatchEvent>().Select(evt => EntryOf(evt).Alert).OfType<SceneObject>();

    /// <summary>Stops or starts the clocks of all prompts and alerts.</summary>
    public static void OnGameTimeScaleChange(float timeScale)
    {
        foreach (SceneObject? announcement in Instance?.Prompts.Concat(Instance.EventAlerts) ?? [])
        {
            announcement.FindInChildren<TimeModifier>()?.TimeScale = timeScale;
        }
    }

    public static void OnRestartMatch()
    {
        // An alert that waits for a tap would otherwise stay up, with nothing left to end it.
        Instance.ShowAlert(null, false);
        // ShowAlert merely forgets a running prompt, so the prompts are switched off here, at once
        // and without their way out.
        Array.ForEach(Instance.Prompts, prompt => Instance.HideBigText(prompt, ffwd: false));
        // The waiting routines loop on these flags and stop once they are cleared.
        Instance.finalScoreActive = CongratsWCActive = false;
        Dlg_Eliminated.ForceHide();
    }

    public static TimelineController? GetTimelineControllerFromAlert(SceneObject? tlGo) =>
        tlGo?.GetComponent<TimelineController>() ?? tlGo?.Transform.Find("Timeline")?.GetComponent<TimelineController>();

    /// <summary>Replaces the alert on show. A running prompt plays out, but nothing waits for it any more.</summary>
    public void ShowAlert(SceneObject? alertGo, bool visible = true)
    {
        activeBigText = null;
        // The old alert goes off before the new one comes on, so showing the same alert again
        // leaves it on.
        activeAlert?.SetActiveRecursively(false);
        alertGo?.SetActiveRecursively(visible);
        activeAlert = visible ? alertGo : null;
        GameCameraManager.Instance.overlayCam?.SceneObject.SetActive(visible);
        if (!visible)
        {
            // Hiding forgets the event too, so a caller that still needs it must read it first.
            ActiveMatchEvent = MatchEvent.None;
        }
        else if (alertGo == alert54321)
        {
            alertGo.FindInChildren<UIGrid>("Grid:Positioner")?.Row = Match.matchState == MatchState.OutKickoff ? 1 : 0;
        }
    }

    public void SetAlertTimelineCallbacks(SceneObject? tlGo)
    {
        if (GetTimelineControllerFromAlert(tlGo) is { } timeline)
        {
            timeline.RangeCallback = AlertTimelineRangeCallback;
            timeline.EventCallback = AlertTimelinEventCallback;
        }
    }

    public TimelineEventCallbackData.ReturnType AlertTimelinEventCallback(TimelineEventCallbackData cbData)
    {
        if (cbData.TimelineEvent?.GetComponent<ShakeParams>() is { } shake)
        {
            GameCameraManager.Instance.PlayShake(shake, scaleForHud: true);
        }

        return TimelineEventCallbackData.ReturnType.Continue;
    }

    public void AlertTimelineRangeCallback(TimelineRangeCallbackData cbData)
    {
        if (cbData.CallbackType != TimelineRangeCallbackData.CallbackTypes.OnComplete)
        {
            return;
        }

        TimelineController finished = cbData.TimelineController;
        // A prompt that ShowAlert has let go still plays out and completes later; it is put away
        // but must not end the announcement that took its place.
        bool awaited =
            finished == GetTimelineControllerFromAlert(activeBigText) || finished == GetTimelineControllerFromAlert(activeAlert);
        finished.SceneObject.SetActiveRecursively(false);
        if (awaited)
        {
            EndAnnouncement();
        }
    }

    private void EndAnnouncement()
    {
        // Read before ShowAlert resets the event to None. The final score is an event of its own,
        // so its end does not open it again.
        bool matchIsOver =
            ActiveMatchEvent == MatchEvent.Forfeit || (ActiveMatchEvent == MatchEvent.FullTime && !Match.SuddenDeathActive);
        finalScoreActive = false;
        ShowAlert(null, false);
        if (ffwdOnAlertEnd)
        {
            ffwdOnAlertEnd = false;
            Match.Ffwd();
        }

        if (matchIsOver)
        {
            ShowFinalScore();
        }
    }

    private void FindPromptsAndAlerts()
    {
        bigTextGoal = InitBigText("HUD_Textrprompt_NewGoal");
        bigTextTwoHalves = InitBigText("HUD_TextPrompt_TwoHalves");
        bigTextTwoLines = InitBigText("HUD_TextPrompt_TwoLines");
        bigTextThreeLines = InitBigText("HUD_TextPrompt_ThreeLines");
        alert54321 ??= InitBigText("HUD_TextPrompt_54321");
        alertFinalScore = InitBigText("HUD_TextPrompt_FinalScore");
        alertCongratsWC = InitBigText("HUD_TextPrompt_CongratsWorldTrophy");
        // Needs the fields filled above. It also reaches alerts that InitBigText did not handle,
        // such as an alert54321 that was already set.
        foreach (SceneObject alert in EventAlerts)
        {
            SetAlertTimelineCallbacks(alert);
        }
    }
}
