/*
 * Runs in physics steps, with three arrays matched by index: home positions, live particles and
 * each one's random flight. OnStart scales the shape and makes the particles from it. Until
 * ExplodeDelay each step places the particles by the wave; after it each step adds to their last
 * position, so the explosion starts from wherever the wave left them.
 */
namespace Fieldora;

/// <summary>Particles on the points of a voxel shape. A wave runs through them, and then they explode.</summary>
public sealed class ParticlePositionAnimator : Behaviour
{
    private const float PullPerStep = 0.001f;
    private const float ShadeSpread = 0.3f;

    public float particlescale = 1;
    public float scale = 1;
    public float LargestXvalue;

    /// <summary>The wave's depth over seconds.</summary>
    public KeyCurve? PositionCurvez;

    /// <summary>Seconds by which the wave is ahead for each unit to the left of the largest x.</summary>
    public float offset = 8;
    public float ExplodeDelay = 3;
    public float randomOffsetX = 1;
    public float randomOffsetY = 1;
    public float randomOffsetZ = 1;
    public float randomRotate = 1;

    private Vector3[] shape = [];
    private Particle[] points = [];
    private (Vector3 Drift, float Spin)[] flights = [];
    private int frame;
    private int stepsExploded;

    protected override void OnEnable() => frame = stepsExploded = 0;

    protected override void OnStart()
    {
        shape = GetComponent<VoxelUtil>()!.objPositions;
        foreach (ref Vector3 point in shape.AsSpan())
        {
            // This scales the VoxelUtil's own array, not a copy. It comes before CreatePoint so
            // that particles and homes agree.
            point *= scale;
        }

        points = Array.ConvertAll(shape, CreatePoint);
        flights = Array.ConvertAll(shape, _ =>
            (new Vector3(Either(randomOffsetX), Either(randomOffsetY), Either(randomOffsetZ)), Either(randomRotate)));
    }

    protected override void OnPhysicsStep()
    {
        float time = (float)++frame / Clock.FramesPerSecond;
        bool exploded = time >= ExplodeDelay;
        // Uses the count from before this step, so the pull is 0 in the first exploding step, then
        // 0.001, then 0.002, and the particles speed up.
        Vector3 pull = Vector3.Back * PullPerStep * stepsExploded;
        stepsExploded += exploded ? 1 : 0;
        for (int i = 0; i < points.Length; i++)
        {
            ref Particle point = ref points[i];
            point.Position = exploded ? point.Position + flights[i].Drift + pull : Ripple(point.Position, shape[i], time);
            point.Rotation = flights[i].Spin * stepsExploded;
        }

        GetComponent<ParticleEmitter>()!.SetParticles(points);
    }

    private static float Either(float reach) => Rng.Range(-reach, reach);

    private Particle CreatePoint(Vector3 position)
    {
        // Draws above 1 are cut off, so about half the particles are white and the rest go down to
        // 0.7.
        float shade = MathF.Min(1, 1 + Either(ShadeSpread));
        return new Particle { Position = position, Colour = new Colour(shade, shade, shade), Size = particlescale };
    }

    private Vector3 Ripple(Vector3 current, Vector3 home, float time)
    {
        // With an offset of 8, a particle 0.25 left of the largest x is 2 seconds ahead. If
        // ExplodeDelay is 3, its wave ends at 1 second, and it holds its place until the
        // explosion.
        float waveTime = time - ((current.X - LargestXvalue) * offset);
        if (waveTime >= ExplodeDelay)
        {
            return current;
        }

        float depth = PositionCurvez != null ? home.Z + PositionCurvez.Evaluate(waveTime) : current.Z;
        return home with { Z = depth };
    }
}
