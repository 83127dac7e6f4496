/*
 * Takes an incident from the moment play stops until it runs again. Officiate sends a keeper's
 * hold down a path of its own and the rest to StopPlay, which settles who is charged, runs one
 * restart and then calls ResumePlay. A restart runs through RunStoppage, whose start and finish
 * handlers take AI control from the players and put the match state back to InPlay. Its steps run
 * through StartInnerCoroutineExt, and both levels are listed so that CancelCoroutineExts can end
 * them together.
 */
using System.Collections;

namespace Fieldora;

// Stopping play, choosing the restart, and getting play going again.
public sealed partial class GameManager
{
    /// <summary>A tutorial with no more opponents than this on the pitch gives every restart to the user.</summary>
    private const int TokenOpposition = 2;

    private readonly List<CoroutineExt> runningCoroutineExts = new(8);
    private readonly List<CoroutineExt> runningInnerCoroutineExts = new(8);
    /// <summary>
    /// Tells ResumePlay that a recording already covers this kick. StopPlay clears it before each
    /// restart, and RecordKick sets it.
    /// </summary>
    private bool hasRecordedKick;

    private bool HasTokenOpposition =>
        IsTutorial && tutorialManager.NumParticipatingTeamPlrs(Globals.cpuTeam.playIndex) <= TokenOpposition;

    /// <summary>Runs a step of a stoppage so that <see cref="CancelCoroutineExts"/> can end it.</summary>
    public Routine? StartInnerCoroutineExt(IEnumerator corout) =>
        StartRoutine(CoroutineExt.CreateAndRun(corout, OnInnerCoroutineExtStarted, null, OnInnerCoroutineExtFinished));

    public void CancelCoroutineExts()
    {
        // The steps are cancelled before the stoppages that wait on them. Cancel must not change
        // either list, since List.ForEach throws when its list changes during the walk; they are
        // emptied afterwards.
        runningInnerCoroutineExts.ForEach(static routine => routine.Cancel());
        runningCoroutineExts.ForEach(static routine => routine.Cancel());
        runningInnerCoroutineExts.Clear();
        runningCoroutineExts.Clear();
        inCoroutineExt = false;
    }

    public void OnInnerCoroutineExtStarted(CoroutineExt coroutineExt, string name) => runningInnerCoroutineExts.Add(coroutineExt);

    public void OnInnerCoroutineExtFinished(CoroutineExt coroutineExt, string name) =>
        runningInnerCoroutineExts.Remove(coroutineExt);

    public void OnCoroutineExtStarted(CoroutineExt coroutineExt, string name)
    {
        runningCoroutineExts.Add(coroutineExt);
        inCoroutineExt = true;
        ShowPlayerInfo(null);
        InputManager.touchInterceptGo = null;
        // AI stays off while the stoppage runs; OnCoroutineExtFinished gives it back, or the
        // deferral timer does after a set piece.
        ForEachPlayer(static player => player.EnableAIControl(false));
        ForEachTeam(static team =>
        {
            AITactics.ResetTeamOverrides(team);
            team.InterceptPassPlr = null;
            team.InterceptDeferRunTo = null;
        });
        InputManager.OnGameCoroutineStarted();
        CameraRig.BlendFromGoalCam(0);
        InputManager.HideMarkers(false);
        Ball.ResetCurKickTarg();
        InputManager.TapBoostsReset();
    }

    public void OnCoroutineExtFinished(CoroutineExt coroutineExt, string name)
    {
        runningCoroutineExts.Remove(coroutineExt);
        // A timer of 0 or more means that a set piece has just been released and the others must
        // wait for it to run out. A player still kicking is left out, so that his kick is not
        // taken over.
        if (deferPostSetPieceAITimer < 0)
        {
            ForEachPlayer(static player =>
            {
                if (player.playerState != Player.PlayerStates.Kick)
                {
                    player.EnableAIControl(true);
                }
            });
        }

        inCoroutineExt = false;
        Ball.actionState = Ball.ActionStates.Wait;
        HideBanner();
        // Replaces whichever state the stoppage set, such as OffPlay or OutSentOff.
        matchState = MatchState.InPlay;
        ForEachTeam(static team =>
        {
            team.RefreshTactics();
            team.inputData.button0 = false;
        });
        spPlr = null;
        // No aim is under way, so the time left is set where it cannot run out.
        spTimer = float.MaxValue;
        Hud.HideMatchEvent(Hud.MatchEvent.Countdown_54321);
        ShowTackleBarIfFilled();
        Hud.ShowPlayerInfo(null, Hud.PlayerInfoMode.PlayerWithBall);

        InputManager.touchInterceptGo = null;
        InputManager.ResetPostTouchProtect();
        InputManager.TapBoostsReset();
        stopCheckForSkip();
        InputManager.ResetNoCPUFetchDTimer(false);
    }

    private static void RestartRecording()
    {
        ReplayManager.Reset();
        ReplayManager.Record();
    }

