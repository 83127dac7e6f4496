/*
 * Keeps the cubes in a fixed array used as a ring: a launch fills the next slot and, once round,
 * replaces the oldest cube. Each frame launches what is due, moves the living cubes, writes every
 * slot into the vertex arrays and then swaps the mesh. OnStart allocates cubes and meshes before
 * the first Restart, and later enablings only restart. Once a single run's lifetime is over, the
 * renderer is switched off and the cubes are left alone.
 */
namespace Fieldora;

/// <summary>
/// Cube confetti: thrown, spun and faded on the processor, and written into one mesh. Each enabling starts it afresh.
/// </summary>
public sealed partial class HUD_MeshParticles : Behaviour
{
    private const float Tilt = 20;
    private const float LifetimeMargin = 0.01f;

    public int NumberParticles = 2;
    public float SpeedMin = 0.01f;
    public float SpeedMax = 0.02f;

    /// <summary>Degrees to either side of straight up.</summary>
    public float Spread = 180;
    public float GravityMult = 1;
    public Colour ColorRangeStart1;
    public Colour ColorRangeStart2;

    /// <summary>Alpha lost in a second.</summary>
    public float DecaySpeedMin = 1;
    public float DecaySpeedMax = 2;
    public float ScaleMin = 0.1f;
    public float ScaleMax = 1;
    public float InitialRnd;
    public float RndRotSpeed;

    /// <summary>The seconds over which the cubes are released; at 0 they all go at once.</summary>
    public float EmmitLifetime;
    public bool RepeatForever;
    public bool AlignToDir;
    public bool Emmit = true;

    /// <summary>A drift, added in every frame.</summary>
    public Vector3 MoveAll;

    /// <summary>Half the size of a cube.</summary>
    public Vector3 ScaleObj = Vector3.One;

    /// <summary>Its scale in z fades all cubes: 1 is opaque, 0 and 2 are clear.</summary>
    public SceneObject? AlphaPapa;

    private readonly ColourHSV blended = new();

    private Cube[] cubes = [];
    /// <summary>
    /// Both blend ends are read from the colour ranges in Restart, so a new hue waits for the next
    /// enabling, while Launch reads the alphas afresh.
    /// </summary>
    private ColourHSV firstColour = new();
    private ColourHSV secondColour = new();
    private int nextSlot;
    private float releaseTime;
    private float lifetime;

    /// <summary>How many cubes the current cycle has released.</summary>
    public int CurrentActiveParticles { get; private set; }

    protected override void OnStart()
    {
        cubes = new Cube[Math.Max(1, NumberParticles)];
        BuildMeshes();
        Restart();
    }

    protected override void OnEnable()
    {
        // Enabling can come before OnStart, when there are no meshes to show yet; OnStart then
        // does the restart itself.
        if (cubes.Length > 0)
        {
            Restart();
        }
    }

    protected override void OnFrame()
    {
        LaunchDueCubes();
        bool running = RepeatForever || lifetime > 0;
        GetComponent<Renderer>()?.Enabled = running;
        if (!running)
        {
            return;
        }

        // A scale of 0.5 and one of 1.5 both give a fade of 0.5.
        float fade = AlphaPapa == null ? 1 : 1 - MathF.Abs(1 - AlphaPapa.Transform.LocalScale.Z);
        for (int index = 0; index < cubes.Length; index++)
        {
            ref Cube cube = ref cubes[index];
            // A dead cube gets an all-zero matrix, which collapses its corners into one point, so
            // it covers no area. Fly has to run before the colour is read below, because it lowers
            // the alpha.
            Matrix4x4 placement = cube.Colour.A > 0 ? Fly(ref cube) : default;
            WriteCube(index, placement, cube.Colour.WithAlpha(fade * MathF.Min(1, cube.Colour.A)));
        }

        ShowNextMesh();
        lifetime -= Clock.DeltaTime;
    }

