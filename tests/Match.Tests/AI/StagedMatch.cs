using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>A real friendly in open play whose clock is stopped and whose computer players stand where they are put.</summary>
internal sealed class StagedMatch
{
    private const float CameraSettleSeconds = 2f;

    public StagedMatch(Driver game)
    {
        Game = game;
        game.ReachOpenPlay();
        Referee.debug_noOffside = true;
        Freeze(true);
    }

    public static InputManager MatchInput => InputManager.Instance;

    public Driver Game { get; }

    public static void Freeze(bool frozen)
    {
        Referee.disallowDefendState_usr = Referee.disallowMidfielderState_usr = Referee.disallowOffensiveState_usr = frozen;
        Referee.disallowDefendState_opp = Referee.disallowMidfielderState_opp = Referee.disallowOffensiveState_opp = frozen;
        Referee.disallowKickBallState_usr = Referee.disallowKickBallState_opp = frozen;
        Referee.userFetchUnattachedBallDelay = frozen ? float.MaxValue : 0f;
        User.setup.maxWingMen = frozen ? 0 : TeamSetup.defaults!.maxWingMen;
    }

    public static Player Put(Player player, float x, float z)
    {
        player.Position = player.targetPos = new Vector3(x, 0f, z);
        player.KillVel();
        return player;
    }

    /// <summary>Lines both sides up along their own goal lines, then gives one player the ball and lets the camera arrive.</summary>
    public Player Give(Player holder, float x, float z)
    {
        Game.WaitForPlay();
        MatchInput.Reset();
        Globals.ball.ResetAll();
        foreach (Team team in Globals.teams)
        {
            foreach (Player player in team.players.Skip(1))
            {
                player.EnableAIControl(false);
                player.EnableAIControl(true);
                Put(player, player.id * 2f + 7f, -52f * team.AttackSign);
            }
        }

        Globals.ball.Attach(Put(holder, x, z));
        Game.Wait(CameraSettleSeconds);
        return holder;
    }

    public void TapOn(Vector3 place) => Game.TapAt(Driver.PointOnPitch(place));
}
