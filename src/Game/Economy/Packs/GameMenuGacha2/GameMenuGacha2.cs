using Types = Fieldora.Gacha2.Types;

namespace Fieldora;

/// <summary>The card-pack screen: a card for each kind of chest on sale, and the free pack that comes back after a wait.</summary>
public sealed partial class GameMenuGacha2 : FEMenu
{
    /// <summary>The challenge on whose panel the guide sends the player here to buy a first pack.</summary>
    private const int GuidedChallenge = 5;

    private const uint GuidedPackCost = 150;

    /// <summary>Where the back button leads; empty for the main menu.</summary>
    public static string exitMenuName = "";

    public XUIButton btnBack = null!;

    public static GameMenuGacha2? Instance { get; private set; }

    /// <summary>The chest last bought or taken here, which is drawn from the stored seed.</summary>
    public static Gacha2? LastBoughtGacha { get; private set; }

    public override void OnStartMenu()
    {
        Instance = this;
        btnBack.SetTapHandler(OnTapBack);
        load();
        OnActivateMenu();
        _Global.RegisterOnChangeLanguageCB(onChangeLanguage);
    }

    public override void OnActivateMenu()
    {
        // A reveal that was under way when the screen was left has hidden it.
        Transform.GetChild(0).GetComponent<UIGrid>()!.SetVisible(!Gacha2ChestOpen.Active);
        StockCards();
        if (Skerrow.SpeechShown(Skerrow.Speeches.cond_FreeCardPackReminder) && IsFreePackAvailable(tick: true))
        {
            // At once, as a click on a list that glides could buy the wrong pack.
            scrollTo(Types.FreePack, immed: true);
        }
    }

    public override void OnExitMenu() => RetryNotification();

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        if (status == FEManager.Status.Transition_Complete && IsCurrentMenu && !RecommendValuePack()
            && !Skerrow.SpeechShown(Skerrow.Speeches.cond_FreeCardPackReminder))
        {
            PointOut(Skerrow.Speeches.cond_FreeCardPackReminder, ActiveFreePackCard());
        }
    }

    public override void OnChestOpen(bool show)
    {
        Transform.GetChild(0).GetComponent<UIGrid>()!.SetVisible(!show);
        activeCards.ForEach(card => card.RarityBorder.SetVisible(!show));
        if (!show && LastBoughtGacha?.Type == Types.FreePack)
        {
            AskForNotificationsOnce();
            CheckScheduleNotification();
        }
    }

    public override void OnTapBack(UIControl? uiControl) => GoBack(ref exitMenuName);

    /// <summary>Opens a chest that has been paid for.</summary>
    public void BuyGacha2(Gacha2 gacha)
    {
        LastBoughtGacha = gacha;
        Gacha2Card? card = activeCardFromType(gacha.Type);
        if (card != null && gacha.Type == Types.FreePack)
        {
            TakeFreePack(card, gacha);
            return;
        }

        if (card != null)
        {
            StockCards();
        }

        Gacha2ChestOpen.Show(gacha, false);
    }

    /// <summary>A player who was on offer for training may have reached his highest level.</summary>
    public void OnPlayerUpgraded() => StockCards();

    public void scrollTo(Types type, bool immed) => scrollTo(activeCardFromType(type), immed);

    public static void scrollTo(Gacha2Card? card, bool immed)
    {
        if (card?.BaseUIGrid is { } grid && grid.Transform.Parent!.Parent!.GetComponent<UIScrollViewer>() is { } list)
        {
            list.Root?.ForceUpdate();
            list.SetTargetPosition(new Vector3(0, -grid.FinalRect.Y, 0), immed);
        }
    }

    private static bool PointOut(Skerrow.Speeches speech, Gacha2Card? card)
    {
        bool speaks = Skerrow.Queue(speech, null, card?.packs[0].btnBuy.GetComponent<UIButton>(), null);
        if (speaks)
        {
            scrollTo(card, false);
        }

        return speaks;
    }

    private bool RecommendValuePack() =>
        exitMenuName == ChallengeManager.MenuName
        && GameMenuChallenge.ShowChallengeHashOnActivate == GuidedChallenge
        && PointOut(Skerrow.Speeches.new_GachaPackPurcase2,
            Currency.CanAfford(Currency.Denom.Coin, GuidedPackCost) ? activeCardFromType(Types.ValuePack) : null);
}
