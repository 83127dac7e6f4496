namespace Fieldora;

/// <summary>
/// Keeps a click that was meant for what was on show before from acting on what has only just come into view: from spending
/// coins on the menu under a chest, from skipping a goal, or from taking a penalty unseen.
/// </summary>
public static class StrayClicks
{
    public const float QuietSeconds = 0.5f;

    private static float expectedUntil;

    public static bool AreExpected => Clock.RealTime < expectedUntil;

    /// <summary>For every frame in which something covers the menu or the match, and for whatever appears in a match.</summary>
    public static void Expect(float seconds = QuietSeconds) => expectedUntil = MathF.Max(expectedUntil, Clock.RealTime + seconds);

    /// <summary>
    /// Whether a tap handler is to ignore its click, which then makes no sound. It may have a quiet time of its own.
    /// </summary>
    public static bool Ignore(float quietUntil = 0)
    {
        if (!AreExpected && Clock.RealTime >= quietUntil)
        {
            return false;
        }

        XUIButton.nextTapSound = "";
        return true;
    }

    /// <summary>The same where coins are at stake: each click that is ignored renews the wait.</summary>
    public static bool Swallow()
    {
        if (!Ignore())
        {
            return false;
        }

        Expect();
        return true;
    }
}
