namespace Fieldora;

/// <summary>The screen that reveals chests pull by pull. Chests wait in a queue while it is busy.</summary>
public sealed partial class Gacha2ChestOpen : Behaviour
{
    private static readonly Vector3 ParkedPosition = new(float.MaxValue, 0, 0);
    private static readonly Queue<ChestOpening> queue = new();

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

    private static bool IsCovered => _Global.GetDlg(Dlg.ID.None).IsActive || Skerrow.IsActive;

    /// <summary>Gives the player a chest and reveals it.</summary>
    public static void Show(Gacha2 gasher, bool enqueue) => Reveal(ChestOpening.Give(gasher), enqueue);

    /// <summary>
    /// Opens a chest at once, in place of any other; with <paramref name="enqueue"/> it waits for the screen and the guide.
    /// </summary>
    public static void Reveal(ChestOpening given, bool enqueue)
    {
        Gacha2ChestOpen screen = _Global.ChestOpen;
        if (enqueue && (Active || Skerrow.IsActive))
        {
            queue.Enqueue(given);
            screen.SetPullsRemaining(screen.pullsRemaining + given.Chest.NumPulls);
        }
        else
        {
            screen.Open(given);
        }
    }

    /// <summary>A screen that is already open gets to the queue by itself.</summary>
    public static void ShowQueue()
    {
        if (!Active && queue.TryDequeue(out ChestOpening? next))
        {
            Reveal(next, false);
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

    public void onTapSkip(UIControl? uiControl) => skip |= canSkip;

    protected override void OnEnable() => Active = true;

    protected override void OnDisable() => Active = false;

    protected override void OnLateFrame()
    {
        Transform anchor = playerPositionGo.Transform;
        (fePlayer.Transform.Position, fePlayer.Transform.Rotation) = (hidePlr ? ParkedPosition : anchor.Position, anchor.Rotation);
        Transform coins = CoinPrefabGo.Transform.Parent!;
        (coins.Position, coins.Rotation) = (anchor.Position, anchor.Rotation);

        if (RawInput.KeyPressed(Key.Escape) && !IsCovered && btnSkip.GetIsVisibleInHierarchy() && btnSkip.Enabled)
        {
            onTapSkip(null);
        }
    }

    private void Open(ChestOpening chest)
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
