/*
 * Builds the table of sides on first use and answers lookups by position, code or rank. Build
 * reads the national rows, appends the custom club last and calls RebuildLists, which numbers the
 * entries and sorts the two alphabetical lists. Those lists hold the same objects as the main
 * table, so an edit to an entry is seen through all of them. The order depends on display names,
 * which come from the teams store, so it is sorted again once that store is ready.
 */
namespace Fieldora;

/// <summary>The table of every side the game knows: the national teams, then the player's custom club.</summary>
public static partial class Countries
{
    public enum DataList
    {
        Normal,
        Alphabetical,
        AlphabeticalExceptUser,
    }

    public const string DefaultCustomCountryDataStr =
        "name|ALL-STARS|id|ALL*|rank|99|CP:A|00CED1|CP:B|FFD700|CP:C|FFA07A|CP:D|000000|" +
        "CH:A|FFFF00|CH:B|FFFF00|CH:C|4169E1|CH:D|000000|CA:A|4169E1|CA:B|4169E1|CA:C|FFFF00|CA:D|4169E1|" +
        "CG:A|000000|CG:B|000000|CG:C|DC143C|CG:D|000000";

    private const string TablePath = "data/countries.txt";

    private static readonly List<CountryData> countryData = [];

    public static int customTeamIndex { get; private set; } = -1;

    public static CountryData userCountryData { get; private set; } = null!;

    public static List<CountryData> AlphabeticalCountryData { get; private set; } = [];

    public static List<CountryData> AlphabeticalExceptUserCountryData { get; private set; } = [];

    /// <summary>The number of entries so far; unlike <see cref="GetCount"/> it does not build the table.</summary>
    public static int NumTeams => countryData.Count;

    public static void Init()
    {
        if (countryData.Count == 0)
        {
            Build();
        }
    }

    /// <summary>
    /// The table must have been built by now, since RebuildLists writes to userCountryData.
    /// </summary>
    public static void OnTeamsStoreInit() => RebuildLists();

    public static int GetCount()
    {
        Init();
        return countryData.Count;
    }

    /// <summary>
    /// For the alphabetical lists, index is a position in that list and not the entry's own index
    /// field.
    /// </summary>
    public static CountryData GetData(int index, DataList dataList = DataList.Normal)
    {
        Init();
        return dataList switch
        {
            DataList.Alphabetical => AlphabeticalCountryData[index],
            DataList.AlphabeticalExceptUser => AlphabeticalExceptUserCountryData[index],
            _ => countryData[index],
        };
    }

    public static int GetIndex(CountryData cd)
    {
        Init();
        return cd.index;
    }

    /// <summary>The entry with that code; the custom club wins over a national team that shares it.</summary>
    public static CountryData? GetDataByCodeName(string codeName)
    {
        Init();
        return userCountryData.codeName == codeName ? userCountryData : GetNationByCodeName(codeName);
    }

    /// <summary>The national team with that code, whatever the player has called the custom club.</summary>
    public static CountryData? GetNationByCodeName(string codeName)
    {
        Init();
        return countryData.Find(entry => entry != userCountryData && entry.codeName == codeName);
    }

    public static List<CountryData> SortedByBaseRank(bool inclUserTeam)
    {
        Init();
        // baseRank is a negated rank, so descending order puts rank 1 (-1) ahead of rank 50 (-50).
        // Equal ranks keep their table order.
        return [.. countryData.Where(entry => inclUserTeam || entry != userCountryData).OrderByDescending(entry => entry.baseRank)];
    }

    public static void ReplaceData(int index, CountryData cd)
    {
        // Overwrites the existing object instead of swapping it, so the sorted lists and
        // userCountryData keep pointing at the right entry. Copy also brings over cd's index,
        // which is why it is put back next. The lists are not sorted again here.
        cd.Copy(countryData[index]);
        countryData[index].index = index;
    }

    /// <summary>
    /// The texts are discarded; what remains is that writing them fills each side's newHair with
    /// its hair colour.
    /// </summary>
    public static void DumpData() => countryData.ForEach(entry => entry.GetDataString());

    private static void Build()
    {
        countryData.AddRange(AssetFiles.ReadRows(TablePath).Select(row => new CountryData(row.Text)));
        // Taken before the club is added, so it is the club's own position.
        customTeamIndex = countryData.Count;
        userCountryData = new CountryData(DefaultCustomCountryDataStr);
        countryData.Add(userCountryData);
        RebuildLists();
    }

    private static void RebuildLists()
    {
        for (int i = 0; i < countryData.Count; i++)
        {
            // Indexes must be set before sorting, because DisplayName uses them to find the team.
            countryData[i].index = i;
        }

        // Replaces whatever rank the club's data string gave.
        userCountryData.baseRank = -Globals.CustomTeamBaseRank;
        AlphabeticalCountryData = [.. countryData.OrderBy(entry => entry.DisplayName, StringComparer.InvariantCulture)];
        // The custom club is moved to the end, not removed, so both lists have the same length.
        AlphabeticalExceptUserCountryData = [.. AlphabeticalCountryData.Where(entry => entry != userCountryData), userCountryData];
    }
}
