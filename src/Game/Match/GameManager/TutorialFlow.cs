/*
 * Runs the tutorial as a match with a practically endless half. GameFlow_Tutorial fields the teams
 * of challenge 0, passes through entry and kick-off in a frame or so each, starts the tutorial's
 * own routine and then the in-play loop. The handle of that loop is kept in a field, so that
 * RestartForPractice can stop it and start a fresh one.
 */
using System.Collections;

namespace Fieldora;

// The tutorial match: an endless half that the tutorial's steps direct and end.
public sealed partial class GameManager
{
    public IEnumerator GameFlow_Tutorial()
    {
        PostLocation("Tutorial");
        ScreenWiper.PauseWipe(false);
        tutorialDisableBits = DisableBits.None;
        CancelCoroutineExts();
        yield return SetupGame_Tutorial();
        BeginFirstHalf();
        yield return SetupTeamEnter_Tutorial();
        yield return SetupTeamPreKickOff_Tutorial(kickOffTeam, false);
        yield return SetupTeamKickOff_Tutorial();

        ForEachTeam(static team => team.kickOffPlr = null);
        tutorialManager.StartRoutine(nameof(TutorialManager.Play));
        // Play begins only once a tutorial step is running, so that the step is there to direct
        // it.
        yield return WaitWhile(() => !TutorialManager.StepCoroutRunning);
        // Starts the loop only if no handle is held, so two loops never run from here at once.
        tutorialAndChallengePlayGameCorout ??= StartRoutine(nameof(PlayGame));
    }

    /// <summary>Has everybody wait for a kick-off where he stands, and starts the in-play loop afresh if it is running.</summary>
    public void RestartForPractice(int kickOffSide)
    {
        goals.Clear();
        ForEachPlayer(static player =>
        {
            // Making his own position the target keeps him from walking off to an earlier one.
            player.SetTargetPos(player.Position);
            StandOnSpot(player);
            player.EnableAIControl(false);
        });
        matchState = MatchState.OffPlay;
        kickOffTeam = kickOffSide;
        // Without a handle the loop has not been started yet; GameFlow_Tutorial will do that, and
        // here only the state is reset.
        if (tutorialAndChallengePlayGameCorout != null)
        {
            StopRoutine(tutorialAndChallengePlayGameCorout);
            // Runs between stopping the old loop and starting the new one, so neither sees a
            // half-reset match.
            PreMatchInit();
            tutorialAndChallengePlayGameCorout = StartRoutine(nameof(PlayGame));
        }

        kickOffFlag = false;
        inCoroutineExt = true;
        SetBallInPlay(true);
    }

    public IEnumerator SetupGame_Tutorial()
    {
        yield return WaitWhile(() => !TeamsStore.isInit);
        BeginSetUp(float.MaxValue);
        FieldChallengeTeams(ChallengeManager.GetChallenge(0)!, firstEnd: 0, userSide: 0);
        yield return FinishVariantSetUp(0);
    }

    public IEnumerator SetupTeamEnter_Tutorial()
    {
        GatherInTunnel(Globals.pitchDatumPenaltySpot);
        // A single frame's wait takes the place of a walk-on.
        yield return null;
    }

    public IEnumerator SetupTeamPreKickOff_Tutorial(int kickOffTeam, bool fromTunnel)
    {
        AnnounceKickOffSide(kickOffTeam);
        yield return null;
    }

    public IEnumerator SetupTeamKickOff_Tutorial()
    {
        ResetForKickOff();
        yield return null;
    }
}
