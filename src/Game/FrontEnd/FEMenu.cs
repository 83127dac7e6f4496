namespace Fieldora;

/// <summary>The base of every front-end screen: it starts once, is activated on each entry and is told when it is left.</summary>
public class FEMenu : Behaviour
{
    private static readonly List<IFEMenuNotify> notifys = [];

    public bool Preloaded { get; private set; }

    /// <summary>Whether <see cref="OnStartMenu"/> has run.</summary>
    public bool OnStarted { get; private set; }

    /// <summary>Whether the first activation has run.</summary>
    public bool Started { get; private set; }

    public FEScene Scene { get; set; } = null!;

    /// <summary>The root of the screen's UI tree.</summary>
    public UIRoot? Root => GetComponentInChildren<UIRoot>(true);

    /// <summary>False once the screen has been left, even while an advert keeps the match from taking its place.</summary>
    public bool IsCurrentMenu => this == FEManager.CurrentMenu && FEManager.CurrentScene != null;

    public bool IsActive => IsCurrentMenu;

    public string MenuName => Scene.MenuName;

    public static void GotoMenu(string name) => FEManager.GotoMenu(name, false, false);

    public static void RegisterNotify(IFEMenuNotify listener)
    {
        if (!notifys.Contains(listener))
        {
            notifys.Add(listener);
        }
    }

    public static void DoOnStartMenu(FEMenu menu)
    {
        menu.OnStartMenu();
        notifys.ForEach(listener => listener.OnStartMenu(menu));
    }

    public static void DoOnActivateMenu(FEMenu menu)
    {
        menu.OnActivateMenu();
        notifys.ForEach(listener => listener.OnActivateMenu(menu));
    }

    public void OnPreloaded()
    {
        Preloaded = true;
        DoOnStartMenu(this);
        OnStarted = true;
    }

    public void DoStart()
    {
        if (!Preloaded && !IsCurrentMenu)
        {
            SceneObject.SetActive(false);
            return;
        }

        if (!OnStarted)
        {
            DoOnStartMenu(this);
            OnStarted = true;
        }

        if (!Started)
        {
            DoOnActivateMenu(this);
            FEManager.OnPostInitialActivateMenu(this);
            OnPostInitialActivateMenu();
            Started = true;
        }
    }

    /// <summary>Runs once a run; for a preloaded screen while its scene loads, before the objects under it have woken.</summary>
    public virtual void OnStartMenu() => Log.Error("FEMenu.OnStartMenu");

    public virtual void OnActivateMenu() => Log.Error("FEMenu.OnActivateMenu");

    public virtual void OnTransitionLateUpdate(FEManager.Status status)
    {
    }

    public virtual void OnPostInitialActivateMenu()
    {
    }

    public virtual void OnExitMenu()
    {
    }

    public virtual void OnNewWorldCup()
    {
    }

    public virtual void OnNewWorldLeague()
    {
    }

    public virtual Vector2 StickerNormPos(int stickerIndex, bool forIn) => Vector2.Zero;

    public virtual void PlayCamShake()
    {
    }

    public virtual FEPlayer? GetStickerFEPlayer(int stickerIndex) => null;

    public virtual bool AllowSkipStickerInspect() => true;

    public virtual void OnChestOpen(bool show)
    {
    }

    public virtual void OnTapBack(UIControl? uiControl)
    {
    }

    /// <summary>Goes to the screen that sent the player here, or else to the main menu, and forgets it.</summary>
    protected static void GoBack(ref string exitMenuName)
    {
        string destination = string.IsNullOrEmpty(exitMenuName) ? FEManager.MainMenuName : exitMenuName;
        exitMenuName = "";
        GotoMenu(destination);
    }

    /// <summary>Lets the watch-video banner come up; a screen that has room for it calls this every frame.</summary>
    protected static void OfferVideoBanner()
    {
        Dialog_ClaimPrize.checkShowYes = true;
        Dialog_ClaimPrize.CheckShow(true);
    }

    protected static void WithdrawVideoBanner()
    {
        if (!Dialog_ClaimPrize.HasFocus)
        {
            Dialog_ClaimPrize.Hide(false);
        }
    }

    /// <summary>Raises a message box with a single OKAY button.</summary>
    protected static void ShowNotice(Dlg.ID id, string title, string text, Action? onOkay = null) =>
        _Global.GetDlg(id).Enqueue(id, Dlg.Type.Okay, title, text, null, onOkay, null, false, true);

    /// <summary>The named part of this screen, which must exist.</summary>
    protected T Part<T>(string name)
        where T : Component => SceneObject.Part<T>(name);

    /// <summary>Runs when the window is closed on this screen, which must not cost what was changed on it.</summary>
    protected virtual void OnQuitFromMenu()
    {
    }

    protected override void OnStart() => DoStart();

    protected override void OnAppQuit()
    {
        if (IsCurrentMenu)
        {
            OnQuitFromMenu();
        }
    }
}
