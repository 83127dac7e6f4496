/*
 * Runs the stoppage after a goal as one coroutine, SetupGoal. It credits the goal, starts the
 * celebration, sends the other players back, waits until the celebration ends or is skipped, shows
 * the replay and hands over to the kick-off. CreditGoal starts from lastOutOfPlayBallPlr, which
 * must be set beforehand. An own goal is recognised by a scorer from the conceding side, and that
 * changes the celebrant, the camera and the animations. restoreGameCamOrthoSize keeps the zoom to
 * return to when the celebration is over.
 */
using System.Collections;

namespace Fieldora;

// A goal: who scored it, the celebration, the replay and the kick-off.
public sealed partial class GameManager
{
    private const float ScorerCameraDelay = 1;
    /// <summary>
    /// Own-goal delays count in seconds from the start of the wait: at 0.7 the culprit begins to
    /// despair, at 1.6 the camera turns to him, and at 3 it moves on to the celebrating opponent.
    /// </summary>
    private const float OwnGoalReactionDelay = 0.7f;
    private const float OwnGoalCameraDelay = 1.6f;
    private const float OwnGoalScorerCameraDelay = 3;

    private static readonly AnimStates[] KeeperSulks = [AnimStates.GoalDisappointed1, AnimStates.GoalDisappointed2];
    private static readonly AnimStates[] Despairs = [AnimStates.OwnGoalGroundReact, AnimStates.OwnGoalTantrum];

    /// <summary>
    /// The stoppage for a ball that side <paramref name="scoringTeamId"/> put in the goal of <paramref name="goalTeamId"/>.
    /// </summary>
    public IEnumerator SetupGoal(int scoringTeamId, int goalTeamId, bool userWalkedBallIntoNet)
    {
        matchState = MatchState.OutGoal;
        string music = scoringTeamId == goalTeamId ? "Music_OwnGoal" : "Music_Goal";
        AudioEvents.Post(music);
        // A time on the replay recording, not on the match clock; the cuts and the build-up below
        // are measured from it.
        float goalTime = ReplayManager.RecordEvent(ReplayManager.EventType.Goal);
        ReplayManager.DontRecorderOverNow();
        ForEachPlayer(static player => player.EnableAIControl(false));

        Team conceding = Globals.teams[goalTeamId];
        Player scorer = CreditGoal(conceding, scoringTeamId, userWalkedBallIntoNet);
        // Must follow CreditGoal, which raises the score that decides whether the sides are still
        // level.
        if (SuddenDeathActive && !IsDraw)
        {
            OnResultDecided();
        }

        // Set only for an own goal. Null selects the ordinary celebration further down.
        Player? culprit = scorer.teamThis == conceding ? scorer : null;
        Player celebrant = StartCelebration(scorer, conceding);
        AddGoalReplayCuts(goalTime, scorer);
        yield return StartInnerCoroutineExt(WaitForUpdates(1));

        // The conceding side restarts, except against token opposition, where the user's side
        // does.
        int restartingSide = HasTokenOpposition ? UserTeamId() : goalTeamId;
        SendBackForKickOff(restartingSide, celebrant, culprit);
        spPlr = celebrant;
        yield return StartInnerCoroutineExt(culprit == null ? WatchCelebration(celebrant) : WatchOwnGoal(celebrant, culprit));
        EndCelebration();
        // A finished practice ends the sequence here, with no replay and no kick-off.
        if (IsTutorial && tutorialManager.IsPracticeComplete() == 1)
        {
            yield break;
        }

        var onCentreSpot = new GameCameraManager.TrackInfo(GameCameraManager.TrackMode.TrackPosition, null, Vector3.Zero);
        yield return ReplayBuildUpTo(goalTime, onCentreSpot, ScreenWiper.Type.Wipe01Goal);
        Dlg_RecordReplay.ResetFlags();
        spPlr = null;
        LookAtBall(celebrant);
        celebrant.PlayerStateSet(Player.PlayerStates.Play);
        StopSounds(music);
        yield return StartInnerCoroutineExt(SetupStoppage());
        yield return StartInnerCoroutineExt(SetupDoKickOff(restartingSide, fade: false));
        HidePlayerInfo();
        yield return null;
    }

