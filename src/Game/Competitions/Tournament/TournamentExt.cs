namespace Fieldora;

/// <summary>Questions that may be asked of a missing tournament too.</summary>
public static class TournamentExt
{
    /// <summary>Tells a tournament in progress from a fresh one.</summary>
    public static bool AnyProgress(this Tournament? tourn) =>
        tourn is { matchIndex: > 0 } || tourn?.CurrentMatch() is { played: true };
}
