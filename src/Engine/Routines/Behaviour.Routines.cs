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

    public Routine? StartRoutine(string method) => StartNamed(method);

    public Routine? StartRoutine(string method, object? argument) => StartNamed(method, argument);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutine(IEnumerator body) => StopMatching(body, static (routine, key) => routine.Body == key);

    /// <summary>Stops the routines that were started by this name.</summary>
    public void StopRoutine(string method) => StopMatching(method, static (routine, key) => routine.Name == (string?)key);

    public void StopAllRoutines() => StopMatching(null, static (_, _) => true);

    internal sealed override void ObjectDeactivated() => StopAllRoutines();

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal void ForgetRoutines() => routines = null;

    private Routine? StartNamed(string name, params object?[] arguments)
    {
        if (Methods.Find(GetType(), name, arguments.Length) is { } method && Methods.Call(method, this, arguments) is IEnumerator body)
        {
            return StartRoutine(body, name);
        }

        Log.Error($"{this} has no routine named '{name}'.");
        return null;
    }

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

    private void StopMatching(object? key, Func<Routine, object?, bool> matches)
    {
        for (int i = (routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (matches(routines![i], key))
            {
                routines[i].Stop();
            }
        }
    }
}
