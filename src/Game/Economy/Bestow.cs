/*
 * Draws prizes from a generator whose whole state is a seed and a count of draws. Init seeds it
 * from the device and then lets Load replace that with the saved pair, writing a new record if
 * none can be read. Each counted draw goes through Counted, which advances the count and saves, so
 * a later Load can replay to the same position. Init has to run before the first draw, or the
 * sequence starts from the zero seed of the field.
 */
using System.Globalization;

namespace Fieldora;

/// <summary>
/// A prize generator whose seed and position are saved, so that its sequence follows the save from device to device.
/// </summary>
public static class Bestow
{
    private const string version = "BSTW0";
    private const char dataDelim = ',';
    private const uint SeedSalt = 0x00F1E1D0;

    /// <summary>Loading replays every draw, so a count that no play could reach is taken as damage.</summary>
    private const ulong MaxCalls = 10_000_000;

    private static ulong randSeed;
    private static ulong randCalls;
    private static Rand.RandClass rand = new(0);

    /// <summary>
    /// The OR sets the salt's bits in every result, so the seed is never zero.
    /// </summary>
    public static ulong CalcRandSeedForUser() => unchecked((ulong)Helper.GenerateHash(Device.Id.ToCharArray())) | SeedSalt;

    public static void Init()
    {
        Seed(CalcRandSeedForUser(), 0);
        if (!Load())
        {
            Save();
        }
    }

    public static bool Load()
    {
        // The first field must equal the version constant; further fields after the count are
        // ignored. Seed is reached only when all checks pass, so a bad record leaves the current
        // generator as it was.
        if (CloudPrefs.BestowData.Split(dataDelim) is [version, string seedText, string callsText, ..]
            && ulong.TryParse(seedText, CultureInfo.InvariantCulture, out ulong seed)
            && ulong.TryParse(callsText, CultureInfo.InvariantCulture, out ulong calls)
            && calls <= MaxCalls)
        {
            Seed(seed, calls);
            return true;
        }

        CloudPrefs.KeepDamaged(CloudPrefs.BestowSlot);
        return false;
    }

    public static void Save()
    {
        // While a cloud restore is pending, nothing is written over the stored record.
        if (!CloudPrefs.PendingRestoredFromCloud)
        {
            CloudPrefs.BestowData = string.Create(CultureInfo.InvariantCulture, $"{version},{randSeed},{randCalls}");
        }
    }

    public static void OnNewCloudValues() => Load();

    /// <summary>
    /// An empty range returns min without a draw, so neither the count nor the save changes.
    /// </summary>
    public static int RandInt(int min, int max) => min == max ? min : Counted(rand.RandomInt(min, max));

    public static ulong Rand64() => Counted(rand.Random64());

    public static void RandomPrizeSticker(ref int teamIndex, ref int stickerIndex) =>
        Stickers.RandomFreqSticker(Rand64(), Rand64(), ref teamIndex, ref stickerIndex);

    public static void RandomPrizeSticker(Stickers.Rarity rarity, ref int teamIndex, ref int stickerIndex) =>
        Stickers.RandomStickerForRarity(rarity, Rand64(), ref teamIndex, ref stickerIndex);

    private static void Seed(ulong seed, ulong calls)
    {
        randSeed = seed;
        rand = new Rand.RandClass(seed);
        // The loop counter is the field itself, so after a load with 3 calls three values are
        // discarded and randCalls is 3.
        for (randCalls = 0; randCalls < calls; randCalls++)
        {
            rand.Random32();
        }
    }

    private static T Counted<T>(T draw)
    {
        randCalls++;
        Save();
        return draw;
    }
}