    private void Restart()
    {
        // A zeroed cube has no alpha and so counts as dead. Showing the zeroed vertices takes the
        // last run's cubes off the screen at once.
        Array.Clear(cubes);
        Array.Clear(vertices);
        ShowNextMesh();
        (firstColour, secondColour) = (new ColourHSV(ColorRangeStart1), new ColourHSV(ColorRangeStart2));
        // The longest that a cube can last: the higher alpha at the slower decay. Alphas of 1 with
        // decays of 1 and 2 give one second, which is added to the release time because the last
        // cube may start at its very end.
        float longestFade = MathF.Max(ColorRangeStart1.A, ColorRangeStart2.A) / MathF.Min(DecaySpeedMin, DecaySpeedMax);
        lifetime = EmmitLifetime + longestFade + LifetimeMargin;
        (releaseTime, CurrentActiveParticles) = (0, 0);
    }

    private void LaunchDueCubes()
    {
        if (Emmit)
        {
            int due = cubes.Length;
            if (EmmitLifetime > 0)
            {
                releaseTime += Clock.DeltaTime;
                float share = RepeatForever ? releaseTime / EmmitLifetime : MathF.Min(1, releaseTime / EmmitLifetime);
                // Taking off a half before rounding releases a cube only when its whole share of
                // time has passed: with 4 cubes over 2 seconds, 0.6 seconds give 1.2 - 0.5 = 0.7,
                // so one is due.
                due = Maths.RoundToInt((share * cubes.Length) - 0.5f);
            }

            for (; CurrentActiveParticles < due; CurrentActiveParticles++)
            {
                cubes[nextSlot] = Launch();
                nextSlot = (nextSlot + 1) % cubes.Length;
            }
        }

        // Carries the overshoot into the next cycle, so the rate does not drift: 2.1 seconds of a
        // 2-second cycle leave 0.1. Only the count starts again; nextSlot goes on round the ring.
        if (RepeatForever && releaseTime > EmmitLifetime)
        {
            (releaseTime, CurrentActiveParticles) = (releaseTime - EmmitLifetime, 0);
        }
    }

    private Cube Launch()
    {
        // One draw serves both hue and alpha, so a cube's alpha belongs to its place between the
        // two colours.
        float mix = Rng.Value;
        Colour colour = blended.SetBlend(firstColour, secondColour, mix).ToColour();
        Vector3 upwards = Vector3.Up * Rng.Range(SpeedMin, SpeedMax);
        return new Cube
        {
            Colour = colour.WithAlpha(Maths.Lerp(ColorRangeStart1.A, ColorRangeStart2.A, mix)),
            Velocity = Quaternion.AngleAxis(Rng.Range(-Spread, Spread), Vector3.UnitZ) * upwards,
            Decay = Rng.Range(DecaySpeedMin, DecaySpeedMax),
            Roll = Rng.Range(0, InitialRnd),
            Size = Rng.Range(ScaleMin, ScaleMax),
            Spin = Rng.Range(-RndRotSpeed, RndRotSpeed),
        };
    }

    /// <summary>
    /// Moves the cube in place and returns its matrix. Gravity goes into the velocity before the
    /// position and the direction are taken from it.
    /// </summary>
    private Matrix4x4 Fly(ref Cube cube)
    {
        float seconds = Clock.DeltaTime;
        cube.Colour.A = MathF.Max(0, cube.Colour.A - (cube.Decay * seconds));
        cube.Velocity.Y -= GravityMult * seconds;
        cube.Position += (cube.Velocity * seconds) + MoveAll;
        float roll = cube.Roll + (AlignToDir ? MathF.Atan2(cube.Velocity.Y, cube.Velocity.X) * Maths.Rad2Deg : 0);
        cube.Roll += cube.Spin * seconds;
        // The order matters: scaling and turning happen about the cube's own centre, and only then
        // is it moved. Moved first, it would swing round the origin.
        return Matrix4x4.CreateScale(ScaleObj * cube.Size)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Euler(Tilt, 0, roll))
            * Matrix4x4.CreateTranslation(cube.Position);
    }

    /// <summary>A cube lives for as long as its colour has alpha.</summary>
    private struct Cube
    {
        public Colour Colour;
        public Vector3 Position;
        public Vector3 Velocity;
        public float Decay;
        public float Roll;
        public float Size;
        public float Spin;
    }
}
