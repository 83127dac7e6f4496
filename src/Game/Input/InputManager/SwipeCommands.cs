namespace Fieldora;

// What a swipe does: shoot with the ball, slide without it.
public partial class InputManager
{
    /// <summary>In the first challenges, which teach the game, every shot stays on the ground.</summary>
    private const int GroundShotChallenges = 3;

    /// <summary>Gives the players held back for a set piece to their AI almost at once.</summary>
    private const float ReleaseSetPieceAIDelay = 0.01f;

    /// <summary>Counts a kick or header of the user's for the shooting objectives if it heads for the goal.</summary>
    public static void CountShot(Player shooter, Vector3 direction)
    {
        if (shooter.CheckIfShotOnGoal(direction))
        {
            ChallengeManager.IncrObjectiveTracker(Challenge.eObjectiveType.ShootXTimes, 1, -1);
            ChallengeManager.SetObjectiveCompleted_IfTrackerGEThanX(Challenge.eObjectiveType.ShootXTimes, -1, true);
            Ball.DeferClearInKickTo.LastKickWasUserShotOnGoal = true;
        }
    }

    private void HandleSwipe(ref TouchFrame frame, Vector2 swipe)
    {
        pendingTapPassPlr = null;
        if (Match.inCoroutineExt)
        {
            frame.Record.button0 = true;
            ClearGestures();
            ClearPreemptive();
        }
        else if (frame.Carrier != null && BeganAsSlide(frame.Carrier))
        {
            // He has won the ball in the meantime.
            tkSwipe = null;
        }
        else if (frame.Carrier != null)
        {
            Shoot(frame.Carrier, swipe);
        }
        else if (swipePreemptive)
        {
            // It waits for the pass to arrive.
        }
        else if (Match.IsEnabled_SwipeSlideTackle)
        {
            Slide(ref frame, swipe);
            ClearTapAndSwipe();
        }
        else
        {
            tkSwipe = null;
        }
    }

    /// <summary>The swipe set out for a ball that an opponent had, and not elsewhere as an early shot does.</summary>
    private bool BeganAsSlide(Player carrier) =>
        swipeAtOpponent && initialTouchBallPos is { } ball
        && MathF.Abs(SwipeAngleTo(ball - GetPlayerInitialTouchPos(carrier))) < maxSwipeSlideSelectAngDiff;

    private void Shoot(Player shooter, Vector2 swipe)
    {
        if (swipePreemptive && preemptiveScore < 0f)
        {
            preemptiveScore = preemptiveTimer / preemptiveTimeout;
        }

        Vector3 kick = swipe == Vector2.Zero ? Vector3.UnitX : swipe.Normalised.Vector3XZ();
        bool groundOnly = Match.IsChallenge && ChallengeManager.ActiveChallenge!.HashIndex < GroundShotChallenges;
        if (!groundOnly && !Globals.ball.curveDisableHeight)
        {
            kick = kick.WithY(swipeKickVecNormY).Normalised;
            swipeKickVecNormY = 0f;
        }

        float strength = SwipeStrength(FullPowerVelocNorm) * (swipePreemptive ? preemptiveScore : 1f);
        lastSwipeKickVec = kick;
        lastSwipeKickPwr = Maths.Lerp(swipeMinKickPower, swipeMaxKickPower, strength);
        ActiveKickCurve = swipeCurve;
        CurveDisableCollisionDTimer = PendingCurveDisableCollisionDTimer;
        KickToFromSwipe = true;

        shooter.teamThis.passTarget = null;
        shooter.KickBall(kick, lastSwipeKickPwr, KickTypes.Shoot, null, false, false);
        CountShot(shooter, kick);
        tkSwipeRecog.Reset();
        ClearGestures();
        ClearPreemptive();
    }

    private void Slide(ref TouchFrame frame, Vector2 swipe)
    {
        Team team = frame.Team;
        Vector3 direction = swipe.Normalised.Vector3XZ();
        touchInterceptGo = null;

        Player? slider = PickSlider(team);
        if (slider != null)
        {
            if (slider != frame.Controlled)
            {
                frame.Controlled?.EnableAIControl(true);
                team.humanPlrId = slider.id;
                slider.EnableAIControl(false);
                frame.Controlled = slider;
            }

            Vector3 toBall = (Globals.ball.Position - slider.Position).Y0();
            if (toBall.Length() > minSlideSteerRadius)
            {
                direction = toBall;
                touchInterceptGo = Globals.ballGo;
            }
        }

        // Under a high ball the swipe is a header instead.
        frame.Controlled!.UpdateSpecialAction(new InputData { button0 = true });
        if (slider != null && !slider.aiCtrl.tempInPlayerState)
        {
            slider.StartSlidingTackle(direction, touchInterceptGo, false);
            team.ResetPickTimer();
            Match.deferPostSetPieceAITimer = ReleaseSetPieceAIDelay;
            HUD_TackleBar.Increment(slider.def_safeSlide);
            HUD_TackleBar.LockPower(true, false, HUD_TackleBar.LockPowerReason.None);
        }
    }

    /// <summary>The player the swipe started on, or else one near it, unbooked if possible.</summary>
    private Player? PickSlider(Team team)
    {
        if (nearSwipeStartPlr != null && SlideAngle(nearSwipeStartPlr) != null)
        {
            return nearSwipeStartPlr;
        }

        float radius = CalcSwipePickSlidePlrRadius();
        return team.players
            .Where(player => SlideAngle(player) != null)
            .Where(player => MathMisc.LineSegIntersectsCircleXZ(
                tkSwipeStartWorldPos, tkSwipeEndWorldPos, EarlyGameScript.CachedUserPlayerPosition(player.id), radius))
            .OrderBy(player => player.stats.cards != PlayerStats.Cards.None)
            .ThenBy(SlideAngle)
            .FirstOrDefault();
    }

    /// <summary>The signed angle from the swipe to a player's line to the ball; none when he cannot make this slide.</summary>
    private float? SlideAngle(Player player)
    {
        float angle = SwipeAngleTo(Globals.ball.Position - player.Position);
        bool able = !player.isGoalie && player.CanStateSwitchToHumanSlideTackle() && GameCameraManager.IsPointVisible(player.Position);
        return able && MathF.Abs(angle) < maxSwipeSlideSelectAngDiff ? angle : null;
    }

    private float SwipeAngleTo(Vector3 direction) =>
        Maths.DeltaAngle(AIHelp.Bearing(tkSwipeEndWorldPos - tkSwipeStartWorldPos), AIHelp.Bearing(direction));
}
