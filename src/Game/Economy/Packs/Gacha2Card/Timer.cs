/*
 * Counts down the time of a card's offer and shows what is left. InitTimer sets a fresh countdown,
 * updateTimer takes each step's seconds off it and notes the expiry, and ShowTimeLeft redraws only
 * when the whole minutes change. For a free pack the redraw also switches the price row and the
 * buy button between waiting and ready.
 */
namespace Fieldora;

public sealed partial class Gacha2Card
{
    private const int WaitingPriceRow = 1;
    private const int ReadyPriceRow = 2;
    private const int NoTimeLeft = -1;

    public UITextBlock txtBlTimer = null!;
    public UIGrid gridTimer = null!;

    /// <summary>
    /// Null until the first redraw, so that the first update draws whatever the time is.
    /// </summary>
    private int? minutesShown;

    /// <summary>The offer's full time in seconds. At 0 or less it has no limit, and a free pack is ready at once.</summary>
    public float Duration { get; set; }

    public float Timer { get; set; }

    /// <summary>The time has run out: for a free pack, it is ready.</summary>
    public bool Expired { get; set; }

    private bool IsFreePack => Offer.Type == Gacha2.Types.FreePack;

    /// <summary>
    /// An untimed free pack starts here unexpired at a Timer below 0, and its next update marks it
    /// ready.
    /// </summary>
    public void InitTimer(float dur) => (Duration, Timer, Expired) = (dur, dur, false);

    private void updateTimer(float dt)
    {
        gridTimer.SetVisible(!IsFreePack && Duration > 0);
        if (!IsFreePack && Duration <= 0)
        {
            return;
        }

        if (!Expired)
        {
            Timer -= dt;
            Expired = Timer <= 0;
            if (Expired && IsFreePack)
            {
                GameMenuGacha2.Save();
            }
        }

        // With 3725 seconds left this gives 62, shown as 1 hour and 2 minutes. Expiry needs its
        // own value, because the last minute before it already counts as 0 and the change would go
        // undrawn.
        int minutes = Expired ? NoTimeLeft : (int)(Timer / TimeSpan.SecondsPerMinute);
        if (minutes != minutesShown)
        {
            minutesShown = minutes;
            ShowTimeLeft(TimeSpan.FromMinutes(minutes));
        }
    }

    private void ShowTimeLeft(TimeSpan left)
    {
        string text = Expired ? _Global.TextMsg("TXT_[EXPIRED]") : PackText("TIME LEFT", (int)left.TotalHours, left.Minutes);
        UIHelp.SetText(txtBlTimer, text);
        if (!IsFreePack)
        {
            return;
        }

        Pack pack = packs[0];
        pack.txtBlBuyDescr.SetVisible(Expired);
        pack.txtBlBuyCost.Row = Expired ? ReadyPriceRow : WaitingPriceRow;
        UIHelp.SetTextWithCurrency(pack.txtBlBuyCost, Expired ? _Global.TextMsg(FreePriceKey) : text);
        pack.btnBuy.Enable(Expired);
        pack.btnBuy.GetComponentInChildren<UIBorder>(true)!.AtlasSprite = Expired ? "Panel_Main" : "StickerUncommon";
        pack.buyFace.SetVisible(Expired);
    }
}
