/*
 * Brings the fingers and mouse positions up to date for the query methods to read. With touch
 * controls on, GatherTouches fills the shared Samples list, then RefreshFingers drops finished
 * fingers, adds new ones and feeds them their samples; SampleOf reads Samples directly, so
 * gathering has to come first. The mouse is tracked in either mode, and the start position is
 * settled last because it depends on the state just refreshed.
 */
namespace Kivo;

public sealed partial class InputManager
{
    private static readonly List<InputTouch> Samples = [];

    /// <summary>Provides touches to add to the device's. Each must end with an ended or cancelled sample.</summary>
    public static event Func<IReadOnlyList<InputTouch>?>? gatherTouchesEvent;

    /// <summary>This frame's samples, valid until the next call.</summary>
    public static List<InputTouch> GatherTouches()
    {
        Samples.Clear();
        for (int i = 0; i < RawInput.Touches.Count; i++)
        {
            Samples.Add(new InputTouch(RawInput.Touches[i]));
        }

        if (gatherTouchesEvent?.Invoke() is { } injected)
        {
            Samples.AddRange(injected);
        }

        return Samples;
    }

    protected override void OnEnable()
    {
        Fingers.Clear();
        // Equal positions keep the mouse velocity at zero until the first frame has run.
        currMousePosition = lastMousePosition = new Vector3(RawInput.MousePosition, 0);
    }

    protected override void OnFrame()
    {
        if (TouchControlsEnabled())
        {
            RefreshFingers(GatherTouches());
        }
        else if (!RawInput.MouseHeld())
        {
            UsedFingerIDs.Clear();
        }

        lastMousePosition = currMousePosition;
        currMousePosition = new Vector3(RawInput.MousePosition, 0);
        if (TouchBegan(0))
        {
            startPosition = TouchPosition(0);
        }
        else if (!TouchActive(0))
        {
            startPosition = currMousePosition;
        }
    }

    private static void RefreshFingers(List<InputTouch> samples)
    {
        // A finger whose end has been reported is done with, even if a new touch already has its id.
        Fingers.RemoveAll(static finger => finger.TouchEnded && SampleOf(finger) is null or { phase: TouchPhase.Began });
        foreach (var sample in samples)
        {
            if (FingerIndex(sample.fingerId) < 0)
            {
                Fingers.Add(new TouchInformation(sample.fingerId));
            }
        }

        // Every sample has a finger by now, so equal counts mean that they pair off and can share
        // one order. A finger that no longer has a sample makes the counts differ, and the order
        // is left alone.
        if (Fingers.Count == samples.Count)
        {
            MatchOrder(samples);
        }

        foreach (var finger in Fingers)
        {
            if (SampleOf(finger) is { } sample)
            {
                finger.Refresh(sample);
            }
            else if (finger.ReadIndex != finger.WriteIndex)
            {
                // No sample came, but stored ones are still unread; stepping on lets them be
                // reported.
                finger.IncrementReadIndex();
            }
        }

        // Runs after the refresh to see this frame's state. An id without a finger gives index -1,
        // for which Finger returns null, so it is removed too.
        UsedFingerIDs.RemoveWhere(static id => Finger(FingerIndex(id)) is not { TouchActive: true });
    }

    private static void MatchOrder(List<InputTouch> samples)
    {
        for (int i = 0; i < samples.Count; i++)
        {
            int found = FingerIndex(samples[i].fingerId);
            // Places before i already match. Fingers 7, 3 against samples 3, 7 are swapped once,
            // at i = 0.
            if (found > i)
            {
                (Fingers[i], Fingers[found]) = (Fingers[found], Fingers[i]);
            }
        }
    }

    private static InputTouch? SampleOf(TouchInformation finger)
    {
        foreach (var sample in Samples)
        {
            if (sample.fingerId == finger.FingerID)
            {
                return sample;
            }
        }

        return null;
    }

    /// <summary>One sample of one finger, in screen pixels.</summary>
    public readonly record struct InputTouch(
        int fingerId,
        Vector2 position,
        Vector2 deltaPosition,
        float deltaTime,
        TouchPhase phase,
        float pressure = 0,
        float maximumPossiblePressure = 1)
    {
        public InputTouch(Touch touch)
            : this(touch.FingerId, touch.Position, touch.Delta, Clock.UnscaledDeltaTime, touch.Phase)
        {
        }
    }
}
