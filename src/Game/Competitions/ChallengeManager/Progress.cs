/*
 * Holds the player's lasting progress, packed into 64-bit words, with separate win and loss
 * counters for each challenge. Reads and writes of a bit go through
 * challengeCompletionIndexAndMask, which turns a one-based hash and an objective index into a word
 * and a mask. Init must size the arrays before anything is loaded or counted.
 */
namespace Fieldora;

// What has ever been achieved: four bits and two counters for each challenge.
public sealed partial class ChallengeManager
{
    /// <summary>The bit after a challenge's objectives, set once it has been played to the end.</summary>
    public const int FinishedBit = 3;

    private const int BitsPerChallenge = 4;
    private const int BitsPerWord = 64;

    private static ulong[] challengeCompletion = [];
    private static ushort[] successCounts = [];
    private static ushort[] failCounts = [];

    public static ulong[] ChallengeCompletion { get => challengeCompletion; set => challengeCompletion = value; }

    /// <summary>
    /// For 135 challenges, 540 / 64 + 1 gives 9 words.
    /// </summary>
    private static int NumWords => BitsPerChallenge * NumChallenges / BitsPerWord + 1;

    public static (bool Valid, int Word, ulong Mask) challengeCompletionIndexAndMask(int hash, int objInd)
    {
        // Hash 18 with objective 2 gives 17 * 4 + 2 = 70, so word 1, bit 6. The sign test is
        // needed because -1 / 64 is 0, which would pass as word 0. An objInd above 3 would reach
        // the next challenge's bits.
        int bit = ChallengeIndexFromHash(hash) * BitsPerChallenge + objInd;
        return (bit >= 0 && bit / BitsPerWord < challengeCompletion.Length, bit / BitsPerWord, 1UL << (bit % BitsPerWord));
    }

    public static bool IsSavedObjectiveCompleted(int hash, int objInd) =>
        challengeCompletionIndexAndMask(hash, objInd) is (true, int word, ulong mask) && (challengeCompletion[word] & mask) != 0;

    public static bool IsSavedAnyObjectiveCompleted(int hash) =>
        IsSavedObjectiveCompleted(hash, 0) || IsSavedObjectiveCompleted(hash, 1) || IsSavedObjectiveCompleted(hash, 2);

    public static void SetSavedObjectiveCompleted(int hash, int objInd, bool compl)
    {
        if (challengeCompletionIndexAndMask(hash, objInd) is (true, int word, ulong mask))
        {
            challengeCompletion[word] = compl ? challengeCompletion[word] | mask : challengeCompletion[word] & ~mask;
        }
    }

    public static void IncrementOutcomeCount(int chalHash, bool success)
    {
        ref ushort count = ref (success ? successCounts : failCounts)[ChallengeIndexFromHash(chalHash)];
        // Stops at 65535 instead of wrapping to 0. Unlike the bit methods, a hash outside the
        // ladder throws here.
        count = ushort.CreateSaturating(count + 1);
    }

    public static int SuccessCount(int chalHash) => successCounts[ChallengeIndexFromHash(chalHash)];

    public static int FailCount(int chalHash) => failCounts[ChallengeIndexFromHash(chalHash)];

    /// <summary>Takes back every star; the counters stay.</summary>
    public static void Restart(bool save)
    {
        Array.Clear(challengeCompletion);
        if (save)
        {
            Save();
        }
    }

    private static void Init()
    {
        // Sizes come first because loading copies only as much as the live arrays can hold.
        Array.Resize(ref challengeCompletion, NumWords);
        Array.Resize(ref successCounts, NumChallenges);
        Array.Resize(ref failCounts, NumChallenges);
        // Reset before load, which raises it again from the record.
        HighestCompletedHash = 0;
        load(CloudPrefs.ChallengesData);
        ActiveChallenge = null;
    }
}
