namespace Fieldora;

/// <summary>Hooks for game-wide configuration; this game has none to apply.</summary>
public static class GameConfig
{
    public static void Init()
    {
    }

    public static void OnFuseSDKGameConfigurationReceived()
    {
    }
}
