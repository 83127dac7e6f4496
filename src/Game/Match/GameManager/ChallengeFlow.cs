/*
 * Plays a challenge from setup to award in GameFlow_Challenge, one pass of its loop for each
 * attempt. A pass sets the teams up, applies the challenge's scores, draw rules and clock, then
 * lets PlayChallenge run the periods and ConcludeChallenge end or repeat. gameHalf, inExtraTime
 * and SuddenDeathActive carry control between the periods: SetChallengeClock sets them at the
 * start, and ChallengeFullTime decides the last two again after the second half.
 */
using System.Collections;

namespace Fieldora;

// The course of a ladder challenge, which may begin anywhere in a match and can be tried again.
public sealed partial class GameManager
{
    /// <summary>
    /// Set from the draw rule and read at the end of the second half.
    /// </summary>
    private bool extraTimeAllowed;
    private bool inExtraTime;

    public IEnumerator GameFlow_Challenge(int hash)
    {
        PostLocation("Challenge");
        // ConcludeChallenge returns here for a retry, which raises ChallengeRetries by one; the
        // first attempt counts as 0.
        for (ChallengeRetries = 0; ; ChallengeRetries++)
        {
            CancelCoroutineExts();
            if (challengeManager!.SetupChallenge(hash) is not { } challenge)
            {
                yield break;
            }

            yield return SetupGame_Challenge();
            BeginFirstHalf();
            yield return SetupTeamEnter_Challenge();
            ChalllengeTunnel = false;
            yield return SetupTeamPreKickOff_Challenge();
            SetChallengeStartState(challenge);
            // Must come before the clock, which switches SuddenDeathAllowed on when the challenge
            // starts in sudden death; the other way round, the rule would overwrite that.
            SetChallengeRules(challenge);
            SetChallengeClock(challenge);
            yield return PlayChallenge();
            yield return ConcludeChallenge();
        }
    }

    private void SetChallengeStartState(Challenge challenge)
    {
        ChallengeFirstCorout = true;
        HideBanner();
        InputManager.Reset();
        challengeManager!.userTeam = Globals.userTeam;
        challengeManager.cpuTeam = Globals.cpuTeam;
        ForEachTeam(static team =>
        {
            team.kickOffPlr = team.PlayingPlayer(TakerSlot);
            team.kickOffRcvPlr = team.PlayingPlayer(ReceiverSlot);
        });
        // A retry would otherwise keep the goals of the attempt before.
        goals.Clear();
        Globals.userTeam.score = challenge.UserStartScore;
        Globals.cpuTeam.score = challenge.CpuStartScore;
        ForEachPlayer(static player =>
        {
            StandOnSpot(player);
            player.EnableAIControl(false);
        });
        matchState = MatchState.OffPlay;
        if (!Dlg_Challenge.IsVisible)
        {
            Hud.ShowStatusHuds(true, false);
        }

        JudgeCardsFielded();
    }

    private void SetChallengeRules(Challenge challenge)
    {
        Challenge.eDrawHandling draw = challenge.DrawHandling;
        SuddenDeathAllowed = draw is Challenge.eDrawHandling.SuddenDeath or Challenge.eDrawHandling.ExtraTimeAndSuddenDeath;
        extraTimeAllowed = draw is Challenge.eDrawHandling.ExtraTime or Challenge.eDrawHandling.ExtraTimeAndSuddenDeath;
    }

    private void SetChallengeClock(Challenge challenge)
    {
        // Minutes are counted from the start of the match, for extra time too. If gameTimeEnd is
        // 45, playing from minute 60 gives period 1 with 15 on the clock; extra time with a minute
        // of 0 starts at 90, which is period 2 with 0 on the clock.
        float minute = challenge.PlayingFrom switch
        {
            Challenge.ePlayingFrom.ExtraTime when challenge.PlayingFromX == 0 => 2 * gameTimeEnd,
            Challenge.ePlayingFrom.XMinutes or Challenge.ePlayingFrom.ExtraTime => challenge.PlayingFromX,
            Challenge.ePlayingFrom.HalfTime => gameTimeEnd,
            _ => 0,
        };
        gameHalf = challenge.PlayingFrom == Challenge.ePlayingFrom.SuddenDeath
            ? (int)MatchHalf.SuddenDeath
            : (int)(minute / gameTimeEnd);
        ChallengeStartGameTime = gameTime = minute % gameTimeEnd;
        ChalllengeTunnel = gameHalf == (int)MatchHalf.FirstHalf;
        inExtraTime = gameHalf is (int)MatchHalf.ExtraTimeFirstHalf or (int)MatchHalf.ExtraTimeSecondHalf;
        SuddenDeathActive = gameHalf > (int)MatchHalf.ExtraTimeSecondHalf;
        SuddenDeathAllowed |= SuddenDeathActive;
    }

