using System.Collections;
using System.Runtime.ExceptionServices;

namespace Kivo;

/// <summary>A routine that ends with the first value of type <typeparamref name="T"/> it yields, or with its error.</summary>
public sealed class Coroutine<T>
{
    public Routine? coroutine;

    private T? returnVal;
    private ExceptionDispatchInfo? error;

    public bool Cancel { get; set; }

    /// <summary>The result; reading it raises the routine's error if there was one.</summary>
    public T? Value
    {
        get
        {
            error?.Throw();
            return returnVal;
        }
    }

    public IEnumerator InternalRoutine(IEnumerator routine)
    {
        while (!Cancel && TryAdvance(routine))
        {
            if (routine.Current?.GetType() == typeof(T))
            {
                returnVal = (T)routine.Current;
                yield break;
            }

            yield return routine.Current;
        }
    }

    private bool TryAdvance(IEnumerator routine)
    {
        try
        {
            return routine.MoveNext();
        }
        catch (Exception exception)
        {
            error = ExceptionDispatchInfo.Capture(exception);
            return false;
        }
    }
}
