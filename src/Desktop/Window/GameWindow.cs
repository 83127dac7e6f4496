using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>The game in a window. <see cref="Run"/> plays in real time; tools step frames by hand instead.</summary>
public sealed class GameWindow : IDisposable
{
    private const ulong MinimisedSleep = 50_000_000;

    private readonly NativeWindow window;
    private readonly ScreenRenderer renderer;
    private readonly EventPump events;
    private readonly SoundOutput? sound;
    private readonly Preloader? preloader;
    private readonly Action draw;

    /// <exception cref="StartException">There is no display, or it has no OpenGL 3.3.</exception>
    public GameWindow(WindowOptions? options = null)
    {
        options ??= new WindowOptions();
        window = new NativeWindow(options);
        renderer = new ScreenRenderer(window.Gl, window.Picture.Size, options.Samples);
        events = new EventPump(window);
        sound = options.Sound ? SoundOutput.TryOpen() : null;
        draw = Draw;
        Graphics.Device = renderer;
        if (options.LoadAhead)
        {
            preloader = new Preloader(renderer);
            CodeCompiler.StartInBackground();
        }
    }

    /// <summary>How many the last picture took.</summary>
    public int DrawCalls => renderer.DrawCalls;

    /// <summary>The shaders compiled so far.</summary>
    public IEnumerable<string> ShaderVariants => renderer.ShaderVariants;

    /// <summary>Plays at 60 frames a second until the window is closed or the game quits.</summary>
    public void Run()
    {
        var pacer = new FramePacer(SDL_GetTicksNS());
        while (!App.QuitRequested)
        {
            SDL_DelayNS(App.IsPaused ? MinimisedSleep : pacer.TimeToNextFrame(SDL_GetTicksNS()));
            events.Poll();
            for (int due = pacer.FramesDue(SDL_GetTicksNS()); due > 0 && !App.QuitRequested; due--)
            {
                ulong frameTime = pacer.TakeFrame();
                events.Deliver(until: due == 1 ? ulong.MaxValue : frameTime);
                sound?.SetPaused(App.IsPaused);
                if (!App.IsPaused)
                {
                    RunFrame(drawn: due == 1);
                }
            }
        }
    }

    /// <summary>Takes the window's input and runs one frame, however long that takes.</summary>
    public void Step(bool drawn = true)
    {
        events.Poll();
        events.Deliver(until: ulong.MaxValue);
        sound?.SetPaused(App.IsPaused);
        RunFrame(drawn);
    }

    /// <summary>Draws and shows the scene as it stands, without running a frame.</summary>
    public void Draw()
    {
        preloader?.Advance();
        renderer.Draw(window.Picture);
        window.Show();
    }

    /// <summary>Draws the scene as it stands and reads the picture back.</summary>
    public Texture Screenshot()
    {
        Draw();
        return renderer.Capture();
    }

    public void SaveScreenshot(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, Screenshot().EncodePng());
    }

    public void Dispose()
    {
        Graphics.Device = null;
        sound?.Dispose();
        renderer.Dispose();
        window.Dispose();
    }

    private void RunFrame(bool drawn)
    {
        Graphics.IsCatchingUp = !drawn;
        FrameLoop.Step(drawn ? draw : null);
        Graphics.IsCatchingUp = false;
    }
}
