namespace Kivo;

public static partial class Utils
{
    /// <summary>The framework's own failure.</summary>
    public sealed class KivoException(string text) : Exception(text)
    {
        public string Text => Message;

        /// <summary>Logs a message together with the version that raised it.</summary>
        public static void ExceptionMsg(string msg)
        {
            string built = "";
            Version version = GetProductVersion(ref built);
            Log.Error($"\nError\n\n{msg}\n\nVersion\t= {version}\nBuilt\t= {built}\n");
        }

        internal static KivoException InFile(string fileName, int line, string message) =>
            new($"File: {fileName}\nLine: {line}\n\n{message}");
    }
}
