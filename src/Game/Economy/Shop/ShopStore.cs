/*
 * Holds the catalogue data and makes it searchable by uid, player, chest and full team. The first
 * instance to start adopts itself: it registers with ShopManager, classifies its items, unlocks
 * held cards and then waits in a routine for the teams before it fills the full-team tables. Later
 * instances destroy themselves. The static tables and lists belong to that one adopted catalogue,
 * and the static chest searches reach it through ShopManager.Store.
 */
using System.Collections;
using System.Globalization;

namespace Fieldora;

/// <summary>
/// The catalogue: shop items, collectable players, stat increments and chests. The first to start serves the whole run.
/// </summary>
public sealed class ShopStore : Behaviour
{
    public ShopItem[] items = [];
    public CollectablePlayerData[] collectablePlayers = [];
    public PlayerSetup.StatIncrementData[] statIncrements = [];
    public Gacha2[] gacha2s = [];

    /// <summary>The full-team items by country index and upgrade level; empty until the teams are built.</summary>
    public static ShopItem?[,] fullTeamItems { get; private set; } = new ShopItem?[0, 0];

    /// <summary>
    /// The same items with the row taken from the team's world ranking less one, so that row 0 is
    /// the top team.
    /// </summary>
    public static ShopItem?[,] fullTeamItemsWorldRankingOrder { get; private set; } = new ShopItem?[0, 0];

    public static ShopItem? CoinDoublerShopItem { get; private set; }

    /// <summary>The items that the shop sells directly, in catalogue order.</summary>
    public static ShopItem[] shopValidItems { get; private set; } = [];

    public static int NumValidShopItems => shopValidItems.Length;

    public int NumShopItems => items.Length;

    public int NumCollectablePlayers => collectablePlayers.Length;

    public int NumStatIncrementDatas => statIncrements.Length;

    public int NumGacha2s => gacha2s.Length;

    /// <summary>
    /// Name, source and type must all match; the result is null when none does or when no catalogue
    /// has been adopted yet.
    /// </summary>
    public static Gacha2? FindGacha2(string refName, Gacha2.ObtainedFroms obtainedFrom, Gacha2.Types type) =>
        ShopManager.Store?.gacha2s.FirstOrDefault(
            chest => chest.ObtainedFrom == obtainedFrom && chest.Type == type && chest.RefName == refName);

    public static Gacha2? FindChallengeRewardGacha2(int challengeHash) =>
        FindGacha2("Challenge:" + challengeHash.Digits(), Gacha2.ObtainedFroms.ChallengeMode,
            Gacha2.Types.Reward);

    /// <summary>
    /// Only the world league and the world cup have reward chests here; other tournament types give
    /// null.
    /// </summary>
    public static Gacha2? FindTournamentRewardGacha2(Tournament tournament, string suffix) => tournament.type switch
    {
        Tournament.Type.WorldLeague => FindGacha2("League:" + suffix, Gacha2.ObtainedFroms.WorldLeague, Gacha2.Types.Reward),
        Tournament.Type.WorldCup => FindGacha2("Trophy:" + suffix, Gacha2.ObtainedFroms.WorldTrophy, Gacha2.Types.Reward),
        _ => null,
    };

    /// <summary>
    /// True only when a chest was found and its opening was shown, so the caller can go on without
    /// one.
    /// </summary>
    public static bool ShowTournamentRewardGacha2(Tournament tournament, string suffix)
    {
        if (FindTournamentRewardGacha2(tournament, suffix) is not { } chest)
        {
            return false;
        }

        Gacha2ChestOpen.Show(chest, true);
        return true;
    }

    public ShopItem GetShopItem(int index) => items[index];

    /// <summary>
    /// A negative uid stands for no item and is answered without a search.
    /// </summary>
    public ShopItem? GetShopItemByUid(int uid) => uid >= 0 ? items.FirstOrDefault(item => item.uid == uid) : null;

    public CollectablePlayerData GetCollectablePlayer(int index) => collectablePlayers[index];

    public PlayerSetup.StatIncrementData GetStatIncrementData(int index) => statIncrements[index];

    public Gacha2 GetGacha2(int index) => gacha2s[index];

    /// <summary>
    /// Returns the first match, or -1, which IsCollectablePlayer relies on.
    /// </summary>
    public int CollectablePlayerIndex(int teamIndex, int playerIndex)
    {
        for (int i = 0; i < collectablePlayers.Length; i++)
        {
            if (collectablePlayers[i].teamIndex == teamIndex && collectablePlayers[i].playerIndex == playerIndex)
            {
                return i;
            }
        }

        return -1;
    }

