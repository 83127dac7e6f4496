namespace Fieldora.Desktop.Tests;

/// <summary>Gives each test a fresh engine in a window, and fails it on any error that it leaves in <see cref="Errors"/>.</summary>
public abstract class WindowTest : IDisposable
{
    protected WindowTest()
    {
        Runtime.Start(new HeadlessHost());
        Log.Written += (level, line) => Errors.AddRange(level >= LogLevel.Missing ? [line] : []);
        Window = new GameWindow(WindowOptions.Scripted);
    }

    protected GameWindow Window { get; }

    protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        Window.Dispose();
        Assert.Empty(Errors);
    }
}
