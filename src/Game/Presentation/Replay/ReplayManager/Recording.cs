/*
 * Fills a ring of slots with the state of ball, camera and players, one slot per RecordStep. Once
 * the ring is full the oldest slot is overwritten, unless a guarded slot comes next, which stops
 * the recording. A slot's ttime holds a match time during recording; OnStopRecording turns these
 * into the step lengths that playback reads. Net hits arrive between steps through AddNetSnapshot
 * and are tied to a slot by CaptureBall.
 */
namespace Fieldora;

// Writing the ring.
public sealed partial class ReplayManager
{
    // A transition that the animator took by itself has no requested length, and one of no length could not be shown.
    private const float ShortestTransition = 0.01f;

    private int recordBufferLen;
    private int recordingStartBufferIndex = NoSlot;
    private int dontRecordOverBufferIndex = NoSlot;
    private float recordingStartTTime = Unset;
    private float recordBufferDuration;

    /// <summary>
    /// The modulo handles a wrapped ring: start 3 with 5 of 5 slots filled gives (3 + 5 - 1) % 5 =
    /// 2.
    /// </summary>
    private int NewestSlot => (recordingStartBufferIndex + recordBufferLen - 1) % bufferSize;

    /// <summary>Makes recording stop by itself before it would overwrite the present moment.</summary>
    public static void DontRecorderOverNow() => Instance.dontRecordOverBufferIndex = Instance.bufferIndex;

    /// <summary>Keeps a hit on a goal net, for the next recorded step to claim.</summary>
    public static void AddNetSnapshot(int netIndex, Vector3 pos, Vector3 dir, float impulse) =>
        Instance.netSnapshots.Add(new NetSnapshot(netIndex, pos, dir, impulse));

    private static PlayerSnapshot Capture(Player player)
    {
        PlayerSnapshot.Bits bits = player.SkidState switch
        {
            Player._SkidState.On => PlayerSnapshot.Bits.Skid_Add,
            Player._SkidState.Off => PlayerSnapshot.Bits.Skid_Detach,
            _ => PlayerSnapshot.Bits.Empty,
        };
        if (bits != PlayerSnapshot.Bits.Empty)
        {
            // On and Off are stored as single events; this mark keeps the next step from storing
            // them again.
            player.SkidState = Player._SkidState.Recorded;
        }

        bits |= player.ActiveTapBoost != null ? PlayerSnapshot.Bits.Boost_On : 0;
        Vector3 angles = player.Transform.LocalEulerAngles;
        return new PlayerSnapshot(player.id, player.Position, angles, player.headAng, player.bodyAng, CaptureAnimation(player), bits);
    }

    private static AnimationSnapshot CaptureAnimation(Player player)
    {
        Animator animator = player.animator;
        AnimatorStateInfo current = animator.CurrentState;
        // A dive's time is held at 1 so that it stays at its end, whereas other animations may
        // count past 1. The test relies on the dives lying together in AnimStates between these
        // two.
        bool diving = Player.AnimStateFromStateId(current.FullPathHash) is >= AnimStates.GoalieDiveLeft and <= AnimStates.GoalieDiveUp;
        float time = diving ? Maths.Clamp01(current.NormalisedTime) : current.NormalisedTime;
        var snapshot = new AnimationSnapshot(current.FullPathHash, time, player.animSpeed);
        return !animator.IsInTransition ? snapshot : snapshot with
        {
            animTransDur = MathF.Max(player.lastAnimTransDur, ShortestTransition),
            animTransState = animator.NextState.FullPathHash,
            animTransStateNormTime = animator.NextState.NormalisedTime,
            animTransProgress = animator.FadeProgress,
        };
    }

    private void OnStartRecording()
    {
        ClearRing();
        // Has to follow ClearRing, which resets this time to Unset.
        recordingStartTTime = MatchTime;
        dontRecordOverBufferIndex = NoSlot;
    }

