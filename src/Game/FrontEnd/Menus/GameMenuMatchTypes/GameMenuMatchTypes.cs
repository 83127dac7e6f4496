/*
 * Binds the four mode buttons in OnStartMenu and refreshes their star locks on every activation. A
 * tap runs through BindMode and checkTapAllowed, which either opens the mode or shows the locked
 * notice, so locks are judged again at the moment of the tap. Activation also builds the shop
 * strip, and BindShopStrip has to run before enableConfig because that uses the ShopButtons object
 * created there. Each frame then offers the video banner and refreshes the shop button on show.
 */
namespace Fieldora;

/// <summary>Offers the four ways to play, two of them behind star locks, and one shop offer below them.</summary>
public sealed partial class GameMenuMatchTypes : FEMenu
{
    public const string SceneName = "Menus_MatchTypes";

    private const int FirstChallengeHash = 1;

    public XUIButton backBtn = null!;
    public XUIButton friendlyBtn = null!;
    public XUIButton worldTrophyBtn = null!;
    public XUIButton worldLeagueBtn = null!;
    public XUIButton ladderModeBtn = null!;

    /// <summary>
    /// Set in OnStartMenu so that the static OnBought can reach this screen's shop buttons; while
    /// it is null a purchase report does nothing here.
    /// </summary>
    public static GameMenuMatchTypes? Instance { get; private set; }

    /// <summary>Whether the first lesson on the ladder has been passed.</summary>
    public static bool HasLearntToPlay => ChallengeManager.IsSavedAnyObjectiveCompleted(FirstChallengeHash);

    private static int UserTeamIndex => _Global.Instance.gameOptions.teamIndex;

    public override void OnStartMenu()
    {
        Instance = this;
        backBtn.SetTapHandler(OnTapBack);
        BindMode(friendlyBtn, OpenFriendly);
        BindMode(worldTrophyBtn, OpenWorldTrophy);
        BindMode(worldLeagueBtn, OpenWorldLeague);
        BindMode(ladderModeBtn, OpenLadder);
    }

    public override void OnActivateMenu()
    {
        // Drops any challenge still active from earlier, before a mode can be picked.
        ChallengeManager.ActiveChallenge = null;
        foreach (XUIButton mode in (XUIButton[])[friendlyBtn, worldTrophyBtn, worldLeagueBtn, ladderModeBtn])
        {
            setBtnState(mode);
        }

        // Must precede enableConfig, which works on the fresh ShopButtons and on the button array
        // filled here.
        BindShopStrip();
        enableConfig(Config.Auto);
        if (FEManager.PreviousSceneName == "Menus_Ladder_New")
        {
            ScreenWiper.PauseWipe(false);
        }

        AudioEvents.Post("Music");
    }

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(FEManager.MainMenuName);

    /// <summary>
    /// Friendly and ladder share the QuickMatch cost, since any button other than the two
    /// tournaments falls through to it.
    /// </summary>
    public int btnStarCost(XUIButton btn) => (int)(
        btn == worldTrophyBtn ? Currency.StarsCost.WorldTrophy
        : btn == worldLeagueBtn ? Currency.StarsCost.WorldLeague
        : Currency.StarsCost.QuickMatch);

    /// <summary>Stars are a threshold and are never spent; a tournament that has been begun stays open.</summary>
    public bool canAffordBtn(XUIButton btn) =>
        (btn == worldLeagueBtn && !string.IsNullOrEmpty(CloudPrefs.WorldLeagueData))
        || (btn == worldTrophyBtn && !string.IsNullOrEmpty(CloudPrefs.WorldCupData))
        || Currency.Balance(Currency.Denom.Star) >= btnStarCost(btn);

    protected override void OnFrame()
    {
        OfferVideoBanner();
        enableShopBtns(true);
    }

    protected override void OnDestroy() => WithdrawVideoBanner();

    private static void OpenFriendly()
    {
        // Show is called only while the first lesson is unpassed. If it answers true the tap ends
        // there; if false the friendly opens all the same.
        if (HasLearntToPlay || !Skerrow.Show(true, Skerrow.Speeches.cond_LearnToPlayAdvisory, null, null, null, false))
        {
            GotoMenu(GameMenuPlayFriendly.SceneName);
        }
    }

    private static void OpenWorldTrophy()
    {
        // Has to come first, so that StartOrContinue does not carry on a tournament that is
        // already over.
        Tournament.KillIfOver();
        GotoMenu(WorldCup.StartOrContinue(UserTeamIndex).FrontendLevel(false));
    }

    private static void OpenWorldLeague() => GotoMenu(WorldLeague.StartOrContinue(UserTeamIndex).FrontendLevel(false));

    private static void OpenLadder()
    {
        // The value is static and outlives a visit, so it is overwritten before the ladder menu
        // opens.
        GameMenuChallenge.ShowChallengeHashOnActivate = -1;
        GotoMenu(ChallengeManager.MenuName);
    }

    private void BindMode(XUIButton button, Action open) => button.SetTapHandler(_ =>
    {
        if (checkTapAllowed(button, showLockedDlg: true))
        {
            open();
        }
    });

    private bool checkTapAllowed(XUIButton button, bool showLockedDlg)
    {
        bool allowed = canAffordBtn(button);
        if (!allowed && showLockedDlg)
        {
            ShowNotice(
                Dlg.ID.Star_Locked,
                _Global.TextMsg("TXT_MATCHTYPES_[GAME MODE LOCKED]"),
                _Global.TextMsg("TXT_MATCHTYPES_[GAME MODE LOCKED DETAIL]", btnStarCost(button)));
        }

        return allowed;
    }

    private void setBtnState(XUIButton button)
    {
        // The amount is written only for a locked button, because it sits inside the locked
        // border.
        bool locked = !canAffordBtn(button);
        if (locked)
        {
            SceneObject lockedFace = button.Part<UIBorder>("Border:Locked").SceneObject;
            lockedFace.Part<UITextBlock>("TextBlock:Amount").ForceText =
                btnStarCost(button).Digits();
        }

        UIHelp.UpdateLockBtnState(button, locked, setVisibility: true);
    }
}
