namespace Kivo;

/// <summary>
/// The touches that the UI reads, by index. Real fingers are reported one frame late, which lets their movement be smoothed;
/// without a touch screen the mouse stands in for one finger, or two while Alt is held.
/// </summary>
[UpdateOrder(UpdateOrder.Touches)]
public sealed partial class InputManager : MonoSingletonAuto<InputManager>
{
    private const int MouseButtonCount = 3;

    private static readonly List<TouchInformation> Fingers = [];
    private static readonly HashSet<int> UsedFingerIDs = [];
    private static Vector3 currMousePosition;
    private static Vector3 lastMousePosition;
    private static Vector3 startPosition;

    /// <summary>Whether real touches are read on a device that has them.</summary>
    public static bool UseTouches { get; set; }

    public static int TouchCount => TouchControlsEnabled() ? Fingers.Count(finger => finger.IsReadable) : MouseTouchCount;

    /// <summary>Includes fingers that went down in this frame and are not reported yet.</summary>
    public static int TouchCountRaw => TouchControlsEnabled() ? Fingers.Count : MouseTouchCount;

    private static int MouseTouchCount => !RawInput.MouseHeld() && !RawInput.MousePressed() ? 0 : IsAltHeld ? 2 : 1;

    private static bool IsAltHeld => RawInput.KeyHeld(Key.LeftAlt) || RawInput.KeyHeld(Key.RightAlt);

    public static bool TouchControlsEnabled() => RawInput.TouchSupported && UseTouches;

    public static bool TouchPressureAvailable() => RawInput.PressureSupported;

    public static int FingerID(int index) => TouchControlsEnabled() ? Finger(index)?.FingerID ?? -1 : index;

    public static int FingerIndex(int fingerId)
    {
        int index = Fingers.Count - 1;
        while (index >= 0 && Fingers[index].FingerID != fingerId)
        {
            index--;
        }

        return index;
    }

    public static bool TouchBegan(int index) =>
        TouchControlsEnabled() ? Finger(index) is { TouchBegan: true } : IsMouseButton(index) && RawInput.MousePressed(index);

    public static bool TouchEnded(int index) =>
        TouchControlsEnabled() ? Finger(index) is { TouchEnded: true } : IsMouseButton(index) && RawInput.MouseReleased(index);

    public static bool TouchActive(int index) =>
        TouchControlsEnabled() ? Finger(index) is { TouchActive: true } : IsMouseButton(index) && RawInput.MouseHeld(index);

    /// <summary>Where the first touch began, whatever the index.</summary>
    public static Vector3 TouchStartPosition(int index) => startPosition;

    /// <summary>Screen pixels from the bottom left. The mouse's second finger is its mirror image through the centre.</summary>
    public static Vector3 TouchPosition(int index)
    {
        if (TouchControlsEnabled())
        {
            return Finger(index) is { } finger ? new Vector3(finger.Position, 0) : currMousePosition;
        }

        return index == 0 ? currMousePosition : new Vector3(Screen.Width, Screen.Height, 0) - currMousePosition;
    }

    /// <summary>Screen pixels per second, y up.</summary>
    public static Vector3 TouchVelocity(int index)
    {
        if (TouchControlsEnabled())
        {
            return new Vector3(Finger(index)?.Velocity ?? Vector2.Zero, 0);
        }

        float deltaTime = UIManager.GetDeltaTime();
        return index == 0 && deltaTime > 0 ? (currMousePosition - lastMousePosition) / deltaTime : Vector3.Zero;
    }

    public static float TouchPressure(int index) =>
        TouchControlsEnabled() ? Finger(index)?.TouchPressure ?? 0 : TouchActive(index) && RawInput.KeyHeld(Key.RightAlt) ? 1 : 0;

    public static float TouchPressureMax(int index) => TouchControlsEnabled() ? Finger(index)?.TouchPressureMax ?? 1 : 1;

    public static Vector3 AverageTouchPosition()
    {
        var sum = Vector2.Zero;
        foreach (var finger in Fingers)
        {
            sum += finger.Position;
        }

        return new Vector3(sum / int.Max(1, Fingers.Count), 0);
    }

    /// <summary>Marks a finger as used for as long as it stays down.</summary>
    public static void LogUsedFingerID(int fingerID) => UsedFingerIDs.Add(fingerID);

    public static bool GetIsUsedFingerID(int fingerID) => UsedFingerIDs.Contains(fingerID);

    private static TouchInformation? Finger(int index) => (uint)index < Fingers.Count ? Fingers[index] : null;

    private static bool IsMouseButton(int index) => (uint)index < MouseButtonCount;
}
