/*
 * Runs the state machine behind Promise and Promise<T>. Listen stores a handler while the promise
 * is pending and invokes it at once afterwards; Settle records the outcome and invokes the stored
 * ones. Each handler carries the promise that was handed out for it, so an exception in a callback
 * rejects that next promise and leaves this one as it was. Chain, ChainTo and Settled build such
 * handlers for the derived classes.
 */
namespace Kivo;

/// <summary>What both kinds of promise share: the state, the waiting handlers, and turning failures into rejections.</summary>
public abstract class PromiseBase : IRejectable
{
    /// <summary>
    /// The code given to the next promise when a callback throws; Promise&lt;T&gt; uses the same
    /// one for both cases.
    /// </summary>
    private readonly PromiseError resolveHandlerFailure;
    private readonly PromiseError rejectHandlerFailure;
    private List<Handler> handlers = [];

    private protected PromiseBase(PromiseError resolveHandlerFailure, PromiseError rejectHandlerFailure) =>
        (this.resolveHandlerFailure, this.rejectHandlerFailure) = (resolveHandlerFailure, rejectHandlerFailure);

    public PromiseState state { get; private set; }

    public int rejectError { get; private set; }

    /// <summary>
    /// Rejecting a settled promise changes it: a resolved one becomes Rejected with
    /// RejectNonPendingPromise (-6), whatever code was passed.
    /// </summary>
    public void Reject(int error) =>
        Settle(PromiseState.Rejected, state == PromiseState.Pending ? error : (int)PromiseError.RejectNonPendingPromise);

    public IPromise Finally(Action onComplete) => Settled().Then(onComplete);

    public IPromise Finally(Func<IPromise> onComplete) => Settled().Then(onComplete);

    public IPromise<TNext> Finally<TNext>(Func<IPromise<TNext>> onComplete) => Settled().Then(onComplete);

    private protected void SettleResolved()
    {
        // Read before Settle overwrites the state, because both the outcome and the code depend on
        // it.
        bool pending = state == PromiseState.Pending;
        Settle(pending ? PromiseState.Resolved : PromiseState.Rejected, pending ? 0 : (int)PromiseError.ResolveNonPendingPromise);
    }

    private protected void RunResolver(Action resolver) => Guard(resolver, this, PromiseError.ExceptionResolvingPromise);

    /// <summary>Feeds a further promise: a resolution goes to the callback, and a rejection is passed on.</summary>
    private protected TResult Chain<TResult>(TResult result, Action<TResult> onResolved, Action<int>? onRejected)
        where TResult : IRejectable
    {
        Listen(new Handler(() => onResolved(result), PassOn, result));
        return result;

        void PassOn(int error)
        {
            // If this handler throws, the next line is not reached, and Guard rejects the result
            // with the handler failure code in place of the error.
            onRejected?.Invoke(error);
            result.Reject(error);
        }
    }

    /// <summary>
    /// The result stays pending until the promise returned by next settles, then copies its
    /// outcome. A null from next throws inside Guard and so becomes a rejection. The onRejected
    /// handler hears of a rejection of this promise, not of the inner one.
    /// </summary>
    private protected Promise ChainTo(Func<IPromise?> next, Action<int>? onRejected) =>
        Chain(new Promise(), result => next()!.Then(result.Resolve, result.Reject), onRejected);

    private protected Promise<TNext> ChainTo<TNext>(Func<IPromise<TNext>> next, Action<int>? onRejected) =>
        Chain(new Promise<TNext>(), result => next().Then(result.Resolve, result.Reject), onRejected);

    private protected void ReportUnhandled(int error) => Promise.PropagateUnhandledError(this, error);

    /// <summary>Only the first of several failures counts.</summary>
    private protected void RejectIfPending(int error)
    {
        if (state == PromiseState.Pending)
        {
            Reject(error);
        }
    }

    private static void Guard(Action callback, IRejectable rejectable, PromiseError failure)
    {
        try
        {
            callback();
        }
        catch (Exception)
        {
            // The exception itself is dropped; only the code travels on.
            rejectable.Reject((int)failure);
        }
    }

    /// <summary>
    /// Resolves on either outcome and discards the error, which is how Finally runs its callback in
    /// both cases.
    /// </summary>
    private Promise Settled()
    {
        var settled = new Promise();
        Listen(new Handler(settled.Resolve, _ => settled.Resolve(), settled));
        return settled;
    }

    private void Listen(Handler handler)
    {
        if (state == PromiseState.Pending)
        {
            handlers.Add(handler);
        }
        else
        {
            Invoke(handler, state, rejectError);
        }
    }

    private void Settle(PromiseState outcome, int error)
    {
        (state, rejectError) = (outcome, error);
        (List<Handler> waiting, handlers) = (handlers, []);
        // The state is already set, so a handler that chains onto this promise again runs
        // immediately. The list was swapped for an empty one, so a second settlement does not run
        // these handlers again.
        waiting.ForEach(handler => Invoke(handler, outcome, error));
    }

    private void Invoke(Handler handler, PromiseState outcome, int error)
    {
        if (outcome == PromiseState.Resolved)
        {
            Guard(handler.OnResolved, handler.Result, resolveHandlerFailure);
        }
        else
        {
            Guard(() => handler.OnRejected(error), handler.Result, rejectHandlerFailure);
        }
    }

    private sealed record Handler(Action OnResolved, Action<int> OnRejected, IRejectable Result);
}
