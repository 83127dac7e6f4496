namespace Engine;

/// <summary>The calls that the engine makes to many behaviours in a row.</summary>
internal enum Callback
{
    PhysicsStep,
    Frame,
    LateFrame,
    Paused,
    Resumed,
    FocusGained,
    FocusLost,
    Quit,
}
