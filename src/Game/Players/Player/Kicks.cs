/*
 * Carries a kick from the request to the struck ball. KickBall stores the request in the pending
 * fields and either fires it at once or starts a wind-up that UpdateKickBall counts down.
 * FirePendingKick goes through DoPassBall when there is a receiver and straight to DoKickBall
 * otherwise; both routes launch the ball in DoKickBall, which also notes positions for offside.
 * PlayerStateKick holds the player until the kick's clip is over. A single kick can wait at a
 * time, and a negative pendingKickTimer means none does.
 */
namespace Fieldora;

public partial class Player
{
    /// <summary>The mean speed, in metres a second, of a kick of power 1.</summary>
    private const float SpeedPerPower = 20;
    private const float WindUpTime = 1f / 30;
    private const float KickerNoAttachTime = 1;
    private const float OpponentsPassDelay = 0.1f;
    private const float GentlePassDistance = 10;
    private const float FullPower = 2.5f;
    private const float BlindPassPower = 1.125f;
    private const float NoOffsideTrap = -999;

    /// <summary>How far ahead of a receiver passes are aimed, in units of his dribbling reach.</summary>
    public static float passAttachScale;

    public AnimStates kickAnim;
    public Vector3 pendingKickVec;
    public float pendingKickPwrTm;
    public Player? pendingPassPlr;

    /// <summary>What is left of the wind-up; below 0 no kick is waiting.</summary>
    public float pendingKickTimer = -1;
    public KickTypes pendingKickType;
    public bool pendingKickFromCoroutine;
    public bool pendingPassRecalc;
    public MatchState pendingMatchState;
    public bool pendingNoPassCollFilter;

    /// <summary>Where he stood when a team-mate last kicked, for judging offside.</summary>
    public Vector3 positionAtKick;

    /// <summary>
    /// 30 metres at power 1.5 is 30 / (1.5 * 20), a flight of 1 second. The power must not be 0;
    /// DoKickBall calls this only for a positive one.
    /// </summary>
    public static float CalcKickTimeForDist(float dist, float power) => dist / (power * SpeedPerPower);

    public static float CalcKickPower(float dist, KickTypes kickType) => kickType switch
    {
        KickTypes.Pass => Maths.Lerp(1f, 2f, (dist - GentlePassDistance) / Match.maxPassDist),
        KickTypes.LongPass => Maths.Lerp(2f, FullPower, dist / Match.maxLongPassDist),
        KickTypes.Shoot or KickTypes.Clear => FullPower,
        KickTypes.Volley or KickTypes.Scissor => 2,
        _ => 1,
    };

    /// <summary>His strong foot, or either at random when he has two.</summary>
    public PlayerSetup.Footed GetFootToUse() =>
        setup.footed == PlayerSetup.Footed.Both ? (PlayerSetup.Footed)Rng.Range(0, 2) : setup.footed;

    /// <summary>
    /// Asks for a kick. A positive <paramref name="powerOrTime"/> is a power, a negative one minus the flight time.
    /// </summary>
    public void KickBall(
        Vector3 kickVec, float powerOrTime, KickTypes kickType,
        Player? passPlr = null, bool recalcPass = false, bool noPassCollFilter = false)
    {
        // A kick already winding up wins, and the new request is dropped without a word to the
        // caller.
        if (pendingKickTimer >= 0)
        {
            return;
        }

        passPlr?.targetName = "Ball";
        kickAnim = kickType switch
        {
            KickTypes.LongPass or KickTypes.Shoot or KickTypes.Clear => ByFoot(AnimStates.KickShootRight, AnimStates.KickShootLeft),
            KickTypes.Pass => ByFoot(AnimStates.KickPassRight, AnimStates.KickPassLeft),
            _ => AnimStates.None,
        };
        // Kick types without a clip of their own have nothing to wait for, and a pass by the
        // user's player leaves at once so that it answers the button.
        bool atOnce = kickAnim == AnimStates.None || (kickType == KickTypes.Pass && IsControllable(kickIsTrue: true));
        PlayAnimState(kickAnim);
        // A restart taker stays in his taker state, so PlayerStateKick does not run for him.
        if (!IsTakerState(playerState))
        {
            PlayerStateSet(PlayerStates.Kick);
        }

        pendingKickVec = kickVec;
        // Shot strength scales only a power: 2.5 with a strength of 1.2 becomes 3. A negative
        // value is a flight time and is passed on unchanged.
        pendingKickPwrTm = kickType == KickTypes.Shoot && powerOrTime > 0 ? powerOrTime * att_shotStrength : powerOrTime;
        pendingPassPlr = passPlr;
        pendingKickType = kickType;
        // This and the match state are noted now because both may have changed by the time the
        // wind-up ends.
        pendingKickFromCoroutine = Match.inCoroutineExt;
        pendingPassRecalc = recalcPass;
        pendingMatchState = atOnce ? MatchState.None : Match.matchState;
        pendingNoPassCollFilter = noPassCollFilter;
        if (atOnce)
        {
            FirePendingKick();
        }
        else
        {
            pendingKickTimer = WindUpTime;
        }
    }

