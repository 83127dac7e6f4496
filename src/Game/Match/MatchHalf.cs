namespace Fieldora;

/// <summary>The periods of a match, as held by <see cref="GameManager.gameHalf"/>.</summary>
public enum MatchHalf
{
    None = -1,
    FirstHalf,
    SecondHalf,
    ExtraTimeFirstHalf,
    ExtraTimeSecondHalf,
    PenaltyShootout,
    Finished,
    SuddenDeath,
}
