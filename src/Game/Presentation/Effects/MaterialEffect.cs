namespace Fieldora;

/// <summary>An effect that writes to its own object's copy of a material.</summary>
public abstract class MaterialEffect : Behaviour
{
    protected Material? OwnMaterial => GetComponent<Renderer>() is { SharedMaterial: not null } renderer ? renderer.Material : null;
}
