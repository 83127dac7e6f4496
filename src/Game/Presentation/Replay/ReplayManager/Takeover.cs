/*
 * Takes the ball, footballers and camera away from the live match for playback and gives them
 * back. OnStartPlaying stores the match in the spare slot and the camera settings in playSaveCam
 * before anything moves; OnStopPlaying shows that slot again and then re-enables the actors.
 * Stopping therefore relies on an earlier start having filled both.
 */
namespace Fieldora;

// Taking the actors from the live match, and handing them back as they were.
public sealed partial class ReplayManager
{
    private static readonly Vector3 OutOfSight = new(5000, 0, 0);

    private readonly CameraChange playSaveCam = new();

    private static void EnableActors(bool enable)
    {
        Globals.ball.Enabled = enable;
        Globals.ballColGo.SetActive(enable);
        foreach (Team team in Globals.teams)
        {
            team.Enabled = enable;
            foreach (Player player in team.allPlayers)
            {
                player.Enabled = enable;
                if (enable)
                {
                    HandBack(player, team.IsPlayerDisqual(player));
                }
                else
                {
                    Borrow(player, team.IsPlayerDisqual(player));
                }
            }
        }
    }

    private static void Borrow(Player player, bool sentOff)
    {
        if (sentOff)
        {
            // He may still have been playing in the part that is shown.
            player.SceneObject.SetActive(true);
            player.ShowCardIndicator(false);
        }

        player.tackleIndicator?.Reset();
    }

    private static void HandBack(Player player, bool sentOff)
    {
        // Borrow made his object active and hid his card, so his real status must be applied
        // again.
        if (sentOff)
        {
            player.OnPlayingStatusChange();
        }

        // Clears a Replaying state left by ShowSkid, which would otherwise outlast playback.
        player.SkidState = Player._SkidState.Reset;
    }

    /// <summary>
    /// The markers are shifted relative to where they stand, so a second call moves them as far
    /// again.
    /// </summary>
    private static void HideLiveMarkers()
    {
        Globals.setPieceMarkerGo.Transform.Position += OutOfSight;
        Globals.passMarkerGo.Transform.Position += OutOfSight;
        foreach (Team team in Globals.teams)
        {
            team.activePlayerMarker?.Transform.Position += OutOfSight;
        }

        Globals.ball.trailRendr?.Time = 0;
    }

    /// <summary>
    /// A change without a camera keeps the active one.
    /// </summary>
    private static void ChangeCamera(CameraChange change)
    {
        (CameraRig.style, CameraRig.trackMode) = (change.style, change.trackMode);
        (CameraRig.trackGo, CameraRig.trackPos) = (change.trackGo, change.trackPos);
        CameraRig.activeCam = change.cam ?? CameraRig.activeCam;
    }

    private void OnStartPlaying()
    {
        // Has to come first: once PlaySnapshot below has moved the actors, their live poses exist
        // only in this slot.
        RecordSnapshot(LiveSlot);
        (playSaveCam.style, playSaveCam.trackMode) = (CameraRig.style, CameraRig.trackMode);
        (playSaveCam.trackGo, playSaveCam.trackPos, playSaveCam.cam) = (CameraRig.trackGo, CameraRig.trackPos, CameraRig.activeCam);
        EnableActors(false);
        Globals.ball.Detach();
        PlaySnapshot(Frame.At(recordingStartBufferIndex), NoSlot);
        // Follows the first frame, because moving the actors there from their live places may
        // itself have left a trail or begun a skid or boost.
        ClearTraces();
        Hud.Instance.ShowReplay(true);
        Hud.Instance.ShowCardBorder(false);
    }

    private void OnStopPlaying()
    {
        // The actors go back to their live poses while still disabled, so the match resumes from
        // where it was left.
        PlaySnapshot(Frame.At(LiveSlot), NoSlot);
        EnableActors(true);
        ChangeCamera(playSaveCam);
        camChanges.Clear();
        Hud.Instance.ShowReplay(false);
        Skids.KillAllSkids();
        InitBoosts();
    }

    /// <summary>Wipes what moving things leave behind, after a cut in time.</summary>
    private void ClearTraces()
    {
        ballBitsShown = BallSnapshot.Bits.Empty;
        Skids.KillAllSkids();
        InitBoosts();
        Globals.ball.ResetTrailRendr(true);
    }
}
