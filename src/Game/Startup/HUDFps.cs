namespace Fieldora;

/// <summary>Shows the frame rate in a corner while the debug switch for it is on.</summary>
public sealed class HUDFps : Behaviour
{
    private static readonly Rect Area = new(8, 8, 160, 24);

    private DateTime countingSince;
    private int frames;
    private string reading = "";

    protected override void OnStart() => Enabled = Intro.DebugBtn_ShowFPS;

    protected override void OnFrame()
    {
        frames++;
        double seconds = (Clock.UtcNow - countingSince).TotalSeconds;
        if (seconds >= 1)
        {
            reading = $"{frames / seconds:0} FPS";
            (countingSince, frames) = (Clock.UtcNow, 0);
        }

        DebugLabels.Draw(Area, reading);
    }
}
