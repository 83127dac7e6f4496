/*
 * Keeps the shop's queue of items up to date and sorts the chests into offers. ShopStore hands
 * itself over through OnStoreStart, after which Store and Gacha2Offers can be used. From then on
 * OnFrame takes expired items off the front of the static queue and adds unsold stock at its end,
 * but only while no match is running. The gacha menu is told whenever either step changed the
 * queue.
 */
using System.Globalization;

namespace Fieldora;

/// <summary>Holds the catalogue, the queue of items on sale and the chest offers by type.</summary>
public sealed partial class ShopManager : Behaviour
{
    public const int maxForSale = 8;

    private const string CoinPackPrefix = "CoinPack.";

    /// <summary>The chests of one offer are named alike but for their last two characters, as in "Gold.1" and "Gold.2".</summary>
    private const int VariantSuffixLength = 2;

    /// <summary>
    /// Order matters: RemoveExpiredItems works from the front and stops at the first entry that is
    /// not for sale.
    /// </summary>
    private static readonly List<ShopItem> shopItemQueue = [];

    public static ShopManager Instance { get; private set; } = null!;

    public static ShopStore? Store { get; private set; }

    /// <summary>The chest offers, indexed by <see cref="Gacha2.Types"/>.</summary>
    public static Gacha2Offer[][] Gacha2Offers { get; private set; } = [];

    public static int NumShopItems => shopItemQueue.Count;

    private static bool IsMatchRunning => GameManager.ValidInstance(false);

    public static void Init(ShopManager inst) => Instance = inst;

    public static bool ValidInstance() => Instance != null;

    public static void OnStoreStart(ShopStore catalogue)
    {
        Store = catalogue;
        StockRefresh(true);
        InitGacha2Offers(catalogue.gacha2s);
    }

    public static ShopItem? GetShopItem(int uid) => Store?.GetShopItemByUid(uid);

    public static ShopItem? GetQueuedShopItem(int index) => shopItemQueue.ElementAtOrDefault(index);

    public static void QueueShopItem(ShopItem item) => shopItemQueue.Add(item);

    public static void RemoveShopItemFromQueue(ShopItem item) => shopItemQueue.Remove(item);

    public static bool ShouldShopButtonBeEnabled() => TeamsStore.isInit && shopItemQueue.Count > 0;

    /// <summary>
    /// Needs OnStoreStart to have run, as the outer array is empty until then and indexing it would
    /// throw.
    /// </summary>
    public static int NumGacha2Offers(Gacha2.Types type) => Gacha2Offers[(int)type].Length;

    public static Gacha2Offer GetGacha2Offer(Gacha2.Types type, int index) => Gacha2Offers[(int)type][index];

    /// <summary>Queues every directly sold item that is neither on sale nor queued; true when there was one.</summary>
    public static bool StockRefresh(bool forceUpdateQueue)
    {
        if (IsMatchRunning)
        {
            return false;
        }

        int before = shopItemQueue.Count;
        foreach (ShopItem item in ShopStore.shopValidItems)
        {
            if (!item.ForSale && !shopItemQueue.Contains(item))
            {
                shopItemQueue.Add(item);
            }
        }

        return shopItemQueue.Count > before;
    }

    /// <summary>A coin pack's amounts, found by its number; a variant such as "CoinPack.2.2" counts as pack 202.</summary>
    public static bool CoinPackContents(ShopItem item, out int coins, out int bonusCoins)
    {
        (coins, bonusCoins) = (0, 0);
        // The length test leaves at least one character after the prefix to parse. Both the amount
        // and its "_Bonus" twin must be named in the enum, or the pack is refused and both results
        // stay 0.
        if (item.type != ShopItem.Type.CoinPack
            || item.refName.Length <= CoinPackPrefix.Length
            || !uint.TryParse(item.refName[CoinPackPrefix.Length..].Replace('.', '0'), CultureInfo.InvariantCulture,
                out uint number)
            || !Enum.TryParse($"CoinPack_{number}", out Currency.CoinsEarned amount)
            || !Enum.TryParse($"CoinPack_{number}_Bonus", out Currency.CoinsEarned bonus))
        {
            return false;
        }

        (coins, bonusCoins) = ((int)amount, (int)bonus);
        return true;
    }

    protected override void OnStart()
    {
        // Instance is set by Init alone; here a second manager only removes itself.
        if (Instance != null && Instance != this)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnFrame()
    {
        // The single | makes both calls run, in this order. With || a removal would put off
        // restocking, and so a second menu update, to a later frame.
        if (!IsMatchRunning && (RemoveExpiredItems() | StockRefresh(false)))
        {
            GameMenuGacha.OnShopItemQueueChanged();
        }
    }

    private static bool RemoveExpiredItems()
    {
        int before = shopItemQueue.Count;
        int index = 0;
        // The index moves on only past items that stay, because a removal shifts the next item
        // into the same place. With three items and the second expired, index 1 is removed and
        // then read again for the third. Each turn uses up one of the entries counted at the
        // start, so the index can't pass the end.
        for (int left = Math.Min(maxForSale, before); left > 0 && shopItemQueue[index].ForSale; left--)
        {
            if (shopItemQueue[index].OnShopUpdate())
            {
                index++;
            }
            else
            {
                shopItemQueue[index].OnRemovedFromSale();
                shopItemQueue.RemoveAt(index);
            }
        }

        return shopItemQueue.Count < before;
    }

    private static void InitGacha2Offers(Gacha2[] chests)
    {
        List<List<Gacha2>> groups = [];
        foreach (Gacha2 chest in chests)
        {
            // A chest is compared only with the one before it, so variants must be neighbours in
            // the catalogue: "Gold.1", "Silver.1", "Gold.2" would make three offers.
            if (groups.Count == 0 || !IsVariantOf(chest, groups[^1][^1]))
            {
                groups.Add([]);
            }

            groups[^1].Add(chest);
        }

        ILookup<Gacha2.Types, Gacha2Offer> offers = groups.Select(group => new Gacha2Offer(group)).ToLookup(offer => offer.Type);
        // A lookup yields an empty sequence for a missing key, so a type without chests gets an
        // empty array, not null.
        Gacha2Offers = [.. Enumerable.Range(0, (int)Gacha2.Types._Max_).Select(type => offers[(Gacha2.Types)type].ToArray())];
    }

    /// <summary>
    /// Reward chests each form an offer of their own. The type tests come first, so a reward's name
    /// is never sliced; other names need at least two characters.
    /// </summary>
    private static bool IsVariantOf(Gacha2 chest, Gacha2 previous) =>
        chest.Type != Gacha2.Types.Reward
        && chest.Type == previous.Type
        && chest.RefName[..^VariantSuffixLength] == previous.RefName[..^VariantSuffixLength];
}
