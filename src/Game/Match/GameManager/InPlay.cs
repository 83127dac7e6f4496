/*
 * Plays one period through the coroutine PlayGame. After the kick-off, or in place of it for a
 * challenge that starts at a set piece, each unpaused frame advances the clock, serves a hit-stop,
 * corrects the ball's height and updates the crowd. Watch then records what the referee sees as an
 * Incident, and Officiate handles it if play must stop or a keeper holds the ball. The loop ends
 * when time is up or an exit is pending. It relies on the deltaTime that OnFrame sets, so a frozen
 * match also freezes the clock.
 */
using System.Collections;

namespace Fieldora;

// One period of play, frame by frame.
public sealed partial class GameManager
{
    private const float CountdownTime = 5;
    /// <summary>
    /// Between the two depths the sound is left alone: a ball coming back from 0.6 to 0.4 keeps the
    /// crowd excited, and only below 0.3 does the loop fade out.
    /// </summary>
    private const float ExcitedCrowdDepth = 0.5f;
    private const float CalmCrowdDepth = 0.3f;

    private CrowdMood lastsfx;

    private enum CrowdMood
    {
        Unchanged,
        Excited,
        Calm,
    }

    private float PeriodEnd => gameTimeEnd + gameTimeExtra;

    /// <summary>
    /// Sudden death ignores the clock and ends as soon as one side leads. Otherwise a disabled
    /// clock means that time never runs out.
    /// </summary>
    private bool IsTimeUp => SuddenDeathActive ? !IsDraw : gameTimeEnabled && gameTime >= PeriodEnd;

    /// <summary>Kicks off and plays until time is up or an exit is pending.</summary>
    public IEnumerator PlayGame()
    {
        Team kickers = KickingOffTeam();
        // Stays set until StartPlay, which holds back the deferred AI hand-over while the kick-off
        // is being taken.
        inCoroutineExt = true;
        Challenge? stagedStart = ChallengeStartingAtSetPiece();
        if (stagedStart == null)
        {
            yield return TakeOpeningKickOff(kickers.kickOffPlr);
        }

        if (!PendingExit)
        {
            StartPlay();
        }

        // A pending exit does not break the loop during a pause; it takes effect once the match is
        // resumed.
        while (!PendingExit || isPaused)
        {
            Clock.TimeScale = isPaused ? 0 : TimeScale;
            if (isPaused)
            {
                // Drops a waiting hit-stop, which would otherwise freeze the match just after it
                // resumes.
                sleepDuration = -1;
                yield return null;
                continue;
            }

            RunClock();
            if (sleepDuration > 0)
            {
                yield return HitStop();
            }

            // Staged inside the loop, after StartPlay has set the state of play, and cleared so
            // that it happens once.
            if (stagedStart != null)
            {
                StageRestart(stagedStart);
                stagedStart = null;
            }

            KeepBallAboveGround();
            UpdateCrowd();
            // The default Incident has every flag false, so a replay or such a tutorial step can
            // neither stop play nor end the period.
            Incident incident = ReplayManager.isPlaying || IsDisabledForTutorial_OutOfPlay() ? default : Watch();
            if (incident.StopsPlay || incident.KeeperHolds)
            {
                yield return Officiate(incident);
            }

            // Uses the snapshot taken before Officiate ran, so the period ends even if officiating
            // has changed the state meanwhile.
            if (incident.TimeUp)
            {
                yield break;
            }

            yield return null;
        }

        Clock.TimeScale = TimeScale;
    }

    public void SetBallInPlay(bool inPlay)
    {
        isInPlay = inPlay;
        if (!inPlay)
        {
            Ball.Detach();
        }
        else if (Hud.lastShownEvent is not (Hud.MatchEvent.KickOff or Hud.MatchEvent.KickOff_PostGoal))
        {
            Hud.HideAnyMatchEvent();
        }

        Ball.canAttach = inPlay;
    }

    private static void KeepBallAboveGround()
    {
        if (Ball.Position.Y < Globals.ballColRadius && !Ball.IsGrabbed())
        {
            Ball.Position = Ball.Position.WithY(Globals.ballColRadius);
        }
    }

    private Team KickingOffTeam()
    {
        Team kickers = Globals.teams[kickOffTeam];
        if (kickers.kickOffPlr == null && !IsTutorial && !IsChallenge)
        {
            Log.Error("No kick off player set for team " + kickers.setup.countryData.codeName);
        }

        return kickers;
    }

