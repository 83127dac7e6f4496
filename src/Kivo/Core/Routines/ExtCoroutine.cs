/*
 * Advances a caller's task from a routine on the persistent host, reading two flags before each
 * step, so an abort or suspend never interrupts a step already running.
 */
using System.Collections;

namespace Kivo;

/// <summary>A routine without an owner that can be suspended, resumed and aborted.</summary>
public sealed class ExtCoroutine(IEnumerator task)
{
    private bool abort;
    private bool suspend;

    public void Start() => VantorExtender.Instance.StartRoutine(Drive());

    public void Abort() => abort = true;

    public void Suspend() => suspend = true;

    public void Resume() => suspend = false;

    private IEnumerator Drive()
    {
        while (!abort)
        {
            if (suspend)
            {
                // Without this wait a suspended routine would loop here without end and freeze the
                // program.
                yield return null;
            }
            else if (task.MoveNext())
            {
                yield return task.Current;
            }
            else
            {
                yield break;
            }
        }
    }
}
