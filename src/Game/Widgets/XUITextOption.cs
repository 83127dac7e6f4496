namespace Fieldora;

/// <summary>Shows a text that asks its screen to edit it when it, or the edit button beside it, is tapped.</summary>
public sealed class XUITextOption
{
    private UITextBlock? uiTextBlock;
    private Action<UIControl>? buttonEditHandler;

    public void Bind(SceneObject parent, string initialText)
    {
        uiTextBlock = Helper.FindInChildren<UITextBlock>(parent, "TextBlock:Text");
        SetText(initialText);
        parent.Part<XUIButton>("Button:Text").SetTapHandler(OnTapEdit);
        Helper.FindInChildren<XUIButton>(parent, "Button:Edit")?.SetTapHandler(OnTapEdit);
    }

    public void SetPressEditHandler(Action<UIControl>? handler) => buttonEditHandler = handler;

    public void SetText(string text) => uiTextBlock?.ForceText = text;

    public string GetText() => uiTextBlock?.Text ?? "";

    /// <summary>Screens update all their widgets alike; this one has nothing to do between taps.</summary>
    public void Update()
    {
    }

    private void OnTapEdit(UIControl control) => buttonEditHandler?.Invoke(control);
}
