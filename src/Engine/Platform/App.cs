namespace Engine;

/// <summary>The running application: its focus, its pauses and its end.</summary>
public static class App
{
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    public static bool IsDevelopmentBuild { get; set; }

    /// <summary>Recorded only: the frame is always <see cref="Clock.FrameTime"/> long.</summary>
    public static int TargetFrameRate { get; set; } = Clock.FramesPerSecond;

    public static bool HasFocus { get; private set; } = true;

    public static bool IsPaused { get; private set; }

    /// <summary>The host ends the run after the frame in which this turns true.</summary>
    public static bool QuitRequested { get; private set; }

    /// <summary>True from the quit notice on.</summary>
    public static bool IsQuitting { get; internal set; }

    public static void Quit() => QuitRequested = true;

    public static bool OpenUrl(string url) => Runtime.Host.OpenUrl(url);

    /// <summary>For the host. Losing focus cancels every touch.</summary>
    public static void SetFocus(bool focused)
    {
        if (HasFocus == focused)
        {
            return;
        }

        HasFocus = focused;
        if (!focused)
        {
            InputFeed.CancelAll();
        }

        Scheduler.Broadcast(focused ? Callback.FocusGained : Callback.FocusLost);
    }

    /// <summary>For the host, when the window is minimised or restored.</summary>
    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused)
        {
            return;
        }

        IsPaused = paused;
        Scheduler.Broadcast(paused ? Callback.Paused : Callback.Resumed);
        Prefs.Flush();
    }

    internal static void Reset() => (HasFocus, IsPaused, QuitRequested, IsQuitting) = (true, false, false, false);
}
