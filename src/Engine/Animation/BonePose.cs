namespace Engine;

/// <summary>A bone's turn and shift from rest, or a weighted sum of several.</summary>
internal struct BonePose
{
    public Vector4 Turn;
    public Vector3 Shift;

    public void Add(in BonePose other, float weight)
    {
        // A quaternion and its negative are one turn; summing opposite signs would cancel it.
        Turn += other.Turn * (Vector4.Dot(Turn, other.Turn) < 0 ? -weight : weight);
        Shift += other.Shift * weight;
    }
}
