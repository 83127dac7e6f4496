/*
 * Runs a match as nested coroutines. GameFlow loops over set-up, play and conclusion, while
 * PlayMatch strings together the two halves and, after a draw where it is allowed, sudden death.
 * Each period is an entrance, a PlayHalf and an ending handed to UntilExit, which looks at
 * PendingExit before it starts each stage. gameHalf, kickOffTeam and SuddenDeathActive carry
 * decisions from one stage to the next, so the stages depend on their order.
 */
using System.Collections;

namespace Fieldora;

// The course of a friendly or tournament match, from set-up to the result.
public sealed partial class GameManager
{
    private const float StartBannerTime = 3;
    private const float LineUpTime = 2;

    /// <summary>Long enough for the front end to replace the match scene, which ends the flow.</summary>
    private const float SceneChangeTime = 999;

    /// <summary>
    /// Falls back to None when no match was launched.
    /// </summary>
    private static Tournament.Round LaunchedRound => launchOpts?.match?.fixture.round ?? Tournament.Round.None;

    private static bool IsDraw => Globals.teams[0].score == Globals.teams[1].score;

    public IEnumerator GameFlow()
    {
        for (bool isFirst = true; ; isFirst = false)
        {
            // Clears out whatever coroutines the previous pass of the loop may have left running.
            CancelCoroutineExts();
            yield return SetupGame();
            if (isFirst)
            {
                // The wipe that hid the scene's load has hidden the slow dressing of the sides too.
                ScreenWiper.PauseWipe(false);
            }

            Dlg_StartMatch.Show(true);
            // This must be 0 or 1, because the second half swaps sides with an exclusive or.
            kickOffTeam = Rng.Range(0, 2);
            BeginFirstHalf();
            yield return PlayMatch();
            yield return ConcludeMatch();
        }
    }

    private static void PlayFullTimeMusic()
    {
        AudioEvents.Post("Music");
        AudioEvents.Post("Crowd/Loop_Neutral");
    }

    /// <summary>
    /// A pending exit ends the wait even while the final score is still up.
    /// </summary>
    private static IEnumerator WaitForFinalScore() => WaitWhile(() => !PendingExit && Hud.FinalScoreActive);

    /// <summary>Runs the stages in turn, and drops the rest as soon as an exit is pending.</summary>
    private static IEnumerator UntilExit(params IEnumerator[] stages)
    {
        foreach (IEnumerator stage in stages)
        {
            // The check comes between stages only. A stage already under way is not interrupted
            // from here, so a long one has to watch PendingExit itself.
            if (PendingExit)
            {
                yield break;
            }

            yield return stage;
        }
    }

    private static IEnumerator RunStartBanner(Action? eachFrame = null)
    {
        // The loop ends with the dialog and not with the clock: if the dialog is closed early, the
        // wait is over at once. Otherwise it is closed here after 3 seconds.
        for (float timeLeft = StartBannerTime; Dlg_StartMatch.IsActive();)
        {
            timeLeft -= Clock.DeltaTime;
            if (timeLeft <= 0)
            {
                Dlg_StartMatch.Show(false);
            }

            eachFrame?.Invoke();
            yield return null;
        }
    }

    private void BeginFirstHalf()
    {
        gameHalf = (int)MatchHalf.FirstHalf;
        gameTime = gameTimeTotal = ChallengeStartGameTime = 0;
        ShowAllValidCardIndicators(false);
        Hud.ShowStatusHuds(false, false);
    }

    private IEnumerator PlayMatch()
    {
        // Repeats the first half for as long as gameHalf still says FirstHalf after half time,
        // which HalfTime brings about when debug_endlessHalfs is on.
        do
        {
            yield return UntilExit(FirstHalfEntrance(), PlayHalf(), HalfTime());
        }
        while (gameHalf == (int)MatchHalf.FirstHalf && !PendingExit);

        yield return UntilExit(SecondHalfEntrance(), PlayHalf(), FullTime());
        // FullTime has just settled this flag. WaitForFinalScore is listed as a stage of its own
        // here because EndSuddenDeath, unlike FullTime, does not wait for the score.
        if (SuddenDeathActive)
        {
            yield return UntilExit(SuddenDeathEntrance(), PlayHalf(), EndSuddenDeath(), WaitForFinalScore());
        }
    }

