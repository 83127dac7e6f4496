/*
 * Winds up a slide tackle once its outcome is known, unlocking the tackle bar and setting where
 * the player goes next. OnTouchSlideTackleComplete picks the path by outcome and by who controls
 * the team, GetUp changes state and animation, and RunOn writes the point to run to. After Attach
 * or Kick, a touch team's player gets up here only if he is the one the user controls.
 */
namespace Fieldora;

// The end of a slide tackle.
public partial class InputManager
{
    public enum SlideTackleOutcome
    {
        Attach,
        Kick,
        Timeout,
        StateChange,
    }

    private const float SlideRecoveryTime = 0.5f;
    private const float RunOnDistance = 4f;
    private const float StandingSpeed = 0.001f;
    private const int MeterCatchUpFrames = 3;

    public void OnTouchSlideTackleComplete(Player player, SlideTackleOutcome outcome)
    {
        player.tackleTargetGo = null;
        bool touch = player.teamThis.controller == ControllerTypes.Touch;
        // A bar locked for TouchTackled stays locked, so the end of this slide cannot lift that
        // lock.
        if (touch && HUD_TackleBar.powerLockedReason != HUD_TackleBar.LockPowerReason.TouchTackled)
        {
            HUD_TackleBar.powerLocked = false;
            HUD_TackleBar.powerLockedReason = HUD_TackleBar.LockPowerReason.None;
            HUD_TackleBar.UpdatePowerToTarget(MeterCatchUpFrames);
        }

        if (outcome is SlideTackleOutcome.Timeout or SlideTackleOutcome.StateChange)
        {
            Skids.DetachSkid(player, false);
            if (touch && player.iHaveBall)
            {
                RunOn(player);
            }
        }
        else if (!touch)
        {
            GetUp(player, outcome);
        }
        else if (player.id == player.teamThis.humanPlrId)
        {
            GetUp(player, outcome);
            disableTapSelectOnce = true;
            RunOn(player);
        }
        else
        {
            Skids.DetachSkid(player, false);
        }
    }

    private static void GetUp(Player player, SlideTackleOutcome outcome)
    {
        // The player may have left the sliding state since he attached, and then he goes straight
        // back to Play instead of waiting out the recovery timer.
        if (outcome == SlideTackleOutcome.Attach && player.IsInPlayerState(Player.PlayerStates.TackleSliding, true))
        {
            player.tackleTargetReached = true;
            player.playerStateTimer = SlideRecoveryTime;
        }
        else
        {
            player.PlayerStateSetNow(Player.PlayerStates.Play);
            Skids.DetachSkid(player, false);
        }

        player.CrossFadeAnimState(AnimStates.Move, SlideRecoveryTime);
    }

    private void RunOn(Player player)
    {
        // A velocity near zero gives no usable direction, so a standing player runs the way he
        // faces. At (10, 0, 5) facing +X, runToPoint becomes (14, 0, 5).
        Vector3 direction = player.velocity.Length() < StandingSpeed ? player.FacingVec() : player.velocity.Normalised;
        if (tapRunThroughPoint)
        {
            tkTapPos = (player.Position + direction * RunThroughDistance).Y0();
        }
        else
        {
            runToPoint = (player.Position + direction * RunOnDistance).Y0();
        }
    }
}
