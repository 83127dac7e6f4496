namespace Engine;

/// <summary>One live particle, in its emitter's simulation space.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Colour Colour;
    public float Size;

    /// <summary>In degrees.</summary>
    public float Rotation;

    /// <summary>In degrees per second.</summary>
    public float Spin;
    public float Age;

    /// <summary>In seconds; a particle with none stays as it is until it is replaced.</summary>
    public float Lifetime;
}