    /// <summary>Fires the waiting kick when its wind-up is over, or drops it when the ball has gone.</summary>
    public void UpdateKickBall()
    {
        if (pendingKickTimer < 0)
        {
            return;
        }

        // The holder may finish his kick even while noAttachTimer runs; anyone else must still be
        // allowed to kick and have the ball in reach.
        if (!iHaveBall && !CanKickBall())
        {
            CrossFadeAnimState(AnimStates.Move);
            pendingKickTimer = -1;
            return;
        }

        pendingKickTimer -= DeltaTime;
        // Fires on the frame nearest the end of the wind-up, so a tiny rounding remainder does not
        // cost one more frame. At 60 frames a second, 1/60 is left after the first frame, which is
        // too much, and about 0 after the second, which fires.
        if (pendingKickTimer < DeltaTime * 0.5f)
        {
            FirePendingKick();
        }
    }

    /// <summary>Strikes the ball now and returns its flight time.</summary>
    public float DoKickBall(Vector3 kickVec, float powerOrTime, KickTypes kickType, bool fromCoroutine, MatchState fromMatchState)
    {
        bool userKick = IsControllable(kickIsTrue: true);
        KillVel();
        pendingKickTimer = -1;
        // A value of -1.2 means a flight of 1.2 seconds whatever the distance; a positive value is
        // a power and makes longer kicks take longer.
        float flightTime = powerOrTime <= 0 ? -powerOrTime : CalcKickTimeForDist(kickVec.Length(), powerOrTime);
        Ball.KickTo(kickVec, flightTime, this, null, fromMatchState, kickType);
        // Once offside has been given, the positions on which it was judged must not be
        // overwritten by a later kick.
        if (!Match.offside)
        {
            NoteOffsidePositions(fromCoroutine);
        }

        // Keeps the ball from sticking to the kicker again as it leaves his feet.
        noAttachTimer = KickerNoAttachTime;
        // Ends the spell in which OnPostAttach kept the other side from fetching the ball; once
        // kicked, it is there for both teams.
        AITactics.ResetTeamOverride(teamThis, AITactics.AC.FetchBall);
        AITactics.ResetTeamOverride(teamOther, AITactics.AC.FetchBall);
        if (userKick)
        {
            Ball.actionPlayer = this;
            Ball.actionTimer = 0;
            Ball.actionState = kickType is KickTypes.Shoot or KickTypes.Volley
                ? Ball.ActionStates.DoAftertouch
                : Ball.ActionStates.Wait;
        }

        return flightTime;
    }

