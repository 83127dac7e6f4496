/*
 * Puts one moment of playback on the live actors. A Frame names two slots and a blend between
 * them; PlaySnapshot turns it into poses for the ball, the camera and then both teams. The From
 * slot decides which footballers are shown, while To gives the pose to move towards. Momentary
 * marks such as net hits, skids and boosts cannot be blended, so they are collected from both
 * slots and, for footballers, from the slots leapt over since the frame before, which is why the
 * caller passes the previous slot.
 */
namespace Fieldora;

// Putting the ball, the camera and the footballers where a pair of snapshots has them.
public sealed partial class ReplayManager
{
    /// <summary>
    /// Bounds the walk in BitsPassedOver. After a jump backwards, say from slot 100 to 90, the way
    /// round the ring would otherwise cover 1189 slots for each footballer.
    /// </summary>
    private const int maxSkipFrames = 16;

    private static readonly Vector3 OffStage = new(10000);

    private BallSnapshot.Bits ballBitsShown;

    /// <summary>
    /// Reads Instance without a null test, so it may be asked only during a match.
    /// </summary>
    public static bool PlayBallAttached => (Instance.ballBitsShown & BallSnapshot.Bits.Attached) != 0;

    public static bool PlayBallFlamingTrail => (Instance.ballBitsShown & BallSnapshot.Bits.FlamingTrail) != 0;

    /// <summary>
    /// Answers -1 when the id is absent, also for an empty span, so callers must test for &gt;= 0
    /// before indexing.
    /// </summary>
    private static int PlaceOf(int id, ReadOnlySpan<PlayerSnapshot> records)
    {
        int place = records.Length - 1;
        while (place >= 0 && records[place].id != id)
        {
            place--;
        }

        return place;
    }

    /// <summary>
    /// Angles go through LerpAngle because a plain blend halfway from 350 to 10 degrees would give
    /// 180 and turn the footballer round. Head and body are turned only where the model has those
    /// transforms.
    /// </summary>
    private static void Pose(Player player, in PlayerSnapshot from, in PlayerSnapshot to, float blend)
    {
        player.Position = Maths.Lerp(from.pos, to.pos, blend);
        player.Transform.LocalEulerAngles = Maths.LerpAngle(from.rot, to.rot, blend);
        player.headTransform?.LocalRotation = Quaternion.AngleAxis(Maths.LerpAngle(from.headAng, to.headAng, blend), Vector3.Up);
        player.bodyTransform?.LocalRotation = Quaternion.AngleAxis(Maths.LerpAngle(from.bodyAng, to.bodyAng, blend), Vector3.Up);
        Animate(player, Between(from.anim, to.anim, blend));
    }

    /// <summary>Times are blended within a state or a transition; across a change the nearer snapshot wins.</summary>
    private static AnimationSnapshot Between(in AnimationSnapshot from, in AnimationSnapshot to, float blend)
    {
        // At exactly 0.5 the later snapshot wins.
        AnimationSnapshot nearer = blend < 0.5f ? from : to;
        if (from.animState != to.animState)
        {
            return nearer;
        }

        // Within one state, times of 0.2 and 0.6 at a blend of 0.25 give 0.3. The transition's
        // target and duration still come whole from the nearer snapshot.
        nearer = nearer with
        {
            animStateNormTime = Maths.Lerp(from.animStateNormTime, to.animStateNormTime, blend),
            animSpeed = Maths.Lerp(from.animSpeed, to.animSpeed, blend),
        };
        return from.animTransState != to.animTransState ? nearer : nearer with
        {
            animTransStateNormTime = Maths.Lerp(from.animTransStateNormTime, to.animTransStateNormTime, blend),
            animTransProgress = Maths.Lerp(from.animTransProgress, to.animTransProgress, blend),
        };
    }

    private static void Animate(Player player, in AnimationSnapshot anim)
    {
        // States outside both cases keep whatever speed the animator already has.
        switch (Player.AnimStateFromStateId(anim.animState))
        {
            case AnimStates.Move or AnimStates.GoalieMove or AnimStates.GoalieMoveBall or AnimStates.MoveBack:
                player.SetAnimSpeed(anim.animSpeed);
                break;
            case null or AnimStates.None:
                player.SetAnimSpeed(0);
                break;
        }

        // Play has to come before CrossFade, since the fade starts from the state set here.
        // FadeProgress then moves the new fade on to its recorded point; without it the fade would
        // begin afresh on each frame.
        player.animator.Play(anim.animState, anim.animStateNormTime);
        if (anim.animTransDur >= 0)
        {
            player.animator.CrossFade(anim.animTransState, anim.animTransDur, anim.animTransStateNormTime);
            player.animator.FadeProgress = anim.animTransProgress;
        }
    }

