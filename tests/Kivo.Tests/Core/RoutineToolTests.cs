/*
 * Checks the tools around coroutines: cancelling, starting by name, typed results, a work queue
 * and time limits. The tests start routines on an Owner component, let time pass with Play or Step
 * and compare what Seen has gathered. Work is the usual load: it notes its beginning, waits and
 * notes its end, so a missing end shows that it was cut short.
 */
using System.Collections;

namespace Kivo.Tests;

/// <summary>Cancellable, named, typed and queued routines.</summary>
public sealed class RoutineToolTests : FrameworkTest
{
    private readonly Owner owner;

    public RoutineToolTests() => owner = Make<Owner>();

    [Fact]
    public void ACancelTakesEffectWhenTheCurrentWaitEnds()
    {
        CoroutineExt? running = null;
        owner.StartRoutine(CoroutineExt.CreateAndRun(
            Work("a", 1f), (source, _) =>
                running = source, (_, _) => Seen.Add("cancelled"), (_, name) => Seen.Add($"finished {name}")));
        // The cancel comes during the one-second wait, so nothing is heard at 0.9 seconds. At 1.1
        // the routine has noticed it: the end of the work is skipped, but the finishing callback
        // still runs.
        running!.Cancel();
        Play(0.9f);
        AssertSeen("a begins");
        Play(0.2f);
        AssertSeen("cancelled", "finished <Work>");
    }

    [Fact]
    public void StartingANamedRoutineReplacesItAndOneThatEndsAtOnceIsNotRunning()
    {
        // Instant reports its exit while Start is still running it, so it must not be filed as
        // running afterwards.
        owner.Named.Start(nameof(Owner.Instant));
        Assert.False(owner.Named.IsAnyRunning());

        owner.Named.Start(nameof(Owner.Count));
        // The second start stops the first. If both ran, three steps would count six frames
        // instead of three.
        owner.Named.Start(nameof(Owner.Count));
        Step(3);
        owner.Named.KillAll();
        Step(3);
        Assert.Equal(3, owner.Frames);
    }

    [Fact]
    public void ATypedRoutineEndsWithItsValueOrItsError()
    {
        // Null is an ordinary wait. The first int, 7, becomes the value and ends the routine, so 8
        // isn't used.
        Coroutine<int> typed = owner.StartCoroutine<int>(new object?[] { null, 7, 8 }.GetEnumerator());
        Coroutine<int> failing = owner.StartCoroutine<int>(Fail());
        Step(3);
        Assert.Equal(7, typed.Value);
        // The exception is kept and thrown when the value is read.
        Assert.Throws<InvalidOperationException>(() => failing.Value);
    }

    [Fact]
    public void AQueueOutlivesAFailingItemAndItsOwnersDeactivation()
    {
        owner.QueueWorkItem(Work("a", 0.1f));
        owner.QueueWorkItem(Fail());
        owner.QueueWorkItem(Work("b", 5f));
        Play(1f);
        AssertSeen("a begins", "a ends", "b begins");
        Assert.Contains("broken", TakeError());

        // Deactivation cuts b off in its five-second wait. The queue must not go on waiting for
        // it, or c would never begin.
        owner.SceneObject.SetActive(false);
        owner.SceneObject.SetActive(true);
        owner.QueueWorkItem(Work("c", 0.1f));
        Play(1f);
        AssertSeen("c begins", "c ends");
    }

    [Fact]
    public void ATimeOutIsNoticedOnlyWhenTheTaskResumes()
    {
        // The limit of one second passes unheard while the task waits. At three seconds it
        // resumes, and the time-out replaces its normal end.
        owner.StartCoroutine(Work("slow", 3f), 1f, () => Seen.Add("timed out"));
        Play(2f);
        AssertSeen("slow begins");
        Play(2f);
        AssertSeen("timed out");
    }

    private static IEnumerator Fail()
    {
        // The wait puts the exception into a later frame, so it is thrown from the running routine
        // and not from the call that starts it.
        yield return null;
        throw new InvalidOperationException("broken");
    }

    private IEnumerator Work(string name, float seconds)
    {
        Seen.Add($"{name} begins");
        yield return Wait.Seconds(seconds);
        Seen.Add($"{name} ends");
    }

    private sealed class Owner : Behaviour
    {
        /// <summary>
        /// Made on first use, since a field initialiser can't refer to this. A routine has to be
        /// named here before a test starts it.
        /// </summary>
        public Corouts Named => field ??= new Corouts(this, nameof(Instant), nameof(Count));

        public int Frames { get; private set; }

        public IEnumerator Instant()
        {
            Named.OnExit(nameof(Instant));
            yield break;
        }

        public IEnumerator Count()
        {
            while (true)
            {
                yield return null;
                Frames++;
            }
        }
    }
}
