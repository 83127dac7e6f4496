using System.Collections;

namespace Fieldora;

// The live report of a simulated match. The result is decided and saved before it begins; the report only reveals it.
public abstract partial class WorldCupMenuBase
{
    /// <summary>The last part of a goal's pause is blank, so that two goals in a row read as two.</summary>
    private const float GoalMessageGap = 0.2f;

    public float simBaseDuration = 6f;
    public float simGoalDuration = 2f;

    public static bool SimulateInProgress { get; private set; }

    // The stake is paid and the result saved by now, so a winning bet must not depend on the report being watched.
    protected override void OnAppQuit()
    {
        if (SimulateInProgress)
        {
            SettleBet(tourny.CurrentMatch()!);
        }
    }

    private IEnumerator SimulateCurrentMatch()
    {
        SetSimulating(true);
        buttonFastForward.Enable(false);
        hideBetGrids();
        PayStake();
        AudioEvents.Post("Sim/MatchBegin");
        ShowButtons(null);
        ShowSimDialog(true);
        ShowHeading("", TournamentInk.Plain);
        currMatchLine2Txt.SetVisible(false);

        Tournament.Match match = tourny.SimulateCurrentMatch()!;
        yield return Report(match);

        ShowSimDialog(false);
        Refresh(!IsLeague);
        AudioEvents.Post("Sim/MatchEnd");
        SettleBet(match);
        SetSimulating(false);
    }

    private void SetSimulating(bool simulating)
    {
        SimulateInProgress = simulating;
        buttonBack.Enable(!simulating);
    }

    private IEnumerator Report(Tournament.Match match)
    {
        int[] scores = [0, 0];
        int shownMinute = -1;
        int goalIndex = 0;
        ShowScores(scores);
        for (float matchTime = 0f; shownMinute < Tournament.MatchMinutes; matchTime += MinutesThisFrame())
        {
            int minute = Math.Min((int)matchTime, Tournament.MatchMinutes);
            if (minute != shownMinute)
            {
                UIHelp.SetText(matchTimeTxt, (shownMinute = minute).Digits());
            }

            while (goalIndex < match.goals.Length && minute >= Math.Min(match.goals[goalIndex].time, Tournament.MatchMinutes))
            {
                yield return AnnounceGoal(match, match.goals[goalIndex++], scores);
            }

            yield return null;
        }
    }

    private float MinutesThisFrame() => Tournament.MatchMinutes / simBaseDuration * Clock.DeltaTime;

    private IEnumerator AnnounceGoal(Tournament.Match match, Tournament.Match.Goal goal, int[] scores)
    {
        AudioEvents.Post("Sim/GoalScored");
        scores[goal.teamIndex]++;
        ShowScores(scores);
        string key = goal.playerIndex < 0 ? "TXT_SimDialog_[OWN GOAL FOR]" : "TXT_SimDialog_[GOAL FOR]";
        ShowHeading(_Global.TextMsg(key, match.TeamName(goal.teamIndex), goal.playerName, goal.time), TournamentInk.Gold);
        yield return Wait.Seconds(simGoalDuration - GoalMessageGap);
        ShowHeading("", TournamentInk.Plain);
        yield return Wait.Seconds(GoalMessageGap);
    }

    private void ShowScores(int[] scores)
    {
        UIHelp.SetText(currScoreTxts[0], scores[0].Digits());
        UIHelp.SetText(currScoreTxts[1], scores[1].Digits());
    }
}
