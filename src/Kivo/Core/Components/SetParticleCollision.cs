/*
 * Creates a plane object at a fixed position with no rotation when the component starts, and gives
 * its transform to the particle emitter, if there is one, as collision plane.
 */
namespace Kivo;

/// <summary>Makes the particles of its object bounce on the ground.</summary>
public sealed class SetParticleCollision : Component
{
    private static readonly Vector3 PlanePosition = new(0f, 0f, 5f);

    public ParticleEmitter? ps { get; private set; }

    protected override void OnStart()
    {
        Transform plane = new SceneObject("Collider", Transform).Transform;
        (plane.Position, plane.Rotation) = (PlanePosition, Quaternion.Identity);
        ps = GetComponent<ParticleEmitter>();
        ps?.CollisionPlane = plane;
    }
}
