/*
 * Collects the animations a player asks for and hands only the last one to the animator.
 * PlayAnimState and CrossFadeAnimState queue their wish through Request; DoPendingAnimStateChange
 * later empties the queue and is where animState changes. Until then animState still names the old
 * clip, so code that has just asked for a new one must test IsAnimStateCurrentOrPending. The
 * clip's events come back as animEnd and animEvent0, which a change of state clears.
 */
namespace Fieldora;

public partial class Player
{
    /// <summary>The usual cross-fade, as a fraction of the clip being left.</summary>
    public const float DefaultCrossFade = 0.2f;

    /// <summary>What the running animations feed the animator's speed parameter.</summary>
    public float animSpeed;

    /// <summary>The current clip has raised its contact event.</summary>
    public bool animEvent0;
    public float lastAnimTransDur;

    private readonly List<AnimStateChange> pendingAnimStateChanges = [];

    public AnimStates animState { get; set; }

    /// <summary>The current clip has raised its end event.</summary>
    public bool animEnd { get; set; }

    /// <summary>
    /// The duration of -1 marks a switch without a blend, which later selects Play rather than
    /// CrossFade.
    /// </summary>
    public void PlayAnimState(AnimStates state, int layer = -1, float normTime = Animator.KeepTime) =>
        Request(new AnimStateChange(state, -1, layer, normTime));

    public void CrossFadeAnimState(
        AnimStates state, float transDuration = DefaultCrossFade, int layer = -1, float normTime = Animator.KeepTime)
    {
        Request(new AnimStateChange(state, transDuration, layer, normTime));
        if (state != animState)
        {
            lastAnimTransDur = transDuration;
        }
    }

    public bool IsAnimStatePending(AnimStates state)
    {
        // Earlier requests match too, although only the last in the list will be played.
        foreach (AnimStateChange change in pendingAnimStateChanges)
        {
            if (change.state == state)
            {
                return true;
            }
        }

        return false;
    }

    public bool IsAnimStateCurrentOrPending(AnimStates state) => animState == state || IsAnimStatePending(state);

    public void ClearPendingAnimStateChanges() => pendingAnimStateChanges.Clear();

    /// <summary>Hands the frame's last request to the animator.</summary>
    public void DoPendingAnimStateChange()
    {
        if (pendingAnimStateChanges.Count == 0)
        {
            return;
        }

        AnimStateChange change = pendingAnimStateChanges[^1];
        pendingAnimStateChanges.Clear();
        int hash = Globals.animHashStates[(int)change.state];
        // Asking for the running state does not restart its clip, unless the animator is in
        // transition or shows another state. A player state may therefore repeat its request on
        // each update.
        if (change.state == animState)
        {
            if (animator.IsInTransition || animator.CurrentState.ShortNameHash != hash)
            {
                animator.Play(hash, change.normTime);
            }

            return;
        }

        animState = change.state;
        // Cleared a second time, because the old clip can still raise events between the request
        // and this switch.
        ClearAnimEvents();
        if (change.transDuration < 0)
        {
            animator.Play(hash, change.normTime);
        }
        else
        {
            animator.CrossFade(hash, change.transDuration, change.normTime);
        }
    }

    public void UpdateAnimation()
    {
        if (animState == AnimStates.None)
        {
            animSpeed = 0;
        }

        if (animState is AnimStates.None or AnimStates.Move or AnimStates.MoveBack or AnimStates.GoalieMoveBall
            || (animState == AnimStates.GoalieMove && !aiCtrl.enabled))
        {
            SetAnimSpeed(animSpeed);
        }
    }

    public void OnAnimEnd(AnimationEvent evt) => animEnd = true;

    public void OnAnimEvent(AnimationEvent evt) => animEvent0 = true;

    public void OnCelebrationAnimEvent(AnimationEvent evt)
    {
        // A clip that is being blended out can still raise events; the hash comparison drops
        // those.
        if (evt.State.ShortNameHash == Globals.animHashStates[(int)animState])
        {
            CelebrationManager.OnCelebrationAnimEvent(this, evt);
        }
    }

    private void Request(AnimStateChange change)
    {
        pendingAnimStateChanges.Add(change);
        if (change.state != animState)
        {
            // Flags left by the old clip must not be taken for the new clip's contact or end, even
            // before the animator switches.
            ClearAnimEvents();
        }
    }

    private void ClearAnimEvents()
    {
        animEnd = false;
        animEvent0 = false;
    }

    /// <summary>One request for an animation; a negative duration switches at once.</summary>
    public readonly record struct AnimStateChange(
        AnimStates state, float transDuration = -1, int layer = -1, float normTime = Animator.KeepTime);
}
