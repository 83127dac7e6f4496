namespace Fieldora;

public partial class Player
{
    private const float KickReach = 1;
    private const float GrabReach = 0.5f;
    private const float GrabHeight = 2;
    private const float KnockDistance = 5;
    private const float KnockFlightTime = 0.5f;
    private const float GlideSpeed = 20;
    private const float GlideSnapDistSq = 0.1f;

    /// <summary>Where a held ball sits in the right wrist's frame; the left palm faces the other way.</summary>
    private static readonly Vector3 RightPalm = new(-0.03965617f, 0.133131f, 0.3138195f);
    private static readonly Vector3 LeftPalm = RightPalm with { Z = -RightPalm.Z };

    private float BallHeightAboveFeet => Ball.Position.Y - Height;

    private bool IsBallWithinKickReach =>
        (BallHeightAboveFeet is >= -0.3f and < 0.7f || BallInHeadingHeight()) && SqDistXZToBall() < KickReach * KickReach;

    private bool IsBallWithinGrabReach => Ball.Position.Y is >= 0 and <= GrabHeight && SqDistXZToBall() <= GrabReach * GrabReach;

    /// <summary>The receiver of a pass must take the ball rather than kick it first time.</summary>
    public bool AllowedToKick() => noAttachTimer <= 0 && Ball.passTargetPlayer != this;

    public bool BallInHeadingHeight() => BallHeightAboveFeet is >= 1.7f and < 1.9f;

    public bool CanKickBall() => AllowedToKick() && (iHaveBall || IsBallWithinKickReach);

    /// <summary>A keeper may handle a ball in his own area unless a team-mate played it last.</summary>
    public bool AllowedToGrabBall()
    {
        Vector3 areaCorner = Globals.pitchDatum18Yard0;
        Vector3 ball = Ball.Position;
        return noAttachTimer <= 0 && isGoalie
            && (Ball.LastPlayerToKick == this || Ball.LastPlayerToKick?.teamThis != teamThis)
            && MathF.Abs(ball.X) <= -areaCorner.X
            && (teamThis.endAttack == 1 ? ball.Z >= -areaCorner.Z : ball.Z <= areaCorner.Z);
    }

    public bool CanGrabBall() => AllowedToGrabBall() && (CanKickBall() || IsBallWithinGrabReach);

    /// <summary>Whether the ball he has just touched may stick to him; a slide or a header knocks it on instead.</summary>
    public bool OnPreAttach()
    {
        if (Ball.AttachedPlayer != null && IsStillWarningHolder())
        {
            return false;
        }

        if (IsSliding)
        {
            if (willFoul && Ball.AttachedPlayer is { } victim && victim.teamThis != teamThis)
            {
                victim.StartTackled(this);
            }

            KnockBallOn();
        }

        if (Ball.AttachedPlayer is { } holder && (holder.isGoalie || holder.teamThis == teamThis))
        {
            return false;
        }

        if (Ball.AttachedPlayer == null && IsInPlayerState(PlayerStates.HeaderGeneric, true))
        {
            if (IsOnUserSide)
            {
                InputManager.CountShot(this, plrFwdVec);
            }

            KnockBallOn();
            AudioEvents.Post("Ball/Header");
        }

        return noAttachTimer <= 0;
    }

    /// <summary>Has the other side leave the new holder alone for a moment.</summary>
    public void OnPostAttach()
    {
        aiCtrl.OnBallPostAttach();
        float peace = 1;
        if (IsOnUserSide)
        {
            bool nearGoal = MathF.Abs(Globals.WorldToPitch(Ball.Position).Z) >= GameCameraManager.Instance.goalWingNormZ;
            peace = InputManager.Instance.CurrConsecutivePassProtectedMult(nearGoal);
        }

        AITactics.TeamOverrideMult(teamOther, AITactics.AC.FetchBall, 0, peace);
        AITactics.TeamOverrideMult(teamOther, AITactics.AC.Tackle, 0, 2 * peace);
    }

    /// <summary>Puts the ball he holds at his feet or in his hands, gliding it there when he has only just taken it.</summary>
    public void OnPositionAttachedBall(bool attachedToHands)
    {
        Vector3 point = isGoalie ? GetGoalieBallAttachPos(attachedToHands)
            : attachedToHands ? GetLeftHandPos()
            : GetBallAttachPos(1);
        Ball.attachStart &= Vector3.DistanceSquared(point, Ball.Position) >= GlideSnapDistSq;
        Ball.Position = Ball.attachStart ? Vector3.MoveTowards(Ball.Position, point, GlideSpeed * DeltaTime) : point;
        if (!attachedToHands)
        {
            Ball.Rotation = PhysicsUtils.RollRotation(Ball.Position - Ball.lastPosition, 1) * Ball.Rotation;
        }
    }

    public Vector3 GetBallAttachPos(float scale = 1) =>
        (Position + FacingVec() * ((Globals.plrColRadius + Globals.ballColRadius) * scale)).WithY(Globals.ballColRadius);

    public Vector3 GetGoalieBallAttachPos(bool attachToHands) => attachToHands ? GetRightHandPos() : GetBallAttachPos(1);

    public Vector3 GetRightHandPos() => rightWrist?.TransformPoint(RightPalm) ?? Position;

    public Vector3 GetLeftHandPos() => leftWrist?.TransformPoint(LeftPalm) ?? Position;

    /// <summary>A computer outfield player may not rob the holder before his warning has been given.</summary>
    private bool IsStillWarningHolder() =>
        !Match.inCoroutineExt && aiCtrl.enabled && !isGoalie
        && (aiCtrl.currPA is TacklePA { canExit: false }
            || (aiCtrl.currAIA is FetchBallAIA && tackleIndicator is null or { CurrShowType: TackleIndicator.ShowType.None }));

    private void KnockBallOn()
    {
        Ball.KickTo(plrFwdVec.WithY(Globals.ballColRadius) * KnockDistance, KnockFlightTime, this);
        noAttachTimer = KickerNoAttachTime;
    }
}
