/*
 * Turns one pending tap into a command for the user's team. HandleTap takes the tap, asks
 * ChooseTarget what it hit and lets ActOnTarget pass, select or chase; a tap that no action has
 * used up becomes a run. State lasts between frames: tkTapPos holds a tap not yet used,
 * pendingTapPassPlr a receiver the carrier does not face yet, and tapPreemptivePlr a team-mate
 * picked while a pass is on its way to another. Set pieces branch off early, because there a tap
 * aims or takes the kick.
 */
namespace Fieldora;

// What a tap does: pass, select, chase, aim a set piece or run.
public partial class InputManager
{
    /// <summary>Far enough ahead that a player never gets there.</summary>
    private const float RunThroughDistance = 1000f;

    /// <summary>
    /// Needs a waiting tap, a pendingTapPassPlr or a tapPreemptivePlr, as TakeTap dereferences one
    /// of them; Command checks this before the call.
    /// </summary>
    private void HandleTap(ref TouchFrame frame, Player controlled)
    {
        Vector3 tap = TakeTap();
        if (Match.inCoroutineExt && !frame.Aiming)
        {
            frame.Record.button0 = true;
            pendingTapPassPlr = null;
            ClearGestures();
            return;
        }

        if (Match.matchState == MatchState.OffPlay)
        {
            return;
        }

        Player? mate = TappedTeamMate(tap, controlled, out float mateDistance);
        // TakeTap leaves pendingTapPassPlr set only when no new tap came, so here the waiting
        // receiver stands in for a tap that found nobody.
        bool isRetry = mate == null && pendingTapPassPlr != null;
        mate ??= pendingTapPassPlr;
        pendingTapPassPlr = null;
        if (frame.Aiming)
        {
            TakeSetPiece(frame, tap, mate);
            return;
        }

        SceneObject? target = ChooseTarget(frame, tap, mate, mateDistance);

        // A receiver finishes his interception first; the tap waits until he has the ball.
        if (frame.Team.InterceptDeferRunTo != null)
        {
            return;
        }

        if (target != null)
        {
            ActOnTarget(ref frame, controlled, target);
        }

        // The tap is still there when nothing was hit or the action declined it, as with a pass
        // the carrier does not face yet or a tap on the side's own goalkeeper. The player then
        // runs to the spot.
        if (tkTapPos != null)
        {
            RunToTap(frame, controlled, tap);
            tkTapPos = isRetry ? null : tkTapPos;
        }
    }

    /// <summary>The waiting tap, or a fresh one on the team-mate whom an earlier tap could not yet pass to.</summary>
    private Vector3 TakeTap()
    {
        if (tkTapPos != null)
        {
            pendingTapPassPlr = null;
        }
        else
        {
            tkTapPos = (tapPreemptivePlr ?? pendingTapPassPlr)!.Position.Y0();
            handleTkTapBegan(tkTapPos.Value);
        }

        ClearPreemptive();
        return tkTapPos.Value;
    }

    private void TakeSetPiece(in TouchFrame frame, Vector3 tap, Player? mate)
    {
        if (StrayClicks.AreExpected)
        {
            ClearGestures();
            return;
        }

        Player? receiver = frame.TopDown ? mate : null;
        Vector3 aim = receiver != null ? receiver.Position.Y0() : frame.TopDown ? tap : Match.setPieceCursor;
        Vector3 reach = (aim - Match.spBasePos).Y0();
        bool inRange = reach.Length() <= Match.SpMaxRadius;
        // Pulls an aim beyond the radius back along its own direction: with a radius of 30, a
        // point 40 from the base becomes one 30 from it.
        Match.setPieceCursor = inRange ? aim : Match.spBasePos + reach.Normalised * Match.SpMaxRadius;

        if (receiver == null)
        {
            frame.Record.button0 = true;
        }
        else
        {
            // A receiver beyond the radius does not become the pass target, but the taker's state
            // below still advances with the shortened aim.
            if (inRange)
            {
                Globals.ball.passTargetPlayer = receiver;
                receiver.teamThis.humanPlrId = receiver.id;
            }

            // Aiming is set only when spPlr belongs to this team, so he cannot be null here.
            Match.spPlr!.playerSubState++;
        }

        Match.SetSetPieceCursorGoPos(true);
        Match.EnableSpBallTrail(false);
        disableTapSelectOnce = false;
        ClearGestures();
    }

    /// <summary>The team-mate, opponent or ball that a tap means; none for open grass.</summary>
    private SceneObject? ChooseTarget(in TouchFrame frame, Vector3 tap, Player? mate, float mateDistance)
    {
        Team team = frame.Team;
        if (disableTapSelectOnce)
        {
            disableTapSelectOnce = false;
            return null;
        }

        if (frame.Carrier != null || Match.IsDisabledForTutorial_TapSelect())
        {
            return mate?.SceneObject;
        }

        // While the controlled player waits for a pass, the tap is stored and HandleTap stops
        // before acting on it. tkTapPos stays set, so the tap is judged again next frame, and null
        // here lifts the wait.
        bool awaitsPass = frame.Controlled == team.InterceptPassPlr && Globals.ball.passTargetTimeout > 0f;
        team.InterceptDeferRunTo = awaitsPass ? tap : null;

        Player? opponent = TappedOpponent(team.teamOther, tap, out float opponentDistance);
        float ballDistance = DistanceToBall(tap, initialTouchBallPos ?? Globals.ball.Position, mateDistance);
        // opponentDistance is that of the nearest opponent even when the tap missed his circle, so
        // the ball must beat him either way. An opponent who has the ball is preferred to it,
        // which makes the chase follow a player.
        if (ballDistance < Maths.Lerp(touchMinBallRadius, touchMaxBallRadius, CalcTapScaleT())
            && ballDistance < opponentDistance && opponent is not { iHaveBall: true })
        {
            return Globals.ballGo;
        }

        // mateDistance may belong to a team-mate whose circle was missed, hence the null test
        // before the distances are compared.
        return (opponent != null && (mate == null || opponentDistance < mateDistance) ? opponent : mate)?.SceneObject;
    }

