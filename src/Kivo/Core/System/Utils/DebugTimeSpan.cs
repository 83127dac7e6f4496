using System.Diagnostics;

namespace Kivo;

public static partial class Utils
{
    /// <summary>Times a piece of work from its construction on.</summary>
    public sealed class DebugTimeSpan(string info)
    {
        private readonly Stopwatch stopWatch = Stopwatch.StartNew();

        public bool logCalled { get; private set; }

        /// <summary>Marks the work as reported without writing anything.</summary>
        public void Log() => logCalled = true;

        public string LogText()
        {
            Log();
            TimeSpan elapsed = stopWatch.Elapsed;
            return $"[{elapsed.Minutes:00} : {elapsed.Seconds:00} : {elapsed.Milliseconds:000}] - {info}";
        }
    }
}
