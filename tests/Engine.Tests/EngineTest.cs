namespace Engine.Tests;

/// <summary>Gives each test a fresh headless engine, and fails it on any error that it did not take.</summary>
public abstract class EngineTest : IDisposable
{
    private readonly List<string> errors = [];

    protected EngineTest() => Restart(new HeadlessHost());

    public virtual void Dispose() => Assert.Empty(errors);

    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            FrameLoop.Step();
        }
    }

    protected static void Play(float seconds) => Step(Maths.RoundToInt(seconds * Clock.FramesPerSecond));

    protected void Restart(IHost host)
    {
        Runtime.Start(host);
        Log.Written += (level, line) => errors.AddRange(level >= LogLevel.Missing ? [line] : []);
    }

    protected string TakeError() => Assert.Single(TakeErrors());

    protected string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }
}
