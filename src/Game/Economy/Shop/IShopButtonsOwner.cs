namespace Fieldora;

/// <summary>A screen or panel that shows the shop strip.</summary>
public interface IShopButtonsOwner
{
    /// <summary>A team pack is about to be bought; true lets the purchase go on.</summary>
    bool OnBuyPack();

    /// <summary>The coin doubler is about to be bought; true lets the purchase go on.</summary>
    bool OnBuyCoinDoubler();

    void OnPackBought(GameMenuGacha.GachaCard gachaCard);

    void OnCoinDoublerBought(GameMenuGacha.GachaCard gachaCard);
}
