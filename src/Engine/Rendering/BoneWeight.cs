namespace Engine;

/// <summary>The up to four bones that move a vertex, and their shares.</summary>
public record struct BoneWeight(
    int Bone0, float Weight0 = 1,
    int Bone1 = 0, float Weight1 = 0,
    int Bone2 = 0, float Weight2 = 0,
    int Bone3 = 0, float Weight3 = 0)
{
    /// <summary>The same weights for a bone list that has <paramref name="offset"/> more bones in front.</summary>
    public readonly BoneWeight Shifted(int offset) =>
        this with { Bone0 = Bone0 + offset, Bone1 = Bone1 + offset, Bone2 = Bone2 + offset, Bone3 = Bone3 + offset };
}
