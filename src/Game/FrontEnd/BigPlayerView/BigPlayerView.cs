/*
 * Runs the full-screen card from opening to closing. Show stores the indexes and starts the
 * showPlr coroutine, which loads the player, starts the reveal, works out the figures and then
 * waits until skip is set. Meanwhile events on the ball-landing timeline bring in the footballer,
 * then his name, then the card count and the buttons. A tap or the device's back button sets skip,
 * and the card hides itself. Init must run before Show, since it sets Instance and the handlers.
 */
using System.Collections;

namespace Fieldora;

/// <summary>The full-screen card of one footballer, where he is inspected and upgraded. There is one for the whole run.</summary>
public sealed partial class BigPlayerView : Behaviour
{
    public const string RevealRange = "Range:Flash";

    /// <summary>One presentation for each rarity, each with a timeline.</summary>
    public SceneObject[] rarityTimelineGos = [];

    public TimelineController ballLandingTimeline = null!;
    public SceneObject playerPositionGo = null!;
    public FEPlayer fePlayer = null!;
    public UIButton btnSkip = null!;
    public TeamRatingBar teamRatingBar = null!;
    public UIBorder borderBlack = null!;

    private const float LatestIdleStart = 0.75f;
    private const float DoubleClickSeconds = 0.4f;

    private static readonly Vector3 OffScreen = new(float.MaxValue, 0, 0);

    /// <summary>
    /// Keeps the footballer off screen until the flash event of the reveal.
    /// </summary>
    private bool hidePlr;
    private bool skip;
    private float openedAt;
    private int teamIndex;
    private int plrIndex;
    private PlayerSetup plrSetup = null!;
    /// <summary>
    /// His slot in the custom club; a negative number means he is not shown as its member.
    /// </summary>
    private int customTeamPlrInd;

    /// <summary>The team whose kit he wears and whose boosts count.</summary>
    private int overrideTeamInd;

    public static BigPlayerView Instance { get; private set; } = null!;

    public static bool Active { get; private set; }

    private static bool IsOnSquadScreen => FEManager.CurrentSceneName == GameMenuSquad.SceneName;

    private bool IsShownAsClubMember => IsOnSquadScreen && customTeamPlrInd >= 0;

    /// <summary>Opens the card of a national team's player.</summary>
    public static void Show(int ti, int pi) => Instance.show(ti, pi);

    public void Init()
    {
        Instance = this;
        ballLandingTimeline.EventCallback = ballLandingEventCallback;
        btnSkip.ResetAllEvents();
        btnSkip.onReleaseEvent += onTapSkip;
        initStatBars();
        fePlayer ??= GetComponentInChildren<FEPlayer>(true)!;
        teamRatingBar ??= GetComponentInChildren<TeamRatingBar>(true)!;
        HideImmed();
    }

    /// <summary>
    /// Stops whatever the card was doing and deactivates it, which clears Active through OnDisable.
    /// </summary>
    public void HideImmed()
    {
        killCorouts();
        SceneObject.SetActive(false);
        hidePlr = true;
    }

    protected override void OnEnable() => Active = true;

    protected override void OnDisable() => Active = false;

    protected override void OnLateFrame()
    {
        // The footballer is hidden by position: each frame puts him either far away or at his
        // marker.
        fePlayer.Transform.Position = hidePlr ? OffScreen : playerPositionGo.Transform.Position;
        fePlayer.Transform.Rotation = playerPositionGo.Transform.Rotation;
        // During an upgrade neither the button's state nor the back button is handled here, so the
        // card cannot be closed that way.
        if (IsUpgrading)
        {
            return;
        }

        upgradeBtn?.Enable(!disableUpgradeBtn);
        // Once set, skip stays set until showPlr acts on it. Back is ignored while a dialog is
        // open or the skip button is not visible.
        skip |= Dlg.CheckDeviceBack && !_Global.IsAnyDlgActive && btnSkip.IsActiveAndEnabled && btnSkip.GetIsVisibleInHierarchy();
    }

