namespace Fieldora;

// The ring of snapshots, and the spare slot after it that keeps the live match during playback.
public sealed partial class ReplayManager
{
    public const int bufferSize = 1200;

    private const int LiveSlot = bufferSize;
    private const int NoSlot = -1;
    private const int TeamSize = 11;
    private const int Sides = 2;

    private readonly List<NetSnapshot> netSnapshots = [];

    private Snapshot[] snapshots = [];
    private BallSnapshot[] ballSnapshots = [];
    private PlayerSnapshot[] playerSnapshots = [];
    private CameraSnapshot[] cameraSnapshots = [];

    // While recording the slot to be written next; while playing the slot on show.
    private int bufferIndex;

    private static int SlotAfter(int slot) => (slot + 1) % bufferSize;

    private void AllocateRing()
    {
        const int slots = LiveSlot + 1;
        snapshots = new Snapshot[slots];
        ballSnapshots = new BallSnapshot[slots];
        playerSnapshots = new PlayerSnapshot[slots * Sides * TeamSize];
        cameraSnapshots = new CameraSnapshot[slots];
    }

    private Span<PlayerSnapshot> PlayersIn(int slot, int side) =>
        playerSnapshots.AsSpan(((slot * Sides) + side) * TeamSize, side == 0 ? snapshots[slot].numPlrs0 : snapshots[slot].numPlrs1);

    /// <summary>The time is the match's while recording, and afterwards the length of the step that led to the slot.</summary>
    private record struct Snapshot(float ttime, byte numPlrs0, byte numPlrs1);

    private readonly record struct CameraSnapshot(Camera cam, Vector3 pos, float orthoSize);

    private readonly record struct BallSnapshot(Vector3 pos, Vector3 rot, BallSnapshot.Bits bits)
    {
        [Flags]
        public enum Bits : byte
        {
            Empty = 0,
            Attached = 1,
            FlamingTrail = 2,
            HitNet = 4,
        }
    }

    private readonly record struct PlayerSnapshot(
        byte id, Vector3 pos, Vector3 rot, float headAng, float bodyAng, AnimationSnapshot anim, PlayerSnapshot.Bits bits)
    {
        [Flags]
        public enum Bits : byte
        {
            Empty = 0,
            Skid_Add = 1,
            Skid_Detach = 2,
            Boost_On = 4,
        }
    }

    /// <summary>Outside a transition its duration is negative.</summary>
    private readonly record struct AnimationSnapshot(
        int animState,
        float animStateNormTime,
        float animSpeed,
        float animTransDur = -1,
        int animTransState = -1,
        float animTransStateNormTime = 0,
        float animTransProgress = 0);

    private sealed record NetSnapshot(int netIndex, Vector3 pos, Vector3 dir, float impulse)
    {
        public int ballSnapshotIndex = NoSlot;
        public bool played;
    }
}
