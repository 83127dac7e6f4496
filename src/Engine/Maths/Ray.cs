namespace Engine;

/// <summary>A half-line whose direction has unit length.</summary>
public readonly struct Ray(Vector3 origin, Vector3 direction)
{
    public Vector3 Origin { get; } = origin;

    public Vector3 Direction { get; } = direction.Normalised;

    public Vector3 GetPoint(float distance) => Origin + Direction * distance;
}
