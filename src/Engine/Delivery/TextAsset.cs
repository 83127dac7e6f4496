namespace Engine;

/// <summary>A text loaded from an archive.</summary>
public sealed class TextAsset(string text) : EngineObject
{
    public string Text => text;
}
