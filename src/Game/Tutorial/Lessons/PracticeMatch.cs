/*
 * Runs a match as three stages: sub-step 0 waits for the kick-off, 1 lasts until the goals are
 * scored, and later ones wait for the match's own coroutine to finish. Captions change when the
 * match state does, and the goal count is kept as text so that it can be put back after a
 * stoppage. Subclasses can change who kicks off and when the count is hidden.
 */
using static Fieldora.GameManager;

namespace Fieldora;

/// <summary>A small match without clock, offside or fouls, played until the user has scored twice.</summary>
internal class PracticeMatch(TutorialManager tutorial) : Lesson(tutorial)
{
    private const int KickOff = 0;
    private const int Playing = 1;

    private string goalsToGo = "";
    /// <summary>
    /// Null at first, so the first state seen during play gets its caption.
    /// </summary>
    private MatchState? captionedState;

    /// <summary>The ids of the computer's kick-off taker and receiver; without them it is the user who kicks off.</summary>
    protected virtual (int Taker, int Receiver)? CpuKickOff => (7, 10);

    protected override void Begin()
    {
        // Assigned, not added: this drops whatever was forbidden before and leaves the user all
        // his controls.
        Match.tutorialDisableBits = DisableBits.MatchTimer | DisableBits.Offside | DisableBits.Cards | DisableBits.Foul;
        InputManager.Instance.Reset();
        NameKickOffPair(Globals.userTeam, (8, 9));
        NameKickOffPair(Globals.cpuTeam, CpuKickOff);
        // Side 0 is the user's and 1 the computer's, in line with the pairs named above.
        Match.RestartForPractice(kickOffSide: CpuKickOff == null ? 0 : 1);
        AudioEvents.Post("Whistle/GameStart");
        AudioEvents.Post("Music_Tutorial", AudioAction.Stop);
        // Must precede ShowGoalsToGo, which subtracts from it.
        Tutorial.practiceTargetGoals = TutorialManager.PracticeGoals;
        ShowGoalsToGo();
    }

    protected override Verdict Judge(int subStep)
    {
        if (subStep == KickOff)
        {
            return AdvanceIf(Match.matchState == MatchState.InPlay);
        }

        if (subStep != Playing)
        {
            Tutorial.setTopText("");
            return AdvanceIf(!Match.inCoroutineExt);
        }

        // Acting on changes alone leaves the instruction line free between them, where
        // HintedPracticeMatch writes its hints.
        if (Match.matchState != captionedState)
        {
            captionedState = Match.matchState;
            Caption(Match.matchState);
        }

        return AdvanceIf(Tutorial.IsPracticeComplete() == 1);
    }

    protected override void End() => AudioEvents.Post("Music_Goal", AudioAction.Stop);

    protected virtual bool HidesGoalsToGo(MatchState state) => state != MatchState.InPlay;

    /// <summary>
    /// Null ids do not match the pattern, so both places are cleared and no earlier pair remains.
    /// </summary>
    private static void NameKickOffPair(Team team, (int Taker, int Receiver)? ids) => (team.kickOffPlr, team.kickOffRcvPlr) =
        ids is var (taker, receiver) ? (team.PlayingPlayer(taker), team.PlayingPlayer(receiver)) : (null, null);

    private void Caption(MatchState state)
    {
        if (state == MatchState.OutKickoff)
        {
            bool byUser = Match.spPlr is { IsOnUserSide: true };
            Tutorial.setInstructText(byUser ? _Global.TextMsg("TXT_TutorialManager_[Tap to kick off]") : "");
            ShowGoalsToGo();
            return;
        }

        Tutorial.setInstructText("");
        // A state that is neither hidden nor in play leaves the top text as it was.
        if (HidesGoalsToGo(state))
        {
            Tutorial.setTopText("");
        }
        else if (state == MatchState.InPlay)
        {
            Tutorial.setTopText(goalsToGo);
        }
    }

    private void ShowGoalsToGo()
    {
        // Recounted at the start and at each kick-off, which is where a new goal shows up. With a
        // target of 2 and 1 scored, 1 is left and the singular text is used.
        int left = Tutorial.practiceTargetGoals - Tutorial.UserGoalCount();
        goalsToGo = left == 1
            ? _Global.TextMsg("TXT_TutorialManager_[SCORE 1 GOAL]")
            : _Global.TextMsg("TXT_TutorialManager_[SCORE X GOALS]", left);
        Tutorial.setTopText(goalsToGo);
    }
}
