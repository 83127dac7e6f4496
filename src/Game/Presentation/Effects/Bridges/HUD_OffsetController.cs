/*
 * Recomputes the offset when enabled and on each frame, so that it follows both the object and the
 * screen size.
 */
namespace Fieldora;

/// <summary>Offsets an element by its own object's position, in screen widths and heights.</summary>
public sealed class HUD_OffsetController : Behaviour
{
    public UIElement? UIElementComp;
    public bool useX;
    public bool useY;

    public void SetNewElement(UIElement? uiElement) => UIElementComp = uiElement;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        if (UIElementComp != null && UIElementComp.Root is { } root)
        {
            // In the element's own units, so a local position of 0.5 gives half the limited width
            // or height.
            Vector2 screen = root.LimitSize(Screen.Width, Screen.Height).ToVector() / UIUtility.AdjustForDefinition(1f);
            Vector2 wanted = Transform.LocalPosition.AsVector2() * screen;
            // An axis that is switched off keeps the element's present offset.
            UIElementComp.Offset = new Vector2(useX ? wanted.X : UIElementComp.Offset.X, useY ? wanted.Y : UIElementComp.Offset.Y);
        }
    }
}
