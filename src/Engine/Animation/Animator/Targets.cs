/*
 * Moves the object so that a body part lands on a point, and swings arms towards hand goals.
 * MatchTarget stores one match, MoveTowardsTarget closes the gap step by step, and the match ends
 * at its end time or through InterruptMatchTarget. Measuring the gap leaves the bones in the
 * match's end pose, so they must be posed again afterwards. ReachForGoals has to follow that
 * posing, which would otherwise overwrite the arms.
 */
namespace Engine;

public sealed partial class Animator
{
    private TargetMatch? matching;
    private HandGoal leftGoal;
    private HandGoal rightGoal;

    /// <summary>Lets target matching move this object.</summary>
    public bool ApplyRootMotion { get; set; }

    /// <summary>Moves this object between two normalised times of the current state so that a part ends on a world point.</summary>
    public void MatchTarget(Vector3 point, BodyPart part, float startTime, float endTime)
    {
        if (IsReady() && current.Time < endTime)
        {
            matching = new TargetMatch(point, part, startTime, endTime);
        }
    }

    /// <summary>Ends the running match, going the rest of the way at once when <paramref name="complete"/>.</summary>
    public void InterruptMatchTarget(bool complete)
    {
        if (complete && ApplyRootMotion && matching is { } match)
        {
            Transform.Position += RemainingWay(match);
            PoseBones();
        }

        matching = null;
    }

    /// <summary>Points an arm at a world point, for this frame only.</summary>
    public void SetHandGoal(BodyPart hand, Vector3 point, float weight = 1) =>
        (hand == BodyPart.LeftHand ? ref leftGoal : ref rightGoal) = new HandGoal(point, weight);

    private Transform? BoneOf(BodyPart part) => part switch
    {
        BodyPart.Body => FindBone(Transform, Graph!.BodyBone),
        BodyPart.LeftHand => FindBone(Transform, Graph!.LeftHandBone),
        BodyPart.RightHand => FindBone(Transform, Graph!.RightHandBone),
        _ => Transform,
    };

    /// <summary>
    /// Poses the bones as they will be at the end time and measures from the part to the point; a
    /// missing bone falls back to the object itself.
    /// </summary>
    private Vector3 RemainingWay(TargetMatch match)
    {
        PoseBones(current with { Time = match.EndTime }, default, 0);
        return match.Point - (BoneOf(match.Part) ?? Transform).Position;
    }

    private void MoveTowardsTarget(float from, float to)
    {
        if (matching is not { } match)
        {
            return;
        }

        float start = MathF.Max(from, match.StartTime);
        if (ApplyRootMotion && to > start)
        {
            // Each step takes its share of what is left: with the end at 0.6, going from 0.3 to
            // 0.4 covers a third, 0.4 to 0.5 half of the rest, and the last step all of it.
            Transform.Position += RemainingWay(match) * (to >= match.EndTime ? 1 : (to - start) / (match.EndTime - start));
        }

        if (to >= match.EndTime)
        {
            matching = null;
        }
    }

    private void ReachForGoals()
    {
        Reach(BodyPart.LeftHand, leftGoal);
        Reach(BodyPart.RightHand, rightGoal);
        leftGoal = rightGoal = default;
    }

    private void Reach(BodyPart part, HandGoal goal)
    {
        if (goal.Weight > 0 && Speed != 0 && BoneOf(part) is { Parent.Parent: { } arm } hand)
        {
            // The swing turns the arm without stretching it, so the hand may end short of the
            // point or beyond it.
            Quaternion swing = Quaternion.FromTo(hand.Position - arm.Position, goal.Point - arm.Position);
            arm.Rotation = Maths.Lerp(Quaternion.Identity, swing, goal.Weight) * arm.Rotation;
            foreach (ref BoundBone bound in bones.AsSpan())
            {
                // Records the swing as the animator's own; otherwise Write would keep it as an
                // outside turn once Speed is 0.
                bound.Written = ReferenceEquals(bound.Bone, arm) ? arm.LocalRotation : bound.Written;
            }
        }
    }

    private readonly record struct TargetMatch(Vector3 Point, BodyPart Part, float StartTime, float EndTime);

    private readonly record struct HandGoal(Vector3 Point, float Weight);
}
