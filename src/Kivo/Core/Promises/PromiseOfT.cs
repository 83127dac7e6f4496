/*
 * Adds a value to PromiseBase: Resolve stores it in resolveValue, and the callbacks built by the
 * Then overloads read that field when they run, not when they are chained. The overloads for
 * functions that return a promise go through ChainTo; the others hand a value to the next promise.
 * A callback that throws rejects the next promise with ExceptionInvokingHandler (-2), whether it
 * handled a resolution or a rejection.
 */
namespace Kivo;

/// <summary>A promise of a value.</summary>
public class Promise<T> : PromiseBase, IPromise<T>, IPendingPromise<T>
{
    private T resolveValue = default!;

    public Promise()
        : base(PromiseError.ExceptionInvokingHandler, PromiseError.ExceptionInvokingHandler)
    {
    }

    public Promise(Action<Action<T>, Action<int>> resolver)
        : this() => RunResolver(() => resolver(Resolve, Reject));

    public static IPromise<T> Resolved(T value) => new Promise<T>((resolve, _) => resolve(value));

    public static IPromise<T> Rejected(int error) => new Promise<T>((_, reject) => reject(error));

    /// <summary>Resolves with the values in the order of the promises, whichever came first.</summary>
    public static IPromise<IEnumerable<T>> All(params IEnumerable<IPromise<T>> promises)
    {
        IPromise<T>[] awaited = [.. promises];
        var values = new T[awaited.Length];
        // Each promise writes to its own slot, so if the second of two resolves first, values[1]
        // is filled before values[0] and the order still holds. Promise.All then waits for all the
        // writes, or passes on the first rejection. No promises at all give an empty array at
        // once.
        return Promise.All(awaited.Select((promise, index) => promise.Then(value => Store(index, value), null)))
            .Then(() => Promise<IEnumerable<T>>.Resolved(values));

        IPromise Store(int index, T value)
        {
            values[index] = value;
            return Promise.Resolved();
        }
    }

    public void Resolve(T value)
    {
        // Stored before settling, because the waiting handlers run inside SettleResolved and read
        // it. A promise that is already settled keeps its first value, although its state turns to
        // Rejected.
        resolveValue = state == PromiseState.Pending ? value : resolveValue;
        SettleResolved();
    }

    public void Done(Action<T>? onResolved = null, Action<int>? onRejected = null) =>
        Then(onResolved, onRejected).Catch(ReportUnhandled);

    public IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> onResolved) => Then(onResolved, null);

    public IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> onResolved, Action<int>? onRejected) =>
        ChainTo(() => onResolved(resolveValue), onRejected);

    public IPromise Then(Func<T, IPromise>? onResolved) => Then(onResolved, null);

    /// <summary>
    /// A null callback counts as one that resolves at once.
    /// </summary>
    public IPromise Then(Func<T, IPromise>? onResolved, Action<int>? onRejected) =>
        ChainTo(() => onResolved == null ? Promise.Resolved() : onResolved(resolveValue), onRejected);

    public IPromise<T> Then(Action<T>? onResolved) => Then(onResolved, null);

    public IPromise<T> Then(Action<T>? onResolved, Action<int>? onRejected) => Chain(
        new Promise<T>(),
        result =>
        {
            onResolved?.Invoke(resolveValue);
            result.Resolve(resolveValue);
        },
        onRejected);

    /// <summary>
    /// The transform runs inside the handler, so an exception from it becomes a rejection.
    /// </summary>
    public IPromise<TNext> Then<TNext>(Func<T, TNext> transform) =>
        Then(value => Promise<TNext>.Resolved(transform(value)), null);

    public IPromise<IEnumerable<TNext>> ThenAll<TNext>(Func<T, IEnumerable<IPromise<TNext>>> chain) =>
        Then(value => Promise<TNext>.All(chain(value)), null);

    public IPromise ThenAll(Func<T, IEnumerable<IPromise>> chain) => Then(value => Promise.All(chain(value)), null);

    /// <summary>
    /// A resolution passes its value through unchanged; a rejection goes on after the handler.
    /// </summary>
    public IPromise<T> Catch(Action<int> onRejected) =>
        Chain(new Promise<T>(), result => result.Resolve(resolveValue), error => onRejected(error));
}
