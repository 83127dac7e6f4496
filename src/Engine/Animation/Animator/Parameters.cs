namespace Engine;

public sealed partial class Animator
{
    private readonly Dictionary<int, float> parameters = [];

    public float GetFloat(int hash) => parameters.TryGetValue(hash, out float value) ? value : 0;

    public void SetFloat(int hash, float value) => parameters[hash] = value;

    public void SetFloat(string name, float value) => SetFloat(Hash(name), value);

    /// <summary>Moves a parameter towards a value, covering most of the way in <paramref name="dampSeconds"/>.</summary>
    public void SetFloat(int hash, float value, float dampSeconds, float deltaTime) =>
        SetFloat(hash, dampSeconds > 0 ? Maths.Lerp(GetFloat(hash), value, deltaTime / (dampSeconds + deltaTime)) : value);

    public bool GetFlag(int hash) => GetFloat(hash) != 0;

    /// <summary>Sets or clears a flag; the transition that it lets through clears it too.</summary>
    public void SetFlag(int hash, bool value = true) => SetFloat(hash, value ? 1 : 0);

    public void SetFlag(string name, bool value = true) => SetFlag(Hash(name), value);
}
