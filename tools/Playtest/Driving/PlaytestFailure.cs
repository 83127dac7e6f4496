namespace Fieldora.Playtest;

/// <summary>The game logged an error, or did not do what the script waited for.</summary>
public sealed class PlaytestFailure(string message) : Exception(message);
