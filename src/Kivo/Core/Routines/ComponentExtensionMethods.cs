/*
 * Offers shorthand for starting routines on a behaviour. The public methods wrap their arguments
 * in one of three private iterators, Later, InSequence or WithTimeOut, and start that, while
 * queued work goes to a WorkScheduler component on the same behaviour.
 */
using System.Collections;

namespace Kivo;

/// <summary>Starts routines after a delay, in sequence, in a queue, with a time-out or with a finished action.</summary>
public static class ComponentExtensionMethods
{
    private const string DefaultQueue = "_default";

    public static void QueueWorkItem(this Behaviour behaviour, string queueName, IEnumerator task) =>
        behaviour.DefaultComponent<WorkScheduler>().ScheduleWorkItem(queueName, task);

    public static void QueueWorkItem(this Behaviour behaviour, IEnumerator task) => behaviour.QueueWorkItem(DefaultQueue, task);

    public static void ExecuteLater(this Behaviour behaviour, float delay, Action fn) => behaviour.StartRoutine(Later(delay, fn));

    public static Routine? RunCoroutines(this Behaviour behaviour, params IEnumerator[] tasks) =>
        behaviour.StartRoutine(InSequence(tasks, null));

    public static Routine? StartCoroutine(this Behaviour behaviour, IEnumerator task, Action? whenFinished) =>
        behaviour.StartRoutine(InSequence([task], whenFinished));

    public static Routine? StartCoroutine(this Behaviour behaviour, IEnumerator task, float timeOut, Action onTimeOut) =>
        behaviour.StartRoutine(WithTimeOut(task, timeOut, onTimeOut));

    public static T DefaultComponent<T>(this Behaviour behaviour)
        where T : Component, new() => behaviour.GetOrAddComponent<T>();

    private static IEnumerator Later(float delay, Action action)
    {
        yield return Wait.Seconds(delay);
        action();
    }

    private static IEnumerator InSequence(IEnumerator[] tasks, Action? whenFinished)
    {
        foreach (IEnumerator task in tasks)
        {
            // Only the outer sequence runs on the caller's behaviour; each task is started on the
            // VantorExtender instance.
            yield return VantorExtender.Instance.StartRoutine(task);
        }

        // Also runs when there were no tasks.
        whenFinished?.Invoke();
    }

    private static IEnumerator WithTimeOut(IEnumerator task, float timeOut, Action onTimeOut)
    {
        float start = Clock.TimeSinceSceneLoad;
        while (task.MoveNext())
        {
            yield return task.Current;
            // Time is checked only when a step has come back, so a step is not interrupted: with a
            // limit of 2 and a first step lasting 5, onTimeOut runs at 5. The task is then not
            // advanced again.
            if (Clock.TimeSinceSceneLoad - start > timeOut)
            {
                onTimeOut();
                yield break;
            }
        }
    }
}
