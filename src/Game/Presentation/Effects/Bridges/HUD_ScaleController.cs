/*
 * Copies the local scale to the element on each frame, axis by axis, so that an animated object
 * can drive it.
 */
namespace Fieldora;

/// <summary>Gives an element its own object's scale.</summary>
public sealed class HUD_ScaleController : Behaviour
{
    public UIElement? UIElementComp;
    public bool useX;
    public bool useY;

    public void SetNewElement(UIElement? uiElement) => UIElementComp = uiElement;

    protected override void OnFrame()
    {
        if (UIElementComp != null)
        {
            Vector3 wanted = Transform.LocalScale;
            // An axis that is switched off keeps the scale the element already has.
            UIElementComp.Scale = new Vector2(useX ? wanted.X : UIElementComp.Scale.X, useY ? wanted.Y : UIElementComp.Scale.Y);
        }
    }
}
