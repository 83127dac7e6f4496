/*
 * Announces match events: ShowMatchEvent writes the banner, drops the previous prompt, puts up the
 * new alert or prompt and starts two timers. UpdateMatchEvent then runs the timers from frame to
 * frame, first to bring the banner on and then to take it off. HideAnyMatchEvent and the start of
 * a replay use the same call, with events that have neither words nor an alert.
 */
namespace Fieldora;

// Announcing an event, the banner that follows its prompt, and the replay label.
public sealed partial class Hud
{
    private const float BannerDelay = 0.77f;
    private const int NoTeam = -1;

    private UITextBlock matchEventText = null!;
    private UIImage matchEventFlag = null!;
    private UITextBlock replayText = null!;
    private float matchEventShowDelay;
    private float matchEventTimer;
    private float replayAng;

    /// <summary>
    /// Outlives the prompt and alert, unlike ActiveMatchEvent, so HideMatchEvent can tell whether a
    /// later event has taken over.
    /// </summary>
    public MatchEvent lastShownEvent { get; private set; }

    /// <summary>The event whose prompt or alert is up.</summary>
    public MatchEvent ActiveMatchEvent { get; set; }

    private static bool AcceptsEvents =>
        Match.Enabled && !Match.IsExitScheduled() && !(Match.IsChallenge && Match.ChallengeFirstCorout);

    public static void OnSceenWiperObscured() => Instance?.ShowReplay(false);

    /// <summary>Replaces whatever is being announced. Only an event of a team gets a banner.</summary>
    public void ShowMatchEvent(int teamIndex, MatchEvent evt, float time = 0.5f, string? textParam = null)
    {
        if (!AcceptsEvents)
        {
            return;
        }

        MatchEventVals values = GetMatchEventVals(evt);
        string text = values.text.ToUpperInvariant();
        // Without a team the banner is emptied, not skipped: the timers still switch it on and
        // off, with no text in it.
        matchEventText.ForceText = teamIndex < 0 ? "" : text;
        matchEventFlag.AtlasSprite = teamIndex < 0 ? "BLANK" : FlagOf(Globals.teams[teamIndex]);

        // Switched off at once, or the old words could overlap the new; ShowAlert alone would let
        // them play out.
        HideActiveBigText(ffwd: false);
        activeBigText = null;
        if (values.alert == null || ShowsItsAlert(evt))
        {
            ShowAlert(values.alert, values.alert != null);
        }

        // Set after ShowAlert, which resets it to None when there is no alert to show.
        ActiveMatchEvent = evt;
        if (text.Length > 0)
        {
            ShowPrompt(evt, text, values.sfxName);
        }

        (matchEventShowDelay, matchEventTimer) = (BannerDelay, time + BannerDelay);
        lastShownEvent = evt;
        Match.CancelFfwd();
        ffwdOnAlertEnd = values.ffwd;
    }

    /// <summary>Switches the banner on or off.</summary>
    public void ShowMatchEvent(bool show = true, bool hideActiveBigText = false)
    {
        matchEventText.SceneObject.SetActive(show);
        matchEventFlag.SceneObject.SetActive(show);
        if (hideActiveBigText)
        {
            HideActiveBigText();
        }
    }

    public void InitMatchEvent() => ShowMatchEvent(show: false);

    public void HideMatchEvent(MatchEvent evt)
    {
        if (evt == lastShownEvent)
        {
            HideAnyMatchEvent();
        }
    }

    /// <summary>
    /// Goes through AcceptsEvents like any announcement, so it does nothing while the match takes
    /// no events.
    /// </summary>
    public void HideAnyMatchEvent() => ShowMatchEvent(NoTeam, MatchEvent.None);

    public void ShowReplay(bool visible = true)
    {
        replayText.SceneObject.SetActive(visible);
        (replayText.Scale, replayAng) = (Vector2.One, 0);
        if (visible)
        {
            ShowMatchEvent(NoTeam, MatchEvent.Replay);
        }
        else if (ActiveMatchEvent == MatchEvent.Replay)
        {
            HideBigText(bigTextTwoHalves);
        }
    }

    /// <summary>
    /// An event not listed here is announced by its words, even if its alert field is set. The
    /// cards show both.
    /// </summary>
    private static bool ShowsItsAlert(MatchEvent evt) =>
        evt is MatchEvent.FirstYellowCard or MatchEvent.SecondYellowCard or MatchEvent.RedCard
            or MatchEvent.Countdown_54321 or MatchEvent.FinalScore or MatchEvent.CongratsWC;

    public string FlagOf(Team team)
    {
        string flag = team.setup.countryData.FlagName;
        return matchEventFlag.Atlas?.GetSpriteIndex(flag) >= 0 ? flag : "ENG";
    }

    private void FindBanner()
    {
        (matchEventText, matchEventFlag) = (Part<UITextBlock>("MatchEvent:Text"), Part<UIImage>("MatchEvent:Flag"));
        replayText = Part<UITextBlock>("Replay:Text");
    }

    private void UpdateMatchEvent()
    {
        // The second timer waits for the first and includes the delay: with the default time of
        // 0.5 the banner appears after 0.77 s and stays for 1.27 s.
        if (matchEventShowDelay > 0)
        {
            matchEventShowDelay -= Match.UpdateDeltaTime;
            if (matchEventShowDelay <= 0)
            {
                ShowMatchEvent(show: true);
            }
        }
        else if (matchEventTimer > 0)
        {
            matchEventTimer -= Match.UpdateDeltaTime;
            if (matchEventTimer <= 0)
            {
                ShowMatchEvent(show: false);
            }
        }
    }

    private void TurnReplayLabel()
    {
        if (replayText.SceneObject.ActiveSelf)
        {
            // One turn a second: the width goes from 0 to 1 at a quarter second and to -1,
            // mirrored, at three quarters.
            replayText.Scale = replayText.Scale with { X = MathF.Sin(replayAng) };
            replayAng += MathF.Tau * Clock.DeltaTime;
        }
    }
}
