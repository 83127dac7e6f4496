/*
 * Stages the kick-offs and waits for the taker. SetupTeamKickOff readies the ball for a half and
 * PlayGame runs TakeOpeningKickOff, while SetupDoKickOff lines the teams up after a goal and runs
 * TakePostGoalKickOff itself. Both takers enter the KickOff state, and a loop between OpenKickOff
 * and CloseKickOff runs until they leave its first substate. The set-piece fields spPlr, spTimer,
 * spBallTime and spInputReady are shared by these steps, so each opening needs its closing.
 */
using System.Collections;

namespace Fieldora;

// The kick-off that opens a half, and the one after a goal.
public sealed partial class GameManager
{
    private const float CpuKickOffDelay = 1.5f;
    private const float PostGoalBannerTime = 1.5f;
    private const float KickOffFlightTime = 0.3f;

    /// <summary>Far enough below zero for a computer taker to have run out of patience.</summary>
    private const float ExpiredStateTimer = -999;

    private static int KickingSide => Globals.teams[0].isKickingOff ? 0 : 1;

    public IEnumerator SetupTeamKickOff()
    {
        AudioEvents.Post("Whistle/GameStart");
        ShowBanner(Hud.MatchEvent.KickOff, KickingSide);
        if (!Globals.teams[KickingSide].IsUserControlled(true))
        {
            yield return Linger(CpuKickOffDelay);
        }

        Ball.ResetAll();
        Globals.ballGo.SetActive(true);
        SetBallInPlay(true);
        ResetForKickOff();
        yield return null;
    }

    public IEnumerator SetupDoKickOff(int kickOffTeam, bool fade)
    {
        // SetupGoal passes false, so after a goal the screen is not covered here; UncoverScreen
        // below runs either way.
        if (fade)
        {
            InputManager.HideMarkers(false);
            yield return StartInnerCoroutineExt(CoverScreen());
            InputManager.HideMarkers(true);
        }

        Ball.ResetAll();
        CelebrationManager.StopAllCelebrations();
        // Replaces the random speeds that SendBackForKickOff gave out, so that they do not last
        // beyond the line-up.
        ForEachPlayer(static player => player.maxNotInPlaySpeed = -1);
        // A goal in sudden death settles the match, so there is nothing to restart and only the
        // screen has to be uncovered.
        if (SuddenDeathActive)
        {
            yield return UncoverScreen();
            yield break;
        }

        CameraRig.SetTrackPos(Vector3.Zero);
        yield return StartInnerCoroutineExt(SetupTeamPreKickOff(kickOffTeam, fromTunnel: false));
        yield return UncoverScreen();
        yield return StartInnerCoroutineExt(WaitMovedTeam());
        ForEachPlayer(LookAtCentreSpot);
        yield return Linger(LineUpTime);

        // Also turns on canAttach, so it has to come before TakePostGoalKickOff attaches the ball
        // to the taker.
        SetBallInPlay(true);
        Hud.ShowMatchEvent(kickOffTeam, Hud.MatchEvent.KickOff_PostGoal, PostGoalBannerTime);
        yield return Wait.Seconds(0.1f);
        yield return StartInnerCoroutineExt(TakePostGoalKickOff(Globals.teams[kickOffTeam]));
    }

    /// <summary>
    /// A null taker does not match the pattern and counts as not waiting. Leaving the state or its
    /// substate 0 both end the wait.
    /// </summary>
    private static bool IsWaitingToKickOff(Player taker) =>
        taker is { playerState: Player.PlayerStates.KickOff, playerSubState: 0 };

    private void ResetForKickOff()
    {
        InputManager.Reset();
        plrDidFoul = plrGotFoul = null;
    }

