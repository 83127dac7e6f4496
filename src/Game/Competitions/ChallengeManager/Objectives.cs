/*
 * Tracks how the current match stands against the active challenge's objectives. Callers add to
 * counters by kind of objective; the conditional setters compare a counter with the objective's X
 * and, if the test holds, call SetObjectiveCompleted, which redraws the star and stores the flag.
 * SetupChallenge first clears counters and flags and takes a snapshot of the stars already saved,
 * so that a new star can be told from an old one. OnMatchCompleted turns the flags into saved
 * bits. All of this state is static and lasts until the next reset.
 */
using static Fieldora.Challenge;

namespace Fieldora;

// Counts and flags for every kind of objective. Matches feed them whether or not a challenge is being played.
public sealed partial class ChallengeManager
{
    private const int NumKinds = (int)eObjectiveType._Max;

    /// <summary>The side's total, then one count for each player or shirt number.</summary>
    private const int TrackerColumns = 21;

    /// <summary>
    /// Column plrIndex + 1 holds a player's count, so valid indexes run from -1 to 19. Adding to a
    /// player does not raise the side's total in column 0; a caller that needs both must add twice.
    /// </summary>
    private static readonly int[,] objectiveTracker = new int[NumKinds, TrackerColumns];
    private static readonly bool[] activeObjectivesPriorCompletion = new bool[BitsPerChallenge];

    private static bool[] objectiveCompleted = StartingFlags();

    /// <summary>How one of the HUD's stars is drawn.</summary>
    public enum StarStates
    {
        NotAchieved,
        Achieved,
        Failed,
    }

    public static void ResetObjectiveTracker()
    {
        Array.Clear(objectiveTracker);
        // Some flags start as true, so the array is rebuilt rather than cleared.
        objectiveCompleted = StartingFlags();
    }

    public static void SetActiveObjectivesPriorCompletion()
    {
        for (int bit = 0; bit < BitsPerChallenge; bit++)
        {
            activeObjectivesPriorCompletion[bit] = ActiveChallenge != null && IsSavedObjectiveCompleted(ActiveChallenge.Hash, bit);
        }
    }

    /// <summary>
    /// Stars saved by the last attempt now count as already held, so IsNewlyCompleted does not
    /// report them again. Counters and flags are not touched.
    /// </summary>
    public static void OnRetry() => SetActiveObjectivesPriorCompletion();

    /// <summary>A player index of -1 stands for the whole side.</summary>
    public static int IncrObjectiveTracker(eObjectiveType objectiveType, int incr, int plrIndex) =>
        objectiveTracker[(int)objectiveType, plrIndex + 1] += incr;

    public static int ObjectiveTracker(eObjectiveType objectiveType, int plrIndex) =>
        objectiveTracker[(int)objectiveType, plrIndex + 1];

    public static bool ObjectiveCompleted(eObjectiveType objectiveType) => objectiveCompleted[(int)objectiveType];

    /// <summary>
    /// The flag belongs to the kind, so two objectives of one kind in a challenge would share it.
    /// </summary>
    public static bool ActiveObjectiveCompleted(int objInd) =>
        ActiveChallenge != null && ObjectiveCompleted(ActiveChallenge.GetObjective(objInd).ObjectiveType);

    public static bool WasActiveObjectiveAlreadyCompleted(int objInd) =>
        objInd is >= 0 and < BitsPerChallenge && activeObjectivesPriorCompletion[objInd];

    /// <summary>Whether the result that has just been saved is the first to complete an objective.</summary>
    public static bool IsNewlyCompleted(int objInd) =>
        ActiveChallenge is { } chal && IsSavedObjectiveCompleted(chal.Hash, objInd) && !WasActiveObjectiveAlreadyCompleted(objInd);

    public static int ActiveObjectiveIndex(eObjectiveType objectiveType)
    {
        // Without an active challenge the comparison with null is false, so the loop is skipped
        // and the result is -1.
        for (int index = 0; index < ActiveChallenge?.Objectives.Length; index++)
        {
            if (ActiveChallenge.GetObjective(index).ObjectiveType == objectiveType)
            {
                return index;
            }
        }

        return -1;
    }

    public static Objective? ActiveObjective(eObjectiveType objectiveType) =>
        ActiveObjectiveIndex(objectiveType) is >= 0 and int index ? ActiveChallenge!.GetObjective(index) : null;

