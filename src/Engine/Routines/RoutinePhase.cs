namespace Engine;

/// <summary>The points of a frame at which routines resume.</summary>
internal enum RoutinePhase
{
    PhysicsStep,
    AfterUpdates,
    EndOfFrame,
}
