namespace Fieldora.Scenes;

/// <summary>Camera depths, back to front. A 3D camera that belongs to a screen goes one below or above it.</summary>
public static class DrawOrder
{
    public const float Backdrop = -20;
    public const float Match = 0;
    public const float Menu = 10;
    public const float Hud = 20;
    public const float Alerts = 25;
    public const float Pause = 30;
    public const float Panels = 40;
    public const float Banner = 45;
    public const float PlayerCard = 50;
    public const float Chest = 60;
    public const float MessageBox = 70;
    public const float Guide = 80;
    public const float Wipe = 100;
}
