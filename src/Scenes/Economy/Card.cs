using System.Globalization;

namespace Fieldora.Scenes;

/// <summary>A national player as the economy's tables name him: "BRA:9" is a team's code and a place in its squad.</summary>
internal sealed record Card(string Code, int Team, int Slot, Stickers.Rarity Rarity)
{
    public int Reward => Gacha2.EncodeReward(Team, Slot);

    public static Card Read(TableRow row, string name) =>
        name.Split(':') is [string code, string place]
        && Countries.GetNationByCodeName(code) is { } country
        && int.TryParse(place, CultureInfo.InvariantCulture, out int slot)
        && slot is >= 0 and < Stickers.NumPlayerStickers
            ? new Card(code, country.index, slot, TeamSheet.All.First(sheet => sheet.Code == code).Squad[slot].Rarity)
            : throw row.Fault($"\"{name}\" is not a national player");

    public static IEnumerable<Card> ReadList(TableRow row, int cell) =>
        row.Text(cell).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => Read(row, name));

    /// <summary>Whether a word of a table is this card's name, rarity or position.</summary>
    public bool Matches(string word) =>
        word == $"{Code}:{Slot}"
        || word == Rarity.ToString()
        || (Enum.TryParse(word, out PlayerSetup.PlayerTypes type) && type == PlayerSetup.PlayerTypeForPositionInd(Slot, false));
}
