using System.Collections;

namespace Engine;

public abstract partial class Behaviour
{
    private List<Routine>? routines;

    /// <summary>
    /// Runs the first step inside this call, and gives null when the routine ended there or the object is inactive.
    /// The routine ends with its object's activity, but not when this component is merely disabled.
    /// </summary>
    public Routine? StartRoutine(IEnumerator body) => StartRoutine(body, null);

    public Routine? StartRoutine(string method)
    {
        if (Methods.Find(GetType(), method, 0) is { } found && Methods.Call(found, this, []) is IEnumerator body)
        {
            return StartRoutine(body, method);
        }

        Log.Error($"{this} has no routine named '{method}'.");
        return null;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops the routines that were started by this name.</summary>
    public void StopRoutine(string method) => StopMatching(method);

    public void StopAllRoutines() => StopMatching(null);

    internal sealed override void ObjectDeactivated() => StopAllRoutines();

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal void ForgetRoutines() => routines = null;

    private Routine? StartRoutine(IEnumerator body, string? name)
    {
        if (IsDestroyed || !SceneObject.ActiveInHierarchy)
        {
            Log.Warning($"A routine cannot start on the inactive {this}.");
            return null;
        }

        var routine = new Routine(this, body, name);
        (routines ??= []).Add(routine);
        routine.Step();
        return routine.IsRunning ? routine : null;
    }

    private void StopMatching(string? name)
    {
        for (int i = (routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (name is null || routines![i].Name == name)
            {
                routines![i].Stop();
            }
        }
    }
}
