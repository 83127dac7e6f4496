namespace Kivo;

/// <summary>The rejection codes that promises produce themselves; any other code is the caller's own.</summary>
public enum PromiseError
{
    None = 0,
    ExceptionResolvingPromise = -1,
    ExceptionInvokingHandler = -2,
    ExceptionInvokingResolveHandler = -3,
    ExceptionInvokingRejectHandler = -4,
    ResolveNonPendingPromise = -5,
    RejectNonPendingPromise = -6,
}
