/*
 * Turns the live particles into quads and into bounds. Both read positions in simulation space and
 * bring them to the world by SimulationToWorld. Build draws a flat quad, a quad facing the camera
 * or a shaded cube, and works out size and colour from age without changing the particle.
 */
namespace Engine;

public sealed partial class ParticleEmitter
{
    private static readonly Vector3 TumbleAxis = new Vector3(0.5f, 0.7f, 0.5f).Normalised;

    public override Bounds Bounds
    {
        get
        {
            // Starts from a live particle so that the origin is not drawn into the bounds; with
            // none, the bounds shrink to the origin.
            Vector3 min = ParticleCount > 0 ? particles[0].Position : Vector3.Zero;
            Vector3 max = min;
            foreach (ref Particle particle in Living)
            {
                // Full size rather than half, because a turned cube's corner lies about 0.87 of
                // its size from the centre.
                var reach = new Vector3(particle.Size * MathF.Max(1, EndScale));
                min = Vector3.Min(min, particle.Position - reach);
                max = Vector3.Max(max, particle.Position + reach);
            }

            return Bounds.FromCorners(min, max).Transformed(SimulationToWorld);
        }
    }

    private Matrix4x4 SimulationToWorld => WorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;

    protected override void Build(QuadBuffer quads, Camera camera)
    {
        Matrix4x4 toWorld = SimulationToWorld;
        float scale = toWorld.X.Length();
        Quaternion facing = Look == ParticleLook.Flat ? Quaternion.AngleAxis(90, Vector3.UnitX) : camera.Transform.Rotation;
        foreach (ref Particle particle in Living)
        {
            float life = particle.Lifetime > 0 ? particle.Age / particle.Lifetime : 0;
            float half = particle.Size * Maths.Lerp(1, EndScale, life) * scale / 2;
            // Squared, so the tint comes late: at half its life a particle is a quarter of the way
            // to EndTint.
            Colour colour = particle.Colour * Maths.Lerp(Colour.White, EndTint, life * life);
            Vector3 centre = Vector3.Transform(particle.Position, toWorld);
            if (Look == ParticleLook.Cube)
            {
                AddCube(quads, centre, Quaternion.AngleAxis(particle.Rotation, TumbleAxis), half, colour, facing * Vector3.UnitZ);
            }
            else
            {
                Quaternion turn = facing * Quaternion.AngleAxis(particle.Rotation, Vector3.UnitZ);
                quads.AddQuad(centre, turn * Vector3.UnitX * half, turn * Vector3.UnitY * half, colour);
            }
        }
    }

    /// <summary>Adds the three faces that can be seen, the upward ones brighter.</summary>
    private static void AddCube(QuadBuffer quads, Vector3 centre, Quaternion turn, float half, Colour colour, Vector3 view)
    {
        Matrix4x4 axes = Matrix4x4.CreateFromQuaternion(turn);
        for (int axis = 0; axis < 3; axis++)
        {
            Vector3 normal = axes[axis].AsVector3();
            float side = -Maths.Sign(Vector3.Dot(normal, view));
            // An upright cube gets 1 on top, 0.70 below, 0.77 towards +x and 0.93 towards -x.
            float light = 0.85f + (0.15f * side * normal.Y) - (0.08f * side * normal.X);
            // Only one edge is multiplied by the side, so both faces of an axis have the same
            // winding when seen from outside.
            quads.AddQuad(
                centre + (normal * side * half),
                axes[(axis + 2) % 3].AsVector3() * side * half,
                axes[(axis + 1) % 3].AsVector3() * half,
                colour * new Colour(light, light, light, 1));
        }
    }
}