    /// <summary>A ball in the air is drawn over the grass behind it, and can be clicked there unless a team-mate is nearer.</summary>
    private static float DistanceToBall(Vector3 tap, Vector3 ball, float mateDistance)
    {
        float above = AIHelp.FlatDistance(tap, ball);
        float drawn = AIHelp.FlatDistance(tap, TouchPosToWorld(GameCameraManager.Instance.activeCam.WorldToScreenPoint(ball).XY));
        // If the ball is 6 from the tap on the ground but drawn 0.5 from it, a nearest team-mate
        // at 3 gives 0.5, while one at 0.3 gives 6.
        return drawn < mateDistance ? MathF.Min(above, drawn) : above;
    }

    private Player? TappedOpponent(Team opponents, Vector3 tap, out float distance)
    {
        Player? nearest = initialTouchCpuPlayerPositionsCache is { } snapshot
            ? EarlyGameScript.NearestCachedPlayerTo(tap, out distance, cache: snapshot, team: opponents)
            : opponents.NearestPlayerTo(tap, out distance);
        return distance <= CalcTapPlrRadius(true, nearest) ? nearest : null;
    }

    private void ActOnTarget(ref TouchFrame frame, Player controlled, SceneObject target)
    {
        Player? player = target.GetComponent<Player>();
        if (player == null)
        {
            Chase(frame.Team, controlled, target);
        }
        else if (frame.Carrier != null)
        {
            // ChooseTarget offers only team-mates while the side has the ball, so this player is a
            // receiver.
            Pass(ref frame, frame.Carrier, player);
        }
        else if (player.teamThis != frame.Team)
        {
            Chase(frame.Team, controlled, CarrierIfBeside(player).SceneObject);
        }
        else if (!player.isGoalie)
        {
            Select(player);
        }
    }

    private void Pass(ref TouchFrame frame, Player carrier, Player receiver)
    {
        Player? lessonReceiver = Match.IsTutorial ? TutorialManager.PassPlrFilter : null;
        // A pass that is refused below falls through to RunToTap, which must then end the run at
        // the tap and not carry on past it.
        frame.RunThrough = false;
        if (lessonReceiver != null && receiver != lessonReceiver)
        {
            return;
        }

        Vector3 offset = (receiver.Position - carrier.Position).Y0();
        // The offset is not normalised, so the result grows with distance as well as with how
        // squarely the carrier faces the receiver. Below the limit the receiver is remembered, and
        // the tap left in place makes the carrier run his way.
        if (Vector3.Dot(offset, carrier.FacingVec()) <= tapMinPassDot)
        {
            pendingTapPassPlr = receiver;
            return;
        }

        carrier.teamThis.passTarget = receiver;
        // Degrees from the X axis towards Z: a receiver straight along Z gives 90.
        carrier.plrCurAng = MathF.Atan2(offset.Z, offset.X) * Maths.Rad2Deg;
        carrier.OnAction(Ball.ActionStates.Pass);
        ExtendPassChain();
        ClearGestures();
    }

    private void Select(Player mate)
    {
        if (Globals.ball.passTargetPlayer is { } receiver && receiver.teamThis == mate.teamThis && receiver != mate)
        {
            // Switching now would take control from the man about to receive. TakeTap later turns
            // the remembered team-mate into a new tap, which is a pass if the side has the ball by
            // then.
            tapPreemptivePlr = mate;
        }
        else
        {
            mate.teamThis.humanPlrId = mate.id;
        }

        ClearTap();
    }

    /// <summary>A tap on an opponent who stood right next to the ball carrier is taken to mean the carrier.</summary>
    private Player CarrierIfBeside(Player opponent) =>
        Globals.ball.AttachedPlayer is { } carrier && carrier.teamThis == opponent.teamThis
        && AIHelp.FlatDistance(GetPlayerInitialTouchPos(carrier), GetPlayerInitialTouchPos(opponent))
            <= boostToBallPlrWithinRadiusOfTapPlr
            ? carrier
            : opponent;

    private void Chase(Team team, Player controlled, SceneObject target)
    {
        touchInterceptGo = target;
        if (AIHelp.FlatDistance(target.Transform.Position, controlled.Position) > touchPickNewPlrDist)
        {
            team.humanPlrId = team.PickNewHumanPlayerAgainstOpponent(target);
        }

        if (target != Globals.ballGo)
        {
            // HumanPlayer is read after the pick above, so the boost goes to whoever now does the
            // chasing.
            TapBoostsStart(team.HumanPlayer(), target, false);
        }

        // HandleTap must find no tap left after this, or RunToTap would drop the chase at once.
        ClearTap();
    }

    private void RunToTap(in TouchFrame frame, Player controlled, Vector3 tap)
    {
        touchInterceptGo = null;
        bool locked = Match.IsDisabledForTutorial_TapMove();
        frame.Record.stickVec = locked ? Vector2.Zero : frame.RunThrough ? frame.Stick.Normalised : frame.Stick;
        if (frame.RunThrough)
        {
            // Stays set as a tap for the next frame, which keeps the run going: a stick of (0.6,
            // 0.8) puts the point 600 along X and 800 along Z ahead.
            tkTapPos = locked ? tap : tap + frame.Stick.Vector3XZ() * RunThroughDistance;
            return;
        }

        if (!locked && !ArrivesThisFrame(controlled, frame.TapOffset))
        {
            runToPoint = tap;
        }

        tkTapPos = null;
    }
}
