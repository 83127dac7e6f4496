/*
 * Interrupts the match to show part of the recording and then puts the live picture back.
 * PlayReplayFromTime goes through the opening wipe, the playback and the closing wipe in turn, and
 * keeps the live time scale and camera tracking in locals meanwhile. Animators stand still from
 * the first wipe until the end. The huds, time scale and animators are restored even if no
 * playback could be started.
 */
using System.Collections;

namespace Fieldora;

// Showing a replay between two wipes.
public sealed partial class GameManager
{
    private const float ReplayLead = 5;
    private const float ReplayCutLead = 2;
    /// <summary>
    /// Longer than any recording is expected to last, so playback ends where the recording does.
    /// </summary>
    private const float ToEndOfRecording = 999;

    /// <summary>Freezes the match, plays part of the recording, and restores the match behind a closing wipe.</summary>
    /// <param name="startTime">Where to start, on the clock of <see cref="totalFixedTime"/>.</param>
    /// <param name="duration">How many seconds to play at most.</param>
    /// <param name="mode">What becomes of the recording.</param>
    /// <param name="cti">What the camera follows afterwards; by default what it follows now.</param>
    /// <param name="screenWipeType">The opening wipe.</param>
    /// <param name="pauseEndWipeOnObscured">Whether the closing wipe is held for the next restart to release.</param>
    public IEnumerator PlayReplayFromTime(
        float startTime,
        float duration,
        ReplayManager.PlayMode mode,
        GameCameraManager.TrackInfo? cti,
        ScreenWiper.Type screenWipeType,
        bool pauseEndWipeOnObscured)
    {
        // Read before the wipe and kept, because goal music still playing takes the place of the
        // replay music further down.
        bool ofGoal = AudioEvents.IsPlaying("Music_Goal") || AudioEvents.IsPlaying("Music_OwnGoal");
        AudioEvents.Post(ofGoal ? "UI/ScreenWipe_Goal" : "UI/ScreenWipe_ReplayStart");
        yield return WipeIntoReplay(screenWipeType);

        float liveTimeScale = TimeScale;
        // Taken before playback starts, since the replay moves the camera and the live tracking
        // would otherwise be lost.
        GameCameraManager.TrackInfo liveTracking = cti ?? new(CameraRig.trackMode, CameraRig.trackGo, CameraRig.trackPos);
        // The stop callback is turned off here because WipeOutOfReplay calls it itself, once the
        // closing wipe has been run. If playback does not start, watching and closing wipe are
        // both left out.
        if (ReplayManager.PlayFromTime(startTime, duration, mode, callOnStop: false, doPlayUpdate: false))
        {
            if (!ofGoal)
            {
                AudioEvents.Post("Music_Replay");
            }

            CameraRig.SetNow();
            yield return null;
            yield return StartInnerCoroutineExt(WatchReplay());
            yield return WipeOutOfReplay(liveTracking, pauseEndWipeOnObscured);
        }

        ShowAllValidCardIndicators(true);
        TimeScale = liveTimeScale;
        SetAnimatorSpeeds(1);
        ShowTackleBarIfFilled();
        Hud.ShowStatusHuds(true, false);
    }

    private static void AddReplayCut(float time, SceneObject followed) => ReplayManager.AddCameraChange(new()
    {
        ttime = time,
        trackMode = GameCameraManager.TrackMode.TrackGameObject,
        trackGo = followed,
    });

    /// <summary>
    /// Starts 5 before the given moment, so 60 plays from 55 to the end of the recording. The
    /// closing wipe is held, and the next restart has to release it.
    /// </summary>
    private Routine? ReplayBuildUpTo(float time, GameCameraManager.TrackInfo trackAfterwards, ScreenWiper.Type wipe) =>
        StartInnerCoroutineExt(PlayReplayFromTime(
            time - ReplayLead, ToEndOfRecording, ReplayManager.PlayMode.OnceDelete, trackAfterwards, wipe, true));

    private IEnumerator WipeIntoReplay(ScreenWiper.Type wipe)
    {
        HUD_TackleBar.Show(false);
        Hud.ShowStatusHuds(false, false);
        SetAnimatorSpeeds(0);
        // A wipe already holding the screen is released instead of starting a second one.
        if (ScreenWiper.IsPaused)
        {
            ScreenWiper.PauseWipe(false);
        }
        else
        {
            // The speed cap drops to 0 so that players stand still while the wipe runs. It is a
            // shared field, so it must be put back after the yield or they would stay frozen.
            float speedCap = maxNotInPlayPlrSpeed;
            ForEachPlayerInclNonPlaying(static player => player.maxNotInPlaySpeed = -1);
            maxNotInPlayPlrSpeed = 0;
            InputManager.HideMarkers(false);
            yield return _Global.DoScreenWipe(wipe, false, true, false);
            maxNotInPlayPlrSpeed = speedCap;
        }

        InputManager.HideMarkers(true);
        CelebrationManager.StopAllCelebrations();
        SetAnimatorSpeeds(0);
        ShowAllValidCardIndicators(false);
        HUD_TackleBar.instance?.Reset();
    }

    private IEnumerator WatchReplay()
    {
        SetAnimatorSpeeds(0);
        float offsideKickTime = ReplayManager.RecordedEventTime(ReplayManager.EventType.OffsideKick);
        // A paused replay keeps the loop alive until it is resumed or skipped, so pausing does not
        // end the replay.
        while (ReplayManager.isPlaying || (ReplayManager.isPlaying_Paused && !ReplayManager.Skipped))
        {
            // The line appears only when playback reaches the recorded kick, as it marks where the
            // line was at that moment.
            if (matchState == MatchState.OutOffside && ReplayManager.Instance!.CurrentPlayTime() >= offsideKickTime)
            {
                ShowOffsideLine(new Vector3(0, MarkerHeight, offsideTrapZAtKick), true);
            }

            yield return null;
        }
    }

    private IEnumerator WipeOutOfReplay(GameCameraManager.TrackInfo tracking, bool holdWipe)
    {
        Ball.ResetTrailRendr(true);
        ShowOffsideLine(Vector3.Zero, false);
        SetAnimatorSpeeds(0);
        StopSounds("Music_Goal", "Music_OwnGoal", "Music_Replay");
        AudioEvents.Post("UI/ScreenWipe_ReplayEnd");
        yield return _Global.DoScreenWipe(ScreenWiper.Type.Random1, holdWipe, true, false);

        // Stopping waits for the wipe, so that the change back to the live match is not seen.
        ReplayManager.Stop("8");
        ReplayManager.CallOnStopPlaying();
        CameraRig.trackMode = tracking.mode;
        CameraRig.trackGo = tracking.go;
        CameraRig.trackPos = tracking.pos;
        // Has to follow the three assignments, so that the camera jumps straight to the restored
        // target.
        CameraRig.SetNow();
        SetAnimatorSpeeds(0);
        yield return null;
    }
}
