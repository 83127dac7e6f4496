/*
 * Moves a value towards a target at one unit per second of frame time while the state is Running.
 * Each step raises the notification with the new time; the step that arrives also raises OnTimeUp,
 * then either resets the value for another round or stops the timer. A target below the initial
 * value makes it count down.
 */
namespace Kivo;

/// <summary>Counts seconds up or down to a target, announcing the time on the way.</summary>
[TriggerEvent(TimeUpEvent)]
[TriggerEvent(NotifyEvent, typeof(float))]
public sealed class TriggerTimer : Trigger
{
    private const string TimeUpEvent = "OnTimeUp";
    private const string NotifyEvent = "OnNotifyTime(float)";

    public float initialValue;
    public float targetValue = 1f;
    public bool loop;
    public bool resetOnStart = true;
    public Mode state;

    public enum Mode
    {
        Stopped,
        Running,
    }

    public float currentValue { get; private set; }

    [TriggerFunction]
    public void StartTimer()
    {
        state = Mode.Running;
        // Without the reset, starting again resumes from where the timer was stopped.
        if (resetOnStart)
        {
            ResetTimer();
        }
    }

    [TriggerFunction]
    public void StopTimer() => state = Mode.Stopped;

    [TriggerFunction]
    public void ResetTimer() => currentValue = initialValue;

    protected override void OnCreate()
    {
        // The base method finds the TriggerLinks; without this call the timer's events would go
        // unheard.
        base.OnCreate();
        ResetTimer();
    }

    protected override void OnFrame()
    {
        if (state != Mode.Running || currentValue == targetValue)
        {
            return;
        }

        currentValue = Maths.MoveTowards(currentValue, targetValue, Clock.DeltaTime);
        Raise(NotifyEvent, currentValue);
        // The exact comparison relies on MoveTowards stopping at the target: 0.99 moved by 0.02
        // towards 1 must give 1, not 1.01.
        if (currentValue != targetValue)
        {
            return;
        }

        // Raised before the reset, so handlers still read the target value.
        Raise(TimeUpEvent);
        if (loop)
        {
            ResetTimer();
        }
        else
        {
            StopTimer();
        }
    }
}
