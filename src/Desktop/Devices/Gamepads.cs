/*
 * Holds one engine pad for each gamepad that SDL has opened, keyed by SDL's id. Connect and
 * Disconnect change the dictionary and InputFeed.Pads together, and Read copies the devices' state
 * into the pads.
 */
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>Keeps the engine's pads in step with the ones plugged in.</summary>
internal sealed unsafe class Gamepads
{
    private const float DeadZone = 0.2f;

    private readonly Dictionary<SDL_JoystickID, Pad> connected = [];

    /// <summary>
    /// SDL also announces pads that were plugged in before this, so no search is needed.
    /// </summary>
    public Gamepads() => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

    public void Connect(SDL_JoystickID id)
    {
        // A repeated announcement is ignored, and a device that will not open gets no pad.
        if (!connected.ContainsKey(id) && SDL_OpenGamepad(id) is not null)
        {
            InputFeed.Pads.Add(connected[id] = new Pad());
        }
    }

    public void Disconnect(SDL_JoystickID id)
    {
        if (connected.Remove(id, out Pad? pad))
        {
            InputFeed.Pads.Remove(pad);
            SDL_CloseGamepad(SDL_GetGamepadFromID(id));
        }
    }

    public void Read()
    {
        foreach ((SDL_JoystickID id, Pad pad) in connected)
        {
            SDL_Gamepad* device = SDL_GetGamepadFromID(id);
            // SDL's Y grows downwards, hence the minus. Dividing by 32768 turns -32768 into
            // exactly -1 and 32767 into just under 1.
            Vector2 stick = new Vector2(
                SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX),
                -SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY)) / -short.MinValue;
            // A stick at (0.1, 0.1) has length 0.14 and counts as centred.
            pad.Stick = stick.Length() < DeadZone ? Vector2.Zero : stick;
            pad.Kick = SDL_GetGamepadButton(device, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
            pad.Pause = SDL_GetGamepadButton(device, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START);
        }
    }
}