    private IEnumerator WalkOnForKickOff()
    {
        yield return SetupTeamEnter();
        yield return SetupTeamPreKickOff(kickOffTeam, fromTunnel: true);
    }

    private IEnumerator FirstHalfEntrance()
    {
        yield return WalkOnForKickOff();
        yield return RunStartBanner();
        Hud.ShowStatusHuds(true, false);
        ShowBanner(Hud.MatchEvent.FirstHalf);
    }

    private IEnumerator SecondHalfEntrance()
    {
        StopSounds("Music_HalfTime");
        ShowBanner(Hud.MatchEvent.SecondHalf);
        // Turns 0 into 1 and 1 into 0, so the other side kicks off. It must happen before
        // WalkOnForKickOff, which lines the sides up by this value.
        kickOffTeam ^= 1;
        yield return WalkOnForKickOff();
    }

    private IEnumerator SuddenDeathEntrance()
    {
        yield return BeginSuddenDeath(changeEnds: true);
        yield return WalkOnForKickOff();
    }

    /// <summary>
    /// This is no iterator itself: the three stages are created as soon as PlayHalf is called,
    /// which in PlayMatch is before the entrance has run. UntilExit starts them later, one by one.
    /// </summary>
    private IEnumerator PlayHalf() => UntilExit(WaitForSecondsSkippable(LineUpTime), SetupTeamKickOff(), PlayGame());

    private IEnumerator HalfTime()
    {
        ShowBanner(Hud.MatchEvent.HalfTime);
        yield return ChangeEnds();
        if (debug_endlessHalfs)
        {
            // Has to follow ChangeEnds, since NextHalf runs in there and this value must be the
            // one that PlayMatch tests.
            gameHalf = (int)MatchHalf.FirstHalf;
        }
    }

    private IEnumerator ChangeEnds()
    {
        AudioEvents.Post("Music_HalfTime");
        yield return UntilExit(EndHalf(matchEnd: false), NextHalf());
    }

    private IEnumerator FullTime()
    {
        // Settled before the whistle, because BlowForFullTime reads it. At 1-1 with sudden death
        // allowed, OnResultDecided is skipped and EndHalf is told that the match goes on.
        SuddenDeathActive = IsDraw && SuddenDeathAllowed;
        if (SuddenDeathActive)
        {
            AudioEvents.Post("Music_HalfTime");
        }
        else
        {
            PlayFullTimeMusic();
        }

        yield return BlowForFullTime();
        yield return WaitForFinalScore();
    }

    private IEnumerator BlowForFullTime()
    {
        // Reached twice in a match with sudden death: first with the flag set, then from
        // EndSuddenDeath with it cleared, when the result counts.
        if (!SuddenDeathActive)
        {
            OnResultDecided();
        }

        ShowBanner(Hud.MatchEvent.FullTime);
        yield return EndHalf(matchEnd: !SuddenDeathActive);
    }

    private IEnumerator BeginSuddenDeath(bool changeEnds)
    {
        gameTimeEnabled = true;
        ShowBanner(Hud.MatchEvent.SuddenDeath);
        if (changeEnds)
        {
            yield return NextHalf();
        }

        // Set last, so that it stands whatever NextHalf has done to gameHalf.
        gameHalf = (int)MatchHalf.SuddenDeath;
    }

    private IEnumerator EndSuddenDeath()
    {
        PlayFullTimeMusic();
        // Must be cleared before the whistle, or BlowForFullTime would again treat the result as
        // open.
        SuddenDeathActive = false;
        yield return BlowForFullTime();
    }
}
