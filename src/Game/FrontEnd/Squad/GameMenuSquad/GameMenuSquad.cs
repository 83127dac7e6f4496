namespace Fieldora;

/// <summary>The screen where the club's eleven are picked: a pitch of slots above a strip of every collectable card.</summary>
public sealed partial class GameMenuSquad : FEMenu
{
    public const string SceneName = "Menus_Squad";

    /// <summary>Where the back button leads, once; the main menu when empty.</summary>
    public static string exitMenuName = "";

    public XUIButton btnBack = null!;
    public XUIButton btnGetCards = null!;
    public SceneObject pitchGo = null!;
    public SceneObject squadPlrsParentGo = null!;
    public SceneObject scrollPlrsParentGo = null!;
    public Camera cam3D = null!;
    public UICanvas front2DCanvas = null!;
    public SquadPlayerUI2D srcSquadPlayerUI2D = null!;
    public TeamRatingBar teamRatingBar = null!;

    private ShopStore shopStore = null!;
    private int nCollectablePlrs;
    private bool initialised;
    private bool saveOnExit;

    public static GameMenuSquad? Instance { get; private set; }

    public static bool ReInitOnActivateMenu { get; set; }

    /// <summary>The layer of the ground that a carried figure follows.</summary>
    public static int PitchColLayer => Layers.GoalColTest;

    /// <summary>The layer of figures that can be touched.</summary>
    public static int PlrColLayer => Layers.UI3D;

    public static int UnselectableColLayer => Layers.Game;

    /// <summary>UI units to a screen pixel.</summary>
    public Vector2 ScrPosScale { get; set; } = Vector2.One;

    /// <summary>Whether any card has the copies for its next level, whatever that costs in coins.</summary>
    public static bool IsAnyUpgradeAvailable() =>
        Instance != null && Array.Exists(Instance.shopStore.collectablePlayers, card => card.GetPlayerSetup()!.CanUpgrade());

    /// <summary>Goes to the card packs, whose back button will return to the current screen.</summary>
    public static void GotoCardPacks()
    {
        GameMenuGacha2.exitMenuName = FEManager.CurrentSceneName;
        GotoMenu(FEManager.CardPackMenuName);
    }

    /// <summary>Where a world point lies on the label canvas, from its top left corner.</summary>
    public Vector2 UIOffetFrom3DPos(Vector3 pos)
    {
        Vector3 point = cam3D.WorldToScreenPoint(pos);
        return new Vector2(point.X, Screen.Height - point.Y) * ScrPosScale;
    }

    public override void OnStartMenu()
    {
        Instance = this;
        RememberRestingPlaces();
        init();
        _Global.RegisterOnChangeLanguageCB(onChangeLanguage);
    }

    public override void OnActivateMenu()
    {
        saveOnExit = false;
        cancelScrollSortAnim(true);
        sortCollectablePlrInds(GameOptions.SquadScrollSort, true, true);

        // Cards and the line-up can change on many other screens, so every entry reads them afresh.
        Refresh(true);
        ReInitOnActivateMenu = false;

        initCarry(null);
        ForgetTouch();
        lastRayHits = [];
        pitchHit = plrHit = null;
        scrollInsertInd = -1;
        sortOpt.SetIndex(SortOptionIndex);
        SkerrowScrollFingerTextBlock.Visibility = UIElement.VisibilityType.Hidden;
    }

    public override void OnExitMenu()
    {
        endCarryTrans();

        // The back key can be pressed in the middle of a carry, whose sounds would play on.
        initCarry(null);
        if (saveOnExit)
        {
            Stickers.Save();
            saveOnExit = false;
        }

        if (GameOptions.SquadScrollSort != currScrollSort)
        {
            GameOptions.SquadScrollSort = currScrollSort;
            _Global.StoreOptions();
        }
    }

    public override void OnTapBack(UIControl? uiControl) => GoBack(ref exitMenuName);

    protected override void OnFrame()
    {
        setupScroll();
        pitchHit = plrHit = null;
        UpdateInput();
        updateScroll();
        updateCarry();
        UpdateSortChoice();
        UpdateGuideFinger();
    }

    protected override void OnQuitFromMenu() => OnExitMenu();

    private static void onTapGetCards(UIControl uiControl) => GotoCardPacks();

    private void init()
    {
        if (initialised)
        {
            return;
        }

        btnBack.SetTapHandler(OnTapBack);
        btnGetCards.SetTapHandler(onTapGetCards);
        shopStore = ShopManager.Store!;
        nCollectablePlrs = shopStore.NumCollectablePlayers;

        CreateSlots();
        CreateStrip();
        carrySquadPlayer.Init();
        initSort();
        Refresh(true);
        WarmEffects();
        initialised = true;
    }

    private SquadPlayerUI2D CopyLabel(string name)
    {
        SquadPlayerUI2D label = srcSquadPlayerUI2D.Instantiate(front2DCanvas.Transform);
        label.Name = name;
        front2DCanvas.AddChild(label.Element);
        return label;
    }
}