    private IEnumerator TakePostGoalKickOff(Team team)
    {
        Player taker = team.kickOffPlr!;
        WhistleForRestart();
        Ball.Attach(taker);
        // Set before the taker enters the KickOff state, so that the timer is fresh when
        // UpdateKickOff first runs.
        spTimer = AimingTime;
        spBallTime = 0.2f;
        taker.PlayerStateSet(Player.PlayerStates.KickOff);
        yield return StartInnerCoroutineExt(WaitForUpdates(1));

        matchState = MatchState.OutKickoff;
        OpenKickOff(taker);
        Hud.ShowPlayerInfo(taker, Hud.PlayerInfoMode.SetPiecePlayer);
        while (IsWaitingToKickOff(taker))
        {
            UpdateKickOff(taker);
            yield return null;
        }

        CloseKickOff();
        team.closestTimer = 0.1f;
        CameraRig.SetTrackGo(Globals.ballGo);
        HidePlayerInfo();
    }

    private IEnumerator TakeOpeningKickOff(Player? taker)
    {
        spBallTime = 0.15f;
        spTimer = AimingTime;
        taker?.PlayerStateSet(Player.PlayerStates.KickOff);
        yield return WaitForUpdates(1);
        if (IsChallenge)
        {
            yield return AnnounceChallengeKickOff();
        }

        matchState = MatchState.OutKickoff;
        // A challenge or tutorial may have no taker. The method leaves before OpenKickOff, so
        // there is nothing to close.
        if (taker == null)
        {
            yield break;
        }

        OpenKickOff(taker);
        waitForSecondsSkippableOrCheckSkip = true;
        while (IsWaitingToKickOff(taker) && !PendingExit)
        {
            UpdateKickOff(taker);
            if (waitForSecondsSkippableOrCheckSkip && CheckForSkip())
            {
                // A skip makes a computer taker kick at once: his timer is pushed far past its end
                // and his state is run by hand. The user's taker is not forced; only the wait
                // ends.
                if (taker.teamThis != Globals.userTeam)
                {
                    taker.playerStateTimer = ExpiredStateTimer;
                    taker.PlayerStateKickOff();
                }

                break;
            }

            yield return null;
        }

        CloseKickOff();
        Hud.HideMatchEvent(Hud.MatchEvent.KickOff);
        waitForSecondsSkippableOrCheckSkip = false;
    }

    private IEnumerator AnnounceChallengeKickOff()
    {
        if (ChallengeFirstCorout)
        {
            yield return setPieceReadyForChallenge(KickingSide, Hud.MatchEvent.KickOff);
        }
        else if (!IsTutorial || kickOffTeam == 1)
        {
            ShowBanner(Hud.MatchEvent.KickOff, KickingSide);
        }

        AudioEvents.Post("Whistle/GameStart");
    }

    private void OpenKickOff(Player taker)
    {
        Team user = Globals.userTeam;
        InitSpBallTrail(KickOffFlightTime, taker.teamThis == user);
        // A user who takes the kick gets a marker on the receiver. Against a computer taker, the
        // user's side chooses a new player to control instead.
        if (taker.teamThis == user)
        {
            ActivateSetPieceMarkerForUserKickOff(PositionOf(user.kickOffRcvPlr!));
        }
        else
        {
            user.humanPlrId = user.PickNewHumanPlayerAgainstOpponent(Globals.ballGo, -1, float.MaxValue, true);
        }

        // With inCoroutineExt set, naming the taker here also keeps his ball from hitting a goal
        // frame.
        spPlr = taker;
        spInputReady = true;
    }

    private void UpdateKickOff(Player taker)
    {
        // Reads the receiver's position anew each frame, so the trail follows him if he moves.
        ShowQuickTrailTo(PositionOf(taker.teamThis.kickOffRcvPlr!));
        UpdateSpTimer();
    }

    /// <summary>
    /// Runs after a kick, a skip or an exit alike, so it must undo everything that OpenKickOff and
    /// the timer may have left on show.
    /// </summary>
    private void CloseKickOff()
    {
        spInputReady = false;
        spPlr = null;
        // Parks the timer far from its end, so that a finished kick-off cannot run out later.
        spTimer = float.MaxValue;
        Hud.HideMatchEvent(Hud.MatchEvent.Countdown_54321);
        EnableSpBallTrail(false);
        ActivateSetPieceMarker(false, false);
    }
}
