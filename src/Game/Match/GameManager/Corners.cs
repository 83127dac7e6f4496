/*
 * Runs a corner or a goal kick from the moment the ball is out until it has been kicked. Both
 * routines work out the ball's spot and the taker's place from where the ball went out, line up
 * the players, wait for taker and ball, and pass through setPieceReadyForChallenge before the
 * whistle. Aiming then leaves its result in setPieceCursor and Ball.passTargetPlayer, which
 * TakePlaceKick turns into the kick. The taker is shared with the aiming code through spPlr.
 */
using System.Collections;

namespace Fieldora;

// The restarts after the ball has crossed a goal line outside the goal.
public sealed partial class GameManager
{
    /// <summary>
    /// In pitch units; PitchToWorld converts it before it is taken off the six-yard point to give
    /// the keeper's starting place.
    /// </summary>
    private static readonly Vector3 GoalKickRunUp = new(0.05f, 0, 0.1f);

    /// <summary>A corner against the side <paramref name="teamId"/>, which put the ball out.</summary>
    public IEnumerator SetupCorner(int teamId)
    {
        matchState = MatchState.OutCornerkick;
        // Exclusive or with 1 swaps 0 and 1, so the kick goes to the side that did not put the
        // ball out.
        Team takers = Globals.teams[teamId ^ 1];
        Vector3 flagOffset = new Vector3(3, 1, 3) * Globals.ballColRadius;
        // Ball and taker get places on opposite sides of the corner point. Both are mirrored by
        // where the ball is now, so they must be worked out before KickBallToSpPlr moves it.
        Vector3 ballSpot = PitchLines.MirrorTowards(Globals.pitchDatumCorner + flagOffset, Ball.Position);
        Vector3 standPoint = PitchLines.MirrorTowards(Globals.pitchDatumCorner - flagOffset, Ball.Position);
        yield return StartInnerCoroutineExt(CoverOrAnnounce(takers, Hud.MatchEvent.Corner));

        // Kept in a local, because the state of the wipe can change during the waits below while
        // the reveal still depends on how the restart began.
        bool covered = ScreenWiper.IsPaused;
        Player taker = LineUpForCorner(takers, ballSpot, standPoint);
        yield return StartInnerCoroutineExt(SetupStoppage());
        taker.CheckExtents(true);
        yield return StartInnerCoroutineExt(AwaitTakerAndBall(taker, covered));
        yield return StartInnerCoroutineExt(KickBallToSpPlr(ballSpot, BallPlacingTime, sleep: true, hands: false));

        ReplayManager.Stop("3");
        taker.PlayerStateSet(Player.PlayerStates.Corner);
        ForEachPlayer(LookAtBall);
        // Only a covered restart needs the reveal and the pause after it; an uncovered one goes
        // straight on.
        if (covered)
        {
            Reveal(takers, Hud.MatchEvent.Corner);
            yield return Linger(RevealTime);
        }

        // Comes before the whistle, so that a challenge opening with this corner stays frozen
        // until its banners have gone.
        yield return StartRoutine(setPieceReadyForChallenge(takers.playIndex, Hud.MatchEvent.Corner));
        WhistleForRestart();
        yield return Linger(AfterWhistleTime);

        RecordKick();
        InitSpBallTrail(KickTrailTime, takers == Globals.userTeam);
        yield return StartInnerCoroutineExt(Aim(
            taker, Player.PlayerStates.Corner, RestartRange.PlaceKick, true, () => EnsureReceivers(taker, RestartRange.PlaceKick)));
        yield return StartInnerCoroutineExt(TakePlaceKick(SetPieceTypes.Corner, taker, ballSpot));
    }

    /// <summary>A goal kick against the side <paramref name="teamId"/>, which put the ball out.</summary>
    public IEnumerator SetupGoalKick(int teamId, bool nearMiss)
    {
        matchState = MatchState.OutGoalkick;
        if (nearMiss)
        {
            GroanAtNearMiss();
        }

        Team takers = Globals.teams[teamId ^ 1];
        // Mirroring picks the half of the goal area on the side where the ball went out, and the
        // ball's radius as height rests it on the grass.
        Vector3 ballSpot = PitchLines.MirrorTowards(Globals.pitchDatum6Yard0.WithY(Globals.ballColRadius), Ball.Position);
        Vector3 standPoint = PitchLines.MirrorTowards(
            Globals.pitchDatum6Yard0 - Globals.PitchToWorld(GoalKickRunUp), Ball.Position);
        Player keeper = LineUpForGoalKick(takers, ballSpot, standPoint);
        yield return null;

        LetActionEnd(keeper);
        ShowBanner(Hud.MatchEvent.GoalKick, takers.playIndex);
        GiveControlTo(keeper);
        LookAhead(keeper);
        SendTo(keeper, standPoint);
        yield return StartInnerCoroutineExt(SetupStoppage());
        keeper.CheckExtents(true);
        yield return null;
        yield return StartInnerCoroutineExt(AwaitTakerAndBall(keeper, covered: ScreenWiper.IsPaused));
        ReplayManager.Stop("5");
        yield return StartInnerCoroutineExt(KickBallToSpPlr(ballSpot, BallPlacingTime, sleep: true, hands: false));

        keeper.PlayerStateSet(Player.PlayerStates.GoalKick);
        // Holds the kick here, before the whistle, if this is the restart a challenge opens with.
        yield return StartRoutine(setPieceReadyForChallenge(takers.playIndex, Hud.MatchEvent.GoalKick));
        WhistleForRestart();
        yield return StartInnerCoroutineExt(WaitForUpdates(1));

        bool userKicks = takers == Globals.userTeam;
        InitSpBallTrail(KickTrailTime, userKicks);
        // The camera follows the aim only when the user's side kicks, unlike at a corner, where it
        // follows for either side.
        yield return StartInnerCoroutineExt(
            Aim(keeper, Player.PlayerStates.GoalKick, RestartRange.PlaceKick, cameraFollows: userKicks));
        yield return StartInnerCoroutineExt(TakePlaceKick(SetPieceTypes.GoalKick, keeper, ballSpot));
    }

