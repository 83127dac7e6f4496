using System.Collections;

namespace Kivo;

/// <summary>Wraps a routine so that it can be cancelled and reports its start and its end.</summary>
public sealed class CoroutineExt
{
    public bool cancel;

    /// <summary>The routine to start; set by <see cref="Create"/>.</summary>
    public IEnumerator? enumerator;

    public delegate void Callback(CoroutineExt source, string routineName);

    public event Callback? Started;

    public event Callback? Cancelled;

    public event Callback? Finished;

    /// <summary>Returns the routine that the caller starts on a component of its own.</summary>
    public static IEnumerator CreateAndRun(
        IEnumerator routine, Callback? started = null, Callback? cancelled = null, Callback? finished = null) =>
        new CoroutineExt { Started = started, Cancelled = cancelled, Finished = finished }.Execute(routine);

    public static CoroutineExt Create(IEnumerator routine)
    {
        var wrapper = new CoroutineExt();
        wrapper.enumerator = wrapper.Execute(routine);
        return wrapper;
    }

    /// <summary>Takes effect when the routine's current wait ends.</summary>
    public void Cancel() => cancel = true;

    public IEnumerator Execute(IEnumerator? routine)
    {
        string name = NameOf(routine);
        Started?.Invoke(this, name);
        while (!cancel && routine != null && routine.MoveNext())
        {
            if (routine.Current is not CoroutineReturn wait)
            {
                yield return routine.Current;
                continue;
            }

            cancel |= wait.cancel;
            while (!wait.finished && !wait.cancel)
            {
                yield return Core.WaitForEndOfFrame;
            }

            cancel |= !wait.finished;
        }

        if (cancel)
        {
            Cancelled?.Invoke(this, name);
        }

        Finished?.Invoke(this, name);
    }

    // The compiler names an iterator's class "<Method>d__0".
    private static string NameOf(IEnumerator? routine)
    {
        string typeName = routine?.GetType().Name ?? "";
        return typeName[..(typeName.IndexOf('>') + 1)];
    }
}
