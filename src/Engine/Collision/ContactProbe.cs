namespace Engine;

/// <summary>
/// Tests its object's <see cref="SphereCollider"/> against all other colliders after each physics step, is pushed out of
/// the solid ones, and reports to the behaviours of both objects.
/// </summary>
public sealed class ContactProbe : Component
{
    // Further than this in one step is a jump to a new place, which crosses nothing on the way.
    private const float LongestSweep = 1.5f;
    private const float Clearance = 0.002f;

    private static readonly LiveList<ContactProbe> Live = new();

    private List<Collider> touching = [];
    private List<Collider> touchedBefore = [];
    private SphereCollider? sphere;
    private Vector3 previous;

    /// <summary>Setting this puts the probe somewhere without crossing what lies between.</summary>
    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = previous = value;
    }

    public Quaternion Rotation { get => Transform.Rotation; set => Transform.Rotation = value; }

    /// <summary>Travels to a place, so that a mesh crossed on the way is still touched.</summary>
    public void MovePosition(Vector3 position) => Transform.Position = position;

    internal static void StepAll()
    {
        foreach (ContactProbe probe in Live)
        {
            probe.Step();
        }
    }

    protected override void OnEnable()
    {
        previous = Position;
        Live.Add(this);
    }

    protected override void OnDisable()
    {
        Live.Remove(this);
        touching.Clear();
    }

    private static void Tell(SceneObject target, ContactKind kind, Contact contact)
    {
        for (int i = 0; i < target.Components.Count; i++)
        {
            (target.Components[i] as Behaviour)?.Report(kind, contact);
        }
    }

    private void Step()
    {
        if (sphere == null)
        {
            sphere = GetComponent<SphereCollider>();
        }

        (touchedBefore, touching) = (touching, touchedBefore);
        touching.Clear();
        if (sphere is { Enabled: true } && Boxes.IsInWorld(Position))
        {
            TouchAll(sphere);
        }

        previous = Position;
        foreach (Collider other in touchedBefore)
        {
            if (other != null && other.IsTrigger && !touching.Contains(other))
            {
                TellBoth(other, ContactKind.TriggerExit, Position, Vector3.Zero);
            }
        }
    }

    private void TouchAll(SphereCollider own)
    {
        (Vector3 centre, _, float radius) = own.WorldShape();
        Vector3 offset = centre - Position;
        Vector3 from = Vector3.Distance(previous, Position) <= LongestSweep ? previous + offset : centre;
        foreach (Collider other in Collider.Live)
        {
            if (ReferenceEquals(other.SceneObject, SceneObject)
                || !other.Touches(from, centre, radius, out Vector3 point, out Vector3 normal))
            {
                continue;
            }

            touching.Add(other);
            bool stays = touchedBefore.Contains(other);
            if (other.IsTrigger || own.IsTrigger)
            {
                TellBoth(other, stays ? ContactKind.TriggerStay : ContactKind.TriggerEnter, point, normal);
                continue;
            }

            if (other.IsSolid)
            {
                Position = point + (normal * (radius + Clearance)) - offset;
            }

            TellBoth(other, stays ? ContactKind.Stay : ContactKind.Begin, point, normal);
        }
    }

    private void TellBoth(Collider other, ContactKind kind, Vector3 point, Vector3 normal)
    {
        Tell(SceneObject, kind, new Contact(other, point, normal));
        Tell(other.SceneObject, kind, new Contact(sphere!, point, -normal));
    }
}