    private Player LineUpForCorner(Team takers, Vector3 ballSpot, Vector3 standPoint)
    {
        // Turns the middle of the sector from the flag into the pitch, with 0 degrees along +z. A
        // corner at positive x and positive z gives -135, which points towards negative x and
        // negative z; at negative x and negative z it is 45.
        float diagonal = (standPoint.Z > 0 ? 135 : 45) * (standPoint.X > 0 ? -1 : 1);
        // 42 degrees to each side stays just inside the right angle between goal line and
        // touchline: around 45 the sector runs from 3 to 87.
        OpenSector(takers, standPoint, diagonal, halfAngle: 42, RestartRange.PlaceKick, startRadius: 25);
        Player taker = spPlr = ChooseTaker(takers, SetPieceTypes.Corner, ballSpot);
        GiveControlTo(taker);
        ForEachPlayer(player =>
        {
            // The taker is left out because GiveControlTo has just settled his control; everybody
            // else goes to the AI and the newer way of moving.
            if (player != taker)
            {
                player.aiCtrl.enabled = true;
                player.useOldMoveToTarget = false;
            }
        });

        Team defenders = takers.teamOther;
        ChooseReceivers(taker, SetPieceTypes.Corner, takers.OtherGoalPos(), fewest: 4);
        defenders.players[0].GetSetPieceMates(SetPieceTypes.Corner, defenders.OwnGoalPos(), 3, 5, null, true, null);
        SendTo(taker, standPoint);
        return taker;
    }

    private Player LineUpForGoalKick(Team takers, Vector3 ballSpot, Vector3 standPoint)
    {
        // The space is cleared before the keeper is chosen, and with no exceptions, so the keeper
        // may be moved as well; SetupGoalKick sends him to his place afterwards.
        ClearForKeeperKick(ballSpot, null);
        Player keeper = spPlr = ChooseTaker(takers, SetPieceTypes.GoalKick, ballSpot);
        Hud.ShowPlayerInfo(keeper, Hud.PlayerInfoMode.SetPiecePlayer);
        OpenSector(takers, standPoint, UpfieldFrom(standPoint), halfAngle: 60, RestartRange.PlaceKick, startRadius: 35);
        ChooseReceivers(keeper, SetPieceTypes.GoalKick, standPoint, fewest: 3);
        GiveControlTo(keeper);
        SendOthersToSupport();
        ForEachPlayer(LookAtBall);
        keeper.animSpeed = 0;
        keeper.SetAnimSpeed(0);
        return keeper;
    }

    /// <summary>
    /// Passes far larger distances than ClearAround, 20 and 30 against 4 and 7, so a keeper's kick
    /// gets much more room.
    /// </summary>
    private void ClearForKeeperKick(Vector3 spot, List<Player>? except) => MovePlayersAwayFrom(spot, 20, 30, except, false);

    private void ClearAround(Vector3 spot, List<Player> except) => MovePlayersAwayFrom(spot, 4, 7, except, false);

    private IEnumerator TakePlaceKick(SetPieceTypes type, Player taker, Vector3 ballSpot)
    {
        // Target and receiver are read before the run-up, so a change to the cursor or the pass
        // target during the run does not alter the kick.
        Vector3 destination = AtLeastBallHigh(setPieceCursor);
        Player? receiver = Ball.passTargetPlayer;
        yield return StartInnerCoroutineExt(RunUp(taker, ballSpot));
        // Measured from where the ball is after the run-up and not from ballSpot, so that the kick
        // still points at the destination if the ball has shifted.
        Vector3 kick = destination - Ball.Position;
        taker.KickBall(kick, -spBallTime, PassTypeFor(kick), receiver, false, false);
        yield return StartInnerCoroutineExt(ExitSetPiece(type, destination, taker, receiver));
    }
}
