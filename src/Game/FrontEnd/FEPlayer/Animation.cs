/*
 * Starts clips on the model's animator, remembers the latest request and keeps two models in step.
 * Both PlayAnim overloads go through Request, which records what was asked even when nothing can
 * play it. ReissueLastAnim, started on each enable, uses that record to ask again. Clip ends come
 * back through OnAnimEnd, which counts loops and then picks the next idle. Mirror hands that
 * choice from a sync source to its follower.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class FEPlayer
{
    private const float crossFadeDuration = 0.2f;

    private FEPlayer? animSyncSrcPlr;
    private FEPlayer? animSyncDestPlr;
    /// <summary>
    /// Each PlayAnim overload sets one of name and hash and clears the other. ReissueLastAnim tests
    /// the name first, and a hash of 0 means that none was asked for.
    /// </summary>
    private string? lastAnimName;
    private int lastAnimHash;
    private float lastAnimT;
    private bool lastAnimCrossFade;
    private bool lastAnimActive;
    private int loopCounter;
    private int loopsToPlay;

    /// <summary>Whether the last request was made while the animator could not play it.</summary>
    public bool isUnactivatedAnimPending => (lastAnimName != null || lastAnimHash != 0) && !lastAnimActive;

    public void PlayAnim(string animName, float t, bool crossFade)
    {
        Request(Animator.Hash(animName), t, crossFade);
        (lastAnimName, lastAnimHash) = (animName, 0);
        // Drawn after Request, which zeroes loopsToPlay. Playing by hash draws nothing, so such a
        // clip counts as finished at its first end.
        loopsToPlay = animator != null ? DrawLoopCount(animName) : 0;
    }

    public void PlayAnim(int animNameHash, float t, bool crossFade)
    {
        Request(animNameHash, t, crossFade);
        (lastAnimName, lastAnimHash) = (null, animNameHash);
    }

    /// <summary>Copies another model's pose; with <paramref name="maintainSync"/> this one also follows its later idles.</summary>
    public void SyncAnim(FEPlayer syncSrc, bool maintainSync)
    {
        if (maintainSync)
        {
            (animSyncSrcPlr, syncSrc.animSyncDestPlr) = (syncSrc, this);
        }

        if (syncSrc.animator != null && syncSrc.animator.IsActiveAndEnabled)
        {
            AnimatorStateInfo state = syncSrc.animator.CurrentState;
            PlayAnim(state.ShortNameHash, state.NormalisedTime, false);
        }
    }

    public void UnsyncAnim()
    {
        animSyncSrcPlr?.animSyncDestPlr = null;
        animSyncSrcPlr = animSyncDestPlr = null;
    }

    public void OnAnimEnd(AnimationEvent evt)
    {
        // With 3 loops to play, the first two ends return here and the third moves on. With 0, the
        // first end already does.
        if (++loopCounter < loopsToPlay)
        {
            return;
        }

        if (IsWarmingUp)
        {
            Mirror(PlayRandomIdle(0f, true, false));
        }
        else if (usage == Usage.None)
        {
            Mirror(Breathe());
        }
    }

    /// <summary>Clips shared with the match raise this; it means nothing in a menu.</summary>
    public void OnAnimEvent(AnimationEvent evt)
    {
    }

    public void OnDangleDropEnd(AnimationEvent evt) => GameMenuSquad.OnDangleDropEnd(this);

    public void OnStickerRevealEnd(AnimationEvent evt) => PlayRandomIdle(0f, false, false);

    public void OnStickerLevelUpEnd(AnimationEvent evt) => PlayRandomIdle(0f, false, false);

    private void Request(int stateHash, float t, bool crossFade)
    {
        (lastAnimT, lastAnimCrossFade) = (t, crossFade);
        lastAnimActive = animator != null && animator.IsActiveAndEnabled;
        loopCounter = loopsToPlay = 0;
        if (animator == null)
        {
            return;
        }

        if (crossFade)
        {
            animator.CrossFade(stateHash, crossFadeDuration, t);
        }
        else
        {
            animator.Play(stateHash, t);
        }

        // Any new clip cancels the timed idle, so a caller that wants one must set the timer after
        // this returns.
        breatheTimer = NoTimedIdle;
    }

    private void Mirror(string animName)
    {
        // Only the head of a pair passes its idles on; a model that has a source of its own stays
        // quiet.
        if (animSyncSrcPlr == null && animSyncDestPlr != null)
        {
            animSyncDestPlr.PlayAnim(animName, 0f, true);
        }
    }

    /// <summary>An animator forgets its state while it is switched off.</summary>
    private IEnumerator ReissueLastAnim()
    {
        yield return null;
        float idleDue = breatheTimer;
        if (lastAnimName != null)
        {
            PlayAnim(lastAnimName, lastAnimT, lastAnimCrossFade);
        }
        else if (lastAnimHash != 0)
        {
            PlayAnim(lastAnimHash, lastAnimT, lastAnimCrossFade);
        }

        // Request has just switched the countdown off. With 5 seconds left before the replay, the
        // timer went to -1 and gets its 5 back here.
        breatheTimer = idleDue;
        Viewport?.NotLateUpdate = true;
    }
}
