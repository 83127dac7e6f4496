namespace Kivo;

/// <summary>The place of a remote debug console, which this build does without.</summary>
public sealed class RemoteDebugServer : MonoSingleton<RemoteDebugServer>;
