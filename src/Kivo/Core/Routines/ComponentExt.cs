/*
 * Wraps a routine in a Coroutine<T>, starts the wrapper on the behaviour and returns it, so the
 * caller can read Value after it ends.
 */
using System.Collections;

namespace Kivo;

/// <summary>Starts routines that have a result.</summary>
public static class ComponentExt
{
    public static Coroutine<T> StartCoroutine<T>(this Behaviour obj, IEnumerator routine)
    {
        var typed = new Coroutine<T>();
        typed.coroutine = obj.StartRoutine(typed.InternalRoutine(routine));
        return typed;
    }

    public static Coroutine<T> StartCoroutineExt<T>(this Behaviour obj, IEnumerator routine) => obj.StartCoroutine<T>(routine);
}
