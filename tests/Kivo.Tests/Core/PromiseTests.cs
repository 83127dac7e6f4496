/*
 * Checks how promises pass on results, rejections and exceptions. Most tests build a chain first
 * and settle its source afterwards, then read the order of the handlers from Seen. Failures within
 * handlers become negative codes in rejectError, and a rejection that reaches Done goes to the
 * static UnhandledError event.
 */
namespace Kivo.Tests;

/// <summary>How results and rejections pass along chains of promises.</summary>
public sealed class PromiseTests : FrameworkTest
{
    [Fact]
    public void ARejectionPassesEveryHandlerUpToAFinally()
    {
        var promise = new Promise();
        // Catch and the error handler of Then only watch the rejection, which goes on down the
        // chain. After Finally the chain counts as resolved, so the last handler runs.
        promise.Catch(error => Seen.Add($"caught {error}"))
            .Then(() => Seen.Add("skipped"), error => Seen.Add($"still {error}"))
            .Finally(() => Seen.Add("finally"))
            .Then(() => Seen.Add("recovered"));
        promise.Reject(4);
        AssertSeen("caught 4", "still 4", "finally", "recovered");
    }

    [Fact]
    public void FailuresAndSettlingTwiceBecomeCodes()
    {
        static void Fail() => throw new InvalidOperationException();
        var twice = new Promise();
        twice.Resolve();
        twice.Resolve();
        // The codes follow the order of the entries, from an exception in the constructor's
        // callback (-1) to settling twice (-5 and -6). The last entry joins two delegates so that
        // one call resolves and then rejects.
        PromiseBase[] promises =
        [
            new Promise((_, _) => Fail()),
            (PromiseBase)Promise<int>.Resolved(1).Then(_ => Fail()),
            (PromiseBase)Promise.Resolved().Then(Fail),
            (PromiseBase)Promise.Rejected(9).Catch(_ => Fail()),
            twice,
            new Promise((resolve, reject) => (resolve + (() => reject(9)))()),
        ];
        Assert.Equal([-1, -2, -3, -4, -5, -6], promises.Select(promise => promise.rejectError));
    }

    [Fact]
    public void AllKeepsTheOrderOfItsPromisesAndChainsOn()
    {
        Promise<int>[] parts = [new(), new(), new()];
        Promise<int>.All(parts)
            .Then(values => string.Concat(values)).Then(text => Promise<string>.Resolved(text + "!")).Done(Seen.Add);
        // The parts are settled in the order 2, 0, 1, each with its own index, yet the values come
        // out by position.
        Array.ForEach([2, 0, 1], index => parts[index].Resolve(index));
        AssertSeen("012!");
    }

    [Fact]
    public void ASequenceStopsAtARejectionWhichDoneReports()
    {
        // Kept in a variable so that the very same delegate can be removed from the static event.
        EventHandler<Promise.ErrorEventArgs> report = (_, args) => Seen.Add($"unhandled {args.Error}");
        Promise.UnhandledError += report;
        // The steps are passed as functions, so the third isn't even called once the second has
        // rejected.
        Promise.Sequence(Promise.Resolved, () => Promise.Rejected(4), () => Promise.Resolved().Then(() => Seen.Add("third")))
            .Done();
        Promise.UnhandledError -= report;
        AssertSeen("unhandled 4");
    }
}