    public static bool IsActiveObjective(eObjectiveType objectiveType) => ActiveObjectiveIndex(objectiveType) >= 0;

    public static int ObjectiveX(eObjectiveType objectiveType) => ActiveObjective(objectiveType)?.X ?? -1;

    public static int ObjectiveY(eObjectiveType objectiveType) => ActiveObjective(objectiveType)?.Y ?? -1;

    public static void SetObjectiveCompleted(eObjectiveType objectiveType, bool completed)
    {
        int index = ActiveObjectiveIndex(objectiveType);
        if (index >= 0 && Globals.hud != null)
        {
            // Must be read before the flag is overwritten below. A first completion gives
            // (Achieved, false) and a repeated one (Achieved, true); losing a star that was held
            // gives Failed.
            bool was = ObjectiveCompleted(objectiveType) || WasActiveObjectiveAlreadyCompleted(index);
            (StarStates state, bool atOnce) =
                completed ? (StarStates.Achieved, was)
                : was || IsLostForGood(objectiveType) ? (StarStates.Failed, false)
                : (StarStates.NotAchieved, true);
            Globals.hud.SetChallengeStarState(index, state, atOnce);
        }

        objectiveCompleted[(int)objectiveType] = completed;
    }

    public static void SetObjectiveCompleted_IfTrackerGEThanX(eObjectiveType objectiveType, int plrIndex, bool completed) =>
        SetIf(BeyondX(objectiveType, plrIndex) >= 0, objectiveType, completed);

    public static void SetObjectiveCompleted_IfTrackerGThanX(eObjectiveType objectiveType, int plrIndex, bool completed) =>
        SetIf(BeyondX(objectiveType, plrIndex) > 0, objectiveType, completed);

    public static void SetObjectiveCompleted_IfTrackerLEThanX(eObjectiveType objectiveType, int plrIndex, bool completed) =>
        SetIf(BeyondX(objectiveType, plrIndex) <= 0, objectiveType, completed);

    /// <summary>Saves what a challenge that was played to the end has achieved.</summary>
    public static void OnMatchCompleted()
    {
        if (ActiveChallenge is not { } chal)
        {
            return;
        }

        foreach ((int index, Objective objective) in chal.Objectives.Index())
        {
            // A tutorial grants all its objectives just for being played to the end.
            SetIf(chal.IsTutorial, objective.ObjectiveType, true);
            if (ActiveObjectiveCompleted(index))
            {
                // Bits are only ever set here, so a worse replay cannot take back a star won
                // earlier.
                SetSavedObjectiveCompleted(chal.Hash, index, true);
            }
        }

        // Set even when no objective was met; it does not count as a star.
        SetSavedObjectiveCompleted(chal.Hash, FinishedBit, true);
        CalcHighestCompletedChallenge();
        Save();
    }

    private static bool[] StartingFlags() => [.. Enumerable.Range(0, NumKinds).Select(kind =>
        (eObjectiveType)kind is eObjectiveType.DoNotSlideTackle or eObjectiveType.DoNotFoulAnyPlayer
            or eObjectiveType.DoNotReceiveACard)];

    /// <summary>
    /// Consulted only when an objective is set to not completed: these kinds then show Failed even
    /// if the star was never held, while others go back to NotAchieved.
    /// </summary>
    private static bool IsLostForGood(eObjectiveType kind) => kind
        is eObjectiveType.WinTheMatchWithScoreOfXY or eObjectiveType.ScoreInUnderXSeconds or eObjectiveType.DoNotConcedeAGoal
        or eObjectiveType.ConcedeLessThanXGoals or eObjectiveType.UseXPassesOrLess or eObjectiveType.UseXThroughBallsOrLess
        or eObjectiveType.DoNotFoulAnyPlayer or eObjectiveType.ReceiveXCardsOrLess or eObjectiveType.DoNotReceiveACard;

    /// <summary>
    /// For a kind the active challenge lacks, X is -1: a count of 0 gives 1, so the GE and G tests
    /// pass and set the flag, but no star is redrawn.
    /// </summary>
    private static int BeyondX(eObjectiveType kind, int plrIndex) => ObjectiveTracker(kind, plrIndex) - ObjectiveX(kind);

    private static void SetIf(bool condition, eObjectiveType kind, bool completed)
    {
        if (condition)
        {
            SetObjectiveCompleted(kind, completed);
        }
    }
}
