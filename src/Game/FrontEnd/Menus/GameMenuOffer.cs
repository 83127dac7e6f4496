namespace Fieldora;

/// <summary>An empty screen behind the offer dialog; once that has closed it passes on to where the player was heading.</summary>
public sealed class GameMenuOffer : FEMenu
{
    public static string? DestMenuName { get; set; }

    public static void GotoNextMenu()
    {
        string destination = string.IsNullOrEmpty(DestMenuName) ? FEManager.MainMenuName : DestMenuName;
        if (destination == FEManager.MainMenuName)
        {
            AudioEvents.Post(_Global.WipeSound);
        }

        DestMenuName = null;
        GotoMenu(destination);
    }

    public override void OnStartMenu()
    {
    }

    public override void OnActivateMenu()
    {
        if (OfferManager.ActiveShopItem == null || !OfferManager.ShowDlg() || CloudPrefs.PendingRestoredFromCloud)
        {
            Dlg_Offer.Hide();
        }
    }

    protected override void OnFrame()
    {
        if (!FEManager.IsSwitching && !Dlg_Offer.IsVisible)
        {
            GotoNextMenu();
        }
    }
}
