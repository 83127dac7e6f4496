/*
 * Turns the playing states into bone transforms. PoseBones binds the graph's bones when the graph
 * changes, sums the weighted poses of up to two states and writes the sum on top of each bone's
 * rest. For a shown pose, Settle first mixes in what BeginSettling kept from before a cut.
 * BeginSettling reads current as the state being left, so it must run before current changes.
 */
namespace Engine;

public sealed partial class Animator
{
    // Copied with the animator, so that a copy made in mid-stride still knows the rest pose.
    [Authored] private BoundBone[] bones = [];
    [Authored] private AnimatorGraph? boundGraph;

    private BonePose[] shownPose = [];
    private BonePose[] poseAtCut = [];
    private float settleSeconds;
    private float settleElapsed;
    private Playhead followingThrough;

    private static Transform? FindBone(Transform parent, string name)
    {
        for (int i = 0; i < parent.ChildCount; i++)
        {
            Transform child = parent.GetChild(i);
            if ((child.Name == name ? child : FindBone(child, name)) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>
    /// A missing bone gives an entry with a null Bone, which Write skips, so that bones keeps the
    /// same indices as Graph.Bones and the pose.
    /// </summary>
    private BoundBone Bind(string name)
    {
        if (FindBone(Transform, name) is not { } bone)
        {
            Log.Missing("bone", $"{name} of {Name}");
            return default;
        }

        return new BoundBone
        {
            Bone = bone,
            RestRotation = bone.LocalRotation,
            RestPosition = bone.LocalPosition,
            Written = bone.LocalRotation
        };
    }

    private void PoseBones() => PoseBones(current, next, IsInTransition ? FadeProgress : 0, shown: true);

    private void BeginSettling(float seconds)
    {
        // With 0.8 s of follow-through, 0.3 s played and 0.2 s to settle, 0.5 s are unfinished:
        // the old state is kept and settleElapsed starts at 0.2 - 0.5 = -0.3, so that the mix ends
        // together with the follow-through.
        float unfinished = current.State!.FollowThroughSeconds - (current.Time * current.State.Length);
        followingThrough = seconds > 0 && unfinished > seconds ? current : default;
        (settleSeconds, settleElapsed) =
            (shownPose.Length > 0 ? seconds : 0, followingThrough.State is null ? 0 : seconds - unfinished);
        Array.Resize(ref poseAtCut, shownPose.Length);
        shownPose.CopyTo(poseAtCut);
    }

    /// <summary>Mixes in what is left of the pose before the last cut, and remembers the result for the next.</summary>
    private void Settle(Span<BonePose> pose)
    {
        if (settleSeconds > 0 && settleElapsed < settleSeconds)
        {
            if (followingThrough.State is { } cutShort)
            {
                // AddTo adds to what is there, so the previous sum has to go first.
                Array.Clear(poseAtCut);
                cutShort.AddTo(poseAtCut, GetFloat(cutShort.ParameterHash), followingThrough.Time, 1);
            }

            float arrived = Maths.SmoothStep(0, 1, settleElapsed / settleSeconds);
            for (int i = 0; i < pose.Length; i++)
            {
                BonePose mixed = default;
                mixed.Add(pose[i], arrived);
                mixed.Add(poseAtCut[i], 1 - arrived);
                pose[i] = mixed;
            }
        }

        Array.Resize(ref shownPose, pose.Length);
        pose.CopyTo(shownPose);
    }

    /// <summary>
    /// Only a shown pose settles. One made for measuring must leave shownPose alone, or the next
    /// cut would start from a pose that was never on view.
    /// </summary>
    private void PoseBones(Playhead from, Playhead to, float blend, bool shown = false)
    {
        if (boundGraph != Graph)
        {
            boundGraph = Graph;
            bones = Array.ConvertAll(Graph!.Bones, Bind);
        }

        Span<BonePose> pose = stackalloc BonePose[bones.Length];
        from.State?.AddTo(pose, GetFloat(from.State.ParameterHash), from.Time, 1 - blend);
        to.State?.AddTo(pose, GetFloat(to.State.ParameterHash), to.Time, blend);
        if (shown)
        {
            Settle(pose);
        }

        for (int i = 0; i < bones.Length; i++)
        {
            // A halted animator is being posed from outside, as in a replay, and bones turned there keep their turn.
            bones[i].Write(pose[i], keepsOutsideTurn: Speed == 0);
        }
    }

    private struct BoundBone
    {
        public Transform? Bone;
        public Quaternion RestRotation;
        public Vector3 RestPosition;
        public Quaternion Written;

        public void Write(in BonePose pose, bool keepsOutsideTurn)
        {
            if (Bone is null)
            {
                return;
            }

            Quaternion rotation = Bone.LocalRotation;
            // A rotation that differs from Written was set by something else since the last write.
            if (!keepsOutsideTurn || rotation == Written)
            {
                // The turn is a weighted sum of quaternions and rarely of unit length, so it is
                // normalised before it is applied to the rest.
                rotation = Written = RestRotation * Vector4.Normalize(pose.Turn).AsQuaternion();
            }

            Bone.SetLocalPose(RestPosition + pose.Shift, rotation);
        }
    }
}
