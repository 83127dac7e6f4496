/*
 * Runs the particles' lives in one array whose first ParticleCount entries are live. Advance moves
 * the old particles and drops the dead, then Release adds new ones, and AdvanceCycle ends or
 * restarts the cycle last. Begin arms a cycle by resetting the fields that carry the burst, the
 * fraction owed and the last position from frame to frame.
 */
namespace Engine;

public sealed partial class ParticleEmitter
{
    // Further than this in one frame is a jump to a new place, which leaves no particles on the way.
    private const float LongestStride = 4;

    private Particle[] particles = [];
    private bool emitting;
    private bool burstDue;
    private float owed;
    private Vector3? lastPosition;

    private Span<Particle> Living => particles.AsSpan(0, ParticleCount);

    /// <summary>Releases some particles now.</summary>
    public void Emit(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Spawn(Vector3.Zero);
        }
    }

    protected override void Advance(float seconds)
    {
        float step = seconds * SimulationSpeed;
        if (IsPaused || step <= 0)
        {
            return;
        }

        // Moving first frees the places of the dead for births in this step, and newborns do not
        // age until the next.
        MoveParticles(step);
        if (emitting)
        {
            Release(step);
            AdvanceCycle(step);
        }
    }

    private static float Signed() => Rng.Range(-0.5f, 0.5f);

    private void Begin()
    {
        IsPaused = false;
        if (!emitting)
        {
            (emitting, burstDue, Time, owed, lastPosition) = (true, true, 0, 0, null);
        }
    }

    private void AdvanceCycle(float step)
    {
        Time += step;
        if (Time >= Duration)
        {
            emitting = burstDue = Loops;
            Time = Loops ? 0 : Duration;
        }
    }

    private void Release(float step)
    {
        Vector3 position = Transform.Position;
        Vector3 wayBack = (lastPosition ?? position) - position;
        wayBack = wayBack.Length() <= LongestStride ? wayBack : Vector3.Zero;
        // Kept up to date while emission is off, so that switching it on does not release
        // particles for the distance moved meanwhile.
        lastPosition = position;
        if (EmissionEnabled && Boxes.IsInWorld(position))
        {
            Emit(burstDue ? Burst : 0);
            // The fraction carries over: a rate of 10 over 0.25 seconds owes 2.5, releases 2 and
            // keeps 0.5. The cap keeps a long frame from owing more than MaxParticles.
            owed = MathF.Min(owed + (EmissionRate * step) + (EmissionPerDistance * wayBack.Length()), MaxParticles);
            int due = Math.Max(0, (int)owed);
            owed -= due;
            for (int i = 0; i < due; i++)
            {
                // Spreads births back along the path: 3 particles over 3 units start 0, 1 and 2
                // units behind.
                Spawn(wayBack * i / due);
            }
        }

        // Cleared even when nothing was released, so a burst missed while emission is off is not
        // made up later.
        burstDue = false;
    }

    private void Spawn(Vector3 worldOffset)
    {
        if (ParticleCount >= MaxParticles)
        {
            return;
        }

        Vector3 place = SpawnBox * new Vector3(Signed(), Signed(), Signed());
        Vector3 velocity = DrawDirection() * StartSpeed.Draw();
        Reserve(MaxParticles);
        // StartColours must hold at least one colour, as an index into it is drawn here.
        particles[ParticleCount++] = new Particle
        {
            Position = WorldSpace ? Transform.TransformPoint(place) + worldOffset : place,
            Velocity = WorldSpace ? Transform.Rotation * velocity : velocity,
            Colour = StartColours[Rng.Range(0, StartColours.Length)],
            Size = StartSize.Draw(),
            Rotation = StartRotation.Draw(),
            Spin = Spin.Draw(),
            Lifetime = Lifetime.Draw(),
        };
    }

    private Vector3 DrawDirection()
    {
        // An even draw of the cosine spreads directions evenly over the cap; a spread of 25 draws
        // from 0.906 to 1.
        float along = Rng.Range(MathF.Cos(Spread * Maths.Deg2Rad), 1f);
        float aside = MathF.Sqrt(MathF.Max(0, 1 - (along * along)));
        (float sine, float cosine) = MathF.SinCos(Rng.Value * MathF.Tau);
        return Quaternion.FromTo(Vector3.UnitY, Direction) * new Vector3(aside * cosine, along, aside * sine);
    }

    private void Reserve(int count)
    {
        if (particles.Length < count)
        {
            Array.Resize(ref particles, count);
        }
    }

    private void MoveParticles(float step)
    {
        int kept = 0;
        foreach (ref Particle particle in Living)
        {
            if (particle.Lifetime > 0)
            {
                particle.Age += step;
                // Held at 0 so that strong drag over a long step stops a particle instead of
                // reversing it.
                particle.Velocity = (particle.Velocity + (Gravity * step)) * MathF.Max(0, 1 - (Drag * step));
                particle.Position += particle.Velocity * step;
                particle.Rotation += particle.Spin * step;
            }

            if (particle.Age <= particle.Lifetime)
            {
                // Packs the survivors in place; kept never passes the particle being read, so none
                // is overwritten unread.
                particles[kept++] = particle;
            }
        }

        ParticleCount = kept;
        if (CollisionPlane != null)
        {
            BounceOff(CollisionPlane);
        }
    }

    private void BounceOff(Transform plane)
    {
        Vector3 origin = WorldSpace ? plane.Position : Transform.InverseTransformPoint(plane.Position);
        Vector3 normal = WorldSpace ? plane.Up : Quaternion.Conjugate(Transform.Rotation) * plane.Up;
        foreach (ref Particle particle in Living)
        {
            float height = Vector3.Dot(particle.Position - origin, normal);
            if (height < 0)
            {
                particle.Position -= normal * height;
                // Only motion into the plane is turned back: with Bounce 0.4 an inward speed of 5
                // becomes 2 outward.
                particle.Velocity -= normal * (MathF.Min(0, Vector3.Dot(particle.Velocity, normal)) * (1 + Bounce));
            }
        }
    }
}
