namespace Fieldora;

/// <summary>Stalks the ball holder, and slides in once the warning icon has been up long enough.</summary>
public class TacklePA(Player p, Vector3 v) : PlayerAction(p)
{
    private const float BallLookAheadTime = 0.5f;
    private const float TooCloseDistSq = 3;

    /// <summary>From the footballer to where the ball is about to be.</summary>
    public Vector3 diff = v.WithY(0);
    public float warnTimer = Match.tackleAIWarnDuration;
    public bool withinRange;
    public bool hasBeenWithinRange;

    public override void OnApply()
    {
        canExit = true;
        if (AIPlayerController.inActPhase)
        {
            return;
        }

        if (state != 0 || Ball.AttachedPlayer?.teamThis != plr.teamOther || !TrackBall())
        {
            warnTimer = Match.tackleAIWarnDuration;
            return;
        }

        if (!HasWarned())
        {
            canExit = false;
        }
        else if (withinRange && (plr.isGoalie || !InputManager.IsPostTouchProtected))
        {
            plr.StartSlidingTackle(null, null, noFoul: false);
            return;
        }

        Vector3 standOff = (Ball.Position - plr.Position).WithY(0).Normalised * Match.TackleAIA_minSlideDist;
        AIHelp.CreateMoveActionTo(plr, Ball.Position - standOff, "TacklePA", RunThreshold, true).Apply();
    }

    /// <summary>Refreshes the range; false when the ball is too close to slide at.</summary>
    private bool TrackBall()
    {
        diff = (Ball.Position + Ball.Velocity * BallLookAheadTime - plr.Position).WithY(0);
        float distanceSq = diff.LengthSquared();
        withinRange = distanceSq < Match.TackleAIA_maxDistSq;
        bool tooClose = !withinRange && distanceSq < TooCloseDistSq;
        hasBeenWithinRange = !tooClose && (hasBeenWithinRange || withinRange);
        return !tooClose;
    }

    /// <summary>Runs the countdown and then the icon; the user's own side has no icon to wait for.</summary>
    private bool HasWarned()
    {
        if (hasBeenWithinRange)
        {
            warnTimer -= Match.UpdateDeltaTime;
            if (warnTimer > 0)
            {
                return false;
            }
        }

        if (plr.tackleIndicator is not { } icon)
        {
            return true;
        }

        if (icon.CurrShowState == TackleIndicator.ShowState.None)
        {
            icon.CheckShow(TackleIndicator.TacklyStateCheck.CheckShow_Slide);
        }

        return icon.OnTimer >= Match.tackleAIWarnDuration;
    }
}