    private void OnStopRecording()
    {
        if (recordBufferLen >= 2)
        {
            playBufferStartTime = playStartTime = recordingStartTTime;
            // Worked out before the next call, after which ttime is no longer a match time.
            recordBufferDuration = snapshots[NewestSlot].ttime - recordingStartTTime;
            TurnTimesIntoStepLengths();
        }
        else
        {
            recordingStartBufferIndex = NoSlot;
            playBufferStartTime = playStartTime = Unset;
        }

        if (CelebrationManager.IsCelebrationsActive)
        {
            CelebrationManager.StopAllCelebrations();
        }
    }

    private void TurnTimesIntoStepLengths()
    {
        // Match times 10, 10.5 and 11.25 become 0, 0.5 and 0.75; the first is 0 because
        // recordingStartTTime is the time of the oldest slot. A second pass over the same slots
        // would spoil the values, so this has to run once per recording.
        float previous = recordingStartTTime;
        for (int i = 0, slot = recordingStartBufferIndex; i < recordBufferLen; i++, slot = SlotAfter(slot))
        {
            float time = snapshots[slot].ttime;
            snapshots[slot].ttime = time - previous;
            previous = time;
        }
    }

    private void ClearRing()
    {
        DeleteRecording();
        bufferIndex = 0;
        camChanges.Clear();
        Array.Fill(recordedEventTimes, Unset);
    }

    /// <summary>
    /// Forgets the slots by resetting the counts; their contents stay until overwritten, and event
    /// times and camera changes are left to ClearRing.
    /// </summary>
    private void DeleteRecording()
    {
        (recordBufferLen, recordingStartBufferIndex) = (0, NoSlot);
        (recordingStartTTime, recordBufferDuration) = (Unset, 0);
        netSnapshots.Clear();
    }

    private void RecordStep()
    {
        // The slot at bufferIndex is the next to be written, so recording ends with the slot just
        // before the guarded one left unwritten.
        if (SlotAfter(bufferIndex) == dontRecordOverBufferIndex)
        {
            SetState(State.Stopped);
            return;
        }

        RecordSnapshot(bufferIndex);
        bufferIndex = SlotAfter(bufferIndex);
        recordBufferLen = Math.Min(recordBufferLen + 1, bufferSize);
        // Until the ring is full the oldest slot is 0; after that it is the one to be overwritten
        // next. With 4 slots, the fifth step writes slot 0, moves bufferIndex to 1 and makes slot
        // 1 the oldest.
        recordingStartBufferIndex = recordBufferLen < bufferSize ? 0 : bufferIndex;
        recordingStartTTime = snapshots[recordingStartBufferIndex].ttime;
        ForgetEventsBefore(recordingStartTTime);
    }

    private void RecordSnapshot(int slot)
    {
        Team[] teams = Globals.teams;
        Camera camera = CameraRig.activeCam;
        snapshots[slot] = new Snapshot(MatchTime, (byte)teams[0].players.Count, (byte)teams[1].players.Count);
        ballSnapshots[slot] = CaptureBall(slot);
        cameraSnapshots[slot] = new CameraSnapshot(camera, camera.Transform.LocalPosition, camera.OrthographicSize);
        for (int side = 0; side < Sides; side++)
        {
            Span<PlayerSnapshot> records = PlayersIn(slot, side);
            for (int place = 0; place < records.Length; place++)
            {
                records[place] = Capture(teams[side].players[place]);
            }
        }
    }

    private BallSnapshot CaptureBall(int slot)
    {
        Ball ball = Globals.ball;
        BallSnapshot.Bits bits = ball.AttachedPlayer != null ? BallSnapshot.Bits.Attached : BallSnapshot.Bits.Empty;
        bits |= ball.flamingTrailParticles is { EmissionEnabled: true, IsActiveAndEnabled: true } ? BallSnapshot.Bits.FlamingTrail : 0;
        // Only the last hit is looked at, and only while it has no slot. Claiming it here makes it
        // flag a single slot.
        if (netSnapshots is [.., { ballSnapshotIndex: NoSlot } hit])
        {
            hit.ballSnapshotIndex = slot;
            bits |= BallSnapshot.Bits.HitNet;
        }

        return new BallSnapshot(ball.Position, ball.Transform.LocalEulerAngles, bits);
    }
}
