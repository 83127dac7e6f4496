/*
 * Gives the match flow short orders for the screen, the crowd's sounds and the footballers, so
 * that banner time, blend time and argument order are settled in one place. The helpers keep no
 * state of their own: they pass the order on to Hud, AudioEvents, HUD_TackleBar or the player
 * concerned. Movement orders build on one another, as SendHome and SendToWarmUpAt both go through
 * SendTo.
 */
namespace Fieldora;

// Short stage directions for footballers, banners and the crowd.
public sealed partial class GameManager
{
    private const float BannerTime = 0.5f;
    private const float AnimBlend = 0.2f;
    private const int NoTeam = -1;

    /// <summary>A pick timer this long keeps a side's controlled player from being chosen again.</summary>
    private const float HoldPick = 99999;

    private static void ShowBanner(Hud.MatchEvent evt, int teamIndex = NoTeam) => Hud.ShowMatchEvent(teamIndex, evt, BannerTime);

    private static void HideBanner() => Hud.ShowMatchEvent(false, true);

    private static void ShowPlayerInfo(Player? player) => Hud.ShowPlayerInfo(player, Hud.PlayerInfoMode.Manual);

    private static void HidePlayerInfo() => Hud.ShowPlayerInfo(null, Hud.PlayerInfoMode._NoChange);

    private static void StopSounds(params ReadOnlySpan<string> events)
    {
        foreach (string name in events)
        {
            AudioEvents.Post(name, AudioAction.Stop);
        }
    }

    private static void GroanAtNearMiss()
    {
        StopSounds("Crowd/Oneshot_HereWeGo", "Crowd/Oneshot_Score", "Crowd/Loop_Excited");
        AudioEvents.Post("Crowd/Oneshot_NearMiss");
    }

    private static void UnlockTackleBar() => HUD_TackleBar.LockPower(false, true, HUD_TackleBar.LockPowerReason.None);

    /// <summary>
    /// The comparison is strict, so a bar whose power equals EmptyPower is not shown.
    /// </summary>
    private static void ShowTackleBarIfFilled() => HUD_TackleBar.Show(HUD_TackleBar.Power() > HUD_TackleBar.EmptyPower);

    private static bool IsKeeper(Player player) => player.formationPlrType == PlayerSetup.PlayerTypes.Goalie;

    private static Vector3 PositionOf(Player player) => player.Transform.Position;

    /// <summary>
    /// Height is dropped before measuring: (0, 5, 0) and (3, 0, 4) are 5 apart here, not about
    /// 7.07.
    /// </summary>
    private static float FlatDistance(Vector3 a, Vector3 b) => (a - b).WithY(0).Length();

    /// <summary>The unit vector of an aiming angle: 0 degrees is +z and 90 is +x.</summary>
    private static Vector3 DirectionOf(float degrees) =>
        new(MathF.Sin(degrees * Maths.Deg2Rad), 0, MathF.Cos(degrees * Maths.Deg2Rad));

    private static void SendTo(Player player, Vector3 target, string targetName = "")
    {
        // The target goes in before the state, so that a player entering MoveToTarget already has
        // his new destination.
        player.SetTargetPos(target, targetName);
        player.PlayerStateSet(Player.PlayerStates.MoveToTarget);
    }

    private static void SendToWarmUpAt(Player player, Vector3 target, string targetName)
    {
        SendTo(player, target, targetName);
        // Queued and not set, because setting it would replace the MoveToTarget state that SendTo
        // has just given.
        player.PlayerStateQueue(Player.PlayerStates.Warmup);
    }

    private static void SendHome(Player player)
    {
        LookAhead(player);
        SendTo(player, player.homePos);
    }

    private static void LookAhead(Player player) => player.SetLookAt(Player.LookAtModes.Off, Vector3.Zero);

    private static void LookAtBall(Player player) => player.SetLookAt(Player.LookAtModes.Ball, Vector3.Zero);

    private static void LookAtCentreSpot(Player player) => player.SetLookAt(Player.LookAtModes.Position, Vector3.Zero);

    private static void Blend(Player player, AnimStates state) => player.CrossFadeAnimState(state, AnimBlend);

    private static void SetAnimatorSpeeds(float speed)
    {
        foreach (Team team in Globals.teams)
        {
            foreach (Player player in team.allPlayers)
            {
                // A player without an animator is skipped. RestartMatch passes 0 to freeze the
                // poses.
                player.animator?.Speed = speed;
            }
        }
    }

    private static void ReleaseControlledPlayer(Team team)
    {
        // -1 stands for no controlled player. The timer has to go with it, or the side could be
        // given a new pick straight away.
        team.humanPlrId = -1;
        team.closestTimer = HoldPick;
    }
}
