using Fieldora.Desktop;

namespace Fieldora.Playtest;

public sealed partial class Driver
{
    private IGraphics? graphics;

    /// <summary>Null when headless.</summary>
    public GameWindow? Window { get; private set; }

    /// <summary>Runs one drawn frame and saves it as a PNG. Headless it only runs the frame.</summary>
    public void Screenshot(string path)
    {
        StepDrawn();
        Window?.SaveScreenshot(path);
    }

    /// <summary>Other frames draw nothing, not even into textures, which keeps scripted runs quick.</summary>
    public void StepDrawn()
    {
        Graphics.Device = graphics;
        if (Window is null)
        {
            Step();
            return;
        }

        FrameLoop.Step(Window.Draw);
        Graphics.Device = null;
        FailOnErrors();
    }

    public void Dispose() => Window?.Dispose();

    private void OpenWindow()
    {
        Window = new GameWindow(WindowOptions.Scripted with { Scale = options.Scale });
        (graphics, Graphics.Device) = (Graphics.Device, null);
    }
}
