/*
 * Checks a side's tactics in a sandboxed match: the offside line and shot scores, who is stood
 * down, formation coverage, wing men and substitutions. The tests begin with a StagedMatch, whose
 * frozen computer players stay where Put leaves them, so the expected numbers follow from the
 * positions given. A test that moves players or changes a setting calls the matching calculation,
 * such as CalcOffsideTrap or RefreshTactics, before it reads the result.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

/// <summary>How a side holds its shape and shares out its jobs.</summary>
public class TeamTests
{
    [Fact]
    public void TheSecondDeepestOpponentHoldsTheLineAndTheGridRespectsIt() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(User.players[5], 0, 0);
        Assert.Equal(0.5f, User.attackDepth, 0.02f);
        Vector3 goal = User.OtherGoalPos();
        // The goalkeeper is on his goal line and the others stand at z = -id - 4, so player 1, at
        // -5, is the second deepest.
        Cpu.players.ForEach(player => Put(player, 25, player.isGoalie ? goal.Z : -player.id - 4));
        User.CalcOffsideTrap();
        Assert.Same(Cpu.players[1], User.offsideTrapPlr);
        // The trap's holder is at -5, yet -1 is still onside and 0 is not: the limit lies by the
        // halfway line, not at a defender beyond it.
        Assert.Equal((false, true), (User.IsOffside(-1f), User.IsOffside(0f)));

        Assert.Equal(0.7f, User.CalcShotScore(goal - new Vector3(0, 0, 10)), 0.001f);
        // A defender now stands one unit beside the spot twenty out, which scores 0.1222 against
        // 0.7 for the open spot ten out.
        Put(Cpu.players[1], 1, goal.Z - 20);
        Assert.Equal(0.1222f, User.CalcShotScore(goal - new Vector3(0, 0, 20)), 0.001f);

        // The trap has to be worked out again because its holder has just moved. Rows count back
        // from the attacked goal, so row 2 lies beyond him and scores 0, while row 3 is onside.
        User.CalcOffsideTrap();
        User.UpdateSupportPositions(0, 999);
        Assert.Equal(0f, User.GetShotScore(4, 2));
        Assert.True(User.GetShotScore(4, 3) > 0f);
        // A point far off the pitch is held to a corner cell of the grid.
        User.GetSupportPosIndexes(new Vector3(99, 0, -99), out int column, out int row);
        Assert.Equal((7, 14), (column, row));
    });

    /// <summary>
    /// With four eligible and a cap of 3, only player 1, the lowest scorer, goes. With one eligible
    /// and a cap of 2 he goes as well, but 2, 3 and 4 stay above the cap, since their 1 second is
    /// short of the 3 required.
    /// </summary>
    [Theory]
    [InlineData(4, 1, "4")]
    [InlineData(4, 3, "234")]
    [InlineData(1, 2, "234")]
    public void ACapStandsDownTheLowestScorersAmongThoseWhoHaveHadTheirTurn(int eligible, int cap, string kept) => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(User.players[5], 0, 0);
        // The range makes a new list, so a player struck off it by the cap remains in Cpu.players.
        List<Player> inAction = Cpu.players[1..5];
        foreach (Player player in inAction)
        {
            player.aiCtrl.SetDeferredAIA(player.aiCtrl.blockAIA).score = player.id;
            player.aiCtrl.lastAIAChoices = [player.aiCtrl.guardAreaAIA];
            player.aiCtrl.timeInAIA = player.id <= eligible ? 5f : 1f;
        }

        Cpu.CapPlayersInAction(inAction, cap, 3f);
        Assert.Equal(kept, string.Concat(inAction.Select(player => player.id)));
        // A man who is stood down falls back on the choice left in lastAIAChoices.
        Assert.IsType<GuardAreaAIA>(Cpu.players[1].aiCtrl.deferredAIA);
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
                    // The shape shifts with the depth, so a row of points is tested with the
                    // coefficient for that same row. RefreshTactics has to follow both settings.
                    team.attackDepth = AIHelp.GetDepthCoeff(team, new Vector3(0, 0, z));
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
        Player carrier = new StagedMatch(game).Give(User.players[9], 0, -15);
        // The staged match sets this to 0, so without the line nobody would run along.
        User.setup.maxWingMen = 2;
        game.Wait(6);

        Player[] wingMen = [.. User.players.Where(player => player.aiCtrl.tempInPlayerState)];
        Assert.Equal(2, wingMen.Length);
        Assert.All(wingMen, player => Assert.Equal(PlayerSetup.PlayerTypes.Midfielder, player.formationPlrType));
        Assert.All(wingMen, player => Assert.InRange(player.Position.Z - carrier.Position.Z, 2f, 12f));

        Globals.ball.Attach(Cpu.players[5]);
        game.Step();
        Assert.Empty(User.wingMenSlots);
        Assert.DoesNotContain(User.players, player => player.aiCtrl.tempInPlayerState);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASubstituteTakesOverTheSlotOfThePlayerWhoWalksOff(bool instant) => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(User.players[5], -20, 0);
        (Player leaving, Player entering) = (Cpu.players[9], Cpu.players[2]);
        // Both men are picked before this removal, because it shifts the later indexes.
        Cpu.players.Remove(entering);
        Cpu.benchedPlayers.Add(entering);
        Assert.False(Cpu.IsValidSubstitution(Cpu.players[0], entering));

        var substitution = new Team.Substitution(leaving, entering);
        Cpu.substitutions.Add(substitution);
        Assert.True(Cpu.IsPlayerPendingOrActiveSub(leaving));
        if (instant)
        {
            Cpu.DoInstantSubstitutions();
        }
        else
        {
            Put(leaving, 25, 0);
            entering.EnableAIControl(false);
            substitution.Start();
            game.WaitUntil(() => substitution.done, 40, "the end of the substitution");
        }

        Assert.True(Cpu.IsPlayerPlaying(entering) && Cpu.IsPlayerDisqual(leaving) && !leaving.SceneObject.ActiveSelf);
        Assert.Equal((leaving.formationIndex, leaving.formationPlrType), (entering.formationIndex, entering.formationPlrType));
        Assert.Empty(Cpu.benchedPlayers);
    });
}