    public bool CheckCelebrationSkipped() => Globals.userTeam.inputData.button0Debounced;

    private static T PickOne<T>(T[] choices) => choices[Rng.Range(0, choices.Length)];

    private static void AddGoalReplayCuts(float goalTime, Player scorer)
    {
        float lastTouchTime = ReplayManager.RecordedEventTime(ReplayManager.EventType.BallAttach);
        // The earlier cut is added only if it really precedes the later one, which keeps the cuts
        // in time order. With a lead of 1 and a goal at 20, a touch at 17 gives cuts at 17 and 19,
        // while a touch at 19.5 gives only the one at 19.
        if (lastTouchTime < goalTime - ReplayCutLead)
        {
            AddReplayCut(lastTouchTime, scorer.SceneObject);
        }

        AddReplayCut(goalTime - ReplayCutLead, Globals.ballGo);
    }

    /// <summary>Raises the score and tells everybody. Returns the scorer, who is of the conceding side for an own goal.</summary>
    private Player CreditGoal(Team conceding, int chargedSide, bool walkedIn)
    {
        // The side that gains the goal follows from whose net it is. chargedSide does not affect
        // the score; it only decides whether the user is given credit.
        Team scoring = conceding.teamOther;
        Player scorer = lastOutOfPlayBallPlr!;
        // A keeper who touches a shot last is not blamed for it: the goal goes to the opponent who
        // last kicked the ball. If no opponent has kicked it, the keeper stays the scorer and it
        // is an own goal.
        if (scorer.teamThis == conceding && IsKeeper(scorer) && Ball.lastTeamPlayerToKick[scoring.playIndex] is { } shooter)
        {
            scorer = shooter;
        }

        bool ownGoal = scorer.teamThis == conceding;
        ShowPlayerInfo(scorer);
        Hud.GoalScorerName = scorer.setup.plrName;
        ShowBanner(ownGoal ? Hud.MatchEvent.OwnGoal : Hud.MatchEvent.Goal, scorer.teamIndex);
        StopSounds("Crowd/Oneshot_HereWeGo", "Crowd/Oneshot_NearMiss", "Crowd/Loop_Excited");
        AudioEvents.Post("Crowd/Oneshot_Score");
        // An own goal by the computer side is charged to that side, so it raises the user's score
        // but neither the career total nor the challenge's count of user goals.
        if (scoring == Globals.userTeam && chargedSide == scoring.playIndex)
        {
            GameOptions.Totalgoalsscored++;
            if (IsChallenge)
            {
                JudgeUserGoal(scorer, walkedIn);
            }
        }

        Ball.DeferClearInKickTo.LastKickWasUserShotOnGoal = false;
        scoring.score++;
        // An own goal negates the id, so 7 is stored as -7. An id of 0 has no negative, and there
        // only the ownGoal flag tells the two apart.
        RecordGoal(scoring, ownGoal ? -scorer.id : scorer.id, scorer.setup.plrName, ownGoal);
        if (IsChallenge)
        {
            JudgeScoreline(cpuScored: scoring == Globals.cpuTeam);
        }

        return scorer;
    }

    private void RecordGoal(Team scoring, int playerIndex, string playerName, bool ownGoal) => goals.Add(new Tournament.Match.Goal
    {
        teamIndex = scoring.playIndex,
        playerIndex = playerIndex,
        time = (int)gameTime,
        playerName = playerName,
        ownGoal = ownGoal,
    });

