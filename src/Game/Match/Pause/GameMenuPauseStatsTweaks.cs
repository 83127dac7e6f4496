namespace Fieldora;

/// <summary>The tuning overlay of the pause screen.</summary>
public sealed class GameMenuPauseStatsTweaks : Behaviour
{
    public const string SceneName = "Menus_PauseStatsTweaks";

    public static int maxForceRank { get; set; } = 10;
}
