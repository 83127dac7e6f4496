/*
 * Sends each message to two places, the matching KivoLogManager sink and then the engine's log.
 * The format overloads build their text with Format and pass it to the object overload of the same
 * level, and all of these end in Write, which does nothing outside a development build.
 */
using System.Globalization;

namespace Kivo;

/// <summary>A levelled log that writes only in development builds.</summary>
public static class DebugLog
{
    public static void Debug(object? message) => Write(message, KivoLogManager.Debug, Log.Info);

    public static void Debug(string format, params object?[] args) => Debug(Format(format, args));

    public static void Info(object? message) => Write(message, KivoLogManager.Info, Log.Info);

    public static void Info(string format, params object?[] args) => Info(Format(format, args));

    public static void Warning(object? message) => Write(message, KivoLogManager.Warning, Log.Warning);

    public static void Warning(string format, params object?[] args) => Warning(Format(format, args));

    public static void Error(object? message) => Write(message, KivoLogManager.Error, Log.Error);

    public static void Error(string format, params object?[] args) => Error(Format(format, args));

    /// <summary>
    /// The return type must stay object: a string would make the callers' overload resolution pick
    /// the format overload again and recurse without end. With no arguments the text is returned as
    /// it is, so a lone "{" in a plain message does not throw.
    /// </summary>
    private static object Format(string format, object?[] args) =>
        args.Length > 0 && App.IsDevelopmentBuild ? string.Format(CultureInfo.InvariantCulture, format, args) : format;

    private static void Write(object? message, Action<object?> sink, Action<string> engineLog)
    {
        if (App.IsDevelopmentBuild)
        {
            sink(message);
            engineLog(Convert.ToString(message, CultureInfo.InvariantCulture) ?? "");
        }
    }
}
