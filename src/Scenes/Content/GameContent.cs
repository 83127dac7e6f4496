namespace Fieldora.Scenes;

/// <summary>Starts the game on a host.</summary>
public static class GameContent
{
    public const string FirstScene = "Boot";

    /// <summary>Starts the engine, registers everything authored and asks for the first scene.</summary>
    public static void Start(IHost host, Action<LogLevel, string>? log = null)
    {
        Register(host, log);
        SceneLoader.Load(FirstScene);
    }

    /// <summary>Starts the engine with all content at hand but no scene loaded.</summary>
    public static void Register(IHost host, Action<LogLevel, string>? log = null)
    {
        Runtime.Start(host);
        Log.Written += log;
        Runtime.RegisterContent(typeof(GameContent).Assembly);
    }
}
