namespace Fieldora.Scenes;

/// <summary>A team as the data tables describe it.</summary>
public sealed record TeamSheet(
    string Code,
    int Ranking,
    TeamSetup.Formations Formation,
    TeamSheet.LookRange Looks,
    Stickers.Rarity BadgeRarity,
    Stickers.Rarity PhotoRarity,
    TeamSheet.KitClass Kit,
    TeamSheet.Strip Home,
    TeamSheet.Strip Away,
    TeamSheet.Strip Keeper,
    TeamSheet.Footballer[] Squad)
{
    public const string CustomClubCode = "Default";
    public const int WorstRanking = 45;

    private const int CommonestFreq = 9;

    /// <summary>The span of skin and hair colours that a team's players are drawn from.</summary>
    public enum LookRange
    {
        Fair,
        Olive,
        Tan,
        Dark,
        East,
        Mixed,
    }

    /// <summary>Numbered as the club editor numbers its swatches' classes.</summary>
    public enum KitClass
    {
        Light = 0,
        Dark = 1,
        Blue = 2,
        Red = 3,
        Green = 4,
        Yellow = 10,
    }

    public static IReadOnlyList<TeamSheet> All => field ??= ReadAll();

    private static TeamSheet[] ReadAll()
    {
        ILookup<string, Footballer> squads = TableRow.ReadAll("data/teams/footballers.txt").ToLookup(
            row => row.Text(0),
            row => new Footballer(row.Text(1), row.Text(2), row.Name<Stickers.Rarity>(3), row.Number(4, 0, CommonestFreq)));
        return [.. TableRow.ReadAll("data/teams/teams.txt").Select(row => Read(row, [.. squads[row.Text(0)]]))];
    }

    private static TeamSheet Read(TableRow row, Footballer[] squad) => new(
        row.Text(0),
        row.Number(1, 1, WorstRanking),
        row.Name<TeamSetup.Formations>(2, prefix: "Formation_"),
        row.Name<LookRange>(3),
        row.Name<Stickers.Rarity>(4),
        row.Name<Stickers.Rarity>(4, word: 1),
        row.Name<KitClass>(5),
        ReadStrip(row, 6),
        ReadStrip(row, 7),
        ReadStrip(row, 8),
        squad.Length == TeamLineup.numStarting ? squad : throw row.Fault($"the team has {squad.Length} footballers"));

    private static Strip ReadStrip(TableRow row, int cell) =>
        new(row.Name<TeamSetup.StripPattern>(cell), [.. Enumerable.Range(1, 4).Select(word => row.HexColour(cell, word))]);

    /// <summary>A pattern with the colours of the shirt, its second colour, the shorts and the socks.</summary>
    public sealed record Strip(TeamSetup.StripPattern Pattern, Colour[] Colours);

    /// <summary>A footballer's name and card.</summary>
    public sealed record Footballer(string GivenName, string FamilyName, Stickers.Rarity Rarity, int Freq);
}
