/*
 * Shows one request at a time; currParams holds its data and, by not being null, marks the box as
 * in use. Enqueue passes a request to Show or puts it in the queue, and Hide clears the box and
 * hands the first waiting request to Show. Show keeps the request that LayOutButtons returns, then
 * sets texts, busy sign and layer. OnStart has to bind the buttons before it calls Hide, since
 * that may already show a waiting request.
 */
namespace Fieldora;

/// <summary>The game's message box: shows one request at a time and queues the rest by group.</summary>
public sealed partial class Dlg : Behaviour
{
    public UITextBlock title = null!;
    public UITextBlock descr = null!;
    public SceneObject busyGo = null!;

    /// <summary>Stands in for the title of a request that has none.</summary>
    public UIElement? untitledIcon;

    private const string CloudGroup = "Cloud";
    private const string TextKeyPrefix = "TXT_";

    private readonly List<Params> queue = [];
    private UIRoot uiRoot = null!;

    public static bool CheckDeviceBack => RawInput.KeyPressed(Key.Escape) && FEManager.IsInputAllowed(null);

    public ID ActiveID => currParams?.id ?? ID.None;

    public bool IsActive => ActiveID != ID.None;

    /// <summary>The request on screen, its handlers already moved to the buttons that run them.</summary>
    private Params? currParams;

    /// <summary>
    /// ClaimPrize_NoVideoAvailable gives ClaimPrize; an id without an underscore is its own group
    /// and that group's root.
    /// </summary>
    public static string IDGroup(ID id) => id.ToString().Split('_')[0];

    public static bool IsIDGroupRoot(ID id) => IDGroup(id) == id.ToString();

    /// <summary>
    /// None is ruled out because ActiveID is None while the box is idle, which would otherwise
    /// count as a match.
    /// </summary>
    public bool IsActiveID(ID id) => id != ID.None && id == ActiveID;

    /// <summary>
    /// Shows a message now or queues it. Handlers go by caption position: one caption is the middle, two are left and right.
    /// </summary>
    public void Enqueue(
        ID id,
        Type type,
        string title,
        string descr,
        Action? tapLeftHandler = null,
        Action? tapMidHandler = null,
        Action? tapRightHandler = null,
        bool busy = false,
        bool replaceGroupRoot = false,
        Action? tap4Handler = null)
    {
        var request = new Params(id, type, title, descr, tapLeftHandler, tapMidHandler, tapRightHandler, tap4Handler, busy);
        string group = IDGroup(id);
        // A non-empty queue makes newcomers wait even if the box is free. The Cloud group does not
        // wait: it takes over the box, and a request it displaces is not queued again.
        bool mustWait = group != CloudGroup && (Intro.IsPreActive || IsActive || queue.Count > 0);
        // Lets a follow-up such as ClaimPrize_NoVideoAvailable take over at once from a box with
        // the bare id ClaimPrize.
        bool replacesRoot = replaceGroupRoot && IsActive && IsIDGroupRoot(ActiveID) && IDGroup(ActiveID) == group;
        if (!mustWait || replacesRoot)
        {
            Show(request);
            return;
        }

        // Keeps a group together: with A_1 and B_1 waiting, A_2 goes between them. A group with
        // nothing waiting joins at the end.
        int lastOfGroup = queue.FindLastIndex(waiting => IDGroup(waiting.id) == group);
        queue.Insert(lastOfGroup >= 0 ? lastOfGroup + 1 : queue.Count, request);
    }

    /// <summary>Closes the box and shows the next waiting request.</summary>
    public void Hide()
    {
        SceneObject.SetActive(false);
        currParams = null;
        ShowBusy(false);
        if (queue.Count > 0)
        {
            Params next = queue[0];
            queue.RemoveAt(0);
            Show(next);
        }

        // Cleared with an empty queue too, which tells OnTap that the handler has closed the box
        // itself.
        tapHide = false;
    }

    public void Hide(ID id)
    {
        if (IsActiveID(id))
        {
            Hide();
        }
    }

    public void ShowBusy(bool visible) => busyGo.SetActiveRecursively(visible);

    protected override void OnStart()
    {
        uiRoot = GetComponentInChildren<UIRoot>(true)!;
        BindButtons();
        Hide();
    }

    protected override void OnEnable() => _Global.OnOrientationChanged += OnOrientationChanged;

    /// <summary>
    /// The event belongs to _Global and holds a reference to this box, so each subscription needs
    /// its removal.
    /// </summary>
    protected override void OnDisable() => _Global.OnOrientationChanged -= OnOrientationChanged;

    private static bool IsTextKey(string text) => text.StartsWith(TextKeyPrefix, StringComparison.Ordinal);

    private static bool IsCardInspected() =>
        Dialog_ClaimPrize.Instance != null
        && Dialog_ClaimPrize.Instance.state
            is Dialog_ClaimPrize.State.StickerInspect or Dialog_ClaimPrize.State.StickerInspect_TeamBuy;

    private void Show(Params request)
    {
        Anal.Post(Anal.Event.Dlg_Shown, "ID", request.id.ToString());
        currParams = LayOutButtons(request);
        // Starts OnTap's quiet time afresh, also for a request that follows straight from the
        // queue.
        shownTime = Clock.RealTime;
        LastTap = Tap.None;
        LastTapStr = "";
        ShowTexts(request);
        ShowBusy(request.busy);
        SceneObject.SetLayerRecursively(Layers.ByName(IsCardInspected() ? "AssignButton" : "Dialog"));
        SceneObject.SetActive(true);
        tapHide = false;
    }

    private void ShowTexts(Params request)
    {
        untitledIcon?.SetVisible(request.title.Length == 0);
        // Text that starts with TXT_ is a key to look up; other text is shown as it stands.
        if (IsTextKey(request.title))
        {
            UIHelp.SetTextMgrMsg(title, request.title);
        }
        else
        {
            UIHelp.SetText(title, request.title);
        }

        UIHelp.SetTextWithCurrency(descr, IsTextKey(request.descr) ? _Global.TextMsg(request.descr) : request.descr);
        // The D format writes the enum's number, so a value of 50 would read +50; a box without
        // this text block is left alone.
        Helper.FindInChildren<UITextBlock>(SceneObject, "TextBlock:Earn")?.ForceText = $"+{Currency.CoinsEarned.WatchAdvert:D}";
    }

    private void OnOrientationChanged(ScreenOrientation orientation) => uiRoot.Invalidate(UIElement.InvalidateFlags.Render);

    /// <summary>One request for the box.</summary>
    private sealed record Params(
        ID id,
        Type type,
        string title,
        string descr,
        Action? tapLeftHandler,
        Action? tapMidHandler,
        Action? tapRightHandler,
        Action? tap4Handler,
        bool busy);
}
