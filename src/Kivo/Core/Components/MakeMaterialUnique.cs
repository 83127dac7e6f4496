namespace Kivo;

/// <summary>Gives the renderer on its object a material of its own.</summary>
public sealed class MakeMaterialUnique : Component
{
    public Material? mat { get; private set; }

    protected override void OnStart() => mat = GetComponent<Renderer>()?.Material;
}
