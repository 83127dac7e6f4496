/*
 * Judges the challenge objectives and writes each verdict to ChallengeManager, which holds the
 * completion flags and the counters. Small helpers write a verdict only when their condition
 * holds, so an objective stays as it was until something settles it. Goals, bookings, shots and
 * the clock are judged as play goes on, while PreQuitMatch settles what depends on the final
 * score. RecordChallengeOutcome reads the flags back, so it has to come after the judging.
 */
using Objective = Fieldora.Challenge.eObjectiveType;

namespace Fieldora;

// The challenge objectives that the match controller judges.
public sealed partial class GameManager
{
    /// <summary>
    /// Tracker key for counts that belong to the side as a whole. Player ids and shirt numbers
    /// serve as keys elsewhere, so this value must stay outside their range.
    /// </summary>
    private const int WholeTeam = -1;
    /// <summary>
    /// Matches Objective1 to Objective3 of a challenge, which ChallengeManager addresses as 0 to 2.
    /// </summary>
    private const int ObjectiveCount = 3;

    /// <summary>
    /// The two completed bits are independent. An objective completed in this match and also
    /// earlier has the value 3, which equals neither named bit alone.
    /// </summary>
    [Flags]
    private enum ObjectiveOutcome
    {
        Open = 0,
        CompletedNow = 1,
        CompletedBefore = 2,
    }

    /// <summary>
    /// Counts from the start of the challenge, not from zero on the game clock, so a challenge that
    /// begins late still grants its full time.
    /// </summary>
    private float ChallengeTimePlayed => GameTimeRunningTotal - ChallengeStartGameTime;

    /// <summary>Fails the quick-goal objective once its time has run out.</summary>
    public void InPlayUpdate()
    {
        // A goal scored in time has already completed this objective. Without the check, the clock
        // would fail it again later in the match.
        if (IsChallenge && !ChallengeManager.ObjectiveCompleted(Objective.ScoreInUnderXSeconds))
        {
            // The exact opposite of the test in JudgeUserGoal: with a limit of 30, a goal at 29.9
            // completes the objective, and at 30 it fails.
            FailIf(Objective.ScoreInUnderXSeconds, ChallengeTimePlayed >= X(Objective.ScoreInUnderXSeconds));
        }
    }

    /// <summary>Judges the objectives that only the final whistle can settle.</summary>
    public void PreQuitMatch(ExitReason reason)
    {
        // After an abandoned match nothing is judged or recorded, and the objectives keep the
        // state they had.
        if (reason != ExitReason.MatchFinished)
        {
            return;
        }

        // Stays null outside a challenge. The score is then still judged, with a head start of 0,
        // but no outcome is recorded.
        Challenge? challenge = IsChallenge ? ChallengeManager.ActiveChallenge : null;
        // A training camp completes its three objectives just by being played to the end.
        // JudgeFinalScore cannot undo this, since it only ever completes.
        if (challenge is { MatchType: Challenge.eMatchType.TrainingCamp })
        {
            CompleteIf(challenge.Objective1.ObjectiveType, true);
            CompleteIf(challenge.Objective2.ObjectiveType, true);
            CompleteIf(challenge.Objective3.ObjectiveType, true);
        }

        JudgeFinalScore(Globals.userTeam.score, Globals.cpuTeam.score, challenge?.CpuStartScore ?? 0);
        if (challenge != null)
        {
            RecordChallengeOutcome(challenge);
        }
    }

    /// <summary>
    /// For a final score this is the user's goals and Y the goals conceded. For shirt number goals
    /// it is the goals needed and Y the shirt.
    /// </summary>
    private static int X(Objective objective) => ChallengeManager.ObjectiveX(objective);

    private static int Y(Objective objective) => ChallengeManager.ObjectiveY(objective);

    /// <summary>
    /// A false condition writes nothing, so it never fails an objective. Use FailIf for that.
    /// </summary>
    private static void CompleteIf(Objective objective, bool condition)
    {
        if (condition)
        {
            ChallengeManager.SetObjectiveCompleted(objective, true);
        }
    }

