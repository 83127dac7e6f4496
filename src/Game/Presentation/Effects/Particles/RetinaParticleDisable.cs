namespace Fieldora;

/// <summary>Switches on the one of two particle sets that suits the screen's definition.</summary>
public sealed class RetinaParticleDisable : Behaviour
{
    public SceneObject? RetinaParticles;
    public SceneObject? NonRetinaParticles;

    protected override void OnStart() => OnEnable();

    protected override void OnEnable()
    {
        RetinaParticles?.SetActive(UIManager.Definition == UIDefinition.HD);
        NonRetinaParticles?.SetActive(UIManager.Definition != UIDefinition.HD);
    }
}
