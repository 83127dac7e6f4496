/*
 * Turns SDL's events into calls on InputFeed, App and Gamepads. Poll moves what SDL holds into a
 * queue, and Deliver takes events from its head up to a given time, leaving the rest for a later
 * call. Each event passes through the pointer, key and state handlers in turn, because one event
 * can matter to several: a mouse press is both input and a sign of focus. The pointer's place and
 * the drag flag carry over from one event to the next.
 */
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>Collects the window's events and hands each to the engine in the frame that its time stamp falls in.</summary>
internal sealed unsafe class EventPump(NativeWindow window)
{
    private readonly Queue<(SDL_Event Event, string? Text)> waiting = new();
    private readonly Gamepads pads = new();
    /// <summary>
    /// The last place the mouse reported, in screen terms. It is kept because the event for leaving
    /// the window brings no position.
    /// </summary>
    private Vector2 pointer;
    /// <summary>
    /// Follows the left button alone.
    /// </summary>
    private bool dragging;

    public void Poll()
    {
        window.AcceptText(InputFeed.WantsText);
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            // The library frees typed text at its next poll.
            waiting.Enqueue((next, next.Type == SDL_EventType.SDL_EVENT_TEXT_INPUT ? next.text.GetText() : null));
        }
    }

    /// <summary>
    /// The limit is on the clock of SDL's time stamps, in nanoseconds. With events stamped 10, 20
    /// and 30 and a limit of 20, the first two go out and the third waits. Delivery stops at the
    /// first event that is too late, so arrival order holds.
    /// </summary>
    public void Deliver(ulong until)
    {
        while (waiting.TryPeek(out var next) && next.Event.common.timestamp <= until)
        {
            waiting.Dequeue();
            DeliverPointer(next.Event);
            DeliverKeys(next.Event, next.Text);
            DeliverState(next.Event);
        }

        // Pads are sampled rather than queued. Reading them after the events means that one
        // plugged in during this batch is read at once, and one removed is no longer asked.
        pads.Read();
    }

    /// <summary>
    /// A key without a counterpart gives null, which DeliverKeys drops.
    /// </summary>
    private static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_LALT => Key.LeftAlt,
        SDL_Keycode.SDLK_RALT => Key.RightAlt,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        _ => null,
    };

    /// <summary>Its fingers already work the mouse, and their places are not places in the window.</summary>
    private static bool IsTrackpad(SDL_TouchID device) => SDL_GetTouchDeviceType(device)
        is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE;

    private static void DeliverKeys(in SDL_Event input, string? text)
    {
        // Text comes only with text input events, so a typed letter arrives as text and not as a
        // key. Of the repeats that a held key sends, only those of Backspace pass.
        if (text is not null)
        {
            InputFeed.Text(text);
        }
        else if (input.Type is SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP
            && KeyOf(input.key.key) is { } key && (!input.key.repeat || key == Key.Backspace))
        {
            InputFeed.Key(key, input.key.down);
        }
    }

    private void DeliverPointer(in SDL_Event input)
    {
        switch (input.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointer = window.PointerToScreen(input.motion.x, input.motion.y);
                InputFeed.MouseMove(pointer);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // The middle button and any side buttons all count as 2.
                int button = input.button.Button switch { SDLButton.SDL_BUTTON_LEFT => 0, SDLButton.SDL_BUTTON_RIGHT => 1, _ => 2 };
                pointer = window.PointerToScreen(input.button.x, input.button.y);
                // Releasing the right button in the middle of a left drag must not end that drag.
                dragging = button == 0 ? input.button.down : dragging;
                InputFeed.MouseButton(pointer, input.button.down, button);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when dragging:
                // A captured pointer never leaves. This one was not captured, so its release would go unreported.
                dragging = false;
                // The release is reported at the last known place of the pointer.
                InputFeed.MouseButton(pointer, down: false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputFeed.Wheel(input.wheel.y);
                break;
            // SDL gives a finger's place as a fraction of the window, not in window coordinates as
            // for the mouse, hence the separate conversion.
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when !IsTrackpad(input.tfinger.touchID):
                InputFeed.TouchDown((long)input.tfinger.fingerID, window.TouchToScreen(input.tfinger.x, input.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                InputFeed.TouchMove((long)input.tfinger.fingerID, window.TouchToScreen(input.tfinger.x, input.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                InputFeed.TouchUp((long)input.tfinger.fingerID, window.TouchToScreen(input.tfinger.x, input.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                InputFeed.TouchCancel((long)input.tfinger.fingerID);
                break;
        }
    }

    /// <summary>
    /// Runs last, so a press has already reached the input feed when it sets the focus.
    /// </summary>
    private void DeliverState(in SDL_Event change)
    {
        switch (change.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                App.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                App.SetFocus(change.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            // The condition belongs to the finger alone; a mouse press sets the focus
            // unconditionally.
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when !IsTrackpad(change.tfinger.touchID):
                // Not every desktop hands the focus back with a click, and a match stays paused without it.
                App.SetFocus(true);
                break;
            // Maximizing can bring a minimized window back just as restoring does, so both end the
            // pause.
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED
                or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                App.SetPaused(change.Type == SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                pads.Connect(change.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                pads.Disconnect(change.gdevice.which);
                break;
        }
    }
}
