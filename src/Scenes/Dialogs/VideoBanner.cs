/*
 * Registers a template whose builder makes a button for watching a video, with a screen and camera
 * of its own. The timelines slide the button in and out at the left edge and pulse its icon while
 * it waits.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Dialog_ClaimPrize": the button in the bottom left corner that offers coins for a video.</summary>
public sealed class VideoBanner : IContentModule
{
    private const int Width = 328;
    private const int Height = 64;

    public void Register() => Resources.RegisterTemplate("Dialog_ClaimPrize", Build);

    private static void Build(SceneObject root)
    {
        root.AddComponent<Dialog_ClaimPrize>();
        var timeline = new SceneObject("Timeline Controller:TapWatchVideo", root.Transform);
        UIImage icon = Icon("Video", 40);
        UIButton button = Button("Button:WatchVideo",
            Columns("Grid:Caption", "48 *", icon, Title("TextBlock:EarnCoins", scale: 0.75f).WithGoldOverlay()), Palette.Blue)
            .Sized(Width, Height).At(Anchor.Left | Anchor.Bottom).Spaced(left: Margin, bottom: Margin);

        // Start-up gives the banner the global object's camera.
        Kit.Screen(timeline.Transform, "UIRoot:Banner", DrawOrder.Banner, Layers.Dialog, button)
            .CameraUI!.SceneObject.SetActive(false);
        // The button rests Margin from the left edge, so moving it by its width plus Margin puts
        // its right edge exactly on the screen's edge, just out of sight.
        var away = new Vector2(-Width - Margin, 0);
        Timeline.Banner(
            timeline, enter => enter.SlideIn(button, away), exit => exit.SlideOut(button, away), idle => idle.Pulse(icon, 1.2f, 2));
    }
}
