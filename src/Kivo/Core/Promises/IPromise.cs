/*
 * Declares the consumer's side of a promise, once without a value and once with one; Promise and
 * Promise<T> implement the two. Each Then, ThenAll, Finally or Catch returns a further promise, so
 * calls link into a chain that Done closes. When a callback itself returns a promise, the next
 * link waits for that one and takes over its outcome.
 */
namespace Kivo;

/// <summary>Work that finishes later. A rejection travels on down the chain past every handler, up to a <c>Finally</c>.</summary>
public interface IPromise
{
    /// <summary>Ends a chain; a rejection that gets here raises <see cref="Promise.UnhandledError"/>.</summary>
    void Done(Action? onResolved = null, Action<int>? onRejected = null);

    IPromise<T> Then<T>(Func<IPromise<T>> onResolved);

    IPromise<T> Then<T>(Func<IPromise<T>> onResolved, Action<int>? onRejected);

    IPromise Then(Func<IPromise>? onResolved);

    IPromise Then(Func<IPromise>? onResolved, Action<int>? onRejected);

    IPromise Then(Action? onResolved);

    IPromise Then(Action? onResolved, Action<int>? onRejected);

    IPromise ThenAll(Func<IEnumerable<IPromise>> chain);

    /// <summary>
    /// The values keep the order of the promises that the callback returned, not the order in which
    /// they resolved.
    /// </summary>
    IPromise<IEnumerable<T>> ThenAll<T>(Func<IEnumerable<IPromise<T>>> chain);

    IPromise ThenSequence(Func<IEnumerable<Func<IPromise>>> chain);

    /// <summary>
    /// Runs after either outcome and starts afresh: the earlier rejection code does not reach the
    /// promise returned.
    /// </summary>
    IPromise Finally(Action onComplete);

    IPromise Finally(Func<IPromise> onComplete);

    IPromise<T> Finally<T>(Func<IPromise<T>> onComplete);

    /// <summary>
    /// Only observes: the promise returned is still rejected after the handler has run.
    /// </summary>
    IPromise Catch(Action<int> onRejected);
}

/// <summary>Work that finishes later with a value.</summary>
public interface IPromise<T>
{
    void Done(Action<T>? onResolved = null, Action<int>? onRejected = null);

    IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> onResolved);

    IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> onResolved, Action<int>? onRejected);

    IPromise Then(Func<T, IPromise>? onResolved);

    IPromise Then(Func<T, IPromise>? onResolved, Action<int>? onRejected);

    IPromise<T> Then(Action<T>? onResolved);

    IPromise<T> Then(Action<T>? onResolved, Action<int>? onRejected);

    IPromise<TNext> Then<TNext>(Func<T, TNext> transform);

    IPromise<IEnumerable<TNext>> ThenAll<TNext>(Func<T, IEnumerable<IPromise<TNext>>> chain);

    IPromise ThenAll(Func<T, IEnumerable<IPromise>> chain);

    IPromise Finally(Action onComplete);

    IPromise Finally(Func<IPromise> onComplete);

    IPromise<TNext> Finally<TNext>(Func<IPromise<TNext>> onComplete);

    IPromise<T> Catch(Action<int> onRejected);
}
