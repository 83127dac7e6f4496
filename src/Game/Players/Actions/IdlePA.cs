/*
 * Stops the player each frame, then either leaves him to his warm-up or returns him to Play with
 * the Move animation. The work sits in the static Step, so another action can idle for a frame
 * without creating an IdlePA.
 */
using static Fieldora.Player;

namespace Fieldora;

/// <summary>Stands still; far from the ball, a bored outfield player starts warming up.</summary>
public class IdlePA(Player p) : PlayerAction(p)
{
    private const float WarmUpBallDistance = 15;
    private const float SettledInChoiceTime = 1;
    private const float MinPatience = 1.5f;
    private const float MaxPatience = 4;

    /// <summary>One frame of standing, for the actions that idle in passing.</summary>
    public static void Step(Player player)
    {
        player.MoveToSelf();
        // During the act phase WarmsUp is not even called, so state and animation stay untouched.
        if (AIPlayerController.inActPhase || WarmsUp(player))
        {
            return;
        }

        if (player.playerState != PlayerStates.Play)
        {
            player.PlayerStateSet(PlayerStates.Play);
        }

        player.CrossFadeAnimState(AnimStates.Move);
    }

    public override void OnApply() => Step(plr);

    private static bool WarmsUp(Player player)
    {
        if (player.isGoalie || player.SqDistXZToBall() <= WarmUpBallDistance * WarmUpBallDistance)
        {
            return false;
        }

        if (player.aiCtrl.timeInAIA > SettledInChoiceTime
            && player.stillTime > Rng.Range(MinPatience, MaxPatience)
            && player.playerState is PlayerStates.Play or PlayerStates.MoveToTarget)
        {
            player.PlayerStateSet(PlayerStates.Warmup);
            return true;
        }

        // A warm-up already begun goes on here; once the ball is within 15, the earlier return
        // lets Step restore Play.
        if (player.playerState != PlayerStates.Warmup)
        {
            return false;
        }

        player.PlayerStateWarmup();
        return true;
    }
}
