namespace Fieldora;

/// <summary>Keeps a click that was meant for a chest, a card or a dialog from spending coins on the menu underneath.</summary>
public static class StrayClicks
{
    public const float QuietSeconds = 0.5f;

    private static float expectedUntil;

    /// <summary>For every frame in which something covers the menu.</summary>
    public static void Expect() => expectedUntil = Clock.RealTime + QuietSeconds;

    /// <summary>Whether a tap handler is to ignore its click. Each one ignored renews the wait, and makes no sound.</summary>
    public static bool Swallow()
    {
        if (Clock.RealTime >= expectedUntil)
        {
            return false;
        }

        Expect();
        XUIButton.nextTapSound = "";
        return true;
    }
}
