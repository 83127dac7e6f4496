/*
 * Turns button taps into actions. BindButtons connects the handlers, each of which first asks
 * Accepts whether the tap counts. Extra buttons are told apart by name, which onTapBtn converts to
 * a Choice for onTap; Retry goes to onTap directly, while Continue just closes the panel. Some
 * choices open a shop flow and leave the panel up, others end in exit, which publishes the pending
 * choice.
 */
namespace Fieldora;

public abstract partial class Dlg_AwardBase
{
    /// <summary>An extra button is named by this and its <see cref="Choice"/>.</summary>
    public const string ChoicePrefix = "UI Button:";

    public void onTap(Choice choice)
    {
        PostTap(choice.ToString());
        // Must come before the switch, because exit copies it to Chosen.
        pendingChosen = choice;
        switch (choice)
        {
            case Choice.None:
                break;
            // All three lead to the same coin shop call.
            case Choice.CoinDoubler or Choice.GetCoins or Choice.RemoveAds:
                shopButtons.GetCoins();
                break;
            case Choice.Earn:
                earn();
                break;
            case Choice.FreeGift:
                shopButtons.GetGacha2();
                break;
            case Choice.Spend:
                spend();
                break;
            case Choice.Offer:
                shopButtons.GotoOffer();
                break;
            case Choice.UpgradeTeam:
                shopButtons.GotoUpgradeTeam();
                break;
            // Of the named choices only Retry comes here: it closes the panel and leaves Chosen to
            // say so.
            default:
                exit();
                break;
        }
    }

    private static void PostTap(string choice) => Anal.Post(Anal.Event.CoinAward_Tap, "Choice", choice);

    // The video routine belongs to the banner, which outlives the match and so always gives input back.
    private static void earn() => Dialog_ClaimPrize.Instance?.WatchVideoForCoins();

    /// <summary>
    /// Has to run before the panel can show an offer, as updateConfig works through extraButtons.
    /// The second Continue and the Retry button are optional, so a panel may lack them.
    /// </summary>
    private void BindButtons()
    {
        extraButtons =
        [
            (earnBtn, Config.Earn_Spend), (spendBtn, Config.Earn_Spend), (freeGiftBtn, Config.FreeGift),
            (coinDoublerBtn, Config.CoinDoubler), (packBtn, Config.TeamPack), (getCoinsBtn, Config.GetCoins),
            (offerBtn, Config.Offer), (removeAdsBtn, Config.RemoveAds), (upgradeTeamBtn, Config.UpgradeTeam),
        ];
        Array.ForEach(extraButtons, extra => extra.Button.SetTapHandler(onTapBtn));
        continueBtn.SetTapHandler(onTapContinue);
        continueBtnCR?.SetTapHandler(onTapContinue);
        retryBtn?.SetTapHandler(onTapRetry);
        shopButtons.Init(this, packBtn, coinDoublerBtn, getCoinsBtn, offerBtn);
    }

    /// <summary>
    /// A control without an XUIButton, or with its handler switched off, is turned down.
    /// </summary>
    private bool Accepts(UIControl control) => isInputAllowed && control.GetComponent<XUIButton>() is { IsHandlerEnabled: true };

    private void onTapBtn(UIControl control)
    {
        // Cuts the prefix's ten characters off the name, so "UI Button:Spend" gives Spend, in any
        // case of letters. The length test keeps the cut from throwing on a shorter name, and a
        // rest that is no Choice does nothing.
        if (Accepts(control)
            && control.Name.Length >= ChoicePrefix.Length
            && Enum.TryParse(control.Name[ChoicePrefix.Length..], ignoreCase: true, out Choice choice))
        {
            onTap(choice);
        }
    }

    private void onTapContinue(UIControl control)
    {
        if (Accepts(control))
        {
            // Posted here because Continue is not a Choice and does not pass through onTap.
            PostTap("Continue");
            exit();
        }
    }

    private void onTapRetry(UIControl control)
    {
        if (Accepts(control))
        {
            onTap(Choice.Retry);
        }
    }

    private void spend()
    {
        // Leaving the match leads to the card packs, and leaving those leads to the menu named by
        // the shop, or to the main menu if it names none.
        GameManager.matchCompleteExitMenuName = FEManager.CardPackMenuName;
        GameMenuGacha2.exitMenuName = ShopButtons.FromGameExitMenuName() ?? FEManager.MainMenuName;
        // Takes back the Spend that onTap has just stored, so Chosen ends up as None and the menu
        // names alone decide where the player goes.
        pendingChosen = Choice.None;
        exit();
    }
}