    public void DoPassBall(
        Vector3 kickVec, float powerOrTime, Player passPlr, KickTypes kickType,
        bool fromCoroutine, bool recalcPass, MatchState fromMatchState, bool noPassCollFilter)
    {
        // The receiver may have moved during the wind-up, so the aim is taken afresh. The power
        // stays as requested, and the flight time follows from the new distance.
        float flightTime = DoKickBall(
            recalcPass ? PassVectorTo(passPlr) : kickVec, powerOrTime, kickType, fromCoroutine, fromMatchState);
        Ball.passTargetPlayer = passPlr;
        Ball.passTargetStartPos = passPlr.Position;
        // A pass back to the keeper neither moves control to him nor sends him on a run.
        if (!passPlr.isGoalie)
        {
            AlertReceiver(passPlr);
        }

        if (!noPassCollFilter && IsOnUserSide && IsTouchSide)
        {
            // The filter names the receiver's collider and lasts exactly as long as the ball's
            // flight.
            Ball.collisionFilter = passPlr.capsuleColl;
            Ball.collisionFilterTimer = flightTime;
        }

        // Starts at 1, so the opponents' first listed player gets no delay.
        for (int i = 1; i < teamOther.players.Count; i++)
        {
            teamOther.players[i].noAttachTimer = OpponentsPassDelay;
        }
    }

    /// <summary>The user's command: play the ball to the marked team-mate, or straight ahead when there is none.</summary>
    public void OnAction(Ball.ActionStates act)
    {
        // TryPassToMarkedMate kicks as well as answers. When it succeeds, the Pass test below
        // fails for a Kick command, so the ball is played only once.
        if (act == Ball.ActionStates.Kick && !TryPassToMarkedMate(KickTypes.LongPass))
        {
            // The vector has length 1, so it sets the direction while the power sets the speed:
            // the flight time is 1 / (2.5 * 20), or 0.02 seconds.
            KickBall(FacingVec(), FullPower, KickTypes.Clear);
        }
        else if (act == Ball.ActionStates.Pass)
        {
            if (TryPassToMarkedMate(KickTypes.Pass))
            {
                CountUserPass();
            }
            else
            {
                KickBall(FacingVec(), BlindPassPower, KickTypes.Pass);
            }
        }
    }

    /// <summary>Stands through the kick's follow-through, then rejoins play.</summary>
    public void PlayerStateKick()
    {
        // The clip may still be queued right after KickBall, so a pending one counts as running;
        // otherwise the state would end before the swing began.
        if (IsAnimStateCurrentOrPending(kickAnim))
        {
            return;
        }

        kickAnim = AnimStates.None;
        PlayerStateSet(PlayerStates.Play);
        if (!IsTouchSide && !iHaveBall && IsHumanPlayer)
        {
            // Gives up control before the test below, which then finds that he is no longer the
            // human player and hands him to the AI.
            teamThis.humanPlrId = -1;
        }

        KillVel();
        PlayAnimState(AnimStates.Move);
        if (!Match.inCoroutineExt && !(IsOnUserSide && IsHumanPlayer))
        {
            EnableAIControl(true);
        }
    }

    /// <summary>Whether a kick heads for the goal; generous beyond the +x post, as the shot objectives expect.</summary>
    public bool CheckIfShotOnGoal(Vector3 kickVec) => AimsAcrossGoalLine(kickVec, GoalWidth, reachInWidths: 2.5f);

    /// <summary>
    /// Relies on the goal being centred on x = 0, since only one post is read.
    /// </summary>
    private static float GoalWidth => 2 * MathF.Abs(Globals.pitchDatumPost0.X);

    /// <summary>
    /// Aims ahead of the receiver in the direction he faces, so the vector changes when he turns as
    /// well as when he runs. A scale of 0 aims at where he stands.
    /// </summary>
    private static Vector3 PassVectorTo(Player receiver) => receiver.GetBallAttachPos(passAttachScale) - Ball.Position;

    private static void CountUserPass()
    {
        if (Match.IsChallenge)
        {
            ChallengeManager.IncrObjectiveTracker(Challenge.eObjectiveType.UseXPassesOrLess, 1, -1);
            ChallengeManager.SetObjectiveCompleted_IfTrackerGThanX(Challenge.eObjectiveType.UseXPassesOrLess, -1, false);
        }

        GameManager.UserPasses++;
    }

