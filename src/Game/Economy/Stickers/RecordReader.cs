/*
 * Parses the split record in two steps that must run in order: ReadRows fills the scratch table,
 * then ReadLevels returns the upgrade levels, consulting that table. The constructor first settles
 * the version and checks the number of entries against the layout of that version, so later index
 * arithmetic can rely on it. Structural damage and bad numbers raise exceptions that make the
 * caller drop the scratch table, while a row with an unexpected header is only logged and the
 * reading goes on.
 */
using System.Globalization;

namespace Fieldora;

public static partial class Stickers
{
    /// <summary>
    /// Reads a saved collection of any supported version into a scratch table; a damaged one raises a format error.
    /// </summary>
    private sealed class RecordReader
    {
        private const int OldestVersion = 17;
        private const int VersionWithFewerNations = 18;
        private const int VersionWithByteRanks = 19;
        private const int FirstVersionWithLevels = 21;
        private const int VersionWithBothUnsetMarkers = 22;
        private const int FixedLevelCount = 70;
        /// <summary>
        /// One header, then a held and a purchased count for each card: 1 + 2 × 14 = 29 entries.
        /// </summary>
        private const int RowLength = 1 + (2 * numStickersPerTeam);

        private readonly string[] entries;
        private readonly ushort[,,] table;
        private readonly int version;
        private readonly int missingNations;

        public RecordReader(string[] entries, ushort[,,] table)
        {
            this.entries = entries;
            this.table = table;
            version = ReadVersion(entries[0]);
            // Records of version 18 have two nation rows fewer than the table, which shifts their
            // club rows and their levels.
            missingNations = version == VersionWithFewerNations ? 2 : 0;
            int expected = LevelsStart + (version < FirstVersionWithLevels ? 0 : 1 + ExpectedLevelCount());
            if (entries.Length != expected)
            {
                throw new FormatException(
                    $"Entries count mismatch. verNumber={ver.Number}, filever={version}, " +
                    $"numEntries={entries.Length}, expectedNumEntries={expected}");
            }
        }

        private int RowCount => table.GetLength(0) - missingNations;

        /// <summary>
        /// Entry 0 is the version id. With 30 nations there are 32 rows, so the levels start at 1 +
        /// 32 × 29 = 929, where their count stands.
        /// </summary>
        private int LevelsStart => 1 + (RowCount * RowLength);

        public void ReadRows()
        {
            for (int position = 0; position < RowCount; position++)
            {
                int start = 1 + (position * RowLength);
                if (TargetRow(position, entries[start]) is { } row)
                {
                    ReadRow(row, start + 1);
                }
            }

            EmptyImpossibleSlots();
        }

        /// <summary>The upgrade levels, or null for a version that has none.</summary>
        public byte[]? ReadLevels()
        {
            if (version < FirstVersionWithLevels)
            {
                return null;
            }

            int count = byte.Parse(entries[LevelsStart], CultureInfo.InvariantCulture);
            // The constructor assumes 70 levels for versions 21 to 23 whatever count they state,
            // so a larger stated count is caught here.
            if (LevelsStart + count >= entries.Length)
            {
                throw new FormatException($"Level count {count} runs past the end of the record");
            }

            byte[] levels = NewLevels(count);
            // Version 21 has levels, but they are not taken over: every level stays unset.
            for (int i = 0; i < count && version > FirstVersionWithLevels; i++)
            {
                byte level = byte.Parse(entries[LevelsStart + 1 + i], CultureInfo.InvariantCulture);
                // A card with copies but no level is unlocked at level 0.
                levels[i] = level == unsetUserRank2 && HoldsCopiesOf(i) ? (byte)0 : level;
            }

            return levels;
        }

        private static int ReadVersion(string id)
        {
            var fileVer = new Ver(RecordPrefix, id);
            if (!fileVer.IsValid)
            {
                throw new FormatException($"Invalid fileVer {id}/{ver.ID}");
            }

            return fileVer.Number >= OldestVersion && fileVer.Number <= ver.Number
                ? fileVer.Number
                : throw new FormatException($"Version mismatch {id}/{ver.ID}");
        }

        /// <summary>The current version gives its own count, so that the catalogue can grow without voiding saves.</summary>
        private int ExpectedLevelCount() =>
            version < ver.Number ? FixedLevelCount
            : byte.TryParse(entries.ElementAtOrDefault(LevelsStart), CultureInfo.InvariantCulture, out byte count) ? count
            : rank2s.Length;

        private int? TargetRow(int position, string header)
        {
            // In a version 18 record read with 32 nations, position 30 gives 30 + 2 - 32 = 0, the
            // first club row.
            int clubRow = position + missingNations - numTeams;
            if (clubRow < 0)
            {
                // Nations are matched by code name and not by position; an unknown one yields
                // null, and ReadRows passes over its row.
                return Countries.GetNationByCodeName(header)?.index ?? Complain("Team not found for entry " + header, null);
            }

            return header == ClubRowPrefix + clubRow
                ? numTeams + clubRow
                : Complain("Unexpected sticker remap section header " + header, position);
        }

        /// <summary>
        /// Reports a fault that does not stop the load. The fallback decides what becomes of the
        /// row: null skips it, a number has it read all the same.
        /// </summary>
        private static int? Complain(string fault, int? fallbackRow)
        {
            Log.Error("Stickers.load: " + fault);
            CloudPrefs.KeepDamaged(CloudPrefs.StickersSlot);
            return fallbackRow;
        }

        private void ReadRow(int row, int start)
        {
            for (int card = 0; card < numStickersPerTeam; card++)
            {
                ushort held = ushort.Parse(entries[start + (2 * card)], CultureInfo.InvariantCulture);
                ushort purchased = ushort.Parse(entries[start + (2 * card) + 1], CultureInfo.InvariantCulture);
                // Only versions 19 and 22 use the old marker; in other versions the same number is
                // taken as a count of copies.
                bool isOldMarker =
                    held == (ushort)RankVal.Unset_OLD && version is VersionWithByteRanks or VersionWithBothUnsetMarkers;
                table[row, card, Held] = isOldMarker ? unsetUserRank : held;
                // The purchased count of version 17 is discarded, though it must still parse as a
                // number.
                table[row, card, Purchased] = version == OldestVersion ? (ushort)0 : purchased;
            }
        }

        /// <summary>
        /// A club slot is a pair, the team in one row and the card in the other. If either is out
        /// of range both are emptied, so that no slot is left half filled.
        /// </summary>
        private void EmptyImpossibleSlots()
        {
            for (int slot = 0; slot < NumPlayerStickers; slot++)
            {
                if (table[SourceTeamRow, slot, Held] >= numTeams || table[SourceCardRow, slot, Held] >= NumPlayerStickers)
                {
                    table[SourceTeamRow, slot, Held] = table[SourceCardRow, slot, Held] = unsetUserRank;
                }
            }
        }

        /// <summary>
        /// Looks in the scratch table, not the live one. Without a store, or beyond the end of the
        /// catalogue, the answer is false.
        /// </summary>
        private bool HoldsCopiesOf(int collectable) =>
            ShopManager.Store?.collectablePlayers.ElementAtOrDefault(collectable) is { } player
            && table[player.teamIndex, player.playerIndex, Held] is not (0 or unsetUserRank);
    }
}
