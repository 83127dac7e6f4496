/*
 * Tests team-level decisions on staged matches: the offside line, shot scores, limits on active
 * players, formation coverage, supporting runs and substitutions. Each test runs inside
 * Sandbox.Play, where StagedMatch sets up Us and Them and Give hands the ball to a player at a
 * chosen x and z. Tests then either call the team's methods directly on that frozen position, or
 * let the game run with Wait, Step or WaitUntil. Us attacks towards positive Z, which the signs in
 * the tests depend on.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

public class TeamTests
{
    [Fact]
    public void TheSecondDeepestOpponentHoldsTheLineAndTheGridRespectsIt() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(Us.players[5], 0, 0);
        Assert.Equal(0.5f, Us.attackDepth, 0.02f);
        Vector3 goal = Us.OtherGoalPos();
        // The keeper stands on the goal line and player 1 at z = -5, with the others further from
        // goal, so player 1 is second deepest. At x = 25 they are also clear of the shots scored
        // below.
        Them.players.ForEach(player => Put(player, 25, player.isGoalie ? goal.Z : -player.id - 4));
        Us.CalcOffsideTrap();
        Assert.Same(Them.players[1], Us.offsideTrapPlr);
        // The defender at -5 does not set the limit alone: with the ball at z = 0, -1 is still
        // onside and 0 is not.
        Assert.Equal((false, true), (Us.IsOffside(-1f), Us.IsOffside(0f)));

        Assert.Equal(0.7f, Us.CalcShotScore(goal - new Vector3(0, 0, 10)), 0.001f);
        // The second shot is from twice the distance and has an opponent one unit to its side.
        Put(Them.players[1], 1, goal.Z - 20);
        Assert.Equal(0.1222f, Us.CalcShotScore(goal - new Vector3(0, 0, 20)), 0.001f);

        // Player 1 has moved to 20 from goal, so the line must be found again before the support
        // grid is scored against it.
        Us.CalcOffsideTrap();
        Us.UpdateSupportPositions(0, 999);
        // Rows count away from the attacked goal, as the last check shows, so row 2 lies beyond
        // the line and scores nothing while row 3 is onside.
        Assert.Equal(0f, Us.GetShotScore(4, 2));
        Assert.True(Us.GetShotScore(4, 3) > 0f);
        // A point far outside the pitch must still give indexes inside the grid.
        Us.GetSupportPosIndexes(new Vector3(99, 0, -99), out int column, out int row);
        Assert.Equal((7, 14), (column, row));
    });

    /// <summary>
    /// Scores equal ids, so the lowest ids go first. With four eligible, a cap of 1 keeps 4 and a
    /// cap of 3 keeps 2, 3 and 4. With only player 1 eligible, a cap of 2 still leaves three,
    /// because the others have not had their turn.
    /// </summary>
    [Theory]
    [InlineData(4, 1, "4")]
    [InlineData(4, 3, "234")]
    [InlineData(1, 2, "234")]
    public void ACapStandsDownTheLowestScorersAmongThoseWhoHaveHadTheirTurn(int eligible, int cap, string kept) => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(Us.players[5], 0, 0);
        List<Player> inAction = Them.players[1..5];
        foreach (Player player in inAction)
        {
            player.aiCtrl.SetDeferredAIA(player.aiCtrl.blockAIA).score = player.id;
            player.aiCtrl.lastAIAChoices = [player.aiCtrl.guardAreaAIA];
            // The call below passes 3 as the minimum time, so 5 counts as a turn taken and 1 does
            // not.
            player.aiCtrl.timeInAIA = player.id <= eligible ? 5f : 1f;
        }

        Them.CapPlayersInAction(inAction, cap, 3f);
        Assert.Equal(kept, string.Concat(inAction.Select(player => player.id)));
        // Player 1 is stood down in all three cases and must fall back on the choice left in
        // lastAIAChoices.
        Assert.IsType<GuardAreaAIA>(Them.players[1].aiCtrl.deferredAIA);
    });

    [Fact]
    public void EveryFormationCoversTheWholePitchAtBothEnds() => Sandbox.Play(game =>
    {
        _ = new StagedMatch(game);
        foreach (Team team in Globals.teams)
        {
            foreach (TeamSetup.Formations formation in Enum.GetValues<TeamSetup.Formations>())
            {
                team.setup.formation = formation;
                for (int z = -54; z <= 54; z += 6)
                {
                    team.attackDepth = AIHelp.GetDepthCoeff(team, new Vector3(0, 0, z));
                    // Tactic areas follow both the formation and the ball's depth, so they are
                    // refreshed after either changes. Each formation is then sampled at 19 depths
                    // by 30 widths, 570 points.
                    team.RefreshTactics();
                    for (int x = -29; x <= 29; x += 2)
                    {
                        var point = new Vector3(x, 0, z);
                        bool covered = team.players.Exists(player => AIHelp.CheckTacticArea(player, 1f, point) > 0f);
                        Assert.True(covered, $"{formation} at {point}");
                    }
                }
            }
        }
    });

    [Fact]
    public void MidfieldersRunWithTheUsersCarrierUntilHeLosesTheBall() => Sandbox.Play(game =>
    {
        Player carrier = new StagedMatch(game).Give(Us.players[9], 0, -15);
        Us.setup.maxWingMen = 2;
        game.Wait(6);

        Player[] wingMen = [.. Us.players.Where(player => player.aiCtrl.tempInPlayerState)];
        Assert.Equal(2, wingMen.Length);
        Assert.All(wingMen, player => Assert.Equal(PlayerSetup.PlayerTypes.Midfielder, player.formationPlrType));
        // The runners must be ahead of the carrier, between 2 and 12 units nearer the attacked
        // goal.
        Assert.All(wingMen, player => Assert.InRange(player.Position.Z - carrier.Position.Z, 2f, 12f));

        Globals.ball.Attach(Them.players[5]);
        // One step after the ball changes sides is enough to end the runs.
        game.Step();
        Assert.Empty(Us.wingMenSlots);
        Assert.DoesNotContain(Us.players, player => player.aiCtrl.tempInPlayerState);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASubstituteTakesOverTheSlotOfThePlayerWhoWalksOff(bool instant) => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(Us.players[5], -20, 0);
        (Player leaving, Player entering) = (Them.players[9], Them.players[2]);
        // The incoming player is taken from the pitch to make a bench, so both players are looked
        // up before the list shifts.
        Them.players.Remove(entering);
        Them.benchedPlayers.Add(entering);
        // An outfield player may not replace the one in slot 0.
        Assert.False(Them.IsValidSubstitution(Them.players[0], entering));

        var substitution = new Team.Substitution(leaving, entering);
        Them.substitutions.Add(substitution);
        Assert.True(Them.IsPlayerPendingOrActiveSub(leaving));
        if (instant)
        {
            Them.DoInstantSubstitutions();
        }
        else
        {
            Put(leaving, 25, 0);
            entering.EnableAIControl(false);
            // The walked route starts the substitution itself and lets the game play it out, while
            // the instant route works through the team's list.
            substitution.Start();
            game.WaitUntil(() => substitution.done, 40, "the end of the substitution");
        }

        Assert.True(Them.IsPlayerPlaying(entering) && Them.IsPlayerDisqual(leaving) && !leaving.SceneObject.ActiveSelf);
        // The leaving player keeps his slot values, so they can be compared with those his
        // replacement took over.
        Assert.Equal((leaving.formationIndex, leaving.formationPlrType), (entering.formationIndex, entering.formationPlrType));
        Assert.Empty(Them.benchedPlayers);
    });
}
