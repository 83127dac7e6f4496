/*
 * Decides whether a requested speech starts, waits or is passed over, and remembers which have
 * been shown. Show takes direct requests and Queue those that may wait; DequeueAndShow takes the
 * next waiting one and sends it back through Show. Shown speeches are bits of one saved number,
 * which SpeechShown reads and StoreShownBits writes.
 */
namespace Fieldora;

public sealed partial class Skerrow
{
    private const int ShownBitCount = 64;

    private static readonly Queue<queuedSpeech> queuedSpeeches = new();
    private static Action<Speeches>? onSpeechShown;

    private Speeches currSpeech = Speeches.None;
    private Speeches prevSpeech = Speeches.None;

    public static Speeches CurrSpeech => Instance?.currSpeech ?? Speeches.None;

    public static Speeches PrevSpeech => Instance?.prevSpeech ?? Speeches.None;

    /// <summary>He is on screen, or has taken a speech and waits for the screen to clear.</summary>
    public static bool IsBusy => IsActive || Instance?.enterWait != null;

    /// <summary>Asks for a speech. For one that was shown before, the answer is that of the next in the queue.</summary>
    public static bool Show(
        bool visible, Speeches speech, Action<Speeches>? speechShownAct, UIElement? fingerTarget, UIElement? fingerTarget2, bool queue)
    {
        // Queued without asking whether it has been shown; that is checked when it is taken out.
        // During a chest opening even a request that did not ask to wait is queued.
        if (Gacha2ChestOpen.Active || (IsBusy && queue))
        {
            queuedSpeeches.Enqueue(new queuedSpeech(speech, speechShownAct, fingerTarget, fingerTarget2));
            return true;
        }

        if (visible && IsBusy)
        {
            // Screens ask for their speeches at every visit, and nothing is lost by refusing one that has been heard.
            if (!SpeechShown(speech))
            {
                Log.Error($"Skerrow.Show: {speech} failed - already active showing {CurrSpeech}");
            }

            return false;
        }

        if (Instance == null)
        {
            return false;
        }

        if (SpeechShown(speech))
        {
            // Show and DequeueAndShow call each other here until a speech starts, one is refused
            // or the queue is empty. Each turn removes an entry.
            return DequeueAndShow();
        }

        if (Dlg_Offer.IsVisible)
        {
            return false;
        }

        (fingerTargetUiEl, fingerTargetUiEl2, onSpeechShown) = (fingerTarget, fingerTarget2, speechShownAct);
        Log.Info($"{LogTag}Show({visible}, {speech})");
        // Set before show, because the page routines read currSpeech.
        Instance.currSpeech = speech;
        Instance.show(visible);
        return true;
    }

    /// <summary>
    /// Starts at once if he is free, despite the name.
    /// </summary>
    public static bool Queue(Speeches speech, Action<Speeches>? speechShownAct, UIElement? fingerTarget, UIElement? fingerTarget2) =>
        Show(true, speech, speechShownAct, fingerTarget, fingerTarget2, queue: true);

    public static bool DequeueAndShow() => queuedSpeeches.TryDequeue(out queuedSpeech? head) && head.Show();

    public static bool SpeechShown(Speeches speech) => (GameOptions.SkerrowSpeechShownBits & BitOf(speech)) != 0;

    public static void ClrSpeechShown(Speeches speech)
    {
        Log.Info($"{LogTag}clrSpeechShown: {speech}");
        StoreShownBits(GameOptions.SkerrowSpeechShownBits & ~BitOf(speech));
    }

    private static void setSpeechShown(Speeches speech)
    {
        Log.Info($"{LogTag}setSpeechShown: {speech}");
        StoreShownBits(GameOptions.SkerrowSpeechShownBits | BitOf(speech));
    }

    /// <summary>
    /// Speech 5 has bit 1 &lt;&lt; 5 = 32. None has no bit, so it never counts as shown and marking
    /// it changes nothing.
    /// </summary>
    private static ulong BitOf(Speeches speech) => speech < 0 ? 0 : 1UL << ((int)speech % ShownBitCount);

    private static void StoreShownBits(ulong bits)
    {
        // Options are saved only when a bit really changes.
        if (bits != GameOptions.SkerrowSpeechShownBits)
        {
            GameOptions.SkerrowSpeechShownBits = bits;
            _Global.StoreOptions();
        }
    }

    private sealed record queuedSpeech(
        Speeches speech, Action<Speeches>? speechShownAct, UIElement? fingerTarget, UIElement? fingerTarget2)
    {
        /// <summary>
        /// Does not ask to queue, so if he is busy the speech is refused instead of going round
        /// again.
        /// </summary>
        public bool Show() => Skerrow.Show(true, speech, speechShownAct, fingerTarget, fingerTarget2, queue: false);
    }
}