    private static void FailIf(Objective objective, bool condition)
    {
        if (condition)
        {
            ChallengeManager.SetObjectiveCompleted(objective, false);
        }
    }

    /// <summary>Counts one more towards an objective, and completes it when that is enough.</summary>
    private static void CountTowards(Objective objective, int tracker = WholeTeam)
    {
        // The count is raised before the comparison, so with a target of 3 the third call
        // completes the objective.
        ChallengeManager.IncrObjectiveTracker(objective, 1, tracker);
        ChallengeManager.SetObjectiveCompleted_IfTrackerGEThanX(objective, tracker, true);
    }

    /// <summary>
    /// Counts the player slots whose rank is set and holds that number against both limits. The
    /// limits are inclusive: with 5 cards and a limit of 5, either objective is completed.
    /// </summary>
    private static void JudgeCardsFielded()
    {
        // A card stays a card when upgrades have used up its copies.
        int cards = Enumerable.Range(0, Stickers.NumPlayerStickers)
            .Count(slot => Stickers.Rank(Globals.userTeam.countryIndex, slot, false, false) != Stickers.unsetUserRank);
        CompleteIf(Objective.UseXOrMoreStickers, cards >= X(Objective.UseXOrMoreStickers));
        CompleteIf(Objective.UseXOrLessStickers, cards <= X(Objective.UseXOrLessStickers));
    }

    private static void JudgeUserBooking()
    {
        ChallengeManager.SetObjectiveCompleted(Objective.DoNotReceiveACard, false);
        ChallengeManager.IncrObjectiveTracker(Objective.ReceiveXCardsOrLess, 1, WholeTeam);
        // Fails only above the limit: with a limit of 2, the second card is still allowed and the
        // third fails it. Completion waits for the final whistle, as another card may follow.
        ChallengeManager.SetObjectiveCompleted_IfTrackerGThanX(Objective.ReceiveXCardsOrLess, WholeTeam, false);
    }

    /// <summary>Marks the kick just ordered as a dead-ball shot, which counts for the objectives when it is the user's.</summary>
    private static void NoteDeadBallShot(Player taker)
    {
        // Set for either side, while the user flag below is for the user's side alone.
        // JudgeUserGoal reads that flag to decide whether a goal was also a shot on target.
        Ball.DeferClearInKickTo.LastKickWasPenalty = true;
        if (taker.teamThis.controller != ControllerTypes.CPU)
        {
            CountTowards(Objective.ShootXTimes);
            Ball.DeferClearInKickTo.LastKickWasUserShotOnGoal = true;
        }
    }

    /// <summary>
    /// Only fails objectives, because a later goal can still change the result. For a target of
    /// 2-1, a score of 1-1 stays open, but 3-0 fails at once since goals are not taken back.
    /// </summary>
    private static void JudgeScoreline(bool cpuScored)
    {
        int conceded = Globals.cpuTeam.score;
        FailIf(
            Objective.WinTheMatchWithScoreOfXY,
            Globals.userTeam.score > X(Objective.WinTheMatchWithScoreOfXY) || conceded > Y(Objective.WinTheMatchWithScoreOfXY));
        FailIf(Objective.DoNotConcedeAGoal, cpuScored);
        // Tied to a CPU goal, so that a head start which already reaches the limit does not fail
        // the objective when the user scores.
        FailIf(Objective.ConcedeLessThanXGoals, cpuScored && conceded >= X(Objective.ConcedeLessThanXGoals));
    }

    private static void JudgeFinalScore(int scored, int conceded, int cpuHeadStart)
    {
        bool won = scored > conceded;
        CompleteIf(Objective.WinTheMatch, won);
        CompleteIf(
            Objective.WinTheMatchWithScoreOfXY,
            won && scored == X(Objective.WinTheMatchWithScoreOfXY) && conceded == Y(Objective.WinTheMatchWithScoreOfXY));
        // Goals the CPU was given at the start do not count as conceded: starting and ending on 2
        // completes this. The next objective compares the whole score, head start included.
        CompleteIf(Objective.DoNotConcedeAGoal, conceded <= cpuHeadStart);
        CompleteIf(Objective.ConcedeLessThanXGoals, conceded < X(Objective.ConcedeLessThanXGoals));
        // Upper limits can be confirmed only now, when nothing more can be added. A count of zero
        // passes too.
        ChallengeManager.SetObjectiveCompleted_IfTrackerLEThanX(Objective.ReceiveXCardsOrLess, WholeTeam, true);
        ChallengeManager.SetObjectiveCompleted_IfTrackerLEThanX(Objective.UseXPassesOrLess, WholeTeam, true);
        ChallengeManager.SetObjectiveCompleted_IfTrackerLEThanX(Objective.UseXThroughBallsOrLess, WholeTeam, true);
    }

