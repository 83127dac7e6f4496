namespace Engine;

/// <summary>A scene on its way in or out; a routine can yield it.</summary>
public sealed class SceneLoad : Wait
{
    internal SceneLoad(string sceneName, bool additive) => (SceneName, Additive) = (sceneName, additive);

    public string SceneName { get; }

    public bool Additive { get; }

    /// <summary>While false the load waits, nearly complete, and holds up those behind it.</summary>
    public bool AllowActivation { get; set; } = true;

    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene; null until done, and when the load failed.</summary>
    public Scene? Scene { get; internal set; }

    public override bool KeepWaiting => !IsDone;

    internal Scene? Leaving { get; init; }
}