    /// <summary>Plays every period from the one that the clock stands in.</summary>
    private IEnumerator PlayChallenge()
    {
        // Read now, because ChallengeFullTime may switch sudden death on later; ends are changed
        // only if other periods were played first.
        bool startsInSuddenDeath = SuddenDeathActive;
        // Separate tests rather than an else chain let one period lead into the next within the
        // same call, once gameHalf has moved on.
        if (gameHalf == (int)MatchHalf.FirstHalf)
        {
            ShowBanner(Hud.MatchEvent.FirstHalf);
            yield return UntilExit(PlayChallengeHalf(), ChallengeInterval(Hud.MatchEvent.HalfTime));
        }

        if (gameHalf == (int)MatchHalf.SecondHalf)
        {
            // These are iterators, so ChallengeFullTime looks at the score only when its turn
            // comes, not when it is passed in.
            yield return UntilExit(ChallengeEntrance(Hud.MatchEvent.SecondHalf), PlayChallengeHalf(), ChallengeFullTime());
        }

        if (inExtraTime && gameHalf == (int)MatchHalf.ExtraTimeFirstHalf)
        {
            yield return UntilExit(ChallengeEntrance(Hud.MatchEvent.ExtraTimeFirstHalf), PlayChallengeHalf(), ChallengeInterval());
        }

        // Without a test of gameHalf, this serves both a challenge that starts in the second extra
        // period and one that has just played the first.
        if (inExtraTime)
        {
            yield return UntilExit(ChallengeEntrance(Hud.MatchEvent.ExtraTimeSecondHalf), PlayChallengeHalf(), BlowForFullTime());
        }

        if (SuddenDeathActive)
        {
            yield return UntilExit(
                BeginSuddenDeath(changeEnds: !startsInSuddenDeath),
                ChallengeSuddenDeathEntrance(),
                PlayChallengeHalf(),
                EndSuddenDeath());
        }
    }

    private IEnumerator PlayChallengeHalf() =>
        UntilExit(WaitForSecondsSkippable(LineUpTime), SetupTeamKickOff_Challenge(), PlayGame());

    private IEnumerator ChallengeEntrance(Hud.MatchEvent period)
    {
        ShowBanner(period);
        yield return SetupTeamEnter();
        yield return SetupTeamPreKickOff_Challenge();
    }

    private IEnumerator ChallengeSuddenDeathEntrance()
    {
        // This entrance leaves everybody standing in the tunnel, so they jump to their spots instead of walking.
        ChalllengeTunnel = false;
        yield return SetupTeamEnter_Challenge();
        yield return SetupTeamPreKickOff_Challenge();
        if (!ChallengeFirstCorout)
        {
            yield return UncoverScreen();
        }
    }

    private IEnumerator ChallengeInterval(Hud.MatchEvent? banner = null)
    {
        if (banner is { } evt)
        {
            ShowBanner(evt);
        }

        yield return ChangeEnds();
        StopSounds("Music_HalfTime");
        ChalllengeTunnel = true;
        // Swaps 0 and 1, giving the other team the next kick-off.
        kickOffTeam ^= 1;
    }

    private IEnumerator ChallengeFullTime()
    {
        // A decided match leaves both flags false, so PlayChallenge has no period left. After a
        // draw with only extra time allowed, inExtraTime turns true.
        SuddenDeathActive = IsDraw && SuddenDeathAllowed;
        inExtraTime = IsDraw && !SuddenDeathAllowed && extraTimeAllowed;
        if (inExtraTime)
        {
            // Takes the place of the final whistle, since the match goes on.
            yield return ChallengeInterval();
            yield break;
        }

        if (SuddenDeathActive)
        {
            AudioEvents.Post("Music_HalfTime");
        }
        else if (IsDraw)
        {
            PlayFullTimeMusic();
        }

        yield return BlowForFullTime();
    }

    /// <summary>Leaves for the front end, or returns with the scene ready for another attempt.</summary>
    private IEnumerator ConcludeChallenge()
    {
        yield return UncoverScreen();
        yield return SeeOutForfeit();
        // A pending exit cuts the wait for the banner short.
        yield return WaitWhile(() => !PendingExit && Hud.ActiveMatchEvent != Hud.MatchEvent.None);
        yield return WaitForFinalScore();
        if (PendingExit)
        {
            // Cleared so that the next attempt does not start with an exit pending.
            PendingExit = false;
            yield return pendingExitReason == ExitReason.Quit ? LeaveMatch(ExitReason.Quit) : StartOver();
            yield break;
        }

        yield return checkAskFeedback();
        // Forgets an earlier Retry, which would otherwise be read below if nothing is chosen this
        // time.
        Dlg_AwardBase.ResetChosen();
        Dlg_ChallengeAward.Show(true);
        yield return null;
        yield return WaitWhile(() => Dlg_ChallengeAward.IsActive);
        if (Dlg_AwardBase.Chosen == Dlg_AwardBase.Choice.Retry)
        {
            Dlg_ChallengeAward.ForceHide();
            yield return StartOver();
        }
        else
        {
            QuitMatch(ExitReason.MatchFinished);
            yield return Wait.Seconds(SceneChangeTime);
        }
    }
}
