/*
 * Lays out the row under the card and handles its info button. initBtns shows either one middle
 * button for the stats, or a left one for the stats and a right one for the upgrade, depending on
 * the costs calcDisplayInfo has worked out. Each button can serve either purpose, so ShowButton
 * switches its parts to suit. Tapping the info button swaps the stat bars with the card count.
 */
namespace Fieldora;

public sealed partial class BigPlayerView
{
    public UIGrid btnsGrid = null!;

    private const string CaptionName = "TextBlock:Assign";
    private const string StatsKey = "TXT_Sticker_[STATS]";

    private XUIButton? infoBtn;
    /// <summary>
    /// Null when the info button stands alone, so users must check it.
    /// </summary>
    private XUIButton? upgradeBtn;

    /// <summary>
    /// Looked up on first use and then kept.
    /// </summary>
    private XUIButton assignBtnM => field ??= RowButton("Button:Assign");

    private XUIButton assignBtnL => field ??= RowButton("Button:AssignLeft");

    private XUIButton assignBtnR => field ??= RowButton("Button:AssignRight");

    private XUIButton[] RowButtons => [assignBtnM, assignBtnL, assignBtnR];

    /// <summary>
    /// Looks at cards only, not coins. For a locked or uncollectable card the cost is 0, so this is
    /// false; upgradeAvail is false as well, and initBtns then shows the info button alone.
    /// </summary>
    private bool disableUpgradeBtn => maxLevelled || rank < upgradeRankCost;

    private static UITextBlock CaptionOf(XUIButton button) => button.Part<UITextBlock>(CaptionName);

    /// <summary>Every button of the row carries both a plain caption and the upgrade's price.</summary>
    private static void ShowButton(XUIButton button, bool asUpgrade)
    {
        Switch(CaptionOf(button), !asUpgrade);
        Switch(button.Part<UIGrid>("Grid:Upgrade"), asUpgrade);
        button.FindInChildren<UITextBlock>("TextBlock:Upgrade")?.SetVisible(asUpgrade);
        Switch(button.GetComponent<UIButton>()!, true);

        static void Switch(UIElement element, bool on)
        {
            element.SceneObject.SetActive(on);
            element.SetVisible(on);
        }
    }

    private XUIButton RowButton(string name) => btnsGrid.Part<XUIButton>(name);

    private void initBtns()
    {
        btnsGrid.SceneObject.SetActive(true);
        foreach (XUIButton button in RowButtons)
        {
            // The previous card may have used the other layout, so all three are switched off and
            // enabled afresh.
            button.SceneObject.SetActive(false);
            button.Enable(true);
        }

        (infoBtn, upgradeBtn) = disableUpgradeBtn || upgradeAvail ? (assignBtnL, assignBtnR) : (assignBtnM, null);
        ShowButton(infoBtn, asUpgrade: false);
        UIHelp.SetTextMgrMsg(CaptionOf(infoBtn), StatsKey);
        infoBtn.SetTapHandler(onTapInfo);
        if (upgradeBtn != null)
        {
            InitUpgradeButton(upgradeBtn);
        }
    }

    private void InitUpgradeButton(XUIButton button)
    {
        ShowButton(button, asUpgrade: true);
        var price = button.Part<UITextBlock>("TextBlock:CoinAmount");
        if (maxLevelled)
        {
            UIHelp.SetTextMgrMsg(price, "TXT_Menus_Stickers_[MAX]");
        }
        else
        {
            UIHelp.SetText(price, upgradeCoinCost.Digits());
        }

        button.SetTapHandler(onTapUpgrade);
        // A greyed-out button still answers a tap, through its own handler.
        button.SetTapDisabledHandler(onTapUpgradeDisabled);
        button.Enable(!disableUpgradeBtn);
        button.SceneObject.FindInChildren<UIBorder>()!.AtlasSprite = disableUpgradeBtn ? "StickerUncommon" : "Panel_Main";
    }

    private void onTapInfo(UIControl uiControl) => ShowStats(statsGrid.Visibility == UIElement.VisibilityType.Hidden);

    private void ShowStats(bool visible)
    {
        if (visible)
        {
            // The bars are filled each time they are opened, so they follow the current level.
            refreshStatBars();
        }

        statsGrid.SetVisible(visible);
        uiXPAndCardCount.SetVisible(!visible);
        UIHelp.SetTextMgrMsg(CaptionOf(infoBtn!), visible ? "TXT_Sticker_[BACK]" : StatsKey);
    }
}
