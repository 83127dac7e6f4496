/*
 * Draws two strips and a ring marker on the pitch from the state the frame's commands have left
 * behind. DrawTargetTrails, called at the end of RunTouchFrame, picks one of three cases: a chase,
 * a through ball, or a plain pass, which hides everything if there is no receiver. DrawRun shows
 * the runner's path on the first strip and the ball's on the second, while a plain pass uses the
 * first strip for the ball.
 */
namespace Fieldora;

// The strips on the grass that show where the controlled player and a pass are heading.
public partial class InputManager
{
    private const string Tint = "_TintColor";
    /// <summary>
    /// Lifts the strips just off the ground; for a pass it is also the lowest height at which the
    /// strip may start.
    /// </summary>
    private const float TrailHeight = 0.025f;
    private const float RunTrailWidth = 1f;
    private const float RunTrailOpacity = 0.6f;
    private const float PassTrailWidth = 0.4f;
    private const float PassTrailOpacity = 0.4f;
    private const float RingOpacity = 0.25f;

    /// <summary>
    /// The alpha has no effect, as SetTint puts the opacity constant in its place.
    /// </summary>
    private static readonly Colour PassTrailColour = new(0.5f, 0.5f, 0.5f, 1f);

    public SceneObject targetTrail = null!;
    public SceneObject targetTrail2 = null!;
    public SceneObject targetMarker = null!;

    public void EnableTargetTrail(bool enable, bool enable2)
    {
        targetTrail.SetActive(enable);
        targetMarker.SetActive(enable);
        EnableTargetTrail2(enable2);
    }

    public void EnableTargetTrail2(bool enable) => targetTrail2.SetActive(enable);

    public void UpdateTargetTrail(Vector3 source, Vector3 destination, Colour colour, bool normalPass)
    {
        destination = destination.WithY(TrailHeight);
        doUpdateTargetTrail(targetTrail, source, destination, colour, normalPass);
        targetMarker.Transform.Position = destination;
        // Both child names must match the marker object, since the result is used without a null
        // check.
        SetTint(targetMarker.Transform.Find("TargetMarkerInner")!, colour, RingOpacity);
        SetTint(targetMarker.Transform.Find("TargetMarkerOuter")!, colour, RingOpacity);
    }

    /// <summary>
    /// Uses the destination's height as given, unlike UpdateTargetTrail, so the caller has to put
    /// it at TrailHeight.
    /// </summary>
    public void UpdateTargetTrail2(Vector3 source, Vector3 destination, Colour colour) =>
        doUpdateTargetTrail(targetTrail2, source, destination, colour, normalPass: true);

    private static void doUpdateTargetTrail(SceneObject trail, Vector3 source, Vector3 destination, Colour colour, bool normalPass)
    {
        // A pass strip starts at the ball even in the air, so a ball at height 1.5 starts it at
        // 1.5 and one at 0.01 at 0.025. A run strip stays on the grass.
        Vector3 start = source.WithY(normalPass ? MathF.Max(TrailHeight, source.Y) : TrailHeight);
        Vector3 span = destination - start;
        trail.Transform.Position = start;
        trail.Transform.Rotation = Quaternion.LookRotation(span);
        // The rotation points the strip's Z axis along the span, so Z scale is its length: a span
        // of 3 by 4 gives 5.
        trail.Transform.LocalScale = new Vector3(normalPass ? PassTrailWidth : RunTrailWidth, 1f, span.Length());
        SetTint(trail.Transform.GetChild(0), colour, normalPass ? PassTrailOpacity : RunTrailOpacity);
    }

    private static void SetTint(Transform shape, Colour colour, float opacity) =>
        shape.GetComponent<Renderer>()!.Material!.SetColour(Tint, new Colour(colour.R, colour.G, colour.B, opacity));

    private void DrawTargetTrails(in TouchFrame frame)
    {
        Ball ball = Globals.ball;
        Player? receiver = ball.passTargetPlayer?.teamThis == frame.Team ? ball.passTargetPlayer : null;
        // Only the receiver of a through ball has a run of his own to show; other receivers get
        // the plain pass strip.
        Player? runner = receiver?.targetName == Player.ThroughBallTarget ? receiver : null;

        if (touchInterceptGo != null)
        {
            Vector3 quarry = touchInterceptGo.Transform.Position;
            if (frame.Controlled == null || frame.Controlled != ball.passTargetPlayer)
            {
                SetPendingMarker(MarkerMode.LongPress, quarry, "TouchInterceptGo");
            }

            // A chased ball is met where its kick is heading, not where it is now.
            Vector3 destination = touchInterceptGo == Globals.ballGo ? ball.CurrentKickTargetOrPosition : quarry;
            DrawRun(frame, runner ?? frame.Team.HumanControllablePlayer(true), destination, withPass: receiver != null);
        }
        else if (runner != null && throughBallDestPos != null)
        {
            DrawRun(frame, runner, ball.CurrentKickTargetOrPosition, withPass: true);
        }
        else
        {
            EnableTargetTrail(receiver != null, false);
            if (receiver != null)
            {
                UpdateTargetTrail(ball.Position, receiver.Position, PassTrailColour, normalPass: true);
            }
        }
    }

    private void DrawRun(in TouchFrame frame, Player? runner, Vector3 destination, bool withPass)
    {
        // Without a runner both strips and the marker are hidden, even if a pass is under way.
        EnableTargetTrail(runner != null, runner != null && withPass);
        if (runner == null)
        {
            return;
        }

        Colour colour = runner == frame.Controlled ? frame.Team.playerMarkerColor : Colour.White;
        UpdateTargetTrail(runner.Position, destination, colour, normalPass: false);
        if (withPass)
        {
            // UpdateTargetTrail flattened only its own copy of the destination, so the height is
            // set again to make both strips end at the same point.
            UpdateTargetTrail2(Globals.ball.Position, destination.WithY(TrailHeight), colour);
        }
    }
}
