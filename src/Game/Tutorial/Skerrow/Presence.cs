/*
 * Moves the character through his states and fades the dark border behind him. show is the way in:
 * it waits if something else holds the screen, sets the state, switches the objects on and lets
 * showUI start the speech and the fade. The state setter plays the clip and switches objects off,
 * while FollowAnimator works the other way and advances the state when the animator reaches the
 * loop or the end of the exit. The running routines are kept in fields so that a new request can
 * stop them first.
 */
using System.Collections;
using static Kivo.EasingFunctions;

namespace Fieldora;

// Coming and going: the character's states, and the darkening of the screen behind him.
public sealed partial class Skerrow
{
    private const float blackBorderAlpha = 0.5f;
    private const float BorderFadeSeconds = 0.5f;
    private const float ExitClipEnd = 0.99f;

    private static readonly string[] animStateNames = [.. Enum.GetValues<animStates>().Select(clip => "UI_Tutorial_" + clip)];
    /// <summary>
    /// Indexed by animStates, so the order must match the enum. None has hash 0 instead of the hash
    /// of a clip name.
    /// </summary>
    private static readonly int[] animHashStates = [0, .. animStateNames.Skip(1).Select(Animator.Hash)];

    private States _state = States.None;
    private Routine? enterWait;
    private Routine? borderFade;

    private static bool IsScreenTaken => Dlg_ChallengePrizeGiving.IsVisible || ScreenWiper.IsWipeInProgress(true);

    private States state
    {
        get => _state;
        set
        {
            // A clip starts only on a real change, so that assigning the same state again does not
            // restart it. The switching off below is repeated at every assignment.
            if (value != _state)
            {
                _state = value;
                PlayClipOfState();
            }

            SwitchOffForState();
        }
    }

    public static string AnimStateName(animStates clip) => animStateNames[(int)clip];

    private void PlayClipOfState()
    {
        // Looping needs no clip from here because FollowAnimator sets it after the animator is
        // already in the loop. CharHidden likewise follows a finished exit.
        if (state is States.Hidden or States.Exiting)
        {
            animator.Play(animHashStates[(int)animStates.Exit]);
        }
        else if (state == States.Entering)
        {
            animator.Play(animHashStates[(int)animStates.Enter]);
            AudioEvents.Post("UI/SkerrowAppear");
        }
    }

    private void SwitchOffForState()
    {
        if (state is States.Hidden or States.CharHidden)
        {
            charParentGo.SetActive(false);
            uiRoot.SceneObject.SetActive(false);
            cam.SceneObject.SetActive(false);
        }

        // CharHidden stops short of this, because the finger still needs the 3D objects and their
        // camera.
        if (state == States.Hidden)
        {
            ui3DGo.SetActive(false);
            cam3d.SceneObject.SetActive(false);
            SwitchFingersOff();
        }
    }

    private void FollowAnimator()
    {
        AnimatorStateInfo playing = animator.CurrentState;
        // A clip that is not in the table gives -1, which matches no case below.
        var clip = (animStates)Array.IndexOf(animHashStates, playing.ShortNameHash);
        if (clip == animStates.Exit && playing.NormalisedTime > ExitClipEnd)
        {
            // A target means that the finger must outlast the character.
            state = fingerTargetUiEl != null ? States.CharHidden : States.Hidden;
        }
        else if (clip == animStates.Loop && state == States.Entering)
        {
            state = States.Looping;
        }
    }

    private void show(bool visible)
    {
        // A request to leave must also stop an entrance that is still waiting, or he would appear
        // later all the same.
        Cancel(ref enterWait);
        if (!visible)
        {
            state = isActive ? States.Exiting : States.Hidden;
            showUI(false);
            return;
        }

        OverrideStepsCount = NoPageLimit;
        if (!isActive && IsScreenTaken)
        {
            enterWait = StartRoutine(waitEnter());
            return;
        }

        // If he is already entering or looping, the state stays and only the speech is started
        // anew. One who is leaving is called back.
        if (!isActive || state == States.Exiting)
        {
            state = States.Entering;
        }

        ui3DGo.SetActive(true);
        cam3d.SceneObject.SetActive(true);
        cam.SceneObject.SetActive(true);
        charParentGo.SetActive(true);
        showUI(true);
        _Global.Instance.DialogCam.SceneObject.SetActive(false);
    }

    private IEnumerator waitEnter()
    {
        do
        {
            yield return null;
        }
        while (IsScreenTaken);

        // Cleared before show, which would otherwise cancel the very routine that is calling it.
        enterWait = null;
        show(true);
    }

    private void showUI(bool visible)
    {
        tapped = false;
        // Two fades or two page animations at once would write the same values against each other.
        Cancel(ref borderFade);
        Cancel(ref pageAnimation);
        SetFingerAlpha(1);
        borderFade = StartRoutine(fadeBlackBorder(visible ? blackBorderAlpha : 0, BorderFadeSeconds));
        if (visible)
        {
            uiRoot.SceneObject.SetActive(true);
            SetFingerTimeModifierInherit(TimeModifier.InheritMethods.CombineParent);
            StartRoutine(handleSpeech());
        }
        else
        {
            AnimatePage(false, NoPage);
        }
    }

    /// <summary>A match's sun is put out meanwhile, so that he is lit as he is in the menus.</summary>
    private IEnumerator fadeBlackBorder(float toAlpha, float dur)
    {
        Light? sun = GameManager.ValidInstance() ? GameManager.Instance.disableLightForSkerrow : null;
        bool darkens = toAlpha > 0;
        if (sun != null && darkens)
        {
            sun.SceneObject.SetActive(false);
        }

        // Starts at the present alpha, so a fade that is reversed halfway does not jump, though it
        // still takes the full time.
        var fade = new Easer(EaseType.Linear, blackBorder.Colour.A, toAlpha, dur);
        while (!fade.completed)
        {
            UIHelp.SetBorderAlpha(blackBorder, fade.Update());
            yield return null;
        }

        // Lit again only when the fade-out has finished. If a new entrance cancels that fade, the
        // light stays off until a later one completes.
        if (sun != null && !darkens)
        {
            sun.SceneObject.SetActive(true);
        }
    }

    /// <summary>
    /// The field is emptied as well as the routine stopped, since IsBusy takes a remaining
    /// enterWait for a waiting speech.
    /// </summary>
    private void Cancel(ref Routine? routine)
    {
        if (routine != null)
        {
            StopRoutine(routine);
            routine = null;
        }
    }
}