    private static ObjectiveOutcome OutcomeOf(int objective) =>
        (ChallengeManager.ActiveObjectiveCompleted(objective) ? ObjectiveOutcome.CompletedNow : 0)
        | (ChallengeManager.WasActiveObjectiveAlreadyCompleted(objective) ? ObjectiveOutcome.CompletedBefore : 0);

    private void JudgeUserGoal(Player scorer, bool walkedIn)
    {
        CountTowards(Objective.ScoreXGoals);
        // The scorer's id is the key, so each player has a tally of his own and two players with
        // one goal each do not add up to two.
        CountTowards(Objective.ScoreXGoalsWithTheSamePlayer, scorer.id);
        CompleteIf(Objective.ScoreInUnderXSeconds, ChallengeTimePlayed < X(Objective.ScoreInUnderXSeconds));
        CompleteIf(Objective.ScoreAGoalWithADefender, scorer.formationPlrType == PlayerSetup.PlayerTypes.Defender);
        CompleteIf(Objective.ScoreAGoalWithAMidfielder, scorer.formationPlrType == PlayerSetup.PlayerTypes.Midfielder);
        CompleteIf(Objective.ScoreAGoalWithAStriker, scorer.formationPlrType == PlayerSetup.PlayerTypes.Forward);
        if (scorer.setup.shirtNumber == Y(Objective.ScoreXGoalsWithShirtNumberY))
        {
            CountTowards(Objective.ScoreXGoalsWithShirtNumberY, scorer.setup.shirtNumber);
        }

        if (walkedIn || Ball.DeferClearInKickTo.LastKickWasUserShotOnGoal)
        {
            CountTowards(Objective.GetXShotsOnTarget);
        }

        // CountTowards would not fit, because the target is a number of players and not of goals.
        // With a target of 3, goals by ids 4, 4 and 9 leave two trackers above zero, and a goal by
        // 7 then completes it.
        ChallengeManager.IncrObjectiveTracker(Objective.ScoreWithXDifferentPlayers, 1, scorer.id);
        int scorers = Enumerable.Range(0, SideSize)
            .Count(id => ChallengeManager.ObjectiveTracker(Objective.ScoreWithXDifferentPlayers, id) > 0);
        CompleteIf(Objective.ScoreWithXDifferentPlayers, scorers >= X(Objective.ScoreWithXDifferentPlayers));
    }

    private void RecordChallengeOutcome(Challenge challenge)
    {
        ObjectiveOutcome[] outcomes = [.. Enumerable.Range(0, ObjectiveCount).Select(OutcomeOf)];
        // HasFlag also accepts an objective that had been completed before, so a repeated success
        // counts as a success here.
        ChallengeManager.IncrementOutcomeCount(
            challenge.Hash, outcomes.Any(outcome => outcome.HasFlag(ObjectiveOutcome.CompletedNow)));
        PostChallengeCompleted(challenge, outcomes);

        float before = GameOptions.WinRating;
        // Contains compares the whole value, so only an objective completed for the first time can
        // raise the rating. The sign of the challenge's rating is ignored: -0.7 lifts a rating of
        // 0.6 to 0.7.
        if (outcomes.Contains(ObjectiveOutcome.CompletedNow) && Math.Abs(challenge.WinRating) > before)
        {
            GameOptions.WinRating = Math.Abs(challenge.WinRating);
            Report(Anal.Event.Challenge_WinRatingIncrease, () =>
                [("From", before), ("To", GameOptions.WinRating), ("Active", ChallengeManager.ActiveWinRating)]);
        }
    }
}
