namespace Fieldora;

public partial class Ball
{
    public const float actionTimerMin = 1f / 6;
    public const float actionTimerMax = 1;
    private const float StickAftertouchPush = 0.21f;

    public ActionStates actionState;
    public float actionTimer;
    public Player? actionPlayer;
    public Vector3 lastAfterTouchAdj;

    /// <summary>Shots follow the swipe's curve; aftertouch works only while they do not.</summary>
    public bool curveEnabled = true;
    public float curveDuration = 1;

    /// <summary>The largest turn per step and the smallest error worth one: z to w degrees between the speeds x and y.</summary>
    public Vector4 curveMaxStepAngDiffCtrl = new(10, 40, 4, 12);
    public Vector4 curveMinStepAngDiffCtrl = new(10, 0, 4, 0);
    public float curveKickLaunchVelScale = 1;
    public float curveKickTimer;

    // Fallbacks only: MatchBall.Tune sets these, so change them there.
    public Vector2 curveTRange = new(0, 1);
    public float curveMinFirstStepDist = 90;

    // Read by the touch input when it turns a swipe into a shot.
    public float curveSpeedDuration = float.MaxValue;
    public float curveBigAngChange = 50;
    public int curveMaxBigAngChanges = 2;
    public bool curveDisableHeight;
    public Vector3 curveDurationCtrl = new(2, 0.5f, 2);
    public Vector4 curveHeightCtrl = new(0, 0.05f, 0.01f, 0.1f);
    public KeyCurve curveGoalHeightCurve = KeyCurve.Linear((0, 0), (1, 1));
    public float curveGoalHeightDist = 50;
    public float curveSwipeVelScale = 1;
    public float curveDisableBallCollDuration = 0.06f;

    public enum ActionStates { Wait, GetKickType, DoAftertouch, Kick, Pass }

    /// <summary>Bends the user's shot towards the direction his swipe had at this point of its path.</summary>
    public void UpdateCurveKick(float dt)
    {
        if (!curveEnabled)
        {
            return;
        }

        if (AttachedPlayer is null && LastPlayerToKick is { } kicker && kicker.teamThis == Match.UserTeam()
            && Input.ActiveKickCurve is { } swipe)
        {
            swipe.Position(out Vector3 tangent, Maths.Lerp(curveTRange.X, curveTRange.Y, curveKickTimer / curveDuration), out _);
            float error = Maths.DeltaAngle(AIHelp.Bearing(rb.velocity), AIHelp.Bearing(tangent.Vector2XY().Vector3XZ()));
            float speed = rb.velocity.Length();
            if (MathF.Abs(error) >= AngleAtSpeed(curveMinStepAngDiffCtrl, speed))
            {
                float limit = AngleAtSpeed(curveMaxStepAngDiffCtrl, speed);
                rb.velocity = MathMisc.RotatePointXZ(rb.velocity, Vector3.Zero, Maths.Clamp(error, -limit, limit));
            }
        }

        curveKickTimer += dt;
    }

    /// <summary>Turns a held button into a kick, and lets the user nudge the ball for a moment after it.</summary>
    public void UpdateAftertouch(float dt)
    {
        if (Match.inCoroutineExt || Input.ActiveKickCurve != null)
        {
            actionState = ActionStates.Wait;
            actionTimer = 0;
            return;
        }

        if (actionState == ActionStates.Wait && AttachedPlayer is { teamThis.inputData.button0Debounced: true } holder)
        {
            actionState = ActionStates.GetKickType;
            actionTimer = 0;
            actionPlayer = holder;
        }

        if (actionState == ActionStates.GetKickType)
        {
            AwaitLongPress(actionPlayer!);
        }

        float timeLimit = actionState == ActionStates.DoAftertouch
            ? ApplyAftertouch(actionPlayer!.teamThis.inputData)
            : actionTimerMax;
        if (actionState != ActionStates.Wait)
        {
            actionTimer += dt;
            actionState = actionTimer >= timeLimit ? ActionStates.Wait : actionState;
        }
    }

    private static float AngleAtSpeed(Vector4 tuning, float speed) =>
        Maths.Lerp(tuning.Z, tuning.W, Maths.InverseLerp(tuning.X, tuning.Y, speed));

    private static Vector3 RightOf(Vector3 direction) => new Vector3(direction.Z, 0, -direction.X).Normalised;

    private void AwaitLongPress(Player presser)
    {
        bool held = presser.teamThis.inputData.button0;
        if (held && actionTimer < actionTimerMin)
        {
            return;
        }

        if (held && presser.iHaveBall)
        {
            presser.OnAction(ActionStates.Kick);
            actionState = ActionStates.DoAftertouch;
        }
        else
        {
            actionState = ActionStates.Wait;
        }
    }

    /// <summary>Pushes the ball as the finger or stick asks, and returns how long the aftertouch may last.</summary>
    private float ApplyAftertouch(InputManager.InputData input)
    {
        bool byTouch = LastPlayerToKick is { IsOnUserSide: true, teamThis.controller: ControllerTypes.Touch };
        if (curveEnabled || AttachedPlayer != null || !(byTouch || input.button0))
        {
            actionState = ActionStates.Wait;
        }
        else if (!byTouch)
        {
            Vector2 push = input.stickVec * Maths.Sign(lastKickVec.Z) * StickAftertouchPush;
            AddForce(RightOf(lastKickVec) * push.X + Vector3.Down * push.Y);
        }
        else if (Input.tkLongPressRecog is { State: GestureState.RecognizedAndStillRecognizing } press)
        {
            PullTowards(InputManager.TouchPosToWorld(press.TouchLocation));
            return float.MaxValue;
        }

        return actionTimerMax;
    }

    private void PullTowards(Vector3 finger)
    {
        float progress = (Clock.Time - lastKickTime) / Input.touchAftertouchTime;
        if (progress >= 1)
        {
            actionState = ActionStates.Wait;
        }

        Vector3 sideways = RightOf(Velocity);
        float pull = Vector3.Dot(sideways, (finger - Position).WithY(0).Normalised);
        AddForce(sideways * pull * Maths.Lerp(Input.touchAftertouchAdjScaleMin, Input.touchAftertouchAdjScaleMax, progress));
    }
}
