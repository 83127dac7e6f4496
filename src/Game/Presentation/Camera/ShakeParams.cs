namespace Fieldora;

/// <summary>Names the shake that the timeline event on the same object asks for.</summary>
public sealed class ShakeParams : Component
{
    public string shakeId = "";
    public float scale = 1;
}
