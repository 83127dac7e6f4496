namespace Engine;

/// <summary>A state and how far it has played; all zeros for no state. Normalised time goes on rising past 1.</summary>
public readonly record struct AnimatorStateInfo(int ShortNameHash, int FullPathHash, float NormalisedTime, float Length, bool Loops)
{
    /// <summary>Whether this is the state of that short name or full path.</summary>
    public bool IsName(string name) => Animator.Hash(name) is int hash and not 0 && (hash == ShortNameHash || hash == FullPathHash);
}
