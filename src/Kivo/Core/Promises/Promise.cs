/*
 * Implements the promise without a value on top of PromiseBase, which keeps the state and the
 * handlers. The Then overloads differ in what the callback returns: those given an action go
 * through Chain and resolve the next promise themselves, while those given a function go through
 * ChainTo and follow the promise it returns. All and Sequence combine several promises out of
 * these same links, and Done sends whatever rejection is left to the static UnhandledError event.
 */
namespace Kivo;

/// <summary>A promise without a value. Callbacks run at once, inside the call that settles or chains.</summary>
public class Promise : PromiseBase, IPromise, IPendingPromise
{
    public Promise()
        : base(PromiseError.ExceptionInvokingResolveHandler, PromiseError.ExceptionInvokingRejectHandler)
    {
    }

    /// <summary>
    /// The resolver runs inside the constructor, so the promise may already be settled when the
    /// caller receives it.
    /// </summary>
    public Promise(Action<Action, Action<int>> resolver)
        : this() => RunResolver(() => resolver(Resolve, Reject));

    public static event EventHandler<ErrorEventArgs>? UnhandledError;

    public static void PropagateUnhandledError(object sender, int error) =>
        UnhandledError?.Invoke(sender, new ErrorEventArgs(error));

    public static IPromise Resolved() => new Promise((resolve, _) => resolve());

    public static IPromise Rejected(int error) => new Promise((_, reject) => reject(error));

    /// <summary>Resolves once all have, and is rejected by the first that is.</summary>
    public static IPromise All(params IEnumerable<IPromise> promises)
    {
        // Copied first because the input may be a lazy query, which must run only once to be both
        // counted and walked.
        IPromise[] awaited = [.. promises];
        // Set to the full count before the loop, since a promise that has already resolved counts
        // down during it.
        int remaining = awaited.Length;
        var result = new Promise();
        foreach (IPromise promise in awaited)
        {
            // A rejected input skips CountDown, so after one rejection the count cannot reach zero
            // and the rejected result is not resolved later.
            promise.Catch(result.RejectIfPending).Then(CountDown).Done();
        }

        // With no inputs CountDown would not run at all, so the empty case is answered here.
        return awaited.Length == 0 ? Resolved() : result;

        void CountDown()
        {
            if (--remaining == 0)
            {
                result.Resolve();
            }
        }
    }

    /// <summary>Starts each piece of work once the one before it has resolved.</summary>
    public static IPromise Sequence(params IEnumerable<Func<IPromise>> functions) =>
        functions.Aggregate(Resolved(), (previous, next) => previous.Then(next));

    public void Resolve() => SettleResolved();

    /// <summary>
    /// The handler given here does not stop the report, as a rejection passes on after it. If
    /// onResolved throws, ExceptionInvokingResolveHandler (-3) is reported.
    /// </summary>
    public void Done(Action? onResolved = null, Action<int>? onRejected = null) =>
        Then(onResolved, onRejected).Catch(ReportUnhandled);

    public IPromise<T> Then<T>(Func<IPromise<T>> onResolved) => Then(onResolved, null);

    public IPromise<T> Then<T>(Func<IPromise<T>> onResolved, Action<int>? onRejected) => ChainTo(onResolved, onRejected);

    public IPromise Then(Func<IPromise>? onResolved) => Then(onResolved, null);

    public IPromise Then(Func<IPromise>? onResolved, Action<int>? onRejected) => ChainTo(onResolved ?? Resolved, onRejected);

    public IPromise Then(Action? onResolved) => Then(onResolved, null);

    public IPromise Then(Action? onResolved, Action<int>? onRejected) => Chain(
        new Promise(),
        result =>
        {
            onResolved?.Invoke();
            result.Resolve();
        },
        onRejected);

    public IPromise ThenAll(Func<IEnumerable<IPromise>> chain) => Then(() => All(chain()));

    public IPromise<IEnumerable<T>> ThenAll<T>(Func<IEnumerable<IPromise<T>>> chain) => Then(() => Promise<T>.All(chain()));

    public IPromise ThenSequence(Func<IEnumerable<Func<IPromise>>> chain) => Then(() => Sequence(chain()));

    public IPromise Catch(Action<int> onRejected) => Chain(new Promise(), result => result.Resolve(), error => onRejected(error));

    /// <summary>The code of a rejection that reached the end of its chain.</summary>
    public sealed class ErrorEventArgs(int error) : EventArgs
    {
        public int Error => error;
    }
}
