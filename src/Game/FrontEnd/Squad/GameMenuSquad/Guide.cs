/*
 * Queues the guide's advice and animates the finger that shows how to drag a card onto the pitch.
 * OfferAdvice picks a speech from the state of the line-up. UpdateGuideFinger then runs each
 * frame, acts only while the drag lesson is the latest speech, and either plays the gesture
 * through ShowDragGesture or parks the finger. The easer in easeFinger holds the gesture's
 * progress between frames.
 */
namespace Fieldora;

public sealed partial class GameMenuSquad
{
    /// <summary>Carries the guide's finger from the strip to the pitch.</summary>
    public UIElement SkerrowScrollFingerElement = null!;

    public UITextBlock SkerrowScrollFingerTextBlock = null!;
    public Vector2 fingerStart;
    public Vector2 fingerDest = new(250, -350);
    public Vector2 fingerTextOffs;

    /// <summary>A gesture runs from <see cref="fingerStartT"/> to 1: the finger bounces up to here, and slides from 0.</summary>
    public float fingerStopBounceT = -4.6f;

    public float fingerStartT = -5;
    public float fingerDur = 3;

    private const Skerrow.Speeches DragLesson = Skerrow.Speeches.new_AssigningPlayers;
    private const float FingerFadeFrom = 0.5f;
    private const float FingerShowDelay = 0.1f;

    private Easer? easeFinger;

    /// <summary>
    /// With no speech running the previous one counts, so the finger goes on after the lesson's
    /// words have ended.
    /// </summary>
    private static bool IsDragLessonLatest =>
        (Skerrow.CurrSpeech == Skerrow.Speeches.None ? Skerrow.PrevSpeech : Skerrow.CurrSpeech) == DragLesson;

    private bool NeedsDragHint => SelMode == SelModes.None && carryTrans == CarryTransitions.None
        && !isAnyPlrAssigned() && selectableScrollPlrInds.Count > 0 && !BigPlayerView.Active;

    private static void QueueSpeech(Skerrow.Speeches speech) => Skerrow.Queue(speech, null, null, null);

    private void OfferAdvice()
    {
        if (isAnyPlrAssigned())
        {
            if (!Skerrow.SpeechShown(Skerrow.Speeches.cond_UpgradePlayer) && IsAnyUpgradeAvailable())
            {
                QueueSpeech(Skerrow.Speeches.cond_UpgradePlayer);
            }
        }
        else if (selectableScrollPlrInds.Count > 0)
        {
            // The shown mark is cleared first, so an earlier showing does not count against the
            // lesson while the pitch is still empty.
            Skerrow.ClrSpeechShown(DragLesson);
            Skerrow.Queue(DragLesson, null, SkerrowScrollFingerElement, null);
        }
    }

    private void UpdateGuideFinger()
    {
        if (!IsDragLessonLatest)
        {
            return;
        }

        SkerrowScrollFingerTextBlock.Visibility = UIElement.VisibilityType.Hidden;
        if (!Skerrow.IsFingerObjectActive)
        {
            Skerrow.SetFingerTimeModifierInherit(TimeModifier.InheritMethods.Managed);
            Skerrow.SetFingerTime(0);
        }
        else if (NeedsDragHint)
        {
            ShowDragGesture();
        }
        else
        {
            // Moves the finger far out of view; dropping the easer makes the next hint start a
            // fresh gesture.
            SkerrowScrollFingerElement.Offset = new Vector2(float.MinValue, 0);
            Skerrow.SetFingerTime(0);
            easeFinger = null;
        }
    }

    private void ShowDragGesture()
    {
        // Stays 0 only in the frame that creates the easer, which has not been updated yet; the
        // show delay below keeps the finger invisible then.
        float gesture = 0;
        if (easeFinger is { completed: false })
        {
            gesture = easeFinger.Update();
        }
        else
        {
            easeFinger = new Easer(EasingFunctions.EaseType.QuadEaseInOut, fingerStartT, 1, fingerDur);
            Skerrow.SetFingerTime(0);
        }

        // The finger's own animation runs only during the bounce, from -5 up to -4.6, and is held
        // still afterwards.
        Skerrow.SetFingerTimeModifierInherit(
            gesture < fingerStopBounceT ? TimeModifier.InheritMethods.CombineParent : TimeModifier.InheritMethods.Managed);
        SkerrowScrollFingerElement.Offset = Maths.Lerp(fingerStart, fingerDest, gesture);
        SkerrowScrollFingerTextBlock.Offset = SkerrowScrollFingerElement.Offset + fingerTextOffs;
        // Fades out over the second half of the slide: at gesture 0.75 the alpha is 0.5, and at 1
        // it is 0.
        Skerrow.SetFingerAlpha(easeFinger.timer > FingerShowDelay ? 1 - Maths.InverseLerp(FingerFadeFrom, 1, gesture) : 0);
    }
}
