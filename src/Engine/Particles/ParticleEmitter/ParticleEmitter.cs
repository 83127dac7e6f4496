namespace Engine;

/// <summary>Emits, moves and draws particles with its material. It starts afresh each time its object is activated.</summary>
public sealed partial class ParticleEmitter : EffectRenderer
{
    public bool PlayOnActivation { get; set; } = true;

    public bool Loops { get; set; } = true;

    /// <summary>Seconds of one emission cycle.</summary>
    public float Duration { get; set; } = 1;

    public bool EmissionEnabled { get; set; } = true;

    /// <summary>Particles per second.</summary>
    public float EmissionRate { get; set; } = 10;

    /// <summary>Particles per unit that the emitter moves.</summary>
    public float EmissionPerDistance { get; set; }

    /// <summary>Particles released at the start of each cycle.</summary>
    public int Burst { get; set; }

    public int MaxParticles { get; set; } = 256;

    public float SimulationSpeed { get; set; } = 1;

    /// <summary>Whether particles stay where they were born instead of following the emitter.</summary>
    public bool WorldSpace { get; set; }

    /// <summary>The size of the local box in which particles are born.</summary>
    public Vector3 SpawnBox { get; set; }

    /// <summary>The local direction in which particles leave.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>How far from <see cref="Direction"/> they may stray, in degrees; 180 is every way.</summary>
    public float Spread { get; set; } = 25;

    public FloatRange StartSpeed { get; set; } = 1;

    public FloatRange Lifetime { get; set; } = 1;

    public FloatRange StartSize { get; set; } = 0.2f;

    public FloatRange StartRotation { get; set; }

    public FloatRange Spin { get; set; }

    /// <summary>Each particle takes one of these.</summary>
    public Colour[] StartColours { get; set; } = [Colour.White];

    /// <summary>What a particle's colour has been multiplied by when it dies; fades out unless set.</summary>
    public Colour EndTint { get; set; } = new(1, 1, 1, 0);

    /// <summary>What a particle's size has been multiplied by when it dies.</summary>
    public float EndScale { get; set; } = 1;

    /// <summary>Acceleration in the simulation space.</summary>
    public Vector3 Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses per second.</summary>
    public float Drag { get; set; }

    /// <summary>Particles bounce off the plane through this transform whose normal is its up axis.</summary>
    public Transform? CollisionPlane { get; set; }

    public float Bounce { get; set; } = 0.4f;

    public ParticleLook Look { get; set; }

    /// <summary>Seconds into the current cycle.</summary>
    [Transient]
    public float Time { get; set; }

    public bool IsPlaying => !IsPaused && IsAlive;

    public bool IsPaused { get; private set; }

    public bool IsAlive => emitting || ParticleCount > 0;

    public int ParticleCount { get; private set; }

    /// <summary>Resumes after a pause, or starts a new cycle when not emitting.</summary>
    public void Play(bool withChildren = true) => Apply(withChildren, static emitter => emitter.Begin());

    public void Pause(bool withChildren = true) => Apply(withChildren, static emitter => emitter.IsPaused = true);

    /// <summary>Stops emitting; live particles play out.</summary>
    public void Stop(bool withChildren = true) => Apply(withChildren, static emitter => emitter.emitting = emitter.IsPaused = false);

    public void Clear(bool withChildren = true) => Apply(withChildren, static emitter => emitter.ParticleCount = 0);

    /// <summary>Copies the live particles out and tells how many were copied.</summary>
    public int GetParticles(Span<Particle> target)
    {
        int count = Math.Min(ParticleCount, target.Length);
        particles.AsSpan(0, count).CopyTo(target);
        return count;
    }

    /// <summary>Replaces the live particles.</summary>
    public void SetParticles(ReadOnlySpan<Particle> source)
    {
        Reserve(source.Length);
        source.CopyTo(particles);
        ParticleCount = source.Length;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnActivation)
        {
            Begin();
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (emitting, IsPaused, ParticleCount) = (false, false, 0);
    }

    private static void ApplyBelow(Transform parent, Action<ParticleEmitter> action)
    {
        for (int i = 0; i < parent.ChildCount; i++)
        {
            Transform child = parent.GetChild(i);
            if (child.GetComponent<ParticleEmitter>() is { } emitter)
            {
                action(emitter);
            }

            ApplyBelow(child, action);
        }
    }

    private void Apply(bool withChildren, Action<ParticleEmitter> action)
    {
        action(this);
        if (withChildren)
        {
            ApplyBelow(Transform, action);
        }
    }
}
