/*
 * Runs an iterator method in pieces across frames. A new routine joins the running list, which
 * ResumeAll walks at each phase, stepping the routines whose wait is due. Step lets Advance run
 * the body up to a yield that must be waited for, and Await records it. Once no call is left,
 * Finish ends the routine and steps its waiters, while an exception goes to Fail and ends only the
 * routine that threw.
 */
using System.Collections;

namespace Engine;

/// <summary>A method that runs over several frames. Another routine can yield it to wait for its end.</summary>
public sealed class Routine
{
    private static readonly LiveList<Routine> running = new();

    private readonly Behaviour owner;
    private readonly Stack<IEnumerator> calls = new();
    private List<Routine>? waiters;
    private object? awaited;
    private double deadline;
    private int yieldFrame;
    /// <summary>
    /// True while the body runs, so that a ResumeAll reached from inside it does not enter the same
    /// iterator again.
    /// </summary>
    private bool stepping;

    internal Routine(Behaviour owner, IEnumerator body, string? name)
    {
        this.owner = owner;
        Name = name;
        calls.Push(body);
        running.Add(this);
    }

    public bool IsRunning { get; private set; } = true;

    internal string? Name { get; }

    /// <summary>
    /// Set by Finish alone, so a routine that was stopped or has failed does not count as finished.
    /// </summary>
    private bool HasFinished { get; set; }

    internal static void ResumeAll(RoutinePhase phase)
    {
        foreach (Routine routine in running)
        {
            routine.Resume(phase);
        }
    }

    /// <summary>Those waiting on a stopped routine never resume.</summary>
    internal void Stop()
    {
        IsRunning = false;
        running.Remove(this);
        owner.Forget(this);
    }

    /// <summary>Runs to the next wait.</summary>
    internal void Step()
    {
        stepping = true;
        try
        {
            Advance();
        }
        catch (Exception error)
        {
            Fail(error);
        }

        stepping = false;
        // A body that stopped its own routine has IsRunning false here and wakes no waiters.
        if (IsRunning && calls.Count == 0)
        {
            Finish();
        }
    }

    private void Resume(RoutinePhase phase)
    {
        try
        {
            // IsDue can run a caller's condition through KeepWaiting, so it needs a guard of its
            // own to keep a throw from breaking the loop in ResumeAll.
            if (stepping || !IsDue(phase))
            {
                return;
            }
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }

        Step();
    }

    /// <summary>
    /// The order of the arms matters. Phase waits come first, as they alone may resume outside
    /// AfterUpdates. The second arm then holds everything else to a later frame than its yield, so
    /// a plain null resumes one frame on. A Routine is never due here, because its Finish steps the
    /// waiter directly.
    /// </summary>
    private bool IsDue(RoutinePhase phase) => awaited switch
    {
        Wait.PhaseWait wait => wait.Phase == phase,
        _ when phase != RoutinePhase.AfterUpdates || yieldFrame == Clock.FrameCount => false,
        Wait.Delay delay => delay.Now >= deadline,
        Wait wait => !wait.KeepWaiting,
        Routine => false,
        _ => true,
    };

    private void Advance()
    {
        // Nested iterators are entered and left within the same call and cost no frame of their
        // own. The IsRunning check also makes it harmless to step a waiter that was stopped
        // meanwhile.
        while (IsRunning && calls.TryPeek(out IEnumerator? call))
        {
            if (!call.MoveNext())
            {
                calls.Pop();
            }
            else if (call.Current is IEnumerator nested and not Wait)
            {
                calls.Push(nested);
            }
            else if (call.Current is not Routine { HasFinished: true })
            {
                Await(call.Current);
                return;
            }
        }
    }

    private void Await(object? yielded)
    {
        const double roundingSlack = 1e-6;
        awaited = yielded;
        yieldFrame = Clock.FrameCount;
        if (yielded is Wait.Delay delay)
        {
            // The deadline lies a hair early, so that rounding cannot cost an extra frame: 2
            // seconds yielded at 10 are due at 11.999999.
            deadline = delay.Now + delay.Duration - roundingSlack;
        }
        else if (yielded is Routine other)
        {
            (other.waiters ??= []).Add(this);
        }
    }

    private void Finish()
    {
        HasFinished = true;
        Stop();
        for (int i = 0; i < waiters?.Count; i++)
        {
            waiters[i].Step();
        }
    }

    private void Fail(Exception error)
    {
        Log.Exception(error, owner);
        Stop();
    }
}