    private void show(int ti, int pi)
    {
        // Ends a card that is still open, so that two showPlr coroutines do not share the fields.
        HideImmed();
        (teamIndex, plrIndex, upgraded) = (ti, pi, false);
        openedAt = Clock.RealTime;
        customTeamPlrInd = Stickers.RecruitedStickerIndex(ti, pi);
        // Must follow the line above, because IsShownAsClubMember reads customTeamPlrInd.
        overrideTeamInd = IsShownAsClubMember ? Countries.customTeamIndex : ti;
        SceneObject.SetActive(true);
        borderBlack.SceneObject.SetLayer(IsOnSquadScreen ? Layers.KivoUI3 : Layers.Default);
        startCorout(Corouts.ShowPlr);
        _Global.ShowTapWatchVideo(false);
    }

    private IEnumerator showPlr()
    {
        // The order matters from here on: calcDisplayInfo needs plrSetup and collectable, and
        // ShowCardCount needs the rank and cost it works out.
        plrSetup = PlayerSetup.GetPlayerSetupForTeam(TeamsStore.GetTeam(teamIndex)!, plrIndex, true)!;
        collectable = ShopManager.Store!.IsCollectablePlayer(teamIndex, plrIndex);
        BeginReveal();
        calcDisplayInfo();
        xpGrid?.SetVisible(collectable);
        ShowCardCount(rank);

        // The meter's width is known only once the card has been laid out.
        yield return null;
        ShowFigures();
        // Drops any tap or back press made before this point, which would otherwise close the card
        // at once.
        skip = false;
        while (!skip)
        {
            yield return null;
        }

        onCoroutExit(Corouts.ShowPlr);
        HideImmed();
    }

    /// <summary>
    /// Hides everything the timeline events will reveal and rewinds the timeline, so that nothing
    /// is left over from the previous card.
    /// </summary>
    private void BeginReveal()
    {
        uiXPAndCardCount.SetVisible(false);
        txtBlPlayerName.SetVisible(false);
        statsGrid.SetVisible(false);
        teamRatingBar.HideImmed();
        btnsGrid.SceneObject.SetActive(false);

        ballLandingTimeline.Time = 0;
        ballLandingTimeline.PlayRange(RevealRange);
        showRarity(plrSetup.stickerRarity);
        fePlayer.InitFromPlrSetup(plrSetup, FEPlayer.Usage.None, overrideTeamInd);
        fePlayer.PlayRandomIdle(Rng.Range(0f, LatestIdleStart), false, false);
    }

    private TimelineEventCallbackData.ReturnType ballLandingEventCallback(TimelineEventCallbackData cbData)
    {
        switch (cbData.TimelineEvent?.Name)
        {
            case "Event:Flash":
                hidePlr = false;
                break;
            case "Event:ShowUI1":
                txtBlPlayerName.SetVisible(true);
                break;
            case "Event:ShowUI2":
                // initBtns chooses and prices the buttons from the figures of calcDisplayInfo, so
                // these must be ready by now.
                uiXPAndCardCount.SetVisible(true);
                initBtns();
                break;
        }

        return TimelineEventCallbackData.ReturnType.Continue;
    }

    /// <summary>
    /// rarityTimelineGos must be in the order of the Rarity enum, with a TimelineController on each
    /// entry.
    /// </summary>
    private TimelineController RarityTimeline(Stickers.Rarity rarity) =>
        rarityTimelineGos[(int)rarity].GetComponent<TimelineController>()!;

    private void showRarity(Stickers.Rarity rarity)
    {
        // All presentations go off first, since the previous card may have had another rarity; the
        // chosen one is rewound before it appears.
        Array.ForEach(rarityTimelineGos, presentation => presentation.SetActive(false));
        RarityTimeline(rarity).Time = 0;
        rarityTimelineGos[(int)rarity].SetActive(true);
    }

    /// <summary>A click anywhere closes the card, but not the second half of the double click that opened it.</summary>
    private void onTapSkip(UIControl uiControl) => skip |= !IsUpgrading && Clock.RealTime - openedAt > DoubleClickSeconds;
}
