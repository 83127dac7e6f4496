namespace Fieldora.Playtest;

/// <summary>Ends the process as a failure when a run takes too long, even if it hangs within a frame.</summary>
internal static class Deadline
{
    private const int DefaultSeconds = 900;

    public static int Seconds(Arguments arguments) => arguments.Count("deadline", DefaultSeconds);

    /// <summary>Counts the seconds that "--deadline" gives, until it is disposed of.</summary>
    public static IDisposable Start(Arguments arguments)
    {
        int seconds = Seconds(arguments);
        return new Timer(_ => Expire(seconds), null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    private static void Expire(int seconds)
    {
        Console.Error.WriteLine($"The run has not ended within {seconds} s.");
        Environment.Exit(1);
    }
}
