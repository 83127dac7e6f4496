namespace Fieldora;

/// <summary>Gives an element its own object's rotation.</summary>
public sealed class HUD_RotationController : Behaviour
{
    public UIElement? MainGO;

    public void SetNewGO(UIElement? newGO) => MainGO = newGO;

    protected override void OnFrame() => MainGO?.Rotation = Transform.LocalEulerAngles;
}
