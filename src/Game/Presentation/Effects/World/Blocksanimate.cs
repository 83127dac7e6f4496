/*
 * Passes through three stages, counted in physics steps: waiting, popping up and drifting.
 * OnCreate stores the starting pose, which OnEnable restores along with zeroed counters and a
 * newly drawn flight, so each enabling plays the whole sequence again from the same place.
 */
namespace Fieldora;

/// <summary>A block that pops up along a curve, then drifts and tumbles away. Blocks further right go first.</summary>
public sealed class Blocksanimate : Behaviour
{
    private const float StepsPerUnit = 75;
    private const int PopSteps = 29;

    /// <summary>The lift, over physics steps.</summary>
    public KeyCurve PositionCurve = new();
    public float randomOffsetX = 1;
    public float randomOffsetY = 1;
    public float randomOffsetZ = 1;
    public float randomRotate = 1;

    /// <summary>In physics steps.</summary>
    public float delay;

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) initial;
    private Vector3 drift;
    private float tumble;
    private int frame;
    private int graphframe;

    protected override void OnCreate() => initial = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);

    protected override void OnEnable()
    {
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = initial;
        frame = graphframe = 0;
        // The x draw keeps at least half of its full reach, so with a positive offset each block
        // moves right; y and z may go either way.
        drift = new Vector3(
            Rng.Range(randomOffsetX / 2, randomOffsetX),
            Rng.Range(-randomOffsetY, randomOffsetY),
            Rng.Range(-randomOffsetZ, randomOffsetZ));
        tumble = Rng.Range(-randomRotate, randomRotate);
    }

    protected override void OnPhysicsStep()
    {
        // With a delay of 150, a block at x = 1 waits 75 steps and starts on the 76th, while one
        // at x = 2 starts on the first.
        if (++frame <= delay - (initial.Position.X * StepsPerUnit))
        {
            return;
        }

        if (++graphframe <= PopSteps)
        {
            float lift = PositionCurve.Evaluate(graphframe);
            // Set from the starting position, so lifts do not add up. The drift below does add up,
            // beginning at the last lift.
            Transform.LocalPosition = initial.Position + new Vector3(0, lift, lift);
            return;
        }

        Transform.LocalPosition += drift * Clock.PhysicsStep;
        Transform.Rotate(Vector3.Up, tumble * Clock.PhysicsStep);
        Transform.Rotate(Vector3.Right, tumble * Clock.PhysicsStep);
    }
}
