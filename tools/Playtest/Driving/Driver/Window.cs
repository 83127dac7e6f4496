using Fieldora.Desktop;

namespace Fieldora.Playtest;

public sealed partial class Driver
{
    private IGraphics? graphics;
    private Action? draw;

    /// <summary>Null when headless.</summary>
    public GameWindow? Window { get; private set; }

    /// <summary>Runs one drawn frame and saves it as a PNG. Headless it only runs the frame.</summary>
    public void Screenshot(string path)
    {
        StepDrawn();
        Window?.SaveScreenshot(path);
    }

    public void StepDrawn()
    {
        RunDrawnFrame();
        FailOnErrors();
    }

    /// <summary>Unless the game is live, other frames draw nothing, not even into textures, which keeps scripted runs quick.</summary>
    public void RunDrawnFrame()
    {
        if (options.Live)
        {
            Window!.Step();
            return;
        }

        Graphics.Device = graphics;
        FrameLoop.Step(draw);
        Graphics.Device = null;
    }

    public void Dispose() => Window?.Dispose();

    private DesktopHost OpenLiveWindow()
    {
        // The sound is loaded and mixed as ever, but not heard.
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        Window = new GameWindow(new WindowOptions { Scale = options.Scale, VSync = false });
        RunFrame = RunDrawnFrame;
        return new DesktopHost { DataFolder = options.DataFolder!, Seed = options.Seed };
    }

    private void OpenWindow()
    {
        Window = new GameWindow(WindowOptions.Scripted with { Scale = options.Scale });
        (graphics, draw, Graphics.Device) = (Graphics.Device, Window.Draw, null);
    }
}
