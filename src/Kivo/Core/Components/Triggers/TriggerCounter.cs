/*
 * Keeps an integer between two limits and tells linked objects about it. Increment and Decrement
 * hand the wanted value to UpdateValue, which limits it, raises the limit and change events and
 * only then stores it; their own event follows. Going from 9 to a maximum of 10 thus raises
 * OnMaximum, OnValueChanged(int) with 10, and OnIncrement.
 */
namespace Kivo;

/// <summary>A bounded count that announces its changes and its limits.</summary>
[TriggerEvent(IncrementEvent)]
[TriggerEvent(DecrementEvent)]
[TriggerEvent(MinimumEvent)]
[TriggerEvent(MaximumEvent)]
[TriggerEvent(ChangedEvent, typeof(int))]
public sealed class TriggerCounter : Trigger
{
    private const string IncrementEvent = "OnIncrement";
    private const string DecrementEvent = "OnDecrement";
    private const string MinimumEvent = "OnMinimum";
    private const string MaximumEvent = "OnMaximum";
    private const string ChangedEvent = "OnValueChanged(int)";

    public int value;
    public int minimum;
    public int maximum = 10;

    public int GetValue() => value;

    [TriggerFunction]
    public void Increment()
    {
        UpdateValue(value + 1);
        // Raised even when the limit kept the value as it was; handlers of this event read the
        // stored result.
        Raise(IncrementEvent);
    }

    [TriggerFunction]
    public void Decrement()
    {
        UpdateValue(value - 1);
        Raise(DecrementEvent);
    }

    /// <summary>Handlers of the events raised here still read the old value.</summary>
    public void UpdateValue(int newValue)
    {
        int limited = Math.Limit(newValue, minimum, maximum);
        // At a maximum of 10, a request for 11 is limited to 10 and ends here, so the limit is
        // announced on arrival and not again.
        if (limited == value)
        {
            return;
        }

        if (limited == maximum)
        {
            Raise(MaximumEvent);
        }

        if (limited == minimum)
        {
            Raise(MinimumEvent);
        }

        Raise(ChangedEvent, limited);
        value = limited;
    }
}
