namespace Fieldora;

/// <summary>One transition of the footballer's animator; its duration is a fraction of the clip being left.</summary>
public sealed record AnimatorTransitionRecord(
    int Id, float Duration, string Name = "", int SourceStateId = 0, int DestinationStateId = 0,
    bool Atomic = false, bool Mute = false, float Offset = 0, bool Solo = false);