    public int CollectablePlayerIndex(CollectablePlayerData player) => Array.IndexOf(collectablePlayers, player);

    public bool IsCollectablePlayer(int teamIndex, int playerIndex) => CollectablePlayerIndex(teamIndex, playerIndex) >= 0;

    /// <summary>The catalogue's start-up, which the team store runs as soon as it has loaded the scene that holds it.</summary>
    public void Start()
    {
        // Start can run twice on one catalogue, from the team store and again from OnStart; the
        // second run matches neither branch and does nothing.
        if (ShopManager.Store == null)
        {
            Adopt();
        }
        else if (ShopManager.Store != this)
        {
            items = [];
            SceneObject.Name += " <Destroyed>";
            Destroy();
        }
    }

    protected override void OnStart() => Start();

    private void Adopt()
    {
        Transform.SetParent(_Global.Instance.Transform);
        // Registering comes first, so that searches through ShopManager.Store, such as FindGacha2,
        // already find this catalogue during the steps below.
        ShopManager.OnStoreStart(this);
        ClassifyItems();
        OfferManager.Init([.. items.Where(item => item.type == ShopItem.Type.Offer)]);
        UnlockHeldCards();
        _Global.challengeManager.InitGacha2Rewards();
        StartRoutine(SetupFullTeamItems());
    }

    private void ClassifyItems()
    {
        foreach ((int index, ShopItem item) in items.Index())
        {
            item.storeIndex = index;
            // Types not named here keep the card type they came with.
            item.gachaCardType = item.type switch
            {
                ShopItem.Type.CoinDoubler => GameMenuGacha.GachaCard.Type.CoinDoubler,
                ShopItem.Type.CoinPack => GameMenuGacha.GachaCard.Type.CoinPack,
                ShopItem.Type.Offer => GameMenuGacha.GachaCard.Type.OfferFromDlg,
                _ => item.gachaCardType,
            };
        }

        // If the catalogue has several coin doublers, the last one counts.
        CoinDoublerShopItem = items.LastOrDefault(item => item.type == ShopItem.Type.CoinDoubler);
        shopValidItems = [.. items.Where(item => item.IsTypeValidForShop)];
    }

    private void UnlockHeldCards()
    {
        // Picks cards that are held by the older count, with a nonzero Rank, but whose level is
        // still unset. The array is complete before any level changes, so the increments can't
        // affect the choice.
        CollectablePlayerData[] locked = Array.FindAll(
            collectablePlayers,
            player => Stickers.Rank(player.teamIndex, player.playerIndex, false, true) != 0
                && player.GetRank2() == Stickers.unsetUserRank2);
        foreach (CollectablePlayerData player in locked)
        {
            Stickers.IncrementRank2(player.teamIndex, player.playerIndex, 1);
        }

        // One save covers all the cards, and none is made when nothing changed.
        if (locked.Length > 0)
        {
            Stickers.Save();
        }
    }

    private IEnumerator SetupFullTeamItems()
    {
        // Looks again each frame; until the teams are ready both tables keep their zero size and
        // lookups miss.
        while (!TeamsStore.isInit)
        {
            yield return null;
        }

        // A column is an upgrade level less one, so maxRank2 columns hold levels 1 to maxRank2.
        fullTeamItems = new ShopItem?[TeamsStore.teamsCount - 1, Stickers.maxRank2];
        fullTeamItemsWorldRankingOrder = new ShopItem?[TeamsStore.teamsCount - 1, Stickers.maxRank2];
        foreach (ShopItem item in items.Where(item => item.type == ShopItem.Type.FullTeam))
        {
            FileFullTeamItem(item);
        }
    }

    private static void FileFullTeamItem(ShopItem item)
    {
        // The name must have at least three parts split by dots: the second is the team name and
        // the third the level, counted from 1. A name ending in ".3" goes to column 2.
        string[] parts = item.refName.Split('.');
        (string teamName, int column) = (parts[1], int.Parse(parts[2], CultureInfo.InvariantCulture) - 1);
        if (TeamsStore.GetTeamByTeamName(teamName, false) is not { } team)
        {
            Log.Error("SetupFullTeamItems: Can't find team in store with name " + teamName);
            return;
        }

        fullTeamItems[team.kitIndex, column] = item;
        // Rankings count from 1 and rows from 0. A later item with the same team and level
        // replaces the earlier one in both tables.
        fullTeamItemsWorldRankingOrder[team.setup.worldRanking - 1, column] = item;
    }
}