    /// <summary>Records a kick that may go straight in, from the aim on, so that the goal's replay shows it.</summary>
    private void RecordKick()
    {
        RestartRecording();
        hasRecordedKick = true;
    }

    /// <summary>The player who put the ball out. A keeper is not blamed for a ball that ends in the net.</summary>
    private static Player ChargedPlayer(bool intoGoal)
    {
        Player? holder = Ball.AttachedPlayer;
        if (holder != null && !(intoGoal && IsKeeper(holder)))
        {
            return holder;
        }

        Team user = Globals.userTeam;
        // For a ball in the net only outfield kickers count. With no kicker on record the charge
        // falls on the user's side: the player near the ball, or else the last in its list, which
        // must not be empty.
        return (intoGoal ? Ball.LastNonGKPlayerToKick : Ball.LastPlayerToKick)
            ?? EarlyGameScript.NearestCachedPlayerTo(Ball.Position, out _, user.GetPlayer(0), null, false, null, user)
            ?? user.players[^1];
    }

    private Routine? RunStoppage(IEnumerator stoppage) =>
        StartRoutine(CoroutineExt.CreateAndRun(stoppage, OnCoroutineExtStarted, null, OnCoroutineExtFinished));

    private IEnumerator Officiate(Incident incident)
    {
        if (incident.StopsPlay)
        {
            yield return StopPlay(incident);
        }
        else
        {
            yield return RunStoppage(SetupGoalieHold(incident.NearMiss));
            // Starts the recording afresh, so that the hold itself is not in the next replay.
            RestartRecording();
        }
    }

    private IEnumerator StopPlay(Incident incident)
    {
        // Position, end and charged player are settled before the restart runs, because the
        // restart moves the ball.
        Vector3 ball = Ball.Position;
        bool intoGoal = PitchLines.IsInGoalMouth(ball);
        Player charged = lastOutOfPlayBallPlr = ChargedPlayer(intoGoal);
        bool userWalkedItIn = intoGoal && charged == Ball.AttachedPlayer && charged.teamThis == Globals.userTeam;
        // The foul is tested first, since plrDidFoul may be null otherwise. Only the area that the
        // offender's own side defends gives a penalty.
        bool penalty = incident.Foul && PitchLines.IsInPenaltyArea(foulPos, plrDidFoul!.teamThis.endDefend, Globals.ballColRadius);
        if (incident.Foul && plrDidFoul!.teamThis == Globals.userTeam)
        {
            ChallengeManager.SetObjectiveCompleted(Challenge.eObjectiveType.DoNotFoulAnyPlayer, false);
        }

        SetBallInPlay(false);
        Hud.DisplayAll();
        hasRecordedKick = false;
        if (incident.NeedsRestart)
        {
            // The first match wins, so a foul comes before an offside and both before the goal
            // line; a foul with the ball over the line still leads to SetupFoul. Against token
            // opposition the throw-in is charged to the other side, which gives it to the user.
            yield return RunStoppage(incident switch
            {
                { Foul: true } => SetupFoul(penalty),
                { Offside: true } => SetupOffside(),
                { OverGoalLine: true } when intoGoal => SetupGoal(charged.teamIndex, DefenderOfEnd(ball), userWalkedItIn),
                { OverGoalLine: true } => GoalLineRestart(charged.teamIndex, DefenderOfEnd(ball), incident.NearMiss),
                _ => SetupThrowIn(HasTokenOpposition ? Globals.cpuTeam.playIndex : charged.teamIndex),
            });
        }

        // When time is up or an exit is pending, play does not resume; time up also ends the
        // recording.
        if (incident.TimeUp)
        {
            ReplayManager.Stop("2");
        }
        else if (!PendingExit)
        {
            ResumePlay();
        }
    }

    /// <summary>
    /// Each end has one defender, so when side 0 does not defend this one, side 1 does.
    /// </summary>
    private static int DefenderOfEnd(Vector3 point) => Globals.teams[0].endDefend == PitchLines.EndOf(point) ? 0 : 1;

    private IEnumerator GoalLineRestart(int chargedSide, int defendingSide, bool nearMiss)
    {
        if (HasTokenOpposition && chargedSide == UserTeamId())
        {
            matchState = MatchState.OffPlay;
            return SetupDoKickOff(chargedSide, fade: true);
        }

        // If side 0 defends the end, a ball put out by side 0 gives a corner and one put out by
        // side 1 a goal kick.
        return chargedSide == defendingSide ? SetupCorner(chargedSide) : SetupGoalKick(chargedSide, nearMiss);
    }

    private void ResumePlay()
    {
        SetBallInPlay(true);
        // A kick recorded from the aim on must be kept, or a goal straight from it would lose the
        // start of its replay.
        if (!hasRecordedKick)
        {
            RestartRecording();
        }

        ForEachTeam(static team => team.ResetSlideTackleCooldown(false));
    }
}
