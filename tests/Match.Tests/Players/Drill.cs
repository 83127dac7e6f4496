using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>A match turned into a training ground, where footballers and ball do only what a test tells them.</summary>
internal static class Drill
{
    public const float Step = 1f / 60;

    public static Ball Football => Globals.ball;

    /// <summary>Stops the referee and the sides' thinking, and lines everybody up out of the way.</summary>
    public static void EmptyPitch(Driver game)
    {
        game.ReachOpenPlay();
        game.WaitUntil(() => Football.AttachedPlayer != null, 5);
        Referee.StopAllRoutines();
        Referee.deferPostSetPieceAITimer = -1;
        GameManager.ForEachTeam(team =>
        {
            team.controller = ControllerTypes.External;
            team.humanPlrId = -1;
        });
        PutBall(Vector3.Zero);
        GameManager.ForEachPlayer(player => Place(player, new Vector3(28, 0, player.id * 2 - 25 * player.teamIndex)));
        game.Step();
    }

    public static Player Place(Player player, Vector3 spot, float facing = 90)
    {
        player.aiCtrl.tempInPlayerState = false;
        player.EnableAIControl(false);
        player.PlayerStateSetNow(Player.PlayerStates.Play);
        player.SetLookAt(Player.LookAtModes.Off);
        player.plrCurAng = facing;
        player.SetTargetPos(spot);
        player.SnapToTarget();
        return player;
    }

    public static void AssertNear(Vector3 expected, Vector3 actual, float tolerance) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"{actual} is not within {tolerance} of {expected}");
}
