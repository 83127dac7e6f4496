namespace Fieldora;

/// <summary>What an animator layer was doing at the last two polls, as hashes.</summary>
public readonly record struct LayerStatus(
    int LayerIndex, int CurrentState, int PreviousState, int CurrentTransition, int PreviousTransition)
{
    public LayerStatus Advance(int state, int transition) => new(LayerIndex, state, CurrentState, transition, CurrentTransition);

    public override string ToString() =>
        $"[LayerStatus layer({LayerIndex}),  State.Current={Describe(CurrentState)},  State.Previous={Describe(PreviousState)}]";

    private static string Describe(int stateId) =>
        FormattableString.Invariant($"{PlayerAnimatorStates.Find(stateId)?.Name} ({stateId})");
}
