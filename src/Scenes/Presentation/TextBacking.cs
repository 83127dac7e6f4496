namespace Fieldora.Scenes;

/// <summary>
/// Dressing for a text that the HUD switches and slides: it goes along, and is only there while the text says
/// something.
/// </summary>
public sealed class TextBacking : Behaviour
{
    public UITextBlock text = null!;
    public UIElement[] parts = [];

    public static void Add(UIElement holder, UITextBlock text, params UIElement[] parts) =>
        holder.SceneObject.AddComponent<TextBacking>(backing => (backing.text, backing.parts) = (text, parts));

    protected override void OnLateFrame()
    {
        bool shown = text.SceneObject.ActiveSelf && (text.Text.Length > 0 || text.TextManagerMessage.Length > 0);
        foreach (UIElement part in parts)
        {
            part.Visibility = shown ? UIElement.VisibilityType.Visible : UIElement.VisibilityType.Hidden;
            part.Offset = text.Offset;
        }
    }
}
