namespace Fieldora.Playtest;

/// <summary>Sets incidents up in a running match.</summary>
public static class Stage
{
    public static GameManager Referee => GameManager.Instance;

    /// <summary>The user's side, which attacks +z in the first half of a friendly.</summary>
    public static Team User => Globals.userTeam;

    public static Team Cpu => Globals.cpuTeam;

    /// <summary>Gets to the first moment of open play of a friendly, whose half does not end unless told to.</summary>
    public static void ReachOpenPlay(this Driver game, bool endless = true)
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

    /// <summary>Has a forward drive the ball into the far corner, past a keeper who is rooted to the spot.</summary>
    public static void ScoreFromRange(this Driver game, Team scorers)
    {
        game.WaitForPlay();
        float end = OwnEnd(scorers.teamOther);
        Player striker = scorers.players[^1];
        striker.SetPos(new Vector3(-3, 0, end * (Globals.playingHalfH - 12)));
        Player keeper = scorers.teamOther.players[0];
        keeper.SetPos(new Vector3(-3, 0, end * (Globals.playingHalfH - 1)));
        keeper.Enabled = false;
        PutBall(striker.Position + new Vector3(0.5f, 0, end * 1.5f), striker);
        GameCameraManager.Instance.SetNow();
        Globals.ball.KickTo(new Vector3(4, 0, end * 11), 0.4f, striker);
        game.WaitUntil(() => Referee.matchState == MatchState.OutGoal, 2, "the goal");
        keeper.Enabled = true;
    }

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

    /// <summary>Waits until the restart is being aimed and the user's own heeds a click, and gives its taker.</summary>
    public static Player WaitForAim(this Driver game, MatchState restart)
    {
        game.WaitUntil(
            () => Referee.matchState == restart && Referee.spInputReady
                && (!StrayClicks.AreExpected || Referee.spPlr!.teamThis == Cpu),
            45, $"{restart} to be aimed");
        return Referee.spPlr!;
    }

    /// <summary>Waits until the restart has been taken and the ball is on its way.</summary>
    public static void WaitForRestartToBeTaken(this Driver game)
    {
        Vector3 spot = Globals.ball.Position;
        game.WaitUntil(() => Driver.InPlay, 20, $"{Referee.matchState} to be taken");
        game.WaitUntil(() => Vector3.Distance(Globals.ball.Position, spot) > 1.5f, 1, "the ball to leave its spot");
    }

    /// <summary>Gives a side the restart; returns where the ball then belongs.</summary>
    public static (Vector3 Spot, float Tolerance) Provoke(MatchState restart, Team takers, float wing)
    {
        Player opponent = takers.teamOther.players[5];
        float ownEnd = OwnEnd(takers);
        (float halfWidth, float halfLength) = (Globals.playingHalfW, Globals.playingHalfH);
        switch (restart)
        {
            case MatchState.OutThrowin:
                PutBall(new Vector3(wing * (halfWidth + 0.5f), 0, ownEnd * 20), opponent);
                return (new Vector3(wing * halfWidth, 0, ownEnd * 20), 1.5f);
            case MatchState.OutGoalkick:
                PutBall(new Vector3(wing * 12, 0, ownEnd * (halfLength + 0.5f)), opponent);
                return (new Vector3(wing * 9, 0, ownEnd * 48.809f), 0.1f);
            case MatchState.OutCornerkick:
                PutBall(new Vector3(wing * 12, 0, -ownEnd * (halfLength + 0.5f)), opponent);
                return (new Vector3(wing * (halfWidth - 0.735f), 0, -ownEnd * (halfLength - 0.735f)), 0.1f);
            case MatchState.OutDirectFreekick:
                Foul(opponent, new Vector3(wing * 10, 0, -ownEnd * 30));
                return (new Vector3(wing * 10, 0, -ownEnd * 30), 0.1f);
            case MatchState.OutPenaltykick:
                Foul(opponent, new Vector3(wing * 10, 0, -ownEnd * 45));
                return (new Vector3(0, 0, -ownEnd * 43.322f), 0.1f);
            case MatchState.OutIndirectFreekick:
                // On one wing the offence is inside the penalty area, where the keeper takes the kick.
                opponent.positionAtKick = new Vector3(wing * 10, 0, ownEnd * (wing > 0 ? 45 : 25));
                PutBall(Vector3.Zero);
                Referee.offsidePlayersAtKick.Add(opponent);
                Referee.CheckOffsideResult(opponent, true, true, -1);
                return (opponent.positionAtKick, 0.1f);
            case MatchState.OutGoalieHold:
                Player keeper = takers.players[0];
                keeper.SetPos(new Vector3(wing * 3, 0, ownEnd * 51));
                PutBall(keeper.Position, opponent);
                Globals.ball.Attach(keeper);
                Globals.ball.attachedToHands = true;
                return (keeper.Position, 3.5f);
            default:
                PutBallInNet(takers, opponent);
                return (Vector3.Zero, 1f);
        }
    }
}
