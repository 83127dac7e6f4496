namespace Fieldora;

/// <summary>The ways play restarts from a dead ball.</summary>
public enum SetPieceTypes
{
    KickOff,
    GoalKick,
    Corner,
    ThrowIn,
    FreeKick,
    Penalty,
    GoalieHold,
}
