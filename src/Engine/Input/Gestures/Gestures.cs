/*
 * Dispatch runs each registered recognizer through Deliver, which reports begun, moved and lifted
 * touches in that order and then ticks it. An exception is logged per recognizer, so the others
 * still get their touches.
 */
namespace Engine;

/// <summary>Shows every touch to every registered recognizer; none blocks another.</summary>
public static class Gestures
{
    private static readonly LiveList<GestureRecognizer> recognizers = new();
    /// <summary>
    /// One list serves each Select call, so a recognizer that keeps touches must copy them before
    /// it returns.
    /// </summary>
    private static readonly List<Touch> selection = [];

    /// <summary>For recognizers that scale distances to the screen's density.</summary>
    public static float DistanceModifier { get; set; } = 1f;

    public static float ScaleModifier { get; set; } = 1f;

    public static void Add(GestureRecognizer recognizer) => recognizers.Add(recognizer);

    public static void Remove(GestureRecognizer recognizer)
    {
        recognizer.Reset();
        recognizers.Remove(recognizer);
    }

    internal static void Dispatch()
    {
        foreach (GestureRecognizer recognizer in recognizers)
        {
            try
            {
                Deliver(recognizer);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    internal static void Reset()
    {
        recognizers.Clear();
        DistanceModifier = ScaleModifier = 1f;
    }

    private static void Deliver(GestureRecognizer recognizer)
    {
        if (RawInput.touches.Exists(static touch => touch.Phase == TouchPhase.Began))
        {
            recognizer.TouchesBegan(Select(RawInput.touches, static touch => touch.IsDown));
        }

        // This is the recognizer's own list; if a hook resets the recognizer it empties, and the
        // later checks then report nothing.
        List<Touch> tracked = recognizer.TrackedTouches;
        if (tracked.Exists(static touch => touch.Phase == TouchPhase.Moved))
        {
            // A copy is passed, so a reset inside the hook does not empty the argument.
            recognizer.TouchesMoved(Select(tracked, static _ => true));
        }

        if (tracked.Exists(static touch => !touch.IsDown))
        {
            recognizer.TouchesEnded(Select(tracked, static touch => !touch.IsDown));
            // Fingers reuses its Touch objects, so a lifted one left here would follow a later
            // press.
            tracked.RemoveAll(static touch => !touch.IsDown);
        }

        recognizer.Tick();
    }

    private static List<Touch> Select(List<Touch> touches, Predicate<Touch> wanted)
    {
        selection.Clear();
        foreach (Touch touch in touches)
        {
            if (wanted(touch))
            {
                selection.Add(touch);
            }
        }

        return selection;
    }
}
