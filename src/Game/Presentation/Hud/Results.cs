/*
 * Puts up the final score or the tournament win, then holds it until a tap or a time limit. Each
 * Show method announces its event, fills in the alert and passes a skip action and a waiting
 * routine to HoldResult. Skipping does not hide the alert itself: it moves the timeline to its
 * exit, and the timeline's completion ends the announcement in AlertTimelineRangeCallback.
 */
using System.Collections;

namespace Fieldora;

// The final score and the won tournament: alerts that hold until they are tapped or have waited long enough.
public sealed partial class Hud
{
    public const float FinalScoreExitTime = 1;
    public const float CongratsExitTime = 5;

    /// <summary>
    /// Counted in unscaled time, unlike the exit times, which are positions on the alert's
    /// timeline.
    /// </summary>
    private const float FinalScoreSeconds = 5;
    private const float CongratsSeconds = 45;
    private const string LeagueWonKey = "TXT_[YOU WON LEAGUE]";

    private bool finalScoreActive;

    public static bool FinalScoreActive => Instance is { finalScoreActive: true };

    public static bool CongratsWCActive { get; set; }

    public void ShowFinalScore()
    {
        // The panels that follow do not wait for a pause to end, and would open over its screen.
        Match.pauseLocked = true;
        ShowMatchEvent(NoTeam, MatchEvent.FinalScore);
        // A missing team leaves its texts as they were. Side 0 fills "1" and "Score1".
        foreach ((int side, Team team) in Globals.teams.Index().Where(each => each.Item != null))
        {
            WriteWithShadow(alertFinalScore, $"{side + 1}", team.DisplayTeamName.ToUpperInvariant());
            WriteWithShadow(alertFinalScore, $"Score{side + 1}", team.score.Digits());
        }

        HoldResult(alertFinalScore, SkipFinalScore, WaitOnFinalScore());
    }

    public void ShowCongratsWC()
    {
        ShowMatchEvent(NoTeam, MatchEvent.CongratsWC);
        // No tournament counts as not a World Cup and gets the league words.
        bool worldCup = GameManager.tournament?.type == Tournament.Type.WorldCup;
        alertCongratsWC.FindInChildren("TRO_Trophy_WorldA")?.SetActive(worldCup);
        alertCongratsWC.FindInChildren("TRO_Trophy_PremierA")?.SetActive(!worldCup);
        if (!worldCup)
        {
            alertCongratsWC.FindInChildren<UITextBlock>("TextBlock:YouWon")?.TextManagerMessage = LeagueWonKey;
            alertCongratsWC.FindInChildren<UITextBlock>("TextBlock:YouWonShadow")?.TextManagerMessage = LeagueWonKey;
        }

        HoldResult(alertCongratsWC, SkipCongrats, WaitOnCongrats());
    }

    private static void ReleaseHold(SceneObject? alert, float exitTime)
    {
        // Moves forward only: 0.4 with an exit of 1 becomes 1, while 1.2 stays, so repeated calls
        // do no harm.
        if (GetTimelineControllerFromAlert(alert) is { } timeline && timeline.Time < exitTime)
        {
            timeline.Time = exitTime;
        }
    }

    private void HoldResult(SceneObject? alert, Action skip, IEnumerator waiting)
    {
        // These events have no words, so ShowPrompt does not run for them and cannot set this.
        StrayClicks.Expect(SavouringSeconds);
        alert.FindInChildren<XUIButton>("Button:Skip")?.SetTapHandler(_ =>
        {
            if (!StrayClicks.Ignore())
            {
                skip();
            }
        });
        StartRoutine(waiting);
        ShowStatusHuds(false);
    }

    private void SkipFinalScore() => ReleaseHold(alertFinalScore, FinalScoreExitTime);

    private void SkipCongrats()
    {
        CongratsWCActive = false;
        ReleaseHold(alertCongratsWC, CongratsExitTime);
    }

    private IEnumerator WaitOnFinalScore()
    {
        finalScoreActive = true;
        // The flag falls in EndAnnouncement or on a restart, not in SkipFinalScore, so after 5 s
        // the skip repeats each frame until the timeline completes.
        for (float waited = 0; finalScoreActive; waited += Clock.UnscaledDeltaTime)
        {
            if (Match.CheckForSkip() || waited >= FinalScoreSeconds)
            {
                SkipFinalScore();
            }

            yield return null;
        }
    }

    private IEnumerator WaitOnCongrats()
    {
        CongratsWCActive = true;
        // SkipCongrats clears the flag itself, so this loop ends after one skip.
        for (float waited = 0; CongratsWCActive; waited += Clock.UnscaledDeltaTime)
        {
            if (waited >= CongratsSeconds)
            {
                SkipCongrats();
            }

            yield return null;
        }
    }
}
