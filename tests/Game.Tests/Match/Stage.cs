using Fieldora.Playtest;

namespace Fieldora.Tests.Match;

/// <summary>Sets incidents up in a running match.</summary>
internal static class Stage
{
    public static GameManager Referee => GameManager.Instance;

    public static Team User => Globals.userTeam;

    public static Team Cpu => Globals.cpuTeam;

    /// <summary>Plays a script from the first moment of open play of a friendly.</summary>
    public static void KickOff(this Driver game, bool endless = true)
    {
        game.LaunchFriendly();
        game.WaitForPlay();
        if (endless)
        {
            Referee.gameTimeEnd = 10_000;
        }
    }

    /// <summary>The sign of z at the goal that a side defends.</summary>
    public static float OwnEnd(Team team) => MathF.Sign(team.OwnGoalPos().Z);

    public static void SwapEnds() =>
        GameManager.ForEachTeam(team => (team.endAttack, team.endDefend) = (team.endDefend, team.endAttack));

    /// <summary>Leaves the ball lying at a point, last played by the given footballer.</summary>
    public static void PutBall(Vector3 point, Player? playedBy = null)
    {
        Globals.ball.ResetAll();
        Globals.ball.Position = Globals.ball.lastPosition = point.WithY(MathF.Max(point.Y, Globals.ballColRadius));
        Globals.ball.LastPlayerToKick = playedBy;
        Referee.offsidePlayersAtKick.Clear();
    }

    public static void PutBallInNet(Team conceding, Player playedBy) =>
        PutBall(new Vector3(1, 0, OwnEnd(conceding) * (Globals.playingHalfH + 1)), playedBy);

    public static void Foul(Player offender, Vector3 spot, HUD_TackleBar.Card meter = HUD_TackleBar.Card.None)
    {
        Player victim = offender.teamOther.players[^1];
        victim.SetPos(spot);
        PutBall(spot);
        victim.StartTackled(offender);
        if (meter != HUD_TackleBar.Card.None)
        {
            HUD_TackleBar.instance!.power = HUD_TackleBar.instance.targetPower = 0.6f;
        }

        HUD_TackleBar.lastQueriedCard = meter;
    }

    /// <summary>Ends the current period at the referee's next look.</summary>
    public static void RunOutClock(this Driver game)
    {
        game.WaitForPlay();
        PutBall(Vector3.Zero);
        Referee.gameTime = Referee.gameTimeEnd;
        game.WaitUntil(() => Referee.matchState == MatchState.OffPlay, 1);
    }

    /// <summary>Waits until the restart is being aimed, and gives its taker.</summary>
    public static Player WaitForAim(this Driver game, MatchState restart)
    {
        game.WaitUntil(() => Referee.matchState == restart && Referee.spInputReady, 45, $"{restart} to be aimed");
        return Referee.spPlr!;
    }

    /// <summary>Waits until the restart has been taken and the ball is on its way.</summary>
    public static void WaitForRestartToBeTaken(this Driver game)
    {
        Vector3 spot = Globals.ball.Position;
        game.WaitUntil(() => Driver.InPlay, 20, $"{Referee.matchState} to be taken");
        game.WaitUntil(() => Vector3.Distance(Globals.ball.Position, spot) > 1.5f, 1, "the ball to leave its spot");
        Assert.False(ScreenWiper.IsPaused);
    }
}
