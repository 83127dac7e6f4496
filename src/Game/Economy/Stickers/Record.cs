/*
 * Turns the card collection into one comma-separated record and back. Save writes the version id,
 * a row for each nation and each of the two club rows, then the number of upgrade levels and the
 * levels themselves. Load and OnNewCloudValues both go through load, which fills a scratch table
 * by way of RecordReader and swaps it in only after the whole record has been read. The field
 * order written here must match the one RecordReader expects.
 */
using System.Globalization;
using System.Text;

namespace Fieldora;

public static partial class Stickers
{
    private const char dataDelim = ',';
    private const string RecordPrefix = "STK";
    private const string ClubRowPrefix = "UM";

    private static readonly Ver ver = new(RecordPrefix, 24);

    public static void Save()
    {
        if (CloudPrefs.PendingRestoredFromCloud || !HasTables)
        {
            return;
        }

        TeamsStore.RefreshTeamRanks();
        var record = new StringBuilder(ver.ID);
        for (int row = 0; row < ranks.GetLength(0); row++)
        {
            // A nation is saved under its code name, so its row can be found again if the nations'
            // order changes; the club rows become UM0 and UM1.
            record.Append(dataDelim).Append(row < numTeams ? Countries.GetData(row).codeName : ClubRowPrefix + (row - numTeams));
            for (int card = 0; card < numStickersPerTeam; card++)
            {
                record.Append(CultureInfo.InvariantCulture, $",{ranks[row, card, Held]},{ranks[row, card, Purchased]}");
            }
        }

        CloudPrefs.StickersData = record.Append(dataDelim)
            .Append(rank2s.Length).Append(dataDelim).AppendJoin(dataDelim, rank2s).ToString();
    }

    /// <summary>Reads the saved record over the live collection; a record that is refused changes nothing.</summary>
    public static bool Load() => load(CloudPrefs.StickersData, (ushort[,,])ranks.Clone());

    public static void OnNewCloudValues()
    {
        // Starts from an empty table, not a copy of the live one, so a nation absent from the
        // record ends up with no copies.
        if (Initialised && load(CloudPrefs.StickersData, NewRankTable()))
        {
            Save();
        }
    }

    private static bool load(string data, ushort[,,] ranksArr)
    {
        if (data.Length == 0)
        {
            return false;
        }

        try
        {
            var reader = new RecordReader(data.Split(dataDelim), ranksArr);
            reader.ReadRows();
            // The rows must be read first, because ReadLevels looks up held copies in the scratch
            // table.
            rank2s = reader.ReadLevels() ?? rank2s;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Log.Error("Stickers.load: " + fault.Message);
            CloudPrefs.KeepDamaged(CloudPrefs.StickersSlot);
            return false;
        }

        // Must precede the count below, which reads the live table through Rank.
        ranks = ranksArr;
        int total = CountCardsEverHeld();
        // The setter reports even an equal value, so this test keeps an unchanged total from being
        // reported again.
        if (total > TotalRank)
        {
            TotalRank = total;
        }

        TeamsStore.RefreshTeamRanks();
        return true;
    }

    /// <summary>The copies held of every collectable player, plus those spent on upgrades.</summary>
    private static int CountCardsEverHeld() =>
        (ShopManager.Store?.collectablePlayers ?? []).Sum(player =>
            Rank(player.teamIndex, player.playerIndex, false, true)
            + (player.GetPlayerSetup() is { } setup ? Rank2ToRank(setup.stickerRarity, player.GetRank2()) : 0));
}
