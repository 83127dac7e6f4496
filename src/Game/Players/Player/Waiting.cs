/*
 * Handles a player who warms up, stands in a wall or reacts to a goal. The warm-up and the wall
 * take sub-state 0 to mean just entered and do their set-up then, so they rely on its being
 * cleared on entry. The two reactions last as long as their clips, which must be playing or
 * pending before the first call or the state ends at once.
 */
namespace Fieldora;

public partial class Player
{
    private const int WarmUpResting = 1;
    private const int WarmUpExercising = 2;

    private static readonly AnimStates[] Exercises =
    [
        AnimStates.WarmUpAnkleStretch, AnimStates.WarmUpButtKicks, AnimStates.WarmUpHighKneeRun,
        AnimStates.WarmUpOpenChest, AnimStates.WarmUpStretching,
    ];

    /// <summary>
    /// Alternates between standing for some frames and an exercise; footballers in open play are lazier about it.
    /// </summary>
    public void PlayerStateWarmup()
    {
        MoveToTarget();
        switch (playerSubState)
        {
            case 0:
                RestFor(aiCtrl.enabled ? Rng.Range(60, 150) : Rng.Range(20, 50));
                break;
            // The guard is evaluated only when the sub-state matches, so the counter falls once
            // per call while he rests. A rest of 20 is 20 calls, and its length in seconds follows
            // the frame rate.
            case WarmUpResting when --miscCounter0 <= 0:
                playerSubState = WarmUpExercising;
                CrossFadeAnimState(PickOtherThanCurrent(Exercises));
                // The count is lowered before it is compared, so 0 and 1 both give a single loop,
                // while 4 gives four.
                miscCounter0 = Rng.Range(0, aiCtrl.enabled ? 2 : 5);
                break;
            case WarmUpExercising when HasFinishedRepeats():
                RestFor(aiCtrl.enabled ? Rng.Range(100, 400) : Rng.Range(30, 120));
                break;
        }
    }

    public void PlayerStateFreeKickWall()
    {
        CrossFadeAnimState(AnimStates.FreeKickWall);
        // The variant is picked once per wall, not anew on each frame.
        if (playerSubState == 0)
        {
            playerSubState = 1;
            PickAnimVariant();
        }

        MoveToTarget();
    }

    public void PlayerStateOwnGoalReact()
    {
        if (!IsAnimStateCurrentOrPending(AnimStates.OwnGoalGroundReact) && !IsAnimStateCurrentOrPending(AnimStates.OwnGoalTantrum))
        {
            // Queues None, from which PlayerStateNone leads back to Play.
            PlayerStateSet(PlayerStates.None);
            KillVel();
        }
    }

    public void PlayerStateGoalieScoredAgainstReact()
    {
        if (!IsAnimStateCurrentOrPending(AnimStates.GoalDisappointed1)
            && !IsAnimStateCurrentOrPending(AnimStates.GoalDisappointed2))
        {
            // Leaves the ending to the shared method, which waits for the own-goal clips as well.
            PlayerStateOwnGoalReact();
        }
    }

    private void RestFor(int frames)
    {
        playerSubState = WarmUpResting;
        miscCounter0 = frames;
        CrossFadeAnimState(AnimStates.Move);
    }

    /// <summary>Counts a loop of the current clip off, and tells whether it was the last one wanted.</summary>
    private bool HasFinishedRepeats()
    {
        if (!animEnd)
        {
            return false;
        }

        // Cleared so that one end of the clip isn't counted again on the next call.
        animEnd = false;
        return --miscCounter0 <= 0;
    }

    private AnimStates PickOtherThanCurrent(AnimStates[] choices)
    {
        AnimStates pick;
        do
        {
            // Needs at least one choice other than the current animation, or the loop would not
            // end.
            pick = choices[Rng.Range(0, choices.Length)];
        }
        while (pick == animState);
        return pick;
    }
}
