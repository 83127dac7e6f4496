/*
 * Writes and reads the animator's parameters by hashed name and raises StateChanged when the
 * animator's state differs from one physics step to the next. OnCreate must run first, as it finds
 * the animator that the setters and getters use and builds the lookup tables. OnPhysicsStep then
 * shifts the state and transition hashes into status, which listeners receive with the new state's
 * record.
 */
namespace Fieldora;

/// <summary>Typed access to the footballer's animator, which it polls each physics step to report changes of state.</summary>
public partial class PlayerAnimatorAccess : Behaviour
{
    public static readonly int paramIdSpeed = Animator.Hash(nameof(AnimVars.Speed));
    public static readonly int paramIdBlend0 = Animator.Hash(nameof(AnimVars.Blend0));
    public static readonly int paramIdCurve0 = Animator.Hash(nameof(AnimVars.Curve0));
    public static readonly int paramIdTrigger0 = Animator.Hash(nameof(AnimVars.Trigger0));

    /// <summary>
    /// Starts as all zeros, so the first poll reports the starting state as a change from 0.
    /// </summary>
    private LayerStatus status;

    /// <summary>Carries the new state's record, or null for a state that is not in the table.</summary>
    public event Action<AnimatorStateRecord?, LayerStatus>? StateChanged;

    public virtual int AllTransitionsHash => unchecked((int)0xFF246E71);

    public IReadOnlyDictionary<int, AnimatorStateRecord> States { get; private set; } = null!;

    public IReadOnlyDictionary<int, AnimatorTransitionRecord> Transitions { get; private set; } = null!;

    private Animator Model { get; set; } = null!;

    public virtual void InitialiseEventManager()
    {
        // ToDictionary throws on a repeated key, so ids must be unique within each list.
        States = PlayerAnimatorStates.All.ToDictionary(state => state.Id);
        Transitions = PlayerAnimatorStates.Transitions.ToDictionary(transition => transition.Id);
    }

    public void SetSpeed(float value) => Model.SetFloat(paramIdSpeed, value);

    public void SetSpeed(float value, float dampTime, float deltaTime) => Model.SetFloat(paramIdSpeed, value, dampTime, deltaTime);

    public float GetSpeed() => Model.GetFloat(paramIdSpeed);

    public void SetBlend0(float value) => Model.SetFloat(paramIdBlend0, value);

    public void SetBlend0(float value, float dampTime, float deltaTime) =>
        Model.SetFloat(paramIdBlend0, value, dampTime, deltaTime);

    public float GetBlend0() => Model.GetFloat(paramIdBlend0);

    public void SetCurve0(float value) => Model.SetFloat(paramIdCurve0, value);

    public void SetCurve0(float value, float dampTime, float deltaTime) =>
        Model.SetFloat(paramIdCurve0, value, dampTime, deltaTime);

    public float GetCurve0() => Model.GetFloat(paramIdCurve0);

    public void SetTrigger0() => Model.SetFlag(paramIdTrigger0, true);

    protected override void OnCreate()
    {
        Model = GetComponent<Animator>()!;
        InitialiseEventManager();
    }

    protected override void OnPhysicsStep()
    {
        int state = Model.CurrentState.FullPathHash;
        status = status.Advance(state, Model.Transition.Hash);
        // Only the state hash is compared; a transition that begins or ends while the state stays
        // the same raises nothing.
        if (status.CurrentState != status.PreviousState)
        {
            StateChanged?.Invoke(States.GetValueOrDefault(state), status);
        }
    }

    /// <summary>
    /// Without nameHash the animator's state at this moment is tested, not the one saved in status
    /// at the last poll.
    /// </summary>
    private bool Is(int stateId, int? nameHash) => (nameHash ?? Model.CurrentState.FullPathHash) == stateId;
}
