/*
 * Stores the player's balances in CloudPrefs as one comma-separated text: a version header, then a
 * number for each account in Denom order. Save writes that text and Load reads it back into the
 * shared account array. Load replaces the array only after the header and entry count pass, so a
 * refused record leaves the balances in memory as they were.
 */
using System.Globalization;

namespace Fieldora;

public sealed partial class Currency
{
    private const string RecordPrefix = "$$$";
    private const char Separator = ',';

    private static readonly Ver ver = new(RecordPrefix, 2);

    public static void Save()
    {
        // Writing during a pending cloud restore, or with no accounts, would overwrite the stored
        // record.
        if (!CloudPrefs.PendingRestoredFromCloud && account.Length > 0)
        {
            CloudPrefs.CurrencyData = string.Join(Separator, [ver.ID, .. account.Select(balance => balance.Digits())]);
        }
    }

    public static bool Load()
    {
        string record = CloudPrefs.CurrencyData;
        if (record.Length == 0)
        {
            return false;
        }

        string[] fields = record.Split(Separator);
        if (FindHeaderFault(fields) is { } fault)
        {
            ReportDamage(fault);
            return false;
        }

        account = new uint[(int)Denom._Max];
        for (int i = 1; i < fields.Length; i++)
        {
            // TryParse leaves 0 for an unreadable entry, so the other balances still load and the
            // result stays true.
            if (!uint.TryParse(fields[i], CultureInfo.InvariantCulture, out account[i - 1]))
            {
                ReportDamage($"Error parsing entry[{i}] {fields[i]}");
            }
        }

        GameOptions.HasPurchased |= HasCoinDoubler;
        return true;
    }

    /// <summary>
    /// Returns null when the record fits: version 2 needs 2 + 2 = 4 fields, the header and three
    /// balances.
    /// </summary>
    private static string? FindHeaderFault(string[] fields)
    {
        var fileVer = new Ver(RecordPrefix, fields[0]);
        if (!fileVer.IsValid)
        {
            return $"Invalid fileVer {fields[0]}/{ver.ID}";
        }

        if (fileVer.Number > ver.Number)
        {
            return $"Version mismatch {fields[0]}/{ver.ID}";
        }

        // Version 0 held one account, and each later version added one.
        return fields.Length == fileVer.Number + 2 ? null : "Entries count mismatch";
    }

    private static void ReportDamage(string fault)
    {
        Log.Error("Currency.load: " + fault);
        CloudPrefs.KeepDamaged(CloudPrefs.CurrencySlot);
    }
}
