/*
 * Plays one speech as a coroutine, page by page, then starts whatever waits behind it.
 * handleSpeech copies the speech and its callback out of shared fields, and SayPages shows each
 * page and polls the static tapped flag once a frame. The tap handlers set that flag through
 * ClosePage. Conclude runs only once isActive has gone false, and before the next speech or the
 * chest queue starts.
 */
using System.Collections;

namespace Fieldora;

// One speech from its first page to the hand-over to the next.
public sealed partial class Skerrow
{
    private const float FirstPageDelay = 0.7f;
    private const float NextPageDelay = 0.1f;

    private static readonly char[] GoldSigns = ['@', '*'];
    private static bool tapped;

    private int currStep;

    public static ExitMethods ExitMethod { get; private set; }

    private static bool shouldShowYesNo(Speeches speech, int step) => speech == Speeches.RemoveAds && step == 0;

    private IEnumerator handleSpeech()
    {
        (Speeches speech, Action<Speeches>? onShown) = (currSpeech, onSpeechShown);
        // Cleared before the first wait, so that a callback registered while this speech runs is
        // kept for a later one.
        onSpeechShown = null;
        Log.Info($"{LogTag}handleSpeech: {speech}");
        if (fingerGo == null || finger45Go == null)
        {
            Log.Error($"{LogTag}handleSpeech: {(fingerGo == null ? nameof(fingerGo) : nameof(finger45Go))} is null");
            show(false);
            yield break;
        }

        SwitchFingersOff();
        yield return Wait.Seconds(FirstPageDelay);
        yield return SayPages(speech);

        queuedSpeeches.TryDequeue(out queuedSpeech? next);
        show(false);
        SwitchOnFingerForTarget();
        while (isActive)
        {
            yield return null;
        }

        Conclude(speech, onShown);
        if (next != null)
        {
            next.Show();
        }
        else
        {
            Gacha2ChestOpen.ShowQueue();
        }
    }

    private IEnumerator SayPages(Speeches speech)
    {
        currStep = 0;
        string? page = speechStr(speech, currStep);
        while (!string.IsNullOrEmpty(page))
        {
            if (currStep > 0)
            {
                yield return Wait.Seconds(NextPageDelay);
            }

            // Reset before the page comes in, so a tap during its animation still counts and the
            // wait below ends at once.
            tapped = false;
            UIHelp.SetTextAndColour(speechTxtBl, PageText(speech, page), UIHelp.TextColour.Black, GoldSigns, UIHelp.TextColour.Gold);
            nextArrow.SetVisible(!shouldShowYesNo(speech, currStep));
            yield return AnimatePage(true, currStep);
            while (!tapped)
            {
                yield return null;
            }

            AudioEvents.Post("UI_Select");
            // The step moves on before the page leaves, so a late Yes or No on RemoveAds finds
            // step 1 and cannot change ExitMethod.
            page = speechStr(speech, ++currStep);
            yield return AnimatePage(false, string.IsNullOrEmpty(page) ? NoPage : currStep);
        }
    }

    private void Conclude(Speeches speech, Action<Speeches>? onShown)
    {
        setSpeechShown(speech);
        onShown?.Invoke(speech);
        // The callback may have put another speech in currSpeech, which must not be wiped here.
        if (currSpeech == speech)
        {
            (prevSpeech, currSpeech) = (speech, Speeches.None);
        }
    }

    private void onTap(UIControl control) => ClosePage(ExitMethods.Skip);

    private void onTapYes(UIControl control) => ClosePage(ExitMethods.Yes);

    private void onTapNo(UIControl control) => ClosePage(ExitMethods.No);

    /// <summary>A question closes only by an answer, which a stray click while he leaves must not replace.</summary>
    private void ClosePage(ExitMethods method)
    {
        if (method == ExitMethods.Skip ? currSpeech != Speeches.RemoveAds : shouldShowYesNo(currSpeech, currStep))
        {
            (ExitMethod, tapped) = (method, true);
        }
    }
}