    /// <summary>Returns who leads the celebration: the scorer or, after an own goal, the opponent nearest to him.</summary>
    private Player StartCelebration(Player scorer, Team conceding)
    {
        bool ownGoal = scorer.teamThis == conceding;
        Player keeper = conceding.players[0];
        // After an own goal the keeper only sulks, since the culprit plays the despair animation;
        // otherwise he picks from both sets.
        Blend(keeper, PickOne(ownGoal ? KeeperSulks : [.. KeeperSulks, .. Despairs]));
        keeper.PlayerStateSet(Player.PlayerStates.GoalieScoredAgainstReact);

        // Saved before the own-goal branch changes the zoom, or EndCelebration would restore the
        // wrong size.
        restoreGameCamOrthoSize = gameCameraOrthoSize;
        Player celebrant = scorer;
        if (ownGoal)
        {
            scorer.KillVel();
            scorer.MoveToSelf();
            Blend(scorer, AnimStates.Move);
            conceding.humanPlrId = -1;
            // Falls back to the last player in the list when the search finds nobody, so there is
            // always a celebrant.
            celebrant =
                conceding.teamOther.NearestPlayerTo(PositionOf(scorer), null, null, true) ?? conceding.teamOther.players[^1];
            gameCameraOrthoSize = ownGoalOrthoSize;
        }

        ReleaseControlledPlayer(celebrant.teamThis);
        LookAhead(celebrant);
        Dlg_RecordReplay.ResetFlags();
        CelebrationManager.StartCelebrations(celebrant);
        return celebrant;
    }

    private void SendBackForKickOff(int restartingSide, Player celebrant, Player? culprit)
    {
        foreach ((Player player, Vector3 spot) in KickOffSpots(restartingSide, fromTunnel: false))
        {
            // The keepers, the celebrant, the culprit and anyone still celebrating stay where they
            // are. The rest walk back at random speeds between 4 and 8, which SetupDoKickOff later
            // replaces.
            if (player != player.teamThis.players[0] && player != celebrant && player != culprit && !player.IsCelebrating())
            {
                player.maxNotInPlaySpeed = Rng.Range(4f, 8f);
                SendToWarmUpAt(player, spot, "kickOff-postGoal");
                player.homePos = spot;
                LookAhead(player);
            }
        }
    }

    private bool IsCelebrationRunning() => CelebrationManager.IsCelebrationsActive && !CheckCelebrationSkipped();

    private IEnumerator WatchCelebration(Player celebrant)
    {
        float zoomDelay = goalCelebrOrthoSizeDelay;
        for (float time = 0; IsCelebrationRunning(); time += Clock.DeltaTime)
        {
            if (time > ScorerCameraDelay)
            {
                CameraRig.SetTrackGo(celebrant.SceneObject);
            }

            // Fires once, in the frame where the delay crosses zero; a delay that starts at zero
            // or below never zooms. It counts with deltaTime, so it stops during a pause.
            if (zoomDelay > 0 && (zoomDelay -= deltaTime) <= 0)
            {
                ZoomToCelebration();
            }

            yield return null;
        }
    }

    private IEnumerator WatchOwnGoal(Player celebrant, Player culprit)
    {
        AnimStates despair = PickOne(Despairs);
        for (float time = 0; IsCelebrationRunning(); time += Clock.DeltaTime)
        {
            // Tested from the latest stage back, so the last threshold passed wins: at 2 seconds
            // only the culprit's camera branch runs.
            if (time > OwnGoalScorerCameraDelay)
            {
                CameraRig.SetTrackGo(celebrant.SceneObject);
                ZoomToCelebration();
            }
            else if (time > OwnGoalCameraDelay)
            {
                CameraRig.SetTrackGo(culprit.SceneObject);
            }
            else if (time > OwnGoalReactionDelay && !culprit.IsAnimStateCurrentOrPending(despair))
            {
                Blend(culprit, despair);
                culprit.PlayerStateSet(Player.PlayerStates.OwnGoalReact);
            }

            yield return null;
        }
    }

    /// <summary>Never zooms out on a user who plays closer than that, or who has pinched since the goal.</summary>
    private void ZoomToCelebration()
    {
        if (restoreGameCamOrthoSize > goalCelebrOrthoSize)
        {
            gameCameraOrthoSize = goalCelebrOrthoSize;
        }
    }

    private void EndCelebration()
    {
        ReplayManager.Stop("1");
        Dlg_RecordReplay.Show(false, null, null, null);
        // Zero or less means that there is no size to restore, and the camera keeps its present
        // one.
        if (restoreGameCamOrthoSize > 0)
        {
            gameCameraOrthoSize = restoreGameCamOrthoSize;
        }

        HidePlayerInfo();
    }
}
