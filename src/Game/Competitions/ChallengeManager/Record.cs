/*
 * Turns the progress arrays into one comma-separated text and back. Save writes the version, then
 * the words, then both sets of counters. load passes the split text to Read, which picks the
 * layout for the record's version, checks the number of fields, parses them all and only then
 * copies them into the live arrays. Those arrays must already have been sized by Init.
 */
using System.Globalization;

namespace Fieldora;

// The saved record: the version, the completion words, the success counters, the fail counters.
public sealed partial class ChallengeManager
{
    private const string verPrefix = "CH";
    private const int verNumber = 3;
    private const char dataDelim = ',';
    /// <summary>
    /// Fixed sizes, so version 2 records stay readable when the ladder's length changes.
    /// </summary>
    private const int Version2Words = 9;
    private const int Version2Challenges = 135;

    private static readonly Ver ver = new(verPrefix, verNumber);

    public static void Save()
    {
        if (!CloudPrefs.PendingRestoredFromCloud && !Intro.DebugBtn_NoLoadSave)
        {
            // This order must match the slices taken in Read.
            IEnumerable<ulong> numbers = challengeCompletion.Concat(successCounts.Concat(failCounts).Select(count => (ulong)count));
            CloudPrefs.ChallengesData =
                string.Join(dataDelim, [ver.ID, .. numbers.Select(NumberText.Digits)]);
        }
    }

    /// <summary>A record that cannot be read changes nothing.</summary>
    public static bool load(string data)
    {
        if (Intro.DebugBtn_NoLoadSave)
        {
            Restart(false);
            return false;
        }

        Log.Info("#<Challenge># ChallengeManager.load");
        if (data.Length == 0)
        {
            return false;
        }

        if (Read(data.Split(dataDelim)) is { } fault)
        {
            Log.Error("ChallengeManager.load: " + fault);
            // Reached only when Read found a fault, at which point the live arrays are still
            // unchanged.
            CloudPrefs.KeepDamaged(CloudPrefs.ChallengesSlot);
            return false;
        }

        CalcHighestCompletedChallenge();
        return true;
    }

    public static void OnNewCloudValues()
    {
        if (!Intro.DebugBtn_NoLoadSave && FEManager.CurrentScene != null && FEManager.CurrentMenu is not GameMenuChallenge)
        {
            // Clears the stars first, so none survive that the new record lacks, even if that
            // record is empty. The counters are kept unless the record overwrites them.
            Restart(false);
            load(CloudPrefs.ChallengesData);
        }
    }

    /// <summary>Adopts the record, or says what is wrong with it.</summary>
    private static string? Read(string[] fields)
    {
        var fileVer = new Ver(verPrefix, fields[0]);
        if (!fileVer.IsValid)
        {
            return $"Invalid fileVer {fields[0]}/{ver.ID}";
        }

        if (LayoutOf(fileVer.Number) is not var (numWords, numCounters))
        {
            return $"Version mismatch {fields[0]}/{ver.ID}";
        }

        // Version 2 expects 1 + 9 + 2 * 135 = 280 fields. Version 3 follows the current ladder, so
        // a version 3 record from a ladder of another length is refused.
        int expected = 1 + numWords + 2 * numCounters;
        if (fields.Length != expected)
        {
            return $"Entries count mismatch. verNumber={verNumber}, filever={fileVer.Number}, "
                + $"numEntries={fields.Length}, expectedNumEntries={expected}";
        }

        // The length check above keeps these slices in range. A counter above 65535 fails to parse
        // and rejects the whole record.
        if (Parse<ulong>(fields.AsSpan(1, numWords)) is not { } words
            || Parse<ushort>(fields.AsSpan(1 + numWords)) is not { } counters)
        {
            return "An entry is not a number";
        }

        Adopt(words, challengeCompletion);
        // Success counters fill the first half and fail counters the second. Version 1 has none,
        // so the live counters stay as they are.
        Adopt(counters[..numCounters], successCounts);
        Adopt(counters[numCounters..], failCounts);
        return null;
    }

    private static (int Words, int Counters)? LayoutOf(int version) => version switch
    {
        1 => (NumWords, 0),
        2 => (Version2Words, Version2Challenges),
        verNumber => (NumWords, NumChallenges),
        _ => null,
    };

    private static T[]? Parse<T>(ReadOnlySpan<string> fields)
        where T : struct, INumber<T>
    {
        var numbers = new T[fields.Length];
        for (int i = 0; i < fields.Length; i++)
        {
            if (!T.TryParse(fields[i], CultureInfo.InvariantCulture, out numbers[i]))
            {
                return null;
            }
        }

        return numbers;
    }

    /// <summary>
    /// Copies the overlap only: surplus stored values are dropped, and live elements past the
    /// stored end keep their values.
    /// </summary>
    private static void Adopt<T>(T[] stored, T[] live) => Array.Copy(stored, live, Math.Min(stored.Length, live.Length));
}
