/*
 * Ties a footballer to his animator in both directions. BindModel, run when he is created, finds
 * the animator and the bones and subscribes OnAnimatorStateChange. From then on a reported
 * transition ends the player state that was waiting for the clip just left, then stores the new
 * animState. The other methods read the current or next clip as an AnimStates value, or push
 * parameters, hand goals and target matches to the animator.
 */
using static Fieldora.PlayerAnimatorAccess;

namespace Fieldora;

public partial class Player
{
    public Animator animator = null!;
    public PlayerAnimatorAccess? animatorAccess;

    private Transform? leftWrist;
    private Transform? rightWrist;

    /// <summary>The normalised time of the clip he is playing.</summary>
    public float AnimTime => animator.CurrentState.NormalisedTime;

    /// <summary>The animation that an animator state, given by its full-path hash, belongs to.</summary>
    public static AnimStates? AnimStateFromStateId(int stateId) => PlayerAnimatorStates.Find(stateId)?.Animation;

    public AnimStates? CurrentAnimStateFromAnimator() => RequestableState(animator.CurrentState);

    /// <summary>
    /// Null has two meanings here: no transition is running, or the next state has no usable entry
    /// in the hash table.
    /// </summary>
    public AnimStates? NextAnimStateFromAnimator() => animator.IsInTransition ? RequestableState(animator.NextState) : null;

    public void SetAnimSpeed(float speed) => animator.SetFloat(paramIdSpeed, speed);

    /// <summary>Sets or clears the flag that lets a dive or the hurt loop end.</summary>
    public void SetAnimTrigger(bool set) => animator.SetFlag(paramIdTrigger0, set);

    /// <summary>Lets the clip carry him so that a body part is at a point by a normalised time.</summary>
    public void MatchTarget(BodyPart part, Vector3 point, float startTime, float endTime)
    {
        // During a transition the request is dropped without telling the caller, and root motion
        // stays as it was.
        if (!animator.IsInTransition)
        {
            // Root motion stays on after this call until OnAnimatorStateChange turns it off at the
            // next state change.
            animator.ApplyRootMotion = true;
            animator.InterruptMatchTarget(complete: false);
            animator.MatchTarget(point, part, startTime, endTime);
        }
    }

    public void ReachWithHands(Vector3 point)
    {
        animator.SetHandGoal(BodyPart.LeftHand, point, 1);
        animator.SetHandGoal(BodyPart.RightHand, point, 1);
    }

    /// <summary>Follows the animator's own transitions, and ends the states that wait for a clip.</summary>
    public void OnAnimatorStateChange(AnimatorStateRecord? info, LayerStatus status)
    {
        animator.ApplyRootMotion = false;
        ClearAnimEvents();
        // Runs before animState is replaced, so the end methods still see the old animation. Any
        // animState they assign is overwritten just below.
        OnAnimatorStateLeft(status.PreviousState);

        AnimStates? entered = info is null ? null : AnimStateFromStateId(info.Id);
        // A missing or unknown state becomes None and is logged as an error, so a bad clip does
        // not stop the match.
        animState = entered ?? AnimStates.None;
        if (info is null)
        {
            Log.Error("OnAnimatorStateChange: Null info");
        }
        else if (entered is null)
        {
            Log.Error($"Unknown new animState in OnAnimatorStateChange: {Name} -- {info} -- {status}");
        }
    }

    /// <summary>
    /// A state's position in animHashStates is its AnimStates value, so the table and the enum must
    /// keep the same order. A hash at index 5 gives (AnimStates)5; one that is absent (-1) or at
    /// index 0 gives null.
    /// </summary>
    private static AnimStates? RequestableState(AnimatorStateInfo state) =>
        Array.IndexOf(Globals.animHashStates, state.ShortNameHash) is var index and > 0 ? (AnimStates)index : null;

    private static bool IsDespairAnim(AnimStates state) =>
        state is AnimStates.OwnGoalGroundReact or AnimStates.OwnGoalTantrum or AnimStates.GoalDisappointed1
            or AnimStates.GoalDisappointed2;

    private void PickAnimVariant() => animator.SetFloat(paramIdBlend0, Rng.Range(0, 2));

    /// <summary>
    /// A missing model or bone leaves the matching transform null. Without a PlayerAnimatorAccess
    /// component nothing is subscribed, so animator transitions no longer update animState.
    /// </summary>
    private void BindModel()
    {
        animator = GetComponent<Animator>()!;
        Transform? model = Transform.Find(Skeleton.ModelName);
        bodyTransform = model?.Find(Skeleton.UpperBody);
        headTransform = model?.Find(Skeleton.Head);
        leftWrist = model?.Find(Skeleton.LeftWrist);
        rightWrist = model?.Find(Skeleton.RightWrist);
        animatorAccess = GetComponent<PlayerAnimatorAccess>();
        animatorAccess?.StateChanged += OnAnimatorStateChange;
    }

    private void OnAnimatorStateLeft(int stateId)
    {
        switch (stateId)
        {
            // The guard covers both the left and the right clip. If he has already gone on to
            // another player state, leaving the clip must not end that one.
            case stateIdStateKickShootLeft or stateIdStateKickShootRight when IsInPlayerState(PlayerStates.Volley, true):
                PlayerStateVolleyEnd();
                break;
            case stateIdStateKickOverheadLeft or stateIdStateKickOverheadRight
                when IsInPlayerState(PlayerStates.OverheadKick, true):
                PlayerStateOverheadKickEnd();
                break;
            case stateIdStateHeaderGeneric when IsInPlayerState(PlayerStates.HeaderGeneric, true):
                PlayerStateHeaderGenericEnd();
                break;
            case stateIdStateHeaderDiving when IsInPlayerState(PlayerStates.HeaderDiving, true):
                PlayerStateHeaderDivingEnd();
                break;
            // This case has no player state guard: the collider gets its normal radius back
            // however the slide ended.
            case stateIdStateTackleSlideLeft or stateIdStateTackleSlideRight:
                capsuleColl.Radius = Globals.plrColRadius;
                break;
            case stateIdStateFoulHurtExit when IsInPlayerState(PlayerStates.Tackled, true):
                PlayerStateTackledEnd();
                break;
        }
    }
}
