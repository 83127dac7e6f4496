/*
 * Maps the player's own club to three keys of the options record: its country data, its player
 * names and its boots colour. Data puts these fields in its list, so their texts are checked first
 * and set later with the rest. Adopting a country updates both the country table and the team, if
 * that is loaded. Names and boots only reach the players through DressPlayers, which must
 * therefore run after both have been set.
 */
using System.Globalization;
using static Fieldora.Countries;

namespace Fieldora;

public sealed partial class GameOptions
{
    /// <summary>The keys of the record that describe the player's own club.</summary>
    private static class CustomClub
    {
        public const string CountryKey = "userCountryDataStr";
        public const string NamesKey = "userPlayerNames";

        private const string BootsKey = "userBootsColour_new";
        private const int ChannelDigits = 3;

        public static RecordField CountryField => RecordField.Of(CountryKey, WriteCountry, ParseCountry, Adopt);

        public static RecordField NamesField =>
            RecordField.Of(NamesKey, () => userPlayerNamesStr, CheckNames, names => userPlayerNamesStr = names);

        public static RecordField BootsField => RecordField.Of(BootsKey, WriteBoots, ParseBoots, colour => userBootsColour = colour);

        /// <summary>A record leaves the club out when it is the default one, which may not be the one in memory.</summary>
        public static void ResetToDefault()
        {
            // WriteCountry gives null when the club in memory is already the default, and then
            // nothing needs replacing.
            if (WriteCountry() != null)
            {
                Adopt(new CountryData(DefaultCustomCountryDataStr));
            }
        }

        public static void DressPlayers()
        {
            if (TeamsStore.GetTeam(customTeamIndex) is not { } team)
            {
                return;
            }

            // Zip pairs players and names by position and stops at the shorter list, so surplus
            // names are ignored and players beyond the last name keep what they have.
            foreach ((Player player, string name) in team.allPlayers.Zip(userPlayerNamesStr.Split(PlayerNameSeparator)))
            {
                player.setup.plrName = name;
                player.setup.boots = userBootsColour;
            }
        }

        /// <summary>
        /// Null makes ToDic leave the key out. The default text is passed through CountryData as
        /// well, so that both sides are compared in the form that GetDataString gives.
        /// </summary>
        private static string? WriteCountry() =>
            userCountryData.GetDataString() is var text && text != new CountryData(DefaultCustomCountryDataStr).GetDataString()
                ? text
                : null;

        /// <summary>
        /// A text that yields no code name is refused here, before anything is changed.
        /// </summary>
        private static CountryData ParseCountry(string text) =>
            new CountryData(text) is { codeName.Length: > 0 } club ? club : throw RecordField.Bad(CountryKey, text);

        private static void Adopt(CountryData club)
        {
            // The rank in memory is carried over to the new club, and this must happen before
            // ReplaceData puts that club in the table.
            club.baseRank = userCountryData.baseRank;
            ReplaceData(customTeamIndex, club);
            if (TeamsStore.GetTeam(customTeamIndex) is { } team)
            {
                team.shortTeamName = club.codeName;
                team.teamName = team.setup.id = team.setup.teamName = club.name;
            }
        }

        private static string CheckNames(string names) =>
            names.Split(PlayerNameSeparator).Length >= Stickers.NumPlayerStickers ? names : throw RecordField.Bad(NamesKey, names);

        /// <summary>
        /// Writes three digits for each channel, so bytes of 24, 16 and 24 give "024016024". The
        /// zeros in front matter, as ParseBoots cuts the text at fixed places.
        /// </summary>
        private static string WriteBoots()
        {
            float[] channels = [userBootsColour.R, userBootsColour.G, userBootsColour.B];
            return string.Concat(
                channels.Select(channel => CountryData.ColourSet.ToByte(channel).ToString("D3", CultureInfo.InvariantCulture)));
        }

        /// <summary>
        /// Reads digits 0-2, 3-5 and 6-8 as red, green and blue, and always sets full alpha. A
        /// group that is no byte, such as "300", counts as 0, but a text shorter than nine
        /// characters is refused. Characters after the ninth are ignored.
        /// </summary>
        private static Colour ParseBoots(string text)
        {
            byte Channel(int index) =>
                byte.TryParse(text.AsSpan(index * ChannelDigits, ChannelDigits), CultureInfo.InvariantCulture, out byte value)
                    ? value
                    : default;

            return text.Length >= 3 * ChannelDigits
                ? new Colour32(Channel(0), Channel(1), Channel(2), byte.MaxValue)
                : throw RecordField.Bad(BootsKey, text);
        }
    }
}