    /// <summary>
    /// Pass NoSlot as the previous slot after a cut in time, so that no marks are gathered from
    /// slots that playback did not run through.
    /// </summary>
    private void PlaySnapshot(Frame frame, int previousSlot)
    {
        ShowBall(frame);
        ShowCamera(frame);
        for (int side = 0; side < Sides; side++)
        {
            ShowTeam(side, frame, previousSlot);
        }
    }

    private void ShowBall(Frame frame)
    {
        (BallSnapshot from, BallSnapshot to) = (ballSnapshots[frame.From], ballSnapshots[frame.To]);
        Ball ball = Globals.ball;
        ball.Position = Maths.Lerp(from.pos, to.pos, frame.Blend);
        ball.Transform.LocalEulerAngles = Maths.LerpAngle(from.rot, to.rot, frame.Blend);
        ball.EnableTrailRendr(true);
        // Bits cannot be blended, so the ball counts as attached or flaming until playback has
        // moved past the From slot.
        ballBitsShown = from.bits;
        // A hit in To is played while the ball is still approaching it; the played flag keeps it
        // from sounding again when that slot becomes From.
        PlayNetSnapshot(frame.From);
        PlayNetSnapshot(frame.To);
    }

    private void PlayNetSnapshot(int slot)
    {
        if ((ballSnapshots[slot].bits & BallSnapshot.Bits.HitNet) == 0)
        {
            return;
        }

        // The ring may have come round since an older hit claimed the same slot.
        for (int i = netSnapshots.Count - 1; i >= 0; i--)
        {
            NetSnapshot hit = netSnapshots[i];
            if (hit.ballSnapshotIndex == slot)
            {
                if (!hit.played)
                {
                    Globals.goalNets[hit.netIndex].ReplayNetCollision(hit.pos, hit.dir, hit.impulse);
                }

                hit.played = true;
                // Stops at the newest hit for the slot even if it has been played, or an older hit
                // with the same index would be played in its place.
                return;
            }
        }
    }

    private void ShowCamera(Frame frame)
    {
        (CameraSnapshot from, CameraSnapshot to) = (cameraSnapshots[frame.From], cameraSnapshots[frame.To]);
        // Must be worked out before activeCam changes below. A camera that is not yet on show
        // takes the later snapshot's place and size at once instead of gliding there.
        float blend = CameraRig.activeCam == to.cam ? frame.Blend : 1;
        to.cam.Transform.LocalPosition = Maths.Lerp(from.pos, to.pos, blend);
        to.cam.OrthographicSize = Maths.Lerp(from.orthoSize, to.orthoSize, blend);
        CameraRig.activeCam = to.cam;
    }

    private void ShowTeam(int side, Frame frame, int previousSlot)
    {
        Team team = Globals.teams[side];
        Span<PlayerSnapshot> present = PlayersIn(frame.From, side);
        Span<PlayerSnapshot> following = PlayersIn(frame.To, side);
        foreach (PlayerSnapshot from in present)
        {
            if (team.PlayerPlayingOrNot(from.id) is { } player)
            {
                // A footballer missing from the later snapshot holds his earlier pose.
                PlayerSnapshot to = PlaceOf(from.id, following) is >= 0 and int place ? following[place] : from;
                PlayerSnapshot.Bits bits = from.bits | to.bits | BitsPassedOver(from.id, side, previousSlot, frame.From);
                Pose(player, from, to, frame.Blend);
                ShowSkid(player, bits);
                ShowBoost(player, (bits & PlayerSnapshot.Bits.Boost_On) != 0);
            }
        }

        foreach (Player sentOff in team.disqualPlayers)
        {
            // A sent-off player is moved away only if the shown moment comes after he left; if he
            // is in the snapshot, the loop above has already posed him.
            if (PlaceOf(sentOff.id, present) < 0)
            {
                sentOff.Position = OffStage;
            }
        }
    }

    /// <summary>Slow motion is recorded in shorter steps, so that playback leaps over slots whose marks must not be lost.</summary>
    private PlayerSnapshot.Bits BitsPassedOver(int id, int side, int previousSlot, int currentSlot)
    {
        PlayerSnapshot.Bits bits = PlayerSnapshot.Bits.Empty;
        if (previousSlot == NoSlot || previousSlot == currentSlot)
        {
            return bits;
        }

        // Both ends are left out, as the caller adds the current bits itself and the previous slot
        // was shown before. From 1198 to 2 the walk reads 1199, 0 and 1.
        for (int i = 0, slot = SlotAfter(previousSlot); i < maxSkipFrames && slot != currentSlot; i++, slot = SlotAfter(slot))
        {
            Span<PlayerSnapshot> records = PlayersIn(slot, side);
            bits |= PlaceOf(id, records) is >= 0 and int place ? records[place].bits : 0;
        }

        return bits;
    }
}
