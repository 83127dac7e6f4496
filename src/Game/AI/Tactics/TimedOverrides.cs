/*
 * Keeps a value and a timer per kind in two arrays with a common index; a value shows through
 * Active until the owner's calls to CountDown have used up its time.
 */
namespace Fieldora;

/// <summary>One value per kind of action, each in force while its own timer runs.</summary>
public sealed class TimedOverrides
{
    private const float Stopped = -1f;

    private readonly float[] values = new float[(int)AITactics.AC._Max_];
    private readonly float[] timers = new float[(int)AITactics.AC._Max_];

    /// <summary>
    /// Null means no override, which is not the same as a value of 0 in force.
    /// </summary>
    public float? Active(AITactics.AC kind) => timers[(int)kind] > 0f ? values[(int)kind] : null;

    public float Timer(AITactics.AC kind) => timers[(int)kind];

    public void Set(AITactics.AC kind, float value, float duration)
    {
        values[(int)kind] = value;
        timers[(int)kind] = duration;
    }

    public void Reset(AITactics.AC kind) => Set(kind, 1f, Stopped);

    public void ResetAll()
    {
        Array.Fill(values, 1f);
        Array.Fill(timers, Stopped);
    }

    public void CountDown(float dt)
    {
        foreach (ref float timer in timers.AsSpan())
        {
            // A timer of 0.02 less 0.05 stops at -0.03, so Timer can read below zero without a
            // reset.
            if (timer > 0f)
            {
                timer -= dt;
            }
        }
    }
}
