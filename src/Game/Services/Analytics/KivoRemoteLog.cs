/*
 * Gives callers a logging interface that discards what it is handed. IsEnabled lets a caller skip
 * the work of building a message. The two Init methods can still be run as coroutines, since they
 * return real enumerators.
 */
using System.Collections;

namespace Fieldora;

/// <summary>The front of the remote log, which is switched off in this game: every call does nothing.</summary>
public sealed class KivoRemoteLog : MonoSingletonAuto<KivoRemoteLog>
{
    public static bool IsEnabled => false;

    /// <summary>
    /// An enumerator with no items, not null, so a coroutine that steps through it ends at the
    /// first step.
    /// </summary>
    public static IEnumerator InitStatic(RlogStaticParams parameters) => Array.Empty<object>().GetEnumerator();

    public static IEnumerator InitDynamic(RlogDynamicParams parameters) => Array.Empty<object>().GetEnumerator();

    public static void Log(string msgData, int msgType, int msgGroup) { }

    public static void LogThreadSafe(string msgData, int msgType, int msgGroup) { }

    public static void LogToQueue(string msgData, int msgType, int msgGroup) { }

    public sealed record RlogStaticParams(
        string RlogIps,
        string RlogPorts,
        int RlogSvcMask,
        string RlogIds,
        int RlogThreshold,
        string RlogInclude,
        string RlogExclude,
        int RlogFlags,
        int RlogQSize,
        int RlogQDrain,
        string RlogTestAdrs);

    public sealed record RlogDynamicParams(string RlogInviteId, int RlogRandom);
}
