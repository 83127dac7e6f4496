namespace Engine;

/// <summary>How long the machine has been up, sleep included. Nobody can set it, but it starts anew with each boot.</summary>
/// <param name="Boot">Differs from boot to boot; two readings can be compared only where it is the same.</param>
/// <param name="Elapsed">The time since that boot.</param>
public readonly record struct Uptime(string Boot, TimeSpan Elapsed);
