/*
 * Ends or restarts a match in two steps. ScheduleRestart and ScheduleQuit only raise PendingExit
 * and note the reason, which the match's coroutines check between their stages. The teardown
 * itself is done by RestartMatch, a coroutine that works behind a screen wipe, or by QuitMatch,
 * which runs in one go. QuitMatch reports the completed match before Dismantle switches off the
 * ball and the sides, then picks the next menu from the tournament, the challenge and any
 * diversion left in matchCompleteExitMenuName.
 */
using System.Collections;

namespace Fieldora;

// Restarting and leaving. Nothing ends a match directly: an exit is requested, and the flow acts on it.
public sealed partial class GameManager
{
    /// <summary>What a result by this margin adds to the user's win rating.</summary>
    public static float WinRatingAward(int goalDifference) => goalDifference switch
    {
        >= 3 => 0.3f,
        > 0 => 0.2f,
        0 => 0,
        _ => -0.6f,
    };

    public bool IsExitScheduled() => PendingExit;

    public void ScheduleRestart()
    {
        // A restart is a quit with its own reason, so IsExitScheduled is true for both.
        ScheduleQuit(ExitReason.Restart);
        Dlg_RecordReplay.ForceHide();
    }

    public void ScheduleQuit(ExitReason reason)
    {
        PendingExit = true;
        // The last request wins: a second call before the flow reacts replaces the reason.
        pendingExitReason = reason;
    }

    /// <summary>Tears the match down behind a wipe, so that the flow can set the same fixture up again.</summary>
    public IEnumerator RestartMatch()
    {
        Anal.Post(Anal.Event.Match_Restarted);
        AudioEvents.Post("UI/ScreenWipe_Restart");
        // The players freeze first because the wipe takes several frames, during which they are
        // still in view.
        SetAnimatorSpeeds(0);
        ForEachPlayerInclNonPlaying(static player => player.MoveToSelf());
        yield return _Global.DoScreenWipe(ScreenWiper.Type.Random1, true, false, false);
        Hud.ShowStatusHuds(false, true);
        yield return _Global.UnloadUnusedAssets();

        // The wipe has been waited for by now, so the sides can be destroyed out of sight.
        ClearPitchForRestart();
        if (!IsChallenge)
        {
            ScreenWiper.PauseWipe(false);
        }

        Hud.OnRestartMatch();
        // The ad check comes first in the condition and so runs in a challenge too; only the wait
        // is skipped there.
        if (AdManager.CheckShowAd(AdManager.Zone.MatchRestart, null) && !IsChallenge)
        {
            yield return WaitWhile(() => AdManager.AdOrSkerrowShowing);
        }

        GameOptions.TotalMatchesPlayed++;
        Dlg_RecordReplay.ForceHide();
    }

    /// <summary>Leaves for the front end.</summary>
    public void QuitMatch(ExitReason reason)
    {
        InputManager.TapBoostsReset();
        PostMatchCompleted(reason);
        FBManager.Instance?.Enabled = true;
        Dismantle(reason);
        lastExitReason = reason;
        tournament?.returningFromGame = true;
        // TakeDestinationMenu clears the stored diversion as it reads it, so call it just once for
        // an exit.
        FEManager.GotoMenu(TakeDestinationMenu(), true, false);
        GameCameraManager.OnExitMatch();
        GameMenu.Exit();
        _Global.SetHUDFpsLayer("Default");
        _Global.StoreOptions();
        // Without this, a match left while slowed or paused would pass its time scale on to the
        // menus.
        SetEngineTimeScale(1);
        Enabled = false;
    }

    /// <summary>Tells a shop or squad screen that the user was diverted to where to go afterwards.</summary>
    private static void SetWayBack(string diversion, string menu)
    {
        // A diversion that matches no case is ignored, and no screen is told of a way back.
        switch (diversion)
        {
            case FEManager.OfferMenuName:
                GameMenuOffer.DestMenuName = menu;
                break;
            case GameMenuGacha.SceneName:
                GameMenuGacha.exitMenuName = menu;
                break;
            case FEManager.CardPackMenuName:
                GameMenuGacha2.exitMenuName = menu;
                break;
            case GameMenuSquad.SceneName:
                GameMenuSquad.exitMenuName = menu;
                break;
        }
    }

    private void ClearPitchForRestart()
    {
        // Zero or less means that there is no earlier camera size to restore.
        if (restoreGameCamOrthoSize > 0)
        {
            gameCameraOrthoSize = restoreGameCamOrthoSize;
            CameraRig.SetOrthoSizeImmed(gameCameraOrthoSize);
        }

        // Only the end of a replay wakes the ball again, and this one will not get there.
        if (ReplayManager.isPlaying || ReplayManager.isPlaying_Paused)
        {
            ReplayManager.CallOnStopPlaying();
        }

        PreMatchInit();
        Ball.ResetAll();
        DestroyTeams();
        CameraRig.SetTrackPos(Globals.pitchDatumTunnel);
        CameraRig.SetNow();
    }

    private void Dismantle(ExitReason reason)
    {
        ReplayManager.Stop("9");
        Globals.exitingToMenus = true;
        // Both sides hear of the quit while they are still enabled, and are switched off only
        // afterwards.
        ForEachTeam(team => team.OnQuitMatch(reason));
        Globals.ballGo.SetActive(false);
        Globals.ballColGo.SetActive(false);
        ForEachTeam(static team => team.Enable(false, false));
        combinedMeshContainer?.Destroy();
        // Cleared so that a later teardown does not destroy the same container again.
        combinedMeshContainer = null;
    }

    /// <summary>
    /// Picks the next menu. If a tournament match was diverted to the offer menu, the origin is the
    /// tournament's own menu: the offer menu is returned, and SetWayBack tells it to lead on to the
    /// origin.
    /// </summary>
    private string TakeDestinationMenu()
    {
        string diversion = string.IsNullOrEmpty(matchCompleteExitMenuName) ? FEManager.MainMenuName : matchCompleteExitMenuName;
        // Cleared before the tutorial check, so that an unused diversion cannot leak into the next
        // match's exit.
        matchCompleteExitMenuName = null;
        if (IsTutorial)
        {
            return ChallengeManager.MenuName;
        }

        // A null origin means that there is no tournament or challenge to go back to; the
        // diversion or the main menu is then used as it is.
        string? origin = tournament?.FrontendLevel(true) ?? (IsChallenge ? ChallengeManager.MenuName : null);
        if (origin == null || diversion == FEManager.MainMenuName)
        {
            return origin ?? diversion;
        }

        if (tournament != null)
        {
            SetWayBack(diversion, origin);
        }
        else if (diversion != GameMenuSquad.SceneName)
        {
            // In a challenge, a name containing "Gacha" is treated as the gacha scene, so the way
            // back is stored in GameMenuGacha. The squad screen gets a way back only from a
            // tournament.
            SetWayBack(diversion.Contains("Gacha", StringComparison.Ordinal) ? GameMenuGacha.SceneName : diversion, origin);
        }

        return diversion;
    }
}
