/*
 * Plays a stretch of the recording back, blending between neighbouring slots. BeginPlayback turns
 * an offset and a duration into a first and last slot; DoPlayUpdate then moves the playhead by
 * Advance, shows the result through PlaySnapshot, and stops or loops at the last slot. It relies
 * on OnStopRecording having turned each slot's ttime from a match time into a step length. The
 * playhead is bufferIndex, the same field that recording uses as its write position.
 */
namespace Fieldora;

// Moving the playhead through the ring.
public sealed partial class ReplayManager
{
    private int playStartBufferIndex;
    private int playEndBufferIndex;
    private float playBufferStartTime = Unset;
    private float playStartTime = Unset;
    /// <summary>
    /// Negative means that nothing has been shown since the last Rewind; DoPlayUpdate then shows
    /// the first slot without moving on.
    /// </summary>
    private float playTimer = Unset;
    private float playTimeStepRemainder;
    private Frame shown;

    public PlayMode playMode { get; set; }

    /// <summary>The match time of what is on show.</summary>
    public float CurrentPlayTime() => playStartTime + playTimer;

    private static bool UserTapped()
    {
        Team user = GameManager.Instance.UserTeam();
        if (user == null || Dlg_RecordReplay.IsRecording)
        {
            return false;
        }

        InputManager.Instance.GetInput(user.inputSource, user.playIndex, user.inputData);
        return user.inputData.button0Debounced;
    }

    private bool BeginPlayback(float offset, float duration, PlayMode mode, bool callOnStop, bool doPlayUpdate)
    {
        Skipped = false;
        if (duration < 0 || recordBufferLen < 2)
        {
            return false;
        }

        // Stopping comes first, because the lines below need the step lengths and
        // recordBufferDuration that OnStopRecording leaves.
        SetState(State.Stopped);
        int slotsLeft = recordBufferLen;
        // A negative offset counts back from the end: -3 in a recording of 10 seconds gives 7, and
        // -12 gives 0.
        offset = offset < 0 ? MathF.Max(0, recordBufferDuration + offset) : offset;
        (int first, float lead) = Locate(offset, recordingStartBufferIndex, ref slotsLeft);
        (int last, _) = Locate(duration, first, ref slotsLeft);
        if (!SetState(State.Playing))
        {
            return false;
        }

        playStartTime = playBufferStartTime + lead;
        (playStartBufferIndex, playEndBufferIndex) = (first, last);
        (playMode, callOnStopPlaying) = (mode, callOnStop);
        Rewind();
        CameraRig.SetTrackOff();
        if (doPlayUpdate)
        {
            DoPlayUpdate(0);
            CameraRig.SetNow();
        }

        return true;
    }

    /// <summary>The slot some seconds on from another, and the time walked over. It never lies outside the recording.</summary>
    private (int Slot, float Walked) Locate(float seconds, int start, ref int slotsLeft)
    {
        // With steps of 0, 0.5, 0.5 and 0.5 from slot 0, 1 second lands exactly on slot 2, while
        // 0.75 falls between slots and gives slot 1. Both searches of BeginPlayback draw on the
        // same slotsLeft, so together they walk no further than the recording is long.
        int found = start;
        float walked = 0;
        for (int slot = start; --slotsLeft > 0; slot = SlotAfter(slot))
        {
            if (slot == NewestSlot)
            {
                return (slot, walked);
            }

            walked += snapshots[slot].ttime;
            if (walked >= seconds)
            {
                return (walked == seconds ? slot : found, walked);
            }

            found = slot;
        }

        return (found, walked);
    }

    private void Rewind()
    {
        bufferIndex = playStartBufferIndex;
        playTimer = Unset;
        foreach (NetSnapshot hit in netSnapshots)
        {
            hit.played = false;
        }
    }

    private void DoPlayUpdate(float seconds)
    {
        bool holding = state == State.Playing_Paused || GameManager.IsPaused();
        // The value of holding was read before the tap, so this update still moves on and the
        // pause takes hold with the next.
        if (!holding && UserTapped())
        {
            SetState(State.Playing_Paused);
            Skipped = true;
        }

        int previous = bufferIndex;
        bool advances = playTimer >= 0 && !holding;
        if (advances)
        {
            shown = Advance(seconds);
        }
        else if (playTimer < 0)
        {
            (playTimer, playTimeStepRemainder) = (0, 0);
            shown = Frame.At(bufferIndex);
        }

        bufferIndex = shown.From;
        Vector3 ballWas = Globals.ball.Position;
        PlaySnapshot(shown, previous);
        // Derived from how far PlaySnapshot moved the ball, which is why its position is read
        // beforehand. The test on seconds keeps a zero step from dividing by zero.
        Globals.ball.Velocity = advances && seconds > 0 ? (Globals.ball.Position - ballWas) / seconds : Vector3.Zero;
        HideLiveMarkers();
        if (!holding && bufferIndex == playEndBufferIndex)
        {
            OnPlayedToEnd();
        }
    }

    private Frame Advance(float seconds)
    {
        playTimer += seconds;
        playTimeStepRemainder += seconds;
        int from = bufferIndex;
        // With steps of 0.5, a remainder of 0.25 and an update of 0.5 seconds, 0.75 passes one
        // slot and leaves 0.25, so the blend is 0.5 towards the next. The step into the last slot
        // is not blended: once only that slot lies ahead, it is shown itself.
        for (int to = SlotAfter(from); from != playEndBufferIndex && to != playEndBufferIndex; to = SlotAfter(to))
        {
            float step = snapshots[to].ttime;
            if (step >= playTimeStepRemainder)
            {
                return new Frame(from, to, Maths.InverseLerp(0, step, playTimeStepRemainder));
            }

            playTimeStepRemainder -= step;
            from = to;
        }

        return Frame.At(playEndBufferIndex);
    }

    private void OnPlayedToEnd()
    {
        if (playMode == PlayMode.Loop)
        {
            Rewind();
            ClearTraces();
            return;
        }

        SetState(State.Stopped);
        if (playMode == PlayMode.OnceDelete)
        {
            DeleteRecording();
        }
    }

    /// <summary>A moment between two slots.</summary>
    private readonly record struct Frame(int From, int To, float Blend)
    {
        public static Frame At(int slot) => new(slot, slot, 0);
    }
}
