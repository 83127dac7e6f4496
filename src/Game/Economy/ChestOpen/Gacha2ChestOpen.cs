namespace Fieldora;

/// <summary>
/// The screen that opens chests pull by pull and credits what they hold. Chests wait in a queue while it is busy.
/// </summary>
public sealed partial class Gacha2ChestOpen : Behaviour
{
    private static readonly Vector3 ParkedPosition = new(float.MaxValue, 0, 0);
    private static readonly Queue<Gacha2> queue = new();

    /// <summary>One effect for each rarity, each with a timeline.</summary>
    public SceneObject[] rarityTimelineGos = [];

    public TimelineController ballLandingTimeline = null!;
    public SceneObject playerPositionGo = null!;
    public FEPlayer fePlayer = null!;
    public SceneObject CoinPrefabGo = null!;
    public SceneObject worldTrophyPrefabGo = null!;
    public SceneObject leagueCupPrefabGo = null!;
    public SceneObject coinDoublerPrefabGo = null!;
    public UIRoot uiRoot = null!;
    public UIElement uiPullCount = null!;
    public UITextBlock txtBlPullCount = null!;
    public UIButton btnSkip = null!;
    public UIElement gridCoins = null!;
    public UITextBlock txtBlCoins = null!;
    public UIElement gridUnlock = null!;
    public UITextBlock txtBlUnlock = null!;
    public UIGrid gridCoinDoubler = null!;

    private bool hidePlr;
    private bool skip;
    private int pullsRemaining;

    public static bool Active { get; private set; }

    public static bool IsQueued => queue.Count > 0;

    /// <summary>The chest being opened, if any.</summary>
    public Gacha2? Chest => opening?.Chest;

    /// <summary>Whether the reward is out, so that a click goes on to the next pull.</summary>
    public bool canSkip { get; private set; }

    /// <summary>
    /// Opens a chest at once, in place of any other; with <paramref name="enqueue"/> it waits for the screen and the guide.
    /// </summary>
    public static void Show(Gacha2 gasher, bool enqueue)
    {
        Gacha2ChestOpen screen = _Global.ChestOpen;
        if (enqueue && (Active || Skerrow.IsActive))
        {
            queue.Enqueue(gasher);
            screen.SetPullsRemaining(screen.pullsRemaining + gasher.NumPulls);
        }
        else
        {
            screen.Open(gasher);
        }
    }

    public static void ShowQueue()
    {
        if (queue.TryDequeue(out Gacha2? chest))
        {
            Show(chest, false);
        }
    }

    public void Init()
    {
        ballLandingTimeline.EventCallback = ballLandingEventCallback;
        btnSkip.onReleaseEvent -= onTapSkip;
        btnSkip.onReleaseEvent += onTapSkip;
        SceneObject.SetActive(false);
        if (fePlayer == null)
        {
            fePlayer = GetComponentInChildren<FEPlayer>(true)!;
        }

        ParkPlayer();
        ChestOpening.InitSeed();
    }

    public void HideImmed(bool doCallback)
    {
        GameManager.EnablePitch(true);
        StopAllRoutines();
        SceneObject.SetActive(false);
        hidePlr = true;
        if (doCallback)
        {
            FEManager.CurrentMenu?.OnChestOpen(false);
        }
    }

    /// <summary>
    /// For a game that is closing: a prize is given only once, so whatever is owed is credited unseen. An unfinished purchase
    /// is simply undone, unless a prize has to be saved along with it.
    /// </summary>
    public void CreditWhatIsOwed()
    {
        Gacha2?[] waiting = [.. queue, ChallengeManager.TakeDueReward(), GameMenuGacha2.FreePackAwaitingAdvert];
        Gacha2[] owed = [.. waiting.OfType<Gacha2>()];
        if (opening is { IsPaidFor: true } && owed.Length == 0)
        {
            return;
        }

        opening?.CreditTheRest();
        Array.ForEach(owed, chest => new ChestOpening(chest).CreditTheRest());
    }

    public void onTapSkip(UIControl? uiControl) => skip |= canSkip;

    protected override void OnEnable() => Active = true;

    protected override void OnDisable() => Active = false;

    protected override void OnLateFrame()
    {
        Transform anchor = playerPositionGo.Transform;
        (fePlayer.Transform.Position, fePlayer.Transform.Rotation) = (hidePlr ? ParkedPosition : anchor.Position, anchor.Rotation);
        Transform coins = CoinPrefabGo.Transform.Parent!;
        (coins.Position, coins.Rotation) = (anchor.Position, anchor.Rotation);

        if (RawInput.KeyPressed(Key.Escape) && btnSkip.GetIsVisibleInHierarchy() && btnSkip.Enabled)
        {
            onTapSkip(null);
        }
    }

    private void Open(Gacha2 chest)
    {
        Skerrow.HideFinger(false);
        HideImmed(false);
        FEManager.CurrentMenu?.OnChestOpen(true);
        SceneObject.SetActive(true);
        StartRoutine(showPulls(chest));
        GameManager.EnablePitch(false);
        Dialog_ClaimPrize.Hide(false);
    }

    private void ParkPlayer()
    {
        hidePlr = true;
        fePlayer.Transform.Position = ParkedPosition;
    }

    private void SetPullsRemaining(int pulls)
    {
        pullsRemaining = pulls;
        UIHelp.SetText(txtBlPullCount, $"{pulls}");
    }
}