    /// <summary>Whether the aim crosses the goal line within some widths of the -x end of a mouth of the given width.</summary>
    private bool AimsAcrossGoalLine(Vector3 aim, float width, float reachInWidths)
    {
        Vector3 across = Vector3.Right * width;
        Vector3 start = teamThis.OtherGoalPos() - across / 2;
        // The reach is measured from the -x end, not from the middle. With a mouth 8 wide around x
        // = 0 and a reach of 2.5 widths, crossings between -24 and 16 count. Heights are flattened
        // first, so a ball over the bar passes too.
        return PhysicsUtils.IntersectRays(Ball.Position.WithY(0), aim.WithY(0), start, across, out Vector3 crossing)
            && MathF.Abs(crossing.X - start.X) < reachInWidths * width;
    }

    /// <summary>
    /// Draws afresh on each call for a two-footed player, so one swing should take its clip from a
    /// single call.
    /// </summary>
    private AnimStates ByFoot(AnimStates right, AnimStates left) => GetFootToUse() == PlayerSetup.Footed.Right ? right : left;

    private void FirePendingKick()
    {
        if (pendingPassPlr is { } receiver)
        {
            DoPassBall(
                pendingKickVec, pendingKickPwrTm, receiver, pendingKickType,
                pendingKickFromCoroutine, pendingPassRecalc, pendingMatchState, pendingNoPassCollFilter);
        }
        else
        {
            DoKickBall(pendingKickVec, pendingKickPwrTm, pendingKickType, pendingKickFromCoroutine, pendingMatchState);
        }
    }

    private bool TryPassToMarkedMate(KickTypes kickType)
    {
        if (!iHaveBall || !IsUserSteeredSide || teamThis.passTarget is not { } receiver)
        {
            return false;
        }

        Vector3 pass = PassVectorTo(receiver);
        // The power is fixed from the distance now, while the direction is worked out again when
        // the ball is struck.
        KickBall(pass, CalcKickPower(pass.Length(), kickType), kickType, receiver, recalcPass: true);
        // The mark serves for one pass; without clearing it, the next command would play to the
        // same team-mate.
        teamThis.passTarget = null;
        return true;
    }

    /// <summary>Control follows a pass, but the receiver of a through ball makes his run by himself.</summary>
    private void AlertReceiver(Player receiver)
    {
        if (Ball.DeferClearInKickTo.LastKickWasThroughBall)
        {
            receiver.targetName = ThroughBallTarget;
        }
        else
        {
            teamThis.humanPlrId = receiver.id;
        }
    }

    private void NoteOffsidePositions(bool fromRestart)
    {
        Match.offsideKicker = this;
        Match.offsideKickTTime = Match.totalFixedTime;
        Match.offsidePos = Position;
        // Set before the early return, so a kick with no line to judge by does not keep the line
        // of the kick before.
        Match.offsideTrapZAtKick = NoOffsideTrap;
        // No team-mates are noted for a kick from a restart or a scripted sequence, or when there
        // is no defender to set the line.
        if (teamThis.offsideTrapPlr is not { } lastDefender || Match.inCoroutineExt || fromRestart)
        {
            return;
        }

        Match.offsideTrapZAtKick = lastDefender.Position.Z;
        foreach (Player mate in teamThis.players)
        {
            mate.positionAtKick = mate.Position.WithY(0);
            // AttackSign makes one test serve both directions: attacking towards -z, a mate at -30
            // with the ball at -20 gives -10 * -1 = 10, so he is ahead.
            bool aheadOfBall = (mate.Position.Z - Ball.Position.Z) * teamThis.AttackSign > 0;
            if (mate != this && mate.canPlay && aheadOfBall && teamThis.IsOffside(mate.Position.Z))
            {
                Match.offsidePlayersAtKick.Add(mate);
            }
        }

        if (Match.offsidePlayersAtKick.Count > 0)
        {
            ReplayManager.RecordEvent(ReplayManager.EventType.OffsideKick);
        }
    }
}
