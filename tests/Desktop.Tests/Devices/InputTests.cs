/*
 * Pushes made-up SDL events into the queue, steps the real window, and checks what the game sees
 * through RawInput, App and the gesture recognizers. Events take effect when the window is next
 * stepped, so a test pushes, calls Settle or Window.Step, and then asserts. The tests cover
 * clicks, keys, pausing, touches, focus and a virtual gamepad.
 */
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop.Tests;

/// <summary>Mouse, keys, fingers and pads on their way from the window to the game.</summary>
public sealed unsafe class InputTests : WindowTest
{
    [WindowFact]
    public void InstantClickArrivesAsATapWhereThePictureIs()
    {
        var taps = new List<Vector2>();
        var tap = new TapRecognizer(maxDuration: 0.5f, maxMovement: 1);
        tap.Recognized += _ => taps.Add(RawInput.MousePosition);
        Gestures.Add(tap);
        Settle();
        SDL_SetWindowSize(SDL_GetWindows()![0], 600, 480);
        SDL_SyncWindow(SDL_GetWindows()![0]);

        // Press and release are both queued before the next step, so the click has no frame in
        // between.
        foreach (SDL_EventType type in new[] { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
        {
            bool down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
            Push(new() { button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, down = down, x = 190, y = 40 } });
        }

        Settle();
        // The expected values fit a 640 by 960 picture shown at half size in the 600 by 480
        // window. It is 320 wide with 140 of border on the left, so x is (190 - 140) * 2 = 100.
        // Game y counts up from the bottom: 960 - 40 * 2 = 880.
        Assert.Equal([new Vector2(100, 880)], taps);
    }

    [WindowFact]
    public void EscapeMinimisingAndClosingReachTheGame()
    {
        Settle();
        Push(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_ESCAPE, down = true } });
        Window.Step();
        Assert.True(RawInput.KeyPressed(Key.Escape));

        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED });
        // Quit is queued before Run so that Run comes back; the pause is checked afterwards.
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        Window.Run();
        Assert.True(App.IsPaused);

        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_RESTORED });
        Window.Step();
        Assert.False(App.IsPaused);
    }

    [WindowFact]
    public void FingersTapAndPinchButOneThatTheSystemTakesBackDoesNothing()
    {
        var taps = new List<Vector2>();
        var tap = new TapRecognizer(maxDuration: 0.5f, maxMovement: 1);
        var pinch = new PinchRecognizer();
        tap.Recognized += _ => taps.Add(RawInput.MousePosition);
        Gestures.Add(tap);
        Gestures.Add(pinch);
        Settle();

        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7, 0.25f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 7, 0.25f);
        // Finger 8 goes down but is cancelled, so it must not add a second tap.
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 8, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 8, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 9, 0.25f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 10, 0.75f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 10, 0.5f);
        Settle();
        Assert.Equal([new Vector2(160, 720)], taps);
        // Finger 10 closes in on finger 9 from 0.75 to 0.5 of the width, a quarter of 640. The
        // change is positive when fingers draw together.
        Assert.Equal(160, pinch.DistanceChange);
    }

    [WindowFact]
    public void LosingFocusLetsGoOfEveryFingerAndButtonAndAPressWinsItBack()
    {
        Settle();
        // Focus is gained first so that losing it later is a real change.
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED });
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, 0.5f);
        const byte RightButton = (byte)SDLButton.SDL_BUTTON_RIGHT;
        Push(new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = RightButton, down = true } });
        Settle();
        // No left button was pushed: the finger itself holds button 0, and the right button is 1.
        Assert.Equal((1, true, true), (RawInput.Touches.Count, RawInput.MouseHeld(0), RawInput.MouseHeld(1)));

        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Settle();
        Assert.Equal((0, false, false), (RawInput.Touches.Count, RawInput.MouseHeld(0), RawInput.MouseHeld(1)));
        Assert.False(App.HasFocus);

        // No focus event is pushed here; the touch alone must bring the focus back.
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 2, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 2, 0.5f);
        Settle();
        Assert.True(App.HasFocus);
    }

    [WindowFact]
    public void PadIsReadFromWhenItIsPluggedInUntilItIsPulledOut()
    {
        // A bare virtual display gives no window the focus.
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        Settle();
        // The number of pads before plugging in is the index the new one will get, whatever is
        // already connected.
        int index = RawInput.Pads.Count;
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        SDL_JoystickID id = SDL_AttachVirtualJoystick(&description);
        Settle();

        SDL_SetJoystickVirtualAxis(SDL_GetJoystickFromID(id), (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        SDL_SetJoystickVirtualButton(SDL_GetJoystickFromID(id), (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        Settle();
        // SDL's stick axis is negative upwards and the game's is positive, so the lowest value
        // reads as 1.
        Assert.Equal((0, 1, true, false), Reading());

        SDL_DetachVirtualJoystick(id);
        Settle();
        // After removal the stick and button must read as released, though neither was let go
        // first.
        Assert.Equal((0, 0, false, false), Reading());
        Assert.Equal(index, RawInput.Pads.Count);

        (float, float, bool, bool) Reading() => (
            RawInput.Axis($"Horizontal{index}"), RawInput.Axis($"Vertical{index}"),
            RawInput.Button($"Kick{index}"), RawInput.Button($"Pause{index}"));
    }

    /// <summary>
    /// The height is fixed at a quarter from the top, which is 720 from the bottom in game units.
    /// </summary>
    private static void Finger(SDL_EventType type, ulong id, float across) =>
        Push(new() { tfinger = new() { type = type, fingerID = (SDL_FingerID)id, x = across, y = 0.25f } });

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need not outlive the
    /// call.
    /// </summary>
    private static void Push(SDL_Event input) => SDL_PushEvent(&input);

    /// <summary>
    /// Gives queued events and the state that depends on them several frames to get through before
    /// a test asserts.
    /// </summary>
    private void Settle()
    {
        for (int frame = 0; frame < 8; frame++)
        {
            Window.Step();
        }
    }
}
