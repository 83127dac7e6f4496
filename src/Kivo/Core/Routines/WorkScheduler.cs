/*
 * Keeps one driving routine for each queue name in use. The first item under a name starts
 * Process, and later ones only join its queue. The entry goes when the queue runs dry, so an entry
 * means that a routine is draining it.
 */
using System.Collections;

namespace Kivo;

/// <summary>Runs the routines of each named queue one after another, a frame apart.</summary>
public sealed class WorkScheduler : Behaviour
{
    private readonly Dictionary<string, Queue<IEnumerator>> queues = [];

    public void ScheduleWorkItem(string name, IEnumerator task)
    {
        if (queues.TryGetValue(name, out Queue<IEnumerator>? queue))
        {
            queue.Enqueue(task);
            return;
        }

        queues[name] = queue = new Queue<IEnumerator>([task]);
        if (StartRoutine(Process(name, queue)) == null)
        {
            // An entry without a routine would hold back every later item under this name.
            queues.Remove(name);
        }
    }

    protected override void OnDisable()
    {
        StopAllRoutines();
        // The stopped routines can no longer remove their own entries.
        queues.Clear();
    }

    private static bool TryAdvance(IEnumerator task)
    {
        try
        {
            return task.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            // A task that throws counts as ended, so the rest of the queue still runs.
            return false;
        }
    }

    private IEnumerator Process(string name, Queue<IEnumerator> queue)
    {
        while (queue.Count > 0)
        {
            yield return null;
            IEnumerator task = queue.Dequeue();
            while (TryAdvance(task))
            {
                yield return task.Current;
            }
        }

        queues.Remove(name);
    }
}