    private void StartPlay()
    {
        HideBanner();
        ForEachPlayer(static player => player.EnableAIControl(true));
        inCoroutineExt = false;
        // A tutorial without a current step counts as a lesson; only a practice step is played as
        // ordinary play.
        bool isLesson = IsTutorial && (tutorialManager.CurrStep == null || !tutorialManager.IsPractice());
        matchState = isLesson ? MatchState.Tutorial : MatchState.InPlay;
        ForEachTeam(static team =>
        {
            AITactics.ResetTeamOverrides(team);
            team.inputData.button0 = false;
            team.suppRow = 0;
            team.UpdateSupportPositions(0, 999);
            team.ResetSlideTackleCooldown(true);
        });
        ReplayManager.Record();
    }

    private void RunClock()
    {
        if (!gameTimeEnabled)
        {
            return;
        }

        if (!IsDisabledForTutorial_MatchTimer())
        {
            gameTime += deltaTime;
        }

        if (!SuddenDeathActive)
        {
            // Stops exactly at the end, which still satisfies the >= in IsTimeUp. Sudden death
            // lets the clock run past it.
            gameTime = MathF.Min(gameTime, PeriodEnd);
        }

        float intoCountdown = gameTime - (PeriodEnd - CountdownTime);
        bool countingDown = !SuddenDeathActive && intoCountdown >= 0 && matchState == MatchState.InPlay;
        if (countingDown && !Hud.Is54321AlertActive)
        {
            ShowBanner(Hud.MatchEvent.Countdown_54321);
            // Starts the animation part-way if the banner comes late: with the end at 90 and the
            // clock at 86, it begins 1 second in and still finishes on time.
            Hud.alert54321!.Transform.GetChild(0).GetComponent<TimeModifier>()!.SetLocalTime(intoCountdown);
        }
        else if (!countingDown && Hud.Is54321AlertActive)
        {
            Hud.HideMatchEvent(Hud.MatchEvent.Countdown_54321);
        }
    }

    private IEnumerator HitStop()
    {
        // Game time stands still here, so the wait has to be in real seconds. A pause that begins
        // meanwhile is waited out before time restarts.
        Clock.TimeScale = 0;
        yield return WaitForRealSeconds(sleepDuration);
        yield return WaitWhile(() => isPaused);
        Clock.TimeScale = TimeScale;
        sleepDuration = -1;
    }

    private void UpdateCrowd()
    {
        float depth = MathF.Abs(Globals.WorldToPitch(Ball.Position).Z);
        CrowdMood mood = depth > ExcitedCrowdDepth
            ? CrowdMood.Excited
            : depth < CalmCrowdDepth ? CrowdMood.Calm : CrowdMood.Unchanged;
        if (mood == lastsfx)
        {
            return;
        }

        lastsfx = mood;
        if (mood != CrowdMood.Unchanged)
        {
            AudioEvents.Post("Crowd/Loop_Excited", mood == CrowdMood.Excited ? AudioAction.FadeIn : AudioAction.FadeOut);
        }
    }

    /// <summary>Only open play follows the ball, so whatever ends it must end the excitement too.</summary>
    private void CalmCrowd()
    {
        // Recording Calm lets the next excited ball fade the loop in again, while a ball already
        // in the calm zone posts nothing.
        lastsfx = CrowdMood.Calm;
        StopSounds("Crowd/Loop_Excited");
    }

    private Incident Watch()
    {
        if (debug_noOffside || IsDisabledForTutorial_Offside())
        {
            offside = false;
        }

        // When off, this hides fouls, the pitch lines and the keeper's hold, but offside and the
        // end of time still count.
        bool strict = !debug_noOutOfPlay;
        Vector3 ball = Ball.Position;
        return new Incident(
            TimeUp: IsTimeUp,
            Foul: strict && plrDidFoul != null,
            Offside: offside,
            OverGoalLine: strict && PitchLines.IsOverGoalLine(ball),
            OverTouchLine: strict && PitchLines.IsOverTouchLine(ball),
            KeeperHolds: strict && Ball.AttachedPlayer != null && Ball.attachedToHands,
            NearMiss: MathF.Abs(ball.X) <= Ball.futureGoalMaxX);
    }

    /// <summary>What the referee sees in one frame.</summary>
    private readonly record struct Incident(
        bool TimeUp, bool Foul, bool Offside, bool OverGoalLine, bool OverTouchLine, bool KeeperHolds, bool NearMiss)
    {
        /// <summary>
        /// KeeperHolds and NearMiss are left out because neither ends play by itself; PlayGame
        /// tests the first separately.
        /// </summary>
        public bool NeedsRestart => Foul || Offside || OverGoalLine || OverTouchLine;

        public bool StopsPlay => TimeUp || NeedsRestart;
    }
}
